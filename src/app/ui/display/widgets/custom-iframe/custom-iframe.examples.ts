/*
 * Loads a picture from the app's own assets in the iframe, with `titulo` instead of the default
 * title.
 */
import { Component } from '@angular/core';

import { CustomIframeComponent } from './custom-iframe-component';

@Component({
  selector: 'custom-iframe-examples',
  imports: [CustomIframeComponent],
  host: { class: 'ui-stack' },
  template: `<app-custom-iframe url="assets/img/lines/vida.svg" titulo="Seguro de vida" />`,
})
export default class CustomIframeExamples {}
