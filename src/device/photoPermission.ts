/*
 * Asks for photo library access through the image picker; on Android, `photoPermission.android.ts`
 * takes its place.
 */
import { requestMediaLibraryPermissionsAsync } from 'expo-image-picker';

export const requestPhotoPermission = async () => (await requestMediaLibraryPermissionsAsync()).granted;
