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
import { from } from 'rxjs';

import { environment } from '#core/config/environment';
import { jaChegaram, recurso, valorDe } from '#core/http/consulta';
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

  /** The number of the contract to open on, or else its line as a `TipoPlataforma`. */
  readonly contrato = input<string | number>();
  readonly idSegmento = input<string | number>();

  protected readonly contratos = recurso({ stream: () => from(this.contratosService.listar()) });
  protected readonly todos = computed(() => valorDe(this.contratos)?.itens ?? []);
  protected readonly falta = computed(() => !!valorDe(this.contratos)?.falta);
  private readonly lembrados = comoAntes<Contrato[]>('CONTRATOS', [], () =>
    valorDe(this.contratos)?.itens.map(paraLembrar),
  );

  /** The marks arrive later, and must not make the invoices load anew. */
  private readonly atrasados = resource({
    params: () => valorDe(this.contratos)?.itens,
    loader: ({ params }) => this.contratosService.emAtraso(params),
  });
  private readonly atrasadosAntes = comoAntes<Contrato[]>('CONTRATOS_EM_ATRASO', [], () =>
    valorDe(this.atrasados)?.map(paraLembrar),
  );
  /** While they are asked for again, those of before hold. */
  private readonly marcados = linkedSignal<Contrato[] | undefined, Contrato[]>({
    source: () => valorDe(this.atrasados),
    computation: (atuais, antes) => atuais ?? antes?.value ?? this.atrasadosAntes(),
  });
  /** The page's frame stands from the start; the invoices wait for what the member has now. */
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
    // Once one is in view, no other takes its place because it has been paid.
    computation: ({ pedido, lista }, antes) =>
      lista.find(mesmoQue(antes?.source.pedido === pedido ? antes.value : undefined)) ??
      contratoInicial(lista, this.contrato(), this.idSegmento()),
  });
  /** The same object while the contracts load again: a new one would empty the list of invoices until they arrive. */
  protected readonly escolhido = computed(() => this.escolhidoEntre(this.todos()), {
    equal: (um, outro) => JSON.stringify(um) === JSON.stringify(outro),
  });
  protected readonly selecionado = computed(() => {
    const lista = this.listaContratos();
    const contrato =
      this.escolhidoEntre(lista) ?? contratoInicial(lista, this.contrato(), this.idSegmento());
    return this.escolhido() || this.ehOPedido(contrato) ? contrato : undefined;
  });
  /** Until the contract is there, the one that most members have: the header keeps its shape. */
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
  /** Where that could not be read, the form asks again, and says what comes of it. */
  protected readonly podeAlterar = computed(
    () => this.alteracao.status() === 'error' || !!valorDe(this.alteracao)?.permitida,
  );

  /** All that gives the contract its height. */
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

  /** Until all are there, none stands in for the one that the opener has named. */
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
    // Whatever the way back carries, the member finds this contract again.
    this.escolha.set(contrato);
    this.financeiro.contratoSelecionado.next(contrato);
    // The form for another contract may lie open beneath.
    void this.navegacao.avancar('/produtos/odonto-gestao-financeira/alterar-fatura', {
      state: { contratoDoPagamento: contrato.numero },
    });
  }
}

/** No more of it than the choice of a contract shows. */
function paraLembrar(contrato: Contrato): Contrato {
  return { ...contrato, contrato: {}, cpfTitular: undefined };
}

function mesmoQue(contrato: Contrato | undefined): (outro: Contrato) => boolean {
  return ({ option, numero }) => option === contrato?.option && numero === contrato.numero;
}
