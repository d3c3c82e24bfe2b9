/** Shares links, files and notes with other apps. The functions reject if a file cannot be downloaded. */
import { appDisplayName, buildAppName, byEdition, editionLink } from '@/config';
import { formatShortLocalDate } from '@/lib/dates';
import { logger } from '@/lib/log';
import { formattedNoteText } from '@/lib/uri';
import { downloadToShare, openShareSheet } from './shareSheet';

const log = logger('abodely-mobile.device');

const MEDIA_TYPES: Record<string, string> = {
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  webm: 'video/webm',
  pdf: 'application/pdf',
};

/**
 * The file extension in a link to a file that the backend stores. In such a link, a signature follows the
 * extension: `photo.jpg?signature`. For a link without a signature, such as one to a website, this returns
 * undefined.
 */
const extensionOf = (link: string) => /\.([a-z\d]+)[?#]/.exec(link)?.[1];

/** Systems recognise a file's type by its extension. If the link has none, the media type supplies it. */
const fileName = (extension: string | undefined, mediaType: string) =>
  `file.${extension ?? Object.keys(MEDIA_TYPES).find(key => MEDIA_TYPES[key] === mediaType) ?? ''}`;

interface ShareRequest {
  message: string;
  url: string;
  title: string;
  /** Called just before the share sheet opens, when any download has finished. */
  onReady?: () => void;
}

/** Shares a link or, if it leads to a stored file, the file itself. */
export async function shareLinkOrFile({ message, url, title, onReady }: ShareRequest): Promise<void> {
  log.info('!share', message, url, title);
  const extension = extensionOf(url);
  const mediaType = extension && MEDIA_TYPES[extension];
  const file = mediaType ? await downloadToShare(url, fileName(extension, mediaType), mediaType) : undefined;
  onReady?.();
  await openShareSheet({ message, title, link: url, file });
}

type Maybe<T> = T | null | undefined;
export interface ShareableContent {
  title?: Maybe<string>;
  mediaType?: Maybe<string>;
  link?: Maybe<string>;
  category?: Maybe<string>;
  createdAt?: Maybe<string>;
  /** The home, group or item that the content belongs to. */
  parent?: Maybe<{ name?: Maybe<string>; nickname?: Maybe<string>; tagName?: Maybe<string> }>;
}

const tagline = byEdition({ abodely: 'The one app for every thing.', rendo: 'Your home, well kept.' });
/** The last line of the text that accompanies a shared item or file. */
export const appInvitation = `Find your manuals, supplies, and support in ${buildAppName}. ${tagline}`;

function contentMessage({ title, mediaType, link, category, createdAt, parent }: ShareableContent): string {
  const isNote = category === 'note';
  const heading = mediaType?.startsWith('video')
    ? 'Video:\n'
    : mediaType?.startsWith('image')
      ? 'Image:\n'
      : extensionOf(link ?? '') === 'pdf'
        ? 'PDF file:\n'
        : isNote
          ? 'Note:\n'
          : 'Content:\n';
  const holder = parent?.nickname || parent?.tagName || parent?.name;
  // Without the line break, a link or password at the end of the note would run into the next text.
  const note = isNote && `${formattedNoteText(link)}\n`;
  return [
    heading,
    holder && `${holder}\n`,
    title && `${title} \n${createdAt ? `${formatShortLocalDate(createdAt)}\n` : ''}`,
    note,
    appInvitation,
  ]
    .filter(Boolean)
    .join('');
}

/** Shares a photo, video or PDF as a file, a note as text, everything else as a link. */
export async function shareContentItem({
  content,
  onReady,
}: {
  content: ShareableContent;
  onReady?: () => void;
}): Promise<void> {
  const link = content.category === 'note' ? '' : (content.link ?? '');
  const extension = extensionOf(link);
  const mediaType = extension === 'pdf' ? 'application/pdf' : (content.mediaType ?? '');
  const isFile = link && /^(video|image|application\/pdf)/.test(mediaType);
  const file = isFile ? await downloadToShare(link, fileName(extension, mediaType), mediaType) : undefined;
  onReady?.();
  await openShareSheet({ message: contentMessage(content), title: content.title ?? '', link, file });
}

export async function shareApp(): Promise<void> {
  const text = 'is the one app for everything you own. Manuals, supplies, support. Get it here:';
  await openShareSheet({
    message: `${appDisplayName()} ${text} ${editionLink('share-app')}`,
    title: `I think you’ll like this app, ${buildAppName}.`,
  });
}
