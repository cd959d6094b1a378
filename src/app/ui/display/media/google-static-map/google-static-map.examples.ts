import { Component } from '@angular/core';

import { GoogleStaticMapComponent } from './google-static-map-component';

const casa = { lat: -23.5558, lng: -46.6589 };

@Component({
  selector: 'google-static-map-examples',
  imports: [GoogleStaticMapComponent],
  host: { class: 'ui-stack' },
  template: `
    <google-static-map [point]="casa" />
    <google-static-map [points]="caminhada" />
  `,
})
export default class GoogleStaticMapExamples {
  protected readonly casa = casa;
  protected readonly caminhada = [
    { lat: -23.5558, lng: -46.6589, segmento: 1 },
    { lat: -23.557, lng: -46.662, segmento: 1 },
    { lat: -23.559, lng: -46.661, segmento: 1 },
    { lat: -23.561, lng: -46.656, segmento: 2 },
    { lat: -23.5653, lng: -46.6516, segmento: 2 },
  ];
}
