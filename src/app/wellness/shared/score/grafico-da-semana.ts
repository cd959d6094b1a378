/*
 * Turns a title and a way of reading one day, both given by a subclass, into a single metric. That
 * metric fills the small chart through a resource and is also handed to the enlarged chart, so
 * both measure the same thing.
 */
import { Directive, ElementRef, type Signal, computed, inject, input } from '@angular/core';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { JanelasDoGraficoService } from '../charts/janelas-do-grafico-service';
import { PeriodoHelper } from '../charts/periodo-helper';
import { BemEstarApiService } from '../gateway/bem-estar-api-service';
import type { PontuacaoSaude } from '../gateway/modelos';
import { MetricaDePontuacao } from './metrica-de-pontuacao';

/** Base of the score charts, which load the last seven days by themselves. */
@Directive()
export abstract class GraficoDaSemana {
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly janelas = inject(JanelasDoGraficoService);
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly titulo = input<string>();

  protected abstract readonly comZoom: Signal<boolean>;
  protected abstract tituloDoZoom(): string;
  protected abstract valor(dia: PontuacaoSaude): number | undefined;

  /**
   * A signal read by tituloDoZoom rebuilds the metric. One read by valor does not, because the
   * arrow runs later, inside the metric.
   */
  protected readonly metrica = computed(
    () => new MetricaDePontuacao(this.bemEstarApi, this.tituloDoZoom(), (dia) => this.valor(dia)),
  );
  protected readonly dias = recurso({
    params: this.metrica,
    stream: ({ params: metrica }) => {
      // A new period for each load keeps values of an earlier load out. The values are read back
      // from semana after atualizar emits; what it emits is ignored.
      const semana = PeriodoHelper.newUltimaSemana();
      return metrica.atualizar(semana).pipe(map(() => semana.getValues()));
    },
  });

  onRefresh(): void {
    this.dias.reload();
  }

  abrirModalExpandirGrafico(): void {
    // The enlarged chart opens outside the page, whose `categoria` sets the colours: pass the `categoria` on.
    const categoria = this.elemento.closest('[categoria]')?.getAttribute('categoria') ?? undefined;
    void this.janelas.expandir({ metrica: this.metrica(), categoria });
  }
}
