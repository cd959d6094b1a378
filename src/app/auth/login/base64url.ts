import { paraBase64 } from '#core/storage/cripto-service';

/** Base64 with the alphabet for tokens and URLs. */
export function base64Url(conteudo: string | Uint8Array<ArrayBuffer>): string {
  const bytes = typeof conteudo === 'string' ? new TextEncoder().encode(conteudo) : conteudo;
  return paraBase64(bytes).replace(/\+/g, '-').replace(/\//g, '_').replace(/=+$/, '');
}
