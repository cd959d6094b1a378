/*
 * Presents fixed content: the score bands in reverse order and the three parts of the score with
 * their pictures. Nothing is loaded from a server here; the theme alone decides which colour of
 * picture is used.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FAIXAS } from '../../shared/score/faixas';

/** Explains the health score. */
@Component({
  selector: 'app-healthscore-ajuda',
  imports: [GenericHeaderComponent, IonContent, RouterLink],
  templateUrl: './healthscore-ajuda-page.html',
  styles: `
    .soma {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-around;
      text-align: center;

      p {
        margin: 0;
      }

      img {
        display: block;
        width: 72px;
        margin: 0 auto var(--space-2);
      }
    }

    .final {
      width: 100%;
      margin-top: var(--space-6);
      border-radius: var(--radius-card);
    }
  `,
  host: { line: 'bemestar' },
})
export class HealthscoreAjudaPage {
  /**
   * Must stay above partes, whose image paths read it while the fields are being initialised. Any
   * theme other than 'dezeviz' gets 'green', for example corpo-green.svg.
   */
  private readonly cor = environment.theme === 'dezeviz' ? 'blue' : 'green';

  /**
   * reverse() changes an array in place, so it works on a copy. Without the copy, the shared
   * FAIXAS would flip for its other users and again at each opening of this page.
   */
  protected readonly faixas = [...FAIXAS].reverse();
  protected readonly partes = [
    { nome: 'Corpo', imagem: `assets/img/zad-iziro/healthscore-ajuda/corpo-${this.cor}.svg` },
    { nome: 'Hábitos', imagem: `assets/img/zad-iziro/healthscore-ajuda/habitos-${this.cor}.svg` },
    { nome: 'Mente', imagem: `assets/img/zad-iziro/healthscore-ajuda/mentes-${this.cor}.svg` },
  ];

  constructor() {
    inject(EventLoggerService).logPageView('healthscore-ajuda');
  }
}
