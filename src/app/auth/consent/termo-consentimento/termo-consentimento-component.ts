/*
 * Flattens the term's segments into lines for the template and keeps at most one piece open. The
 * open state lives in the `aberto` field of the segments received, so whoever holds the same
 * objects sees it change. Both the start and each tap go through `abrir`.
 */
import { Component, type OnInit, computed, input } from '@angular/core';

import type { SegmentoTermo } from '#core/models/termo-consentimento';
import { ExpandPlusCardComponent } from '#ui/display/cards/expand-plus-card/expand-plus-card-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';

/**
 * Holds either a group's title or a segment that can be opened, not both.
 */
interface Linha {
  /** The title of the segments that follow. */
  grupo?: string | null;
  segmento?: SegmentoTermo;
}

/** The text of the insurer's term, one piece of it open at a time. */
@Component({
  selector: 'termo-consentimento',
  imports: [ExpandPlusCardComponent, TextoRicoComponent],
  templateUrl: './termo-consentimento-component.html',
  styleUrl: './termo-consentimento-component.scss',
  host: { class: 'ui-list' },
})
export class TermoConsentimentoComponent implements OnInit {
  readonly segmentos = input<SegmentoTermo[] | null>();

  /**
   * A segment with parts becomes a title line followed by its parts: a group with A and B, then C,
   * gives four lines. Only one level of nesting is unfolded.
   */
  protected readonly linhas = computed(() =>
    (this.segmentos() ?? []).flatMap((segmento): Linha[] =>
      segmento.segmentos?.length
        ? [{ grupo: segmento.titulo }, ...segmento.segmentos.map((parte) => ({ segmento: parte }))]
        : [{ segmento }],
    ),
  );

  ngOnInit(): void {
    // The first line may be a title, so the first one with a segment is taken. This runs once:
    // segments set later don't get their first piece opened.
    this.abrir(this.linhas().find(({ segmento }) => segmento)?.segmento);
  }

  protected alternar(segmento: SegmentoTermo): void {
    this.abrir(segmento.aberto ? undefined : segmento);
  }

  /**
   * Writes to every segment, which closes the one that was open; undefined closes them all.
   * Segments are told apart by identity, so equal titles do no harm.
   */
  private abrir(aberto: SegmentoTermo | undefined): void {
    for (const { segmento } of this.linhas()) if (segmento) segmento.aberto = segmento === aberto;
  }
}
