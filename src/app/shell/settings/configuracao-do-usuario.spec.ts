import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject, of, throwError } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import type { Resposta } from '#core/http/api-service';
import type { ConfiguracaoUsuario } from '#core/models/configuracao-usuario';
import { AvisoService } from '#core/overlays/aviso-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { ConfiguracaoDoUsuario } from './configuracao-do-usuario';

const guardada = { id: 7, fotoPerfil: null, exibeAniversariante: true };
const mostrar = vi.fn();
const get = vi.fn<() => Resposta<ConfiguracaoUsuario>>();
const put = vi.fn<(configuracao: ConfiguracaoUsuario) => Resposta<ConfiguracaoUsuario>>();
let configuracao: ConfiguracaoDoUsuario;
let sessao: ReturnType<typeof sessaoDeTeste>;
const noStore = () => TestBed.inject(ConfigStore).getSnapshot().configuracaoUsuario;

beforeEach(async () => {
  vi.resetAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
  get.mockReturnValue(of({ data: guardada }));
  sessao = sessaoDeTeste();
  TestBed.configureTestingModule({
    providers: [
      ConfiguracaoDoUsuario,
      sessao.provider,
      { provide: AvisoService, useValue: { mostrar } },
      {
        provide: ConfiguracaoService,
        useValue: {
          getConfiguracaoUsuario: get,
          putConfiguracaoUsuario: put,
        },
      },
    ],
  });
  sessao.entrar('1');
  configuracao = TestBed.inject(ConfiguracaoDoUsuario);
  TestBed.tick();
  await vi.waitFor(() => expect(configuracao.atual()).toEqual(guardada));
});

it('lays a change over the record as it is now, and gives the app one that can be shown', async () => {
  // The settings were changed in another tab after the page had opened.
  const atual = { ...guardada, privacidadeAtividade: '3' };
  get.mockReturnValue(of({ data: atual }));
  put.mockImplementation((data) => of({ data }));
  await configuracao.mudar({ exibeAniversariante: false });

  const nova = { ...atual, exibeAniversariante: false };
  expect(put).toHaveBeenCalledExactlyOnceWith(nova);
  expect(configuracao.atual()).toEqual(nova);
  expect(noStore()).toEqual({ ...nova, fotoPerfil: 'assets/icon/user.svg' });
  expect(mostrar).not.toHaveBeenCalled();
});

it.each<[string, Resposta<ConfiguracaoUsuario>, string]>([
  ['a failure', throwError(() => new Error('500')), 'Não foi possível salvar'],
  [
    'a refusal',
    of({ data: { ...guardada }, hasNotifications: true, mensagem: 'Escolha outra.' }),
    'Escolha outra.',
  ],
  ['an answer without the record', of({ data: null }), 'Confira se mudou'],
])('goes back to what is saved after %s, and says why', async (_, resposta, motivo) => {
  put.mockReturnValue(resposta);
  await configuracao.mudar({ exibeAniversariante: false });

  expect(configuracao.atual()).toEqual(guardada);
  expect(mostrar).toHaveBeenCalledExactlyOnceWith(
    expect.stringContaining(motivo),
    expect.anything(),
    'danger',
  );
});

it.each<[string, ConfiguracaoUsuario, ConfiguracaoUsuario]>([
  ['change', { exibeAniversariante: false }, { exibeAniversariante: false }],
  ['photo', { novaFoto: 'data:' }, { fotoPerfil: 'foto.jpg' }],
])('finds a %s saved whose answer was lost', async (_, mudanca, lida) => {
  const nova = { ...guardada, ...lida };
  put.mockReturnValue(throwError(() => new HttpErrorResponse({ status: 0 })));
  get.mockReturnValue(of({ data: nova }));
  await configuracao.mudar(mudanca);
  expect(configuracao.atual()).toEqual(nova);
  expect(mostrar).not.toHaveBeenCalled();
});

it('shows changes at once, and saves them one after another', async () => {
  let noBackEnd: ConfiguracaoUsuario = guardada;
  const respostas: Subject<ApiResponse<ConfiguracaoUsuario>>[] = [];
  get.mockImplementation(() => of({ data: noBackEnd }));
  put.mockImplementation(() => {
    respostas.push(new Subject());
    return respostas.at(-1)!;
  });
  const primeira = configuracao.mudar({ exibeAniversariante: false });
  const segunda = configuracao.mudar({ privacidadeAtividade: '0' });
  const ambas = { ...guardada, exibeAniversariante: false, privacidadeAtividade: '0' };
  expect(configuracao.atual()).toEqual(ambas);
  await vi.waitFor(() => expect(put).toHaveBeenCalledOnce());

  noBackEnd = { ...guardada, exibeAniversariante: false };
  respostas[0].next({ data: noBackEnd });
  await primeira;
  expect(configuracao.atual()).toEqual(ambas);
  await vi.waitFor(() => expect(put).toHaveBeenLastCalledWith(ambas));
  respostas[1].next({ data: ambas });
  await segunda;
  expect(configuracao.atual()).toEqual(ambas);
  expect(mostrar).not.toHaveBeenCalled();
});

it('keeps a late answer from the next member', async () => {
  const resposta = new Subject<ApiResponse<ConfiguracaoUsuario>>();
  put.mockReturnValue(resposta);
  const salva = configuracao.mudar({ exibeAniversariante: false });
  await vi.waitFor(() => expect(put).toHaveBeenCalled());
  sessao.sair();
  sessao.entrar('2');
  resposta.next({ data: { fotoPerfil: 'da-marina.jpg' } });
  await salva;
  expect(noStore()).toBeNull();
});

it('reads the record again to save when it failed to load with the page', async () => {
  get.mockReturnValueOnce(throwError(() => new Error('500')));
  configuracao.registro.reload();
  TestBed.tick();
  await vi.waitFor(() => expect(configuracao.registro.status()).toBe('error'));

  put.mockImplementation((data) => of({ data }));
  expect(await configuracao.salvar({ novaFoto: 'foto' })).toBe(true);
  expect(put).toHaveBeenCalledExactlyOnceWith({ ...guardada, novaFoto: 'foto' });
  expect(configuracao.atual()).toMatchObject(guardada);
});
