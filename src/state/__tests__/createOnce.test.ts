import { type FailureKind, RequestFailure } from '@/backend';
import type { Id } from '@/lib/ids';
import { createOnce, doubtAbout } from '../createOnce';

test.each<[string, FailureKind, isDone: boolean, ids: string[]]>([
  ['done, but the answer is lost', 'unanswered', true, ['older', 'first']],
  ['done, but answered with an error status', 'failed', true, ['older', 'first']],
  ['never arrived: the equal older one does not count', 'unanswered', false, ['older', 'second']],
  [
    'refused: an equal one that somebody else made does not count',
    'refused',
    true,
    ['older', 'first', 'second'],
  ],
])('a second try after one that was %s', async (name, kind, isDone, ids) => {
  const held = [{ id: 'older' as Id }];
  const attempt = (id: string, failure?: FailureKind) =>
    createOnce({
      doubt: doubtAbout(name),
      findEqual: async () => [...held],
      create: async () => {
        if (isDone || !failure) held.push({ id: id as Id });
        if (failure) throw new RequestFailure(failure, 'No.');
        return { id: id as Id };
      },
    });

  await expect(attempt('first', kind)).rejects.toThrow('No.');
  expect(await attempt('second')).toEqual({ id: ids.at(-1) });
  expect(held.map(({ id }) => id)).toEqual(ids);
  // Nothing is in doubt any more: an equal thing can be made on purpose.
  expect(await attempt('third')).toEqual({ id: 'third' });
});
