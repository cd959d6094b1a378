/*
 * Picks one block of the template from the card's type and its loading, error and list states, and
 * prepares the colours and tags that the block needs. Everything is derived from the inputs by
 * computed signals, and the `props` object of the page is only read. Taps leave through three
 * outputs: the card's button, a notice and a new attempt at loading.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, booleanAttribute, computed, input, output } from '@angular/core';

import { HtmlDeForaDirective } from '#core/text/html-de-fora-directive';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import { normalizarCor } from '#ui/display/cor';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import type { CardDezevizProps, CardDezevizType } from './card-dezeviz-props';

/**
 * Looks for a tag by its `tagColor`.
 */
const TAGS: Record<string, StatusBadgeConfig> = {
  success: { dezevizType: 'success', icon: 'fal fa-check' },
  warning: { dezevizType: 'warning', icon: 'fal fa-clock' },
  danger: { dezevizType: 'danger', icon: 'fal fa-exclamation-circle' },
  disabled: { dezevizType: '', icon: 'fal fa-minus' },
};

/**
 * Only colours whose class has another name, or that are named for clarity, are here; others get
 * "is-" and their own name.
 */
const AVISOS: Record<string, string> = { primary: 'is-info', warning: 'is-warning' };

/**
 * The card of the insurer's pages. `cardType` chooses one of its layouts. It has its own loading and error
 * states.
 */
@Component({
  selector: 'app-card-dezeviz',
  imports: [
    CarregandoComponent,
    FalhaComponent,
    NgTemplateOutlet,
    HtmlDeForaDirective,
    StatusBadgeComponent,
  ],
  templateUrl: './card-dezeviz-component.html',
  styleUrl: './card-dezeviz-component.scss',
})
export class CardDezevizComponent {
  readonly props = input<CardDezevizProps>({});
  readonly isLoading = input(false, { transform: booleanAttribute });
  readonly hasError = input(false, { transform: booleanAttribute });
  readonly hasList = input(false, { transform: booleanAttribute });
  readonly hasMultipleNotifications = input(false);
  readonly isButtonDisabled = input(false);

  readonly onClickButton = output();
  /**
   * Emits a tap on a notice: "card" for the card itself, otherwise the button: "naoAutorizar", "autorizar", or
   * the `item` of the props.
   */
  readonly onClickBotaoNotification = output<unknown>();
  readonly onClickRefresh = output();

  /**
   * A card without a type is drawn as "ImageTop".
   */
  protected readonly tipo = computed(() => this.props().cardType ?? 'ImageTop');
  protected readonly bloco = computed(() => this.escolherBloco(this.tipo()));
  /**
   * Gives two classes: no colour becomes "--primary is-info", and "danger" becomes "--danger
   * is-danger".
   */
  protected readonly classeDoAviso = computed(() => {
    const cor = this.props().cardColor ?? 'primary';
    return `--${cor} ${AVISOS[cor] ?? `is-${cor}`}`;
  });
  /**
   * Null leaves the title without a colour of its own.
   */
  protected readonly corDoTitulo = computed(() => {
    const { titleColor } = this.props();
    return titleColor ? normalizarCor(titleColor) : null;
  });
  /**
   * The order of the spread matters: an entry of `TAGS` overrides the default type, and an unknown
   * colour adds nothing, so the tag keeps "default" and has no icon.
   */
  protected readonly tags = computed(() =>
    this.props().tagList?.map(({ tagLabel, tagColor }) => ({
      dezevizType: 'default' as const,
      ...TAGS[tagColor ?? ''],
      text: tagLabel,
    })),
  );

  /**
   * Taps are ignored during loading, because some layouts, such as "PillTag", keep their button on
   * screen then.
   */
  protected clicar(): void {
    if (!this.isLoading()) this.onClickButton.emit();
  }

  /**
   * The block of the template to draw. Empty if the card is loading and failed at once, or has no such state.
   */
  private escolherBloco(tipo: CardDezevizType): string {
    // These two types keep their own block in every state, so they have to leave before the states
    // are looked at.
    if (tipo === 'PillTag' || tipo === 'NotificationSingle') return tipo;
    const avisoNaLista = tipo === 'Notification' && this.hasList();
    const [carregando, falhou] = [this.isLoading(), this.hasError()];
    if (carregando || falhou) {
      // A notice that has a list draws nothing while loading or after a failure.
      if ((carregando && falhou) || avisoNaLista) return '';
      if (carregando) return 'carregando';
      // A list shows that it is loading but stays empty when it failed.
      if (tipo === 'List') return '';
      return tipo === 'Notification' ? 'avisoFalhou' : 'falhou';
    }
    // Here the card is neither loading nor failed, so a notice without a list means that there is
    // nothing to report.
    return tipo === 'Notification' && !avisoNaLista ? 'avisoVazio' : tipo;
  }
}
