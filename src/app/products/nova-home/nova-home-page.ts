/*
 * Shows the home of one insurance line and lets the member switch between contracts. The branch
 * code selects the line, the line and the member's products load the contracts, and the selected
 * contract feeds `ContratoDaHome`, which supplies the content. Choices, late lists and refreshes
 * all act through these signals. Pulling the page down and coming back with news share one
 * refresh.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';

import { itensNaTela, recurso, valorDe } from '#core/http/consulta';
import { aoVoltarComNovidade } from '#core/navigation/ao-voltar';
import { CustomSelectContratosDezevizComponent } from '#ui/display/cards/custom-select-contratos-dezeviz/custom-select-contratos-dezeviz-component';
import { OrbelHomeCartaoVirtualComponent } from '#ui/display/cards/orbel-home-cartao-virtual/orbel-home-cartao-virtual-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { PlanosQueFaltamComponent } from '#ui/display/estados/planos-que-faltam/planos-que-faltam-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { HomeDeLinha } from '#ui/display/home-de-linha/home-de-linha';
import { OdontoService } from '../../lines/dental/odonto-service';
import { GestaoFinanceiraService } from '../../lines/payments/gestao-financeira-service';
import { CompraService } from '../compra-service';
import { linhasDoMembro } from '../linhas-do-membro';
import { AbrirItemService } from './abrir-item-service';
import { AvisosDaSaudeComponent } from './avisos-da-saude-component';
import { ContratoDaHome } from './contrato-da-home';
import { type ContratoHome, isDanger } from './contrato-home';
import { ContratosDaHomeService } from './contratos-da-home-service';
import { ItensDaSecaoComponent } from './itens-da-secao-component';
import { LINHAS_DA_HOME } from './linhas-da-home';
import { OpcoesDoPlanoService } from './opcoes-do-plano-service';
import { type ItemDaHome, type SecaoHome, TipoVisualizacao } from './secao-home';

const UTM = 'utm_source=App_Dezeviz&utm_term=compre_agora&utm_campaign=produtos_app';
/** How long the loading sign stays after the member has pulled the page down, in ms. */
const PUXADA = 2000;

/** The home of a line as the content management arranges it, for one contract at a time. */
@Component({
  selector: 'app-nova-home',
  imports: [
    AvisosDaSaudeComponent,
    CarregandoComponent,
    CustomSelectContratosDezevizComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    ItensDaSecaoComponent,
    OrbelHomeCartaoVirtualComponent,
    PlanosQueFaltamComponent,
    VazioComponent,
  ],
  templateUrl: './nova-home-page.html',
  styleUrl: '../../ui/display/home-de-linha/home-de-linha.scss',
  host: { '[attr.line]': 'linha().line' },
})
export class NovaHomePage extends HomeDeLinha {
  private readonly abrirItemService = inject(AbrirItemService);
  private readonly compraService = inject(CompraService);
  private readonly contratosDaHomeService = inject(ContratosDaHomeService);
  private readonly gestaoFinanceiraService = inject(GestaoFinanceiraService);
  private readonly odontoService = inject(OdontoService);
  private readonly opcoesDoPlanoService = inject(OpcoesDoPlanoService);

  /** The code of the insurance branch, "1" to "5". */
  readonly ramo = input.required<string>();
  /** The number of the contract that was chosen, which a reload keeps. */
  readonly contrato = input<string>();

  /**
   * Templates reach only members of the class, so the enum and the function are made available
   * here.
   */
  protected readonly Tipo = TipoVisualizacao;
  protected readonly isDanger = isDanger;
  protected readonly linhas = linhasDoMembro();
  /**
   * An unknown code falls back to the first line in the list, so there is always a line to show.
   */
  protected readonly linha = computed(
    () => LINHAS_DA_HOME.find(({ area }) => String(area) === this.ramo()) ?? LINHAS_DA_HOME[0],
  );
  /** Whether the member has the line's product; undefined until that is known. */
  protected readonly temProduto = computed(() =>
    this.linhas.cards()?.some(({ codigo }) => codigo === String(this.linha().area)),
  );

