import { Component, type ElementRef, inject, model, viewChild } from '@angular/core';

import { FotoService } from '#core/device/foto-service';
import { type Foto, criarFoto, fonteDaFoto } from '#core/models/foto';
import { umaVez } from '#core/state/uma-vez';

/** The photos of a record that the member is editing. A button adds photos, and a tap on one deletes it. */
@Component({
  selector: 'album-photos',
  templateUrl: './album-photos-component.html',
  styleUrl: './album-photos-component.scss',
})
export class AlbumPhotosComponent {
  private readonly fotoService = inject(FotoService);

  readonly midias = model<readonly Foto[]>([]);

  private readonly botao = viewChild.required<ElementRef<HTMLElement>>('botao');
  protected readonly fonte = fonteDaFoto;
  /** Prevents that quick taps open the same question several times. */
  private readonly perguntar = umaVez((pergunta: () => Promise<void>) => pergunta());

  protected adicionar(): Promise<void> {
    return this.perguntar(async () => {
      const conteudo = await this.fotoService.escolher();
      if (conteudo) this.midias.update((midias) => [...midias, criarFoto(conteudo)]);
    });
  }

  protected deletar(foto: Foto): Promise<void> {
    return this.perguntar(async () => {
      if (!(await this.fotoService.confirmarExclusao())) return;
      this.midias.update((midias) => midias.filter((outra) => outra !== foto));
      // Focus the button: the photo that had the focus is gone.
      this.botao().nativeElement.focus();
    });
  }
}
