import { inject } from '@angular/core';

import { desfechoDesconhecido, naoRespondeu, textoDaFalha } from '#core/http/desfecho';
import { VoltaAoAplicativo } from '#core/navigation/volta-ao-aplicativo';
import { deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { MensagensGuiaDezeviz } from './services/mensagens-guia-dezeviz';

/**
 * What a button does: once at a time, and with a window when it fails. What changes something tells where to
 * look when nobody knows whether it has: "Confira as suas consultas".
 */
export function acaoDoGuia(passos: () => Promise<unknown>, ondeConferir?: string) {
  const mensagens = inject(MensagensGuiaDezeviz);
  const novidades = inject(VoltaAoAplicativo);
  return umaVez(() =>
    passos().catch((erro: unknown) => {
      deixarPassar(erro);
      if (ondeConferir && naoRespondeu(erro)) novidades.avisar();
      return ondeConferir && desfechoDesconhecido(erro)
        ? mensagens.exibirMensagemPopup('Atenção', textoDaFalha(erro, ondeConferir, ''))
        : mensagens.exibirFalha(erro);
    }),
  );
}
