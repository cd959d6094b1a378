import { type Injector, effect } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import type { EnvioUnico } from './envio-unico';

/** Asks before a page closes that holds what the member has typed, and says what is lost; `sair` leaves it. */
export function confirmarSaida(
  modalService: ModalService,
  sair: () => unknown,
  perda = 'Ao sair desta página os dados preenchidos no formulário serão desfeitos.',
): Promise<HTMLIonModalElement> {
  return confirmar(
    modalService,
    {
      title: 'Sair da página?',
      description: perda,
      nao: 'Voltar',
      sim: { label: 'Sair', color: 'primary' },
      curtos: true,
      fechaAoLado: false,
    },
    sair,
  );
}

/**
 * As `confirmarSaida`, while `envio` may be on its way. Its outcome closes the question, to be seen
 * beneath it.
 */
export async function confirmarSaidaDuranteEnvio(
  injector: Injector,
  sair: () => unknown,
  envio?: Pick<EnvioUnico, 'avisoAoSair'>,
  perda?: string,
): Promise<void> {
  const aviso = envio?.avisoAoSair();
  const pergunta = confirmarSaida(injector.get(ModalService), sair, aviso ?? perda);
  // The outcome may come, and take the page away, before the question is on screen.
  const desfecho = effect(
    () => {
      if (aviso && !envio?.avisoAoSair()) void pergunta.then((janela) => janela.dismiss());
    },
    { injector },
  );
  await (await pergunta).onDidDismiss();
  desfecho.destroy();
}
