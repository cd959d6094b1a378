import { Directive, type ResourceRef, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { tap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { Enquete } from './enquete';
import { EnquetesService } from './enquetes-service';

/** Base of the pages of one poll. They pass these inputs on to each other. */
@Directive()
export abstract class PaginaDeEnquete {
  private readonly router = inject(Router);
  protected readonly enquetesService = inject(EnquetesService);
  protected readonly navegacaoService = inject(NavegacaoService);

  readonly id = input.required<string>();
  readonly secaoBaseHref = input<string>();
  readonly areaApp = input<string | number>();
  readonly redirecionarParaSorteioAposFinalizar = input<string | number>();

  private readonly dados = computed(() => ({
    secaoBaseHref: this.secaoBaseHref(),
    areaApp: this.areaApp(),
    redirecionarParaSorteioAposFinalizar: this.redirecionarParaSorteioAposFinalizar(),
  }));
  /**
   * The URLs of `lista` and `detalhes`. After a reload there is no page below, and "back" leads to one of
   * these.
   */
  protected readonly lista = computed(() =>
    this.comQuery('/professional/enquetes', {
      defaultHref: this.secaoBaseHref(),
      areaApp: this.areaApp(),
    }),
  );
  protected readonly detalhes = computed(() =>
    this.comQuery(`/professional/enquetes/enquete/${this.id()}/detalhes`, this.dados()),
  );

  protected abrir(pagina: 'detalhes' | 'perguntas' | 'respondida', replaceUrl = false): void {
    void this.navegacaoService.avancar(['/professional/enquetes/enquete', this.id(), pagina], {
      replaceUrl,
      queryParams: this.dados(),
    });
  }

  protected carregar(): ResourceRef<Enquete | undefined> {
    return recurso({
      params: () => Number(this.id()),
      stream: ({ params }) =>
        soDados(this.enquetesService.obterEnquete(params)).pipe(
          tap(({ perguntas, respondida }) => {
            // Without questions the next page would thank the doctor for answering them.
            if (!perguntas?.length && !respondida) throw new Error('A enquete veio sem perguntas');
          }),
        ),
    });
  }

  private comQuery(rota: string, queryParams: object): string {
    return this.router.createUrlTree([rota], { queryParams }).toString();
  }
}
