import { Service } from '@angular/core';

import { textoDeHtml } from '#core/text/texto-de-html';

/** How long the window waits for the page to say it itself, in ms. */
const ESPERA = 300;
/** What a page asked for at once fails at about the same time. */
const MESMA_FALHA = 1500;

interface Falha {
  /** Why, where the back end says so. */
  motivo: string;
  /** Only something to show was asked for: nothing that the member did is lost. */
  leitura: boolean;
  /** What the one who asked catches. */
  erro?: unknown;
}

/**
 * Failures that the general window is about to tell. Whatever tells one in its own place takes it over, so
 * that the member hears of it once, and always of the reason.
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

  /** Takes over the failures whose reason is in this text, which the member reads in its place. */
  assumir(texto: string): void {
    this.ditaEm = performance.now();
    this.dito = textoDeHtml(texto);
    for (const falha of this.esperando) {
      if (this.dito.includes(falha.motivo)) this.esperando.delete(falha);
    }
  }

  /** For whoever has another answer to show: nobody misses anything. */
  dispensar(erro: unknown): void {
    for (const falha of this.esperando) {
      if (falha.erro === erro) this.esperando.delete(falha);
    }
  }
}
