/*
 * Tells the user that the home was created and offers to rename it before going on. The name lives
 * in a record form while the screen is open. The close button and the buttons that lead to other
 * screens get their props from `wayOut`, which submits that form and then leaves. The two routes
 * that open over the list of homes are built by `openOverList`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ListedProperty } from '@/backend';
import { resetToHome, resetToRoutes, useIfOnTop } from '@/routes';
import { useRecordForm } from '@/state/useRecordForm';
import {
  CloseButton,
  colors,
  FormScrollView,
  IconButton,
  isSmallScreen,
  PrimaryButton,
  ScreenHeader,
  ShadowCard,
  Text,
  TextField,
  TranslucentButton,
} from '@/ui';
import { addressLines } from './names';
import { saveHome, saveQueueOfHome } from './saveHome';
import { WithHome } from './WithHome';

/**
 * Shared by `WithHome` and the screen's own header, so the title stays the same once the home is
 * there.
 */
const title = 'CREATE YOUR PROPERTY';

/**
 * Confirms that a home was created, and lets the user change its name. The new home is selected by then, so
 * `WithHome` needs no `uuid`.
 */
export const PropertyAddedScreen = () => <WithHome title={title}>{home => <Added home={home} />}</WithHome>;

/**
 * Returns a function instead of navigating at once, because `wayOut` calls it later, after the
 * save. The chosen route goes last, after 'home' and 'properties'.
 */
const openOverList = (route: 'add' | 'property-create') => () =>
  resetToRoutes(['home'], ['properties'], [route]);

function Added({ home }: { home: ListedProperty }) {
  // A home without a name starts with '', as the field and the `trim` below need a string.
  const { formValues, edit, isSaving, submit } = useRecordForm(
    saveQueueOfHome(home),
    { nickname: home.nickname ?? '' },
    'The name was not saved.',
  );
  // Switches between the text field and the plain name, nothing more. The DONE beside the field
  // does not save: the typed name waits in the form until a button of `wayOut` is pressed.
  const [isEditing, setEditing] = useState(false);
  const ifOnTop = useIfOnTop();
  // Added to the 15 of padding at the end of the page: an inset of 34 makes 49, which keeps the
  // last button clear of the screen's edge.
  const { bottom } = useSafeAreaInsets();

  /**
   * The props of a button that leaves the screen. The name is saved first. Only the Back button leaves
   * without saving.
   */
  const wayOut = (leave: () => void) => ({
    // "Lake House" is sent to `saveHome`. For "  " the trimmed text is empty, so nothing is sent,
    // and the callback still ends normally. The `?.` covers a submit whose changes hold no
    // nickname.
    onPress: () =>
      submit(
        async ({ nickname }) => {
          // If the user has emptied the name, the home keeps the old one.
          if (nickname?.trim()) await saveHome(home, { nickname });
        },
        () => ifOnTop(leave),
      ),
    disabled: isSaving,
  });

  // For a blank name the card shows the home's old one, in keeping with what a submit would leave
  // stored. While the name is being edited, the address and the card's two buttons are hidden, but
  // the close button and the two at the bottom remain.
  return (
    <View style={styles.screen}>
      <ScreenHeader
        title={title}
        right={<CloseButton {...wayOut(resetToHome)} accessibilityLabel="property-add-success-close" />}
      />
      <FormScrollView contentContainerStyle={[styles.content, { paddingBottom: 15 + bottom }]}>
        <Text
          kind="probaLightText"
          size={isSmallScreen ? 24 : 30}
          color={colors.accent}
          align="center"
          style={styles.title}
        >
          Property Created
        </Text>
        <ShadowCard>
          {isEditing ? (
            <>
              <TextField
                accessibilityLabel="property-add-success-name"
                spokenLabel="Property name"
                autoFocus
                value={formValues.nickname}
                onChangeText={nickname => edit({ nickname })}
                onSubmitEditing={() => setEditing(false)}
                inputStyle={styles.input}
              />
              <PrimaryButton content="DONE" onPress={() => setEditing(false)} style={styles.belowField} />
            </>
          ) : (
            <>
              <View style={styles.nameRow}>
                <Text kind="probaBoldText" size={large} style={styles.name}>
                  {formValues.nickname.trim() ? formValues.nickname : home.nickname}
                </Text>
                <IconButton
                  icon="nav-edit"
                  padding={6}
                  accessibilityLabel="property-add-success-edit-name"
                  onPress={() => setEditing(true)}
                />
              </View>
              <AddressLines address={home.address} />
              <View style={styles.cardButtons}>
                <TranslucentButton
                  {...wayOut(resetToHome)}
                  content="VIEW PROPERTY"
                  accessibilityLabel="property-add-success-view-property"
                />
                <TranslucentButton
                  {...wayOut(openOverList('add'))}
                  content="ADD PRODUCTS"
                  accessibilityLabel="property-add-success-add-products"
                />
              </View>
            </>
          )}
        </ShadowCard>
        <View style={styles.buttons}>
          <PrimaryButton
            {...wayOut(resetToHome)}
            content="DONE"
            accessibilityLabel="property-add-success-done-button"
          />
          <PrimaryButton
            {...wayOut(openOverList('property-create'))}
            content="ADD MORE"
            accessibilityLabel="property-add-success-add-more"
          />
        </View>
      </FormScrollView>
    </View>
  );
}

/**
 * Missing parts are dropped before joining, so they leave no stray comma or blank line. With "1
 * Main St", no second line and the town "Springfield", the text is "1 Main St," and below it
 * "Springfield".
 */
const AddressLines = ({ address }: Pick<ListedProperty, 'address'>) => (
  <Text kind="probaLightText" size={large} style={styles.address}>
    {[address?.street1, address?.street2, addressLines(address).town].filter(Boolean).join(',\n')}
  </Text>
);

/**
 * Also sets the line height of the address: 22 gives 30, and 26 gives 34.
 */
const large = isSmallScreen ? 22 : 26;

/**
 * `flexGrow` lets short content fill the page, and the automatic top margin of `buttons` then
 * pushes them to the bottom. On a long page that margin shrinks to nothing, and `paddingTop` keeps
 * the gap to the card.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  content: { flexGrow: 1, paddingHorizontal: 15 },
  title: { marginVertical: 50 },
  input: { fontSize: 20, minHeight: 44, paddingTop: 8 },
  belowField: { marginTop: 15 },
  nameRow: { flexDirection: 'row', alignItems: 'flex-start', gap: 10, marginBottom: 15 },
  name: { flex: 1 },
  address: { lineHeight: large + 8 },
  cardButtons: { marginTop: 20, gap: 10 },
  buttons: { marginTop: 'auto', paddingTop: 15, gap: 10 },
});
