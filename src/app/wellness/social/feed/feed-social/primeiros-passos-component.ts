/*
 * Draws a card for each entry of a fixed list, with a picture, a text and a button that goes to
 * the entry's route. It takes no inputs and holds no state; `FeedSocialPage` decides when it is on
 * screen.
 */
import { Component, inject } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';

/** Suggests first steps, such as adding friends, in a feed that has few activities. */
@Component({
  selector: 'zad-iziro-primeiros-passos',
  template: `
    @for (passo of passos; track passo.titulo) {
      <section class="ui-card">
        <header>
          <img alt="" width="96" [src]="'assets/img/zad-iziro/feed-social/' + passo.imagem" />
          <h2>{{ passo.titulo }}</h2>
        </header>
        <p>{{ passo.texto }}</p>
        <button
          type="button"
          class="ui-button is-outline"
          (click)="navegacaoService.avancar(passo.rota)"
        >
          {{ passo.botao }}
        </button>
      </section>
    }
  `,
  styles:
    'header { display: flex; align-items: center; gap: var(--space-3) } button { margin-top: var(--space-2) }',
  host: { class: 'ui-section' },
})
export class PrimeirosPassosComponent {
  /**
   * Protected rather than private, because the template calls it directly from the button.
   */
  protected readonly navegacaoService = inject(NavegacaoService);

  /**
   * A further step needs just another entry here. `titulo` is also the key in the template's
   * `track`, so two steps must not share one. `imagem` is a bare file name, which the template
   * joins to the `feed-social` image folder. The `searchBar=true` in the first route has the name
   * of an input of `FriendlistPage`, where a non-empty value starts the page in search mode.
   */
  protected readonly passos = [
    {
      titulo: 'Adicione amigos',
      texto: 'Convide amigos para fazer parte do Zad-Iziro e compartilhe com eles sua evolução.',
      botao: 'Buscar amigos',
      rota: '/zad-iziro/friendlist?searchBar=true',
      imagem: 'adicione-amigos.png',
    },
    {
      titulo: 'Conecte dispositivos',
      texto: 'Conectando dispositivos você alcança seus indicadores de saúde com mais precisão.',
      botao: 'Conectar',
      rota: '/zad-iziro/gadgets-integracao-home',
      imagem: 'conecte-dispositivos.png',
    },
    {
      titulo: 'Alcance seus primeiros objetivos',
      texto:
        'Seu Coach está te esperando para te auxiliar no foco e planejamento dos seus objetivos.',
      botao: 'Ver objetivos',
      rota: '/zad-iziro/coach/objetivos',
      imagem: 'alcance-objetivos.png',
    },
  ];
}
