import { TitleCasePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ScreenViewPage } from '../../../core/device/screen-view-page';
import { Endereco } from '../../../core/models/endereco';
import { GenericHeaderComponent } from '../../../ui/display/headers/generic-header/generic-header-component';
import { ListaDeDadosComponent } from '../../../ui/display/lista-de-dados/lista-de-dados-component';
import { MapaComponent } from '../../../ui/display/mapa/mapa-component';
import { PrestadorCopartService } from '../prestador-copart-service';
import { enderecoDoPrestador } from '../regras-da-simulacao';
import type { PlanoCopart, PrestadorCopart } from '../simulacao';

/** Where an establishment of a simulation is. The guide knows the rest about it. */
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
      <app-mapa [centro]="marcador().posicao" [marcadores]="[marcador()]" />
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
  protected readonly destinos = inject(PrestadorCopartService);

  readonly prestador = input.required<PrestadorCopart>();
  readonly plano = input.required<PlanoCopart>();
  readonly endereco = input.required<Endereco>();

  protected readonly enderecoFormatado = computed(() => enderecoDoPrestador(this.prestador()));
  protected readonly marcador = computed(() => {
    const { nomePrestador, latitude, longitude } = this.prestador();
    return { titulo: nomePrestador, posicao: { lat: Number(latitude), lng: Number(longitude) } };
  });

  constructor() {
    super();
    this.registrerScreenView('detalhar_prestador_simul_copart_SV');
  }
}
