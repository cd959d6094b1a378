import {
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  resource,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { environment } from '#core/config/environment';
import { itensNaTela, jaChegaram, recurso, valorDe } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { comoAntes } from '#core/session/como-antes';
import { CustomSelectContratosDezevizComponent } from '#ui/display/cards/custom-select-contratos-dezeviz/custom-select-contratos-dezeviz-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { PlanosQueFaltamComponent } from '#ui/display/estados/planos-que-faltam/planos-que-faltam-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { temNumero } from '../../../lines/payments/contrato-dezeviz';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { AlteracaoDePagamentoService } from '../../payment-method/alteracao-de-pagamento-service';
import { type Contrato, contratoInicial, linhaDoContrato } from './contratos';
import { ContratosService } from './contratos-service';
import { FaturasDoContratoComponent } from './faturas-do-contrato-component';

/** The bills of every contract that the member holds with the insurer, or pays for. */
@Component({
  selector: 'app-novo-financeiro',
  imports: [
    CarregandoComponent,
    CustomSelectContratosDezevizComponent,
    EsperaComponent,
    FaturasDoContratoComponent,
    GenericHeaderComponent,
    IonContent,
    PlanosQueFaltamComponent,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="actions"
      hasBack
      title="Financeiro"
      defaultHref="/orbel/home"
      [envio]="faturas()?.envio"
    />
    <ion-content>
      @if (selecionado(); as contrato) {
        <custom-select-contratos-dezeviz
          [listaContratos]="listaContratos()"
          [contratoSelecionado]="contrato"
          [showMaisDetalhes]="false"
          [showAlterarPagamento]="podeAlterar()"
          [consultandoAlteracao]="alteracaoACaminho()"
          [desabilitarAlteracao]="!podeAlterar()"
          [mensagemAlteracao]="valorDe(alteracao)?.motivos"
          (contratoSelecionadoChange)="escolher($event)"
          (alterarPagamento)="navegarAlterarFatura($event)"
        />
      }
      @if (falta()) {
        <app-planos-que-faltam [recurso]="contratos" />
      }
      @if (outroEmAtraso(); as outro) {
        <section class="ui-card is-warm">
          <h2>Outro contrato tem pagamentos em atraso</h2>
          <button type="button" class="ui-button is-quiet is-small" (click)="escolher(outro)">
            Ver faturas
          </button>
        </section>
      }
      @if (escolhido(); as contrato) {
        @if (!contratoCompleto()) {
          <app-carregando forma="cartoes" [quantidade]="2" />
        }
        <app-faturas-do-contrato [hidden]="!contratoCompleto()" [contrato]="contrato" />
      } @else if (todos().length) {
        <app-carregando forma="cartoes" [quantidade]="2" />
      } @else if (contratos.hasValue()) {
        <app-vazio
          titulo="Nenhum contrato encontrado"
          texto="As faturas dos seus contratos aparecem aqui."
        />
      } @else {
        <app-espera forma="cartoes" [quantidade]="2" [recurso]="contratos" />
      }
    </ion-content>
  `,
  host: { '[attr.line]': 'line()' },
})
export class NovoFinanceiroPage {
  private readonly alteracaoService = inject(AlteracaoDePagamentoService);
  private readonly contratosService = inject(ContratosService);
  private readonly financeiro = inject(GestaoFinanceiraService);
  private readonly navegacao = inject(NavegacaoService);

  protected readonly faturas = viewChild(FaturasDoContratoComponent);

  /**
   * The number of the contract to show first. Without it, `idSegmento` names the contract's line as a
   * `TipoPlataforma`.
   */
  readonly contrato = input<string | number>();
  readonly idSegmento = input<string | number>();

  protected readonly contratos = recurso({ stream: () => this.contratosService.listar() });
  protected readonly todos = itensNaTela(this.contratos);
  protected readonly falta = computed(() => !!valorDe(this.contratos)?.falta);
  private readonly lembrados = comoAntes<Contrato[]>('CONTRATOS', [], () =>
    valorDe(this.contratos)?.itens.map(paraLembrar),
  );

  /**
   * The overdue contracts. They are loaded apart from the list of contracts, so that their answer doesn't load
   * the invoices again.
   */
  private readonly atrasados = resource({
    params: () => (this.contratos.hasValue() ? this.todos() : undefined),
    loader: ({ params }) => this.contratosService.emAtraso(params),
  });
  private readonly atrasadosAntes = comoAntes<Contrato[]>('CONTRATOS_EM_ATRASO', [], () =>
    valorDe(this.atrasados)?.map(paraLembrar),
  );
  /** While the overdue contracts load again, the last known ones stay marked. */
  private readonly marcados = linkedSignal<Contrato[] | undefined, Contrato[]>({
    source: () => valorDe(this.atrasados),
    computation: (atuais, antes) => atuais ?? antes?.value ?? this.atrasadosAntes(),
  });
  /** While the contracts load, the list shows those of the last visit. The invoices wait for the new answer. */
  protected readonly listaContratos = computed(() =>
    (this.contratos.status() === 'loading' ? this.lembrados() : this.todos()).map((contrato) => ({
      ...contrato,
      temAtrasoFatura: this.marcados().some(mesmoQue(contrato)),
    })),
  );

  protected readonly escolha = linkedSignal<string | number | undefined, Contrato | undefined>({
    source: this.contrato,
    computation: (numero, antes) =>
      antes?.value && temNumero(antes.value, numero) ? antes.value : undefined,
  });
  private readonly sabeOsAtrasos = jaChegaram(this.atrasados);
  private readonly inicial = linkedSignal<
    { pedido: string; lista: Contrato[] },
    Contrato | undefined
  >({
    source: () => ({
      pedido: `${this.contrato()} ${this.idSegmento()}`,
      lista: this.contrato() || this.sabeOsAtrasos() ? this.listaContratos() : [],
    }),
    // Keep the contract that is in view: once its overdue invoice is paid, another contract must not take its
    // place. Only the one that the page was opened for does so, when it comes late.
    computation: ({ pedido, lista }, antes) =>
      lista.find((contrato) => temNumero(contrato, this.contrato())) ??
      lista.find(mesmoQue(antes?.source.pedido === pedido ? antes.value : undefined)) ??
      contratoInicial(lista, this.contrato(), this.idSegmento()),
  });
  /**
   * Stays the same object while the contracts load again: a new one would empty the list of invoices until they
   * arrive.
   */
  protected readonly escolhido = computed(() => this.escolhidoEntre(this.todos()), {
    equal: (um, outro) => JSON.stringify(um) === JSON.stringify(outro),
  });
  /**
   * The overdue contract with which the page would have begun if the back end had named it in time. The contract in
   * view stays: the member may be reading its invoices.
   */
  protected readonly outroEmAtraso = computed(() => {
    if (this.escolha() || !this.escolhido() || this.selecionado()?.temAtrasoFatura)
      return undefined;
    const devido = contratoInicial(this.listaContratos(), this.contrato(), this.idSegmento());
    return devido?.temAtrasoFatura ? devido : undefined;
  });
  protected readonly selecionado = computed(() => {
    const lista = this.listaContratos();
    const contrato =
      this.escolhidoEntre(lista) ?? contratoInicial(lista, this.contrato(), this.idSegmento());
    return this.escolhido() || this.ehOPedido(contrato) ? contrato : undefined;
  });
  /** Until the contract has loaded, use the line that most members have, so that the header keeps its look. */
  protected readonly line = computed(
    () =>
      linhaDoContrato(this.selecionado())?.line ??
      (environment.tenant === 'odonto' ? 'odonto' : 'saude'),
  );

  protected readonly valorDe = valorDe;
  protected readonly alteracao = recurso({
    params: this.escolhido,
    stream: ({ params }) => this.alteracaoService.consultar(params),
  });
  /** If this request failed, the member can open the form all the same: it asks again, and shows the result. */
  protected readonly podeAlterar = computed(
    () => this.alteracao.status() === 'error' || !!valorDe(this.alteracao)?.permitida,
  );

  /** Both answers that change the height of the contract's card have arrived. */
  protected readonly contratoCompleto = jaChegaram(this.alteracao, this.atrasados);
  protected readonly alteracaoACaminho = computed(
    () => !this.contratoCompleto() || ['idle', 'loading'].includes(this.alteracao.status()),
  );

  constructor() {
    aoVoltar(() => {
      this.contratos.reload();
      this.alteracao.reload();
    });
  }

  protected escolher(contrato: Contrato): void {
    this.escolha.set(contrato);
    this.navegacao.lembrar({ contrato: contrato.numero });
  }

  /**
   * While contracts are still loading, none may be shown but the contract or line that the page was opened for.
   */
  private ehOPedido(contrato: Contrato | undefined): boolean {
    if (!contrato) return false;
    if (this.escolha()) return true;
    if (this.contrato()) return temNumero(contrato, this.contrato());
    return !this.idSegmento() || linhaDoContrato(contrato)?.segmento === Number(this.idSegmento());
  }

  private escolhidoEntre(contratos: Contrato[]): Contrato | undefined {
    return contratos.find(mesmoQue(this.escolha())) ?? contratos.find(mesmoQue(this.inicial()));
  }

  protected navegarAlterarFatura(contrato: Contrato): void {
    // The member finds this contract chosen when they come back, whatever the URL of the way back names.
    this.escolha.set(contrato);
    this.financeiro.contratoSelecionado.next(contrato);
    // The form for another contract may still be open below. With another `contratoDoPagamento` the app opens a
    // new page instead of going back to it.
    void this.navegacao.avancar('/produtos/odonto-gestao-financeira/alterar-fatura', {
      state: { contratoDoPagamento: contrato.numero },
    });
  }
}

/** Stores only what the list of contracts shows. */
function paraLembrar(contrato: Contrato): Contrato {
  return { ...contrato, contrato: {}, cpfTitular: undefined };
}

function mesmoQue(contrato: Contrato | undefined): (outro: Contrato) => boolean {
  return ({ option, numero }) => option === contrato?.option && numero === contrato.numero;
}
