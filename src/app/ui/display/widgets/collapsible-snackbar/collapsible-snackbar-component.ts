/*
 * Adds folding and event logging to `SnackbarComponent`, from which it inherits the choice of the
 * notice. `alternar` folds and unfolds the notice, and `executar` runs its action. Both report the
 * tap to the logger.
 */
import { Component, inject, signal } from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import type { SnackbarItem } from '#core/overlays/snackbar-item';
import { SafePipe } from '#core/text/safe-pipe';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';

/**
 * Event names by the `id` of the notice. An id that is missing here is logged as
 * `click_snackbar_redirect`.
 */
const EVENTOS: Record<string, string> = {
  pendenciaFinanceiraSaude: 'click_snackbar_pendencia_financeira_saude',
  pendenciaFinanceiraOdonto: 'click_snackbar_pendencia_financeira_odonto',
  pendenciaFinanceiraPrevidencia: 'click_snackbar_pendencia_financeira_previdencia',
  pendenciaFinanceiraVida: 'click_snackbar_pendencia_financeira_vida',
  pendenciaFinanceiraPatrimoniais: 'click_snackbar_pendencia_financeira_patrimoniais',
};

/**
 * Like `snackbar`, shows the most urgent notice of a page. A notice with a link below its text opens and closes
 * at a tap.
 */
@Component({
  selector: 'collapsible-snackbar',
  imports: [SafePipe],
  templateUrl: './collapsible-snackbar-component.html',
  styleUrls: [
    '../../../overlays/snackbar/snackbar-component.scss',
    './collapsible-snackbar-component.scss',
  ],
})
export class CollapsibleSnackbarComponent extends SnackbarComponent {
  private readonly eventLoggerService = inject(EventLoggerService);
  protected readonly recolhido = signal(true);

  /**
   * Logs the same event for opening and for closing, so the log alone doesn't tell them apart.
   */
  protected alternar(): void {
    this.recolhido.update((recolhido) => !recolhido);
    this.eventLoggerService.log('click_expand_snackbar');
  }

  /**
   * The action runs before the event is logged: if `fn` throws, nothing is logged. A notice
   * without `fn` still logs its tap.
   */
  protected executar({ id, action }: SnackbarItem): void {
    action.fn?.();
    this.eventLoggerService.log(EVENTOS[id] ?? 'click_snackbar_redirect');
  }
}
