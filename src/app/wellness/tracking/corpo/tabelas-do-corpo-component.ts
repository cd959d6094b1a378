/*
 * Loads the records of the metrics in `graficos`, shows them in tables and deletes the ones the
 * member marks. `series` holds what was read, `ocultos` what has been taken away since, and
 * `tabelas` the difference. A deletion goes from `removerSelecionados` through a question to
 * `remover`, which hides the records at once and starts a delayed `apagar`. Until then the member
 * can undo it; afterwards, records whose deletion wasn't confirmed return to the tables.
 */
import { Component, computed, inject, input, linkedSignal, model, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { firstValueFrom, forkJoin, map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { EncerramentoService } from '#core/session/encerramento-service';
import { emPartes } from '#core/state/em-partes';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { SegurarDirective } from '#ui/controls/segurar/segurar-directive';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { PeriodoHelper } from '../../shared/charts/periodo-helper';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { linkProprio } from '../../shared/gateway/modelos';
import { JanelasService } from '../shared/janelas-service';
import { MetricaDoCorpo, type RegistroDoCorpo } from './metricas-corpo';

/**
 * In ms. The notice with the button to undo stays for four seconds; the records are deleted one second later.
 */
const ESPERA_PARA_APAGAR = 5000;

/**
 * Caps the names listed in the question. With 11 names, the first eight are written out and `e
 * mais 3` stands for the rest.
 */
const NOMES_NA_PERGUNTA = 8;

/**
 * The key is the metric object itself, so the rows drawn so far are found again only if a later
 * `graficos` holds the same instance.
 */
type Partes = Map<MetricaDoCorpo, ReturnType<typeof emPartes<RegistroDoCorpo>>>;

/** The records of a group of body values, where they can be deleted. */
@Component({
  selector: 'zad-iziro-tabelas-do-corpo',
  imports: [EsperaComponent, IonCheckbox, SegurarDirective, VazioComponent],
  templateUrl: './tabelas-do-corpo-component.html',
  styles: `
    :host {
      display: grid;
      gap: var(--space-6);
    }
    h2 {
      flex: 1;
    }
  `,
})
export class TabelasDoCorpoComponent {
  private readonly aviso = inject(AvisoService);
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly encerramentoService = inject(EncerramentoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly janelas = inject(JanelasService);
  private readonly modalService = inject(ModalService);
  private readonly store = inject(BemEstarStore);

  readonly graficos = input.required<{ metrica: MetricaDoCorpo; dias: PeriodoHelper }[]>();
  readonly modoExclusao = model(false);

  /** The marked records. They are compared by their URLs, because one record may stand in several tables. */
  private readonly selecionados = linkedSignal({
    source: this.modoExclusao,
    computation: (): RegistroDoCorpo[] => [],
  });
  /**
   * Records stay in here after a successful deletion, so they can't reappear from a `series` that
   * was read before it.
   */
  private readonly ocultos = signal<RegistroDoCorpo[]>([]);
  protected readonly series = recurso({
    params: this.graficos,
    // `forkJoin` gives its list once all the metrics have been read, and an error in one of them
    // fails the whole load.
    stream: ({ params }) =>
      forkJoin(
        params.map(({ metrica, dias }) =>
          metrica.metodoBusca(dias).pipe(
            map((lidos) => ({
              metrica,
              registros: lidos.filter(
                (registro) => dias.hasValue(registro.data ?? '') && metrica.texto(registro),
              ),
            })),
          ),
        ),
      ),
  });
  protected readonly tabelas = computed(() =>
    (this.series.value() ?? [])
      .map(({ metrica, registros }) => ({ metrica, registros: sem(registros, this.ocultos()) }))
      .filter(({ registros }) => registros.length),
  );

  /**
   * The rows that are drawn so far, for each table: drawing years of daily values at once takes seconds. After
   * a new load the same number of rows is shown.
   */
  private readonly partes = linkedSignal<readonly { metrica: MetricaDoCorpo }[], Partes>({
    source: this.graficos,
    computation: (graficos, antes) =>
      new Map(
        graficos.map(({ metrica }) => [
          metrica,
          antes?.value.get(metrica) ?? this.emPartes(metrica),
        ]),
      ),
  });

  /** One record may hold values of several tables: the question names them all. */
  async removerSelecionados(): Promise<void> {
    const registros = this.selecionados();
    if (!registros.length) return;
    // A record shown in two tables gives two names. Rows of the `imc` table give none, though
    // their records are still deleted.
    const nomes = this.tabelas()
      .filter(({ metrica }) => metrica.campo !== 'imc')
      .flatMap(({ metrica, registros: daTabela }) =>
        daTabela
          .filter((registro) => this.selecionado(registro))
          .map(({ data }) => `${metrica.titulo} de ${data}`),
      );
    // With five names this is -3, and the line with the remainder is left out.
    const restantes = nomes.length - NOMES_NA_PERGUNTA;
    await confirmar(
      this.modalService,
      {
        title: 'Excluir medidas',
        description: [
          'Serão excluídos:',
          ...nomes.slice(0, NOMES_NA_PERGUNTA),
          ...(restantes > 0 ? [`e mais ${restantes}`] : []),
        ].join('<br>'),
        nao: 'Cancelar',
        sim: { label: 'Excluir', color: 'danger' },
        curtos: true,
      },
      () => this.remover(registros),
    );
  }

  private remover(registros: RegistroDoCorpo[]): void {
    this.selecionados.set([]);
    this.ocultos.update((ocultos) => [...ocultos, ...registros]);
    // Both the timer and the end of the session may call `apagar`. The promise is kept here so
    // that a second call gets the first one's result and the requests go out once.
    let envio: Promise<void> | undefined;
    const apagar = () => {
      clearTimeout(espera);
      return (envio ??= this.apagar(registros).finally(esquecer));
    };
    // The records are deleted even if the member leaves the page first.
    const espera = setTimeout(apagar, ESPERA_PARA_APAGAR);
    // `esquecer` withdraws this registration when the deletion has finished or is undone.
    // Otherwise the end of the session could still delete records that the member has restored.
    const esquecer = this.fimDeSessao.antes(apagar);
    void this.janelas.avisarComAcao('Registro de medida apagado', 'DESFAZER', () => {
      clearTimeout(espera);
      esquecer();
      this.ocultos.update((ocultos) => sem(ocultos, registros));
    });
  }

  protected partesDe(metrica: MetricaDoCorpo) {
    return this.partes().get(metrica);
  }

  private emPartes(metrica: MetricaDoCorpo) {
    // A signal, so the rows follow each reload and each hidden record. A metric whose table has
    // disappeared gives an empty list.
    const registros = computed(
      () => this.tabelas().find((uma) => uma.metrica === metrica)?.registros ?? [],
    );
    return emPartes(registros, () => metrica);
  }

  protected selecionado(registro: RegistroDoCorpo): boolean {
    return !sem([registro], this.selecionados()).length;
  }

  protected marcar(registro: RegistroDoCorpo, marcado: boolean): void {
    // The record is taken out before it is added, so marking it twice, even from two tables,
    // leaves one entry.
    this.selecionados.update((atuais) => [
      ...sem(atuais, [registro]),
      ...(marcado ? [registro] : []),
    ]);
  }

  private async apagar(registros: RegistroDoCorpo[]): Promise<void> {
    const mesmaSessao = this.fimDeSessao.marcar();
    // A failed request becomes null, so it neither stops the others nor rejects the whole.
    const respostas = await Promise.all(
      registros.map((registro) =>
        firstValueFrom(this.bemEstarApi.deleteRecurso(registro, 'true')).catch(() => null),
      ),
    );
    // `Promise.all` keeps the order, so an answer and its record share an index. If only the
    // second of three requests fails, only the second record is kept. An answer with notifications
    // counts as not deleted.
    const mantidos = registros.filter(
      (_, indice) => !respostas[indice] || respostas[indice].hasNotifications,
    );
    // The answers may arrive after their session has ended; then the tables and the store are left
    // alone.
    if (!mesmaSessao()) return;
    this.ocultos.update((ocultos) => sem(ocultos, mantidos));
    this.store.setState({ lastUpdatedDate: new Date() });
    // During a log-out, the message would appear on the log-in page, for the next member.
    if (mantidos.length && !this.encerramentoService.encerrando)
      await this.aviso.mostrar(
        'Não foi possível confirmar a exclusão. Confira as suas medidas.',
        5000,
        'danger',
      );
  }
}

/**
 * Compares by URL, not by object identity, so copies of one record read for different metrics
 * count as the same.
 */
function sem(registros: RegistroDoCorpo[], outros: RegistroDoCorpo[]): RegistroDoCorpo[] {
  const enderecos = new Set(outros.map((outro) => linkProprio(outro)));
  return registros.filter((registro) => !enderecos.has(linkProprio(registro)));
}
