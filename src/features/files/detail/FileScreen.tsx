/*
 * Switches one screen between reading and editing a file. `useShownFile` supplies the file, its
 * place and whether it may be moved; the only state kept here is the editing flag and the progress
 * of sharing. `FileDetails` turns editing on through `onEdit`, which it gets only if editing is
 * allowed, and `FileEditor` turns it off through `onDone`. The preview stays above both and gets
 * the flag too, because it takes no taps during editing.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { shareContentItem } from '@/device/sharing';
import { useRouteParams } from '@/routes';
import { absoluteFillStyle, colors, FormScrollView, IconButton, ScreenHeader, useSharing } from '@/ui';
import { toFileParent } from '../file';
import { FileDetails } from './FileDetails';
import { FileEditor } from './FileEditor';
import { Preview } from './Preview';
import { headerOf } from './rules';
import { useShownFile } from './useShownFile';

/** Shows one file, link or note, and lets the user share or edit it. */
export function FileScreen() {
  const { addCategory, disableEdit } = useRouteParams('files-detail');
  const { file, place, canMove } = useShownFile();
  const [isEditing, setEditing] = useState(false);
  const sharing = useSharing();
  const { bottom } = useSafeAreaInsets();
  // An update must contain the file's place. So a file whose place is unknown cannot be edited.
  const canEdit = place !== undefined && !disableEdit && file.category !== 'nameplate';

  // The parent is rebuilt from the known place, since the file's own `parent` can be absent or
  // lack a name. An item named "Boiler" gives a parent with `nickname: 'Boiler'`. Without a place,
  // the file is shared as it is.
  const content = place ? { ...file, parent: toFileParent(place) } : file;
  const share = () => sharing.start(onReady => shareContentItem({ content, onReady }));
  return (
    <View style={styles.screen}>
      <ScreenHeader
        title={headerOf(addCategory, file)}
        right={<IconButton icon="share" accessibilityLabel="nav-share" onPress={share} />}
      />
      <FormScrollView contentContainerStyle={{ paddingBottom: bottom + 15 }}>
        <Preview file={file} isEditing={isEditing} />
        {isEditing && place ? (
          <FileEditor file={file} place={place} canMove={canMove} onDone={() => setEditing(false)} />
        ) : (
          <FileDetails file={file} place={place} onEdit={canEdit ? () => setEditing(true) : undefined} />
        )}
      </FormScrollView>
      {sharing.isPreparing && <ActivityIndicator size="large" color={colors.black} style={styles.busy} />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 }, busy: { ...absoluteFillStyle, zIndex: 2 } });
