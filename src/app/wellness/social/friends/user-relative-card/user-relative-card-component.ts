/*
 * Draws one person as a row: photo, name and the controls that fit the friendship. The card holds
 * no status of its own. The template asks `AmigoService` for it at each check, and the answer
 * picks the buttons or, for a friend, a plain icon. Requesting and accepting go straight to that
 * service, while declining and cancelling go through `ConfirmarAmizadeService`. A status outside
 * the four cases shows no control at all.
 */
import { Component, inject, input } from '@angular/core';

import { UsuarioSocial } from '../../../usuario-social';
import { AmigoService, Amizade } from '../../amigo-service';
import { FotoDaPessoaComponent } from '../../shared/foto-da-pessoa-component';
import { ConfirmarAmizadeService } from '../confirmar-amizade-service';

/** A person in the lists of friends, with buttons to request, accept, decline or cancel the friendship. */
@Component({
  selector: 'user-relative-card',
  imports: [FotoDaPessoaComponent],
  template: `
    @let pessoa = userRelative();
    <zad-iziro-foto [foto]="pessoa.getUser()['fotoPerfil']" />
    <button
      type="button"
      class="ui-stretched ui-row-text ui-row-title"
      (click)="amigoService.irParaPerfil(pessoa)"
    >
      {{ pessoa.name }}
    </button>
    @switch (amigoService.statusDe(pessoa)) {
      @case (Amizade.Nenhuma) {
        <button
          type="button"
          class="ui-icon-button"
          aria-label="Solicitar amizade"
          (click)="amigoService.adicionar(pessoa)"
        >
          <i class="far fa-user-plus" aria-hidden="true"></i>
        </button>
      }
      @case (Amizade.Amigo) {
        <i class="fas fa-check-circle" role="img" aria-label="Amigo"></i>
      }
      @case (Amizade.Recebida) {
        <button
          type="button"
          class="ui-icon-button cheio"
          aria-label="Aceitar solicitação"
          (click)="amigoService.aceitaSolicitacaoAmizade(pessoa)"
        >
          <i class="fas fa-user-plus" aria-hidden="true"></i>
        </button>
        <button
          type="button"
          class="ui-icon-button"
          aria-label="Recusar solicitação"
          (click)="confirmar.recusar(pessoa)"
        >
          <i class="far fa-times" aria-hidden="true"></i>
        </button>
      }
      @case (Amizade.Enviada) {
        <button
          type="button"
          class="ui-icon-button cheio"
          aria-label="Cancelar solicitação enviada"
          (click)="confirmar.cancelarSolicitacao(pessoa)"
        >
          <i class="fas fa-user-check" aria-hidden="true"></i>
        </button>
      }
    }
  `,
  styles: `
    :host {
      position: relative;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: var(--space-2);
    }
    :host > i {
      color: var(--success);
    }
    .ui-stretched {
      flex: 1 1 6.5rem;
      padding-inline-start: var(--space-1);
      text-align: start;
    }
    .ui-icon-button {
      z-index: 1;
      background: var(--surface-page);
      color: var(--brand);
    }
    .cheio {
      background: var(--brand);
      color: var(--text-inverse);
    }
  `,
  host: { class: 'ui-row' },
})
export class UserRelativeCardComponent {
  /**
   * Both the source of the status and the target of the direct actions, so the card changes its
   * buttons when `statusDe` gives another answer for this person, not when a button is pressed.
   */
  protected readonly amigoService = inject(AmigoService);
  /**
   * Takes the two actions that drop a request: declining a received one and cancelling a sent one.
   */
  protected readonly confirmar = inject(ConfirmarAmizadeService);
  protected readonly Amizade = Amizade;

  /**
   * Being required, it throws if read before the parent has bound it. Read it in the template or
   * in a computed, not in a constructor or a field initialiser.
   */
  readonly userRelative = input.required<UsuarioSocial>();
}
