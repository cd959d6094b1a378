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
import { deixarLivreDurante } from '#core/http/loader-service';
import { NovaTentativa } from '#core/http/nova-tentativa';
import { aoVoltar, estaAVista } from '#core/navigation/ao-voltar';

/**
 * Says that something could not be loaded, with a button that tries again. It stands where the missing content
 * would be.
 */
@Component({
  selector: 'app-falha',
  templateUrl: './falha-component.html',
  styleUrl: '../estado.scss',
  host: { role: 'alert', '[class.compacta]': 'compacta()' },
})
export class FalhaComponent {
  readonly texto = input('Não foi possível carregar essa informação no momento');
  /** The error. If the back end gives a reason in it, that replaces `texto`. */
  readonly erro = input<unknown>();
  protected readonly dito = computed(() => motivoDaFalha(this.erro()) || this.texto());
  /** Leaves out the picture, for a small part of a page. */
  readonly compacta = input(false, { transform: booleanAttribute });
  /** Whether the next try is running. */
  readonly tentando = input(false, { transform: booleanAttribute });

  /**
   * Set this if trying again only reads data: a tap on the button of one such failure repeats all of them on
   * the page.
   */
  readonly leitura = input(false, { transform: booleanAttribute });

  /**
   * Emits a tap on "Tentar novamente". Optional data that have failed need no listener: `NovaTentativa` loads
   * them again.
   */
  readonly tentar = output();

  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly novaTentativa = inject(NovaTentativa);

  constructor() {
    naTela.add(this);
    inject(DestroyRef).onDestroy(() => naTela.delete(this));
    // Without `tocar`: nobody has asked for it, so answers that are kept on the phone may serve.
    aoVoltar(() => this.novaTentativa.pedida.next());
    const aVista = estaAVista();
    // The button shows that the next try is running: the general loading sign need not cover the page.
    deixarLivreDurante(() => aVista() && this.tentando());
    const falhasAContar = inject(FalhasAContar);
    effect(() => {
      if (!this.tentando()) falhasAContar.assumir(this.dito());
    });
  }

  protected tentarDeNovo(): void {
    this.novaTentativa.tocar();
    const pagina = this.elemento.closest('.ion-page');
    const juntas = [...naTela].filter(
      (outra) =>
        outra.leitura() && !outra.tentando() && outra.elemento.closest('.ion-page') === pagina,
    );
    for (const falha of this.leitura() ? juntas : [this]) falha.tentar.emit();
  }
}

const naTela = new Set<FalhaComponent>();
