/*
 * Draws a label, a box and an error message around an input that a field projects into it. The
 * field passes itself in as `campo`, and the template reads that object's signals directly, so
 * label, ids and error stay in step with the field without an input for each.
 */
import { Component, booleanAttribute, input } from '@angular/core';

import { ErrorMsgComponent } from '#ui/controls/error-msg/error-msg-component';
import type { CampoBase } from './campo-base';

/**
 * The frame of every field: the label above it, the box around it, the error message below it.
 *
 *     <moldura-campo [campo]="this"><input [id]="idCampo()" … /></moldura-campo>
 */
@Component({
  selector: 'moldura-campo',
  imports: [ErrorMsgComponent],
  template: `
    @if (campo().label(); as rotulo) {
      <label class="ui-field-label" [id]="campo().idRotulo" [for]="campo().idCampo()">
        {{ rotulo }}
        @if (obrigatorio()) {
          <span aria-hidden="true">*</span>
        }
        @if (opcional()) {
          <span>(opcional)</span>
        }
      </label>
    }
    <div class="ui-field-box"><ng-content /></div>
    <ng-content select=".ui-field-help" />
    @if (mensagem() || campo().erro() !== undefined) {
      <error-msg
        [id]="campo().idMensagem"
        [label]="campo().label()"
        [control]="campo().controle()"
        [infoError]="campo().infoError()"
        [erro]="campo().erro()"
        [instrucoesSenha]="instrucoesSenha()"
      >
        <ng-content select=".erro-content" />
      </error-msg>
    }
  `,
  styles: ':host { display: contents }',
})
export class MolduraCampoComponent {
  /**
   * Narrowed to what the template reads: reading another member there means adding its name here.
   */
  readonly campo =
    input.required<
      Pick<
        CampoBase<unknown>,
        'label' | 'idCampo' | 'idRotulo' | 'idMensagem' | 'controle' | 'infoError' | 'erro'
      >
    >();
  readonly obrigatorio = input(false, { transform: booleanAttribute });
  readonly opcional = input(false, { transform: booleanAttribute });
  /**
   * On by default. Turning it off hides the message only while `erro()` is undefined. The template
   * compares with undefined, so even a null `erro()` brings the message back.
   */
  readonly mensagem = input(true, { transform: booleanAttribute });
  readonly instrucoesSenha = input(false, { transform: booleanAttribute });
}
