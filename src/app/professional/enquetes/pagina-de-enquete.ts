import { Directive, type ResourceRef, inject, input } from '@angular/core';
import { tap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { Enquete } from './enquete';
import { EnquetesService } from './enquetes-service';

/** What the pages of one poll are given, and pass on to each other. */
@Directive()
export abstract class PaginaDeEnquete {
  protected readonly enquetesService = inject(EnquetesService);
  protected readonly navegacaoService = inject(NavegacaoService);

  readonly id = input.required<string>();
  readonly secaoBaseHref = input<string>();
  readonly areaApp = input<string | number>();
  readonly redirecionarParaSorteioAposFinalizar = input<string | number>();

  protected abrir(pagina: 'detalhes' | 'perguntas' | 'respondida', replaceUrl = false): void {
    void this.navegacaoService.avancar(['/professional/enquetes/enquete', this.id(), pagina], {
      replaceUrl,
      queryParams: {
        secaoBaseHref: this.secaoBaseHref(),
        areaApp: this.areaApp(),
        redirecionarParaSorteioAposFinalizar: this.redirecionarParaSorteioAposFinalizar(),
      },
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
}
