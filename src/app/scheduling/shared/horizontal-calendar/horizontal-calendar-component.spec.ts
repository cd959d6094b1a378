import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ModalService } from '#core/overlays/modal-service';
import type { Dia } from '#core/text/dia';
import { HorizontalCalendarComponent } from './horizontal-calendar-component';

@Component({
  imports: [HorizontalCalendarComponent],
  template: `<horizontal-calendar [datasValidas]="livres()" [(value)]="dia" />`,
})
class Pagina {
  readonly livres = signal<Dia[]>(['2024-12-30', '2025-01-02', '2025-03-10']);
  readonly dia = signal<Dia | undefined>('2024-12-30');
}

it('begins with the first free day, or with the month to which the calendar has led', async () => {
  let doCalendario: Dia = '2025-03-10';
  const showModalCalendarioPicker = async () => ({
    onWillDismiss: async () => ({ data: doCalendario }),
  });
  TestBed.configureTestingModule({
    providers: [{ provide: ModalService, useValue: { showModalCalendarioPicker } }],
  });
  const fixture = TestBed.createComponent(Pagina);
  const botoes = () => [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  const pontas = async () => {
    await fixture.whenStable();
    const dias = botoes().map((botao) => /\d\d \/ \S+/.exec(botao.textContent)?.[0]);
    return [dias[1], dias.at(-1)];
  };
  const tocar = (texto: string) =>
    botoes()
      .find((botao) => botao.textContent.includes(texto))
      ?.click();
  expect(await pontas()).toEqual(['30 / dezembro', '14 / janeiro']);

  tocar('02 / janeiro');
  expect(await pontas()).toEqual(['30 / dezembro', '14 / fevereiro']);

  tocar('Ver calendário');
  expect(await pontas()).toEqual(['01 / março', '14 / abril']);

  // Somebody else has booked that day: the page chooses the first free one.
  fixture.componentInstance.livres.update((livres) => livres.slice(0, 2));
  fixture.componentInstance.dia.set('2024-12-30');
  expect(await pontas()).toEqual(['30 / dezembro', '14 / janeiro']);

  // The same with a day of the next month: the first days also stay when the member taps another day of that month.
  doCalendario = '2025-01-02';
  tocar('Ver calendário');
  expect(await pontas()).toEqual(['01 / janeiro', '14 / fevereiro']);
  fixture.componentInstance.livres.set(['2024-12-30', '2025-01-03']);
  fixture.componentInstance.dia.set('2024-12-30');
  expect(await pontas()).toEqual(['30 / dezembro', '14 / janeiro']);
  tocar('03 / janeiro');
  expect(await pontas()).toEqual(['30 / dezembro', '14 / fevereiro']);
});
