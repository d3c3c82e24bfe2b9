import { type BarcodeType, scanFromURLAsync } from 'expo-camera';
import { logger } from '@/lib/log';
import type { BarCode } from './types';

const log = logger('abodely-mobile.device');

/** The types of bar code, by the numbers that Android uses for them. */
const KINDS: Record<number, BarcodeType> = {
  1: 'code128',
  2: 'code39',
  4: 'code93',
  8: 'codabar',
  16: 'datamatrix',
  32: 'ean13',
  64: 'ean8',
  128: 'itf14',
  256: 'qr',
  512: 'upc_a',
  1024: 'upc_e',
  2048: 'pdf417',
  4096: 'aztec',
};

/** Reads a bar code in a photo. Only used on Android: iOS finds nothing but QR codes this way. */
export async function codeInPhoto(uri: string): Promise<BarCode | undefined> {
  try {
    const [code] = await scanFromURLAsync(uri, Object.values(KINDS));
    return code && { type: KINDS[Number(code.type)] ?? 'unknown', data: code.data };
  } catch (error) {
    log.info('Reading bar codes failed', error);
  }
}
