import { Component, booleanAttribute, computed, input, output } from '@angular/core';

import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';

export interface SecaoDoCard {
  imagem?: string | null;
  titulo?: string | null;
  descricao?: string | null;
  categoria?: string | null;
  /** 1 leads out of the app. */
  tipo?: number | null;
}

/** A highlight of the home: its picture with the texts on it, or below it. */
@Component({
  selector: 'app-secao-card',
  imports: [SumirSeFalharDirective],
  templateUrl: './secao-card-component.html',
  styleUrl: './secao-card-component.scss',
})
export class SecaoCardComponent<T extends SecaoDoCard> {
  readonly model = input.required<T>();
  readonly overlay = input(true, { transform: booleanAttribute });
  readonly textoImagem = input(true, { transform: booleanAttribute });
  readonly textoDetalhe = input(false, { transform: booleanAttribute });

  readonly selecionado = output<T>();

  /** A picture without a title has its words in itself: nothing may lie over them. */
  protected readonly comTexto = computed(() => this.textoImagem() && !!this.model().titulo);
}
