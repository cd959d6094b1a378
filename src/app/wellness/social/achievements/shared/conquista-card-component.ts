/*
 * Draws an achievement's picture, title and progress as one button, and opens a sheet with the
 * same achievement on a tap. The picture is greyed only in the upright form, when there is no
 * earlier tier and the status is not concluido.
 */
import { Component, booleanAttribute, inject, input } from '@angular/core';

import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { ConquistaVM } from '../../conquista-vm';
import { ProgressoComponent } from '../../shared/progresso-component';
import { PontuacaoDisplayComponent } from './pontuacao-display-component';

/** An achievement, as a row or as a tile. A tap shows its tiers. */
@Component({
  selector: 'bemestar-conquista-card',
  imports: [PontuacaoDisplayComponent, ProgressoComponent],
  template: `
    @let nivel = model();
    <button type="button" class="ui-row" [class.em-pe]="emPe()" (click)="abrir()">
      <img
        alt=""
        [src]="nivel.imagem"
        [class.cinza]="emPe() && !nivel.anterior && nivel.status !== 'concluido'"
      />
      <span class="ui-row-text">
        <span class="ui-row-title">{{ nivel.titulo }}</span>
        <zad-iziro-progresso [valor]="nivel.valor" [alvo]="nivel.valorAlvo" />
        <pontuacao-display
          [atual]="nivel.valor"
          [alvo]="nivel.valorAlvo"
          [unidade]="nivel.unidadeMedidade"
        />
      </span>
    </button>
  `,
  styles: `
    :host {
      display: grid;
    }
    img {
      flex: none;
      width: 72px;
      height: 72px;
      border-radius: 50%;
      object-fit: cover;
    }
    .cinza {
      filter: grayscale(1);
      opacity: 0.8;
    }
    .em-pe {
      flex-direction: column;
      border-radius: var(--radius-card);
      text-align: center;
    }
    .em-pe > span {
      display: flex;
      flex-direction: column;
      width: 100%;
    }
    .em-pe .ui-row-title {
      flex: 1;
    }
  `,
})
export class ConquistaCardComponent {
  private readonly folhaService = inject(FolhaService);

  readonly model = input.required<ConquistaVM>();
  /**
   * The transform lets a template write the bare attribute emPe, whose value is an empty text, and
   * still get true.
   */
  readonly emPe = input(false, { transform: booleanAttribute });

  /**
   * The slides are imported at the tap, so a page of cards does not load their code up front. The
   * sheet gets the model as it is at that moment and does not follow later changes of this input.
   */
  protected abrir(): void {
    void this.folhaService.abrir(
      () => import('./conquista-slides-component').then((m) => m.ConquistaSlidesComponent),
      { model: this.model() },
    );
  }
}
