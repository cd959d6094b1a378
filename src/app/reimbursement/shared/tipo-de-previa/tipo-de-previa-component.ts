import { Component, inject, model } from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { raizDaSaude } from '../raiz';

/** Asks which kind of health preview the member wants, and opens it. */
@Component({
  selector: 'app-tipo-de-previa',
  imports: [FolhaDaPaginaComponent],
  template: `
    <app-folha-da-pagina titulo="Escolha uma opção" [(aberta)]="show">
      <div class="ui-list">
        @for (opcao of opcoes; track opcao.tipo) {
          <button type="button" class="ui-row" (click)="selecionarTipoPrevia(opcao.tipo)">
            <i aria-hidden="true" [class]="opcao.icone"></i>
            <span class="ui-row-text"
              ><span class="ui-row-title">{{ opcao.rotulo }}</span></span
            >
            <i class="fal fa-chevron-right" aria-hidden="true"></i>
          </button>
        }
      </div>
    </app-folha-da-pagina>
  `,
})
export class TipoDePreviaComponent {
  private readonly eventLogger = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly show = model(false);

  protected readonly opcoes = [
    { tipo: 'consulta', rotulo: 'Prévia de consulta médica', icone: 'fal fa-stethoscope' },
    { tipo: 'outros', rotulo: 'Prévia de outros procedimentos', icone: 'fal fa-file-medical' },
  ];

  protected selecionarTipoPrevia(tipo: string): void {
    this.eventLogger.log(`click_solicitar_previa_${tipo}_reembolso_saude_SV`);
    this.show.set(false);
    void this.navegacaoService.avancar(`${raizDaSaude()}/solicitar-previa/${tipo}`);
  }
}
