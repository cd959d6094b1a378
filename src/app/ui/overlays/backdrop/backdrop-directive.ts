import { DOCUMENT, Directive, ElementRef, type OnInit, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { BackdropStoreService } from '#core/overlays/backdrop-store-service';

/**
 * Dims its element while a menu elsewhere on the page is open. A tap on the dimmed element closes that menu.
 */
@Directive({ selector: '[appBackdrop]' })
export class BackdropDirective implements OnInit {
  private readonly store = inject(BackdropStoreService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly camada = inject(DOCUMENT).createElement('div');
  private readonly estado = toSignal(this.store.state, { requireSync: true });

  readonly appBackdrop = input.required<'backdrop' | 'tabMenuBackdrop' | ''>();

  constructor() {
    this.camada.className = 'ui-backdrop';
    this.camada.hidden = true;
    this.camada.addEventListener('click', (evento) => {
      evento.stopPropagation();
      this.tocar();
    });
    effect(() => {
      const { showAllBackdrop, showTabMenuBackdrop } = this.estado();
      const todos = this.appBackdrop() === 'backdrop';
      this.camada.hidden = !(todos ? showAllBackdrop : showTabMenuBackdrop);
    });
  }

  ngOnInit(): void {
    if (!this.appBackdrop()) {
      console.warn('necessário informar uma key para a directive appBackdrop!');
      return;
    }
    this.host.style.position = 'relative';
    this.host.append(this.camada);
  }

  private tocar(): void {
    const { numeroClickBackdrop, numeroClickTabMenuBackdrop } = this.store.getSnapshot();
    this.store.setState(
      this.appBackdrop() === 'backdrop'
        ? { numeroClickBackdrop: numeroClickBackdrop + 1, showAllBackdrop: false }
        : {
            numeroClickTabMenuBackdrop: numeroClickTabMenuBackdrop + 1,
            showTabMenuBackdrop: false,
          },
    );
  }
}
