import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { environment } from '#core/config/environment';
import type { Ponto } from '#core/device/google-maps-service';
import { listaPaginada } from '#core/http/lista-paginada';
import { NovaTentativa } from '#core/http/nova-tentativa';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { type GuiaState, GuiaStore } from '../../../../lines/health/guia-store';
import { lerPonto } from '../../../shared/contato-do-prestador-service';
import { ListaOuMapaComponent } from '../../../shared/lista-ou-mapa-component';
import { MapaDeResultadosComponent } from '../../../shared/mapa-de-resultados-component';
import { CardPrestadorCorvinaComponent } from '../card-prestador/card-prestador-corvina-component';
import type { CodigoCorvina, FiltroBuscaCorvina } from '../guia-corvina-models';
import {
  GuiaMedicoCorvinaService,
  REGISTROS_POR_PAGINA,
  paginaCorvina,
} from '../guia-medico-corvina-service';

/** What the search found, as a list or on a map. */
@Component({
  selector: 'app-busca-resultados-corvina',
  imports: [
    CardPrestadorCorvinaComponent,
    EstadoDaListaComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ListaOuMapaComponent,
    MapaDeResultadosComponent,
    VazioComponent,
  ],
  templateUrl: './busca-resultados-corvina-page.html',
  styleUrl: '../../../shared/resultados.scss',
  host: { line: 'plano' },
})
export class BuscaResultadosCorvinaPage {
  private readonly guia = inject(GuiaMedicoCorvinaService);
  private readonly novaTentativa = inject(NovaTentativa);
  private readonly busca = inject(GuiaStore).getSnapshot();

  protected readonly visualizarMapa = signal(false);
  protected readonly total = signal(0);
  protected readonly centro = centroDaCidade();

  protected readonly prestadores = listaPaginada({
    tamanho: REGISTROS_POR_PAGINA,
    stream: ({ pagina }) =>
      this.guia.ObterGuiaMedicoCorvina(filtroDaBusca(this.busca, pagina)).pipe(
        map((resultado) => {
          if (pagina === 1) this.total.set(resultado?.qtdeRegistrosTotais ?? 0);
          return resultado?.prestadores;
        }),
      ),
  });

  protected readonly pontos = computed(() =>
    this.prestadores.value().flatMap((prestador) =>
      (prestador.enderecos ?? []).flatMap((endereco) => {
        const posicao = lerPonto(endereco.latitude, endereco.longitude);
        const icone = 'assets/img/guia-medico-corvina/pin-map-corvina.png';
        return posicao
          ? [{ posicao, icone, titulo: prestador.nomeFantasia, item: { prestador, endereco } }]
          : [];
      }),
    ),
  );

  /** An empty result also stays in the cache for a while. `tocar` makes this try skip the cache. */
  protected tentarNovamente(): void {
    this.novaTentativa.tocar();
    this.prestadores.reload();
  }
}

function centroDaCidade(): Ponto {
  const [lat, lng] = environment.centroDaCidade.split(',').map(Number);
  return { lat, lng };
}

function filtroDaBusca({ termo, parametrosBusca }: GuiaState, pagina: number): FiltroBuscaCorvina {
  const ler = <T extends CodigoCorvina>(campo: string) =>
    (parametrosBusca?.[campo] ?? null) as T | null;
  const lista = (campo: string) => {
    const codigo = ler(campo);
    return codigo ? [codigo] : null;
  };
  return {
    rede: ler<string>('rede'),
    cidades: lista('cidades'),
    especialidades: lista('especialidades'),
    tipoRecurso: ler('tipoRecurso'),
    servicos: lista('servicos'),
    nomePrestador: ler<string>('nomePrestador'),
    qualificacoes: lista('qualificacoes'),
    plano: ler<string>('plano'),
    termo: termo ?? null,
    urgenciaEmergencia: !!parametrosBusca?.['urgenciaEmergencia'],
    ...paginaCorvina(pagina),
  };
}
