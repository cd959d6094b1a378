import {
  Component,
  DestroyRef,
  ElementRef,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  output,
} from '@angular/core';

import { motivoDaFalha } from '#core/http/desfecho';
import { FalhasAContar } from '#core/http/falhas-a-contar';
import { NovaTentativa } from '#core/http/nova-tentativa';

/** Something could not be loaded: what to do next, in place of what is missing. */
@Component({
  selector: 'app-falha',
  templateUrl: './falha-component.html',
  styleUrl: '../estado.scss',
  host: { role: 'alert', '[class.compacta]': 'compacta()' },
})
export class FalhaComponent {
  readonly texto = input('Não foi possível carregar essa informação no momento');
  /** What has failed: where the back end gives a reason, that is read in place of `texto`. */
  readonly erro = input<unknown>();
  protected readonly dito = computed(() => motivoDaFalha(this.erro()) || this.texto());
  /** For a part of a page: without the picture. */
  readonly compacta = input(false, { transform: booleanAttribute });
  /** Whether the next try runs. */
  readonly tentando = input(false, { transform: booleanAttribute });

  /** The next try only reads: a tap on one of these tries all of them on the page. */
  readonly leitura = input(false, { transform: booleanAttribute });

  /** What the page can do without, and has failed too, is asked for again by itself. */
  readonly tentar = output();

  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly novaTentativa = inject(NovaTentativa);

  constructor() {
    naTela.add(this);
    inject(DestroyRef).onDestroy(() => naTela.delete(this));
    const falhasAContar = inject(FalhasAContar);
    effect(() => {
      if (!this.tentando()) falhasAContar.assumir(this.dito());
    });
  }

  protected tentarDeNovo(): void {
    this.novaTentativa.pedida.next();
    const pagina = this.elemento.closest('.ion-page');
    const juntas = [...naTela].filter(
      (outra) =>
        outra.leitura() && !outra.tentando() && outra.elemento.closest('.ion-page') === pagina,
    );
    for (const falha of this.leitura() ? juntas : [this]) falha.tentar.emit();
  }
}

const naTela = new Set<FalhaComponent>();
