/*
 * Loads the sections of one internal area and draws each as a tile, with a waiting component in
 * their place as long as there is no value. A section of the large size spans the whole row and
 * shows its description, and it gets the block style only if it also comes first. A tap hands a
 * copy of the section to `AreaSecaoAcoesService`, which carries out its action. The copy carries
 * the route of this page, so that the page opened next can lead back here.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { EventLoggerClickDirective } from '#core/device/event-logger-click-directive';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { recurso } from '#core/http/consulta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { TamanhoBlocoPlanoSaude } from '#core/models/tamanho-bloco-plano-saude';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { IconeAcessoComponent } from '#ui/display/icone-acesso/icone-acesso-component';

/** The services that the college lists for its students. */
@Component({
  selector: 'servicos-aluno',
  imports: [
    EsperaComponent,
    EventLoggerClickDirective,
    GenericHeaderComponent,
    IconeAcessoComponent,
    IonContent,
  ],
  template: `
    <generic-header type="actions" title="Meus Serviços" hasBack defaultHref="/faculdadevestra" />
    <ion-content>
      @if (secoes.hasValue()) {
        <div class="ui-tiles">
          @for (secao of secoes.value(); track $index) {
            @let grande = secao.tamanhoBlocoPlanoSaude === tamanhoGrande;
            <button
              type="button"
              class="ui-tile"
              [class.grande]="grande"
              [class.is-block]="grande && $first"
              [eventLoggerClick]="secao.eventLoggerClick"
              (click)="onAcaoSecao(secao)"
            >
              <app-icone-acesso [acesso]="secao" />
              <span>
                {{ secao.nome }}
                @if (grande) {
                  <span class="ui-small">{{ secao.descricaoBlocoPlanoSaude }}</span>
                }
              </span>
            </button>
          }
        </div>
      } @else {
        <app-espera forma="cartoes" [recurso]="secoes" [quantidade]="3" />
      }
    </ion-content>
  `,
  styles: `
    app-icone-acesso {
      --tamanho: 28px;
    }

    .grande {
      grid-column: 1 / -1;
    }

    .ui-small {
      display: block;
    }
  `,
  host: { line: 'faculdade' },
})
export class ServicosAlunoPage extends ScreenViewPage {
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly areaSecaoService = inject(AreaSecaoService);

  /**
   * The template can't reach an imported enum, so the value it compares with is kept in a field.
   */
  protected readonly tamanhoGrande = TamanhoBlocoPlanoSaude.Grande;
  /**
   * The template asks `hasValue()` before it reads `value()`, because reading the value of a
   * resource that has failed throws.
   */
  protected readonly secoes = recurso({
    stream: () => this.areaSecaoService.obterSecoesHome(AreaInternaApp.SERVICOS_FACULDADE_VESTRA),
  });

  constructor() {
    super();
    this.registrerScreenView('servicos_aluno_FV');
  }

  /**
   * Works on copies, so the section held by the resource stays as it was loaded. The other route
   * options are kept, but `queryParams` is replaced as a whole: options with a `state` and a
   * `contrato` parameter keep the `state` and lose `contrato`. A section without route options
   * gets an object with `queryParams` alone.
   */
  protected onAcaoSecao(secao: Secao): void {
    // `AcaoEnvioArquivoService`, for one, reads `defaultHref` from here and passes it on to its
    // page. The path must therefore match the route of this page.
    const queryParams = { defaultHref: '/faculdadevestra/servicos-aluno' };
    void this.areaSecaoAcoesService.onAcaoSecao({
      ...secao,
      rotaOpcoes: { ...secao.rotaOpcoes, queryParams },
    });
  }
}
