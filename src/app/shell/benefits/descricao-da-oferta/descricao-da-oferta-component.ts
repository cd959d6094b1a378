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

/** What the button inside a description does, from its attributes. */
export interface BotaoDaDescricao {
  tipo: string;
  url: string;
}

/**
 * The HTML that describes an offer. Its links don't navigate by themselves: the page opens them. An element
 * with the id "inscricao_button" becomes a button, and its attributes say what it does.
 */
@Component({
  selector: 'app-descricao-da-oferta',
  imports: [SafePipe],
  template: `<div [innerHTML]="descricao() | safe: 'html'"></div>`,
  styleUrl: './descricao-da-oferta-component.scss',
  // The styles must also apply to the HTML of the description.
  encapsulation: ViewEncapsulation.None,
  host: { '(click)': 'tocar($event)', '(keydown)': 'teclar($event)' },
})
export class DescricaoDaOfertaComponent {
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly descricao = input<string | null>();
  /** The action of the button is still running. */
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
      // The element may be any tag.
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
