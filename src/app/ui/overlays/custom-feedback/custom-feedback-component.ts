import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import type { ModalAction } from '#core/models/modal-props';
import { ignorarToqueDuplo } from '#core/overlays/toque-duplo';
import { SafePipe } from '#core/text/safe-pipe';

type Estilo = Record<string, string>;

/** Tells how a task has ended, in the middle of a page or modal. Title and description are HTML. */
@Component({
  selector: 'custom-feedback',
  imports: [SafePipe],
  templateUrl: './custom-feedback-component.html',
  styleUrl: './custom-feedback-component.scss',
  host: {
    role: 'status',
    // Remove the attribute: browsers would show the title a second time, as a tooltip.
    '[attr.title]': 'null',
  },
})
export class CustomFeedbackComponent {
  private readonly janela = inject(IonModalToken, { optional: true });

  readonly title = input<string | null>();
  readonly description = input<string | null>();
  readonly icon = input<string | null>();
  readonly imagerUrl = input<string | null>();
  readonly showCloseButton = input(false);
  /** Shows `errorMessage`, such as a support code. */
  readonly exibirErrorMessage = input(false);
  readonly errorMessage = input<string | null>();
  readonly actions = input<ModalAction[]>([]);
  readonly modalClasses = input<string | string[]>('');
  readonly styleWrapper = input<Estilo>();
  readonly styleIcon = input<Estilo>();
  readonly styleTitle = input<Estilo>();
  readonly styleDescription = input<Estilo>();
  readonly styleError = input<Estilo>();

  constructor() {
    // After a double tap on "Confirmar" the second tap must not hit "Fechar", which a quick answer puts in its
    // place.
    ignorarToqueDuplo();
  }

  protected executar({ type, callback }: ModalAction): void {
    if (type === 'callback') callback?.();
    else this.fechar();
  }

  /** Closes the modal. Does nothing if the message stands in a page. */
  protected fechar(): void {
    void this.janela?.dismiss();
  }
}
