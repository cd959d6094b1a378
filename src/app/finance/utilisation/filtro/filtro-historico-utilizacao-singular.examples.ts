import { JsonPipe } from '@angular/common';
import { Component, inject, signal } from '@angular/core';

import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { FiltroBase } from '../utilizacao';
import { FiltroHistoricoUtilizacaoSingularComponent } from './filtro-historico-utilizacao-singular-component';

@Component({
  selector: 'filtro-historico-utilizacao-singular-examples',
  imports: [JsonPipe],
  host: { class: 'ui-stack' },
  template: `
    <button type="button" class="ui-button is-outline" (click)="abrir()">
      Filtrar por dias, e por médico ou especialidade
    </button>
    <p class="ui-small">{{ filtro() | json }}</p>
  `,
})
export default class FiltroHistoricoUtilizacaoSingularExamples {
  private readonly folhaService = inject(FolhaService);

  protected readonly filtro = signal<FiltroBase | undefined>(undefined);

  protected async abrir(): Promise<void> {
    const componente = () => Promise.resolve(FiltroHistoricoUtilizacaoSingularComponent);
    const filtro = await this.folhaService.abrir<
      FiltroHistoricoUtilizacaoSingularComponent,
      FiltroBase
    >(componente, {});
    if (filtro) this.filtro.set(filtro);
  }
}
