/*
 * Shows a fixed menu that leads to the health assessment, the health summary and the Covid-19
 * page. The rows are written in the template, each with its own absolute route, and all of them
 * navigate through `abrir`. Nothing is loaded here, so a new programme only needs another row.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AtalhoComponent } from '../shared/atalho-component';

/** The links to the insurer's health programmes. */
@Component({
  selector: 'app-programas-de-saude',
  imports: [AtalhoComponent, GenericHeaderComponent, IonContent],
  template: `
    <generic-header
      type="title"
      hasBack
      title="Programas de saúde"
      [defaultHref]="defaultHref() || '/'"
    />
    <ion-content>
      <div class="ui-list">
        <button
          app-atalho
          icone="fal fa-clipboard-check"
          nota="Conte como você está e peça acompanhamento"
          (click)="abrir('/orbel/avaliacao-saude')"
        >
          Avaliação de Saúde
        </button>
        <button
          app-atalho
          icone="fal fa-heartbeat"
          nota="Seus atendimentos, equipes de cuidado e programas ativos"
          (click)="abrir('/produtos/resumo-saude')"
        >
          Resumo de Saúde
        </button>
        <button
          app-atalho
          icone="fal fa-virus"
          nota="Orientações, exame e atendimento"
          (click)="abrir('/saude-seguradora-covid')"
        >
          Covid-19
        </button>
      </div>
    </ion-content>
  `,
  host: { line: 'saude' },
})
export class ProgramasDeSaudePage {
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * Where the header's back button falls back to. The template uses `||`, so a missing or empty
   * value becomes "/".
   */
  readonly defaultHref = input<string>();

  /**
   * Moves forward, so this menu stays behind the opened page for the way back.
   */
  protected abrir(rota: string): void {
    void this.navegacaoService.avancar(rota);
  }
}
