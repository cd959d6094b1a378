/*
 * Draws a single course from its `curso` input, for use inside the rows of other pages. The
 * picture is placed over the graduation cap, so a course without `thumb` still shows a symbol.
 */
import { Component, computed, input } from '@angular/core';

import { juntar } from '#core/text/juntar';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import type { Curso } from '../curso';
import { cargaHoraria } from '../oferta-do-curso';

/** A course in a row: its picture, its name, and what kind it is. */
@Component({
  selector: 'fv-resumo-do-curso',
  imports: [SumirSeFalharDirective],
  template: `
    <span class="ui-blob is-soft" aria-hidden="true">
      <i class="fal fa-graduation-cap"></i>
      @if (curso().thumb; as endereco) {
        <img sumirSeFalhar alt="" loading="lazy" [src]="endereco" />
      }
    </span>
    <span class="ui-row-text">
      <span class="ui-row-title">{{ curso().name }}</span>
      <span class="ui-row-note">{{ nota() }}</span>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      align-items: center;
      gap: var(--space-3);
      min-width: 0;
    }

    .ui-blob {
      position: relative;
      width: 56px;
      height: 56px;
      overflow: hidden;
    }

    img {
      position: absolute;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
})
export class ResumoDoCursoComponent {
  readonly curso = input.required<Curso>();

  /**
   * Computed again when the course changes. A workload of 1200 reads '1.200 horas' and one of 1
   * reads '1 hora'; a missing or zero workload gives an empty text, and the modality may be
   * missing as well.
   */
  protected readonly nota = computed(() =>
    juntar(' · ', this.curso().modality?.name, cargaHoraria(this.curso())),
  );
}
