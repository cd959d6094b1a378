import { Directive, inject, signal, viewChild } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { voltarDoCelular } from '#core/navigation/voltar-do-celular';
import { SlidesComponent } from '#ui/display/widgets/slides/slides-component';

/** The slides that present the app, laid over the page that the member wanted. */
@Directive()
export abstract class PaginaDeApresentacao {
  protected readonly navegacaoService = inject(NavegacaoService);

  protected readonly slides = viewChild(SlidesComponent);
  protected readonly slideAtualIndex = signal(0);
  private fechou = false;

  constructor() {
    voltarDoCelular(() => (this.slideAtualIndex() ? () => this.onAnteriorSlide() : undefined));
  }

  async onClose(): Promise<void> {
    if (this.fechou) return;
    this.fechou = true;
    await this.lembrar();
    await this.navegacaoService.voltar();
  }

  protected onAnteriorSlide(): void {
    this.slides()?.slidePrev();
  }

  /** Remembers that the slides were seen. */
  protected abstract lembrar(): Promise<void>;
}
