import { HttpErrorResponse } from '@angular/common/http';
import { lastValueFrom, of, throwError } from 'rxjs';

import { desfechoDesconhecido } from './desfecho';
import { oQueMudou, sobreOAtual } from './sobre-o-atual';

const mostrado = { email: 'ana@exemplo.com', telefone: '1198765' };

it('undoes nothing that was changed elsewhere since the form was shown', async () => {
  const mudancas = oQueMudou({ ...mostrado, telefone: '2191234' }, mostrado);
  const atual = { ...mostrado, email: 'nova@exemplo.com' };
  const enviado = sobreOAtual(of(atual), (registro) => of({ ...registro, ...mudancas }));
  expect(await lastValueFrom(enviado)).toEqual({ email: 'nova@exemplo.com', telefone: '2191234' });
});

it.each([
  ['cannot be read', throwError(() => new HttpErrorResponse({ status: 0 }))],
  ['is gone', of(null)],
])('sends nothing when the record %s, and has no doubt about it', async (_, leitura) => {
  const enviar = vi.fn();
  const erro: unknown = await lastValueFrom(sobreOAtual(leitura, enviar)).catch((e: unknown) => e);
  expect(enviar).not.toHaveBeenCalled();
  expect(desfechoDesconhecido(erro)).toBe(false);
});
