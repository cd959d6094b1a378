import { Component } from '@angular/core';

import { MapaComponent } from './mapa-component';

const casa = { lat: -23.5558, lng: -46.6589 };

@Component({
  selector: 'app-mapa-examples',
  imports: [MapaComponent],
  template: `<app-mapa style="height: 320px" [centro]="casa" [marcadores]="marcadores" />`,
})
export default class MapaExamples {
  protected readonly casa = casa;
  protected readonly marcadores = [
    { posicao: casa, titulo: 'Casa', texto: 'Rua Augusta, 1500, Consolação, São Paulo - SP' },
  ];
}
