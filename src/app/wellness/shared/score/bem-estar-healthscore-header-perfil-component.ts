/*
 * Shows the photo, name, score and number of friends of a person whose data all come from the
 * parent. The loading state is checked before privacy, so the blocked notice appears only after
 * loading has finished. A private score reaches the avatar as 0, which makes it draw no arc.
 */
import { Component, booleanAttribute, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

import { BemEstarHealthscoreAvatarComponent } from './bem-estar-healthscore-avatar-component';

/**
 * Another person's health score. If that person keeps it private, the ring around the photo stays empty too.
 */
@Component({
  selector: 'zad-iziro-healthscore-header-perfil',
  imports: [BemEstarHealthscoreAvatarComponent, IonSkeletonText],
  template: `
    <zad-iziro-healthscore-avatar
      [score]="pontuacaoAberto() ? score() : 0"
      [urlImage]="imagemMidia()"
    />
    <div class="texto">
      <p class="nome">{{ nome() }}</p>
      @if (!carregouScore()) {
        <ion-skeleton-text animated />
        <ion-skeleton-text animated />
      } @else if (pontuacaoAberto()) {
        <p class="ui-amount">{{ score() }}</p>
        <p class="ui-small ui-muted">Pontuação de saúde</p>
        <p class="ui-small">
          <i class="fal fa-user-friends" aria-hidden="true"></i>&ngsp;
          <strong>{{ qtAmigos() ?? 0 }} {{ qtAmigos() === 1 ? 'amigo' : 'amigos' }}</strong>
        </p>
      } @else {
        <p class="ui-small ui-muted">
          Pontuação bloqueada<br />para <strong>Público</strong> e <strong>Amigos</strong>
        </p>
      }
    </div>
  `,
  styleUrl: './healthscore-header.scss',
  // Keeps the height free, so that the content below doesn't move when the score arrives.
  styles: ':host { min-height: 149px }',
})
export class BemEstarHealthscoreHeaderPerfilComponent {
  readonly score = input<number | null | undefined>(0);
  readonly imagemMidia = input<string | null>();
  readonly nome = input<string | null>();
  /**
   * Anything truthy ends the placeholders.
   */
  readonly carregouScore = input<unknown>();
  /**
   * False unless the parent sets it, so the score stays hidden by default. It controls the number,
   * the ring and the friend count together.
   */
  readonly pontuacaoAberto = input(false, { transform: booleanAttribute });
  /**
   * Null or undefined reads as "0 amigos"; only exactly 1 gives the singular "1 amigo".
   */
  readonly qtAmigos = input<number | null>();
}
