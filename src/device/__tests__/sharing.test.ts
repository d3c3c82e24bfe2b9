/*
 * Checks what `shareLinkOrFile` and `shareContentItem` hand to the share sheet: the text, the
 * title, the link and, if there is one, the file. Mocks replace both the download and the sheet,
 * so the tests need no network and no phone. The tests read the arguments of the sheet's last
 * call, which is why the recorded calls are cleared before each test.
 */
import { buildAppName } from '@/config';
import { downloadToShare, openShareSheet } from '../shareSheet';
import { type ShareableContent, shareContentItem, shareLinkOrFile } from '../sharing';

jest.mock('../shareSheet', () => ({
  downloadToShare: jest.fn(async (_, name, mediaType) => ({ uri: 'file:///tmp', name, mediaType })),
  openShareSheet: jest.fn(),
}));
const sheet = jest.mocked(openShareSheet);
// Clearing forgets the recorded calls but keeps the implementations, so `downloadToShare` still
// answers with a file in the next test.
beforeEach(jest.clearAllMocks);

const FILES = 'https://files.example';

// Only the first link yields a file. A PDF link without a query, an extension in capitals and an
// HTML page are shared as links alone.
test.each([
  [`${FILES}/a/guide.pdf?sig=1`, { name: 'file.pdf', mediaType: 'application/pdf' }],
  [`${FILES}/guide.pdf`, undefined],
  [`${FILES}/photo.JPG?sig=1`, undefined],
  ['https://shop.example/page.html?id=3', undefined],
])('the file that is shared with the link %s', async (url, file) => {
  await shareLinkOrFile({ message: 'Look', url, title: 'Guide' });
  expect(sheet.mock.lastCall?.[0]).toMatchObject({ message: 'Look', title: 'Guide', link: url });
  // For rows without a file, `file && …` stays undefined, so this also checks that none was sent.
  expect(sheet.mock.lastCall?.[0].file).toEqual(file && { uri: 'file:///tmp', ...file });
});

const closing = `Find your manuals, supplies, and support in ${buildAppName}. The one app for every thing.`;

// In the note, the empty nickname gives way to `tagName`, and each address in the decoded link
// starts a new line, except the one inside another address's query.
test.each<[string, ShareableContent, string, object]>([
  [
    'a note',
    {
      category: 'note',
      title: 'Paint',
      createdAt: '2024-03-07T12:00:00Z',
      link: 'data:,See%20http://a.example/?of=http://c.example and ftp://b.example',
      parent: { nickname: '', tagName: 'Wall' },
    },
    `Note:\nWall\nPaint \n3/7/2024\nSee \nhttp://a.example/?of=http://c.example and \nftp://b.example\n${closing}`,
    { link: '', file: undefined },
  ],
  [
    'a photo without title, its link without extension',
    { category: 'image', mediaType: 'image/jpeg', createdAt: '2024-03-07', link: `${FILES}/1` },
    `Image:\n${closing}`,
    { file: { name: 'file.jpg', mediaType: 'image/jpeg' } },
  ],
])('the shared text and file of %s', async (_, content, message, rest) => {
  await shareContentItem({ content });
  expect(sheet.mock.lastCall?.[0]).toMatchObject({ message, ...rest });
});

test('no share sheet opens for a file that cannot be downloaded', async () => {
  jest.mocked(downloadToShare).mockRejectedValueOnce(new Error('404'));
  const onReady = jest.fn();
  const sharing = shareLinkOrFile({ message: '', title: '', url: `${FILES}/a.png?x`, onReady });
  await expect(sharing).rejects.toThrow('404');
  expect(onReady).not.toHaveBeenCalled();
  expect(sheet).not.toHaveBeenCalled();
});
