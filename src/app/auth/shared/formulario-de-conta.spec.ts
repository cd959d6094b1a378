/*
 * Tests the shared account form through a small page that extends it and is rendered with real
 * fields. Each request is a Subject that the test answers, fails or leaves open, so the moment of
 * the answer is under its control. The usual order is `abrir`, `enviar`, then `responder`,
 * followed by checks on the rendered text and on the number of requests.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Subject, defer } from 'rxjs';

import { environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { singular } from '../../../../tenants/singular';
import { FormularioDeConta } from './formulario-de-conta';
import { PaginaDeContaComponent } from './pagina-de-conta/pagina-de-conta-component';

let respostas: Subject<ApiResponse>[];
const aoResponder = vi.fn();

@Component({
  imports: [CustomInputComponent, PaginaDeContaComponent, ReactiveFormsModule],
  template: `
    <pagina-de-conta
      titulo="Quem é você?"
      recomeco="/login"
      [falha]="falha()"
      [formGroup]="form"
      (ngSubmit)="onSubmit()"
    >
      <custom-input label="CPF" formControlName="cpf" />
      <custom-input label="Senha" formControlName="senha" />
      <button rodape type="submit" [attr.aria-busy]="enviando()">Próximo</button>
    </pagina-de-conta>
  `,
})
class IdentificacaoPage extends FormularioDeConta {
  /**
   * `crm` has no field in the template, which lets a test refuse something the page cannot show.
   * `senha` is filled in beforehand, so a CPF is all that is missing for a valid form.
   */
  readonly form = new FormGroup({
    cpf: new FormControl('', Validators.required),
    crm: new FormControl(''),
    senha: new FormControl('Vestra@123'),
  });

  submit(): void {
    // The Subject is created on subscription, not when the request is built, so the length of
    // `respostas` counts what was really sent.
    const pedido = defer(() => {
      const resposta = new Subject<ApiResponse>();
      respostas.push(resposta);
      return resposta;
    });
    void this.enviar(pedido, aoResponder);
  }
}

let fixture: ComponentFixture<IdentificacaoPage>;
let sessao: ReturnType<typeof sessaoDeTeste>;
const pagina = () => fixture.nativeElement as HTMLElement;
const proximo = () => pagina().querySelector<HTMLElement>('[type=submit]')!.click();

async function abrir(): Promise<void> {
  sessao = sessaoDeTeste();
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), provideRouter([]), sessao.provider],
  });
  fixture = TestBed.createComponent(IdentificacaoPage);
  // A browser does not submit a form that is outside the document, so without this the click on
  // the button would never reach `onSubmit`.
  document.body.append(pagina());
  sessao.entrar('52998224725');
  await fixture.whenStable();
}

async function enviar(): Promise<Subject<ApiResponse>> {
  fixture.componentInstance.form.patchValue({ cpf: '529.982.247-25' });
  proximo();
  await fixture.whenStable();
  // The first request of the test, which is the new one only as long as nothing was sent before.
  return respostas[0];
}

async function responder(resposta: Subject<ApiResponse>, valor: ApiResponse): Promise<void> {
  resposta.next(valor);
  // `lastValueFrom` settles on completion, so a value alone would leave the form waiting.
  resposta.complete();
  // A timer runs after the pending promise callbacks, so `aoResponder` and the release of
  // `enviando` are through before the page is checked.
  await new Promise((resolve) => setTimeout(resolve));
  await fixture.whenStable();
}

beforeEach(() => {
  respostas = [];
  // The mock is shared by the whole module, so calls from an earlier test would otherwise be
  // counted.
  aoResponder.mockReset();
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  Element.prototype.scrollIntoView = vi.fn();
});

it('puts a refusal with a status of its own on the field it names', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  await abrir();
  const resposta = await enviar();
  const error = { hasNotifications: true, notifications: { cpf: 'CPF bloqueado.' } };
  // The refusal comes as an HTTP error here, so it passes through `catchError` and `recusaDe`, not
  // through the normal answer.
  resposta.error(new HttpErrorResponse({ status: 400, error }));
  await vi.waitFor(() => expect(pagina().textContent).toContain('CPF bloqueado.'));
  expect(pagina().textContent).not.toContain('Verifique sua conexão');
});

