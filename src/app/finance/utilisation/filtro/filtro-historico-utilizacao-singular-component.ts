import { Component, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { lerDia } from '#core/text/dia';
import { IntervaloDeDiasComponent } from '#ui/overlays/filtro-autorizacoes/intervalo-de-dias-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { FiltroBaseStoreService } from '../filtro-base-store-service';
import type { FiltroBase } from '../utilizacao';

const PRODUTO = 'saudeSingular';

/** Filters a cooperative's list by days, and sets what it is grouped by. Returns the filter when it closes. */
@Component({
  selector: 'app-filtro-historico-utilizacao-singular',
  imports: [FolhaComponent, IntervaloDeDiasComponent],
  template: `
    <app-folha titulo="Filtros" (fechar)="janela.dismiss(guardado())">
      <div class="rolavel ui-stack">
        <app-intervalo-de-dias [(inicio)]="inicio" [(fim)]="fim" />
        <section class="ui-section">
          <h3 id="agrupar-por">Habilitar filtro por Médico ou Especialidade</h3>
          <div class="ui-list" role="radiogroup" aria-labelledby="agrupar-por">
            @for (label of opcoes; track label) {
              <label class="ui-row">
                <input
                  type="radio"
                  class="ui-mark"
                  name="agrupar-por"
                  [checked]="opcao() === label"
                  (change)="opcao.set(label)"
                />
                <span class="ui-row-text">{{ label }}</span>
              </label>
            }
          </div>
        </section>
      </div>
      <div class="ui-actions is-row">
        <button type="button" class="ui-button is-outline" (click)="limpar()">Limpar</button>
        <button type="button" class="ui-button" (click)="aplicar()">Aplicar</button>
      </div>
    </app-folha>
  `,
})
export class FiltroHistoricoUtilizacaoSingularComponent {
  private readonly store = inject(FiltroBaseStoreService);
  protected readonly janela = inject(IonModalToken);

  protected readonly opcoes = ['Especialidade', 'Médico'];
  protected readonly guardado = toSignal(this.store.select(PRODUTO), { requireSync: true });
  protected readonly inicio = linkedSignal(() => lerDia(this.guardado().dataInicio));
  protected readonly fim = linkedSignal(() => lerDia(this.guardado().dataFim));
  protected readonly opcao = linkedSignal(() => this.guardado().opcoesFiltro?.at(0)?.label);

  protected limpar(): void {
    this.inicio.set(null);
    this.fim.set(null);
    this.opcao.set(undefined);
    this.aplicar({ beneficiarios: [] });
  }

  protected aplicar(mais: FiltroBase = {}): void {
    const label = this.opcao();
    const filtro: FiltroBase = {
      ...this.guardado(),
      ...mais,
      dataInicio: this.inicio() ?? '',
      dataFim: this.fim() ?? '',
      opcoesFiltro: label ? [{ label, selecionado: true }] : [],
    };
    this.store.setFiltroState(PRODUTO, filtro);
    void this.janela.dismiss(filtro);
  }
}
