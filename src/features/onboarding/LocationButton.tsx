/*
 * Finds the address of the phone's position and hands it to the parent, which fills in its fields.
 * While a search runs, the button is disabled and shows a spinner, so searches do not overlap. A
 * refused permission opens a modal, and other failures show a message.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { logClickEvent } from '@/device/analytics';
import { type Address, currentLocationAddress, hasLocationAccess } from '@/device/location';
import { useIfOnTop } from '@/routes';
import { dispatch } from '@/store';
import { colors, hitSlopFor, PermissionRefusedModal, Picture, Text, Touchable } from '@/ui';

interface LocationButtonProps {
  text: string;
  accessibilityLabel: string;
  /**
   * The current text of the fields that `onFound` fills in. If the user edits them during the search, the
   * location is ignored.
   */
  value: string;
  onFound: (address: Address) => void;
}

/** Looks up the address of the phone's current location. */
export function LocationButton({ text, accessibilityLabel, value, onFound }: LocationButtonProps) {
  const [isSearching, setSearching] = useState(false);
  const [isRefused, setRefused] = useState(false);
  // `search` keeps the `value` of the render in which it was pressed. The ref gives it the newest
  // text, so "Elm St" at the press and "Elm St 5" at the end differ, and the address is dropped
  // without a message.
  const latestValue = useRef(value);
  useEffect(() => {
    latestValue.current = value;
  }, [value]);
  const ifOnTop = useIfOnTop();
  // The search may end after the user has moved on, so the message appears only if this screen is
  // still on top.
  const showMessage = (message: string) => ifOnTop(() => dispatch(['modal', message]));
  const search = async () => {
    logClickEvent(accessibilityLabel);
    setSearching(true);
    const address = await currentLocationAddress();
    setSearching(false);
    // The refusal must be tested first: it is a non-empty string, so it would pass the next two
    // checks and could reach `onFound` as an address.
    if (address === 'refused') setRefused(true);
    else if (!address) showMessage('Your location could not be found.');
    else if (Object.keys(address).length === 0) showMessage('No address was found for your location.');
    else if (latestValue.current === value) onFound(address);
  };
  return (
    <>
      <Touchable
        accessibilityLabel={accessibilityLabel}
        disabled={isSearching}
        onPress={search}
        hitSlop={hitSlopFor(190, 35)}
        style={styles.button}
      >
        {isSearching ? (
          <Picture name="spinner" />
        ) : (
          <>
            <Picture name="location" size={20} />
            <Text kind="probaMediumText">{text}</Text>
          </>
        )}
      </Touchable>
      {isRefused && (
        <PermissionRefusedModal
          type="location"
          isGranted={hasLocationAccess}
          onClose={() => setRefused(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  button: {
    width: 190,
    height: 35,
    flexDirection: 'row',
    gap: 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: 3,
    backgroundColor: colors.fill,
  },
});
