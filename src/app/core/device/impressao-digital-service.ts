import { Service } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import type { PedidoImpressaoDigital } from '#core/storage/armazenamento-seguro-service';

const plugin = () => import('@capgo/capacitor-native-biometric');

/** What Android allows at most. */
const TENTATIVAS = 5;

/**
 * Checks by fingerprint or face that the phone's owner is there. Never available in a browser, which would let
 * everybody in.
 */
@Service()
export class ImpressaoDigitalService {
  /**
   * Whether the phone has a strong biometric check. The simple face unlock of some Android phones doesn't
   * count: it can't protect a secret.
   */
  async disponivel(): Promise<boolean> {
    if (!ehDispositivo()) return false;
    const { NativeBiometric } = await plugin();
    return (await executar(() => NativeBiometric.isAvailable({ useFallback: false })))
      .strongBiometryIsAvailable;
  }

  /** Fails when the finger or face isn't recognised, or when the member cancels. */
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
