/*
 * Checks what `marcar` reports when the back end refuses a booking: true if the patient's list
 * already holds it, otherwise false with one message to the member.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { NEVER, of } from 'rxjs';

import { ModalService } from '#core/overlays/modal-service';
import { hoje, somarDias } from '#core/text/dia';
import { AgendamentoService } from './agendamento-service';
import { MarcacaoService } from './marcacao-service';
import type { SolicitacaoAgendamento } from './pedidos';

/**
 * Three days ahead, so that the check for a time that has passed doesn't end the call before
 * anything is sent.
 */
const horaAtendimento = `${somarDias(hoje(), 3)}T09:30:00`;
/**
 * The professional's code is a number here and the text '70' in the request, so the comparison
 * must accept both forms.
 */
const agendado = {
  horAtendimento: horaAtendimento,
  desStatus: 'Agendado',
  profissional: { codProfissional: 70 },
};

it.each([
  ['stands already, as its first answer was lost', agendado, true],
  [
    'stands already, in a list that writes its time otherwise',
    { ...agendado, horAtendimento: `${horaAtendimento}.000-03:00` },
    true,
  ],
  ['was cancelled before', { ...agendado, desStatus: 'Cancelado' }, false],
  ['is with another professional', { ...agendado, profissional: {} }, false],
  ['can be seen only in a list that never comes', undefined, false],
])(
  'takes a refused booking for made only where it stands: one that %s',
  async (_, existente, marcado) => {
    // Needed for the list that never answers: its wait is over within the 30 simulated seconds
    // below.
    vi.useFakeTimers();
    const mensagem = 'Este horário não está mais disponível.';
    const presentModal = vi.fn().mockResolvedValue(undefined);
    const servico = {
      // A refusal arrives as a normal answer with notifications and no data, not as an HTTP error.
      postAgendamento: () => of({ data: null, hasNotifications: true, mensagem }),
      getAgendamentos: () => (existente ? of({ data: [existente] }) : NEVER),
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        { provide: AgendamentoService, useValue: servico },
        { provide: ModalService, useValue: { presentModal } },
      ],
    });
    const pedido = { carteira: '1', horaAtendimento, codigoProfissional: '70' };
    const resposta = TestBed.inject(MarcacaoService).marcar(pedido as SolicitacaoAgendamento, {});
    await vi.advanceTimersByTimeAsync(30_000);
    await expect(resposta).resolves.toBe(marcado);
    // A booking that was found must not also show the refusal.
    expect(presentModal).toHaveBeenCalledTimes(marcado ? 0 : 1);
  },
);
