import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  type OnInit,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, catchError, forkJoin, map, of } from 'rxjs';

import { environment } from '#core/config/environment';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { listaDe, recurso, recursoDoRegistro, valorDe } from '#core/http/consulta';
import {
  type Juntos,
  comAOutra,
  dadosOuNulo,
  exigirLista,
  exigirResposta,
  semSegurar,
} from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { hoje, somarDias } from '#core/text/dia';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { SelecionarPlanoComponent } from '#ui/controls/selecionar-plano/selecionar-plano-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { PlanosQueFaltamComponent } from '#ui/display/estados/planos-que-faltam/planos-que-faltam-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ContainerSheetComponent } from '#ui/overlays/container-sheet/container-sheet-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { cartaoDoPlano } from '../../../lines/health/familia';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { ehEncerrado, numeroDoContrato, temNumero } from '../../../lines/payments/contrato-dezeviz';
import type { ParcelaFatura, SituacaoFatura } from '../../../lines/payments/faturas';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { EntregaService } from '../../shared/entrega-service';
import { CartaoDeFaturaComponent } from '../cartao-de-fatura/cartao-de-fatura-component';
import { GerarFaturaComponent } from '../gerar-fatura/gerar-fatura-component';
import {
  abasDeFaturas,
  comSituacao,
  mesDoVencimento,
  oferecidaDeNovo,
  parcelasDe,
  porVencimento,
  situacaoFatura,
} from '../situacao-da-fatura';
import {
  type CartaoComFaturas,
  cartaoSemNome,
  cartoesDaFamilia,
  cartoesPagos,
} from './cartoes-da-familia';
import { DicaComponent, type NomeDaDica } from './dica-component';

const CHAVE_DAS_DICAS = 'acessouGestaoOdonto';

const encerrado = ({ situacao = '' }: CartaoComFaturas) => Number(ehEncerrado(situacao));