  /**
   * Nothing is requested for a line without `option`, such as "Vida", or while it isn't known
   * whether the member has the product. A known false does start the request: someone without a
   * dental plan may still pay for other people's.
   */
  protected readonly listaContratos = recurso({
    params: () => {
      const [{ option }, proprios] = [this.linha(), this.temProduto()];
      return option && proprios !== undefined ? { option, proprios } : undefined;
    },
    stream: ({ params }) => this.contratosDaHomeService.obter(params.option, params.proprios),
  });
  protected readonly contratos = itensNaTela(this.listaContratos);
  protected readonly falta = computed(() => !!valorDe(this.listaContratos)?.falta);
  /**
   * Starts from the input and can be overridden by `escolher`. A new input value replaces the
   * override.
   */
  protected readonly escolhido = linkedSignal(() => this.contrato());
  /**
   * The chosen number wins, then the contract shown before, then the first; an empty list gives
   * undefined. If "2" is in view without a choice and the list becomes "1", "2", then "2" stays.
   * The computation also reads `escolhido`, so a choice takes effect without a new list.
   */
  protected readonly contratoSelecionado = linkedSignal<ContratoHome[], ContratoHome | undefined>({
    source: this.contratos,
    // Keep the contract that is in view: one that comes late may stand before it in the list.
    computation: (contratos, antes) =>
      contratos.find(({ numero }) => numero === this.escolhido()) ??
      contratos.find(({ numero }) => numero === antes?.value?.numero) ??
      contratos.at(0),
  });
  /**
   * Must stay below `contratoSelecionado`, because fields are initialised in the order they are
   * written. Being a field initialiser also gives `ContratoDaHome` the injection context that it
   * needs.
   */
  protected readonly conteudo = new ContratoDaHome(this.contratoSelecionado);
  /**
   * Grows by one with each refresh, so whatever reads it notices even when no other value has
   * changed.
   */
  protected readonly atualizacoes = signal(0);

  constructor() {
    super();
    this.eventLogger.logPageView('produtos-home');
    aoVoltarComNovidade(() => this.atualizar());
  }

  /**
   * Sets the signal for the page in view and hands the number to navigation under the name of the
   * `contrato` input.
   */
  protected escolher(numero: string): void {
    this.escolhido.set(numero);
    this.navegacaoService.lembrar({ contrato: numero });
  }

  /**
   * Looks through all of the section's options, unlike `ItensDaSecaoComponent`, which goes by the
   * first. A section without options gives false.
   */
  protected mostrarOpcao({ tipoVisualizacao }: SecaoHome, opcao: string): boolean {
    return !!tipoVisualizacao.opcao?.some(({ valor }) => valor === opcao);
  }

  /**
   * The assessment is noted as begun before the shortcut opens, so the note doesn't depend on how
   * the navigation ends.
   */
  protected onClickBotao(item: ItemDaHome, { numero }: ContratoHome): Promise<void> {
    const { idSegmento, option: ramo } = this.linha();
    this.conteudo.aoAbrir(item);
    return this.abrirItemService.onClickBotao(item, { contrato: numero, idSegmento, ramo });
  }

  /**
   * Reads the insured people and permissions at the moment of the click, so the options reflect
   * what has loaded by then.
   */
  protected navegarMaisInformacoesContrato(contrato: ContratoHome): Promise<void> {
    const { segurados, permissoes } = this.conteudo;
    const opcoes = this.opcoesDoPlanoService.opcoes(contrato, segurados(), permissoes());
    return this.oferecer('Opções do plano', opcoes);
  }

  /**
   * The contract goes to the billing service before the navigation starts, so it is already there
   * when the next page opens. Copies are sent, with the home's number written into the inner
   * contract, and the objects in the list stay as they are.
   */
  protected navegarAlterarFatura(contrato: ContratoHome): void {
    this.gestaoFinanceiraService.contratoSelecionado.next({
      ...contrato,
      option: 'odonto',
      contrato: { ...contrato.contrato, numero: contrato.numero },
    });
    void this.navegacaoService.avancar('/produtos/odonto-gestao-financeira/alterar-fatura');
  }

  protected fazerCotacaoV2(): Promise<void> {
    return this.compraService.obterLink({ produto: this.linha().produto, utm: UTM });
  }

  /**
   * The sign ends after a fixed time and isn't tied to the requests, which may finish earlier or
   * later.
   */
  protected pullToRefresh({ target }: Event): void {
    this.atualizar();
    setTimeout(() => void (target as HTMLIonRefresherElement).complete(), PUXADA);
  }

  /**
   * The contract list waits for `renovarPagos`, since for dental it is built partly from the paid
   * contracts that the same service supplies. The selected contract's content depends on neither
   * and reloads at once.
   */
  private atualizar(): void {
    void this.odontoService.renovarPagos().then(() => this.listaContratos.reload());
    this.conteudo.atualizar();
    this.atualizacoes.update((vezes) => vezes + 1);
  }
}
