/*
 * Shows the tiers of one achievement as slides inside a sheet, with buttons to step through them.
 * The model is expanded into a list, and one index, shared by the slides and the buttons, says
 * which tier is in view. A complete tier shows its colour and date; an incomplete one shows
 * progress instead.
 */
import { Component, computed, inject, input, signal } from '@angular/core';

import { ModalController } from '#core/overlays/modal-controller';
import { SlidesComponent } from '#ui/display/widgets/slides/slides-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { type ConquistaVM, toList } from '../../conquista-vm';
import { ProgressoComponent } from '../../shared/progresso-component';
import { PontuacaoDisplayComponent } from './pontuacao-display-component';

/** The tiers of an achievement, from the present one down. */
@Component({
  selector: 'app-conquista-slides',
  imports: [FolhaComponent, PontuacaoDisplayComponent, ProgressoComponent, SlidesComponent],
  template: `
    <app-folha titulo="Conquista" (fechar)="onClose()">
      <app-slides #slides aria-label="Níveis da conquista" [(atual)]="atual">
        @for (nivel of lista(); track nivel.tierAtual) {
          <section class="ui-section">
            <div class="medalha" [style.background]="nivel.completo ? degrade(nivel.cor) : null">
              <img alt="" [src]="nivel.imagem" />
            </div>
            <h3>{{ nivel.titulo }}</h3>
            @if (nivel.completo && nivel.dataConquista) {
              <p class="ui-small ui-muted">Conquistado em {{ nivel.dataConquista.slice(0, 10) }}</p>
            }
            <p>{{ nivel.descricao }}</p>
            @if (!nivel.completo) {
              <zad-iziro-progresso [valor]="nivel.valor" [alvo]="nivel.valorAlvo" />
              <pontuacao-display
                [atual]="nivel.valor"
                [alvo]="nivel.valorAlvo"
                [unidade]="nivel.unidadeMedidade"
              />
            }
          </section>
        }
      </app-slides>
      @if (lista().length > 1) {
        <nav aria-label="Níveis">
          <button
            type="button"
            class="ui-icon-button"
            aria-label="Nível acima"
            [disabled]="!atual()"
            (click)="slides.slidePrev()"
          >
            <i class="fal fa-chevron-left" aria-hidden="true"></i>
          </button>
          <span role="status">Nível {{ lista().length - atual() }}</span>
          <button
            type="button"
            class="ui-icon-button"
            aria-label="Nível abaixo"
            [disabled]="atual() === lista().length - 1"
            (click)="slides.slideNext()"
          >
            <i class="fal fa-chevron-right" aria-hidden="true"></i>
          </button>
        </nav>
      }
    </app-folha>
  `,
  styles: `
    section {
      text-align: center;
    }
    .medalha {
      display: grid;
      place-items: center;
      padding: var(--space-5);
      border-radius: var(--radius-card);
      background: var(--surface-soft);
    }
    img {
      width: 120px;
      height: 120px;
      border-radius: 50%;
      object-fit: cover;
    }
    nav {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    button:disabled {
      color: var(--text-disabled);
    }
  `,
})
export class ConquistaSlidesComponent {
  private readonly modalController = inject(ModalController);

  readonly model = input.required<ConquistaVM>();

  /**
   * The template tracks the slides by tierAtual, so two entries of this list must not have the
   * same one. With a single entry the navigation is left out.
   */
  protected readonly lista = computed(() => toList(this.model()));
  /**
   * Index into lista, bound both ways to the slides. The list runs from the top down, so the level
   * shown is length minus index: of 3 tiers, index 0 is level 3 and index 2 is level 1. The button
   * for the level above is disabled at 0, the other at the last index.
   */
  protected readonly atual = signal(0);

  /**
   * Only a # with six hex digits is accepted, because 88 is appended as the alpha pair: #336699
   * fades to #33669988, about half opaque. A short #369 would become an invalid colour. Anything
   * else gives null, which leaves the background to the stylesheet.
   */
  protected degrade(cor: string): string | null {
    return /^#[\da-f]{6}$/i.test(cor) ? `linear-gradient(${cor}, ${cor}88)` : null;
  }

  protected onClose(): void {
    void this.modalController.dismiss();
  }
}
