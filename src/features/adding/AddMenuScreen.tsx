/*
 * Shows two buttons that start adding an item and, below them, either a help page or tiles for
 * files, tasks, groups and other things. The `add` route's params decide which of the two is shown
 * first and where the new thing will go. `AddMenuScreen` finds the home and hands it to
 * `OtherTiles`, which turns it or the group into the `place` for the file and task forms. Buttons
 * and tiles alike leave through `replaceCurrentRoute`, so the form takes the place of this menu.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { editionLink, offers } from '@/config';
import type { FileSectionKey } from '@/features/files/fileSections';
import { placeOfHome, propertyDisplayName } from '@/features/properties/names';
import { ReadOnlyHomeNotice } from '@/features/properties/ReadOnlyHomeNotice';
import { useHomeOfForm } from '@/features/properties/useHomeOfForm';
import {
  type Destination,
  goBack,
  type RouteName,
  replaceCurrentRoute,
  useHardwareBack,
  useRouteParams,
} from '@/routes';
import { isExampleGroup, placeOfGroup } from '@/state/places';
import { useSub } from '@/store';
import {
  BackButton,
  colors,
  formWidthStyle,
  isSmallScreen,
  Picture,
  PrimaryButton,
  SecondaryButton,
  SectionCard,
  SvgIcon,
  Text,
  Touchable,
  VerticalStack,
} from '@/ui';
import type { PictureName } from '@/ui/pictures';
import { WebPageView } from '@/ui/WebPageView';
import { AddItemHeader } from './AddItemHeader';

interface Tile {
  /**
   * The text on the tile. It has no influence on what the tile opens.
   */
  caption: string;
  /**
   * `task-black` is not one of the `PictureName`s. `CategoryTile` checks for it and draws an
   * `SvgIcon` instead.
   */
  picture: PictureName | 'task-black';
  /**
   * A pair of route name and params. The params can be absent, as for `asset-group-create`.
   */
  opens: Destination;
}

/**
 * The menu of everything that can be added. If it was opened to add an item, the buttons for other things,
 * such as files and tasks, are hidden at first.
 */
export function AddMenuScreen() {
  const params = useRouteParams('add');
  // The params only give the first value. Afterwards just `back` changes it, from true to false.
  const [isForItem, setForItem] = useState(Boolean(params.addItem || params.parentId));
  // If the menu was opened with `addItem` alone, the first Back reveals the other tiles and the
  // second one leaves. With a `parentId` or `tagId`, the first Back leaves at once.
  const back = () => {
    if (!isForItem || params.parentId || params.tagId) goBack();
    else setForItem(false);
  };
  // The device's Back button gets the same function as the one in the header, so that both go
  // through the two stages.
  useHardwareBack(back);

  // The group comes before the parent here, and `OtherTiles` picks its `uuid` in the same order.
  // Keep the two alike, or the notice and the tiles could refer to different places.
  const home = useHomeOfForm(params.groupId ?? params.parentId);
  // The order of the keys matters. `parentId` stands before the spread, so the group is only the
  // default: `groupId` g without a `parentId` key gives `parentId` g, while a `parentId` in the
  // params wins. `home` and `addMode` stand after it and replace whatever the params hold under
  // these names.
  const describe = (route: 'camera' | 'add-item', addMode: 'nameplate' | 'manual') =>
    replaceCurrentRoute(route, {
      parentId: params.groupId,
      ...params,
      home: home && { id: home.id, uuid: home.uuid, nickname: propertyDisplayName(home) },
      addMode,
    });
  // Without a link, nothing is drawn below the buttons as long as `isForItem` is true.
  const help = editionLink('nameplate-help');

  return (
    <View style={styles.page}>
      <AddItemHeader left={<BackButton onPress={back} />} closeLabel="add-anything-close" />
      <View style={styles.menu}>
        <ReadOnlyHomeNotice place={home} />
        <SectionCard label="ADD AN ITEM">
          <VerticalStack gap={15}>
            <PrimaryButton
              content={style => (
                <Text align="center" style={[style, styles.button]}>
                  {'TAKE A PHOTO\n(PRODUCT LABEL OR MODEL NUMBER)'}
                </Text>
              )}
              accessibilityLabel="new-add-screen-take-photo"
              onPress={() => describe('camera', 'nameplate')}
            />
            <SecondaryButton
              content={style => <Text style={[style, styles.button]}>ENTER MANUALLY</Text>}
              accessibilityLabel="new-add-screen-enter-manually"
              onPress={() => describe('add-item', 'manual')}
              isWhite
            />
          </VerticalStack>
        </SectionCard>
        {isForItem ? help && <WebPageView uri={help} onLoadEnd={() => {}} /> : <OtherTiles home={home} />}
      </View>
    </View>
  );
}

