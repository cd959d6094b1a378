/*
 * Lists the reasons for a new card in a sheet, each with its fee if it has one. The reasons load
 * when the sheet is created, and until there is a list the waiting component gets the resource in
 * its place. Tapping a row dismisses the modal with the whole reason, which is what the page that
 * opened it receives; the close button dismisses it with no value.
 */
import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { consulta } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { formatarDinheiro } from '#core/text/dinheiro';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { MotivoSegundaVia } from './segunda-via';
import { SegundaViaService } from './segunda-via-service';

/** Asks why the member needs a new card. Returns the reason, or nothing if the member closes the sheet. */
@Component({
  selector: 'app-segunda-via-motivos-modal',
  imports: [EsperaComponent, FolhaComponent],
  template: `
    <app-folha titulo="Motivo da solicitação" (fechar)="janela.dismiss()">
      @if (motivos.hasValue()) {
        <div class="rolavel">
          <div class="ui-list">
            @for (motivo of motivos.value(); track motivo.valor) {
              @let marcado = motivo.nome === atual()?.nome;
              <button
                type="button"
                class="ui-row"
                [attr.aria-pressed]="marcado"
                (click)="janela.dismiss(motivo)"
              >
                <span class="ui-row-text">
                  <span class="ui-row-title">{{ motivo.nome }}</span>
                  @if (motivo.taxa) {
                    <span class="ui-row-note"
                      >(Cobrança de {{ formatarDinheiro(motivo.taxa) }})</span
                    >
                  }
                </span>
                @if (marcado) {
                  <i class="fal fa-check" aria-hidden="true"></i>
                }
              </button>
            }
          </div>
        </div>
      } @else {
        <app-espera compacta [recurso]="motivos" />
      }
    </app-folha>
  `,
  styles: `
    .ui-row[aria-pressed='true'] {
      background: var(--success-soft);

      > i {
        color: var(--success-text);
      }
    }
  `,
})
export class SegundaViaMotivosModalComponent {
  private readonly segundaViaService = inject(SegundaViaService);
  protected readonly janela = inject(IonModalToken);

  /**
   * The reason chosen earlier, if there is one. The template compares by `nome`, so the mark
   * appears even though the list holds newly loaded objects.
   */
  readonly atual = input<MotivoSegundaVia>();

  /**
   * A template can only reach members of its class, so the imported function is exposed here.
   */
  protected readonly formatarDinheiro = formatarDinheiro;
  /**
   * `exigirLista` takes the list out of the answer, so the template can loop over
   * `motivos.value()` directly.
   */
  protected readonly motivos = consulta(
    () => this.segundaViaService.obterSegundaViaCartaoMotivos(),
    exigirLista,
  );
}
