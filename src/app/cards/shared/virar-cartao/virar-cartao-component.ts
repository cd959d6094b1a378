/*
 * Lets the member turn the card by a toggle or by the words on either side of it. All three write
 * to the same two-way `verso` signal, so the parent, the toggle and the muted word stay in step,
 * and each change also scrolls the page up.
 */
import { Component, ElementRef, effect, inject, model } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';

/** Switches between the front and the back of the card. */
@Component({
  selector: 'app-virar-cartao',
  imports: [IonToggle],
  template: `
    <span aria-hidden="true" [class.ui-muted]="verso()" (click)="verso.set(false)">FRENTE</span>
    <ion-toggle
      aria-label="Mostrar o verso do cartão"
      [checked]="verso()"
      (ionChange)="verso.set($event.detail.checked)"
    />
    <span aria-hidden="true" [class.ui-muted]="!verso()" (click)="verso.set(true)">VERSO</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-4);
      min-height: 56px;
      font: var(--type-label);
    }

    span {
      padding-block: var(--space-3);
    }

    ion-toggle {
      --track-background: var(--brand);
      --handle-background: var(--surface-raised);
    }
  `,
})
export class VirarCartaoComponent {
  readonly verso = model.required<boolean>();

  constructor() {
    const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Scroll to the top, so that each side is read from its beginning.
    effect(() => {
      // Read only to make the effect depend on it: without this line, turning the card wouldn't
      // scroll. The effect also runs once at the start, and outside an `.ion-page` it does
      // nothing.
      this.verso();
      void elemento.closest('.ion-page')?.querySelector('ion-content')?.scrollToTop?.();
    });
  }
}
