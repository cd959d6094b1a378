import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';

import { LinhaComponent } from '#ui/display/linha/linha-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { Midia } from '../../shared/gateway/modelos';
import { BemEstarMidiaImgComponent } from '../../shared/media/bem-estar-midia-img-component';
import { FotosService } from './fotos-service';

/** The photos being added to an activity or, with `guardadas`, those of a stored one. */
@Component({
  selector: 'zad-iziro-fotos-atividade',
  imports: [BemEstarMidiaImgComponent, FolhaDaPaginaComponent, LinhaComponent],
  templateUrl: './fotos-atividade-component.html',
  host: { class: 'ui-section' },
  styles: `
    .grade {
      --midia-radius: 0;
      display: grid;
      grid-template-columns: repeat(4, 1fr);
      gap: var(--space-2);
    }
    .grade button {
      display: grid;
      place-items: center;
      aspect-ratio: 1;
      padding: 0;
      overflow: hidden;
      border-radius: var(--radius-inner);
      background: var(--surface-soft);
      color: var(--text-muted);
    }
  `,
})
export class FotosAtividadeComponent {
  protected readonly fotos = inject(FotosService);

  readonly guardadas = input<Midia[]>();

  protected readonly midias = computed(() => this.guardadas() ?? this.fotos.midias());
  private readonly quantas = computed(() => this.midias().length);
  /**
   * The sheet knows its photo by its place. It closes when a photo comes or goes: another photo may then be in
   * that place, and would be deleted.
   */
  protected readonly aberta = linkedSignal({ source: this.quantas, computation: () => false });
  protected readonly indice = signal(0);
}
