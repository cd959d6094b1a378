import { Directive, type ResourceRef, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { tap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { Enquete } from './enquete';
import { EnquetesService } from './enquetes-service';

/** What the pages of one poll are given, and pass on to each other. */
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
  /** Both are where "back" leads after a reload, which leaves nothing beneath the page. */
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
            // Else nothing would be left to answer, and the doctor thanked for it.
            if (!perguntas?.length && !respondida) throw new Error('A enquete veio sem perguntas');
          }),
        ),
    });
  }

  private comQuery(rota: string, queryParams: object): string {
    return this.router.createUrlTree([rota], { queryParams }).toString();
  }
}
