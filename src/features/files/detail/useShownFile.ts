import { useEffect } from 'react';
import { useCloseScreen, useCloseWhenDeleted, useRouteParams } from '@/routes';
import { showDeletedElsewhere } from '@/state/deletions';
import { isExampleGroup } from '@/state/places';
import { request } from '@/state/requests';
import { useAnswer } from '@/state/shared';
import { useLoaded } from '@/state/useLoaded';
import { dispatch, readSub, useSub } from '@/store';
import { quotedNameOfFile, uuidOfFile } from '../file';

/** The file that this screen shows: at first as the previous screen passed it on, then the latest version. */
export function useShownFile() {
  const { data: opened, place: named, disableEdit } = useRouteParams('files-detail');
  const uuid = uuidOfFile(opened);
  const known = useCloseWhenDeleted(useAnswer(['content', uuid])?.data?.entity ?? undefined);
  const data = { ...opened, ...known };
  const place = useSub('place-of-file', data.parent, named);
  const closeScreen = useCloseScreen();
  function load() {
    // Read-only files, such as those of the product catalogue, need no update after the screen has opened.
    if (disableEdit) return;
    dispatch(
      request('query/content', {
        key: ['content', uuid],
        variables: { id: uuid },
        error: ({ isNotFound }) => {
          if (!isNotFound) return;
          showDeletedElsewhere(uuid, quotedNameOfFile(data));
          dispatch(['file-deleted', { file: data, place }]);
          closeScreen();
        },
      }),
    );
  }
  useLoaded(['content', uuid], load, { refetchOnOpen: true });

  // Only the item's own query returns the `shareStatus` of its files. So load the item if the status is
  // missing.
  const item = place?.kind === 'item' && data.shareStatus === undefined ? place.uuid : undefined;
  const ofItem = useAnswer(['asset', item ?? ''])?.data?.asset?.contents;
  const listed = ofItem?.find(file => file.uuid === uuid);
  const isMissing = !listed;
  useEffect(() => {
    if (item && isMissing && !readSub('query', ['asset', item])?.loading)
      dispatch(['get-asset', { id: item }]);
  }, [item, isMissing]);

  const file = listed ? { ...data, shareStatus: listed.shareStatus } : data;
  const mayBeShared = Boolean(file.shareStatus) || (item !== undefined && isMissing);
  const isSample = place?.kind === 'group' && isExampleGroup(place);
  return { file, place, canMove: !mayBeShared && !isSample };
}
