import type { PictureName, SvgIconName } from '.';

/** What a screen reader says for an icon. Pictures that only decorate a text have no entry. */
export const iconLabels: Partial<Record<PictureName | SvgIconName, string>> = {
  'nav-back': 'Back',
  'nav-back-light': 'Back',
  'nav-close': 'Close',
  'nav-home-close': 'Close',
  'nav-home': 'Home',
  'nav-ask': 'Ask a question',
  'nav-files': 'Files',
  'nav-edit': 'Edit',
  'drawer-menu': 'Menu',
  'drawer-menu-dark': 'Menu',
  'icon-menu-assetdetail': 'More actions',
  'arrow-left-icon': 'Previous',
  'arrow-right-icon': 'Next',

  edit: 'Edit',
  share: 'Share',
  copy: 'Copy',
  delete: 'Delete',
  'delete-black': 'Delete',
  'card-delete': 'Delete',
  'additem-square-big': 'Add',
  'additem-square-small': 'Add',
  'magnifier-black': 'Enlarge',
  pushpin: 'Make this the main picture',
  'pushpin-pinned': 'Main picture',
  'eyeball-hide': 'Show password',
  'eyeball-show': 'Hide password',
  'flash-on': 'Turn the flash off',
  'flash-off': 'Turn the flash on',
  'photo-library-large': 'Choose from gallery',
  'thumb-up': 'Yes',
  'thumb-up-voted': 'Yes',
  'thumb-down': 'No',
  'thumb-down-voted': 'No',
  'chat-bubble': 'Chat with us',
  intercom: 'Chat with us',
  'info-bubble': 'More information',

  'processing-badge': 'Processing',
  'rejected-badge': 'Needs clarification',
  'recalled-badge': 'Recalled',
  'task-badge': 'Task due',
  'warranty-exp-badge': 'Warranty expiring',
  'sharing-property-icon': 'Shared',
  'property-transfer': 'Shared or being handed over',
  repeat: 'Repeats',
  spinner: 'Loading',
  'spinner-large': 'Loading',
  'spinner-large-light': 'Loading',
};

/**
 * Labels for icons that only need one when they are buttons. The check mark `done` also marks the chosen row
 * of a list, but there the screen reader already says that the row is selected.
 */
export const iconButtonLabels: Partial<Record<PictureName, string>> = { done: 'Done' };
