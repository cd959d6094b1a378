/*
 * Shows a provider's place on a map and hands the way there to a navigation app. The provider
 * comes in as an input, and mapaDoPrestador supplies the summary, the two positions and the
 * markers. The content area shows the map once the provider has a position, nothing while the
 * lookup runs, and the address as text if no position was found. The button works in all three
 * cases, because the click doesn't wait for a position.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { EventLoggerClickDirective } from '#core/device/event-logger-click-directive';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { MapaComponent } from '#ui/display/mapa/mapa-component';
import { ContatoDoPrestadorService } from '../../../shared/contato-do-prestador-service';
import type { PrestadorGuiaOdonto } from '../guia-odonto-models';
import { mapaDoPrestador } from '../mapa-do-prestador';

/** Where a dentist works, and the way there. */
@Component({
  selector: 'localizacao-prestador',
  imports: [
    EventLoggerClickDirective,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    MapaComponent,
    VazioComponent,
  ],
  template: `
    @let resumo = mapa.resumo();
    <generic-header
      type="transparent"
      title="Local do profissional"
      hasBack
      defaultHref="/guia-odonto/home"
    />
    <ion-content class="ui-bleed">
      @if (mapa.coordenadasPrestador.value(); as centro) {
        <app-mapa [centro]="centro" [marcadores]="mapa.marcadores()" />
      } @else if (!mapa.coordenadasPrestador.isLoading()) {
        <app-vazio titulo="Não encontramos este local no mapa" [texto]="resumo.endereco" />
      }
    </ion-content>
    <ion-footer class="ui-section">
      <div>
        <h2>{{ resumo.nome }}</h2>
        <p class="ui-row-note">{{ resumo.areas.join(' / ') }}</p>
      </div>
      <ion-button
        expand="block"
        eventLoggerClick="click_como_chegar_prestador_guia_odonto_SV"
        (click)="onClickComoChegar()"
        >Ver como chegar</ion-button
      >
    </ion-footer>
  `,
  styles: `
    app-mapa {
      flex: 1;
    }
  `,
  host: { line: 'odonto' },
})
export class LocalizacaoPrestadorPage extends ScreenViewPage {
  private readonly contato = inject(ContatoDoPrestadorService);

  readonly prestador = input.required<PrestadorGuiaOdonto>();

  /**
   * Passes the input signal itself and not its value, since a required input can't be read yet
   * while the fields are initialised. The call must stay in a field or the constructor, because
   * mapaDoPrestador uses inject.
   */
  protected readonly mapa = mapaDoPrestador(this.prestador);

  constructor() {
    super();
    this.registrerScreenView('localizacao_prestador_guia_odonto_SV');
  }

  /**
   * If the provider's coordinates are missing, the navigation app gets the street address. If the phone's are,
   * it finds them itself.
   */
  protected onClickComoChegar(): void {
    // Takes what is known at the moment of the click. A position that is still loading counts as
    // missing.
    const [destino, origem] = [
      this.mapa.coordenadasPrestador.value(),
      this.mapa.coordenadasUsuario.value(),
    ];
    const lugar = this.mapa.resumo().endereco;
    // The destination is a pair if there is a point, so { lat: -23.5, lng: -46.6 } becomes [-23.5,
    // -46.6], and otherwise the address text. The address goes along as lugar in both cases.
    void this.contato.comoChegar(destino ? [destino.lat, destino.lng] : lugar, {
      origem: origem && [origem.lat, origem.lng],
      lugar,
      lembrar: {
        titulo: 'Lembrar de sua escolha?',
        texto: 'Usar o mesmo aplicativo da próxima vez',
      },
    });
  }
}
