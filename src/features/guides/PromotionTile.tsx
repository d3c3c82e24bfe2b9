/*
 * Offers a replacement for an item in a tile, and opens the promotion page from it. The item's tag
 * decides whether there is a tile at all and which name it shows. The app's edition decides the
 * look: a slim bar or a large banner. Both get the same props, and a press is logged before the
 * page opens.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { byEdition } from '@/config';
import { logAnalyticsEvent } from '@/device/analytics';
import { helpCenterTagName } from '@/features/items/helpCenter';
import { pictureNameOfTag } from '@/features/items/kinds';
import { borderTopStyle, Picture, RowArrow, SecondaryButton, SvgIcon, Text, Touchable } from '@/ui';
import { isPictureName } from '@/ui/pictures';
import { PromotionModal } from './PromotionModal';
import { promotionNavy } from './promotion';

/** Advertises a new appliance to replace the item. Renders nothing if this kind of item has no offers. */
export function PromotionTile({ item: { tag } }: { item: Item }) {
  // The modal is mounted only while this is true, so each opening mounts it anew and logs that it
  // was shown.
  const [isOpen, setOpen] = useState(false);
  const name = helpCenterTagName(tag?.uuid);
  // This has to stay below `useState`, because React needs the same hooks to run in every render,
  // also when nothing is shown.
  if (!name) return null;
  const open = () => {
    logAnalyticsEvent('electrolux_promo_get_access_btn_press');
    setOpen(true);
  };
  return (
    <>
      <Tile name={name} picture={pictureNameOfTag(tag)} onPress={open} />
      {isOpen && <PromotionModal onClose={() => setOpen(false)} />}
    </>
  );
}

interface TileProps {
  /** Such as "dishwasher". */
  name: string;
  /**
   * Used by the bar only. The banner has a fixed illustration.
   */
  picture: string | undefined;
  onPress: () => void;
}

/**
 * The whole bar can be pressed. For "dishwasher" it reads "WANT A NEW DISHWASHER?" above the
 * second line. If `isPictureName` rejects the picture, the bar leaves it out and the text, which
 * has `flex: 1`, takes up the space.
 */
const Bar = ({ name, picture = '', onPress }: TileProps) => (
  <Touchable onPress={onPress} style={styles.bar}>
    {isPictureName(picture) && <Picture name={picture} size={50} />}
    <Text kind="probaSemiboldText" size={13} style={styles.offer}>
      {`WANT A NEW ${name.toUpperCase()}?\nVIEW THE LATEST OFFERS`}
    </Text>
    <RowArrow tone="black" />
  </Touchable>
);

/**
 * Here only the button reacts to a press, not the whole tile, and the name is shown as it comes,
 * without capitals.
 */
const Banner = ({ name, onPress }: TileProps) => (
  <View style={styles.banner}>
    <Text kind="probaMediumText" size={20}>
      Time for a new {name}?
    </Text>
    <View style={styles.panel}>
      <SvgIcon name="electrolux-banner" width={275} height={275} />
      <SecondaryButton content="GET ACCESS" onPress={onPress} style={styles.button} />
    </View>
  </View>
);

/**
 * Chosen once, when the module loads, so it must stand below `Bar` and `Banner`, which don't have
 * a value before their own lines have run. `PromotionTile` can use it from further up because it
 * reads it only when rendering.
 */
const Tile = byEdition({ abodely: Bar, rendo: Banner });

const styles = StyleSheet.create({
  bar: {
    minHeight: 70,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 15,
    borderRadius: 3,
    backgroundColor: '#B8E986',
  },
  offer: { flex: 1, letterSpacing: 0.5 },
  banner: { ...borderTopStyle, paddingTop: 15, gap: 15 },
  panel: { alignItems: 'center', paddingBottom: 25, borderRadius: 3, backgroundColor: promotionNavy },
  button: { width: 240 },
});
