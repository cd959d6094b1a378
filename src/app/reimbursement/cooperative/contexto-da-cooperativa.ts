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

/** The settings of the cooperative's reimbursement section. A setting that is missing is off. */
export interface ConfiguracaoDoReembolso {
  /** Requests are for the person who is selected in the whole app: the page itself offers no choice. */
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

/** Fails if the sections can't be read: a setting is then neither on nor off. */
export async function lerConfiguracaoDoReembolso(
  areaSecaoService: AreaSecaoService,
): Promise<ConfiguracaoDoReembolso> {
  const secoes = await areaSecaoService.obterSecoes();
  if (!secoes?.data) throw new Error('Não foi possível carregar as seções');
  return configuracaoDaSecao<ConfiguracaoDoReembolso>(secoes.data, TipoFuncionalidade.Reembolso);
}

/**
 * Finds the person whom a request is for: by the card or, if their card has changed since, by their own data.
 */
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
 * The settings and the selected family, which every page of the cooperative's reimbursements needs. With
 * `para`, a request keeps the family and the patient with which it began, even if the member selects another
 * person before it is sent.
 */
export class ContextoDaCooperativa {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).getState());
  private readonly para?: PessoaDoPedido;

  readonly recurso = resource({ loader: () => lerConfiguracaoDoReembolso(this.areaSecaoService) });
  readonly configuracao = computed(() => valorDe(this.recurso) ?? {});
  readonly usaSelecao = computed(() => !!this.configuracao().exibirSelecaoDeBeneficiarioReembolso);
  /**
   * Whether the page shows the selected person. Until the settings are loaded, it does as it did the last time.
   */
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
  /** The plan's name, which the records of its people don't have. */
  readonly nomePlano = computed(
    () => (this.para ? this.para.plano() : this.selecao()?.planoSelecionado)?.nome,
  );
  /** Whether the patient can be changed on the page. */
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

  /** Chooses another patient for this request only. The person who is selected in the app stays. */
  escolher(numeroCarteira: string | undefined): void {
    const pessoa = this.familia().find((outra) => outra.numeroCarteira === numeroCarteira);
    if (pessoa) this.para?.escolher(pessoa);
  }
}
