import { computed, inject, linkedSignal, resource } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { configuracaoDaSecao } from '#core/cms/configuracao-da-secao';
import { valorDe } from '#core/http/consulta';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import type { Beneficiario } from '#core/models/beneficiario';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';

/** The switches of the cooperative's reimbursement section. What it does not name is off. */
export interface ConfiguracaoDoReembolso {
  /** The patient is whoever is selected in the whole app. */
  exibirSelecaoDeBeneficiarioReembolso?: boolean;
  exibirDetalhesReembolsoMaioresDezoito?: boolean;
  desabilitarContatoOuvidoria?: boolean;
  habilitarReconhecimentoFacial?: boolean;
  tituloModalBiometria?: string;
  descricaoModalBiometria?: string;
  habilitarExibirTermos?: boolean;
  tituloModalTermos?: string;
  descricaoModalTermos?: string;
  habilitarExibirAceite?: boolean;
  tituloBoxAceite?: string;
  descricaoBoxAceite?: string;
  msgErroBoxAceite?: string;
  habilitarValidacaoDadosBancarios?: boolean;
  desabilitarValidacaoDoDigitoXParaAgenciaEContaCorrente?: boolean;
  desabilitarValidacaoDigitoAgenciaBancaria?: boolean;
  habilitarFiltroFavorecidoTitularPatrocinador?: boolean;
  descricaoInformacaoClickDocumentos?: string;
}

export async function lerConfiguracaoDoReembolso(
  areaSecaoService: AreaSecaoService,
): Promise<ConfiguracaoDoReembolso> {
  const secoes = await areaSecaoService.obterSecoes();
  return configuracaoDaSecao<ConfiguracaoDoReembolso>(secoes?.data, TipoFuncionalidade.Reembolso);
}

/** What every page of the cooperative's reimbursements stands on: the switches, and the selected family. */
export class ContextoDaCooperativa {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).getState());

  readonly recurso = resource({ loader: () => lerConfiguracaoDoReembolso(this.areaSecaoService) });
  readonly configuracao = computed(() => valorDe(this.recurso) ?? {});
  readonly usaSelecao = computed(() => !!this.configuracao().exibirSelecaoDeBeneficiarioReembolso);
  readonly familia = computed(() => this.selecao()?.beneficiariosPlanoSelecionado ?? []);
  readonly selecionado = computed(() => this.selecao()?.beneficiarioSelecionado, {
    equal: mesmaPessoa,
  });
  /** The people of its family come without it. */
  readonly nomePlano = computed(() => this.selecao()?.planoSelecionado?.nome);
  /** The selected person, unless the page lets the member choose another. */
  readonly paciente = linkedSignal(() => this.selecionado(), { equal: mesmaPessoa });

  escolher(numeroCarteira: string | undefined): void {
    const pessoa = this.familia().find((outra) => outra.numeroCarteira === numeroCarteira);
    if (pessoa) this.paciente.set(pessoa);
  }
}

function mesmaPessoa(uma: Beneficiario | undefined, outra: Beneficiario | undefined): boolean {
  return uma?.numeroCarteira === outra?.numeroCarteira;
}
