import { type Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { from } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';

const FUNCIONALIDADE_NOVA = 84;

/** Texts are HTML. */
export interface ConfiguracaoTranscricao {
  tituloCabecalho?: string;
  textoCorpo?: string;
  mensagemMapa?: string;
  mensagemGuiaMedico?: string;
  mensagemAtencao?: string;
  linkVestraBrasil?: string;
}

export interface ConfiguracaoTranscricaoExames {
  textoAjuda?: string;
  exibirTextoAnexoExLab?: boolean;
  textoAnexoExLab?: string;
  exibirTextoAnexoOuEx?: boolean;
  textoAnexoOuEx?: string;
  codigoMotivacaoLaboratorial?: string | number;
  codigoMotivacaoOutros?: string | number;
  codigoOrigemAtendimento?: string | number;
}

export function configuracaoDaNovaTranscricao(): Signal<ConfiguracaoTranscricao> {
  return configuracaoDe(FUNCIONALIDADE_NOVA, true);
}

export function configuracaoDaTranscricao(): Signal<ConfiguracaoTranscricaoExames> {
  return configuracaoDe(TipoFuncionalidade.TranscricaoExame, false);
}

/** Empty until the section has come, and when it doesn't. */
function configuracaoDe<T extends object>(
  funcionalidade: number,
  ignorarCache: boolean,
): Signal<Partial<T>> {
  const pedido = inject(AreaSecaoService).obterSecoes(ignorarCache, AreaInternaApp.TODOS);
  const secoes = toSignal(from(pedido.catch(() => null)));
  return computed(() => {
    const secao = secoes()?.data?.find(
      ({ tipoFuncionalidade, idFuncionalidade }) =>
        Number(tipoFuncionalidade ?? idFuncionalidade) === funcionalidade,
    );
    return lerChaves<T>(secao?.configuracao);
  });
}
