import { Component, input } from '@angular/core';

/** A blank page that covers the screen while the pages under it change. */
@Component({
  selector: 'loading-modal',
  template: '',
  styles: ':host { display: block; width: 100vw; height: 100vh }',
})
export class LoadingModalComponent {
  readonly props = input<object>();
}
