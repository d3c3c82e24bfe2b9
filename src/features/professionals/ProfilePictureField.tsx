/*
 * Shows one picture of the profile and changes it through a sheet that offers the camera or the
 * gallery. The picture belongs to the parent; only whether the sheet is open is kept here.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { type Picked, pickLibraryPhoto, takePhotoWithCamera } from '@/device/pictures';
import { pickFiles } from '@/state/pickFiles';
import { CameraOrGallerySheet, colors, PhotoField, Text } from '@/ui';
import type { ProfilePicture } from './profile';

interface ProfilePictureFieldProps {
  label: string;
  accessibilityLabel: string;
  /**
   * Undefined means that there is no picture, null that the user removed it. Both look empty here,
   * but only null makes a save clear the stored picture.
   */
  picture: ProfilePicture | undefined;
  onChange: (picture: ProfilePicture) => void;
}

/** Shows the photo or the logo of a profile, and lets the user add or remove it. */
export function ProfilePictureField({
  label,
  accessibilityLabel,
  picture,
  onChange,
}: ProfilePictureFieldProps) {
  const [isChoosing, setChoosing] = useState(false);

  const pickWith = async (pick: () => Promise<Picked>) => {
    // The sheet closes before the picker starts, so it is gone even if nothing is picked.
    setChoosing(false);
    const [photo] = await pickFiles(pick);
    // An empty result leaves the current picture as it was.
    if (photo) onChange(photo);
  };

  return (
    <View>
      <Text size={14} color={colors.secondaryText}>
        {label}
      </Text>
      <PhotoField
        text="Photo"
        spokenLabel={label}
        accessibilityLabel={accessibilityLabel}
        photo={picture ?? undefined}
        onAdd={() => setChoosing(true)}
        onRemove={() => onChange(null)}
      />
      {isChoosing && (
        <CameraOrGallerySheet
          takePhoto={() => pickWith(takePhotoWithCamera)}
          openGallery={() => pickWith(pickLibraryPhoto)}
          onClose={() => setChoosing(false)}
        />
      )}
    </View>
  );
}