it('sends once, however often the button is tapped', async () => {
  await abrir();
  const resposta = await enviar();
  // The first request is still open, so this tap must not subscribe a second time.
  proximo();
  expect(respostas).toHaveLength(1);
  expect(pagina().querySelector('[aria-busy=true]')).not.toBeNull();

  await responder(resposta, { data: 1 });
  expect(aoResponder).toHaveBeenCalledExactlyOnceWith({ data: 1 });
  expect(pagina().querySelector('[aria-busy=true]')).toBeNull();
});

const recusa = { data: null, hasNotifications: true, mensagem: 'Tente <b>mais tarde</b>.' };
// Each row gives the place, the tenant and the answer. In the third, `crm` is in the form but not
// on the page, so the message has to appear for the whole form.
it.each([
  ['on the field it names', 'dezeviz', { ...recusa, notifications: { cpf: 'CPF sem plano.' } }],
  ['for the whole form', 'dezeviz', recusa],
  ['for a field that the page does not show', 'dezeviz', { ...recusa, notifications: { crm: '' } }],
  ['by the general window, where there is one', 'singular', recusa],
])('shows a refusal %s', async (onde, tenant, resposta) => {
  // This must come before `abrir`, because the page works out `semJanelaDeErro` once, while it is
  // being created.
  if (tenant === 'singular') Object.assign(environment, singular);
  await abrir();
  await responder(await enviar(), resposta);

  const campo = pagina().querySelector('error-msg')?.textContent?.trim();
  const geral = pagina().querySelector('[role=alert]')?.textContent?.trim();
  // The pair holds the field's error and the page's alert. The tags in 'Tente <b>mais tarde</b>.'
  // are gone from the alert, and for singular both places stay empty.
  expect([campo, geral]).toEqual(
    onde.includes('on the field')
      ? ['CPF sem plano.', undefined]
      : ['', tenant === 'dezeviz' ? 'Tente mais tarde.' : undefined],
  );
});

it('sends again what was refused once another field has changed, and not before', async () => {
  await abrir();
  const notifications = { senha: 'Usuário ou senha incorretos.' };
  await responder(await enviar(), { ...recusa, notifications });
  proximo();
  expect(respostas).toHaveLength(1);

  // The refusal was on `senha`, yet a new CPF is enough to release it, since the two are judged
  // together.
  fixture.componentInstance.form.patchValue({ cpf: '390.533.447-05' });
  proximo();
  expect(respostas).toHaveLength(2);
});

const bloqueada = { status: 403, error: { mensagem: 'Sua conta está bloqueada.' } };
it.each([
  ['that no answer came', new Error('0'), 'Verifique sua conexão'],
  ['that the back end broke down', new HttpErrorResponse({ status: 500 }), 'em instantes'],
  ['why the back end refuses', new HttpErrorResponse(bloqueada), 'Sua conta está bloqueada.'],
])('says %s, and can send again', async (_, erro, texto) => {
  await abrir();
  vi.spyOn(console, 'warn').mockReturnValue();
  (await enviar()).error(erro);
  // Nobody listens to this new Subject; the call only gives the failed request time to settle.
  await responder(new Subject(), { data: null });
  expect(pagina().querySelector('[role=alert]')?.textContent).toContain(texto);

  proximo();
  expect(respostas).toHaveLength(2);
});

it('hears nothing of an answer after the member has left', async () => {
  await abrir();
  const resposta = await enviar();
  // Destroying the page completes the stream without a value, so `enviar` gets undefined and
  // returns before it calls `aoResponder`.
  fixture.destroy();
  resposta.next({ data: 1 });
  resposta.complete();
  await Promise.resolve();

  expect(aoResponder).not.toHaveBeenCalled();
});

it('leads back to the beginning when what was told there is gone', async () => {
  await abrir();
  sessao.sair();
  await fixture.whenStable();

  expect(pagina().textContent).toContain('Vamos começar de novo');
  expect(pagina().querySelector('custom-input')).toBeNull();
});