/**
 * Reads the route's params itself, so that only the home has to be passed in. Without a group, a
 * parent and a home, `place` is undefined and the tiles still open their forms.
 */
function OtherTiles({ home }: { home: ReturnType<typeof useHomeOfForm> }) {
  const { groupId, parentId } = useRouteParams('add');
  const { bottom } = useSafeAreaInsets();
  const uuid = groupId ?? parentId;
  const group = useSub('surroundings', uuid)?.group;
  // Nothing can be added to the group of examples, so add to the home instead.
  const place =
    uuid && !isExampleGroup(group ?? {})
      ? placeOfGroup({ id: uuid, name: group?.name })
      : home && placeOfHome(home);

  // Makes the tile for one section of the files. The section travels as `addCategory`, next to the
  // `place` worked out above.
  const file = (caption: string, picture: PictureName, section: FileSectionKey): Tile => ({
    caption,
    picture,
    opens: ['files-edit', { addCategory: section, place, isListedBelow: true }],
  });
  const files = [
    file('PHOTO VIDEO', 'photo-video-black', 'photos-videos'),
    file('RECEIPT', 'receipt-black', 'receipts'),
    file('DOCUMENT', 'document-black', 'documents'),
    file('NOTE', 'note-black', 'notes'),
  ];

  const task: Tile = {
    caption: 'TASK',
    picture: 'task-black',
    opens: ['task-edit', { place, isListedBelow: true }],
  };
  const property: Tile = { caption: 'PROPERTY', picture: 'property-black', opens: ['property-create', {}] };
  // In a group only the task is offered, the one tile in this row that carries a `place`.
  // Otherwise there are three tiles, or four if the edition offers several homes. `TileRow` has no
  // room for a fifth.
  const others: Tile[] = groupId
    ? [task]
    : [
        { caption: 'GROUP', picture: 'group-black', opens: ['asset-group-create'] },
        {
          caption: 'SERVICE PROVIDER',
          picture: 'service-provider-black',
          opens: ['service-provider-edit', {}],
        },
        task,
        ...(offers.severalHomes ? [property] : []),
      ];

  return (
    <ScrollView style={styles.others} contentContainerStyle={{ paddingBottom: bottom }}>
      <SectionCard label="ADD A FILE">
        <TileRow tiles={files} />
      </SectionCard>
      <SectionCard label="ADD OTHER">
        <TileRow tiles={others} />
      </SectionCard>
    </ScrollView>
  );
}

/**
 * A row with room for four tiles. With fewer tiles the rest stays empty, so that all tiles have the same
 * width.
 */
const TileRow = ({ tiles }: { tiles: Tile[] }) => (
  <View style={styles.row}>
    {[0, 1, 2, 3].map(place => {
      // Undefined past the end of the list. The empty view around it still takes its quarter of
      // the row.
      const tile = tiles[place];
      return (
        <View key={place} style={styles.place}>
          {tile && <CategoryTile {...tile} />}
        </View>
      );
    })}
  </View>
);

function CategoryTile({ caption, picture, opens }: Tile) {
  // Once the pair is split, TypeScript no longer knows which params belong to which route, hence
  // the cast in `onPress`.
  const [route, params] = opens;
  return (
    <Touchable
      accessibilityLabel={`add-screen-generic-${route}-button`}
      onPress={() => replaceCurrentRoute<RouteName>(route, params as never)}
      style={styles.tile}
    >
      <View style={styles.picture}>
        {picture === 'task-black' ? (
          <SvgIcon name="task-black" width={27} height={35} />
        ) : (
          <Picture name={picture} />
        )}
      </View>
      <View style={styles.caption}>
        <Text kind="probaMediumText" size={isSmallScreen ? 8 : 11} align="center" style={styles.captionText}>
          {caption}
        </Text>
      </View>
    </Touchable>
  );
}

/**
 * The row's margin of -6 cancels the outer padding of the first and last place. The tiles
 * therefore line up with the edges of the row's container and have 12 between them.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  menu: { ...formWidthStyle, flex: 1 },
  button: { fontSize: isSmallScreen ? 10 : 14 },
  others: { flex: 1 },
  row: { flexDirection: 'row', marginHorizontal: -6 },
  place: { flex: 1, paddingHorizontal: 6 },
  tile: {
    height: isSmallScreen ? 80 : 100,
    borderWidth: 1,
    borderColor: colors.hairline,
    borderRadius: 3,
  },
  picture: { flex: 2, paddingTop: 10, alignItems: 'center', justifyContent: 'center' },
  caption: { flex: 3, alignItems: 'center', justifyContent: 'center' },
  captionText: { letterSpacing: 1 },
});
