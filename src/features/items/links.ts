import { webAppUrl } from '@/config';
import { decodeUri } from '@/lib/uri';

/** The item's page on the web, as messages to support and shared texts carry it. */
export const productSupportUrl = (item: { manufacturerName?: string | null; modelNumber?: string | null }) =>
  decodeUri(`${webAppUrl}/product-support/${item.manufacturerName ?? ''}/${item.modelNumber ?? ''}`);
