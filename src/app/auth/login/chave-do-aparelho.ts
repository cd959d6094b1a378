import { deBase64, paraBase64 } from '#core/storage/cripto-service';
import { base64Url } from './base64url';

const INICIO = '-----BEGIN PRIVATE KEY-----';
const FIM = '-----END PRIVATE KEY-----';

export interface ChaveDoAparelho {
  /** PEM text, which stays on the phone. */
  privada: string;
  /** JWK text, for the back end. */
  publica: string;
}

export async function gerarChave(): Promise<ChaveDoAparelho> {
  const par = await crypto.subtle.generateKey(
    {
      name: 'RSA-PSS',
      modulusLength: 2048,
      publicExponent: new Uint8Array([1, 0, 1]),
      hash: 'SHA-256',
    },
    true,
    ['sign', 'verify'],
  );
  const pkcs8 = new Uint8Array(await crypto.subtle.exportKey('pkcs8', par.privateKey));
  return {
    privada: [INICIO, paraBase64(pkcs8), FIM].join('\n'),
    publica: JSON.stringify(await crypto.subtle.exportKey('jwk', par.publicKey)),
  };
}

/**
 * Signs the token by which the back end recognises the phone. It is signed with RS256, although the key was
 * created for RSA-PSS.
 */
export async function assinarToken(
  privada: string,
  claims: Record<string, unknown>,
): Promise<string> {
  const pkcs8 = deBase64(privada.replace(INICIO, '').replace(FIM, '').trim());
  const algoritmo = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
  const chave = await crypto.subtle.importKey('pkcs8', pkcs8, algoritmo, false, ['sign']);
  const conteudo = [{ alg: 'RS256', typ: 'JWT' }, claims]
    .map((parte) => base64Url(JSON.stringify(parte)))
    .join('.');
  const bytes = new TextEncoder().encode(conteudo);
  const assinatura = await crypto.subtle.sign(algoritmo.name, chave, bytes);
  return `${conteudo}.${base64Url(new Uint8Array(assinatura))}`;
}
