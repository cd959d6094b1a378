import { Component, booleanAttribute, computed, input, output } from '@angular/core';

import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';

export interface SecaoDoCard {
  imagem?: string | null;
  titulo?: string | null;
  descricao?: string | null;
  categoria?: string | null;
  /** With 1, a tap on the card leads out of the app. */
  tipo?: number | null;
}

/** The card of a highlighted section on the home: a picture with texts on it or below it. */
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

  /**
   * Whether the texts stand on the picture. A picture without a title already contains its text: nothing may
   * cover that.
   */
  protected readonly comTexto = computed(() => this.textoImagem() && !!this.model().titulo);
}
