import { Location } from '@angular/common';
import { DOCUMENT, inject, Service, signal } from '@angular/core';

/**
 * Where one part of a drawing refers to another. Some web views look for a bare "#id" under the
 * page's base address and find nothing; with the address of the page in front all find it.
 */
@Service()
export class SvgReferences {
  private readonly document = inject(DOCUMENT);
  private readonly address = signal(this.current());

  constructor() {
    const update = () => this.address.set(this.current());
    inject(Location).onUrlChange(update);
    // "Back" closes a window by a step back and one forward again, of which `Location` hears only the first.
    addEventListener('popstate', update);
  }

  url(id: string): string {
    return `url("${this.address()}#${id}")`;
  }

  private current(): string {
    return this.document.location.href.split('#')[0];
  }
}
