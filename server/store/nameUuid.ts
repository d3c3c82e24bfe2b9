import { createHash } from 'node:crypto';

export const isUuid = (value: unknown) =>
  typeof value === 'string' && /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i.test(value);

/**
 * Always returns the same uuid for the same name. Records that are calculated and not stored get their uuid
 * in this way.
 */
export function nameUuid(name: string) {
  const hex = createHash('sha1').update(name).digest('hex');
  const variant = ((Number.parseInt(hex.slice(16, 18), 16) & 0x3f) | 0x80).toString(16);
  return `${hex.slice(0, 8)}-${hex.slice(8, 12)}-5${hex.slice(13, 16)}-${variant}${hex.slice(18, 20)}-${hex.slice(20, 32)}`;
}

/** Derives a record's `id` from its uuid. The id differs from the uuid, as in stored records. */
export const nameId = (type: string, uuid: string) =>
  `${type}-${Number.parseInt(createHash('sha1').update(uuid).digest('hex').slice(0, 12), 16)}`;
