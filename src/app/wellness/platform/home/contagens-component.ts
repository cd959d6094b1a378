/*
 * Renders one tile per entry of a fixed list, each with its own count resource, so one failed
 * count leaves the other tile untouched. The template asks hasValue() before value(), and a count
 * of 0 is falsy there, so a tile shows no number while loading, after a failure or at zero. The
 * wellness home calls recarregar to load both counts again.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { map } from 'rxjs';

import { environment } from '#core/config/environment';
import { recurso } from '#core/http/consulta';
import { ConquistasService } from '../../social/conquistas-service';
import { ObjetivosService } from '../../social/objetivos-service';

/** Links to the achievements and the goals, with the number of reached achievements and open goals. */
@Component({
  selector: 'zad-iziro-contagens',
  imports: [RouterLink],
  template: `
    @for (cartao of cartoes; track cartao.nome) {
      <a class="ui-tile" [routerLink]="cartao.rota">
        <img alt="" [src]="cartao.imagem" />
        <span class="ui-section-head">
          {{ cartao.nome }}
          @if (cartao.contagem.hasValue() && cartao.contagem.value(); as quantos) {
            <span class="ui-number">{{ quantos }}</span>
          }
        </span>
      </a>
    }
  `,
  styles: `
    img {
      align-self: flex-start;
      max-width: 100%;
      height: 64px;
      border-radius: var(--radius-inner);
      object-fit: contain;
    }
  `,
  host: { class: 'ui-tiles' },
})
export class ContagensComponent {
  private readonly conquistasService = inject(ConquistasService);
  private readonly objetivosService = inject(ObjetivosService);
  /**
   * Must stay above cartoes, whose image paths read it during initialisation.
   */
  private readonly marca = environment.theme === 'dezeviz' ? 'dezeviz' : 'singular';

  protected readonly cartoes = [
    {
      nome: 'Conquistas',
      rota: '/zad-iziro/coach-conquistas-todos',
      imagem: `assets/img/zad-iziro/conquistas/card-conquistas-${this.marca}.png`,
      contagem: recurso({
        // The answer groups the levels in lists; they are flattened and those with a dataConquista
        // are counted. Two groups with one dated level each and one undated level give 2. Missing
        // data counts as 0.
        stream: () =>
          this.conquistasService.getConquistasDoUsuario('true', false).pipe(
            map((resposta) => Object.values(resposta?.data ?? {}).flat()),
            map((niveis) => niveis.filter(({ dataConquista }) => dataConquista).length),
          ),
      }),
    },
    {
      nome: 'Objetivos',
      rota: '/zad-iziro/coach/objetivos',
      imagem: `assets/img/zad-iziro/objetivos/card-objetivos-${this.marca}.png`,
      contagem: recurso({
        // The total comes from quantidade, not from the length of the returned list, so a limit of
        // 1 item is enough.
        stream: () =>
          this.objetivosService
            .getObjetivosDoUsuario('', { limite: 1, completa: false })
            .pipe(map((resposta) => resposta?.data?.quantidade ?? 0)),
      }),
    },
  ];

  recarregar(): void {
    for (const { contagem } of this.cartoes) contagem.reload();
  }
}
