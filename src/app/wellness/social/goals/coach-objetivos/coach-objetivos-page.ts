/*
 * Shows the goals that the member has taken up, followed by a slide of proposals for each coach.
 * The member's goals are one resource, read when the page opens and again through `aoVoltar`.
 * Between readings, changes announced by `ObjetivosService` are applied to the loaded list by key,
 * without another request. The slides are only hidden until `viuInscritos` turns true, so they
 * exist and can load in the meantime, and the goals above don't push them down on arrival.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { jaChegaram, recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { COACHES_BEM_ESTAR } from '../../../shared/catalogo';
import { exigirLeitura } from '../../../shared/gateway/exigir-leitura';
import { CoachCabecalhoComponent } from '../../coach/coach-cabecalho-component';
import { type ObjetivoVM, estaAssinado, toVM } from '../../objetivo-vm';
import { ObjetivosService } from '../../objetivos-service';
import { ProgressoComponent } from '../../shared/progresso-component';
import { ImagemDoObjetivoComponent } from '../shared/imagem-do-objetivo-component';
import { ObjetivosSlideComponent } from '../shared/objetivos-slide-component';

/** The member's goals, and those that each coach proposes. */
@Component({
  selector: 'zad-iziro-coach-objetivos',
  imports: [
    CoachCabecalhoComponent,
    EsperaComponent,
    ImagemDoObjetivoComponent,
    IonContent,
    ObjetivosSlideComponent,
    ProgressoComponent,
  ],
  template: `
    <zad-iziro-coach-cabecalho atual="objetivos" />
    <ion-content>
      @if (!inscritos.hasValue()) {
        <app-espera compacta [recurso]="inscritos" [quantidade]="2" />
      } @else if (inscritos.value().length) {
        <h2>Meus objetivos</h2>
        <div class="ui-list">
          @for (objetivo of inscritos.value(); track objetivo.chave) {
            <button type="button" class="ui-row" (click)="objetivosService.irDetalhe(objetivo)">
              <bemestar-objetivo-imagem [texto]="objetivo.principal" />
              <span class="ui-row-text">
                <span class="ui-row-title">{{ objetivo.titulo }}</span>
                <zad-iziro-progresso [valor]="objetivo.valor" [alvo]="objetivo.valorAlvo" />
                <span class="ui-row-note ui-number"
                  >{{ objetivo.valor }} / {{ objetivo.valorAlvo }}</span
                >
              </span>
              <i class="fal fa-chevron-right" aria-hidden="true"></i>
            </button>
          }
        </div>
      }
      <div class="ui-stack" [hidden]="!viuInscritos()">
        @for (coach of coaches; track coach.nome) {
          <bemestar-objetivos-slide [coach]="coach" />
        }
      </div>
    </ion-content>
  `,
  styles: 'bemestar-objetivo-imagem { flex: none; width: 64px; height: 64px }',
})
export class CoachObjetivosPage {
  protected readonly objetivosService = inject(ObjetivosService);

  protected readonly coaches = Object.values(COACHES_BEM_ESTAR);
  /**
   * A missing page or missing `resultados` becomes an empty list. The resource then has a value,
   * so the template shows neither the waiting state nor the heading.
   */
  protected readonly inscritos = recurso({
    stream: () =>
      exigirLeitura(this.objetivosService.getObjetivosDoUsuario()).pipe(
        map((pagina) => (pagina?.resultados ?? []).map((mensagem) => toVM(mensagem))),
      ),
  });
  protected readonly viuInscritos = jaChegaram(this.inscritos);

  constructor() {
    // Covers what the announcements can't bring, such as new progress values in goals already on
    // the list.
    aoVoltar(() => this.inscritos.reload());
    this.objetivosService
      .alterouObjetivo()
      .pipe(takeUntilDestroyed())
      .subscribe((objetivo) => this.acompanhar(objetivo));
  }

  /**
   * Adds or removes one goal in the loaded list. With goals A and B loaded, giving up A leaves B,
   * and taking up C with status 'assinado' appends C.
   */
  private acompanhar(objetivo: ObjetivoVM): void {
    // Without a loaded list there is nothing to adjust, and the reading will bring the goals
    // itself.
    if (!this.inscritos.hasValue()) return;
    const antes = this.inscritos.value();
    const outros = antes.filter(({ chave }) => chave !== objetivo.chave);
    if (!estaAssinado(objetivo)) this.inscritos.set(outros);
    else if (objetivo.status === 'assinado' && outros.length === antes.length)
      this.inscritos.set([...antes, objetivo]);
  }
}
