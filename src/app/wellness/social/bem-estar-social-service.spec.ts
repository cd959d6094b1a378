/*
 * Checks that fetching the coach's messages twice stores a repeated message once. The coach is
 * replaced by a fixed reply, while the service and the notification store are the real ones.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { NotificacaoStore } from '#core/member/notificacao-store';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { BemEstarSocialService } from './bem-estar-social-service';
import { CoachService } from './coach-service';

it('adds each message of the coach once to the notifications', async () => {
  const mensagem = (id: string, dataHora: string) => ({
    id,
    principal: id,
    corpo: '**oi**',
    dataHora,
    vista: false,
    links: [],
  });
  const resultados = [mensagem('a', '05/03/2026 14:30:00')];
  const sessao = sessaoDeTeste();
  TestBed.configureTestingModule({
    providers: [
      sessao.provider,
      { provide: CoachService, useValue: { getMensagens: () => of({ data: { resultados } }) } },
    ],
  });
  sessao.entrar('1');
  const service = TestBed.inject(BemEstarSocialService);
  await service.obterNovasMensagensNotificacao();
  // The stub returns this same array, so the second reply holds both a and b, and a must be
  // recognised as known.
  resultados.push(mensagem('b', '06/03/2026 08:00:00'));
  await service.obterNovasMensagensNotificacao();

  const { notificacoes } = TestBed.inject(NotificacaoStore).getSnapshot();
  expect(notificacoes.map(({ identificador }) => identificador)).toEqual(['b', 'a']);
  // The text puts the day first, and Date counts months from 0: 05/03 is day 5 of month 2.
  expect(notificacoes[1].time).toBe(new Date(2026, 2, 5, 14, 30).toISOString());
});
