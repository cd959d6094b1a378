import { Component, computed, input, output } from '@angular/core';

import { lerDataNaClinica } from '#core/text/dayjs';
import { formatarDistancia } from '#core/text/distancia';
import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import type { Local, ProfissionalEncontrado } from '../agendamento';
import { enderecoDoLocal, especialidadeEConselho, telefonesDoLocal } from '../apresentacao';

/** A professional in the search results, with the first of their places. */
@Component({
  selector: 'app-cartao-profissional',
  template: `
    <div>
      <h2>{{ profissional().desNomeProfissional }}</h2>
      <p class="ui-small ui-muted">{{ especialidadeEConselho(especialidade(), profissional()) }}</p>
    </div>
    @if (local(); as local) {
      @if (!isTelemedicina() && endereco()) {
        <p class="ui-small"><strong>Endereço:</strong> {{ endereco() }}</p>
      }
      @if (telefones()) {
        <p class="ui-small ui-number"><strong>Telefone:</strong> {{ telefones() }}</p>
      }
      @if (!isTelemedicina() && endereco()) {
        <div class="ui-section-head">
          <button type="button" class="ui-link" (click)="verNoMapa.emit(local)">
            <i class="fal fa-map-marker-alt" aria-hidden="true"></i>Ver no mapa
          </button>
          <span class="ui-small ui-number">{{ formatarDistancia(local.desDistancia) }}</span>
        </div>
      }
    }
    @if (primeiroDia()) {
      <p class="ui-small">
        Horários disponíveis a partir de:<strong class="ui-row-title">{{ primeiroDia() }}</strong>
      </p>
    }
    <button type="button" class="ui-button is-quiet is-small" (click)="selecionar.emit()">
      {{ isTelemedicina() ? 'Agendar por vídeo' : 'Ver horários' }}
    </button>
  `,
  styles: 'p { margin: 0 } .ui-section-head { align-items: center }',
  // The card is a named group: its buttons have the same names on every card.
  host: {
    class: 'ui-card',
    role: 'group',
    '[attr.aria-label]': 'profissional().desNomeProfissional',
  },
})
export class CartaoProfissionalComponent {
  readonly profissional = input.required<ProfissionalEncontrado>();
  readonly especialidade = input<string>();
  readonly isTelemedicina = input(false);
  readonly selecionar = output();
  readonly verNoMapa = output<Local>();

  protected readonly especialidadeEConselho = especialidadeEConselho;
  protected readonly local = computed(() => this.profissional().listaLocais?.at(0));
  protected readonly endereco = computed(() =>
    juntar(', ', this.local()?.desNomeLocal, enderecoDoLocal(this.local()).replaceAll('\n', ', ')),
  );
  protected readonly telefones = computed(() => telefonesDoLocal(this.local()));
  protected readonly formatarDistancia = formatarDistancia;
  /** "Quinta-feira, 05/Março" */
  protected readonly primeiroDia = computed(() => {
    const momento = this.local()?.horAtendimento;
    if (!momento) return '';
    const data = lerDataNaClinica(momento);
    return (
      StringUtils.comMaiuscula(data.format('dddd, DD/')) +
      StringUtils.comMaiuscula(data.format('MMMM'))
    );
  });
}
