/*
 * Shows the rating control with each of its three kinds of question in one list, above a button
 * that makes unanswered required questions show their error. Nothing is sent anywhere.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import { TipoAvaliacaoApp } from '#core/models/tipo-avaliacao-app';
import { DezevizButtonComponent } from '#ui/controls/dezeviz-button/dezeviz-button-component';
import { AvaliacaoInputComponent } from './avaliacao-input-component';

@Component({
  selector: 'avaliacao-input-examples',
  imports: [AvaliacaoInputComponent, DezevizButtonComponent, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  template: `
    @for (pergunta of perguntas; track pergunta.id) {
      <avaliacao-input [pergunta]="pergunta" [formControl]="controles[$index]" />
    }
    <dezeviz-button title="Enviar" (retorno)="enviar()" />
  `,
})
export default class AvaliacaoInputExamples {
  protected readonly perguntas = [
    pergunta(1, TipoAvaliacaoApp.nota, 'Que nota você dá ao aplicativo?'),
    pergunta(2, TipoAvaliacaoApp.like, 'Você gostou de pedir o reembolso por aqui?'),
    pergunta(3, TipoAvaliacaoApp.texto, 'O que podemos melhorar?'),
  ];
  /**
   * The template pairs question and control by index, so this list has to keep the order of
   * `perguntas`. Only required questions get the validator.
   */
  protected readonly controles = this.perguntas.map(
    ({ obrigatoria }) => new FormControl(null, obrigatoria ? Validators.required : []),
  );

  protected enviar(): void {
    // The control shows an error only if it is invalid and dirty. The optional comment therefore
    // stays without one, even when empty.
    for (const controle of this.controles) controle.markAsDirty();
  }
}

function pergunta(id: number, tipo: TipoAvaliacaoApp, titulo: string) {
  const descricao = 'Sua opinião ajuda a melhorar o aplicativo.';
  // Scores and thumbs are required, the comment is not.
  const obrigatoria = tipo !== TipoAvaliacaoApp.texto;
  return { id, tipo, titulo, descricao, obrigatoria, exibirLabels: true, principal: id === 1 };
}
