/*
 * Draws rows that the parent has already prepared and filtered. Typing changes termo and the clear
 * button sets filtro to an empty object; both are two-way models, so the parent learns of the
 * change and has to supply the matching rows. A tap on a row emits the record behind it. There are
 * two empty states: one for a member without consultations, and one for a search or filter that
 * nothing matches.
 */
import { Component, input, model, output } from '@angular/core';

import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { TeleconsultaUtils } from '../teleconsulta-utils';
import type { FiltroTeleconsulta } from './filtro-teleconsulta';

/**
 * Pairs the texts of a row with the record they describe. The list doesn't look into T; it only
 * hands the record back on a tap.
 */
export interface LinhaTeleconsulta<T> {
  registro: T;
  titulo: string;
  /**
   * Each entry gets a line of its own, in this order. An undefined one still produces its element,
   * with no text in it.
   */
  notas: (string | undefined)[];
  badge: StatusBadgeConfig;
}

/** A list of consultations, below its search field and the applied filter. */
@Component({
  selector: 'app-lista-teleconsultas',
  imports: [DataMomentPipe, SearchInputComponent, StatusBadgeComponent, VazioComponent],
  template: `
    @if (possuiRegistros()) {
      <search-input
        showIconSearch
        placeholder="Buscar por paciente ou guia"
        [value]="termo()"
        [encontrados]="linhas().length"
        (valueChange)="termo.set($event ?? '')"
      />
      @let aplicado = filtro();
      @if (aplicado.periodo || aplicado.situacoes?.length) {
        <div class="ui-chips">
          @if (aplicado.periodo; as periodo) {
            <span class="ui-chip is-selected"
              >{{ periodo.dataInicio | dataMoment }} a {{ periodo.dataFim | dataMoment }}</span
            >
          }
          @for (situacao of aplicado.situacoes; track situacao.nome) {
            <span class="ui-chip is-selected">{{ situacao.nome }}</span>
          }
          <button type="button" class="ui-link" (click)="filtro.set({})">Limpar filtros</button>
        </div>
      }
      @if (linhas().length) {
        <div class="ui-list">
          @for (linha of linhas(); track $index) {
            <button type="button" class="ui-row" (click)="abrir.emit(linha.registro)">
              <span class="ui-row-text">
                <span class="ui-row-title">{{ linha.titulo }}</span>
                @for (nota of linha.notas; track $index) {
                  <span class="ui-row-note ui-number">{{ nota }}</span>
                }
                <status-badge [config]="linha.badge" />
              </span>
              <i class="fal fa-chevron-right" aria-hidden="true"></i>
            </button>
          }
        </div>
      } @else {
        <app-vazio
          compacta
          titulo="Nenhuma consulta encontrada"
          texto="Mude a busca ou os filtros."
        />
      }
    } @else {
      <app-vazio
        titulo="Nenhuma solicitação"
        texto="Após realizar uma ou mais solicitações, você poderá acompanhá-las por aqui."
        [imagem]="imagem"
      />
    }
  `,
  styles: `
    .ui-list {
      margin-top: var(--space-3);
    }

    status-badge {
      margin-top: var(--space-2);
    }
  `,
  host: { class: 'ui-section' },
})
export class ListaTeleconsultasComponent<T> {
  /** The consultations that pass the search and the filter. */
  readonly linhas = input.required<LinhaTeleconsulta<T>[]>();
  /**
   * Has to tell whether there are consultations before the search and the filter apply. If it
   * followed linhas, a search without matches would remove the search field and the clear button,
   * and with them the way back.
   */
  readonly possuiRegistros = input.required<boolean>();
  /**
   * The template turns a null or undefined from the search field into '', so this stays a string.
   */
  readonly termo = model.required<string>();
  /**
   * The chips and the clear button appear for a period or at least one situation; an empty
   * situation list counts as no filter.
   */
  readonly filtro = model.required<FiltroTeleconsulta>();
  readonly abrir = output<T>();

  protected readonly imagem = TeleconsultaUtils.vazioImgUrl;
}
