/*
 * Renders dialogs, menus, full pages and the connection bar, most of them opened by buttons.
 * `Openers` draws those buttons and reports the tapped name, which the surrounding component
 * stores to decide what to show. Closing resets the stored name, while results such as a picked
 * date are kept in a separate state and stay readable on the page.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { configValue } from '@/config';
import { ItemMenu } from '@/features/itemDetail/ItemMenu';
import { TaskMenu } from '@/features/tasks/TaskMenu';
import type { ModalContent } from '@/state/messages';
import {
  ClosablePromptModal,
  ConnectionStatusBar,
  DatePickerModal,
  GlobalModal,
  MediaViewer,
  NoConnectionPage,
  PermissionRefusedModal,
  PromptModal,
  SecondaryButton,
  Text,
  TrackingPermissionModal,
  VerticalStack,
} from '@/ui';
import type { Story } from './registry';
import { samplePhoto } from './samplePhoto';
import { tell } from './taps';

export const overlayStories: Record<string, Story> = {
  Prompts: () => <Prompts />,
  'Global modal': () => <GlobalModals />,
  'Date picker': () => <DatePickers />,
  'Menu and pages': () => <Pages />,
  'Connection bar': () => <Connection />,
  Permissions: () => <Permissions />,
};

const page = { padding: 15 };

/** Renders one button for each dialog or page that can be opened. */
function Openers<K extends string>({ names, onOpen }: { names: readonly K[]; onOpen: (name: K) => void }) {
  // `K` is inferred from `names`, so `onOpen` accepts exactly these names and a state setter can
  // be passed directly. Each name is also the key and the button text, and so must be unique in
  // its list.
  return (
    <VerticalStack gap={15} style={page}>
      {names.map(name => (
        <SecondaryButton key={name} content={name} onPress={() => onOpen(name)} />
      ))}
    </VerticalStack>
  );
}

/**
 * The question is mounted when it opens and unmounted when it closes. The notice and the long
 * prompt stay mounted and react to `isOpen`, and the long one has enough text to wrap over several
 * lines.
 */
function Prompts() {
  const [open, setOpen] = useState<'QUESTION' | 'NOTICE' | 'LONG' | null>(null);
  const close = () => setOpen(null);
  return (
    <>
      <Openers names={['QUESTION', 'NOTICE', 'LONG']} onOpen={setOpen} />
      {open === 'QUESTION' && (
        <ClosablePromptModal
          title="Are you sure you want to delete this item?"
          submitText="DELETE"
          onSubmit={close}
          onClose={close}
        />
      )}
      <PromptModal
        isOpen={open === 'NOTICE'}
        title="Uh Oh!"
        subtitle="Oops! Something went wrong on our end. Please try again soon."
        submitText="OK"
        onSubmit={close}
      />
      <ClosablePromptModal
        isOpen={open === 'LONG'}
        title="Washing machine has been moved from Lake house to the property at 112 Marlborough Street in the group Laundry."
        subtitle="Its files, notes and tasks went with it, and the people who share that property see it from now on."
        submitText="OPEN DESTINATION"
        closeText="OK"
        onSubmit={close}
        onClose={close}
      />
    </>
  );
}

/**
 * One sample for each form of content: a plain string, a list of pieces with bold text, and an
 * object with an action. `satisfies` checks them against `ModalContent` but keeps the exact keys,
 * which `keyof typeof messages` needs for the state below.
 */
const messages = {
  OFFLINE: 'message/offline',
  PIECES: ['Please write to ', { bold: 'support' }, ' about it.'],
  ACTION: { message: 'This item is gone.', action: { title: 'Go home', handler: tell('go home') } },
} satisfies Record<string, ModalContent>;

function GlobalModals() {
  // Undefined means closed. The modal stays mounted, and `open && messages[open]` then passes
  // undefined as its content.
  const [open, setOpen] = useState<keyof typeof messages>();
  return (
    <>
      <Openers names={['OFFLINE', 'PIECES', 'ACTION']} onOpen={setOpen} />
      <GlobalModal content={open && messages[open]} onClose={() => setOpen(undefined)} />
    </>
  );
}

/**
 * DATED opens with a date and offers the choice of no due date; EMPTY leaves both undefined.
 */
