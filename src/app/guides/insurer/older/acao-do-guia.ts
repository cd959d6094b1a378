import { inject } from '@angular/core';

import { desfechoDesconhecido, naoRespondeu, textoDaFalha } from '#core/http/desfecho';
import { TelaDesatualizada } from '#core/http/tela-desatualizada';
import { deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { MensagensGuiaDezeviz } from './services/mensagens-guia-dezeviz';

/**
 * What a button does: once at a time, and with a window when it fails. What changes something tells where to
 * look when nobody knows whether it has: "Confira as suas consultas".
 */
export function acaoDoGuia(passos: () => Promise<unknown>, ondeConferir?: string) {
  const mensagens = inject(MensagensGuiaDezeviz);
  const telaDesatualizada = inject(TelaDesatualizada);
  return umaVez(() =>
    passos().catch((erro: unknown) => {
      deixarPassar(erro);
      if (ondeConferir && naoRespondeu(erro)) telaDesatualizada.avisar();
      return ondeConferir && desfechoDesconhecido(erro)
        ? mensagens.exibirMensagemPopup('Atenção', textoDaFalha(erro, ondeConferir, ''))
        : mensagens.exibirFalha(erro);
    }),
  );
}
