import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { type Observable, firstValueFrom } from 'rxjs';

import { CacheService } from '#core/http/cache-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { BemEstarApiService } from './bem-estar-api-service';
import { exigirLeitura } from './exigir-leitura';
import { Atividade } from './modelos';

const tokenDe = (claims: object) =>
  `x.${btoa(JSON.stringify({ id: 'u1', self: 'https://motor/u1', exp: 9e9, ...claims }))}.`;
const token = tokenDe({});

function preparar() {
  const chaves: string[] = [];
  const loadFromObservable = (chave: string, pedido: Observable<unknown>) => {
    chaves.push(chave);
    return pedido;
  };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: CacheService, useValue: { loadFromObservable } },
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  const pedido = (fim: string) => http.expectOne(({ url }) => url.endsWith(fim));
  return { api: TestBed.inject(BemEstarApiService), http, pedido, chaves };
}

describe('BemEstarApiService', () => {
  it('shares one token, sends no empty fields, and reads anew after a write', () => {
    const { api, pedido, chaves } = preparar();
    const ler = () => api.getRecurso('a', '#moves', { pagina: '', completa: false }).subscribe();
    ler();
    api.postRecurso({}, 'b', '').subscribe();
    pedido('token').flush({ data: { token } });
    const { params } = pedido('/a').request;
    expect(params.keys().map((nome) => params.get(nome))).toEqual([
      'https://motor/u1/moves',
      'false',
    ]);
    ler();
    pedido('/b').flush({ data: true });
    ler();
    expect(chaves.map((chave) => chave === chaves[0])).toEqual([true, true, false]);
  });

  it('sends nothing without a token, and calls that no success', async () => {
    const { api, http, pedido } = preparar();
    const leitura = firstValueFrom(api.obterPontuacoesSaude('', ''));
    const escrita = firstValueFrom(api.inserirAtividades(new Atividade()));
    pedido('token').flush(null, { status: 500, statusText: 'Erro' });
    expect(await leitura).toBeNull();
    expect((await escrita).hasNotifications).toBe(true);
    http.verify();
  });

  it('takes a refusal for a failure, not for an empty list', async () => {
    const { api, pedido } = preparar();
    const leitura = firstValueFrom(exigirLeitura(api.obterPontuacoesSaude('', '')));
    pedido('token').flush({ data: { token } });
    pedido('/pontuacoes-saude').flush({ data: null, hasNotifications: true });
    await expect(leitura).rejects.toThrow();
  });

  it.each([
    ['self', {}, 'https://motor/u1'],
    ['https://motor/u1/moves/7', {}, 'https://motor/u1/moves/7'],
    ['https://motor/u1/../u2/moves/7', {}, null],
    ['https://motor/u11/moves/7', {}, null],
    ['https://outro.invalid/x', {}, null],
    ['moves?usuario=2', {}, null],
    ['#moves', { self: undefined }, null],
  ])('reads of the address "%s" with a token of %o: %s', (recurso, claims, pedido) => {
    const { api, http, pedido: receber } = preparar();
    const error = vi.fn();
    api.getRecursoProprio('a', recurso).subscribe({ error });
    receber('token').flush({ data: { token: tokenDe(claims) } });
    if (pedido) expect(receber('/a').request.params.get('recurso')).toBe(pedido);
    else expect(error).toHaveBeenCalled();
    http.verify();
  });

  it('asks once for another token when the engine refuses the one that it has', () => {
    const { api, pedido } = preparar();
    const error = vi.fn();
    api.getRecurso('a', '#moves').subscribe({ error });
    const recusar = () => pedido('/a').flush(null, { status: 401, statusText: 'Unauthorized' });
    pedido('token').flush({ data: { token } });
    recusar();
    expect(error).not.toHaveBeenCalled();
    pedido('token').flush({ data: { token } });
    recusar();
    expect(error).toHaveBeenCalled();
  });

  it('sends nothing of one member in the session of the next', () => {
    const { api, http, pedido } = preparar();
    const error = vi.fn();
    api.inserirAtividades(new Atividade()).subscribe({ error });
    pedido('token').flush({ data: { token } });
    TestBed.inject(FimDeSessao).encerrar();
    api.tokenHasValid().subscribe();
    pedido('token').flush({ data: { token: tokenDe({ id: 'u2' }) } });
    pedido('/atividades').flush(null, { status: 401, statusText: 'Unauthorized' });
    expect(error).toHaveBeenCalled();
    http.verify();
  });

  it('takes what is accepted without a word for saved as it was sent', async () => {
    const { api, pedido } = preparar();
    const escritas = [
      firstValueFrom(api.inserirComentario({ texto: 'Boa!' })),
      firstValueFrom(api.deleteRecurso({ links: [{ rel: 'self', href: 'https://motor/u1/s/1' }] })),
    ];
    pedido('token').flush({ data: { token } });
    for (const fim of ['/comentarios', '/recursos'])
      pedido(fim).flush(null, { status: 204, statusText: 'No Content' });
    expect(await Promise.all(escritas)).toEqual([{ data: { texto: 'Boa!' } }, { data: true }]);
  });

  it('drops a token that arrives after the log-out', () => {
    const { api, pedido } = preparar();
    api.tokenHasValid().subscribe();
    TestBed.inject(FimDeSessao).encerrar();
    pedido('token').flush({ data: { token } });
    expect(api.getAccessTokenSnapshot()).toBeNull();
  });
});
