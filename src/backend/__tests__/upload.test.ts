import { uploadMediaType } from '../upload';

const copy = 'file:///cache/1.2024';

test.each([
  ['Guide.PDF', copy, undefined, 'application/pdf'],
  [undefined, 'file:///1.heic', undefined, 'image/jpeg'],
  ['Invoice 12.04.2024', copy, 'application/pdf', 'application/pdf'],
  ['Invoice', 'file:///cache/1', 'application/pdf', 'application/pdf'],
  ['clip.avi', 'file:///1.mp4', 'video/x-msvideo', 'unknown'],
  ['Invoice', 'blob:1', undefined, undefined],
])('%s at %s, which the picker calls %s, goes up as %s', (name, uri, told, mediaType) => {
  expect(uploadMediaType(name, uri, told)).toBe(mediaType);
});
