/*
 * Draws one file input for each field it is given, bound to that field's own control, so the files
 * and their validity live in the controls and not here. With no fields the whole element is
 * hidden, heading included.
 */
import { Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import type { CampoDeDocumento } from './documentos';

/** File fields under a heading. Without fields, there is no heading either. */
@Component({
  selector: 'app-documentos',
  imports: [CustomInputFileComponent, ReactiveFormsModule],
  template: `
    @if (titulo()) {
      <h2>{{ titulo() }}</h2>
    }
    @for (documento of campos(); track documento) {
      <custom-input-file
        multi
        hideAsterisk
        showLabelIfOpcional
        limitSize="25"
        [header]="documento.nome"
        [button]="'Anexar ' + documento.nome"
        [descriptionHtml]="documento.descricao"
        [required]="!!documento.obrigatorio"
        [limitItems]="documento.quantidade"
        [acceptTypes]="formatos()"
        [formControl]="documento.controle"
      />
    }
  `,
  host: { class: 'ui-stack', '[hidden]': '!campos().length' },
})
export class DocumentosComponent {
  /**
   * Fields are tracked by identity: a field replaced by a copy gets a new input, which takes its
   * files from the same control.
   */
  readonly campos = input.required<readonly CampoDeDocumento[]>();
  readonly titulo = input('');
  readonly formatos = input<readonly string[]>();
}
