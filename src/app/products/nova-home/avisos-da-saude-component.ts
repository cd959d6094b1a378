import { Component, inject, input, signal } from '@angular/core';

import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NotificationCounterComponent } from '#ui/display/widgets/notification-counter/notification-counter-component';
import { SlidesComponent } from '#ui/display/widgets/slides/slides-component';
import { AvisosDaSaudeService } from './avisos-da-saude-service';

/** The notices of the health home, one at a time. */
@Component({
  selector: 'app-avisos-da-saude',
  imports: [NotificationCounterComponent, SlidesComponent],
  template: `
    @if (avisos.value().length; as total) {
      <app-slides #slides aria-label="Avisos" [(atual)]="currentSlideIndex">
        @for (aviso of avisos.value(); track aviso.id + aviso.orderNumber) {
          <div>
            <button type="button" class="ui-notice is-warning" (click)="aviso.abrir()">
              <i aria-hidden="true" [class]="aviso.icon ?? 'fal fa-exclamation-circle'"></i>
              <span>
                <strong class="ui-row-title">{{ aviso.title }}</strong>
                @for (
                  texto of [aviso.description, aviso.orderNumber, aviso.paciente, aviso.prestador];
                  track $index
                ) {
                  @if (texto) {
                    <small class="ui-small">{{ texto }}</small>
                  }
                }
              </span>
              <i class="fal fa-chevron-right" aria-hidden="true"></i>
            </button>
          </div>
        }
      </app-slides>
      @if (total > 1) {
        <app-notification-counter
          [total]="total"
          [currentIndex]="currentSlideIndex()"
          (dotClicked)="slides.slideTo($event)"
        />
      }
    }
  `,
  styles: `
    small {
      display: block;
    }

    .ui-notice {
      height: 100%;
    }
  `,
})
export class AvisosDaSaudeComponent {
  private readonly avisosDaSaudeService = inject(AvisosDaSaudeService);

  /** Each change loads the notices anew. */
  readonly atualizacoes = input(0);

  protected readonly currentSlideIndex = signal(0);
  protected readonly avisos = recurso({
    params: () => ({ vez: this.atualizacoes() }),
    stream: () => this.avisosDaSaudeService.carregarLista(),
    defaultValue: [],
  });

  constructor() {
    aoVoltar(() => this.avisos.reload());
  }
}
