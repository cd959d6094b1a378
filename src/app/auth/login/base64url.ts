import { paraBase64 } from '#core/storage/cripto-service';

/** As tokens and addresses take it. */
export function base64Url(conteudo: string | Uint8Array<ArrayBuffer>): string {
  const bytes = typeof conteudo === 'string' ? new TextEncoder().encode(conteudo) : conteudo;
  return paraBase64(bytes).replace(/\+/g, '-').replace(/\//g, '_').replace(/=+$/, '');
}
