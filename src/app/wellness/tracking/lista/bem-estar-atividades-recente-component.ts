import { Component, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { dayjs } from '#core/text/dayjs';
import { lerDia } from '#core/text/dia';
import { StringUtils } from '#core/text/string-utils';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { listaPorToken } from '../../shared/gateway/lista-por-token';
import type { Atividade } from '../../shared/gateway/modelos';
import { AtividadeService } from '../atividade/atividade-service';
import { BemEstarActivityFeedCardUserComponent } from './bem-estar-activity-feed-card-user-component';

/** The member's activities of a range, by month, the newest month first. */
@Component({
  selector: 'zad-iziro-atividades-recente',
  imports: [
    BemEstarActivityFeedCardUserComponent,
    CarregandoComponent,
    FalhaComponent,
    FimDaListaComponent,
    VazioComponent,
  ],
  templateUrl: './bem-estar-atividades-recente-component.html',
  styles: ':host { display: grid; gap: var(--space-6); }',
})
export class BemEstarAtividadesRecenteComponent {
  private readonly atividadeService = inject(AtividadeService);
  private readonly store = inject(BemEstarStore);

  readonly dataInicio = input('');
  readonly dataFim = input('');
  readonly permitirInfinityScroll = input(true);
  readonly emptyMensagem = input('Suas atividades dos últimos dias aparecerão aqui');

  protected readonly lista = listaPorToken<Atividade, { de: string; ate: string }>({
    params: () => ({ de: this.dataInicio(), ate: this.dataFim() }),
    ler: (pagina, { de, ate }) => this.atividadeService.getAtividadesPorDataPagina(de, ate, pagina),
  });

  protected readonly meses = computed(() => {
    const mesDe = ({ dataAtividade }: Atividade) => lerDia(dataAtividade)?.slice(0, 7) ?? '';
    const todas = this.lista.atuais();
    return [...new Set(todas.map(mesDe))]
      .sort()
      .reverse()
      .map((chave) => ({
        chave,
        titulo: chave
          ? StringUtils.comMaiuscula(dayjs(`${chave}-15`).format('MMMM, YYYY'))
          : 'Sem data',
        atividades: todas.filter((atividade) => mesDe(atividade) === chave),
      }));
  });

  constructor() {
    inject(EventLoggerService).logPageView('lista-atividades');
    this.store
      .select('lastUpdatedDate')
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => this.iniciarBusca());
    this.store
      .select('ultimaAtividadeRemovida')
      .pipe(takeUntilDestroyed())
      .subscribe((removida) =>
        this.lista.value.update((todas) => todas.filter(({ id }) => id !== removida?.id)),
      );
    this.store
      .select('ultimaAtividadeAtualizada')
      .pipe(takeUntilDestroyed())
      .subscribe((nova) =>
        this.lista.value.update((todas) =>
          todas.map((atual) => (nova && nova.id === atual.id ? nova : atual)),
        ),
      );
  }

  iniciarBusca(): void {
    this.lista.reload();
  }
}
