import { useEffect, useEffectEvent, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { PermissionRefusedModal, Text } from '@/ui';
import { colors } from '@/ui/theme';

interface CameraRefusedProps {
  missing?: 'camera' | 'microphone';
  /** What the user can do without the camera. */
  advice?: string;
  /** The user leaves the permission as it is. Without it the advice remains. */
  onClose?: () => void;
  onAvailabilityChange?: (isRefused: boolean) => void;
}

/** In the camera's place. A browser without a webcam has no settings that would help. */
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
