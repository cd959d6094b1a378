import type { Injector } from '@angular/core';

import { ArmazenamentoSeguroService } from '#core/storage/armazenamento-seguro-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';

const PUBLICA = 'chavePublica_lgpd';
const PRIVADA = 'chavePrivada_lgpd';

/** In hexadecimal. The private key is the seed, followed by the public key. */
export interface ParDeChaves {
  publica: string;
  privada: string;
}

const ed25519 = () => import('@noble/ed25519');

/**
 * The keys by which the phone signs its member's answers. A log-out takes the public one away, and the next
 * member gets a new pair.
 */
export async function obterParDeChaves(injector: Injector): Promise<ParDeChaves> {
  const armazenamento = injector.get(ArmazenamentoService);
  const seguro = injector.get(ArmazenamentoSeguroService);

  const publica = await armazenamento.get<string>(PUBLICA);
  const privada = await seguro.get('lgpd', PRIVADA).catch(() => null);
  if (privada?.length === 128 && publica && privada.endsWith(publica)) return { publica, privada };

  const par = await criarPar();
  await Promise.all([
    armazenamento.set(PUBLICA, par.publica),
    // A key that couldn't be stored serves until the app is closed.
    seguro.set('lgpd', PRIVADA, par.privada).catch(() => undefined),
  ]);
  return par;
}

/** Signs the text; the signature is in hexadecimal. */
export async function assinarCom({ privada }: ParDeChaves, texto: string): Promise<string> {
  const { etc, signAsync } = await ed25519();
  const semente = etc.hexToBytes(privada).slice(0, 32);
  return etc.bytesToHex(await signAsync(new TextEncoder().encode(texto), semente));
}

async function criarPar(): Promise<ParDeChaves> {
  const { etc, keygenAsync } = await ed25519();
  const { publicKey, secretKey } = await keygenAsync();
  const publica = etc.bytesToHex(publicKey);
  return { publica, privada: etc.bytesToHex(secretKey) + publica };
}
