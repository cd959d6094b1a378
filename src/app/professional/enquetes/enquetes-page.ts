/*
 * Lists the polls of one section and opens the details of the one tapped. Two requests run in
 * sequence: the first finds the section for the area, the second loads that section's polls. The
 * section is also kept in a signal, because the header shows its name. The inputs that describe
 * where the page was opened from travel on to the poll's pages, which use them to build the way
 * back here.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map, of, switchMap, tap } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { OrbelInfoCardComponent } from '#ui/display/widgets/orbel-info-card/orbel-info-card-component';
import type { Enquete } from './enquete';
import { EnquetesService } from './enquetes-service';

const FUNCIONALIDADE_ENQUETES = 76;

@Component({
  selector: 'app-enquetes',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IllustrationSymbolPipe,
    IonContent,
    OrbelInfoCardComponent,
    VazioComponent,
  ],
  template: `
    <generic-header
      hasBack
      type="title"
      [title]="secao()?.nome || titulo() || 'Enquetes'"
      [defaultHref]="defaultHref() || '/orbel/professional'"
    />
    <ion-content>
      @if (enquetes.hasValue()) {
        <div class="ui-section">
          @for (enquete of enquetes.value(); track enquete.id) {
            <orbel-info-card
              exibeDescricao
              [info]="{
                categoria: enquete.respondida ? 'Respondida' : '',
                titulo: enquete.titulo,
                descricao: enquete.apresentacao,
                imagem: enquete.imagem,
              }"
              (click)="abrir(enquete)"
            />
          } @empty {
            <app-vazio
              titulo="Não há enquetes em aberto no momento."
              [imagem]="'alert' | illustrationSymbol: 'sm'"
            />
          }
        </div>
      } @else {
        <app-espera [recurso]="enquetes" />
      }
    </ion-content>
  `,
})
export class EnquetesPage {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly enquetesService = inject(EnquetesService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly defaultHref = input<string>();
  readonly areaApp = input<string | number>();
  readonly titulo = input<string>();

  /** The cooperative's section of polls, which gives the page its name. */
  protected readonly secao = signal<Secao | undefined>(undefined);
  /**
   * Without `areaApp` the professional area is used. A missing list of sections is an error, while
   * an empty one is a valid answer that ends in an empty list of polls.
   */
  protected readonly enquetes = recurso({
    params: () => Number(this.areaApp() ?? AreaInternaApp.PROFISSIONAL) as AreaInternaApp,
    stream: ({ params }) =>
      this.areaSecaoService.obterSecoesPorTipoFuncionalidade(FUNCIONALIDADE_ENQUETES, params).pipe(
        map((secoes) => {
          if (!secoes) throw new Error('Não foi possível carregar as seções');
          // Only the first section counts. For an empty list this is undefined, and no second
          // request is made.
          return secoes.at(0);
        }),
        tap((secao) => this.secao.set(secao)),
        switchMap((secao) =>
          secao?.id
            ? this.enquetesService.obterEnquetesPorSecao(secao.id).pipe(map(exigirLista))
            : of([]),
        ),
      ),
  });

  constructor() {
    // A poll answered in the meantime has a new `respondida`, which decides whether its card says
    // "Respondida".
    aoVoltar(() => this.enquetes.reload());
  }

  /**
   * `defaultHref` changes its name to `secaoBaseHref` on the way out, and `lista` in
   * `PaginaDeEnquete` turns it back into `defaultHref` when it builds the URL of this page.
   */
  protected abrir({ id }: Enquete): void {
    void this.navegacaoService.avancar(['/professional/enquetes/enquete', id, 'detalhes'], {
      queryParams: { secaoBaseHref: this.defaultHref(), areaApp: this.areaApp() },
    });
  }
}
