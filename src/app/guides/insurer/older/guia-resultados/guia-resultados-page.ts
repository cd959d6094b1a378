import { Component, DestroyRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { listaPaginada } from '#core/http/lista-paginada';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SemBuscaComponent } from '../../sem-busca-component';
import { GuiaMedicoDezevizStorage } from '../guia-medico-dezeviz-storage';
import { GmsProfissionalCardComponent } from '../profissional-card/gms-profissional-card-component';
import { ProfissionalGuiaDezevizService } from '../services/profissional-guia-dezeviz-service';

/** The professionals that the stored search finds, page by page. */
@Component({
  selector: 'app-guia-resultados',
  imports: [
    CarregandoComponent,
    FalhaComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    GmsProfissionalCardComponent,
    IonContent,
    SemBuscaComponent,
    VazioComponent,
  ],
  templateUrl: './guia-resultados-page.html',
  styles: `
    ion-content > i {
      display: block;
      margin: var(--space-6) auto 0;
      color: var(--brand);
      font-size: 4rem;
    }
  `,
  host: { line: 'saude' },
})
export class GuiaResultadosPage {
  private readonly profissionalService = inject(ProfissionalGuiaDezevizService);

  protected readonly parametros = GuiaMedicoDezevizStorage.getParametroBuscaProfissionais();
  protected readonly profissionais = listaPaginada({
    params: () => this.parametros ?? undefined,
    stream: ({ params, pagina }) => this.profissionalService.getAll({ ...params, pagina }),
  });

  constructor() {
    inject(DestroyRef).onDestroy(GuiaMedicoDezevizStorage.deleteParametroBuscaProfissionais);
  }
}
