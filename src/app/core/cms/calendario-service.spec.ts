import { TestBed } from '@angular/core/testing';

import { ErroDispositivo, type MotivoErro } from '#core/config/erro-dispositivo';
import { AgendaDoTelefoneService } from '#core/device/agenda-do-telefone-service';
import { ModalService } from '#core/overlays/modal-service';
import { CalendarioService } from './calendario-service';

it.each<[MotivoErro | undefined, boolean, string[]]>([
  [undefined, true, []],
  ['cancelado', false, []],
  ['recusado', false, ['Permita o acesso à agenda nos ajustes do telefone.']],
  ['falha', false, ['Tente novamente mais tarde!']],
])('after "%s" gives %s and says %j', async (motivo, guardou, avisos) => {
  const incluir = vi.fn();
  if (motivo) incluir.mockRejectedValue(new ErroDispositivo(motivo, ''));
  const presentModal = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: AgendaDoTelefoneService, useValue: { incluir } },
      { provide: ModalService, useValue: { presentModal } },
    ],
  });
  const dia = new Date();
  const entregue = await TestBed.inject(CalendarioService).abrirAgendaCriarEvento(
    'Caminhada',
    undefined,
    undefined,
    dia,
    dia,
  );
  expect(entregue).toBe(guardou);
  expect(presentModal.mock.calls.map(([{ description }]) => description)).toEqual(avisos);
});
