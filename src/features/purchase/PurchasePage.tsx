/*
 * Gives the purchase and warranty screens their common frame. A screen passes an item's uuid and a
 * render function; once the item is loaded, that function gets it and draws the whole page, with
 * its header, its scrolling fields and the buttons at the end.
 */
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Item } from '@/backend';
import { WithItem } from '@/features/items/WithItem';
import { ReadOnlyHomeNotice } from '@/features/properties/ReadOnlyHomeNotice';
import type { Uuid } from '@/lib/ids';
import { useAnswer } from '@/state/shared';
import { colors, FormScrollView, type FormScrollViewRef, IconButton, ScreenHeader } from '@/ui';

interface WithItemOrLoadingHeaderProps {
  title: string;
  uuid: Uuid;
  /** Renders the whole screen, including the header. */
  children: (item: Item) => ReactNode;
}

/** Loads the item. While the item is loading, the header has no DONE button. */
export function WithItemOrLoadingHeader({ title, uuid, children }: WithItemOrLoadingHeaderProps) {
  // Decides who draws the header. The page from `children` brings its own, so the plain one must
  // go once the item is there, or two would show.
  const isLoaded = Boolean(useAnswer(['asset', uuid])?.data?.asset);
  return (
    <View style={styles.page}>
      {!isLoaded && <ScreenHeader title={title} />}
      <WithItem uuid={uuid}>{children}</WithItem>
    </View>
  );
}

interface PurchasePageProps {
  item: Item;
  title: string;
  /** The accessibility label of the header's DONE button. */
  doneLabel: string;
  onDone: () => void;
  /**
   * Disables the header's button only. A caller that puts a submit button in `buttons` must
   * disable that one itself, as the purchase form does.
   */
  isSaving?: boolean;
  /** Shown below the fields. */
  buttons: ReactNode;
  ref?: Ref<FormScrollViewRef>;
  children: ReactNode;
}

export function PurchasePage(props: PurchasePageProps) {
  const { item, title, doneLabel, onDone, isSaving, buttons, ref, children } = props;
  const { bottom } = useSafeAreaInsets();
  return (
    <>
      <ScreenHeader
        title={title}
        right={<IconButton icon="done" accessibilityLabel={doneLabel} disabled={isSaving} onPress={onDone} />}
      />
      <FormScrollView ref={ref} contentContainerStyle={{ paddingBottom: bottom }}>
        <ReadOnlyHomeNotice place={item} />
        {children}
        <View style={styles.buttons}>{buttons}</View>
      </FormScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  buttons: { padding: 15, gap: 10 },
});
