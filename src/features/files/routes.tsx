/*
 * Maps the route names of the file screens to their components and headers. Each `screen` is a
 * function, so the component is looked up only when that function is called. Titles are either
 * fixed or worked out from the route's parameters.
 */
import { logScreenView } from '@/device/analytics';
import type { Routes } from '@/routes';
import { CloseButton } from '@/ui';
import { FileScreen } from './detail/FileScreen';
import { AddFilesScreen } from './forms/AddFilesScreen';
import { fileFormSettings } from './forms/categories';
import { linkKindOf } from './userContent/linkKinds';
import { ShareFileWithProductOwnersScreen } from './userContent/ShareFileWithProductOwnersScreen';
import { ShareLinkWithProductOwnersScreen } from './userContent/ShareLinkWithProductOwnersScreen';
import { ShareNoteWithProductOwnersScreen } from './userContent/ShareNoteWithProductOwnersScreen';
import { ShareWithProductOwnersScreen } from './userContent/ShareWithProductOwnersScreen';

const right = <CloseButton accessibilityLabel="add-anything-close" />;
/**
 * Shared by the overview, file and note routes, so a change here shows on all three. The link
 * route builds its own title from `type`.
 */
const userContentHeader = { title: 'ADD A TUTORIAL, TIP OR NOTE', right };

export const fileRoutes = {
  'files-edit': {
    // The key "receipts" gives "ADD RECEIPT", while a missing or unknown key falls back to "ADD
    // PHOTO/VIDEO".
    screen: () => AddFilesScreen,
    header: { title: ({ addCategory }) => fileFormSettings(addCategory).header, right },
    onEnter: () => logScreenView('Edit Files'),
  },
  'files-detail': { screen: () => FileScreen, byAddress: false },
  'add-user-content': { screen: () => ShareWithProductOwnersScreen, header: userContentHeader },
  'add-user-content-link': {
    screen: () => ShareLinkWithProductOwnersScreen,
    header: { title: ({ type }) => linkKindOf(type).header, right },
  },
  'add-user-content-file': { screen: () => ShareFileWithProductOwnersScreen, header: userContentHeader },
  'add-user-content-note': { screen: () => ShareNoteWithProductOwnersScreen, header: userContentHeader },
} satisfies Routes;
