/*
 * Lists a person's activities under month headings, the latest month first. `listaPorToken` reads
 * the activities page by page, and `meses` groups whatever has been loaded so far. The request
 * depends on the person and on whether that person is a friend, so a new friendship or the end of
 * one starts the list afresh. The friendship's status is held steady while a change is under way,
 * which avoids a reload in between.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import { lerData } from '#core/text/dayjs';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { BemEstarApiService } from '../../../shared/gateway/bem-estar-api-service';
import { Atividade, type IdRecurso } from '../../../shared/gateway/modelos';
import { UsuarioSocial } from '../../../usuario-social';
import { AmigoService, Amizade } from '../../amigo-service';
import { BemEstarActivityFeedCardComponent } from '../../feed/activity-feed-card/bem-estar-activity-feed-card-component';
import { listaPorToken } from '../../../shared/gateway/lista-por-token';

/** A person's activities, month by month. */
@Component({
  selector: 'zad-iziro-atividades-amigo-recente',
  imports: [BemEstarActivityFeedCardComponent, EstadoDaListaComponent, VazioComponent],
  template: `
    @for (mes of meses(); track mes.titulo) {
      <h3>{{ mes.titulo }}</h3>
      @for (atividade of mes.atividades; track atividade.id) {
        <zad-iziro-activity-feed-card [model]="atividade" [nome]="pessoa().name" />
      }
    }
    <app-estado-da-lista forma="cartoes" [lista]="lista">
      <app-vazio imagem="assets/icon/shoe-3.svg" [titulo]="emptyMensagem()" />
    </app-estado-da-lista>
  `,
  styles: 'h3::first-letter { text-transform: uppercase }',
  host: { class: 'ui-section' },
})
export class BemEstarAtividadesAmigoRecenteComponent {
  private readonly amigoService = inject(AmigoService);
  private readonly bemEstarApi = inject(BemEstarApiService);

  readonly pessoa = input.required<UsuarioSocial>();
  readonly emptyMensagem = input('Suas atividades dos últimos dias aparecerão aqui');

  /** The friendship's status. While a change is being sent, it stays the old one. */
  private readonly amizade = linkedSignal<number, number>({
    source: () => this.amigoService.statusDe(this.pessoa()),
    // Going from `Amigo` to `Mudando` and back to `Amigo` yields `Amigo` three times, so `amigo`
    // never flips and the list isn't read again. If the first status seen is already `Mudando`,
    // there is no earlier value and it is kept as it is, which counts as not a friend.
    computation: (status, antes) =>
      status === Amizade.Mudando ? (antes?.value ?? status) : status,
  });
  private readonly amigo = computed(() => this.amizade() === Amizade.Amigo);
  /** `amigo` makes the list load again when the friendship changes: friends see more activities. */
  protected readonly lista = listaPorToken<Atividade, { id: IdRecurso; amigo: boolean }>({
    params: () => ({ id: this.pessoa().id, amigo: this.amigo() }),
    // `amigo` isn't sent: it is part of `params` just to make the list depend on it.
    ler: (pagina, { id }) => this.bemEstarApi.getAtividadesAmigo(id, '', '', pagina),
  });
  /**
   * Runs over the complete loaded list each time it changes, so a month split across two pages
   * still gets one heading. The arrays it pushes to are created in the same run, so the list's own
   * value isn't modified.
   */
  protected readonly meses = computed(() => {
    const meses = new Map<string, { titulo: string; atividades: Atividade[] }>();
    for (const atividade of this.lista.value()) {
      // The format has to match the text of `dataAtividade`, where the day comes first; the groups
      // and headings rest on this reading.
      const dia = lerData(atividade.dataAtividade, 'DD/MM/YYYY');
      // Year and month form the key, so the same month of two different years stays apart.
      const mes = meses.get(dia.format('YYYYMM')) ?? {
        titulo: dia.format('MMMM, YYYY'),
        atividades: [],
      };
      mes.atividades.push(atividade);
      meses.set(dia.format('YYYYMM'), mes);
    }
    // The year leads the key and the month has two digits, so comparing text equals comparing
    // time: a January sorts above the December before it. Within a month the activities keep the
    // order in which the list holds them.
    return [...meses].sort(([a], [b]) => b.localeCompare(a)).map(([, mes]) => mes);
  });

  constructor() {
    inject(EventLoggerService).logPageView('lista-atividades');
  }
}
