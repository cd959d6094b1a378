/*
 * Edits a local copy of the member's list of figures: toggling, dragging and the move-up button
 * each put a new array into one signal. The stored list changes only when the header's action
 * saves the copy and goes back; leaving in another way drops the changes. Dragging and the button
 * share the same swap, so both obey its bounds check.
 */
import { Component, Injector, afterNextRender, computed, inject, signal } from '@angular/core';
import type { ReorderEndCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonReorder } from '@ionic/angular/ion-reorder';
import { IonReorderGroup } from '@ionic/angular/ion-reorder-group';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { hoje } from '#core/text/dia';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SumarioCardComponent } from '../sumarios/sumario-card-component';
import {
  MAXIMO_DE_SUMARIOS,
  type SumarioEscolhido,
  SumariosService,
} from '../sumarios/sumarios-service';

/** Lets the member choose which figures the home shows, and in which order. */
@Component({
  selector: 'app-home-reorganizar',
  imports: [GenericHeaderComponent, IonContent, IonReorder, IonReorderGroup, SumarioCardComponent],
  templateUrl: './home-reorganizar-page.html',
  styles: `
    .ui-row {
      gap: 0;
      padding-right: 0;
    }

    label {
      display: flex;
      flex: 1;
      align-items: center;
      gap: var(--space-3);
      min-width: 0;
    }

    .bloqueada {
      opacity: 0.5;
    }

    ion-reorder {
      padding: var(--space-3) var(--space-3) var(--space-3) var(--space-1);
    }
  `,
  host: { line: 'bemestar' },
})
export class HomeReorganizarPage {
  private readonly injector = inject(Injector);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly sumariosService = inject(SumariosService);

  protected readonly hoje = hoje();
  protected readonly maximo = MAXIMO_DE_SUMARIOS;
  protected readonly escolhas = signal(this.sumariosService.obterSumarioItensRelativo());
  /** Tells screen readers where a moved row now stands. */
  protected readonly aviso = signal('');
  /**
   * Counts the selected rows only, not the whole list. Using >= keeps it true even if a stored
   * list holds more selected rows than the maximum.
   */
  protected readonly completo = computed(
    () => this.escolhas().filter(({ selecionado }) => selecionado).length >= this.maximo,
  );
  protected readonly actions = [{ icon: 'fal fa-check', nome: 'Salvar', fn: () => this.salvar() }];

  /**
   * Finds the row by object identity, so the caller must pass the object now in the list; an older
   * copy matches nothing and changes nothing. The row is replaced, not mutated, so that the signal
   * sees a change.
   */
  protected alternar(escolha: SumarioEscolhido): void {
    const nova = { ...escolha, selecionado: !escolha.selecionado };
    this.escolhas.update((todas) => todas.map((outra) => (outra === escolha ? nova : outra)));
  }

  protected arrastar({ detail }: ReorderEndCustomEvent): void {
    // Passing false tells Ionic not to move the DOM nodes itself. The order comes from the signal
    // alone, and Angular renders it.
    detail.complete(false);
    this.trocar(detail.from, detail.to);
  }

  /**
   * Moving the row takes the focus from its button: give it back. The first row has no such button, so its
   * checkbox gets the focus.
   */
  protected subir(de: number, { currentTarget }: Event): void {
    // Read now, not in the callback below: the browser clears currentTarget once the event has
    // been dispatched.
    const linha = (currentTarget as HTMLElement).closest('.ui-row');
    this.trocar(de, de - 1);
    // The index de, counted from 0, equals the new position counted from 1: moving up from index 2
    // in a list of 5 lands on index 1 and announces "2 de 5".
    this.aviso.set(`${this.escolhas()[de - 1].item.label}, ${de} de ${this.escolhas().length}`);
    // Waits for the render that moves the row, as focus given earlier would be lost with the move.
    // The injector is passed because an event handler has no injection context.
    afterNextRender(
      () => (linha?.querySelector('button') ?? linha?.querySelector('input'))?.focus(),
      { injector: this.injector },
    );
  }

  private trocar(de: number, para: number): void {
    const todas = [...this.escolhas()];
    // An index outside the list, such as -1, leaves the order as it is.
    if (!todas[de] || !todas[para]) return;
    [todas[de], todas[para]] = [todas[para], todas[de]];
    this.escolhas.set(todas);
  }

  private salvar(): void {
    this.sumariosService.salvarOrdenacao(this.escolhas());
    void this.navegacaoService.voltar('/zad-iziro/home');
  }
}
