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
const conhecido = { cpfResponsavel: '30751962406', emailResponsavel: 'beatriz@exemplo.com.br' };

it.each([
  ['the registered one', singular, conhecido, []],
  [
    'one with another e-mail',
    singular,
    { ...conhecido, emailResponsavel: 'Beatriz@exemplo.com.br' },
    ['E-mail inválido'],
  ],
  ['an unknown one', singular, {}, ['CPF inválido', 'E-mail inválido']],
  ['anybody, with a dental plan', odonto, {}, []],
])('takes as guardian %s, or says why not', async (_, build, encontrado, erros) => {
  Object.assign(environment, build);
  Element.prototype.scrollIntoView = vi.fn();
  const [presentModal, setUsuarioValues] = [vi.fn(), vi.fn()];
  const conta = { usuario: { cpf: '90537264116', nome: 'Rafaela Monteiro' } };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      { provide: NavegacaoService, useValue: {} },
      { provide: ModalService, useValue: { presentModal } },
      {
        provide: AuthService,
        useValue: {
          currentUser: new BehaviorSubject(conta),
          currentUserValue: conta,
          setUsuarioValues,
          validarResponsavelLegal: () => of(encontrado),
        },
      },
    ],
  });
  const fixture = TestBed.createComponent(DadosResponsavelPage);
  await fixture.whenStable();
  fixture.componentInstance.form.setValue(responsavel);
  fixture.componentInstance.onSubmit();
  await fixture.whenStable();

  const mensagens = [...fixture.nativeElement.querySelectorAll('.ui-field-help.is-error')];
  expect(mensagens.map((mensagem: HTMLElement) => mensagem.textContent.trim())).toEqual(erros);
  expect(setUsuarioValues.mock.calls).toEqual(
    erros.length ? [] : [[{ ...conta.usuario, ...responsavel }]],
  );
  expect(presentModal.mock.calls[0][0].title).toBe(
    erros.length ? 'Responsável legal não encontrado' : 'Aprovação do responsável legal',
  );
});
