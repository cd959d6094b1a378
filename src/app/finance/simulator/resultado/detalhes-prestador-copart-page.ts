import { Component, computed, inject, input, resource } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { Endereco } from '#core/models/endereco';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { MapaComponent, type Marcador } from '#ui/display/mapa/mapa-component';
import { PrestadorCopartService } from '../prestador-copart-service';
import { enderecoDoPrestador } from '../regras-da-simulacao';
import type { PlanoCopart, PrestadorCopart } from '../simulacao';

/**
 * Shows where an establishment of a simulation is. For its plans and phone numbers it leads to the medical
 * guide.
 */
@Component({
  selector: 'app-detalhes-prestador-copart',
  imports: [
    GenericHeaderComponent,
    IonContent,
    ListaDeDadosComponent,
    MapaComponent,
    TitleCasePipe,
  ],
  template: `
    @let nome = prestador().nomePrestador | titlecase;
    <generic-header
      type="actions"
      hasBack
      title="Dados do Prestador"
      defaultHref="/produtos/coparticipacao/busca"
    />
    <ion-content>
      <h2>{{ nome }}</h2>
      <app-lista-de-dados
        [dados]="[
          { rotulo: 'Razão social', valor: nome, largo: true },
          { rotulo: 'Tipo de estabelecimento', valor: 'Laboratório', largo: true },
        ]"
      />
      @if (noMapa(); as lugar) {
        <app-mapa [centro]="lugar.posicao" [marcadores]="[lugar, aqui.value() ?? []].flat()" />
      }
      <div class="ui-list">
        <button type="button" class="ui-row" (click)="destinos.verNoMapa(prestador())">
          <i class="fal fa-map-marker-alt" aria-hidden="true"></i>
          <span class="ui-row-text">
            <span class="ui-row-title">Endereço</span>
            <span class="ui-row-note">{{ enderecoFormatado() }}</span>
          </span>
          <i class="fal fa-external-link" aria-hidden="true"></i>
        </button>
        <button
          type="button"
          class="ui-row"
          (click)="destinos.abrirNoGuia(prestador().nomePrestador, plano(), endereco(), 100)"
        >
          <i class="fal fa-search" aria-hidden="true"></i>
          <span class="ui-row-text">
            <span class="ui-row-title">Planos atendidos</span>
            <span class="ui-row-note">Consultar lista, telefones e qualificações no guia</span>
          </span>
          <i class="fal fa-chevron-right" aria-hidden="true"></i>
        </button>
      </div>
    </ion-content>
  `,
  styleUrl: './detalhes-prestador-copart-page.scss',
  host: { line: 'saude' },
})
export class DetalhesPrestadorCopartPage extends ScreenViewPage {
  private readonly geoLocalizacaoService = inject(GeoLocalizacaoService);
  protected readonly destinos = inject(PrestadorCopartService);

  readonly prestador = input.required<PrestadorCopart>();
  readonly plano = input.required<PlanoCopart>();
  readonly endereco = input.required<Endereco>();

  protected readonly enderecoFormatado = computed(() => enderecoDoPrestador(this.prestador()));
  protected readonly noMapa = computed(() => {
    const { nomePrestador, latitude, longitude } = this.prestador();
    return marcador(nomePrestador, 'pin-location', latitude, longitude);
  });
  protected readonly aqui = resource({
    loader: async () => {
      const ponto = await this.geoLocalizacaoService.obterCoordenadaAtual().catch(() => null);
      return marcador('Você está aqui', 'current-location', ponto?.latitude, ponto?.longitude);
    },
  });

  constructor() {
    super();
    this.registrerScreenView('detalhar_prestador_simul_copart_SV');
  }
}

/** Undefined without coordinates. */
function marcador(
  titulo: string,
  simbolo: string,
  latitude?: string | number | null,
  longitude?: string | number | null,
): Marcador | undefined {
  const posicao = { lat: Number(latitude), lng: Number(longitude) };
  if (!posicao.lat || !posicao.lng) return undefined;
  return { titulo, posicao, icone: new IllustrationSymbolPipe().transform(simbolo) };
}
