import { NgTemplateOutlet } from '@angular/common';
import { Component, booleanAttribute, computed, input, linkedSignal, output } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

import { cortarTexto } from '#core/text/cortar-texto';
import { juntar } from '#core/text/juntar';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { AvatarRandomComponent } from '#ui/display/cards/avatar-random/avatar-random-component';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import type { ListDezevizItem, OrdemNaLista } from './list-dezeviz-item';

export type TipoDaLinha =
  | 'list-regular'
  | 'list-subtitle'
  | 'list-chevron-sharp'
  | 'list-chevron-rounded'
  | 'list-radio'
  | 'list-check'
  | 'list-tag-top-sharp'
  | 'list-tag-bottom-sharp'
  | 'list-feed'
  | 'list-feed-avatar';

const LIMITE = 75;

/**
 * One row of a menu, a choice or a feed. Pages put several below each other in a `.ui-list`, keep their
 * order with the static functions, and act on `(click)`, or on `(toggled)` where the row is a choice.
 */
@Component({
  selector: 'list-dezeviz',
  imports: [
    AvatarRandomComponent,
    CarregandoComponent,
    FalhaComponent,
    NgTemplateOutlet,
    StatusBadgeComponent,
  ],
  templateUrl: './list-dezeviz-component.html',
  styleUrl: './list-dezeviz-component.scss',
  host: {
    // Remove the attribute: browsers would show the title a second time, as a tooltip.
    '[attr.title]': 'null',
    '[class]': 'classes()',
  },
})
export class ListDezevizComponent {
  readonly type = input<TipoDaLinha>('list-regular');
  readonly title = input<string | null>();
  readonly text = input<string | null>();
  readonly text2 = input<string | null>();
  /** Icon classes. With "error" among them the row looks like a dangerous action. */
  readonly icon = input<string | null>();
  readonly iconOption = input<string | null>();
  readonly avatar = input<string | null>();
  /** What stands at the end of a row with one of the "list-feed" types. */
  readonly optionType = input<'chevron' | 'checkbox' | 'toggle' | null>();
  readonly listBadget = input<readonly StatusBadgeConfig[] | null>();
  readonly selected = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Form control that holds whether the row is chosen. It replaces `selected`. */
  readonly control = input<AbstractControl | null>();
  readonly order = input<OrdemNaLista>();
  readonly hasBorder = input(false, { transform: booleanAttribute });
  /** Cuts the text after some two lines. */
  readonly limitarTexto = input(true, { transform: booleanAttribute });
  readonly loading = input(false, { transform: booleanAttribute });
  readonly error = input(false, { transform: booleanAttribute });

  /** Emits when the member chooses the row, or takes the choice back. */
  readonly toggled = output();
  /** Emits a tap on "Tentar novamente" in the error state. */
  readonly clickButton = output();

  private readonly selecionada = linkedSignal(() => this.selected());

  /** The ARIA role of a row that can be chosen. */
  protected readonly papel = computed(() => {
    const escolhas = { 'list-radio': 'radio', 'list-check': 'checkbox' } as const;
    const finais = { checkbox: 'checkbox', toggle: 'switch', chevron: null } as const;
    const tipo = this.type();
    if (tipo === 'list-radio' || tipo === 'list-check') return escolhas[tipo];
    return this.noFeed() ? finais[this.optionType() ?? 'chevron'] : null;
  });
  protected readonly marcada = computed(() => {
    const controle = acompanhar(this.control());
    return controle ? !!controle.value : this.selecionada();
  });
  protected readonly noFeed = computed(() => this.type().startsWith('list-feed'));
  protected readonly comPerigo = computed(() => /\berror\b/.test(this.icon() ?? ''));
  protected readonly iconeFinal = computed(() => {
    if (this.iconOption()) return this.iconOption();
    const tag = this.type().startsWith('list-tag');
    return tag || this.papel() || this.comPerigo() ? null : 'fal fa-chevron-right';
  });
  protected readonly texto = computed(() =>
    this.limitarTexto() ? cortarTexto(this.text(), LIMITE) : this.text(),
  );
  protected readonly classes = computed(() =>
    juntar(
      ' ',
      this.type(),
      this.order(),
      this.hasBorder() && 'border',
      this.disabled() && 'disabled',
    ),
  );

  protected aoTocar(): void {
    if (!this.papel() || this.disabled()) return;
    const controle = this.control();
    if (controle) {
      controle.setValue(!controle.value);
      controle.markAsDirty();
      controle.markAsTouched();
    } else {
      if (this.type() === 'list-radio' && this.selecionada()) return;
      this.selecionada.update((selecionada) => !selecionada);
    }
    this.toggled.emit();
  }

  /** Returns a new list, sorted by `itemOrder`, and writes into each item where it stands. */
  static ordenarLista<T extends ListDezevizItem>(lista: readonly T[]): T[] {
    const ordenada = [...lista].sort((a, b) => (a.itemOrder ?? 0) - (b.itemOrder ?? 0));
    const ultimo = ordenada.length - 1;
    ordenada.forEach((item, i) => {
      const ponta = i === 0 ? 'first' : i === ultimo ? 'last' : null;
      item.order = ultimo === 0 ? 'only' : ponta;
    });
    return ordenada;
  }

  /** Returns a new list with the item added, unless one with the same id is there. */
  static inserirItemLista<T extends ListDezevizItem>(lista: readonly T[], item: T): T[] {
    const existe = !!item.id && lista.some(({ id }) => id === item.id);
    return this.ordenarLista(existe ? lista : [...lista, item]);
  }

  static removerItemListaById<T extends ListDezevizItem>(
    lista: readonly T[],
    id: ListDezevizItem['id'],
  ): T[] {
    return this.ordenarLista(lista.filter((item) => item.id !== id));
  }

  /** Returns a new list in which a copy of the item replaces the one with the same id. */
  static atualizarItemLista<T extends ListDezevizItem>(lista: readonly T[], item: T): T[] {
    return this.ordenarLista(lista.map((atual) => (atual.id === item.id ? { ...item } : atual)));
  }

  static atualizarInserirItemLista<T extends ListDezevizItem>(lista: readonly T[], item: T): T[] {
    return lista.some(({ id }) => id === item.id)
      ? this.atualizarItemLista(lista, item)
      : this.inserirItemLista(lista, item);
  }
}
