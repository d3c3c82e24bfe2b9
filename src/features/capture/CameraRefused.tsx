import { useEffect, useEffectEvent, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { PermissionRefusedModal, Text } from '@/ui';
import { colors } from '@/ui/theme';

interface CameraRefusedProps {
  missing?: 'camera' | 'microphone';
  /** Tells the user what to do without the camera, such as "You can choose a photo instead." */
  advice?: string;
  /**
   * Called when the user dismisses the permission dialog. If omitted, the dialog just closes, and the text
   * with the `advice` stays on the screen.
   */
  onClose?: () => void;
  onAvailabilityChange?: (isRefused: boolean) => void;
}

/**
 * Shown in place of the camera view if the app may not use the camera or microphone. On phones a dialog also
 * offers to open the settings; a web page cannot do that.
 */
export function CameraRefused({
  missing = 'camera',
  advice = '',
  onClose,
  onAvailabilityChange,
}: CameraRefusedProps) {
  const [isDialogOpen, setDialogOpen] = useState(Platform.OS !== 'web');
  const report = useEffectEvent((isRefused: boolean) => onAvailabilityChange?.(isRefused));
  useEffect(() => {
    report(true);
    return () => report(false);
  }, []);
  return (
    <View style={styles.place}>
      <Text color={colors.onInk} align="center">
        {`The ${missing} can't be used.\n${advice}`}
      </Text>
      {isDialogOpen && (
        <PermissionRefusedModal type={missing} onClose={onClose ?? (() => setDialogOpen(false))} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ place: { flex: 1, justifyContent: 'center', padding: 40 } });
