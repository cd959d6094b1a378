import { Component, computed, input, output } from '@angular/core';

import { cortarTexto } from '#core/text/cortar-texto';
import { corLegivel, normalizarCor } from '#ui/display/cor';

export interface DezevizInfoCardModel {
  title?: string | null;
  titleColor?: string;
  titleSize?: string;
  text?: string | null;
  textColor?: string;
  textSize?: string;
  icon?: string;
  iconColor?: string;
  img?: string;
  /** The button's label; without one there is no button. */
  button?: string;
  buttonColor?: string;
  buttonTextColor?: string;
  backgroundColor?: string;
  /** Shows a button that closes the card. */
  buttonExit?: boolean;
  /** Gives the button the full width. */
  isButtonExpanded?: boolean;
  closeButtonSize?: string;
}

/**
 * A card for an offer or a piece of news, which members can close. Colours and sizes are optional: without them
 * the theme's apply.
 */
@Component({
  selector: 'dezeviz-info-card',
  templateUrl: './dezeviz-info-card-component.html',
  styleUrl: './dezeviz-info-card-component.scss',
})
export class DezevizInfoCardComponent {
  readonly model = input<DezevizInfoCardModel | null>({});

  readonly clickExit = output();
  readonly clickButton = output();

  protected readonly card = computed(() => {
    const card = this.model() ?? {};
    const fundo = cor(card.backgroundColor);
    const fundoDoBotao = cor(card.buttonColor);
    return {
      ...card,
      title: cortarTexto(card.title, 60),
      text: cortarTexto(card.text, 85),
      fundo,
      fundoDoBotao,
      corDoTitulo: cor(card.titleColor, fundo),
      corDoTexto: cor(card.textColor, fundo),
      corDoIcone: cor(card.iconColor, fundo),
      corDoBotao: cor(card.buttonTextColor, fundoDoBotao),
      tamanhoDoTitulo: rem(card.titleSize),
      tamanhoDoTexto: rem(card.textSize),
      tamanhoDoX: rem(card.closeButtonSize),
    };
  });
}

/** The colour as CSS. With a background, it is changed until it can be read on that. */
function cor(valor?: string, fundo?: string): string | undefined {
  if (!valor) return undefined;
  return fundo ? corLegivel(normalizarCor(valor), fundo) : normalizarCor(valor);
}

/** Converts px to rem, so that the size grows with the member's text size. */
function rem(tamanho?: string): string | undefined {
  return tamanho?.replace(/^([\d.]+)px$/, (_, px: string) => `${Number(px) / 16}rem`);
}
