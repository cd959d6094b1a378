import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { CacheService } from '#core/http/cache-service';
import { faculdadevestra } from '../../../../tenants/faculdadevestra';
import { singular } from '../../../../tenants/singular';
import { ConfiguracaoService } from './configuracao-service';

const url = '/api/Configuracao/';
let service: ConfiguracaoService;
let http: HttpTestingController;

beforeEach(async () => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  service = TestBed.inject(ConfiguracaoService);
  http = TestBed.inject(HttpTestingController);
  await TestBed.inject(CacheService).clear();
});

/** Requests that may be cached are sent only after the cache has been read. */
const pedido = (path: string) => vi.waitFor(() => http.expectOne(url + path).request);

it.each([
  [{}, ''],
  [{ idTenant: 3 }, 'idTenant=3'],
  [{ idTenant: 3, chave: 'exibirNavbar' }, 'idTenant=3&chave=exibirNavbar'],
])('asks for the switches of %o', async (filtro, query) => {
  Object.assign(environment, singular);

  service.obterConfiguracaoApp(false, filtro).subscribe();

  const { headers } = await pedido(`configuracao-aplicativo-cms?${query}`);
  expect(headers.keys()).toEqual([]);
});

it('reads a switch by its name, whatever else is answered', async () => {
  const ligada = firstValueFrom(service.chaveLigada('exibirVendas'));
  const data = [
    { chave: 'exibirNavbar', valor: 'false' },
    { chave: 'exibirVendas', valor: 'true' },
  ];
  const caminho = `${url}configuracao-aplicativo-cms?idTenant=${environment.idTenant}&chave=exibirVendas`;
  await vi.waitFor(() => http.expectOne(caminho).flush({ data }));
  expect(await ligada).toBe(true);
});

it.each([
  [{ produto: 'vida' }, { produto: 'vida' }],
  [{ produto: null }, null],
  [{}, null],
  [null, null],
])('takes %j for the renewal %j', async (data, renovacao) => {
  const resposta = firstValueFrom(service.getRenovacaoCorretora());
  http.expectOne({ method: 'GET' }).flush({ data });
  expect(await resposta).toEqual({ data: renovacao });
});

it.each([
  ['https://corretora', 'https://corretora?webview=true'],
  ['https://corretora?produto=Vida', 'https://corretora?produto=Vida&webview=true'],
  [null, null],
])('takes %j for the address of a renewal', async (data, endereco) => {
  const resposta = firstValueFrom(service.getTokenCorretora('Vida'));
  http.expectOne({ method: 'GET' }).flush({ data });
  expect(await resposta).toEqual({ data: endereco });
});

it('reads the kinds of log-in as numbers, however they are written', async () => {
  const resposta = firstValueFrom(service.getConfiguracaoAutenticacaoApp());
  const formaLogins = [{ tipo: '1', descricao: 'CPF' }];
  http.expectOne({ method: 'GET' }).flush({ data: { formaLogins } });
  expect((await resposta).data.formaLogins).toEqual([{ tipo: 1, descricao: 'CPF' }]);
  expect(service.lerUltimaConfiguracaoAutenticacao()?.formaLogins[0].tipo).toBe(1);
});

it('asks for the key of the maps again at every start', async () => {
  service.getConfiguracaoMaps().subscribe();
  await vi.waitFor(() => http.expectOne(`${url}configuracao-google-maps`).flush({ data: 'chave' }));

  service.getConfiguracaoMaps().subscribe();

  expect((await pedido('configuracao-google-maps')).headers.get('tenant')).toBe('dezeviz');
});

it.each([
  ['odonto', {}, '/produtos/odonto'],
  ['odonto', { odonto: true }, '/orbel/home'],
  ['ramoselementares', { residencial: true }, '/orbel/home'],
  ['residencial', {}, '/produtos/saude-seguradora'],
])('leads from %s to its page, or home where it has a tab (%o)', async (ramo, data, rota) => {
  const resultado = service.atualizarRota(ramo);
  http.expectOne(`${url}abas`).flush({ data });

  expect(await resultado).toBe(rota);
});

it.each([
  ['odonto', faculdadevestra],
  ['saude', singular],
])('leads from %s home in an app without its page', async (ramo, tenant) => {
  Object.assign(environment, tenant);
  expect(await service.atualizarRota(ramo)).toBe('/orbel/home');
});

it('leads home whoever goes back while the network is slow', async () => {
  vi.useFakeTimers();
  const resultado = service.atualizarRota('odonto');
  http.expectOne(`${url}abas`);
  await vi.advanceTimersByTimeAsync(2000);
  vi.useRealTimers();

  expect(await resultado).toBe('/orbel/home');
});

it('tidies what the profile form holds', () => {
  const dados = { cpf: '529.982.247-25', telefone: ' (11) 98765-4325 ', senha: 'x' };

  service.putDadosPerfil(dados).subscribe();

  const { request } = http.expectOne(`${url}alterar-dados-cadastrais-perfil`);
  expect(request.body).toMatchObject({ cpf: '52998224725', telefone: '11987654325' });
});
