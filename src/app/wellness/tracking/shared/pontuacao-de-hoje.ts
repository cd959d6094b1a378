import { inject } from '@angular/core';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { hoje, lerDia } from '#core/text/dia';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { pontuacaoZerada } from '../../shared/gateway/modelos';
import { aoMudarDados } from './ao-mudar-dados';
import { diaDeBusca } from './formatos';

/**
 * Today's health scores, 0 while the engine has none. They are read again on each return to the page and after
 * each change.
 */
export function pontuacaoDeHoje() {
  const bemEstarApi = inject(BemEstarApiService);
  const pontuacao = recurso({
    stream: () =>
      exigirLeitura(bemEstarApi.obterPontuacoesSaude(diaDeBusca(0), diaDeBusca(1))).pipe(
        map(
          (resposta) =>
            resposta?.data.find(({ data }) => lerDia(data) === hoje()) ?? pontuacaoZerada(hoje()),
        ),
      ),
  });
  aoVoltar(() => pontuacao.reload());
  aoMudarDados(() => pontuacao.reload());
  return pontuacao;
}
