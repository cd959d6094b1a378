import { Component, computed, input, linkedSignal, output } from '@angular/core';

import { type Dayjs, lerData } from '#core/text/dayjs';
import { type Dia, hoje } from '#core/text/dia';
import { StringUtils } from '#core/text/string-utils';
import { CalendarioComponent } from '#ui/controls/calendario/calendario-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/** One month of an agenda, in which the member chooses a free day. Opens at the month of the first free day. */
@Component({
  selector: 'dezeviz-calendario',
  imports: [CalendarioComponent, VazioComponent],
  template: `
    <header>
      <button type="button" class="ui-icon-button" aria-label="Mês anterior" (click)="mudarMes(-1)">
        <i class="far fa-chevron-left" aria-hidden="true"></i>
      </button>
      <h2 aria-live="polite">{{ mesEAnoSelecionados() }}</h2>
      <button type="button" class="ui-icon-button" aria-label="Próximo mês" (click)="mudarMes(1)">
        <i class="far fa-chevron-right" aria-hidden="true"></i>
      </button>
    </header>
    @if (errorStatus(); as status) {
      <app-vazio
        compacta
        titulo="Não foi possível carregar essa informação no momento"
        [texto]="(motivo() || 'Lamentamos o imprevisto') + ' [OA ' + status + ']'"
      >
        <button type="button" class="ui-link" (click)="tentarNovamente.emit()">
          <i class="fal fa-redo" aria-hidden="true"></i>Tentar novamente
        </button>
      </app-vazio>
    } @else if (mesVazio()) {
      <app-vazio compacta titulo="Sem datas disponíveis" />
    } @else {
      <calendario
        [dataSelecionada]="dataSelecionada()"
        [mesExibido]="mes()"
        [datasValidas]="datasValidas()"
        (onMesChange)="acompanhar($event)"
        (event)="escolher($event)"
      />
    }
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
  `,
  host: { class: 'ui-section' },
})
export class DezevizCalendarioComponent {
  readonly datasValidas = input.required<Dia[]>();
  readonly dataSelecionada = input<Dia>();
  /** Set if the agenda couldn't be loaded. */
  readonly errorStatus = input<string>();
  /** The back end's reason for the failure, if it gives one. */
  readonly motivo = input('');
  readonly selecionar = output<Dia>();
  readonly tentarNovamente = output();

  protected readonly mes = linkedSignal(() =>
    lerData(this.dataSelecionada() ?? this.datasValidas().at(0) ?? hoje()).startOf('month'),
  );
  protected readonly mesEAnoSelecionados = computed(() =>
    StringUtils.comMaiuscula(this.mes().format('MMMM - YYYY')),
  );
  protected readonly mesVazio = computed(
    () => !this.datasValidas().some((dia) => this.mes().isSame(dia, 'month')),
  );

  protected mudarMes(passo: number): void {
    this.mes.update((mes) => mes.add(passo, 'month'));
  }

  /** With the arrow keys the member can reach another month: show it. */
  protected acompanhar({ mes, ano }: { mes: number; ano: number }): void {
    const exibido = lerData(new Date(ano, mes - 1));
    if (!exibido.isSame(this.mes(), 'month')) this.mes.set(exibido);
  }

  protected escolher(data: Dayjs): void {
    this.selecionar.emit(data.format('YYYY-MM-DD') as Dia);
  }
}
