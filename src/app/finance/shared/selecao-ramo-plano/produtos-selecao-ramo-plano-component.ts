import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { type Observable, map, of } from 'rxjs';

import { aoResponder, listaDe, recurso } from '#core/http/consulta';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { OptionTmpDirective } from '#ui/controls/opcoes/option-tmp-directive';
import { LinhaDeContratoComponent } from '#ui/display/cards/linha-de-contrato/linha-de-contrato-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import type { ProdutoFiltroRelatorio } from '../../../lines/payments/faturas';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { RAMOS, type Ramo, acharRamo } from '../ramos';

/**
 * The two fields that report forms begin with: one of the member's product lines, and one of its contracts. If
 * there is only one to choose, it is chosen, but never in place of the contract that the page was opened for.
 */
@Component({
  selector: 'produtos-selecao-ramo-plano',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    FalhaComponent,
    LinhaDeContratoComponent,
    OptionTmpDirective,
    ReactiveFormsModule,
  ],
  templateUrl: './produtos-selecao-ramo-plano-component.html',
  host: { class: 'ui-stack ui-field' },
  styles: ':host { display: flex }',
})
export class ProdutosSelecaoRamoPlanoComponent {
  protected readonly listaDe = listaDe;
  private readonly financeiro = inject(GestaoFinanceiraService);

  readonly codigosProdutosPermitidos = input.required<readonly string[]>();
  readonly ramo = input.required<FormControl<Ramo | null>>();
  /** The control for the contract. Without it the form asks only for the line. */
  readonly plano = input<FormControl<ProdutoFiltroRelatorio | null>>();
  /** The word of the line if the route names one. The member can't change it then. */
  readonly ramoFixo = input<string>();
  /** The number of the contract that the member has chosen on the pages before. */
  readonly numeroInicial = input<string>();

  private readonly permitidos = computed(() =>
    RAMOS.filter(({ codigo }) => this.codigosProdutosPermitidos().includes(codigo)),
  );
  protected readonly fixo = computed(() =>
    this.permitidos().find((ramo) => ramo === acharRamo(this.ramoFixo())),
  );

  protected readonly ramos = recurso({
    params: () => this.fixo() ?? null,
    stream: ({ params }) => (params ? of([params]) : this.ramosDoMembro()),
  });

  private readonly escolhido = computed(() => acompanhar(this.ramo()).value?.codigo);
  protected readonly ehApolice = computed(() => ['3', '4'].includes(this.escolhido() ?? ''));
  /** A pension statement covers all of the member's plans: there is no contract to choose. */
  protected readonly comContrato = computed(
    () => !!this.plano() && !!this.escolhido() && this.escolhido() !== '5',
  );

  /** The field for the contract keeps its place from the start, so that the fields below it don't move. */
  protected readonly mostraContrato = computed(
    () => (this.fixo()?.codigo ?? this.escolhido()) !== '5',
  );

  protected readonly produtos = recurso({
    params: () => (this.comContrato() ? this.escolhido() : undefined),
    stream: ({ params }) =>
      this.financeiro.ObterFiltroRelatorio(params, 'true').pipe(
        map(exigirResposta),
        map((filtro) => filtro?.produtos ?? []),
      ),
  });

  /** Resolves when the lists have loaded, and their only entries are chosen. The form's button waits for it. */
  readonly aoCarregar: () => Promise<unknown>;

  constructor() {
    effect(() => {
      const ramos = listaDe(this.ramos);
      if (ramos.length === 1)
        untracked(() => this.ramo().reset({ value: ramos[0], disabled: !!this.fixo() }));
    });
    // The choice of another line resets the contract.
    effect(() => {
      const produtos = listaDe(this.produtos);
      const inicial = produtos.find(({ numero }) => numero === this.numeroInicial());
      const unico = produtos.length === 1 && !this.numeroInicial() ? produtos[0] : null;
      const value = inicial ?? unico;
      const disabled = !this.comContrato();
      untracked(() => this.plano()?.reset({ value, disabled }));
    });
    // Created after the effects above to run after them: the line that they choose makes its contracts load.
    this.aoCarregar = aoResponder({
      isLoading: computed(() => this.ramos.isLoading() || this.produtos.isLoading()),
    });
  }

  private ramosDoMembro(): Observable<Ramo[]> {
    return this.financeiro.GetRamosElementaresUsuario().pipe(
      map(exigirResposta),
      map((resposta) => {
        const codigos = resposta?.resultado?.listaRamos?.ramo?.map(({ codigo }) => String(codigo));
        return this.permitidos().filter(({ codigo }) => codigos?.includes(codigo));
      }),
    );
  }
}
