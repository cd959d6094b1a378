import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import type { Notificacao } from '../../../core/models/notificacao';
import { NotificacaoStore } from '../../../core/state/notificacao-store';
import { CoachService } from '../../../wellness/social/coach-service';
import { DeletarNotificacaoComponent } from './deletar-notificacao-component';

const links = [{ rel: 'self', href: 'https://a' }];

it.each([
  ['a notification', undefined, throwError(() => new Error('500')), true],
  ['a message that the coach gives up', links, of({ data: true }), true],
  ['no message that the coach keeps', links, of({ data: false }), false],
  ['no message when the coach cannot be reached', links, throwError(() => new Error('500')), false],
])('deletes %s', async (_, seusLinks, resposta, deletou) => {
  const apagar = vi.fn().mockResolvedValue(undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: CoachService, useValue: { deletarMensagem: () => resposta } },
      { provide: NotificacaoStore, useValue: { delete: apagar } },
    ],
  });
  const fixture = TestBed.createComponent(DeletarNotificacaoComponent);
  fixture.componentRef.setInput('notificacao', {
    identificador: 'a',
    links: seusLinks,
  } as Notificacao);
  await fixture.whenStable();
  await fixture.componentInstance['apagarNotificacao']();
  expect(apagar).toHaveBeenCalledTimes(deletou ? 1 : 0);
  expect(!!fixture.componentInstance.notificacao()).toBe(!deletou);
});
