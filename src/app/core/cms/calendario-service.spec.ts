import { TestBed } from '@angular/core/testing';

import { AgendaDoTelefoneService } from '#core/device/agenda-do-telefone-service';
import { CalendarioService } from './calendario-service';

const falha = () => Promise.reject(new Error('sem agenda'));

it.each([
  ['an event that is there', async () => true, async () => undefined, true],
  ['no permission', async () => false, async () => undefined, false],
  ['a phone without a calendar', falha, async () => undefined, false],
  ['an event that is not there', async () => true, falha, false],
])('tells whether it has deleted: %s', async (_, permitido, apagar, apagado) => {
  const agenda = { permitido, apagar };
  TestBed.configureTestingModule({
    providers: [{ provide: AgendaDoTelefoneService, useValue: agenda }],
  });
  const dia = new Date();
  const service = TestBed.inject(CalendarioService);
  expect(await service.removerEventoCalendario('Palestra', '', '', dia, dia)).toBe(apagado);
});
