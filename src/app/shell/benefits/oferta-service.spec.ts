/*
 * Tests the real offer service against a fake HTTP back end: the addresses it asks for, the cache
 * keys, the body of a sign-up request and the life of the opened offer. Each test first builds its
 * own service through the helper.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';

import { CacheService } from '#core/http/cache-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { OfertaService } from './oferta-service';

function criar() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  return { servico: TestBed.inject(OfertaService), http: TestBed.inject(HttpTestingController) };
}

// A missing kind and 0 both mean the whole menu, so neither may add a parameter; 2 gives
// "menu?tipoOferta=2".
it.each<[string, (servico: OfertaService) => Observable<unknown>]>([
  ['menu', (servico) => servico.obterConfiguracaoVantagemMenu()],
  ['menu', (servico) => servico.obterConfiguracaoVantagemMenu(0)],
  ['menu?tipoOferta=2', (servico) => servico.obterConfiguracaoVantagemMenu(2)],
  ['imagem', (servico) => servico.obterConfiguracaoVantagemImagem()],
])('reads configuration %s', (caminho, ler) => {
  const { servico, http } = criar();
  ler(servico).subscribe();
  // Fails unless exactly one request has this full address, query included.
  http.expectOne(`/api/Oferta/configuracao-vantagem/${caminho}`).flush({ data: [] });
});

// Platforms 1 and 2 must give two keys, or one would be served the other's answer. The keys are
// recorded when the methods are called, so nothing needs to subscribe.
it('keeps the answers of each platform apart', () => {
  const { servico } = criar();
  const guardar = vi.spyOn(TestBed.inject(CacheService), 'loadFromObservable');
  servico.getOfertasClubeVantagem(1);
  servico.getOfertasClubeVantagem(2);
  const url = '/api/Oferta/clubeVantagens?plataforma=';
  expect(guardar.mock.calls.map(([chave]) => chave)).toEqual([`${url}1`, `${url}2`]);
});

it('sends the whole programme with the address, which the programme keeps', () => {
  const { servico, http } = criar();
  const programa = { id: 1, titulo: 'Viver Bem' };
  servico.pushEnviarSolicitacaoCadastroPrograma(programa, 'ana@x.com').subscribe();
  const { body } = http.expectOne('/api/Oferta/solicitar-cadastro-programa').request;
  expect(body).toEqual({ id: 1, titulo: 'Viver Bem', emailSolicitante: 'ana@x.com' });
  // The service writes the address into the object it was given, not into a copy, so the caller's
  // programme ends up equal to the body.
  expect(programa).toEqual(body);
});

it('forgets the opened offer with the session', () => {
  const { servico } = criar();
  expect(servico.getDataView()).toBeUndefined();
  servico.setDataView({ id: 1 });
  expect(servico.getDataView()).toEqual({ id: 1 });
  // Runs the callback that the service registered in its constructor, which is why the service has
  // to exist before the session ends.
  TestBed.inject(FimDeSessao).encerrar();
  expect(servico.getDataView()).toBeUndefined();
});
