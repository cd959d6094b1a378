import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { BuscaDeCobertura, FiltroDeCobertura } from '../../lines/dental/procedimento-odonto';

export type FiltrosDeCobertura = Pick<BuscaDeCobertura, 'carencia' | 'cobertura'>;

/** Filters the procedures. Returns both filters if the member taps "Confirmar", otherwise nothing. */
@Component({
  selector: 'app-filtro-de-coberturas',
  imports: [FolhaComponent],
  template: `
    <app-folha titulo="Filtrar Pesquisa" (fechar)="janela.dismiss()">
      <div class="rolavel ui-section">
        <p>Selecione os filtros de Carência e Cobertura</p>
        @for (grupo of grupos; track grupo.campo) {
          <div class="ui-section" role="radiogroup" [attr.aria-label]="'Filtro de ' + grupo.nome">
            <h3>Filtro de {{ grupo.nome }}</h3>
            <div class="ui-list">
              @for (opcao of opcoes; track opcao.codigo) {
                <label class="ui-row">
                  <input
                    type="radio"
                    class="ui-mark"
                    [name]="grupo.campo"
                    [checked]="escolha()[grupo.campo] === opcao.codigo"
                    (change)="escolher(grupo.campo, opcao.codigo)"
                  />
                  {{ opcao.prefixo ? opcao.prefixo + ' ' + grupo.nome : 'Todos' }}
                </label>
              }
            </div>
          </div>
        }
      </div>
      <div class="ui-actions is-row">
        <button type="button" class="ui-button is-outline" (click)="janela.dismiss()">
          Fechar
        </button>
        <button type="button" class="ui-button" (click)="janela.dismiss(escolha())">
          Confirmar
        </button>
      </div>
    </app-folha>
  `,
  styles: `
    .rolavel > * {
      flex-shrink: 0;
    }
  `,
})
export class FiltroDeCoberturasComponent extends ScreenViewPage {
  protected readonly janela = inject(IonModalToken);

  readonly filtros = input.required<FiltrosDeCobertura>();

  protected readonly escolha = linkedSignal(this.filtros);
  protected readonly grupos = [
    { campo: 'carencia', nome: 'Carência' },
    { campo: 'cobertura', nome: 'Cobertura' },
  ] as const;
  protected readonly opcoes = [
    { codigo: 'TD', prefixo: '' },
    { codigo: 'S', prefixo: 'Com' },
    { codigo: 'N', prefixo: 'Sem' },
  ] as const;

  constructor() {
    super();
    this.registrerScreenView('filtrar_coberturas_plano_odonto');
  }

  protected escolher(campo: keyof FiltrosDeCobertura, codigo: FiltroDeCobertura): void {
    this.escolha.update((escolha) => ({ ...escolha, [campo]: codigo }));
  }
}
