import {
  Component,
  ElementRef,
  ViewEncapsulation,
  afterRenderEffect,
  booleanAttribute,
  inject,
  input,
  output,
} from '@angular/core';

import { SafePipe } from '#core/text/safe-pipe';

/** What the button inside a description says that it does. */
export interface BotaoDaDescricao {
  tipo: string;
  url: string;
}

/**
 * The HTML that describes an offer. Its links never lead the app away: the page opens them. The element
 * "inscricao_button" in it is a button whose work is told by its attributes.
 */
@Component({
  selector: 'app-descricao-da-oferta',
  imports: [SafePipe],
  template: `<div [innerHTML]="descricao() | safe: 'html'"></div>`,
  styleUrl: './descricao-da-oferta-component.scss',
  // For what comes with the description.
  encapsulation: ViewEncapsulation.None,
  host: { '(click)': 'tocar($event)', '(keydown)': 'teclar($event)' },
})
export class DescricaoDaOfertaComponent {
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly descricao = input<string | null>();
  /** What the button has begun still runs. */
  readonly ocupado = input(false, { transform: booleanAttribute });

  readonly abrirLink = output<string>();
  readonly acionar = output<BotaoDaDescricao>();

  constructor() {
    afterRenderEffect(() => {
      this.descricao();
      const botao = this.elemento.querySelector<HTMLElement>(BOTAO);
      if (!botao?.dataset['tipo']) return;
      botao.classList.add('ui-button');
      botao.ariaBusy = String(this.ocupado());
      // The content may have made it of anything.
      botao.role = 'button';
      botao.tabIndex = 0;
    });
  }

  protected tocar(evento: Event): void {
    const alvo = evento.target as Element;
    const { tipo, url = '' } = alvo.closest<HTMLElement>(BOTAO)?.dataset ?? {};
    const link = alvo.closest('a[href]')?.getAttribute('href');
    if (!tipo && !link) return;
    evento.preventDefault();
    if (tipo) this.acionar.emit({ tipo, url });
    else if (link) this.abrirLink.emit(link);
  }

  protected teclar(evento: KeyboardEvent): void {
    const alvo = evento.target as HTMLElement;
    if (!alvo.matches(BOTAO) || ![' ', 'Enter'].includes(evento.key)) return;
    evento.preventDefault();
    alvo.click();
  }
}

const BOTAO = '#inscricao_button';
