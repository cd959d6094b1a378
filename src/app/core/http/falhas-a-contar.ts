import { Service } from '@angular/core';

import { textoDeHtml } from '#core/text/texto-de-html';

/** In ms. The general error window waits this long for the page to report the failure itself. */
const ESPERA = 300;
/** In ms. The requests that a page sends together fail at about the same time: the member is told once. */
const MESMA_FALHA = 1500;

interface Falha {
  /** The back end's reason, if it gives one. */
  motivo: string;
  /** The request only read data, so nothing that the member did is lost. */
  leitura: boolean;
  /** The error that the caller of the request catches. */
  erro?: unknown;
}

/**
 * Failures that the general error window is about to show. Pages, messages and windows that report a failure
 * themselves take it over from here. So the member is told once, and always with the reason.
 */
@Service()
export class FalhasAContar {
  private readonly esperando = new Set<Falha>();
  private dito = '';
  private ditaEm = -Infinity;

  anunciar(falha: Falha, contar: () => void): void {
    const anunciada = { ...falha, motivo: textoDeHtml(falha.motivo) };
    const jaDita = performance.now() - this.ditaEm < MESMA_FALHA;
    if (anunciada.leitura && jaDita && this.dito.includes(anunciada.motivo)) return;
    this.esperando.add(anunciada);
    setTimeout(() => {
      if (this.esperando.delete(anunciada)) contar();
    }, ESPERA);
  }

  /**
   * Takes over the failures whose reason is part of `texto`, which the member reads instead of the error
   * window.
   */
  assumir(texto: string): void {
    this.ditaEm = performance.now();
    this.dito = textoDeHtml(texto);
    for (const falha of this.esperando) {
      if (this.dito.includes(falha.motivo)) this.esperando.delete(falha);
    }
  }

  /** Drops a failure that the member need not know of, because the caller has other data to show. */
  dispensar(erro: unknown): void {
    for (const falha of this.esperando) {
      if (falha.erro === erro) this.esperando.delete(falha);
    }
  }
}
