import { logScreenView } from '@/device/analytics';
import type { Routes } from '@/routes';
import { CloseButton } from '@/ui';
import { FileScreen } from './detail/FileScreen';
import { AddFilesScreen } from './forms/AddFilesScreen';
import { fileFormSettings } from './forms/categories';
import { linkKindOf } from './userContent/linkKinds';
import { ShareFileWithOwnersScreen } from './userContent/ShareFileWithOwnersScreen';
import { ShareLinkWithOwnersScreen } from './userContent/ShareLinkWithOwnersScreen';
import { ShareNoteWithOwnersScreen } from './userContent/ShareNoteWithOwnersScreen';
import { ShareWithOwnersScreen } from './userContent/ShareWithOwnersScreen';

const right = <CloseButton accessibilityLabel="add-anything-close" />;
const userContentHeader = { title: 'ADD A TUTORIAL, TIP OR NOTE', right };

export const fileRoutes = {
  'files-edit': {
    screen: () => AddFilesScreen,
    header: { title: ({ addCategory }) => fileFormSettings(addCategory).header, right },
    onEnter: () => logScreenView('Edit Files'),
  },
  'files-detail': { screen: () => FileScreen, byAddress: false },
  'add-user-content': { screen: () => ShareWithOwnersScreen, header: userContentHeader },
  'add-user-content-link': {
    screen: () => ShareLinkWithOwnersScreen,
    header: { title: ({ type }) => linkKindOf(type).header, right },
  },
  'add-user-content-file': { screen: () => ShareFileWithOwnersScreen, header: userContentHeader },
  'add-user-content-note': { screen: () => ShareNoteWithOwnersScreen, header: userContentHeader },
} satisfies Routes;
