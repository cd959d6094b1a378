/*
 * Shows a point on a map in a full sheet, with a button that hands the same name and point to
 * ContatarService for the route. The professional's point comes in as an input, while the member's
 * own is looked up when the sheet opens.
 */
import { Component, inject, input, resource } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import type { Ponto } from '#core/device/google-maps-service';
import { valorDe } from '#core/http/consulta';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { ContatarService } from '../../contatar-service';
import { MapaDoPrestadorComponent } from '../../mapa-do-prestador-component';
import { pontoDe } from '../../ponto-de';

/**
 * Shows a professional's place on a map. The member's own marker appears when the phone has found its position.
 */
@Component({
  selector: 'gms-ver-mapa',
  imports: [FolhaComponent, MapaDoPrestadorComponent],
  template: `
    <app-folha inteira [titulo]="nome()" (fechar)="janela.dismiss()">
      <mapa-do-prestador [ponto]="ponto()" [nome]="nome()" [membro]="valorDe(membro)" />
      <button type="button" class="ui-button" (click)="contatarService.abrirRota(nome(), ponto())">
        Ver Rota
      </button>
    </app-folha>
  `,
  styles: 'mapa-do-prestador { flex: 1 }',
})
export class GmsVerMapaComponent {
  /**
   * Made a field so that the template can call it on the resource below.
   */
  protected readonly valorDe = valorDe;
  private readonly geoLocalizacaoService = inject(GeoLocalizacaoService);
  protected readonly contatarService = inject(ContatarService);
  protected readonly janela = inject(IonModalToken);

  readonly ponto = input.required<Ponto>();
  readonly nome = input.required<string>();

  /**
   * The map doesn't wait for this. It is drawn with the professional's point, and membro is passed
   * on when the loader has finished.
   */
  protected readonly membro = resource({
    loader: async () => pontoDe(await this.geoLocalizacaoService.obterCoordenadaAtual()),
  });
}
