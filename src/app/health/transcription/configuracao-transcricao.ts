import { type Signal, computed, inject } from '@angular/core';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { opcional } from '#core/http/nova-tentativa';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';

const FUNCIONALIDADE_NOVA = 84;

/** The texts are HTML. */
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
  const secoes = inject(AreaSecaoService);
  return textosDe(() => lerConfiguracao(secoes, FUNCIONALIDADE_NOVA, true));
}

export function configuracaoDaTranscricao(): Signal<ConfiguracaoTranscricaoExames> {
  const secoes = inject(AreaSecaoService);
  return textosDe(() => lerConfiguracaoDaTranscricao(secoes));
}

/** Fails if the sections can't be loaded: they contain codes that each request must have. */
export function lerConfiguracaoDaTranscricao(
  secoes: AreaSecaoService,
): Promise<ConfiguracaoTranscricaoExames> {
  return lerConfiguracao(secoes, TipoFuncionalidade.TranscricaoExame);
}

/** Empty until the texts have loaded, and if they can't be loaded. */
function textosDe<T extends object>(ler: () => Promise<T>): Signal<Partial<T>> {
  const lidos = opcional(ler, undefined);
  return computed(() => lidos() ?? {});
}

async function lerConfiguracao<T extends object>(
  secoes: AreaSecaoService,
  funcionalidade: number,
  ignorarCache = false,
): Promise<Partial<T>> {
  const resposta = await secoes.obterSecoes(ignorarCache, AreaInternaApp.TODOS);
  if (!resposta?.data) throw new Error('As seções não vieram');
  const secao = resposta.data.find(
    ({ tipoFuncionalidade, idFuncionalidade }) =>
      Number(tipoFuncionalidade ?? idFuncionalidade) === funcionalidade,
  );
  return lerChaves<T>(secao?.configuracao);
}
