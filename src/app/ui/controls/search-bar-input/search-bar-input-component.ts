import { Component } from '@angular/core';

import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';

/**
 * A `search-input` that stands alone on a page. It waits longer after the last key, and has its magnifier at
 * the end.
 */
@Component({
  selector: 'search-bar-input',
  templateUrl: '../search-input/search-input-component.html',
  styleUrl: '../search-input/search-input-component.scss',
})
export class SearchBarInputComponent extends SearchInputComponent {
  protected override readonly pausa = 1000;
  protected override readonly lupaNoFim = true;
}
