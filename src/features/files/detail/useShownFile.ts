import { useEffect } from 'react';
import { useRouteParams } from '@/routes';
import { useAnswer } from '@/state/generic';
import { isExamples } from '@/state/places';
import { dispatch, readSub, useSub } from '@/store';
import { uuidOfFile } from '../file';

/** The file of this screen, completed by what the list that it came from did not tell. */
export function useShownFile() {
  const { data, place: named } = useRouteParams('files-detail');
  const place = useSub('place-of-file', data.parent, named);

  // Only an item's own answer says which of its files were offered to other owners.
  const item = place?.kind === 'item' && data.shareStatus === undefined ? place.uuid : undefined;
  const ofItem = useAnswer(['asset', item ?? ''])?.data?.asset?.contents;
  const listed = ofItem?.find(({ uuid }) => uuid === uuidOfFile(data));
  const isMissing = !listed;
  useEffect(() => {
    if (item && isMissing && !readSub('query', ['asset', item])?.loading)
      dispatch(['get-asset', { id: item }]);
  }, [item, isMissing]);

  const file = listed ? { ...data, shareStatus: listed.shareStatus } : data;
  const mayBeShared = Boolean(file.shareStatus) || (item !== undefined && isMissing);
  const isSample = place?.kind === 'group' && isExamples(place);
  return { file, place, canMove: !mayBeShared && !isSample };
}
