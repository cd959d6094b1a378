import { computed, inject, resource } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { configuracaoDaSecao } from '#core/cms/configuracao-da-secao';
import { valorDe } from '#core/http/consulta';
import type { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import type { Beneficiario } from '#core/models/beneficiario';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { comoAntes } from '#core/session/como-antes';
import { mesmaPessoa } from '#core/session/eh-o-membro';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { linhasDoPaciente } from '../shared/pacientes';
import type { Solicitacao } from '../shared/reembolso';

/** The switches of the cooperative's reimbursement section. What it does not name is off. */
export interface ConfiguracaoDoReembolso {
  /** The patient is whoever is selected in the whole app. */
  exibirSelecaoDeBeneficiarioReembolso?: boolean;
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

/** Fails where the sections can't be read: a switch that nobody knows is neither on nor off. */
export async function lerConfiguracaoDoReembolso(
  areaSecaoService: AreaSecaoService,
): Promise<ConfiguracaoDoReembolso> {
  const secoes = await areaSecaoService.obterSecoes();
  if (!secoes?.data) throw new Error('Não foi possível carregar as seções');
  return configuracaoDaSecao<ConfiguracaoDoReembolso>(secoes.data, TipoFuncionalidade.Reembolso);
}

/** Who of these people a request is for: the holder of its card or, under another card by now, the same person. */
export function pessoaDoReembolso(
  pessoas: readonly Beneficiario[],
  { segurado }: Solicitacao,
): Beneficiario | undefined {
  return (
    pessoas.find(({ numeroCarteira }) => mesmoCodigo(numeroCarteira, segurado.codigo)) ??
    pessoas.find((pessoa) => mesmaPessoa(pessoa, segurado))
  );
}

/**
 * What every page of the cooperative's reimbursements stands on: the switches, and the selected family. A
 * request keeps the one with which it began, whoever is selected by the time that it is sent.
 */
export class ContextoDaCooperativa {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).getState());
  private readonly para?: PessoaDoPedido;

  readonly recurso = resource({ loader: () => lerConfiguracaoDoReembolso(this.areaSecaoService) });
  readonly configuracao = computed(() => valorDe(this.recurso) ?? {});
  readonly usaSelecao = computed(() => !!this.configuracao().exibirSelecaoDeBeneficiarioReembolso);
  /** For the place of the selected person, which stands before the switches are known. */
  readonly mostraSelecao = comoAntes<boolean | undefined>(
    'REEMBOLSO_SELECAO',
    undefined,
    () => valorDe(this.recurso) && this.usaSelecao(),
  );
  readonly familia = computed(
    () => this.para?.familia() ?? this.selecao()?.beneficiariosPlanoSelecionado ?? [],
  );
  readonly paciente = computed(
    () => (this.para ? this.para.pessoa() : this.selecao()?.beneficiarioSelecionado),
    { equal: (uma, outra) => uma?.numeroCarteira === outra?.numeroCarteira },
  );
  /** The people of its family come without it. */
  readonly nomePlano = computed(
    () => (this.para ? this.para.plano() : this.selecao()?.planoSelecionado)?.nome,
  );
  /** Whether the page has a patient of its own. */
  readonly podeEscolher = computed(() => !!this.para && !this.usaSelecao());
  readonly variosPlanos = computed(() => (this.selecao()?.planos?.length ?? 0) > 1);
  readonly linhasDoPaciente = computed(() => {
    const { nome = '', numeroCarteira, nomePlano } = this.paciente() ?? {};
    return linhasDoPaciente({
      pessoa: { nome },
      codigo: numeroCarteira,
      nomePlano: nomePlano || this.nomePlano(),
    });
  });

  constructor(para?: PessoaDoPedido) {
    this.para = para;
  }

  /** Another patient for the request; the app's selection stays. */
  escolher(numeroCarteira: string | undefined): void {
    const pessoa = this.familia().find((outra) => outra.numeroCarteira === numeroCarteira);
    if (pessoa) this.para?.escolher(pessoa);
  }
}
