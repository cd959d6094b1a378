import {
  Component,
  afterRenderEffect,
  computed,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Platform } from '@ionic/angular/platform';

import { fecharComVoltar } from '#core/overlays/fechar-com-voltar';
import type { FimDoTour, PassoDoTour } from './passos';
import { StepsTourGuiadoComponent } from './steps-tour-guiado-component';

/** In px: the margin around the highlighted element, and the distance from there to the text. */
const MARGEM = 8;
const DISTANCIA = 12;

/** Highlights one part of the home after the other, and explains it. */
@Component({
  selector: 'app-tour-guiado',
  imports: [StepsTourGuiadoComponent],
  templateUrl: './tour-guiado-component.html',
  styleUrl: './tour-guiado-component.scss',
  host: { '(window:resize)': 'medir()', '(keydown.escape)': 'fechar()' },
})
export class TourGuiadoComponent {
  private readonly janela = inject(IonModalToken);

  readonly passos = input.required<readonly PassoDoTour[]>();

  protected readonly indice = signal(0);
  protected readonly passo = computed(() => this.passos()[this.indice()]);
  /** The position of the highlight and of the text. */
  protected readonly lugar = signal<Lugar | undefined>(undefined);

  constructor() {
    fecharComVoltar(inject(Platform), {
      dismiss: () => this.fechar(),
      onWillDismiss: () => this.janela.onWillDismiss(),
    });
    afterRenderEffect(() => {
      const { elementoASerDestacado, naBarra } = this.passo();
      untracked(() => {
        if (!naBarra) elementoASerDestacado.scrollIntoView?.({ block: 'center' });
        this.medir();
      });
    });
  }

  protected andar(passos: number): void {
    this.indice.update((indice) => indice + passos);
  }

  protected fechar(finalizou = false): Promise<boolean> {
    const fim: FimDoTour = { finalizou, naBarra: this.passo().naBarra };
    return this.janela.dismiss(fim);
  }

  protected medir(): void {
    const elemento = this.passo().elementoASerDestacado;
    const { top, left, width, height } = elemento.getBoundingClientRect();
    const altura = window.innerHeight;
    const luz = {
      top: top - MARGEM,
      left: left - MARGEM,
      width: width + 2 * MARGEM,
      // Of a high element, highlight only the beginning.
      height: Math.min(height, altura / 2) + 2 * MARGEM,
    };
    const fim = luz.top + luz.height;
    const embaixo = luz.top < altura - fim;
    this.lugar.set({
      luz,
      top: embaixo ? fim + DISTANCIA : null,
      bottom: embaixo ? null : altura - luz.top + DISTANCIA,
    });
  }
}

interface Lugar {
  luz: { top: number; left: number; width: number; height: number };
  top: number | null;
  bottom: number | null;
}