function DatePickers() {
  const [open, setOpen] = useState<'EMPTY' | 'DATED' | null>(null);
  // Kept apart from `open`, so the picked date remains visible after the picker is gone. Picking
  // only sets this text; the picker disappears when it calls `onClose`.
  const [date, setDate] = useState('none');
  return (
    <>
      <Openers names={['EMPTY', 'DATED']} onOpen={setOpen} />
      <Text style={page}>Picked: {date}</Text>
      {open && (
        <DatePickerModal
          value={open === 'DATED' ? '3/5/2024' : undefined}
          onClose={() => setOpen(null)}
          onPickDate={setDate}
          onNoDueDate={open === 'DATED' ? () => setDate('no due date') : undefined}
        />
      )}
    </>
  );
}

/**
 * Computed once when the module is imported, so `api-url` must be configured by then, and a later
 * change of it is not picked up.
 */
const sampleVideo = `${configValue('api-url')}/pictures/clip.mp4`;

function Pages() {
  const [open, setOpen] = useState<'MENU' | 'TASK MENU' | 'NO CONNECTION' | 'PHOTO' | 'VIDEO' | null>(null);
  // The menu handlers only record the choice here and do not close anything. A menu goes away when
  // it calls `onClose`.
  const [chosen, setChosen] = useState('nothing');
  const close = () => setOpen(null);
  return (
    <>
      <Openers names={['MENU', 'TASK MENU', 'NO CONNECTION', 'PHOTO', 'VIDEO']} onOpen={setOpen} />
      <Text style={page}>Chosen: {chosen}</Text>
      {open === 'MENU' && (
        <ItemMenu
          onShare={() => setChosen('share')}
          onMove={() => setChosen('move')}
          onDelete={() => setChosen('delete')}
          onReport={() => setChosen('report')}
          onClose={close}
        />
      )}
      {open === 'TASK MENU' && (
        <TaskMenu
          onEdit={() => setChosen('edit')}
          onMove={() => setChosen('move')}
          onDuplicate={() => setChosen('duplicate')}
          onDelete={() => setChosen('delete')}
          onClose={close}
        />
      )}
      {open === 'NO CONNECTION' && (
        <NoConnectionPage
          message={`No problem.\n\n${'For now, take the photo\nusing your camera app.\n'.repeat(4)}`}
          onLearnMore={tell('learn more')}
          onRetry={close}
          onClose={close}
        />
      )}
      {open === 'PHOTO' && (
        <MediaViewer content={{ mediaType: 'image/svg+xml', link: samplePhoto }} onClose={close} />
      )}
      {open === 'VIDEO' && (
        <MediaViewer content={{ mediaType: 'video/mp4', link: sampleVideo }} onClose={close} />
      )}
    </>
  );
}

/**
 * Three states, not two: null stands for connecting. Code that only tests for a falsy value would
 * confuse it with offline.
 */
const connections = { OFFLINE: false, CONNECTING: null, ONLINE: true };

/**
 * Starts online. Each button looks up its value in `connections`, so CONNECTING sets null. The bar
 * is always mounted and receives the change as a prop, which lets a move from one state to another
 * be watched.
 */
function Connection() {
  const [online, setOnline] = useState<boolean | null>(true);
  return (
    <View style={{ height: 400 }}>
      <Openers names={['OFFLINE', 'CONNECTING', 'ONLINE']} onOpen={name => setOnline(connections[name])} />
      <ConnectionStatusBar online={online} />
    </View>
  );
}

/** The TRACKING dialog has no `onClose`, so this preview cannot close it. Reload the page instead. */
function Permissions() {
  // Camera and location use the same modal and differ only in `type`, whereas tracking has a modal
  // of its own.
  const [open, setOpen] = useState<'CAMERA' | 'LOCATION' | 'TRACKING' | null>(null);
  const close = () => setOpen(null);
  return (
    <>
      <Openers names={['CAMERA', 'LOCATION', 'TRACKING']} onOpen={setOpen} />
      {open === 'CAMERA' && <PermissionRefusedModal type="camera" onClose={close} />}
      {open === 'LOCATION' && <PermissionRefusedModal type="location" onClose={close} />}
      {open === 'TRACKING' && <TrackingPermissionModal />}
    </>
  );
}
