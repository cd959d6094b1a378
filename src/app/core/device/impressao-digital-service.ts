import { Service } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import type { PedidoImpressaoDigital } from '#core/storage/armazenamento-seguro-service';

const plugin = () => import('@capgo/capacitor-native-biometric');

/** What Android allows at most. */
const TENTATIVAS = 5;

/** Asks the phone whether its owner is there. Never available in a browser: it would let anyone in. */
@Service()
export class ImpressaoDigitalService {
  /** A simple face unlock, as some Android phones have, opens no secret. */
  async disponivel(): Promise<boolean> {
    if (!ehDispositivo()) return false;
    const { NativeBiometric } = await plugin();
    return (await executar(() => NativeBiometric.isAvailable({ useFallback: false })))
      .strongBiometryIsAvailable;
  }

  /** Fails when the finger isn't recognised or the member gives up. */
  async verificar(pedido: PedidoImpressaoDigital): Promise<void> {
    if (!ehDispositivo()) throw new ErroDispositivo('indisponivel', 'Sem leitor de biometria');
    const { NativeBiometric } = await plugin();
    await executar(() =>
      NativeBiometric.verifyIdentity({
        title: pedido.titulo,
        reason: pedido.descricao,
        description: pedido.descricao,
        fallbackTitle: pedido.botaoAlternativo,
        negativeButtonText: pedido.botaoCancelar,
        useFallback: pedido.aceitarSenhaDoAparelho ?? false,
        maxAttempts: TENTATIVAS,
      }),
    );
  }
}
