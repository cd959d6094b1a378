import { Component, booleanAttribute, computed, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import type { listaPaginada } from '#core/http/lista-paginada';
import { Gmsv2CardRadioComponent } from '#ui/controls/gmsv2-card-radio/gmsv2-card-radio-component';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

type Lista<T> = Pick<
  ReturnType<typeof listaPaginada<T, unknown>>,
  'value' | 'status' | 'hasMore' | 'next'
>;

/** The `tamanho` of a list that comes in one piece, without further pages. */
export const PAGINA_UNICA = Infinity;

/** A whole page for one choice: the member taps a card of the list, then "Próximo". */
@Component({
  selector: 'quadro-de-escolha',
  imports: [
    EstadoDaListaComponent,
    GenericHeaderComponent,
    Gmsv2CardRadioComponent,
    IonContent,
    IonFooter,
    VazioComponent,
  ],
  templateUrl: './quadro-de-escolha-component.html',
  styles: ':host { display: contents }',
})
export class QuadroDeEscolhaComponent<T> {
  readonly titulo = input.required<string>();
  readonly descricao = input.required<string>();
  readonly lista = input.required<Lista<T>>();
  /** An option's label, and the notes under it. */
  readonly linhas = input.required<(opcao: T) => (string | undefined)[]>();
  /** The first card is "Todos", which stands for null. */
  readonly comTodos = input(false, { transform: booleanAttribute });
  readonly enviando = input(false);

  /** Emits as soon as a card is tapped, before "Próximo". */
  readonly escolher = output<T | null>();
  readonly proximo = output<T | null>();

  protected readonly opcoes = computed(() => [
    ...(this.comTodos() ? [null] : []),
    ...this.lista().value(),
  ]);
  private readonly escolhida = signal<T | null | undefined>(undefined);
  /** The position of the chosen card, counted from 1. Null if the list no longer has it. */
  protected readonly posicao = computed(
    () => this.opcoes().findIndex((opcao) => opcao === this.escolhida()) + 1 || null,
  );

  protected marcar(posicao: number | null): void {
    const opcao = posicao ? this.opcoes()[posicao - 1] : undefined;
    this.escolhida.set(opcao);
    if (opcao !== undefined) this.escolher.emit(opcao);
  }

  protected confirmar(): void {
    if (this.posicao()) this.proximo.emit(this.escolhida() ?? null);
  }
}
