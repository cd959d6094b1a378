import {
  Component,
  type Resource,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';

import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';

/**
 * Stands in a page until a resource has its value. Shows a loading sign, or after a failure the back end's
 * reason and a button that tries again. Members without a plan are told that they have none.
 *
 *     @if (planos.hasValue()) { … } @else { <app-espera [recurso]="planos" /> }
 */
@Component({
  selector: 'app-espera',
  imports: [CarregandoComponent, FalhaComponent, SemPlanoComponent],
  template: `
    @if (semPlano()) {
      <app-sem-plano />
    } @else if (semSelecao(); as tentar) {
      <app-falha [compacta]="compacta()" (tentar)="tentar()" />
    } @else if (falhou()) {
      <app-falha
        leitura
        [texto]="texto()"
        [erro]="recurso().error()"
        [compacta]="compacta()"
        [tentando]="recurso().isLoading()"
        (tentar)="recurso().reload()"
      />
    } @else {
      <app-carregando [forma]="forma()" [quantidade]="quantidade()" />
    }
  `,
  host: { style: 'display: block' },
})
export class EsperaComponent {
  private readonly falhaDaSelecao = inject(FalhaDaSelecao);

  readonly recurso = input.required<Resource<unknown> & { reload(): boolean }>();
  readonly texto = input('Não foi possível carregar essa informação no momento');
  readonly compacta = input(false, { transform: booleanAttribute });
  readonly forma = input<'lista' | 'cartoes' | 'campos'>('lista');
  readonly quantidade = input(4);

  private readonly parado = computed(() => this.recurso().status() === 'idle');
  protected readonly semPlano = computed(() => this.parado() && this.falhaDaSelecao.semPlano());
  protected readonly semSelecao = computed(() => this.parado() && this.falhaDaSelecao.tentar());
  /** Keep the failure on the screen while the next try is running: its button has the focus. */
  protected readonly falhou = linkedSignal<string, boolean>({
    source: () => this.recurso().status(),
    computation: (status, antes) =>
      status === 'error' || (status.endsWith('loading') && !!antes?.value),
  });

  constructor() {
    // Loads both a `recurso` and Angular's own `resource` again. `NovaTentativa`, which `app-falha` calls, reaches
    // only a `recurso`.
    aoVoltar(() => this.recurso().status() === 'error' && this.recurso().reload());
  }
}
