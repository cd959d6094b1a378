import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { SearchInputComponent, contagemDaBusca } from './search-input-component';

const eventos: string[] = [];

@Component({
  imports: [SearchInputComponent],
  template: `<search-input
    [value]="texto()"
    (search)="ouvir('search', $event)"
    (keyup)="ouvir('keyup', $any($event.target).value)"
    (clear)="ouvir('clear')"
  />`,
})
class Pagina {
  readonly texto = signal('ana');
  ouvir(...evento: string[]): void {
    eventos.push(evento.join(' '));
  }
}

it('searches after a pause, at once with the search key, and never twice for one text', async () => {
  vi.useFakeTimers();
  eventos.length = 0;
  const pagina = TestBed.createComponent(Pagina);
  pagina.detectChanges();
  const campo: HTMLInputElement = pagina.nativeElement.querySelector('input');
  const digitar = (texto: string) => {
    campo.value = texto;
    campo.dispatchEvent(new Event('input'));
    campo.dispatchEvent(new KeyboardEvent('keyup', { bubbles: true }));
  };

  digitar('mari');
  vi.advanceTimersByTime(1000);
  digitar('maria');
  campo.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
  vi.advanceTimersByTime(1000);
  expect(eventos).toEqual(['keyup mari', 'search mari', 'keyup maria', 'search maria']);

  pagina.detectChanges();
  pagina.nativeElement.querySelector('[aria-label="Limpar busca"]').click();
  pagina.detectChanges();
  vi.advanceTimersByTime(1000);
  expect(eventos.slice(4)).toEqual(['clear']);
  expect(campo.value).toBe('');
  vi.useRealTimers();
});

it.each([
  [undefined, ''],
  [0, ''],
  [1, '1 resultado encontrado'],
  [{ atuais: () => ['a', 'b'], hasMore: () => false }, '2 resultados encontrados'],
  [{ atuais: () => ['a', 'b'], hasMore: () => true }, 'Mais de 2 resultados encontrados'],
])('says of %j: "%s"', (achados, dito) => expect(contagemDaBusca(achados)).toBe(dito));
