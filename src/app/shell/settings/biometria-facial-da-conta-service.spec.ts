import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import type { ModalProps } from '#core/models/modal-props';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { BiometriaFacialService } from '../../auth/biometrics/biometria-facial-service';
import { BiometriaFacialDaContaService } from './biometria-facial-da-conta-service';

const avancar = vi.fn();
const mostrar = vi.fn();
const dismiss = vi.fn();
const deleteCadastro = vi.fn();
const podeCadastrarBiometriaFacial = vi.fn<() => Observable<unknown>>();
const titulos: (string | undefined)[] = [];

/** Presses the buttons with these names, and types the password. */
function preparar(...botoes: string[]): BiometriaFacialDaContaService {
  const presentModal = ({ title, inputs, actions }: ModalProps) => {
    titulos.push(title);
    const botao = actions?.find(({ label }) => botoes.includes(label));
    void botao?.callback?.();
    const data = inputs && botao ? { senha: 'Vestra@123' } : undefined;
    return Promise.resolve({ onDidDismiss: () => Promise.resolve({ data }) });
  };
  TestBed.configureTestingModule({
    providers: [
      {
        provide: AuthService,
        useValue: { obterInformacaoDispositivo: (origem: string) => Promise.resolve({ origem }) },
      },
      {
        provide: AvisoService,
        useValue: { mostrar, manter: () => Promise.resolve({ dismiss }) },
      },
      {
        provide: BiometriaFacialService,
        useValue: {
          deleteCadastro,
          podeCadastrarBiometriaFacial,
          getStatus: () => of({ data: false }),
        },
      },
      { provide: ModalService, useValue: { presentModal } },
      { provide: NavegacaoService, useValue: { avancar } },
    ],
  });
  return TestBed.inject(BiometriaFacialDaContaService);
}

beforeEach(() => {
  vi.resetAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
  titulos.length = 0;
});

it.each<[string, Observable<unknown>, boolean, string]>([
  ['done', of({ data: true }), true, 'Biometria facial desativada com sucesso!'],
  ['a wrong password', of({ mensagem: 'Senha incorreta' }), false, 'Senha incorreta'],
  [
    'a refusal',
    of({ data: {}, mensagem: 'Bloqueado', hasNotifications: true }),
    false,
    'Bloqueado',
  ],
  ['a failure', throwError(() => new Error('500')), false, 'Não foi possível excluir'],
  [
    'done, but the answer was lost',
    throwError(() => new HttpErrorResponse({ status: 0 })),
    true,
    'com sucesso',
  ],
])('tells what became of the deletion: %s', async (_, resposta, excluida, aviso) => {
  deleteCadastro.mockReturnValue(resposta);
  expect(await preparar('Próximo', 'Excluir').desabilitar()).toBe(excluida);
  expect(deleteCadastro).toHaveBeenCalledExactlyOnceWith(
    { senha: 'Vestra@123', evento: { origem: 'Privacidade' } },
    true,
  );
  expect(mostrar.mock.lastCall?.[0]).toContain(aviso);
  expect(dismiss).toHaveBeenCalledOnce();
});

it.each([[[]], [['Próximo']]])('deletes nothing for whoever stops after %j', async (botoes) => {
  expect(await preparar(...botoes).desabilitar()).toBe(false);
  expect(deleteCadastro).not.toHaveBeenCalled();
});

it.each([
  ['leads to the camera', true, 'Tem certeza que deseja habilitar a biometria facial?', 1],
  ['says how long to wait after a deletion', false, 'Parece que você excluiu', 0],
])('%s', async (_, podeRealizarCadastroBiometrico, titulo, vezes) => {
  podeCadastrarBiometriaFacial.mockReturnValue(of({ data: { podeRealizarCadastroBiometrico } }));
  await preparar('Cadastrar').habilitar(['/orbel', 'privacidade']);
  expect(titulos).toEqual([expect.stringContaining(titulo)]);
  expect(avancar).toHaveBeenCalledTimes(vezes);
  if (vezes) {
    expect(avancar).toHaveBeenCalledWith('/biometria-facial-seguros/onboarding', {
      state: { rota: '["/orbel","privacidade"]', nomeFuncionalidade: 'Voltar para privacidade' },
    });
  }
});
