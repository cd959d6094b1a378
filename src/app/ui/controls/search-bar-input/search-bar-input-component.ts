import { Component } from '@angular/core';

import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';

/** A search bar by itself: it waits longer for the end of the typing, and its magnifier stands last. */
@Component({
  selector: 'search-bar-input',
  templateUrl: '../search-input/search-input-component.html',
  styleUrl: '../search-input/search-input-component.scss',
})
export class SearchBarInputComponent extends SearchInputComponent {
  protected override readonly pausa = 1000;
  protected override readonly lupaNoFim = true;
}
