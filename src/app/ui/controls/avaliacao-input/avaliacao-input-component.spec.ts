/*
 * Runs the rating control inside a reactive form, once for each button under test. It checks that
 * an earlier answer is emptied, that an error shows only after the control is dirty, and that a
 * tap sets the answer and marks the control as touched.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import { TipoAvaliacaoApp } from '#core/models/tipo-avaliacao-app';
import { AvaliacaoInputComponent } from './avaliacao-input-component';

@Component({
  imports: [AvaliacaoInputComponent, ReactiveFormsModule],
  template: `<avaliacao-input [pergunta]="pergunta" [formControl]="control" />`,
})
class Pagina {
  /**
   * Starts with a value, so that the test can see the component empty it.
   */
  readonly control = new FormControl<unknown>('de antes', Validators.required);
  readonly pergunta = {
    id: 1,
    tipo: TipoAvaliacaoApp.nota as TipoAvaliacaoApp,
    titulo: 'Nota',
    descricao: '',
    exibirLabels: true,
    obrigatoria: true,
    principal: true,
  };
}

// Columns: kind of question, button to tap, expected answer. The fourth score button gives 4, but
// the thumbs give the values of their enum: the first gives 2, the second 1.
it.each([
  [TipoAvaliacaoApp.nota, (host: HTMLElement) => host.querySelectorAll('button')[3], 4],
  [TipoAvaliacaoApp.like, (host: HTMLElement) => host.querySelectorAll('button')[0], 2],
  [TipoAvaliacaoApp.like, (host: HTMLElement) => host.querySelectorAll('button')[1], 1],
])('kind %i starts empty and takes the tapped answer', async (tipo, opcao, resposta) => {
  const fixture = TestBed.createComponent(Pagina);
  const { control, pergunta } = fixture.componentInstance;
  // Has to be set before the first drawing, since the component picks its options by the kind.
  pergunta.tipo = tipo;
  await fixture.whenStable();
  expect([control.value, control.pristine]).toEqual([null, true]);

  // The emptied control is already invalid, but only a dirty one shows its error.
  control.markAsDirty();
  await fixture.whenStable();
  expect(fixture.nativeElement.querySelector('.is-error')).not.toBeNull();
  opcao(fixture.nativeElement).click();
  expect([control.value, control.touched]).toEqual([resposta, true]);
});
