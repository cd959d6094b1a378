import { Directive, ElementRef, inject } from '@angular/core';

/** The arrow keys go from row to row of a list, from its search field too. */
@Directive({ selector: '[percorrerComSetas]', host: { '(keydown)': 'percorrer($event)' } })
export class PercorrerComSetasDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected percorrer(evento: KeyboardEvent): void {
    const passo = { ArrowDown: 1, ArrowUp: -1 }[evento.key];
    if (!passo) return;
    const linhas = [
      ...this.host.querySelectorAll<HTMLElement>('button.ui-row:enabled, .ui-row > input:enabled'),
    ];
    const linha = linhas[linhas.indexOf(evento.target as HTMLElement) + passo];
    if (!linha) return;
    evento.preventDefault();
    linha.focus();
  }
}
