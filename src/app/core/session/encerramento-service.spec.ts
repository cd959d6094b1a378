import { TestBed } from '@angular/core/testing';

import { CacheService } from '#core/http/cache-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { AuthService } from './auth-service';
import { EncerramentoService } from './encerramento-service';

const logout = vi.fn();
const sessao = { logout, currentUser: [], currentUserValue: null as unknown };
const abrirComoRaiz = vi.fn();
let armazenamento: ArmazenamentoService;

beforeEach(async () => {
  vi.resetAllMocks();
  sessao.currentUserValue = null;
  TestBed.configureTestingModule({
    providers: [
      { provide: AuthService, useValue: sessao },
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
    ],
  });
  armazenamento = TestBed.inject(ArmazenamentoService);
  await armazenamento.clear();
  await armazenamento.set('CONTA_BANCARIA_STORE_KEY_1', ['conta']);
  await armazenamento.set('SELECAO_BENEFICIARIO_STORE_KEY_1', {});
  await armazenamento.set('BIOMETRIA', true);
  await armazenamento.set('BEM_ESTAR_PRIMEIRO_ACESSO_ONBOARDING_1', 'jaAcessou');
  await TestBed.inject(CacheService).set('/api/planos', [], 60);
});

// For another second, the service closes every window that opens while nobody is logged in: also those of the
// next test.
afterEach(() => {
  sessao.currentUserValue = {};
});

it('leaves only what the member saved for the next time', async () => {
  const modal = document.body.appendChild(document.createElement('ion-modal'));
  modal.dismiss = vi.fn();
  // If another test has loaded Ionic's modal, this one has a class that hides it until it is presented.
  vi.spyOn(modal.classList, 'contains').mockReturnValue(false);

  await TestBed.inject(EncerramentoService).encerrar('/');

  expect(await armazenamento.keys()).toEqual([
    'BEM_ESTAR_PRIMEIRO_ACESSO_ONBOARDING_1',
    'BIOMETRIA',
    'CONTA_BANCARIA_STORE_KEY_1',
  ]);
  expect(modal.dismiss).toHaveBeenCalledOnce();
  // A window of the old session, whose code was still loading.
  modal.dispatchEvent(new CustomEvent('ionModalDidPresent', { bubbles: true }));
  expect(modal.dismiss).toHaveBeenCalledTimes(2);
  // A window of a member who has logged in right afterwards.
  sessao.currentUserValue = {};
  modal.dispatchEvent(new CustomEvent('ionModalDidPresent', { bubbles: true }));
  expect(modal.dismiss).toHaveBeenCalledTimes(2);
  expect(abrirComoRaiz).toHaveBeenCalledWith('/login');
  modal.remove();
});

it('ends a session once, whoever else wants it to end meanwhile', async () => {
  const service = TestBed.inject(EncerramentoService);

  await Promise.all([service.encerrar('/'), service.encerrar('/login')]);

  expect(logout).toHaveBeenCalledOnce();
});

it('changes nothing when the log-out fails', async () => {
  logout.mockRejectedValue(new Error('sem rede'));

  await expect(TestBed.inject(EncerramentoService).encerrar()).rejects.toThrow('sem rede');

  expect(await armazenamento.keys()).toHaveLength(5);
  expect(abrirComoRaiz).not.toHaveBeenCalled();
});
