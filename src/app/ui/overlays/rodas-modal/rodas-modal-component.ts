import { ApplicationRef, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import type { RodasConfig } from '#core/models/rodas-config';
import { SingleScrollPickerComponent } from '#ui/controls/single-scroll-picker/single-scroll-picker-component';

/** A modal with wheels. "Cancelar" closes it without a result. */
@Component({
  selector: 'rodas-modal',
  imports: [IonButton, SingleScrollPickerComponent],
  templateUrl: './rodas-modal-component.html',
  styleUrl: './rodas-modal-component.scss',
  host: { class: 'custom-modal-content' },
})
export class RodasModalComponent {
  private readonly aplicacao = inject(ApplicationRef);
  private readonly janela = inject(IonModalToken);

  readonly props = input.required<RodasConfig>();

  private readonly valores = linkedSignal(() => this.props().valores);
  protected readonly rodas = computed(() =>
    this.props()
      .rodas(this.valores())
      .map((roda, i) => ({ ...roda, valor: this.valores()[i] })),
  );

  protected mudar(indice: number, valor: unknown): void {
    this.valores.update((valores) => valores.map((antes, i) => (i === indice ? valor : antes)));
  }

  protected selecionar(): void {
    // Render now: only then does a wheel replace a value that it no longer offers. After a quick tap the result
    // would otherwise be a date like 31/02.
    this.aplicacao.tick();
    const valores = this.valores();
    this.fechar(this.props().resultado?.(valores) ?? valores);
  }

  protected fechar(resultado?: unknown): void {
    void this.janela.dismiss(resultado);
  }
}
