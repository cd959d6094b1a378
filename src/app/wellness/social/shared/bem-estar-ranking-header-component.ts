import { Component, effect, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { FotoDaPessoaComponent } from './foto-da-pessoa-component';

/** In px: the height of a page header, and how far the bar moves with each scroll event. */
const TOPO = 66;
const PASSO = 5;

/** The first people of a ranking, in a bar that stays visible while the page scrolls. */
@Component({
  selector: 'zad-iziro-ranking-header',
  imports: [FotoDaPessoaComponent],
  template: `
    <div [class.presa]="posicao() > 0">
      <ol>
        @for (user of users(); track $index) {
          <li>
            <zad-iziro-foto [foto]="user.image" />
            @if ($first) {
              <i class="fas fa-crown" aria-hidden="true"></i>
            }
            <span class="ui-small" [class.primeiro]="$first">{{ user.ranking }}°</span>
          </li>
        }
      </ol>
      <button
        type="button"
        class="ui-icon-button"
        aria-label="Ver todo o ranking"
        (click)="more.emit(true)"
      >
        <i class="fal fa-arrow-right" aria-hidden="true"></i>
      </button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      min-height: 73px;
    }
    div,
    ol {
      display: flex;
      align-items: center;
      gap: var(--space-4);
    }
    div {
      border-bottom: 1px solid var(--border);
      background: var(--surface-page);
    }
    .presa {
      position: fixed;
      inset: var(--scroll-top) 0 auto;
      z-index: 1024;
      padding-inline: var(--gutter);
    }
    ol {
      flex: 1;
      margin: 0;
      padding: var(--space-5) 0 var(--space-2);
      overflow-x: auto;
      list-style: none;
    }
    li {
      position: relative;
    }
    li > i {
      position: absolute;
      bottom: 100%;
      left: 50%;
      color: var(--warning-text);
      translate: -50% 2px;
    }

    span {
      position: absolute;
      inset: auto -8px -4px auto;
      padding-inline: var(--space-1);
      border-radius: var(--radius-round);
      background: var(--success-soft);
      color: var(--success-text);
      white-space: nowrap;
    }
    .primeiro {
      background: var(--warning-soft);
      color: var(--warning-text);
    }
  `,
  host: { '[style.--scroll-top.px]': 'scrollTop()' },
})
export class BemEstarRankingHeaderComponent {
  readonly users = input<readonly { image?: string; ranking: number | string }[]>([]);
  readonly content = input<IonContent>();
  readonly more = output<true>();

  protected readonly scrollTop = signal(TOPO);
  protected readonly posicao = signal(0);

  constructor() {
    effect((aoMudar) => {
      const content = this.content();
      if (!content) return;
      content.scrollEvents = true;
      const rolagem = content.ionScroll.subscribe(({ detail }) => this.rolar(detail.scrollTop));
      aoMudar(() => rolagem.unsubscribe());
    });
  }

  private rolar(posicao: number): void {
    const passo = this.posicao() > posicao ? PASSO : -PASSO;
    this.scrollTop.update((atual) => Math.min(TOPO, Math.max(0, atual + passo)));
    this.posicao.set(posicao);
  }
}
