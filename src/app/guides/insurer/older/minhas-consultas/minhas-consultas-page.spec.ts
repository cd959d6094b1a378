import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { sessaoDeTeste } from '#test/sessao-de-teste';
import { AgendamentoOnlineService } from '../services/agendamento-online-service';
import { ObterUsuarioGuiaService } from '../services/obter-usuario-guia-service';
import { MinhasConsultasPage } from './minhas-consultas-page';

it('shows a booking that came without its doctor, which can be cancelled', async () => {
  const consulta = {
    agendamentoId: 5,
    status: 'Agendado',
    dataHoraAgendamento: '2027-01-05T09:30:00-03:00',
    flags: { permiteCancelamento: true },
  };
  TestBed.configureTestingModule({
    providers: [
      sessaoDeTeste().provider,
      {
        provide: AgendamentoOnlineService,
        useValue: {
          listarAgendamentosAtivos: () => of([consulta]),
          listarAgendamentosInativos: () => of([]),
        },
      },
      {
        provide: ObterUsuarioGuiaService,
        useValue: { comCliente: (pedir: (id: number) => unknown) => pedir(1) },
      },
    ],
  });
  const fixture = TestBed.createComponent(MinhasConsultasPage);
  await fixture.whenStable();
  const cartao = (fixture.nativeElement as HTMLElement).querySelector('[role="article"]');
  expect(cartao?.textContent).toMatch(/05\/01\/2027.*09:30.*CANCELAR/s);
});
