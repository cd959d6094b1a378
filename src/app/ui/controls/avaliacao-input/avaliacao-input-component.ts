import { type AfterContentInit, Component, booleanAttribute, computed, input } from '@angular/core';

import type { PerguntaAvaliacaoApp } from '#core/models/avaliacao-app';
import { RespostaLikeAvaliacaoApp } from '#core/models/resposta-like-avaliacao-app';
import { TipoAvaliacaoApp } from '#core/models/tipo-avaliacao-app';
import { idUnico } from '#core/text/id-unico';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { ControleBase } from '#ui/controls/campo/controle-base';

interface Opcao {
  valor: number;
  icone?: string;
  /**
   * Shown below the option if the question has `exibirLabels`. Of the scores only the first and the last have
   * one.
   */
  nome?: string;
}

const OPCOES: Record<TipoAvaliacaoApp, readonly Opcao[] | null> = {
  [TipoAvaliacaoApp.nota]: [
    { valor: 1, nome: 'Ruim' },
    { valor: 2 },
    { valor: 3 },
    { valor: 4 },
    { valor: 5, nome: 'Bom' },
  ],
  [TipoAvaliacaoApp.like]: [
    { valor: RespostaLikeAvaliacaoApp.naoGostei, nome: 'Não Gostei', icone: 'fal fa-thumbs-down' },
    { valor: RespostaLikeAvaliacaoApp.gostei, nome: 'Gostei', icone: 'fal fa-thumbs-up' },
  ],
  [TipoAvaliacaoApp.texto]: null,
};

/** One question about the app, answered with a score, with "Gostei" or "Não Gostei", or with a comment. */
@Component({
  selector: 'avaliacao-input',
  templateUrl: './avaliacao-input-component.html',
  styleUrl: './avaliacao-input-component.scss',
  host: { role: 'group', '[class.is-error]': 'invalido()' },
})
export class AvaliacaoInputComponent
  extends ControleBase<number | string>
  implements AfterContentInit
{
  readonly pergunta = input.required<PerguntaAvaliacaoApp>();
  readonly exibirTitulo = input(true, { transform: booleanAttribute });

  protected readonly nome = idUnico('pergunta');
  protected readonly opcoes = computed(() => OPCOES[this.pergunta().tipo]);
  protected readonly invalido = computed(() => {
    const controle = acompanhar(this.controle());
    return !!controle?.invalid && controle.dirty;
  });

  /** Empty the control: each rating starts anew, also in a form that was filled in before. */
  ngAfterContentInit(): void {
    this.controle()?.reset();
  }

  protected responder(resposta: number | string): void {
    this.mudar(resposta);
    this.tocar();
  }
}
