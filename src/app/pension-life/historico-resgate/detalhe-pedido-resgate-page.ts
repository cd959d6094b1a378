/*
 * Loads one withdrawal request by its number and lays its answers out as titled sections. The
 * request, the banks and the countries are fetched together, and the two lists serve only to put
 * names in place of codes. `secoesDoPedido` then builds the sections from the request, the
 * proposal selected in the store and the banks. Without a selected proposal or one of the lists
 * the page still has sections to show, but without the request itself it fails.
 */
import { type Bloco, type Campo, bloco } from '#ui/display/blocos-do-plano/bloco';
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { forkJoin, map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { dadosOuNulo } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { formatarCpf } from '#core/text/cpf';
import { formatarDia } from '#core/text/dia';
import { formatarDinheiro } from '#core/text/dinheiro';
import { StringUtils } from '#core/text/string-utils';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import type { PropostaResumida } from '../../lines/pension/previdencia';
import { PrevidenciaService } from '../../lines/pension/previdencia-service';
import type { BancoDoResgate, DetalheSolicitacao } from '../../lines/pension/resgate';
import { PropostasStore } from '../propostas-store';
import { EsperaDoResgateComponent } from '../shared/espera-do-resgate-component';
import { SecoesDeDadosComponent } from '../shared/secoes-de-dados-component';
import { badgeDaSolicitacao, resultadoDe } from '../solicitacoes';
import {
  PERGUNTA_DA_DOENCA,
  PERGUNTA_DA_RESIDENCIA,
  PERGUNTA_DO_RISCO,
  ROTULO_DO_NIF,
  camposDaConta,
  simOuNao,
} from '../textos-do-resgate';

/** The answers that the member gave in a withdrawal request, and its status. */
@Component({
  selector: 'produtos-detalhe-pedido-resgate',
  imports: [
    AvisoDeFalhaComponent,
    EsperaDoResgateComponent,
    GenericHeaderComponent,
    IonContent,
    SecoesDeDadosComponent,
    StatusBadgeComponent,
  ],
  templateUrl: './detalhe-pedido-resgate-page.html',
  host: { line: 'previdencia' },
})
export class DetalhePedidoResgatePage {
  private readonly previdenciaService = inject(PrevidenciaService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly store = inject(PropostasStore);

  readonly numeroPedido = input.required<string>();

  protected readonly badge = badgeDaSolicitacao;
  protected readonly modelo = recurso({
    params: this.numeroPedido,
    // `forkJoin` emits once, after all three calls have completed, so the slowest one decides when
    // the page appears. The two lists may come back null, which the code below allows for.
    stream: ({ params }) =>
      forkJoin([
        this.previdenciaService.ObterDetalhesSolicitacao(params).pipe(map(resultadoDe)),
        dadosOuNulo(this.previdenciaService.ListarBancos()),
        dadosOuNulo(this.saudeSeguradoraService.getListaPaises()),
      ]).pipe(
        map(([pedido, bancos, paises]) => {
          // An empty answer becomes an error here, so that the resource fails instead of showing a
          // page of blank fields.
          if (!pedido) throw new Error('O pedido veio vazio');
          // The request has only the country's code: show its name.
          const pais = paises?.find(({ iso3 }) => iso3 === pedido.paisResidenciaFiscal)?.pais;
          // Works on a copy, so the `pedido` returned below still holds the code. If the list is
          // missing or doesn't know the code, the section shows the code itself.
          const comPais = pais ? { ...pedido, paisResidenciaFiscal: pais } : pedido;
          // The selected proposal is read when the answers arrive and isn't part of `params`. It
          // may be null, and then its section is dropped.
          const secoes = secoesDoPedido(comPais, this.store.selecionada(), bancos ?? []);
          return { pedido, secoes };
        }),
      ),
  });

  constructor() {
    // Loads the request again when the member returns to the page, since its status may have
    // changed meanwhile.
    aoVoltar(() => this.modelo.reload());
  }
}

/**
 * The order of the array is the order of the sections. A section that depends on an answer is
 * written as `condition && bloco(...)`, which leaves a falsy entry if the condition fails.
 */
function secoesDoPedido(
  pedido: DetalheSolicitacao,
  proposta: PropostaResumida | null,
  bancos: BancoDoResgate[],
): Bloco[] {
  const { responsavelLegal, residenciaFiscalEstrangeira } = pedido;
  // Used twice: in the proposal's section and, if there is no legal guardian, as the holder of the
  // bank account.
  const participante = StringUtils.toTitleCase(proposta?.nomeParticipante);
  // Added to the residence section only if the member declared a foreign tax residence. Otherwise
  // that section has just the question and its answer.
  const noExterior: Campo[] = [
    ['País', pedido.paisResidenciaFiscal],
    [ROTULO_DO_NIF, pedido.nif],
  ];
  // The filter at the end removes the falsy entries and also narrows the type to `Bloco[]`. A
  // request without a guardian, serious illness or kept risk cover, and with a proposal selected,
  // gives five sections.
  return [
    proposta &&
      bloco('Dados da proposta', [
        ['Proposta', proposta.nomeProduto],
        ['Nº da proposta', proposta.numero],
        ['Tipo de produto', proposta.tipoProduto],
        ['Participante', participante],
      ]),
    bloco('Tipo de simulação', [
      ['Tipo de resgate', pedido.tipoResgate],
      ['Tipo de regime', pedido.regimeTributacao],
    ]),
    bloco('Valor líquido simulado', [
      ['Valor a receber', formatarDinheiro(pedido.valorLiquidoEstimado)],
    ]),
    pedido.manterRisco && bloco('Cobertura de risco', [[PERGUNTA_DO_RISCO, 'Sim']]),
    pedido.doencaGrave && bloco('Isenção por doença grave', [[PERGUNTA_DA_DOENCA, 'Sim']]),
    bloco('Informações de residência', [
      [PERGUNTA_DA_RESIDENCIA, simOuNao(residenciaFiscalEstrangeira)],
      ...(residenciaFiscalEstrangeira ? noExterior : []),
    ]),
    responsavelLegal &&
      bloco('Responsável legal', [
        ['Nome', responsavelLegal.nome],
        ['CPF', formatarCpf(responsavelLegal.cpf)],
        ['Data de nascimento', formatarDia(responsavelLegal.dataNascimento)],
      ]),
    bloco('Dados Bancários', [
      ['Titular da conta bancária', responsavelLegal?.nome ?? participante],
      ...camposDaConta(pedido.contaPagamento, bancos),
    ]),
  ].filter((secao) => !!secao);
}
