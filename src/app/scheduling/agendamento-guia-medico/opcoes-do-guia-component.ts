import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import { motivoDaFalha } from '#core/http/desfecho';
import { StringUtils } from '#core/text/string-utils';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import type { ClinicalStaff, ElegibilidadeAOL } from '../agendamento';
import { codigoDaFalha } from '../marcacao';
import { DezevizCalendarioComponent } from '../shared/dezeviz-calendario/dezeviz-calendario-component';
import { EscolhasDoGuia } from './escolhas-do-guia';

/** The step in which the member chooses specialty, professional, type of care and day. */
@Component({
  selector: 'app-opcoes-do-guia',
  imports: [
    CarregandoComponent,
    CustomSelectInputComponent,
    DezevizCalendarioComponent,
    EsperaComponent,
  ],
  templateUrl: './opcoes-do-guia-component.html',
  host: { class: 'ui-stack' },
})
export class OpcoesDoGuiaComponent {
  protected readonly escolhas = inject(EscolhasDoGuia);
  private readonly eventLogger = inject(EventLoggerService);

  private readonly escolheu = signal(false);
  private readonly calendario = viewChild<DezevizCalendarioComponent, ElementRef<HTMLElement>>(
    DezevizCalendarioComponent,
    { read: ElementRef },
  );

  /** `item` keeps the name as the back end sent it, since the request for the agenda contains it. */
  protected readonly especialidades = computed(() =>
    this.escolhas
      .especialidades()
      .map((item) => ({ nome: StringUtils.toTitleCase(item.nameAol), item })),
  );
  protected readonly modalidades = [
    { codigo: '0', nome: 'Presencial' },
    { codigo: '1', nome: 'Telemedicina' },
  ];
  protected readonly codeError = computed(() => {
    const { agenda } = this.escolhas;
    return agenda.status() === 'error' ? codigoDaFalha(agenda.error()) : undefined;
  });
  protected readonly motivo = computed(() => motivoDaFalha(this.escolhas.agenda.error()));

  constructor() {
    // The calendar appears below the fields, often outside the screen: scroll to it.
    afterRenderEffect(() => {
      const calendario = this.calendario();
      if (this.escolheu()) calendario?.nativeElement.scrollIntoView?.({ block: 'nearest' });
    });
  }

  protected onChangeEspecialidade(valor: unknown): void {
    this.escolheu.set(true);
    this.escolhas.especialidade.set(valor as ElegibilidadeAOL);
  }

  protected onChangeProfissional(valor: unknown): void {
    this.escolheu.set(true);
    this.escolhas.profissional.set(valor as ClinicalStaff);
  }

  protected onChangeFormaAtendimento({ codigo, nome }: { codigo: string; nome: string }): void {
    this.eventLogger.log(`guia_medico_agendarNovo_${nome.toLowerCase()}`);
    this.escolheu.set(true);
    this.escolhas.modalidade.set(codigo);
  }

  protected onClickTentarNovamenteCalendario(): void {
    this.eventLogger.log('guia_medico_agendarNovo_data_tentarNov');
    this.escolhas.agenda.reload();
  }
}
