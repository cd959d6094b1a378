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
  /** Whether the card can be closed. */
  buttonExit?: boolean;
  /** A button of full width. */
  isButtonExpanded?: boolean;
  closeButtonSize?: string;
}

/** An offer or a piece of news that can be closed. Colours and sizes are the theme's unless given. */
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

/** With a ground, one that can be read on it. */
function cor(valor?: string, fundo?: string): string | undefined {
  if (!valor) return undefined;
  return fundo ? corLegivel(normalizarCor(valor), fundo) : normalizarCor(valor);
}

/** Sizes in px would not grow with the member's letters. */
function rem(tamanho?: string): string | undefined {
  return tamanho?.replace(/^([\d.]+)px$/, (_, px: string) => `${Number(px) / 16}rem`);
}
