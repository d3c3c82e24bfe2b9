/*
 * Tests how the media type of a picked file is found and when an upload without an answer gives
 * up. The upload target comes from a replaced `runMutation`, so no backend is involved.
 */
import { File, Paths } from 'expo-file-system';
import { setLogLevel } from '@/lib/log';
import { upload, uploadMediaType } from '../upload';

jest.mock('../calls', () => ({
  runMutation: async () => ({
    generateFormDataUpload: {
      url: 'https://storage/1',
      method: 'post',
      headers: '{}',
      formData: '{}',
      formDataFileUriPath: ['file'],
    },
  }),
}));

const copy = 'file:///cache/1.2024';

// A file extension in the name or address can supply the type when the picker gives none; a blob
// address without either yields undefined.
test.each([
  ['Guide.PDF', copy, undefined, 'application/pdf'],
  [undefined, 'file:///1.heic', undefined, 'image/jpeg'],
  ['Invoice 12.04.2024', copy, 'application/pdf', 'application/pdf'],
  ['Invoice', 'file:///cache/1', 'application/pdf', 'application/pdf'],
  ['clip.avi', 'file:///1.mp4', 'video/x-msvideo', 'unknown'],
  ['Invoice', 'blob:1', undefined, undefined],
])('%s at %s, of the type %s by the picker, is uploaded as %s', (name, uri, told, mediaType) => {
  expect(uploadMediaType(name, uri, told)).toBe(mediaType);
});

// The limit grows with the size: 1,000,000 bytes add 200 seconds to the basic 120, which is 5,000
// bytes a second.
test.each([
  [0, 120],
  [1_000_000, 320],
])('an upload of %i bytes without an answer fails after %i seconds', async (size, seconds) => {
  setLogLevel('fatal');
  const photo = new File(Paths.cache, 'photo.jpg');
  photo.write(new Uint8Array(size));
  jest.useFakeTimers();
  globalThis.fetch = (_, init) =>
    new Promise((_, reject) => init?.signal?.addEventListener('abort', () => reject(new Error('Aborted'))));
  const failed = jest.fn();
  upload(photo.uri).catch(failed);
  await jest.advanceTimersByTimeAsync(seconds * 1000 - 1);
  expect(failed).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(failed).toHaveBeenCalledWith(new Error('The file was not uploaded.'));
  jest.useRealTimers();
});
