/*
 * Offers the broker's products and opens the broker's page for the chosen one. The order of the
 * products and the broker's own offers are held apart and joined in a computed list, so an answer
 * that comes late changes contents but not the order. The order changes through `aoVoltar` and
 * when the platform changes.
 */
import {
  Component,
  type ElementRef,
  computed,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { umaVez } from '#core/state/uma-vez';
import { LigacaoPipe } from '#core/text/ligacao-pipe';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { ProdutosService } from '../../../products/produtos-service';
import { carregarBloco, lerLista } from '../carregar-bloco';
import { CorretoraService } from '../corretora-service';
import { HomeService } from '../home-service';
import { type Cotacao, completarComOfertas, cotacoes, embaralhar } from './cotacoes';

/** The products that the broker sells, and how to reach a broker. */
@Component({
  selector: 'app-cotacao',
  imports: [LigacaoPipe, SumirSeFalharDirective],
  templateUrl: './cotacao-component.html',
  styleUrl: './cotacao-component.scss',
})
export class CotacaoComponent {
  private readonly corretoraService = inject(CorretoraService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly produtosService = inject(ProdutosService);
  private readonly home = inject(HomeService);

  protected readonly mostrar = this.home.configuracao;

  /**
   * As long as this has no value, the list below falls back to an empty array, and the products
   * keep their built-in texts.
   */
  private readonly ofertas = carregarBloco(() =>
    this.produtosService.obterOfertasProdutos().pipe(map(lerLista)),
  );
  /**
   * Starts with the shared constant. Shuffling returns a new array, so the constant itself is
   * never reordered.
   */
  private readonly ordem = signal(cotacoes);
  protected readonly cotacoes = computed(() =>
    completarComOfertas(this.ordem(), this.ofertas.valor() ?? []),
  );

  private readonly fila = viewChild<ElementRef<HTMLElement>>('fila');

  constructor() {
    aoVoltar(() => this.embaralhararCards());
    const { plataforma } = this.home;
    // An effect also runs once at the start. Comparing with the platform read here keeps that
    // first run from shuffling.
    const primeira = untracked(plataforma);
    effect(() => {
      // Without `untracked`, the effect would also depend on the `fila` query that the shuffle
      // reads, and would run again when that element appears or goes.
      if (plataforma() !== primeira) untracked(() => this.embaralhararCards());
    });
  }

  protected readonly obterLink = umaVez(async ({ produto, utm }: Cotacao) => {
    // Logged for each attempt, for example `cotação_seguro_vida` for "Vida"; the selection below
    // is logged only if the broker's page opened.
    this.eventLoggerService.log(`cotação_seguro_${produto.toLowerCase()}`);
    const abriu = await this.corretoraService.abrir(produto, utm);
    if (abriu) this.eventLoggerService.logSelectContent(`clique_card_${produto}_home_SV`, produto);
  });

  protected navegarProdutos(): void {
    void this.navegacaoService.avancar('/orbel/product');
  }

  /**
   * Changes the order of the offers, so that each of them is first at times. Only the contents move, not the
   * buttons: a browser would keep a moved button in view.
   */
  private embaralhararCards(): void {
    this.ordem.update(embaralhar);
    // Back to the start of the row, so that the new first offer is in view. Does nothing if the
    // row isn't rendered or the element has no `scrollTo`.
    this.fila()?.nativeElement.scrollTo?.({ left: 0 });
  }
}
