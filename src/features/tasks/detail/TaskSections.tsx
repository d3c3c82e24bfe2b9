/** What a task needs: parts to buy, and instructions to read or watch. */
import { View } from 'react-native';
import type { KnownTask } from '@/backend';
import { offers } from '@/config';
import { documentOpener, pageOpener } from '@/features/files/openers';
import { ContentSection } from '@/features/files/sections/ContentSection';
import { PartsRequestChatRow, PartsRequestEmailRow } from '@/features/files/sections/HelpRequests';
import { DocumentCard, VideoCard } from '@/features/files/sections/SectionCards';
import { openShopLink, shopLinkOf } from '@/features/files/shopLink';
import { navigateToRoute } from '@/routes';
import type { Place } from '@/state/places';
import { useSub } from '@/store';
import { borderTopStyle } from '@/ui';
import { TaskPartCard } from '../cards/TaskPartCard';
import { filesOfTask } from '../task';

/**
 * Shows the products of the task first, then the parts that were added as files, in one list. The
 * last card is a way to request parts: by chat if this edition offers it, otherwise by email.
 */
export function PartsNeeded({ task, place }: { task: KnownTask; place: Place }) {
  const outlined = useSub('surroundings', place.uuid)?.item;
  // Prefers the item stored in the task, then the loaded one. The empty object lets the request
  // rows render while neither is there.
  const item = task.asset ?? outlined ?? {};
  return (
    <>
      <ContentSection
        sectionKey="parts-and-accessories"
        header="Parts needed"
        isVertical
        collection={[...(task.products ?? []), ...filesOfTask(task).addedParts]}
        card={part => {
          // A part without a shop link gets no press handler.
          const link = shopLinkOf(part);
          return (
            <TaskPartCard
              part={part}
              accessibilityLabel="task part"
              onPress={link ? () => openShopLink(link) : undefined}
            />
          );
        }}
        lastCard={
          offers.supportChat ? (
            <PartsRequestChatRow requested="parts" item={item} />
          ) : (
            <PartsRequestEmailRow item={item} />
          )
        }
      />
      <View style={[borderTopStyle, { marginHorizontal: 15 }]} />
    </>
  );
}

/**
 * `filesOfTask` picks out the instructions, and `InstructionCard` then decides by category how
 * each one looks and opens.
 */
export const Instructions = ({ task }: { task: KnownTask }) => (
  <ContentSection
    sectionKey="how-to-videos"
    header="Instructions"
    collection={filesOfTask(task).instructions}
    card={file => <InstructionCard file={file} />}
  />
);

/**
 * `contents` may be missing, so `NonNullable` must strip that case before `[number]` can take the
 * element type.
 */
type Instruction = NonNullable<KnownTask['contents']>[number];

/**
 * The category selects both the card and what a tap does. Images and documents share a branch,
 * while a note opens in the app's own detail screen with editing disabled.
 */
function InstructionCard({ file }: { file: Instruction }) {
  switch (file.category) {
    case 'image':
    case 'document':
      return <DocumentCard content={file} onPress={documentOpener(file)} />;
    case 'note':
      return (
        <DocumentCard
          content={file}
          onPress={() =>
            navigateToRoute('files-detail', { data: file, addCategory: 'notes', disableEdit: true })
          }
        />
      );
    case 'video':
      return <VideoCard content={file} onPress={pageOpener(file)} />;
    // A file of another category draws no card.
    default:
      return null;
  }
}
