import { md5 as digerir } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** Only for links whose receiver asks for an MD5 hash. It protects nothing. */
export function md5(texto: string): string {
  return bytesToHex(digerir(utf8ToBytes(texto)));
}
