import { hmac } from '@noble/hashes/hmac.js';
import { md5 as md5Bytes, sha1 as sha1Bytes } from '@noble/hashes/legacy.js';
import { sha256 as sha256Bytes } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

export const sha256 = (text: string) => bytesToHex(sha256Bytes(utf8ToBytes(text)));
export const sha1 = (text: string) => bytesToHex(sha1Bytes(utf8ToBytes(text)));
export const md5 = (text: string) => bytesToHex(md5Bytes(utf8ToBytes(text)));

/** Signatures, as bytes. */
export const hmacSha256 = (key: string, text: string) =>
  hmac(sha256Bytes, utf8ToBytes(key), utf8ToBytes(text));
export const hmacSha1 = (key: string, text: string) => hmac(sha1Bytes, utf8ToBytes(key), utf8ToBytes(text));
