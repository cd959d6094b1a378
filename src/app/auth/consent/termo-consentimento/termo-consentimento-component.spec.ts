/*
 * Checks which piece is open after the first drawing and after each tap, reading it from
 * `aria-expanded` on screen and at the end from the data.
 */
import { TestBed } from '@angular/core/testing';

import { TermoConsentimentoComponent } from './termo-consentimento-component';

it('has one piece of the text open at a time, the first to begin with', () => {
  const parte = (titulo: string) => ({ titulo, texto: `<p>${titulo}</p>` });
  // Gives the lines Grupo, A, B and C. The group's title has no button, so the buttons 0, 1 and 2
  // are A, B and C; the empty list leaves C a piece of its own.
  const segmentos = [
    { titulo: 'Grupo', segmentos: [parte('A'), parte('B')] },
    { ...parte('C'), segmentos: [] },
  ];
  const fixture = TestBed.createComponent(TermoConsentimentoComponent);
  fixture.componentRef.setInput('segmentos', segmentos);
  fixture.detectChanges();
  const pagina = fixture.nativeElement as HTMLElement;
  const abertos = () =>
    [...pagina.querySelectorAll('[aria-expanded=true]')].map((um) => um.textContent.trim());
  const tocar = (posicao: number) => {
    pagina.querySelectorAll('button')[posicao].click();
    fixture.detectChanges();
  };

  expect(abertos()).toEqual(['A']);
  tocar(2);
  expect(abertos()).toEqual(['C']);
  tocar(2);
  expect(abertos()).toEqual([]);
  tocar(1);
  // The open state is written into the segments passed in, not into copies.
  expect(segmentos[0].segmentos).toMatchObject([{ aberto: false }, { aberto: true }]);
});
