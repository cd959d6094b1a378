import { Location } from '@angular/common';
import { DOCUMENT, inject, Service, signal } from '@angular/core';

/**
 * Makes references to a part of an SVG, such as a gradient. Some web views resolve a bare "#id" against the
 * page's `<base>` and find nothing. With the URL of the page before it, all of them find the part.
 */
@Service()
export class SvgReferences {
  private readonly document = inject(DOCUMENT);
  private readonly address = signal(this.current());

  constructor() {
    const update = () => this.address.set(this.current());
    inject(Location).onUrlChange(update);
    // Listen to `popstate` as well: closing a modal goes one step back and one forward in the browser's
    // history, and `Location` reports only the first.
    addEventListener('popstate', update);
  }

  url(id: string): string {
    return `url("${this.address()}#${id}")`;
  }

  private current(): string {
    return this.document.location.href.split('#')[0];
  }
}
