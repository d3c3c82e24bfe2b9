import { StyleSheet, View } from 'react-native';
import type { SuggestedItem } from '@/backend';
import { type AddFlow, navigateToRoute } from '@/routes';
import {
  colors,
  defaultTileWidth,
  hitSlopFor,
  Picture,
  SuggestedItemIcon,
  SvgIcon,
  Text,
  Touchable,
} from '@/ui';
import { confirmAndSkipSuggestedAsset } from '../suggestions';

interface AddItemTileProps {
  /** Parameters for the add menu. `tagName` is also the tile's title. */
  params?: AddFlow;
  /** Called on a tap, instead of opening the add menu. */
  onPress?: () => void;
  /** Lets the user skip the suggestion. */
  deletable?: boolean;
  iconLink?: string | null;
  fileName?: string | null;
  width?: number;
}

/** A dashed tile for adding an item: any item, or one that the app suggests. */
export function AddItemTile({
  params,
  onPress = () => navigateToRoute('add', { addItem: true, ...params }),
  deletable,
  iconLink,
  fileName,
  width = defaultTileWidth,
}: AddItemTileProps) {
  const title = params?.tagName || 'Add Item';
  return (
    <View style={styles.frame}>
      <Touchable onPress={onPress} accessibilityLabel={title} style={[styles.tile, { width }]}>
        {(iconLink || fileName) && (
          <View style={styles.icon}>
            <SuggestedItemIcon link={iconLink} fileName={fileName} width={0.6 * width} height={64} />
          </View>
        )}
        <SvgIcon name="additem-square-small" width={20} height={20} />
        <Text kind="cardCaptionText" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      </Touchable>
      {deletable && params && (
        <Touchable
          accessibilityLabel={`skip-${title}`}
          spokenLabel={`Skip ${title}`}
          hitSlop={hitSlopFor(20)}
          onPress={() => confirmAndSkipSuggestedAsset(params)}
          style={styles.skip}
        >
          <Picture name="nav-close" size={10} />
        </Touchable>
      )}
    </View>
  );
}

/** The tile of an item that the app suggests for a group. */
export function SuggestedItemTile({ item, width }: { item: SuggestedItem; width?: number }) {
  const group = item.parent;
  const image = item.tag?.primaryImage?.image;
  return (
    <AddItemTile
      params={{
        parentId: group?.uuid,
        tagName: item.nickname ?? undefined,
        tagId: item.tag?.uuid,
        suggestedUuid: item.uuid,
      }}
      deletable={Boolean(item.uuid)}
      iconLink={image?.link}
      fileName={image?.fileName || anyItemPicture}
      width={width}
    />
  );
}

export const anyItemPicture = 'everything-else.svg';

const styles = StyleSheet.create({
  // On tablets, a grid cell can be narrower than the tile.
  frame: { maxWidth: '100%' },
  tile: {
    maxWidth: '100%',
    height: 148,
    marginBottom: 10,
    paddingBottom: 12,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.outline,
    borderRadius: 3,
    backgroundColor: '#EEEEEE',
  },
  icon: { position: 'absolute', top: 18 },
  title: { alignSelf: 'stretch' },
  skip: {
    position: 'absolute',
    top: 5,
    right: 5,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
