import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { listaDe, recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { todasAsPaginas } from '#core/http/todas-as-paginas';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { acha } from '#core/text/acha';
import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';

/** The plans that one provider serves. */
@Component({
  selector: 'app-planos-atendidos',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    SearchInputComponent,
    VazioComponent,
  ],
  templateUrl: './planos-atendidos-page.html',
})
export class PlanosAtendidosPage {
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  protected readonly navegacaoService = inject(NavegacaoService);

  /** The provider's code. */
  readonly termoBuscado = input.required<string>();

  protected readonly filtro = signal<string | null>('');
  protected readonly planos = recurso({
    params: () => this.termoBuscado(),
    stream: ({ params: codPrestador }) =>
      todasAsPaginas((pagina) =>
        this.guiaService
          .obterPlanosAtendidosPrestador({ codPrestador, pagina: String(pagina) }, pagina > 1)
          .pipe(map(exigirLista)),
      ),
  });
  protected readonly visiveis = computed(() =>
    listaDe(this.planos)
      .filter((plano) => acha(this.filtro(), plano.codRegistroAns, plano.nmplano))
      .map((plano) => juntar(' - ', plano.codRegistroAns, StringUtils.toTitleCase(plano.nmplano)))
      .filter(Boolean),
  );
}
