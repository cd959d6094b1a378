/*
 * Collects a request's documents and lets the step pass once the back end has no objection to
 * them. The basis is `anexadas`, the category numbers of the fields that hold a file. It decides
 * whether the FDA number is shown, which kinds `podeSeguir` asks about, and when earlier
 * objections are dropped. The answers end up in `mensagens`, which the template lists and which
 * must be empty to go on.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { dadosDe } from '#core/http/dados-da-resposta';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { aoChegar, pedir } from '../../shared/campos';
import { Documentos } from '../../shared/documentos/documentos';
import { DocumentosComponent } from '../../shared/documentos/documentos-component';
import { NotasDosDocumentosComponent } from '../../shared/documentos/notas-dos-documentos-component';
import type { TipoProcedimento } from '../../shared/reembolso';
import { CATEGORIAS_CONFERIDAS, ReembolsoService } from '../reembolso-service';
import { TipoDocumentoAnexo } from '../tipo-documento-anexo';

/**
 * The documents of a request, the number that an import protocol needs, and what the back end finds wrong with
 * them.
 */
@Component({
  selector: 'app-passo-documentos',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    DocumentosComponent,
    NotasDosDocumentosComponent,
    ReactiveFormsModule,
    TextoRicoComponent,
  ],
  template: `
    <app-notas-dos-documentos [link]="tipo()?.linkDocumentosNecessarios" />
    @if (informacao()) {
      <app-texto-rico class="ui-small ui-muted" [html]="informacao()" />
    }
    <app-documentos [campos]="documentos().campos()" [formatos]="['jpg', 'jpeg', 'png', 'pdf']" />
    @if (temFda()) {
      <custom-input
        label="Número da FDA ou do protocolo"
        maxlength="40"
        [formControl]="numeroFDA()"
      />
    }
    @for (mensagem of mensagens(); track $index) {
      <aviso-de-falha class="is-error">{{ mensagem }}</aviso-de-falha>
    }
  `,
  host: { class: 'ui-stack' },
})
export class PassoDocumentosComponent {
  private readonly service = inject(ReembolsoService);

  readonly tipo = input.required<TipoProcedimento | null>();
  readonly documentos = input.required<Documentos>();
  readonly numeroFDA = input.required<FormControl<string | null>>();
  /** HTML. */
  readonly informacao = input<string>();

  /**
   * A field counts once it holds at least one file; one without a category is listed as 0.
   */
  private readonly anexadas = computed(() =>
    this.documentos()
      .campos()
      .filter(({ controle }) => acompanhar(controle).value?.length)
      .map(({ categoriaAnexo }) => Number(categoriaAnexo ?? 0)),
  );
  protected readonly temFda = computed(() =>
    this.anexadas().includes(TipoDocumentoAnexo.FDAProtocolo),
  );
  /**
   * Writable, because `podeSeguir` puts the objections here. When `anexadas` changes, the
   * computation brings back the empty list, so no objection outlives the documents it was about.
   */
  protected readonly mensagens = linkedSignal({
    source: () => this.anexadas().join(),
    computation: (): string[] => [],
  });

  constructor() {
    aoChegar(
      () => ({ pedido: this.temFda() }),
      ({ pedido }) => pedir(this.numeroFDA(), pedido),
    );
  }

  async podeSeguir(): Promise<boolean> {
    // A kind without an entry in CATEGORIAS_CONFERIDAS becomes an empty array, which `flatMap`
    // drops. If just such kinds are attached, no request is made and the step passes.
    const categorias = this.anexadas().flatMap(
      (categoria) => CATEGORIAS_CONFERIDAS[categoria] ?? [],
    );
    // The kinds are checked in parallel, one request for each. Should one of these promises
    // reject, the whole wait rejects and `mensagens` keeps its earlier content.
    const respostas = await Promise.all(
      categorias.map((categoria) =>
        dadosDe(this.service.postValidacaoAnexo(categoria, '1', this.tipo()?.codigo ?? '')),
      ),
    );
    // An answer may be null, and its entries may be texts or objects. From ["A", { mensagem: "B"
    // }], null and [{}] this keeps "A" and "B"; whatever has no text is left out.
    const textos = respostas
      .flat()
      .flatMap((aviso) => (typeof aviso === 'string' ? aviso : aviso?.mensagem) || []);
    // Several kinds may bring the same objection; the Set shows it once, at its first place.
    this.mensagens.set([...new Set(textos)]);
    return !this.mensagens().length;
  }
}
