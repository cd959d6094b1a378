import { EnvironmentInjector, type Injector, effect } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import type { EnvioUnico } from './envio-unico';

/**
 * Asks before a page closes on which the member has typed something. `perda` says what is lost, and `sair`
 * leaves the page.
 */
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
 * As `confirmarSaida`, for a page that may be sending something (`envio`). When the outcome arrives, the
 * question closes, so that the member sees the outcome on the page.
 */
export async function confirmarSaidaDuranteEnvio(
  injector: Injector,
  sair: () => unknown,
  envio?: Pick<EnvioUnico, 'avisoAoSair'>,
  perda?: string,
): Promise<void> {
  const aviso = envio?.avisoAoSair();
  const pergunta = confirmarSaida(injector.get(ModalService), sair, aviso ?? perda);
  // The outcome may come, and close the page, before the question is on screen. With the app's injector the effect
  // outlives the page, and still closes the question.
  const desfecho = effect(
    () => {
      if (aviso && !envio?.avisoAoSair()) void pergunta.then((janela) => janela.dismiss());
    },
    { injector: injector.get(EnvironmentInjector) },
  );
  await (await pergunta).onDidDismiss();
  desfecho.destroy();
}