/** The pending and paid invoices of one health or dental card; the route says which line. */
@Component({
  selector: 'app-faturas-do-cartao',
  imports: [
    CartaoDeFaturaComponent,
    ContainerSheetComponent,
    CustomSegmentComponent,
    DataMomentPipe,
    DicaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    NgTemplateOutlet,
    PlanosQueFaltamComponent,
    SelecionarPlanoComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './faturas-do-cartao-page.html',
  styleUrl: './faturas-do-cartao-page.scss',
  host: { '[attr.line]': 'linha()' },
})
export class FaturasDoCartaoPage extends ScreenViewPage implements OnInit {
  private readonly entrega = inject(EntregaService);
  private readonly financeiro = inject(GestaoFinanceiraService);
  private readonly folhaService = inject(FolhaService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly saudeService = inject(SaudeSeguradoraService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  protected readonly consulta = new ConsultaAoToque();

  readonly linha = input.required<'saude' | 'odonto'>();
  readonly defaultHref = input<string>();
  /** The number of the card to show at first: that of the contract chosen on the home page of its line. */
  readonly contrato = input<string>();

  protected readonly mesDoVencimento = mesDoVencimento;
  protected readonly numeroDoContrato = numeroDoContrato;
  protected readonly oferecidaDeNovo = oferecidaDeNovo;
  protected readonly imagem = imagemDoTema('produtos/dinheiro-mao');
  protected readonly abas = abasDeFaturas();
  protected readonly aba = signal<unknown>('pendentes');
  protected readonly ehOdonto = computed(() => this.linha() === 'odonto');
  protected readonly inicio = computed(
    () => `/produtos/${this.ehOdonto() ? 'odonto' : 'saude-seguradora'}`,
  );

  protected readonly cartoes = recurso({
    stream: () => this.cartoesDaLinha(),
    paraEscolher: true,
  });
  protected readonly lista = computed(() => valorDe(this.cartoes)?.itens ?? []);
  protected readonly falta = computed(() => !!valorDe(this.cartoes)?.falta);
  protected readonly temOutros = computed(() => this.lista().length > 1);
  protected readonly cartao = linkedSignal<
    { pedido?: string; lista: CartaoComFaturas[] },
    CartaoComFaturas | undefined
  >({
    source: () => ({ pedido: this.contrato(), lista: this.lista() }),
    computation: ({ pedido, lista }, antes) => {
      // Keep the chosen card when the list loads again, also if it has more cards then.
      const numeroDeAntes = antes?.source.pedido === pedido && antes?.value?.numeroCarteira;
      const cartao =
        lista.find(({ numeroCarteira }) => numeroCarteira === numeroDeAntes) ??
        lista.find(({ numeroCarteira: numero, numeros }) => temNumero({ numero, numeros }, pedido));
      if (cartao) return cartao;
      // The page was opened for a certain contract: don't show another one in its place.
      if (pedido && this.ehOdonto() && this.cartoes.hasValue()) return cartaoSemNome(pedido);
      return lista.length > 1 ? undefined : lista.at(0);
    },
    // The same card in a new list is no new record: its invoices would load again.
    equal: (um, outro) => JSON.stringify(um) === JSON.stringify(outro),
  });
  /** Whether the list of cards is open. The `computed` keeps it open when the card in view is completed late. */
  protected readonly escolhendo = linkedSignal(computed(() => this.temOutros() && !this.cartao()));

  protected readonly registros = recursoDoRegistro(
    this.cartao,
    ({ numeroCarteira }) => numeroCarteira,
    ({ numeroCarteira, numeroContrato }) =>
      forkJoin([
        this.financeiro
          .ObterHistoricoPagamento({
            ramo: this.ehOdonto() ? '2' : '1',
            dataInicial: '1970-01-01',
            // A year ahead: whichever of an invoice's dates the back end goes by, the next invoice to pay is in
            // the answer.
            dataFinal: somarDias(hoje(), 366),
            numero: (this.ehOdonto() && numeroContrato) || numeroCarteira,
            carteira: numeroCarteira,
          })
          .pipe(map(exigirResposta)),
        dadosOuNulo(semSegurar(this.odontoService.getSituacoesFatura<SituacaoFatura>(true))),
      ]).pipe(
        map(([pagamentos, situacoes]) =>
          comSituacao(parcelasDe(pagamentos), situacoes ?? []).sort(porVencimento),
        ),
      ),
  );

  /**
   * Invoices to pay begin with the oldest, paid ones with the latest. Cancelled invoices and those of an
   * unknown state come last.
   */
  protected readonly daAba = computed(() => {
    const pagas = this.aba() === 'pagas';
    const faturas = listaDe(this.registros).filter(
      (fatura) => (situacaoFatura(fatura) === 'Pago') === pagas,
    );
    if (pagas) return faturas.reverse();
    const semDivida = (fatura: ParcelaFatura) =>
      Number(['Cancelada', 'Outra'].includes(situacaoFatura(fatura)));
    return faturas.sort((uma, outra) => semDivida(uma) - semDivida(outra));
  });

  private readonly primeiroAcesso = environment.theme === 'odonto' && !lerLocal(CHAVE_DAS_DICAS);
  protected readonly dicaDoPlano = signal(this.primeiroAcesso);
  protected readonly dica = signal<NomeDaDica | null>(this.primeiroAcesso ? 'status' : null);

  constructor() {
    super();
    aoVoltar(() => this.registros.reload());
  }

  ngOnInit(): void {
    this.registrerScreenView(`gestao_financeira_${this.linha()}_SV`);
  }

  protected onSelecionarProduto(cartao: CartaoComFaturas): void {
    this.consulta.cancelar();
    this.cartao.set(cartao);
    this.navegacao.lembrar({ contrato: cartao.numeroCarteira });
    this.escolhendo.set(false);
    this.dicaDoPlano.set(false);
    if (this.ehOdonto()) gravarLocal(CHAVE_DAS_DICAS, true);
  }

  protected onTrocaTab(aba: unknown): void {
    this.aba.set(aba);
    this.eventLogger.log(`click_faturas_${String(aba)}_${this.linha()}_SV`, '');
  }

  protected seguirDica(dica: NomeDaDica | null): void {
    gravarLocal(CHAVE_DAS_DICAS, true);
    this.dica.set(dica);
  }

  protected copiarCodigo({ fatura }: ParcelaFatura): void {
    this.eventLogger.logPageView(`click_codigo_fatura_${this.linha()}`);
    this.consulta.pedir(this.financeiro.getFaturaLinhaDigitavel(this.linha(), fatura), {
      chave: `codigo${fatura}`,
      sucesso: ({ linhaDigitavel }) =>
        this.entrega.copiar(
          linhaDigitavel,
          `Código de barras copiado${this.ehOdonto() ? '!' : `: ${linhaDigitavel}`}`,
        ),
    });
  }

  protected emitirSegundaVia({ fatura }: ParcelaFatura): void {
    this.consulta.pedir(this.financeiro.emitirSegundaVia(this.linha(), fatura), {
      chave: fatura,
      sucesso: (link) =>
        this.folhaService.abrir(() => Promise.resolve(GerarFaturaComponent), {
          documento: { nome: `fatura-${fatura}`, link },
        }),
    });
  }

  protected alterarFatura({
    numeroCarteira,
    numeroContrato,
    nome = '',
    nomePlano = '',
  }: CartaoComFaturas): void {
    this.financeiro.contratoSelecionado.next({
      nome: 'Odonto',
      option: 'odonto',
      description: nomePlano,
      detalhe: nome,
      contrato: { numeroContrato },
      numero: numeroCarteira,
      status: 'Ativo',
      temAtrasoFatura: false,
    });
    // The form for another contract may still be open below. With another `contratoDoPagamento` the app opens a
    // new page instead of going back to it.
    void this.navegacao.avancar('/produtos/odonto-gestao-financeira/alterar-fatura', {
      state: { contratoDoPagamento: numeroCarteira },
    });
  }

  private cartoesDaLinha(): Observable<Juntos<CartaoComFaturas>> {
    if (this.ehOdonto()) return this.cartoesDoOdonto();
    // In the health line only holders have invoices. If the holder has died, the family's invoices are found by
    // a relative's card.
    return this.saudeService.GetCarteirasFamilia(...SEM_AVISOS).pipe(
      map(exigirLista),
      map((familias) => ({
        itens: familias.flatMap((familia) =>
          cartoesDaFamilia({ titular: cartaoDoPlano(familia, this.usuario) }),
        ),
        falta: false,
      })),
    );
  }

  /**
   * If the page was opened for a certain contract, its invoices are shown even when the list of contracts can't
   * be loaded.
   */
  private cartoesDoOdonto(): Observable<Juntos<CartaoComFaturas>> {
    // Ask for people who have left the plan, too: they may still owe invoices.
    const familias = this.odontoService
      .GetCarteirasFamiliaOdonto(true, false, true, undefined, true)
      .pipe(map(exigirLista));
    const cartoes = comAOutra(
      this.contrato() ? familias.pipe(catchError(() => of([]))) : familias,
      this.odontoService.GetResponsavelFinanceiroDependentes(...SEM_AVISOS),
      (proprias, pagos) => {
        const familia = proprias
          .flatMap(cartoesDaFamilia)
          .sort((um, outro) => encerrado(um) - encerrado(outro));
        return [...familia, ...cartoesPagos(pagos, familia)];
      },
    );
    return this.contrato()
      ? cartoes.pipe(catchError(() => of({ itens: [], falta: true })))
      : cartoes;
  }
}
