/*
 * Turns text into Base64 ciphertext and back, and carries keys to and from raw bytes. Each
 * encryption makes its own initialisation vector and returns it beside the ciphertext. The caller
 * must keep both, because decryption needs the same key and the same vector.
 */
import { Service } from '@angular/core';

type Bytes = Uint8Array<ArrayBuffer>;

/** AES-GCM over Web Crypto. Failures go to the console and give null. */
@Service()
export class CriptoService {
  generateKey(): Promise<CryptoKey> {
    return crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, true, [
      'encrypt',
      'decrypt',
    ]);
  }

  importKey(bytes: Bytes): Promise<CryptoKey> {
    // Extractable, so that `exportKey` also works for an imported key. Bytes of a wrong length
    // reject here instead of giving null.
    return crypto.subtle.importKey('raw', bytes, 'AES-GCM', true, ['encrypt', 'decrypt']);
  }

  async exportKey(key: CryptoKey): Promise<string> {
    return paraBase64(new Uint8Array(await crypto.subtle.exportKey('raw', key)));
  }

  async encrypt(
    text: string,
    key: CryptoKey,
  ): Promise<{ encryptedMessage: string; iv: Bytes } | null> {
    try {
      // AES-GCM must not use the same vector twice with one key, so it is drawn anew for each
      // message.
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const cifrado = await crypto.subtle.encrypt(
        { name: 'AES-GCM', iv },
        key,
        new TextEncoder().encode(text),
      );
      return { encryptedMessage: paraBase64(new Uint8Array(cifrado)), iv };
    } catch (error) {
      console.error('Falha ao criptografar:', error);
      return null;
    }
  }

  async decrypt(base64: string, key: CryptoKey, iv: Bytes): Promise<string | null> {
    try {
      // `deBase64` runs inside the `try`, so malformed Base64 gives null just as a wrong key does.
      const aberto = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, deBase64(base64));
      return new TextDecoder().decode(aberto);
    } catch (error) {
      console.error('Falha ao descriptografar:', error);
      return null;
    }
  }
}

export function paraBase64(bytes: Bytes): string {
  let texto = '';
  // One character per byte, 0 to 255, which is the range that `btoa` accepts.
  for (const byte of bytes) texto += String.fromCharCode(byte);
  return btoa(texto);
}

export function deBase64(base64: string): Bytes {
  return Uint8Array.from(atob(base64), (letra) => letra.charCodeAt(0));
}
