/*
 * Draws one toast from its inputs and reports taps on it. The colour and the position become
 * classes of the host, and the footer's height goes into the CSS variable `--rodape`. A tap runs
 * through `tocar`, which leaves the closing to whoever listens to `click`.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, input, output } from '@angular/core';

import { rodapeDaPagina } from '#core/overlays/rodape-da-pagina';
import type { ComponenteToast, ToastOptions } from '#core/overlays/toast-dezeviz';
import { SafePipe } from '#core/text/safe-pipe';

/** The box of a toast; `ToastDezevizService` puts it on the screen and takes it away. */
@Component({
  selector: 'toast-dezeviz',
  imports: [NgTemplateOutlet, SafePipe],
  templateUrl: './toast-dezeviz-component.html',
  styleUrl: './toast-dezeviz-component.scss',
  host: {
    role: 'alert',
    '[class]': "color() + ' posicao-' + toastPosition()",
    '[style.--rodape.px]': 'rodape',
  },
})
export class ToastDezevizComponent implements ComponenteToast {
  readonly title = input('');
  readonly description = input('');
  readonly iconClass = input('');
  readonly showIcon = input(false);
  readonly color = input<NonNullable<ToastOptions['color']>>('primary');
  readonly toastPosition = input<ToastOptions['toastPosition']>('');
  readonly function = input<() => unknown>();
  readonly styleTitle = input<Record<string, string>>();
  readonly styleDescription = input<Record<string, string>>();
  readonly innerHTMLText = input(false);
  readonly clickClose = input(false);

  readonly click = output<boolean>();

  /**
   * Measured once, when the box is created; a page without a footer counts as 0.
   */
  protected readonly rodape = rodapeDaPagina()?.offsetHeight ?? 0;

  /**
   * Calls `function` first, then emits whether the toast should close: `clickClose` is false
   * unless set, so a tapped toast stays.
   */
  protected tocar(): void {
    this.function()?.();
    this.click.emit(this.clickClose());
  }
}
