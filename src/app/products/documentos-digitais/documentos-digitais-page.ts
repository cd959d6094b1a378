/*
 * Lists the documents of one contract, filters them by the search text and downloads the one
 * chosen. Product and contract come in as inputs; the product also decides the colours and the way
 * back. The list is computed from the inputs, the user's CPF and the search text, and the counter
 * from the list. Without a contract or a dental card the page leaves again as soon as it starts.
 */
import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ArchiveService } from '#core/cms/archive-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { TipoProdutoSeguradora } from '#core/models/tipo-produto-seguradora';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { acharCoisas } from '#core/text/acha';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { type ApoliceDeVida, type Documento, documentosDo } from './catalogo-de-documentos';
import { DocumentsService } from './documents-service';

/**
 * Unpacked so that the products can serve as computed keys in the table below.
 */
const { Vida, Patrimonial, DezeviZaude, Previdencia, Odonto } = TipoProdutoSeguradora;

/** The colours of each line, and the page to which "back" leads. */
const LINHAS: Partial<Record<number, { line: string; volta: string }>> = {
  [Vida]: { line: 'vida', volta: '/produtos/vida' },
  [Patrimonial]: { line: 'patrimonio', volta: '/produtos/ramos-elementares' },
  [DezeviZaude]: { line: 'saude', volta: '/produtos/saude-seguradora' },
  [Previdencia]: { line: 'previdencia', volta: '/produtos/previdencia' },
  [Odonto]: { line: 'odonto', volta: '/produtos/odonto' },
};

/** What the insurer can issue for one contract, as PDFs. */
@Component({
  selector: 'documentos-digitais',
  imports: [GenericHeaderComponent, IonContent, SearchInputComponent, VazioComponent],
  templateUrl: './documentos-digitais-page.html',
  host: { '[attr.line]': 'linha()?.line' },
})
export class DocumentosDigitaisPage implements OnInit {
  private readonly archiveService = inject(ArchiveService);
  private readonly avisoService = inject(AvisoService);
  /**
   * Read once, when the page is created. Without a user it is undefined, and documentosDo then
   * uses its default of ''.
   */
  private readonly cpf = inject(AuthService).currentUserValue?.usuario.cpf;
  private readonly documentsService = inject(DocumentsService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * May be text, as it is when it comes from a query string, so every use converts it with Number.
   */
  readonly tipoProduto = input<string | number>();
  /** The contract: a life policy, or the number of any other. */
  readonly params = input<ApoliceDeVida | string | number>();
  /** The card of a dental plan, for which the insurer issues nothing yet. */
  readonly codigo = input<string | number>();
  readonly defaultHref = input<string>();

  /**
   * A missing product becomes NaN, which finds no entry. The host then gets no `line` attribute.
   */
  protected readonly linha = computed(() => LINHAS[Number(this.tipoProduto())]);
  /**
   * An explicit `defaultHref` wins over the page of the line; the fixed path is for products
   * without an entry.
   */
  protected readonly volta = computed(
    () => this.defaultHref() ?? this.linha()?.volta ?? '/orbel/product',
  );
  protected readonly busca = signal('');
  /**
   * A numeric contract becomes a string first, because documentosDo tells contracts apart by
   * object or string. No contract gives an empty list. The search looks at the label alone, not at
   * the search fields.
   */
  protected readonly documentos = computed(() => {
    const params = this.params();
    if (!params) return [];
    const contrato = typeof params === 'number' ? String(params) : params;
    const todos = documentosDo(Number(this.tipoProduto()), contrato, this.cpf);
    return acharCoisas(this.busca(), todos, ({ name }) => [name]).achadas;
  });
  /**
   * Padded to two digits, with the plural from two upwards: 0 gives "00 resultado", 1 gives "01
   * resultado" and 12 gives "12 resultados". It counts what is left after the search.
   */
  protected readonly contagem = computed(() => {
    const total = this.documentos().length;
    return `${String(total).padStart(2, '0')} ${total > 1 ? 'resultados' : 'resultado'}`;
  });

  /**
   * Go back if no contract was given. That happens after a reload, which loses a life policy, and if a section
   * of the CMS opens this page.
   */
  ngOnInit(): void {
    // A dental card without a contract is enough to stay, and the list is then empty.
    if (this.params() ?? this.codigo()) return;
    // Neither call is awaited, so the way back does not wait for the notice to close.
    void this.avisoService.mostrar('Escolha de qual contrato você quer ver os documentos.');
    void this.navegacaoService.voltarPara(this.volta());
  }

  protected readonly baixar = umaVez(async (_: Documento['name'], search: Documento['search']) => {
    const documento = await aindaAqui(
      dadosOuNada(this.documentsService.getDocumentsPaperLess(search)),
    );
    // Three outcomes are told apart. A document is downloaded and opened; undefined is treated as
    // a failed request, with the advice to try again; null means that the contract has no such
    // document, so retrying is not suggested. Merging undefined and null would give the user the
    // wrong message.
    if (documento) {
      await this.archiveService.downloadOpenPdf(documento.url, 'documento');
    } else if (documento === undefined) {
      await this.modalService.showModalError(
        'Não foi possível baixar o documento. Tente novamente.',
      );
    } else {
      await this.modalService.presentModal({
        imagerUrl: 'assets/img/exclamacao-circle-dezeviz.svg',
        title: 'Documento Inexistente',
        description: 'Desculpe, esse documento não está disponível para este contrato.',
        actions: [{ label: 'Voltar', type: 'dismiss', color: 'primary' }],
      });
    }
  });
}
