import { logScreenView } from '@/device/analytics';
import type { Routes } from '@/routes';
import { CloseButton } from '@/ui';
import { FileScreen } from './detail/FileScreen';
import { addCategoryOf } from './forms/categories';
import { FileEditScreen } from './forms/FileEditScreen';
import { ChooserScreen } from './userContent/ChooserScreen';
import { FileFormScreen } from './userContent/FileFormScreen';
import { LinkFormScreen } from './userContent/LinkFormScreen';
import { linkKindOf } from './userContent/linkKinds';
import { NoteFormScreen } from './userContent/NoteFormScreen';

const right = <CloseButton accessibilityLabel="add-anything-close" />;
const userContentHeader = { title: 'ADD A TUTORIAL, TIP OR NOTE', right };

export const fileRoutes = {
  'files-edit': {
    screen: () => FileEditScreen,
    header: { title: ({ addCategory }) => addCategoryOf(addCategory).header, right },
    onEnter: () => logScreenView('Edit Files'),
  },
  'files-detail': { screen: () => FileScreen, byAddress: false },
  'add-user-content': { screen: () => ChooserScreen, header: userContentHeader },
  'add-user-content-link': {
    screen: () => LinkFormScreen,
    header: { title: ({ type }) => linkKindOf(type).header, right },
  },
  'add-user-content-file': { screen: () => FileFormScreen, header: userContentHeader },
  'add-user-content-note': { screen: () => NoteFormScreen, header: userContentHeader },
} satisfies Routes;
