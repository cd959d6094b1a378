/*
 * Loads the invoices of the chosen contract, filters them and issues payment slips for them again.
 * Most of the state follows from the `contrato` input: its `chave` resets the filter and cancels a
 * running request for a second copy, and the loaded invoices feed both the filtered list and the
 * overdue ones. A single second copy goes through `consulta`, and the joint dental request through
 * `envio`. Both ways end in `entrega`, which hands the documents over. Contracts of small
 * businesses load the settings of their portal instead of invoices.
 */
import { Component, computed, effect, inject, input, linkedSignal, signal } from '@angular/core';
import { map } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { consultaPor, listaDe, recursoDoRegistro } from '#core/http/consulta';
import { exigirResposta } from '#core/http/dados-da-resposta';
import type { ModalProps } from '#core/models/modal-props';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import type { Usuario } from '#core/session/usuario-logado';
import { umaVez } from '#core/state/uma-vez';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { formatarDia } from '#core/text/dia';
import { juntar } from '#core/text/juntar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FiltroAplicadoComponent } from '#ui/display/filtro-aplicado/filtro-aplicado-component';
import type { EnvioBoletoOdonto, ParcelaFatura } from '../../../lines/payments/faturas';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { EntregaService } from '../../shared/entrega-service';
import { CartaoDeFaturaComponent } from '../cartao-de-fatura/cartao-de-fatura-component';
import {
  SEM_FILTRO,
  ehBoleto,
  filtrarFaturas,
  mesDoVencimento,
  parcelasDe,
  permiteEmitirSegundaVia,
  porVencimento,
  resumoDoFiltroDeFaturas,
  seloDaFatura,
  situacaoFatura,
} from '../situacao-da-fatura';
import type { Contrato } from './contratos';
import { FiltroDeFaturasComponent } from './filtro-de-faturas-component';

/** The invoices of one insurer contract, with their second copies. */
@Component({
  selector: 'app-faturas-do-contrato',
  imports: [
    CartaoDeFaturaComponent,
    DataMomentPipe,
    EsperaComponent,
    FiltroAplicadoComponent,
    FiltroDeFaturasComponent,
    VazioComponent,
  ],
  templateUrl: './faturas-do-contrato-component.html',
  host: { class: 'ui-stack' },
})
export class FaturasDoContratoComponent {
  private readonly authService = inject(AuthService);
  private readonly entrega = inject(EntregaService);
  private readonly financeiro = inject(GestaoFinanceiraService);
  private readonly modalService = inject(ModalService);
  protected readonly links = inject(LinkExternoService);
  /**
   * Shared by all second copies on the screen, and cancelled when the contract changes. Its
   * requests are told apart by the `chave` passed with them.
   */
  protected readonly consulta = new ConsultaAoToque();
  /** The page passes it to its header, which asks before the member leaves while a request is being sent. */
  readonly envio = EnvioUnico.comAviso('Confira as suas faturas');

  readonly contrato = input.required<Contrato>();
  /** Names the contract. The rest of its record may be completed while its invoices are on the screen. */
  private readonly chave = computed(() => `${this.contrato().option} ${this.contrato().numero}`);

  protected readonly mesDoVencimento = mesDoVencimento;
  protected readonly seloDaFatura = seloDaFatura;
  protected readonly displayFiltro = signal(false);
  /** The choice of another contract resets the filter. */
  protected readonly filtro = linkedSignal({
    source: this.chave,
    // Hands out the one shared `SEM_FILTRO` object, so a change to the filter must put a new
    // object in its place and never write into this one.
    computation: () => SEM_FILTRO,
  });
  protected readonly semFiltro = SEM_FILTRO;
  protected readonly filtrado = computed(() => resumoDoFiltroDeFaturas(this.filtro()));

  /** Small businesses find their invoices in a portal of their own. */
  protected readonly ehPME = computed(() => /pme/i.test(this.contrato().contrato.produto ?? ''));
  /**
   * The counterpart of `faturas`: for a given contract, one of the two gets undefined in place of
   * a request.
   */
  protected readonly pme = consultaPor(
    () => this.ehPME() || undefined,
    () => this.financeiro.getConfiguracaoPME(),
  );

