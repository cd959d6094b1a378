/*
 * Shows the signed-in member's photo, name and score. Name and photo come from the session and the
 * settings store, while the score and its loading state come from the parent. Until
 * `carregouScore` is truthy, placeholders stand in for the score and the link, but the avatar and
 * name are already there.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

import { AuthService } from '#core/session/auth-service';
import { nomeDoMembro } from '#core/session/usuario-logado';
import { ConfigStore } from '#core/settings/config-store';
import { BemEstarHealthscoreAvatarComponent } from './bem-estar-healthscore-avatar-component';
import { faixaDe } from './faixas';

/** The member's own health score. It links to the page that explains the score. */
@Component({
  selector: 'zad-iziro-healthscore-header',
  imports: [BemEstarHealthscoreAvatarComponent, IonSkeletonText, RouterLink],
  template: `
    <zad-iziro-healthscore-avatar [score]="score()" [urlImage]="configuracao()?.fotoPerfil" />
    <div class="texto">
      <p class="nome">{{ nome() }}</p>
      @if (carregouScore()) {
        <a
          routerLink="/zad-iziro/healthscore-ajuda"
          [attr.aria-label]="score() + ' pontos. Como funciona a pontuação'"
        >
          <span class="ui-amount">{{ score() }}</span>
          <i class="fal fa-question-circle" aria-hidden="true"></i>
        </a>
        <p class="ui-small ui-muted">Pontuação de saúde</p>
        @if (score()) {
          <span class="ui-badge is-neutral">
            <img alt="" width="18" height="18" [src]="faixa().smile" /> {{ faixa().nome }}
          </span>
        }
      } @else {
        <ion-skeleton-text animated />
        <ion-skeleton-text animated />
      }
    </div>
  `,
  styleUrl: './healthscore-header.scss',
})
export class BemEstarHealthscoreHeaderComponent {
  /**
   * At 0 the number still appears but the band's badge is hidden, although `faixaDe` would return
   * "Baixo".
   */
  readonly score = input(0);
  /**
   * Only its truthiness counts, so a parent can pass the loaded object itself.
   */
  readonly carregouScore = input<unknown>();

  /**
   * `toSignal` subscribes here and unsubscribes when the component is destroyed. It holds
   * undefined until the first emission, hence the `?.`.
   */
  private readonly atual = toSignal(inject(AuthService).currentUser);
  protected readonly nome = computed(() => nomeDoMembro(this.atual()?.usuario).toLowerCase());
  protected readonly configuracao = toSignal(inject(ConfigStore).select('configuracaoUsuario'));
  /**
   * Supplies the badge's name and smile: 600 gives "Bom".
   */
  protected readonly faixa = computed(() => faixaDe(this.score()));
}
