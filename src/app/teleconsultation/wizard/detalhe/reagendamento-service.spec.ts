/*
 * Checks that `preparar` rejects with the service's own message when the search for doctors is
 * refused, so the caller gets no function that could open the agenda.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { MedicoService } from '../services/medico-service';
import { UnidadeService } from '../services/unidade-service';
import { SharedTeleconsultaService } from '../shared-teleconsulta-service';
import { ReagendamentoService } from './reagendamento-service';

it('opens no agenda of other doctors when its own could not be looked up', async () => {
  const recusa = { data: null, hasNotifications: true, mensagem: 'Agenda em manutenção.' };
  // With an empty configuration no plan is checked, so the units come from `obterUnidades`. There
  // is no `iniciar` here: a call to it would fail with another message.
  const compartilhado = { daFamilia: () => ({ numeroCarteira: '1' }), configuracao: () => ({}) };
  TestBed.configureTestingModule({
    providers: [
      { provide: MedicoService, useValue: { obterMedicos: () => of(recusa) } },
      { provide: UnidadeService, useValue: { obterUnidades: () => of({ data: [] }) } },
      { provide: SharedTeleconsultaService, useValue: compartilhado },
    ],
  });
  const preparar = TestBed.inject(ReagendamentoService).preparar({ profissionalNome: 'Ana' }, true);
  await expect(preparar).rejects.toThrow(recusa.mensagem);
});