  /**
   * `chave` goes along with the contract because the contract object can be replaced by a fuller
   * record of the same contract. For a contract paid for someone else, `cpfTitular` names its
   * holder.
   */
  protected readonly faturas = recursoDoRegistro(
    () => (this.ehPME() ? undefined : this.contrato()),
    () => this.chave(),
    (contrato) =>
      this.financeiro
        .ObterHistoricoPagamentoV2(contrato.option, referencia(contrato), contrato.cpfTitular)
        .pipe(
          map(exigirResposta),
          // Any other `descricao` means that the contract has no invoices. A missing one doesn't mean that.
          map((pagamentos) =>
            (pagamentos?.descricao || 'Sucesso') === 'Sucesso' ? parcelasDe(pagamentos) : [],
          ),
        ),
  );
  private readonly todas = computed(() => listaDe(this.faturas));
  protected readonly faturasFiltro = computed(() => filtrarFaturas(this.todas(), this.filtro()));

  /**
   * Reads all invoices and not the filtered ones, so that hiding the overdue ones from the list
   * doesn't change what can be issued again. The other lines get an empty list.
   */
  protected readonly boletosEmAtraso = computed(() =>
    ['odonto', 'vida'].includes(this.contrato().option)
      ? this.todas().filter((fatura) => situacaoFatura(fatura) === 'Em atraso' && ehBoleto(fatura))
      : [],
  );

  constructor() {
    aoVoltar(() => this.faturas.reload());
    // Reading `chave` makes the effect run again for another contract, and the cleanup runs before
    // that and when the component is destroyed. If it read `contrato` instead, a completed record
    // of the same contract would also cancel the request.
    effect((aoMudar) => {
      this.chave();
      aoMudar(() => this.consulta.cancelar());
    });
  }

  protected temSegundaVia(fatura: ParcelaFatura): boolean {
    // Passes the whole list, so that the filter has no influence on whether a second copy is
    // offered.
    return permiteEmitirSegundaVia(fatura, this.contrato(), this.todas());
  }

  /**
   * `chave` identifies the request, by default with the invoice's number. `gerarBoleto` passes
   * "atraso", which keeps its request apart from the one for the same invoice in the list.
   */
  protected emitirSegundaVia(fatura: ParcelaFatura, chave = fatura.fatura): void {
    const { option, numero, contrato } = this.contrato();
    if (option === 'seguro-saude' || option === 'odonto') {
      const linha = option === 'odonto' ? option : 'saude';
      this.consulta.pedir(this.financeiro.obterSegundaVia(linha, fatura.fatura), {
        chave,
        // The dialog needs both the slip and its PDF. Without the slip there is no line of digits
        // to copy, and the PDF is opened directly.
        sucesso: ({ boleto, pdf }) =>
          boleto && pdf
            ? this.mostrarBoleto(fatura, pdf, boleto.linhaDigitavel)
            : this.abrirPdf(pdf),
      });
    } else {
      // These lines are asked for by proposal and policy number. Their answer is used only for its
      // link, so the dialog offers no code to copy.
      const apolice = { proposta: contrato.proposta, apolice: numero };
      this.consulta.pedir(this.financeiro.GetSegundaViaBoleto(option, fatura, apolice), {
        chave,
        sucesso: ({ downloadLink }) => this.mostrarBoleto(fatura, downloadLink),
      });
    }
  }

  /**
   * Issues the overdue invoices again: all at once for a dental contract, only the oldest for a life policy.
   */
  protected gerarBoleto(): void {
    // Sorts a copy, because `sort` works in place and would reorder the array that the computed
    // signal has cached.
    const atrasadas = [...this.boletosEmAtraso()].sort(porVencimento);
    const usuario = this.authService.currentUserValue?.usuario;
    // Without a user there is no buyer to name in the joint request, so a dental contract then
    // takes the path for a single invoice as well.
    if (this.contrato().option === 'odonto' && usuario)
      void this.baixarBoletos(envioDeBoletos(usuario, atrasadas));
    else this.emitirSegundaVia(atrasadas[0], 'atraso');
  }

