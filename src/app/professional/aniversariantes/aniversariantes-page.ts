/*
 * Lists birthdays of today, this week or a chosen month, or those found by name, grouped by date.
 * The tab, the month and the search text are the inputs of one query, and a change in one that is
 * in use loads the list again. A search text takes precedence over the tabs, both in the query and
 * in the heading.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { listaDe, recurso } from '#core/http/consulta';
import { listaMeses } from '#core/models/mes';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { dayjs } from '#core/text/dayjs';
import { DiaCorrente } from '#core/text/dia-corrente';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import {
  type Aniversariante,
  AniversarianteService,
  agruparAniversariantes,
  semanaDe,
} from './aniversariante-service';

@Component({
  selector: 'app-aniversariantes',
  imports: [
    CustomSegmentComponent,
    DataMomentPipe,
    EsperaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    ReactiveFormsModule,
    SearchInputComponent,
    VazioComponent,
  ],
  templateUrl: './aniversariantes-page.html',
})
export class AniversariantesPage {
  private readonly aniversarianteService = inject(AniversarianteService);

  readonly titulo = input<string>();

  private readonly diaCorrente = inject(DiaCorrente);
  private readonly hoje = computed(() => dayjs(this.diaCorrente.hoje()));
  private readonly semana = computed(() => semanaDe(this.hoje()));
  protected readonly imagem = imagemDoTema('profissional/aniversario');
  protected readonly listaMes = listaMeses;
  /**
   * The values are compared as text in `label` and `consulta`, where whatever is neither 'mensal'
   * nor 'hoje' counts as the week.
   */
  protected readonly segmentOptions = [
    { value: 'hoje', label: 'Dia' },
    { value: 'semanal', label: 'Semana' },
    { value: 'mensal', label: 'Mês' },
  ];
  protected readonly aba = new FormControl('hoje', { nonNullable: true });
  /**
   * The control emits only on changes, so the signal needs the first value given to it.
   */
  protected readonly tab = toSignal(this.aba.valueChanges, { initialValue: this.aba.value });
  /**
   * Counts from 0, as `listaMeses` is indexed. It starts at the current month and later moves only
   * when it is set.
   */
  protected readonly mes = signal(this.hoje().month());
  protected readonly buscaTexto = signal('');
  protected readonly exibirSelecaoMes = signal(false);
  /**
   * Checks in the same order as `consulta`, so that the heading names what the list shows.
   */
  protected readonly label = computed(() => {
    if (this.buscaTexto()) return 'Resultados';
    if (this.tab() === 'mensal') return listaMeses[this.mes()].nome;
    return this.tab() === 'hoje' ? 'Hoje' : this.semana().nome;
  });
  /**
   * The params are the request itself. `consulta` reads its signals in this function, which is how
   * a new tab, month or search text leads to a new request; the stream then just groups the
   * answer.
   */
  protected readonly grupos = recurso({
    params: () => this.consulta(),
    stream: ({ params }) => params.pipe(map(agruparAniversariantes)),
  });
  /**
   * Counts people, not groups: two dates with three and one birthdays give 4.
   */
  protected readonly encontrados = computed(
    () => listaDe(this.grupos).flatMap(({ aniversariantes }) => aniversariantes).length,
  );

  constructor() {
    inject(EventLoggerService).log('aniversariantes');
  }

  /**
   * A search needs at least three letters after trimming. Shorter text sets the empty string,
   * which ends a running search and brings the tab's list back: "ana" searches, "an" doesn't.
   */
  protected buscar(texto: string): void {
    const termo = texto.trim();
    this.buscaTexto.set(termo.length > 2 ? termo : '');
  }

  private consulta(): Observable<Aniversariante[]> {
    if (this.buscaTexto())
      return this.aniversarianteService.buscarAniversariantesNome(this.buscaTexto());
    // The signal's January is 0, the service's is 1.
    if (this.tab() === 'mensal')
      return this.aniversarianteService.buscarAniversariantes(this.mes() + 1);
    // Today is asked as a list of one day, so it takes the same path as the eight days of the
    // week.
    return this.aniversarianteService.buscarNosDias(
      this.tab() === 'hoje' ? [this.hoje()] : this.semana().dias,
    );
  }
}
