import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import type { Notificacao } from '#core/models/notificacao';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import { ConvitesService } from './convites-service';
import { DestinoDaNotificacaoService } from './destino-da-notificacao-service';

const avancar = vi.fn();
const mostrar = vi.fn();
const abrirNavegadorExterno = vi.fn();
const subAvaliacaoApp = vi.fn();
const getDoPaciente = vi.fn();

const pessoa = (cpf: string, permissionGranted = true) => ({
  dadoSegurado: {
    segurado: {
      codigo: cpf,
      nomePlano: `Plano ${cpf}`,
      pessoa: { nome: cpf, cpf, permissionGranted },
    },
  },
});

function tocar(identificador: string | number, additionalData: Notificacao['additionalData']) {
  TestBed.configureTestingModule({
    providers: [
      { provide: AvisoService, useValue: { mostrar } },
      { provide: NavegacaoService, useValue: { avancar } },
      { provide: LinkExternoService, useValue: { abrirNavegadorExterno } },
      { provide: ConvitesService, useValue: { subAvaliacaoApp } },
      { provide: SaudeSeguradoraAutorizacaoService, useValue: { getDoPaciente } },
      {
        provide: GestaoPermissoesService,
        useValue: {
          GetPacientes: () =>
            of({ data: { dadosSegurados: [pessoa('1'), pessoa('2'), pessoa('3', false)] } }),
        },
      },
    ],
  });
  const base = { type: 'notificacao', title: '', message: '', time: '', wasRead: true };
  const item = { ...base, identificador, additionalData };
  return TestBed.inject(DestinoDaNotificacaoService).obter(item)?.();
}

afterEach(() => vi.resetAllMocks());

it.each<[string, string | number, Notificacao['additionalData'], unknown]>([
  ['the invitation to the wellness area', 1645874512, { perfil: 'bemEstar' }, '/zad-iziro/home'],
  ['a message of the coach', 3, { perfil: 'bemEstar' }, ['/zad-iziro', 'coach', 'chat']],
  ['the face', '4', { perfil: 'vestra' }, '/biometria-facial-seguros/onboarding'],
  ['news', 'n', { idNovidade: '12', rota: '/sac' }, ['/orbel', 'news-detail', '12']],
  ['a route', 'n', { idNovidade: '0', rota: '/sac?a=1' }, '/sac?a=1'],
  [
    'the list of authorisations',
    'n',
    { rota: '/produtos/saude-seguradora-autorizacoes/lista' },
    '/produtos/saude-seguradora-autorizacoes/lista',
  ],
])('leads to %s', async (_, identificador, dados, rota) => {
  await tocar(identificador, dados);
  // Routes from the back end are opened with `deFora`: pages that only the app itself may open stay closed.
  const deFora = rota === dados.rota;
  expect(avancar.mock.calls).toEqual([deFora ? [rota, { deFora }] : [rota]]);
});

it('leads to the news of the college in its own app', async () => {
  environment.tenant = 'faculdadevestra';
  await tocar('n', { idNovidade: 12 });
  expect(avancar).toHaveBeenCalledWith(['/faculdadevestra', 'news-detail', 12]);
});

it('opens links outside, offers the rating, and leaves a mere word alone', async () => {
  await tocar('n', { linkExterno: 'https://a.b', idNovidade: '12' });
  expect(abrirNavegadorExterno).toHaveBeenCalledWith('https://a.b');
  TestBed.resetTestingModule();
  await tocar('8', { perfil: 'vestra' });
  expect(subAvaliacaoApp).toHaveBeenCalled();
  TestBed.resetTestingModule();
  expect(tocar(1645874513, { perfil: 'vestra' })).toBeUndefined();
  expect(avancar).not.toHaveBeenCalled();
});

describe('an authorisation that waits for the face', () => {
  const autorizacao = (numero: string, subStatus: string) => ({
    numero,
    subStatus,
    segurado: { cpf: '2' },
  });
  const rota = '/produtos/saude-seguradora-autorizacoes?numero=88&x=1';

  it('is found among those of the family', async () => {
    getDoPaciente.mockImplementation(({ codigo }: { codigo: string }) =>
      codigo === '1'
        ? throwError(() => new Error('500'))
        : of({ data: [autorizacao('8', '7'), autorizacao('88', '11')] }),
    );
    await tocar('n', { rota });
    expect(getDoPaciente).toHaveBeenCalledTimes(2);
    const [[destino, { state }]] = avancar.mock.calls as [[string[], { state: object }]];
    expect(destino.at(-1)).toBe('detalhe-autorizacao');
    expect(state).toMatchObject({
      autorizacao: { numero: '88' },
      cpf: '2',
      nomePlano: 'Plano 2',
      isLiberacao: true,
    });
  });

  it('waits no more, or may be among those that can not be loaded', async () => {
    getDoPaciente.mockReturnValue(of({ data: [autorizacao('88', '1')] }));
    await tocar('n', { rota });
    expect(mostrar).toHaveBeenCalledOnce();
    TestBed.resetTestingModule();
    getDoPaciente.mockReturnValue(throwError(() => new Error('500')));
    await expect(tocar('n', { rota })).rejects.toThrow();
    expect(mostrar).toHaveBeenCalledOnce();
    expect(avancar).not.toHaveBeenCalled();
  });
});
