/*
 * Lists events, either those for the day chosen in the calendar or, with no day chosen, the coming
 * ones. Setting `dia` is enough to load the list again, because the resource depends on it.
 * `listar` also stores the result on the phone, which lets the details page show a tapped event
 * before the back end answers.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { recurso } from '#core/http/consulta';
import type { Evento } from '#core/models/evento';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { relogioDaClinica } from '#core/text/relogio-da-clinica';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CalendarioComponent } from '#ui/controls/calendario/calendario-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { OrbelInfoCardComponent } from '#ui/display/widgets/orbel-info-card/orbel-info-card-component';
import { ParticipacaoEmEventoService } from './participacao-em-evento-service';

@Component({
  selector: 'app-eventos',
  imports: [
    CalendarioComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    OrbelInfoCardComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './eventos-page.html',
  styles: `
    .mes {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
  `,
})
export class EventosPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly participacaoEmEventoService = inject(ParticipacaoEmEventoService);

  readonly titulo = input<string>();

  /**
   * Read once when the page is created, so it does not move on while the page stays open.
   */
  protected readonly agora = dayjs();
  protected readonly dia = signal<Dayjs | undefined>(undefined);
  /**
   * The back end takes the hour on the 12-hour clock. For all coming events it needs today's date in São Paulo.
   */
  protected readonly eventos = recurso({
    // The day is wrapped in an object because an Angular resource does not load while its params
    // are undefined, and no chosen day is a valid request here.
    params: () => ({ dia: this.dia() }),
    // The default applies only while `dia` is undefined and is worked out anew for each load. An
    // hour of 15 is sent as 03.
    stream: ({ params: { dia = dayjs(relogioDaClinica(new Date())) } }) =>
      this.participacaoEmEventoService.listar(dia.format('YYYY-MM-DD hh:mm')),
  });

  constructor() {
    // Confirming attendance or answering a questionnaire empties the stored events. This load
    // fills them again.
    aoVoltar(() => this.eventos.reload());
  }

  protected abrir({ id }: Evento): void {
    void this.navegacaoService.avancar('/professional/detalhes-evento', {
      queryParams: { eventoId: id },
    });
  }
}
