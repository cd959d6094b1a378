import type { Injector } from '@angular/core';

import { environment } from '../../core/config/environment';
import { ArmazenamentoSeguroService } from '../../core/device/armazenamento-seguro-service';
import { EnderecoDeRedeService } from '../../core/device/endereco-de-rede-service';
import { ArmazenamentoService } from '../../core/storage/armazenamento-service';

const PUBLICA = 'chavePublica_lgpd';
const PRIVADA = 'chavePrivada_lgpd';

/** In hexadecimal. The private key is the seed, followed by the public key. */
export interface ParDeChaves {
  publica: string;
  privada: string;
}

const ed25519 = () => import('@noble/ed25519');

/**
 * The keys by which the phone signs its member's answers. A log-out takes the public one away; the
 * pair that is made anew is the same as long as the phone keeps its address.
 */
export async function obterParDeChaves(injector: Injector): Promise<ParDeChaves> {
  const armazenamento = injector.get(ArmazenamentoService);
  const seguro = injector.get(ArmazenamentoSeguroService);

  const publica = await armazenamento.get<string>(PUBLICA);
  let privada = await seguro.get('lgpd', PRIVADA).catch(() => null);
  if (!privada) {
    // Earlier versions kept it with everything else.
    privada = await armazenamento.get<string>(PRIVADA);
    if (privada) await guardar(privada);
  }
  if (privada?.length === 128 && publica && privada.endsWith(publica)) return { publica, privada };

  const par = await criarPar(await obterSemente(injector.get(EnderecoDeRedeService)));
  await Promise.all([armazenamento.set(PUBLICA, par.publica), guardar(par.privada)]);
  return par;

  async function guardar(chave: string): Promise<void> {
    await seguro.set('lgpd', PRIVADA, chave).then(
      () => armazenamento.remove(PRIVADA),
      // It serves until the app is closed.
      () => undefined,
    );
  }
}

/** Signs the text; the signature is in hexadecimal. */
export async function assinarCom({ privada }: ParDeChaves, texto: string): Promise<string> {
  const { etc, signAsync } = await ed25519();
  const semente = etc.hexToBytes(privada).slice(0, 32);
  return etc.bytesToHex(await signAsync(new TextEncoder().encode(texto), semente));
}

async function criarPar(semente: string): Promise<ParDeChaves> {
  const { etc, getPublicKeyAsync } = await ed25519();
  const bytes = new TextEncoder().encode(semente);
  const publica = etc.bytesToHex(await getPublicKeyAsync(bytes));
  return { publica, privada: etc.bytesToHex(bytes) + publica };
}

/** 32 characters, each "0" or "1": the bits of the phone's address, where it has a usual one. */
async function obterSemente(enderecos: EnderecoDeRedeService): Promise<string> {
  const endereco = await enderecos
    .daOperadora()
    .then((ip) => ip || enderecos.doWifi())
    .catch(() => undefined);
  const bits = (endereco ?? '')
    .split('.')
    .map((parte) => parseInt(parte, 10).toString(2).padStart(8, '0').slice(-8))
    .join('');
  return /^[01]{32}$/.test(bits) ? bits : environment.sementeConsentimento;
}
