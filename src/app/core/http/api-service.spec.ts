import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { type Observable, firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService, segmentos } from './api-service';
import { ehLeitura } from './interceptor';

let api: ApiService;
let http: HttpTestingController;

beforeEach(() => {
  environment.apiUrl = 'https://api.exemplo/api/';
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  api = TestBed.inject(ApiService);
  http = TestBed.inject(HttpTestingController);
});

it.each<[string, (api: ApiService) => Observable<unknown>, string, string, boolean]>([
  ['a path', (a) => a.ler('planos', { params: { ativo: true } }), 'GET', 'planos', true],
  ['a question', (a) => a.consultar('busca', { nome: 'Ana' }), 'POST', 'busca', true],
  ['a change', (a) => a.mudar('contato', { ddd: '11' }), 'PUT', 'contato', false],
  ['an act', (a) => a.acionar('pedido/cancelar'), 'GET', 'pedido/cancelar', false],
])('sends %s to the back end', (_, chamar, method, url, leitura) => {
  chamar(api).subscribe();
  const { request } = http.expectOne((pedido) => pedido.method === method);
  expect(request.url).toBe(`https://api.exemplo/api/${url}`);
  expect(ehLeitura(request)).toBe(leitura);
});

it('keeps what names a part of a path from leading elsewhere', () => {
  const { pathname } = new URL(`https://api.exemplo/planos/${segmentos('..', 'a/b', '.')}/fim`);
  expect(pathname).toBe('/planos/%252E%252E/a%2Fb/%252E/fim');
});

it.each(['/outro/caminho', 'https://outro.exemplo/caminho'])('leaves %s as it is', (endereco) => {
  api.ler(endereco).subscribe();
  http.expectOne(endereco);
});

it.each<[string, (api: ApiService) => Observable<unknown>, unknown]>([
  ['read as an answer without data', (a) => a.ler('planos'), { data: null }],
  ['the same to whoever sends something', (a) => a.enviar('pedido', {}), { data: null }],
])('an empty answer is %s', async (_, chamar, lido) => {
  const resposta = firstValueFrom(chamar(api));
  http.expectOne(() => true).flush(null, { status: 204, statusText: 'No Content' });
  expect(await resposta).toEqual(lido);
});

it.each<[string, object | string, object]>([
  ['without data', { hasNotifications: false }, { hasNotifications: false, data: null }],
  ['that only refuses', { mensagem: 'Não.' }, { mensagem: 'Não.', data: null }],
  [
    'that is a record alone',
    { valido: true, mensagem: 'Oi' },
    { data: { valido: true, mensagem: 'Oi' } },
  ],
  [
    'that is a record with a day alone',
    { codigo: 1, data: '05/03/2026' },
    { data: { codigo: 1, data: '05/03/2026' } },
  ],
  ['that is a list alone', [1, 2], { data: [1, 2] }],
  ['that is a text alone', 'abc', { data: 'abc' }],
])('reads an answer %s', async (_, corpo, lido) => {
  const resposta = firstValueFrom(api.ler('planos'));
  http.expectOne(() => true).flush(corpo);
  expect(await resposta).toEqual(lido);
});

it('keeps the general signs away from silent calls, beside headers of their own', () => {
  api.emSilencio.enviar('pedido', {}, { headers: { carteira: '1' } }).subscribe();
  const { headers } = http.expectOne('https://api.exemplo/api/pedido').request;
  expect(['hideloading', 'hideError', 'carteira'].map((nome) => headers.get(nome))).toEqual([
    'true',
    'true',
    '1',
  ]);
});

it('keeps no answer in which that is missing for which it was asked', async () => {
  const ler = async (linhas: number[]) => {
    const resposta = firstValueFrom(
      api.lerDoCache<number[]>('extrato', { segundos: 60, temConteudo: ({ length }) => length }),
    );
    (await vi.waitUntil(() => http.match(() => true).at(0))).flush({ data: linhas });
    return resposta;
  };
  await ler([]);
  expect(await ler([7])).toEqual({ data: [7] });
});

it.each([
  ['what was asked', (plano: string) => ({ params: { plano } })],
  ['the state in which it was', (estado: string) => ({ estado })],
])('keeps answers apart by %s', async (_, opcoes) => {
  const ler = (qual: string) =>
    firstValueFrom(api.lerDoCache('rede', { ...opcoes(qual), segundos: 60 }));
  const responder = async (data: string) => {
    const resposta = ler(data);
    (await vi.waitUntil(() => http.match(() => true).at(0))).flush({ data });
    return resposta;
  };
  await responder('1');
  expect(await responder('2')).toEqual({ data: '2' });
  await vi.waitFor(async () => expect(await ler('1')).toEqual({ data: '1' }));
});
