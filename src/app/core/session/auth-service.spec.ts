import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { pipeline } from '../http/pipeline';
import { AuthService } from './auth-service';

const token = `x.${btoa(JSON.stringify({ id: 7, exp: 9_999_999_999 }))}.x`;
const marina = { token, usuario: { cpf: '52998224725', nome: 'Marina Souza' } };

/** The app as it is after a start. */
function iniciar(): { auth: AuthService; http: HttpTestingController } {
  TestBed.resetTestingModule().configureTestingModule({
    providers: [provideHttpClient(withInterceptors(pipeline)), provideHttpClientTesting()],
  });
  return { auth: TestBed.inject(AuthService), http: TestBed.inject(HttpTestingController) };
}

function entrar({ auth, http }: ReturnType<typeof iniciar>): void {
  auth.login('529.982.247-25', null, null, 'segredo', 1).subscribe();
  http.expectOne('/api/Login').flush({ data: marina });
}

beforeEach(() => localStorage.clear());

it.each([
  [1, { cpf: '52998224725', crm: '1042' }],
  [2, { cpf: null, crm: '1042' }],
])('sends the credentials of kind %i', (tipo, esperado) => {
  const { auth, http } = iniciar();

  auth.login('529.982.247-25', '1042', null, 'segredo', tipo).subscribe();

  const { request } = http.expectOne('/api/Login');
  expect(request.body).toMatchObject({ ...esperado, tenant: 'dezeviz', tipoAutenticacao: 1 });
});

it('keeps the member logged in after the next start, with nothing of it in the clear', async () => {
  entrar(iniciar());
  await vi.waitFor(() => expect(localStorage.length).toBeGreaterThan(0));
  expect(JSON.stringify(localStorage)).not.toContain('Marina');

  const { auth } = iniciar();

  expect(await auth.currentUserPromisse).toMatchObject({ ...marina, decode: { id: 7 } });
});

it('leaves nobody logged in after a refused log-in or a log-out', async () => {
  const app = iniciar();
  app.auth.login('1', null, null, 'errada', 1).subscribe();
  app.http.expectOne('/api/Login').flush({ data: null, hasNotifications: true });
  expect(app.auth.currentUserValue).toBeNull();

  entrar(app);
  await app.auth.logout();

  expect(app.auth.currentUserValue).toBeNull();
  expect(await iniciar().auth.currentUserPromisse).toBeNull();
});
