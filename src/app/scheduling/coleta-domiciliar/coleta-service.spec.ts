import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import type { Paciente } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import { ColetaService } from './coleta-service';
import type { LugarDaColeta } from './endereco-da-coleta-component';

const ninguem = { data: [], hasNotifications: false };
const recusa = { data: null, hasNotifications: true, mensagem: 'Seu plano não cobre a coleta.' };

it('tells an address that nobody serves from a refusal', async () => {
  const postEspecialidades = vi.fn(() => of<object>(ninguem));
  TestBed.configureTestingModule({
    providers: [{ provide: AgendamentoService, useValue: { postEspecialidades } }],
  });
  const paciente = { codigo: '1', pessoa: { cpf: '2' } } as Paciente;
  const buscar = () =>
    TestBed.inject(ColetaService).buscarAgenda(paciente, {} as unknown as LugarDaColeta);

  await expect(buscar()).resolves.toBeUndefined();
  postEspecialidades.mockReturnValue(of(recusa));
  await expect(buscar()).rejects.toThrow(recusa.mensagem);
});
