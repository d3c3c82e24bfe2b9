/*
 * Draws the bar above the updates, with a menu of filters that folds out and a button that marks
 * everything as read. The chosen filter lives in the store, so the list of updates follows it,
 * while the open state and the measured height of the menu belong to this component. The options
 * stay mounted when the menu is closed, and are only clipped to a height of 0.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated';
import { runMutation } from '@/backend';
import { useSave } from '@/state/useSave';
import { dispatch, readSub, useSub } from '@/store';
import { borderBottomStyle, colors, IconButton, Picture, Text, Touchable } from '@/ui';
import { filters, type UpdatesFilter } from './feed';

/**
 * The order of the keys in `filters` is the order of the menu.
 */
const options = Object.keys(filters) as UpdatesFilter[];

/** Lets the user sort or filter the updates, and mark all of them as read. */
export function UpdatesFilterBar() {
  const chosen = useSub('updates-filter');
  const [isOpen, setOpen] = useState(false);
  // Stays 0 until the first layout of the menu. The animation needs a number as its target, so the
  // height is measured rather than left to the layout.
  const [menuHeight, setMenuHeight] = useState(0);
  const { isSaving, save } = useSave('The updates were not marked as read.');

  return (
    <View>
      <View style={styles.bar}>
        <Touchable
          accessibilityLabel="updates-filter-dropdown-open"
          aria-expanded={isOpen}
          onPress={() => setOpen(!isOpen)}
          style={styles.opener}
        >
          <Text kind="sectionLabelText" style={styles.chosen}>
            {filters[chosen].text.toUpperCase()}
          </Text>
          <Animated.View style={[turning, { transform: [{ rotate: isOpen ? '180deg' : '0deg' }] }]}>
            <Picture name="accordion-expand" />
          </Animated.View>
        </Touchable>
        <IconButton
          icon="check-read"
          padding={15}
          accessibilityLabel="updates-mark-all-as-read"
          spokenLabel="Mark all as read"
          disabled={isSaving}
          onPress={() => save(markAllRead)}
        />
      </View>
      <Animated.View
        aria-hidden={!isOpen}
        style={[styles.clip, unfolding, { height: isOpen ? menuHeight : 0 }]}
      >
        <View style={styles.menu} onLayout={({ nativeEvent }) => setMenuHeight(nativeEvent.layout.height)}>
          {options.map(filter => (
            <Option key={filter} filter={filter} isChosen={filter === chosen} disabled={!isOpen} />
          ))}
        </View>
      </Animated.View>
    </View>
  );
}

/**
 * Reads the feed when the button is pressed, not when the bar was drawn. In `flatMap`, a read
 * update gives an empty list and so drops out: a read, b and c unread gives the ids b and c. The
 * store is changed only after the mutation has succeeded; if it fails, the error goes to the
 * caller and all updates keep their state.
 */
async function markAllRead(): Promise<void> {
  const ids = (readSub('notifications') ?? []).flatMap(({ id, isRead }) => (isRead ? [] : id));
  await runMutation('mutation/set-notification-read', { ids });
  for (const id of ids) dispatch(['update-notifications', { id }]);
}

/**
 * Choosing an option only changes the filter in the store; the menu stays open until the opener is
 * pressed again.
 */
const Option = ({
  filter,
  isChosen,
  disabled,
}: {
  filter: UpdatesFilter;
  isChosen: boolean;
  /**
   * True while the menu is closed, because the option still exists behind the clipped edge.
   */
  disabled: boolean;
}) => (
  <Touchable
    role="radio"
    aria-checked={isChosen}
    accessibilityLabel={`updates-filter-value-${filter}`}
    disabled={disabled}
    onPress={() => dispatch(['select-updates-filter', filter])}
    style={styles.option}
  >
    <View style={styles.mark}>
      {isChosen && <Picture name="check" accessibilityLabel={`updates-filter-item-checked-icon-${filter}`} />}
    </View>
    <View style={[styles.optionText, filter !== options.at(-1) && styles.line]}>
      <Text kind="probaSemiboldText" size={16}>
        {filters[filter].text}
      </Text>
    </View>
  </Touchable>
);

const turning: CSSTransitionProperties = { transitionProperty: 'transform', transitionDuration: 100 };
const unfolding: CSSTransitionProperties = { transitionProperty: 'height', transitionDuration: 150 };
/**
 * Shared by the options and the lower edge of the menu. The last option leaves it out, as two
 * lines would meet there otherwise.
 */
const line = { borderBottomWidth: 1, borderColor: colors.outline };

const styles = StyleSheet.create({
  bar: { ...borderBottomStyle, flexDirection: 'row', justifyContent: 'space-between' },
  opener: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 15 },
  chosen: { letterSpacing: 1.5 },
  clip: { overflow: 'hidden' },
  // Positioned absolutely: the animation needs the menu's full height even while the menu is collapsed.
  menu: { ...line, position: 'absolute', left: 0, right: 0, backgroundColor: '#EBEBEB' },
  option: { flexDirection: 'row', alignItems: 'center' },
  mark: { width: 45, alignItems: 'center' },
  optionText: { flex: 1, paddingVertical: 15 },
  line,
});
