import { inject } from '@angular/core';

import { desfechoDesconhecido, naoRespondeu, textoDaFalha } from '#core/http/desfecho';
import { TelaDesatualizada } from '#core/http/tela-desatualizada';
import { deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { MensagensGuiaDezeviz } from './services/mensagens-guia-dezeviz';

/**
 * Makes the action of a button: it runs once at a time, and a window tells the member if it fails. If an action
 * changes data, `ondeConferir` tells the member where to look when it isn't known whether the change arrived:
 * "Confira as suas consultas".
 */
export function acaoDoGuia(passos: () => Promise<unknown>, ondeConferir?: string) {
  const mensagens = inject(MensagensGuiaDezeviz);
  const telaDesatualizada = inject(TelaDesatualizada);
  const fimDeSessao = inject(FimDeSessao);
  return umaVez(() =>
    fimDeSessao.nestaSessao(passos()).catch((erro: unknown) => {
      deixarPassar(erro);
      if (ondeConferir && naoRespondeu(erro)) telaDesatualizada.avisar();
      return ondeConferir && desfechoDesconhecido(erro)
        ? mensagens.exibirMensagemPopup('Atenção', textoDaFalha(erro, ondeConferir, ''))
        : mensagens.exibirFalha(erro);
    }),
  );
}
