import { Component, input, output } from '@angular/core';

import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import type { CampoDeDocumento } from '../documentos/documentos';

export interface SecaoDoResumo {
  titulo: string;
  /** The step that "Editar" opens. */
  passo: string;
  linhas?: readonly LinhaDaFicha[];
  documentos?: readonly CampoDeDocumento[];
}

/** A request as it will be sent. */
@Component({
  selector: 'app-resumo',
  imports: [CustomInputFileComponent, FichaComponent],
  template: `
    @for (secao of secoes(); track secao.titulo) {
      <section class="ui-section">
        <div class="ui-section-head">
          <h2>{{ secao.titulo }}</h2>
          <button
            type="button"
            class="ui-link"
            [attr.aria-label]="'Editar ' + secao.titulo"
            (click)="editar.emit(secao.passo)"
          >
            Editar
          </button>
        </div>
        @if (temDados(secao)) {
          <app-ficha [linhas]="secao.linhas ?? []" />
        }
        @for (documento of secao.documentos; track documento) {
          @if (documento.controle.value?.length) {
            <custom-input-file
              readonly
              multi
              [header]="documento.nome"
              [value]="documento.controle.value"
            />
          }
        }
      </section>
    }
  `,
  host: { class: 'ui-stack' },
})
export class ResumoComponent {
  readonly secoes = input.required<readonly SecaoDoResumo[]>();
  readonly editar = output<string>();

  protected temDados({ linhas }: SecaoDoResumo): boolean {
    return !!linhas?.some(([, valor]) => valor);
  }
}
