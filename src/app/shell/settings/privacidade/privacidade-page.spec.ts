import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import type { ModalProps } from '#core/models/modal-props';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { BiometriaFacialService } from '../../../auth/biometrics/biometria-facial-service';
import { BiometriaService } from '../../../auth/login/biometria-service';
import { BiometriaFacialDaContaService } from '../biometria-facial-da-conta-service';
import { PrivacidadePage } from './privacidade-page';

const desabilitar = vi.fn<() => Promise<boolean>>();
const habilitar = vi.fn<() => Promise<void>>();
const getStatus = vi.fn<() => Observable<unknown>>();
const habilitarBiometria = vi.fn<() => Promise<boolean | undefined>>();
const obterStatusBiometria = vi.fn<() => Observable<unknown>>();
const chaveEhDoMembro = vi.fn<() => Promise<boolean>>();
const removerBiometria = vi.fn<() => Observable<unknown>>();
const mostrar = vi.fn();

/** The page of a member with a registered face and fingerprint, or with neither. */
async function abrir(registrada: boolean | null, areas = [1], doMembro = true) {
  const sessao = sessaoDeTeste();
  getStatus.mockReturnValue(of({ data: registrada }));
  obterStatusBiometria.mockReturnValue(of({ data: true }));
  chaveEhDoMembro.mockResolvedValue(doMembro);
  const presentModal = ({ actions }: ModalProps) => {
    void actions?.find(({ label }) => label === 'Excluir')?.callback?.();
    return Promise.resolve({ onDidDismiss: () => Promise.resolve({}) });
  };
  TestBed.configureTestingModule({
    providers: [
      sessao.provider,
      { provide: AvisoService, useValue: { mostrar } },
      { provide: BiometriaFacialDaContaService, useValue: { desabilitar, habilitar } },
      { provide: BiometriaFacialService, useValue: { getStatus } },
      {
        provide: BiometriaService,
        useValue: {
          biometriaDisponivel: () => Promise.resolve(true),
          chaveEhDoMembro,
          esquecerChave: () => Promise.resolve(),
          obterStatusBiometria,
          habilitarBiometria,
          removerBiometria,
        },
      },
      { provide: ModalService, useValue: { presentModal } },
      { provide: NavegacaoService, useValue: {} },
    ],
  });
  await TestBed.inject(ArmazenamentoService).set('BIOMETRIA', registrada);
  TestBed.inject(AreasAppStoreService).setState({ areas });
  const fixture = TestBed.createComponent(PrivacidadePage);
  const chave = (nome: string) =>
    [...fixture.nativeElement.querySelectorAll('[role=switch]')].find((elemento: HTMLElement) =>
      elemento.textContent.includes(nome),
    ) as HTMLButtonElement;
  const esperar = (nome: string, ligada: boolean) =>
    vi.waitFor(
      async () => {
        await fixture.whenStable();
        expect(chave(nome).disabled).toBe(false);
        expect(chave(nome).getAttribute('aria-checked')).toBe(String(ligada));
      },
      { timeout: 4000 },
    );
  return {
    chave,
    esperar,
    pagina: fixture.nativeElement as HTMLElement,
    /** Taps the switch, and waits until it is on or off as expected. */
    async tocar(nome: string, ligada: boolean) {
      await esperar(nome, !!registrada);
      chave(nome).click();
      await new Promise((resolve) => setTimeout(resolve));
      await esperar(nome, ligada);
    },
  };
}

beforeEach(() => {
  vi.resetAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
});

it.each([
  ['Biometria Facial', 'is deleted', false, () => desabilitar.mockResolvedValue(true)],
  ['Biometria Facial', 'stays', true, () => desabilitar.mockResolvedValue(false)],
  ['Acesso', 'is deleted', false, () => removerBiometria.mockReturnValue(of({ data: true }))],
  ['Acesso', 'stays', true, () => removerBiometria.mockReturnValue(of({ data: false }))],
  [
    'Acesso',
    'may have stayed',
    true,
    () => removerBiometria.mockReturnValue(throwError(() => new Error('500'))),
  ],
])('the switch "%s" is off only when what it stands for %s', async (nome, _, ligada, responder) => {
  responder();
  const { tocar } = await abrir(true);
  await tocar(nome, ligada);
});

it('is on while the phone keeps the key, also after its cache was cleared', async () => {
  const { esperar } = await abrir(null);
  await esperar('Acesso', true);
});

it('is off for a member whose key another one has replaced', async () => {
  const { esperar } = await abrir(true, [1], false);
  await esperar('Acesso', false);
});

it.each([
  ['Acesso', true, true],
  ['Acesso', undefined, false],
  ['Biometria Facial', undefined, false],
])('the switch "%s" is on only with a registration: %s', async (nome, resultado, ligada) => {
  habilitarBiometria.mockResolvedValue(resultado);
  const { tocar } = await abrir(false);
  await tocar(nome, ligada);
});

it('shows no switch for the face to members whom nobody asks for it', async () => {
  const { chave, esperar } = await abrir(false, [2, 4]);
  await esperar('Acesso por biometria', false);
  expect(chave('Biometria Facial')).toBeUndefined();
});

it.each([
  ['is refused', of({ data: null, hasNotifications: true })],
  ['fails', throwError(() => new Error('500'))],
])('shows no switch before its state is known: the answer %s', async (_, resposta) => {
  getStatus.mockReturnValueOnce(resposta);
  obterStatusBiometria.mockReturnValueOnce(resposta);
  const { chave, esperar, pagina } = await abrir(true);
  const tentar = await vi.waitFor(() => {
    const botoes = pagina.querySelectorAll<HTMLElement>('app-falha button');
    expect(botoes).toHaveLength(2);
    return botoes[0];
  });
  expect([chave('Biometria Facial'), chave('Acesso')]).toEqual([undefined, undefined]);

  tentar.click();
  await esperar('Biometria Facial', true);
  await esperar('Acesso', true);
});
