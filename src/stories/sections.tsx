/*
 * Previews the sections of files and parts, and the picture slides and promotions of an item, with
 * small hand-written data. Each story returns a plain view that stacks variants of the same
 * components, so that their states can be compared. The data is declared once at the top and
 * passed down as props. Controls get handlers made by tell, so a tap reports its name rather than
 * performing an action.
 */
import { View } from 'react-native';
import { ContentSection } from '@/features/files/sections/ContentSection';
import {
  HelpRequestEmailCard,
  PartsRequestChatRow,
  PartsRequestEmailRow,
} from '@/features/files/sections/HelpRequests';
import {
  DocumentCard,
  EmptySectionCard,
  NoteCard,
  type SectionContent,
  VideoCard,
} from '@/features/files/sections/SectionCards';
import { CarouselDots, CarouselSlide, PrimaryPictureButton } from '@/features/itemDetail/carousel/pieces';
import type { Slide } from '@/features/itemDetail/carousel/slides';
import { PromotionCard } from '@/features/items/promotions/PromotionCard';
import { TaskPartCard } from '@/features/tasks/cards/TaskPartCard';
import { asId } from '@/lib/ids';
import { colors } from '@/ui';
import type { Story } from './registry';
import { samplePhoto } from './samplePhoto';
import { tell } from './taps';

/**
 * Supplies the maker, model number and kind of item to the help and parts request cards. The
 * preview sections themselves do not read it.
 */
const item = { manufacturerName: 'Northwind', modelNumber: 'NW-300', tagName: 'Refrigerator' };
/**
 * Each entry covers a different case: a thumbnail, a pending file without a thumbnail, and a file
 * of the category 'note'. All three go through DocumentCard.
 */
const documents: SectionContent[] = [
  { title: 'Owner manual 2019', thumbnailLink: samplePhoto },
  { title: 'How to replace the water filter and the lamp', shareStatus: 'pending' },
  { title: 'Where the valve is', category: 'note' },
];
/**
 * Covers a primary picture, a picture that is not primary, and the 'add' slide, which is a plain
 * string instead of an object. The last story passes each one to both CarouselSlide and
 * PrimaryPictureButton.
 */
const slides: Slide[] = [
  { id: asId('1'), url: samplePhoto, isPrimary: true },
  { id: asId('2'), url: samplePhoto },
  'add',
];

/**
 * Every section has its own sectionKey, across stories too, so keep new keys distinct. Sections
 * with an empty collection pass a card function that returns null, since there is no entry to
 * draw; what the videos section shows instead comes from lastCard. The two sections with a status
 * leave out both onAdd and opensByDefault.
 */
export const sectionStories: Record<string, Story> = {
  'Content sections': () => (
    <View style={{ backgroundColor: colors.surface }}>
      <ContentSection
        sectionKey="story-manuals"
        header="Manuals & Guides"
        collection={documents}
        card={content => <DocumentCard content={content} onPress={tell('open')} />}
        lastCard={<HelpRequestEmailCard requested="documents" item={item} />}
        onAdd={tell('add')}
        opensByDefault
      />
      <ContentSection
        sectionKey="story-none"
        header="How-To Videos"
        collection={[]}
        card={() => null}
        lastCard={<EmptySectionCard icon="card-video-no-content" label="No videos found." />}
        onAdd={tell('add')}
        backgroundColor={colors.surface}
        opensByDefault
      />
      <ContentSection
        sectionKey="story-processing"
        header="Notes"
        collection={[{ title: 'Rejected by the others', shareStatus: 'rejected' }]}
        card={content => <NoteCard content={content} />}
        status="status/processing"
      />
      <ContentSection
        sectionKey="story-closed"
        header="Receipts"
        collection={[]}
        card={() => null}
        status="status/recalled"
      />
    </View>
  ),
  'Parts and videos': () => (
    <View style={{ backgroundColor: colors.surface }}>
      <ContentSection
        sectionKey="story-videos"
        header="How-To Videos"
        collection={[{ title: 'Descaling', thumbnailLink: samplePhoto }, { title: 'Levelling the feet' }]}
        card={content => <VideoCard content={content} isOnWhite />}
        backgroundColor={colors.surface}
        opensByDefault
      />
      <ContentSection
        sectionKey="story-parts"
        header="Parts needed"
        isVertical
        collection={[
          { name: 'Water filter', primaryImage: { link: samplePhoto } },
          { title: 'Lamp, 15 W, with the screws that hold it to the ceiling' },
        ]}
        card={part => <TaskPartCard part={part} onPress={tell('open')} />}
        lastCard={
          <>
            <PartsRequestChatRow requested="parts" item={item} />
            <PartsRequestEmailRow item={item} />
          </>
        }
        onAdd={tell('add')}
        backgroundColor={colors.surface}
        opensByDefault
      />
    </View>
  ),
  'Pictures and promotions of an item': () => (
    <View style={{ gap: 15 }}>
      {slides.map((slide, index) => (
        <View key={index}>
          <CarouselSlide slide={slide} onAdd={tell('add')} />
          <PrimaryPictureButton slide={slide} onPress={tell('open')} />
          <CarouselDots count={slides.length} index={index} />
        </View>
      ))}
      <PromotionCard promotions={[{ eligible: true, offerID: 1 }]} />
    </View>
  ),
};
