import { TestBed } from '@angular/core/testing';
import { Subject, of, throwError } from 'rxjs';

import { NovaTentativa } from '#core/http/nova-tentativa';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { TempoSessaoService } from '#core/session/tempo-sessao-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { HomeService } from './home-service';

const chaves = (valores: Record<string, string>) =>
  of({ data: Object.entries(valores).map(([chave, valor]) => ({ chave, valor })) });

function criar() {
  const sessao = sessaoDeTeste();
  const obterConfiguracaoApp = vi.fn(() => chaves({}));
  const temCopiaDasChaves = vi.fn(() => Promise.resolve(true));
  const iniciarJobTempoSessao = vi.fn();
  const refreshToken = vi.fn(() => Promise.resolve(null));
  const obterAreas = vi.fn(() => Promise.resolve());
  TestBed.configureTestingModule({
    providers: [
      HomeService,
      sessao.provider,
      { provide: AreasAppStoreService, useValue: { obterAreas, select: () => new Subject() } },
      { provide: ConfiguracaoService, useValue: { obterConfiguracaoApp, temCopiaDasChaves } },
      { provide: RefreshTokenService, useValue: { refreshToken } },
      { provide: TempoSessaoService, useValue: { iniciarJobTempoSessao } },
    ],
  });
  sessao.entrar('1');
  const home = TestBed.inject(HomeService);
  return {
    sessao,
    home,
    obterConfiguracaoApp,
    temCopiaDasChaves,
    iniciarJobTempoSessao,
    refreshToken,
    obterAreas,
  };
}

describe('the switches of the home', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('are read again until the session’s time is counted', async () => {
    const { home, obterConfiguracaoApp, iniciarJobTempoSessao } = criar();
    await home.acompanhar();
    expect(home.configurada()).toBe(true);
    expect(home.configuracao().exibirVendas).toBe(false);

    obterConfiguracaoApp.mockReturnValueOnce(chaves({ exibirVendas: 'true' }));
    await vi.advanceTimersByTimeAsync(1500);
    expect(home.configuracao().exibirVendas).toBe(true);
    expect(iniciarJobTempoSessao).not.toHaveBeenCalled();

    obterConfiguracaoApp.mockReturnValueOnce(chaves({ habilitarTempoSessao: 'true' }));
    await vi.advanceTimersByTimeAsync(5000);
    expect(iniciarJobTempoSessao).toHaveBeenCalledOnce();
    expect(obterConfiguracaoApp).toHaveBeenCalledTimes(3);
  });

  it('are asked of a back end in trouble less and less often, unless the member wants to know', async () => {
    const { home, obterConfiguracaoApp, temCopiaDasChaves } = criar();
    temCopiaDasChaves.mockResolvedValue(false);
    obterConfiguracaoApp.mockReturnValue(throwError(() => new Error('503')));
    await home.acompanhar();
    const leituras: number[] = [];
    for (const segundos of [29, 16, 44, 46, 600]) {
      obterConfiguracaoApp.mockClear();
      await vi.advanceTimersByTimeAsync(segundos * 1000);
      leituras.push(obterConfiguracaoApp.mock.calls.length);
    }
    expect(leituras.slice(0, 4)).toEqual([0, 1, 0, 1]);
    expect(leituras[4]).toBeLessThan(4);

    for (const querer of [() => home.atualizar(), () => TestBed.inject(NovaTentativa).tocar()]) {
      obterConfiguracaoApp.mockClear();
      await querer();
      expect(obterConfiguracaoApp).toHaveBeenCalledOnce();
    }
  });

  it.each([
    ['the page is left', ({ home }: ReturnType<typeof criar>) => home.pausar()],
    ['the member logs out', ({ sessao }: ReturnType<typeof criar>) => sessao.sair()],
  ])('are left alone once %s', async (_, terminar) => {
    const tudo = criar();
    await tudo.home.acompanhar();
    terminar(tudo);
    await vi.advanceTimersByTimeAsync(10_000);
    const leituras = tudo.obterConfiguracaoApp.mock.calls.length;
    expect(leituras).toBeLessThanOrEqual(2);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(tudo.obterConfiguracaoApp).toHaveBeenCalledTimes(leituras);
  });
});

it('renews a session that has run out before it asks for the products', async () => {
  const { home, sessao, refreshToken, obterAreas } = criar();
  await home.atualizar();
  expect(refreshToken).not.toHaveBeenCalled();

  const vencido = btoa(JSON.stringify({ exp: 1 }));
  sessao.provider.useValue.currentUser.next({ token: `a.${vencido}.b`, usuario: { cpf: '1' } });
  refreshToken.mockReturnValueOnce(Promise.reject(new Error('offline')));
  await home.atualizar();
  expect(refreshToken).toHaveBeenCalledOnce();
  expect(obterAreas).toHaveBeenCalledTimes(2);
  expect(obterAreas).toHaveBeenCalledWith('0.0.1', 'mobileweb');
});
