import {
  Component,
  type ElementRef,
  type ResourceRef,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { map, tap } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { aoResponder, recurso, valorDe } from '#core/http/consulta';
import { type Juntos, exigirResposta } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { PlanosQueFaltamComponent } from '#ui/display/estados/planos-que-faltam/planos-que-faltam-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import {
  type BuscaDePagamentos,
  GestaoFinanceiraService,
} from '../../../lines/payments/gestao-financeira-service';
import { RAMOS, type Ramo } from '../../shared/ramos';
import { ProdutosSelecaoRamoPlanoComponent } from '../../shared/selecao-ramo-plano/produtos-selecao-ramo-plano-component';
import { CartaoDeFaturaComponent } from '../cartao-de-fatura/cartao-de-fatura-component';
import { parcelasDe, seloDaFatura } from '../situacao-da-fatura';
import {
  ContratosDoRamoService,
  type ProdutoHistoricoPagamento,
} from './contratos-do-ramo-service';

/** Searches the payments of one contract, of any line. */
@Component({
  selector: 'app-historico-pagamento',
  imports: [
    CartaoDeFaturaComponent,
    CustomSelectInputComponent,
    DataMomentPipe,
    DatetimeInputComponent,
    EsperaComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    PlanosQueFaltamComponent,
    ProdutosSelecaoRamoPlanoComponent,
    ReactiveFormsModule,
    VazioComponent,
  ],
  templateUrl: './historico-pagamento-page.html',
})
export class HistoricoPagamentoPage extends BaseFormPage {
  protected readonly valorDe = valorDe;
  private readonly contratos = inject(ContratosDoRamoService);
  private readonly financeiro = inject(GestaoFinanceiraService);
  private readonly selecao = viewChild.required(ProdutosSelecaoRamoPlanoComponent);
  private readonly resultado = viewChild<ElementRef<HTMLElement>>('resultado');

  readonly ramo = input<string>();
  /** The number of the contract to choose at first, or of its card if the line has cards. */
  readonly contrato = input<string>();

  protected readonly seloDaFatura = seloDaFatura;
  protected readonly seguradora = ehSeguradora();
  protected readonly codigos = RAMOS.map(({ codigo }) => codigo);
  protected readonly status = [
    { value: null, label: 'Todos' },
    { value: '0', label: 'Pendente' },
    { value: '1', label: 'Pago' },
    { value: '2', label: 'Cancelado' },
  ];

  readonly form = new FormGroup({
    ramo: new FormControl<Ramo | null>(null, Validators.required),
    produto: new FormControl<ProdutoHistoricoPagamento | null>(null, Validators.required),
    status: new FormControl(this.status[0], { nonNullable: true }),
    dataInicial: new FormControl<Dayjs | null>(dayjs().subtract(6, 'month'), Validators.required),
    dataFinal: new FormControl<Dayjs | null>(dayjs(), Validators.required),
  });

  private readonly codigo = computed(() => acompanhar(this.form.controls.ramo).value?.codigo);

  protected readonly produtos: ResourceRef<Juntos<ProdutoHistoricoPagamento> | undefined> = recurso(
    {
      params: this.codigo,
      paraEscolher: true,
      stream: ({ params }) => {
        const { produto } = this.form.controls;
        // `loading` means that the contracts of another line are on their way: empty the field. When the same
        // list loads again, the choice stays.
        if (this.produtos.status() === 'loading') produto.reset();
        return this.contratos.listar(params).pipe(
          tap(({ itens: lista, falta }) => {
            const pedido = this.contrato();
            const inicial =
              lista.find(({ label }) => label === produto.value?.label) ??
              lista.find(({ cartao, numero }) => (cartao ?? numero) === pedido);
            // The page was opened for a certain contract, which may be among those that could not be loaded:
            // don't choose another one.
            const unico = lista.length === 1 && !(pedido && falta) ? lista[0] : null;
            produto.setValue(inicial ?? unico);
          }),
        );
      },
    },
  );

  private readonly aoChegarem = aoResponder(this.produtos);

  /**
   * Emptied by each change in the form, so that results never stand under a contract, state or period that they
   * don't belong to.
   */
  protected readonly busca = linkedSignal<unknown, BuscaDePagamentos | undefined>({
    source: computed(() => JSON.stringify(acompanhar(this.form).value)),
    computation: () => undefined,
  });

  protected readonly faturas = recurso({
    params: this.busca,
    stream: ({ params }) =>
      this.financeiro.ObterHistoricoPagamento(params).pipe(map(exigirResposta), map(parcelasDe)),
  });

  constructor() {
    super();
    aoVoltar(() => this.faturas.reload());
    this.eventLogger.logPageView('historico-pagamento');
  }

  protected readonly buscar = umaVez(async () => {
    await aindaAqui(this.selecao().aoCarregar());
    await aindaAqui(this.aoChegarem());
    this.onSubmit();
  });

  override onSubmit(): void {
    // Check the order of the days anew: the member may have changed either of them.
    this.form.controls.dataFinal.updateValueAndValidity();
    const { dataInicial, dataFinal } = this.form.value;
    if (dataFinal && dataInicial?.isAfter(dataFinal, 'day')) {
      this.setCustomError('dataFinal', 'Não pode ser antes da data inicial.');
    }
    super.onSubmit();
  }

  submit(): void {
    // Ignore another tap while the search is running: it would start the same search again.
    if (this.faturas.isLoading()) return;
    const { ramo, produto, status, dataInicial, dataFinal } = this.form.getRawValue();
    if (!ramo || !produto || !dataInicial || !dataFinal) return;
    this.busca.set({
      ramo: ramo.codigo,
      dataInicial: dataInicial.format('YYYY-MM-DD'),
      dataFinal: dataFinal.format('YYYY-MM-DD'),
      numero: produto.numero,
      situacao: status.value,
      certificado: produto.certificado ?? null,
      proposta: produto.proposta ?? null,
    });
    // Scroll to the results: the form fills the screen, and they appear below it.
    afterNextRender(() => this.resultado()?.nativeElement.scrollIntoView(), {
      injector: this.injector,
    });
  }
}