  protected readonly baixarBoletos = umaVez(async (pedido: EnvioBoletoOdonto) => {
    const resposta = await this.envio.fazer(
      this.financeiro.postAtualizarPagamentoParaBoletoOdonto(pedido),
    );
    // Ends without a message of its own if there is no answer or the member has given up the
    // request.
    if (!resposta || this.envio.abandonado) return;
    const boletos = (resposta.data?.listBoleto ?? []).map(
      ({ boletoUrl, dataVencimento }, indice, todos) => {
        // Counts the earlier slips with the same date. With due dates on the 10th, 10th and 12th,
        // the suffixes are none, " (2)" and none.
        const antes = todos.slice(0, indice).filter((um) => um.dataVencimento === dataVencimento);
        // Number the invoices that fall due on the same day: each needs a file name of its own.
        const numero = antes.length ? ` (${antes.length + 1})` : '';
        const vencimento = formatarDia(dataVencimento);
        return {
          nome: `odonto ${dataVencimento}${numero}`,
          rotulo: `Vencimento ${vencimento}${numero}`,
          link: boletoUrl,
          vencimento,
        };
      },
    );
    const faltam = await this.entrega.baixarVarios(boletos);
    // An empty list isn't a success: nothing was delivered, so the error is shown, though without
    // any due dates.
    if (boletos.length && !faltam.length) return;
    const vencimentos = juntar(', ', ...faltam.map(({ vencimento }) => vencimento));
    await this.modalService.showModalError(
      juntar(
        ' ',
        'Não foi possível abrir todos os boletos.',
        vencimentos && `Faltam os que vencem em ${vencimentos}.`,
        'Tente novamente em instantes.',
      ),
    );
  });

  private async mostrarBoleto(fatura: ParcelaFatura, pdf: string, linha?: string): Promise<void> {
    // The wording depends on the state of the invoice: charges for delay are mentioned only if it
    // is overdue.
    const incluido =
      situacaoFatura(fatura) === 'Em atraso'
        ? 'O valor da fatura e os encargos por atraso foram incluídos'
        : 'O valor da fatura foi incluído';
    const props: ModalProps = {
      icon: 'fal fa-smile',
      showCloseButton: false,
      title: 'Boleto emitido',
      description: `${incluido} no boleto de cobrança com vencimento para <b>${formatarDia(fatura.vencimento)}</b>.`,
      actions: [
        { label: 'Baixar boleto', type: 'callback', callback: () => void this.abrirPdf(pdf) },
        { label: 'Fechar', type: 'dismiss', fill: 'outline' },
      ],
    };
    // Only health and dental slips can bring this line. Without it, the dialog has no box for
    // copying.
    if (linha) {
      props.mensagem = {
        labelContainer: 'Código de barras',
        container: linha,
        iconContainer: 'fal fa-copy',
        containerFn: () => this.entrega.copiar(linha, `Código de barras copiado:\n${linha}`),
      };
    }
    await this.modalService.presentModal(props, 'alert', false);
  }

  private abrirPdf(pdf?: string | null): Promise<void> {
    const nome = `fatura - ${this.contrato().nome}`;
    // A value that starts with http: or https: is passed on as a link. Anything else goes as
    // base64 content, including a missing value.
    return this.entrega.baixar(
      /^https?:/.test(pdf ?? '') ? { nome, link: pdf } : { nome, base64: pdf },
    );
  }
}

/**
 * Gives the contract's identification in the form that the payment history expects for its line. A
 * life policy needs three fields.
 */
function referencia({ option, numero, contrato }: Contrato) {
  const { certificado, proposta, numeroContrato } = contrato;
  if (option === 'vida') return { certificado, proposta, numero };
  // A dental contract goes by its contract number if it has one: card 2 of contract 70 gives 70.
  // Without one, and for the other lines, the result is `numero`.
  return (option === 'odonto' && numeroContrato) || numero;
}

/**
 * Joins the member's data as the buyer with one entry for each invoice, in the order given, which
 * `gerarBoleto` has sorted by due date.
 */
function envioDeBoletos(
  { cpf, dataNascimento, email, nome = '' }: Usuario,
  faturas: ParcelaFatura[],
): EnvioBoletoOdonto {
  return {
    cpf,
    comprador: {
      DataNascimento: dataNascimento,
      email,
      genero: 'M',
      idExt: cpf,
      nome,
      nomeEmpresa: '',
      telefone: 0,
      ultimoNome: '',
    },
    listParcelasVencidas: faturas.map(({ fatura, total, vencimento, nossoNumero }) => ({
      numeroParcela: fatura,
      valorParcela: total,
      dataVencimento: vencimento,
      numNfe: nossoNumero,
    })),
  };
}
