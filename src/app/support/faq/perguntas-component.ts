/*
 * Loads the questions of a category and shows them as a list that opens and closes. The category
 * and the key are parameters of the request, while the search text filters what has already been
 * loaded. The open answers are kept apart from the filtered list, so that both can change
 * independently.
 */
import { Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';

import { consultaPor } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { acharCoisas } from '#core/text/acha';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { AjudaService } from '../ajuda-service';
import type { PerguntaFaq } from '../faq';

/** The questions of one category. A tap on a question shows its answer. */
@Component({
  selector: 'app-perguntas',
  imports: [EsperaComponent, RouterLink, VazioComponent],
  template: `
    @if (perguntas.hasValue()) {
      <div class="ui-list">
        @for (item of achadas(); track item) {
          <details [open]="abertas.has(item)" (toggle)="alternar(item, $event)">
            <summary class="ui-row">
              <span class="ui-row-text ui-row-title">{{ item.pergunta }}</span>
              <i
                class="fal"
                aria-hidden="true"
                [class]="abertas.has(item) ? 'fa-minus' : 'fa-plus'"
              ></i>
            </summary>
            <p>{{ item.resposta }}</p>
          </details>
        } @empty {
          <app-vazio
            titulo="Nenhuma pergunta encontrada"
            texto="Se precisar de ajuda, fale com o nosso atendimento."
          >
            <a class="ui-button is-quiet" routerLink="/sac">Ver contatos</a>
          </app-vazio>
        }
      </div>
    } @else {
      <app-espera [recurso]="perguntas" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    details {
      border-radius: var(--radius-inner);
      background: var(--surface-soft);
    }
    summary {
      cursor: pointer;
      list-style: none;
    }
    p {
      padding: 0 var(--space-4) var(--space-4);
      white-space: pre-line;
    }
  `,
})
export class PerguntasComponent {
  private readonly ajudaService = inject(AjudaService);

  readonly categoria = input.required<number>();
  /** An additional filter for the back end's search. */
  readonly chave = input<string>();
  /**
   * Not among the parameters of the request below: typing filters the loaded questions and asks
   * the back end for nothing.
   */
  readonly busca = input('');

  /** The questions whose answer is open. They stay open while a search hides them. */
  protected readonly abertas = new Set<PerguntaFaq>();
  protected readonly perguntas = consultaPor(
    () => ({ categoria: this.categoria(), chave: this.chave() }),
    ({ categoria, chave }) => this.ajudaService.getFaq(categoria, chave),
    exigirLista,
  );
  /**
   * Entries without the text of a question are dropped before the search, since they would give a
   * row with nothing to tap. The search looks at both the question and the answer, so a word that
   * occurs only in the answer also finds its question.
   */
  protected readonly achadas = computed(() => {
    const perguntas = (this.perguntas.value() ?? []).filter(({ pergunta }) => pergunta);
    return acharCoisas(this.busca(), perguntas, ({ pergunta, resposta }) => [pergunta, resposta])
      .achadas;
  });

  /**
   * Takes the state from the element instead of inverting the set. The browser also fires this
   * event when the binding opens the element, for example when a search brings an open question
   * back; inverting would then close it again. The set compares objects by identity, so an equal
   * question in a new object starts closed.
   */
  protected alternar(pergunta: PerguntaFaq, { target }: Event): void {
    if ((target as HTMLDetailsElement).open) this.abertas.add(pergunta);
    else this.abertas.delete(pergunta);
  }
}
