import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject, of, throwError } from 'rxjs';

import { NotificacaoStore } from '#core/member/notificacao-store';
import type { Notificacao } from '#core/models/notificacao';
import { AvisoService } from '#core/overlays/aviso-service';
import { CoachService } from '../../../wellness/social/coach-service';
import { DeletarNotificacaoComponent } from './deletar-notificacao-component';

const links = [{ rel: 'self', href: 'https://a' }];

const falha = (status: number) => throwError(() => new HttpErrorResponse({ status }));

it.each([
  ['a notification', undefined, falha(500), ''],
  ['a message that the coach gives up', links, of({ data: true }), ''],
  ['no message that the coach keeps', links, of({ data: false }), 'Tente novamente'],
  ['no message when the coach cannot be reached', links, falha(500), 'Tente novamente'],
  ['no message whose answer got lost', links, falha(0), 'Confira as mensagens'],
])('deletes %s', async (_, seusLinks, resposta, dito) => {
  const apagar = vi.fn().mockResolvedValue(undefined);
  const confirmar = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: AvisoService, useValue: { confirmar } },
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
  await fixture.whenStable();
  for (const feito of [apagar, confirmar]) expect(feito).toHaveBeenCalledTimes(dito ? 0 : 1);
  expect(!!fixture.componentInstance.notificacao()).toBe(!!dito);
  expect(fixture.componentInstance['falha']()).toContain(dito);
});

it('tells whoever has closed the sheet that the message is still there', async () => {
  const resposta = new Subject<{ data: boolean }>();
  const mostrar = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: AvisoService, useValue: { mostrar } },
      { provide: CoachService, useValue: { deletarMensagem: () => resposta } },
      { provide: NotificacaoStore, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(DeletarNotificacaoComponent);
  fixture.componentRef.setInput('notificacao', { identificador: 'a', links } as Notificacao);
  const apagando = fixture.componentInstance['apagarNotificacao']();
  fixture.componentInstance.notificacao.set(undefined);
  resposta.next({ data: false });
  await apagando;
  expect(mostrar).toHaveBeenCalledOnce();
});
