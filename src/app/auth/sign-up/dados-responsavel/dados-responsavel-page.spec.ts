/*
 * Runs one submission of the guardian's page for each row of a table: the tenant, the back end's
 * answer, the messages expected on the page and the title of the window that opens. The guardian
 * must be saved in the session exactly when no message is expected. Only the api below AuthService
 * is replaced for the lookup, so the real method that interprets the answer takes part.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { BehaviorSubject, of } from 'rxjs';

import { environment } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { odonto } from '../../../../../tenants/odonto';
import { singular } from '../../../../../tenants/singular';
import { DadosResponsavelPage } from './dados-responsavel-page';

const responsavel = {
  nomeResponsavel: 'Beatriz Monteiro',
  cpfResponsavel: '307.519.624-06',
  emailResponsavel: 'beatriz@exemplo.com.br',
};
/**
 * The same guardian as above, written differently: a CPF without punctuation, and an e-mail in
 * capitals with a blank at the end. The page has to recognise it.
 */
const conhecido = { cpfResponsavel: '30751962406', emailResponsavel: 'BEATRIZ@EXEMPLO.COM.BR ' };

const aprovado = 'Aprovação do responsável legal';
const desconhecido = 'Responsável legal não encontrado';

it.each([
  ['the registered one', singular, { data: conhecido }, [], aprovado],
  [
    'one with another e-mail',
    singular,
    { data: { ...conhecido, emailResponsavel: 'bia@exemplo.com.br' } },
    ['E-mail inválido'],
    desconhecido,
  ],
  ['an unknown one', singular, { data: null }, ['CPF inválido', 'E-mail inválido'], desconhecido],
  [
    'nobody whom the back end refuses to look for',
    singular,
    { data: null, hasNotifications: true },
    ['Não foi possível continuar agora. Tente novamente em instantes.'],
    undefined,
  ],
  ['anybody, with a dental plan', odonto, { data: null }, [], aprovado],
])('takes as guardian %s, or says why not', async (_, build, resposta, erros, janela) => {
  // Changes the shared environment object in place, and the page reads the tenant from it on
  // submit. Each row therefore brings its own build, laid over the one before.
  Object.assign(environment, build);
  vi.spyOn(console, 'warn').mockReturnValue();
  Element.prototype.scrollIntoView = vi.fn();
  const [presentModal, setUsuarioValues] = [vi.fn(), vi.fn()];
  const conta = { usuario: { cpf: '90537264116', nome: 'Rafaela Monteiro' } };
  // validarResponsavelLegal is borrowed from the real prototype and runs with the double as its
  // this, so its lookup ends at the consultar that returns the row's answer.
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      { provide: NavegacaoService, useValue: {} },
      { provide: ModalService, useValue: { presentModal } },
      {
        provide: AuthService,
        useValue: {
          api: { consultar: () => of(resposta) },
          currentUser: new BehaviorSubject(conta),
          currentUserValue: conta,
          setUsuarioValues,
          validarResponsavelLegal: AuthService.prototype.validarResponsavelLegal,
        },
      },
    ],
  });
  const fixture = TestBed.createComponent(DadosResponsavelPage);
  await fixture.whenStable();
  fixture.componentInstance.form.setValue(responsavel);
  fixture.componentInstance.onSubmit();
  await fixture.whenStable();

  const mensagens = fixture.nativeElement.querySelectorAll('.ui-field-help.is-error, [role=alert]');
  expect([...mensagens].map(({ textContent }) => textContent.trim())).toEqual(erros);
  // One call is expected, with the guardian's fields added to the member's own. With errors there
  // must be no call, so that a rejected guardian never reaches the record.
  expect(setUsuarioValues.mock.calls).toEqual(
    erros.length ? [] : [[{ ...conta.usuario, ...responsavel }]],
  );
  // When no window opened there is no first call, and the title is undefined. This is what the row
  // with the refused lookup expects: it shows only its alert.
  expect(presentModal.mock.calls[0]?.[0].title).toBe(janela);
});
