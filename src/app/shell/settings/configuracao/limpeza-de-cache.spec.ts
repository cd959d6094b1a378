import { TestBed } from '@angular/core/testing';

import { ArquivosService } from '#core/device/arquivos-service';
import { CacheService } from '#core/http/cache-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { LimpezaDeCache } from './limpeza-de-cache';

it('empties the phone but for the session and what waits to be sent, and says how much that was', async () => {
  const mostrar = vi.fn();
  TestBed.configureTestingModule({
    providers: [LimpezaDeCache, { provide: AvisoService, useValue: { mostrar } }],
  });
  const armazenamento = TestBed.inject(ArmazenamentoService);
  await TestBed.inject(CacheService).set('/api/planos', 'x'.repeat(3 * 1_048_576), 60);
  await armazenamento.set('CONTA_BANCARIA_STORE_KEY_1', []);
  await armazenamento.set('RASCUNHOS_DE_REEMBOLSO_1', {});
  localStorage.setItem('data', 'cifrado');
  localStorage.setItem('tempoSessao', '1767000000');
  localStorage.setItem('CONFIG_STORE', '{}');

  const limpeza = TestBed.inject(LimpezaDeCache);
  await Promise.all([limpeza.limparCache(), limpeza.limparCache()]);

  expect(Object.keys(localStorage).sort()).toEqual(['data', 'tempoSessao']);
  expect(await armazenamento.keys()).toEqual([
    'NOVO_ONBOARDING_PRIMEIRO_ACESSO_CHAVE',
    'RASCUNHOS_DE_REEMBOLSO_1',
  ]);
  expect(mostrar.mock.calls).toEqual([['Cache limpo: 3,00 MB liberados.']]);

  expect(limpeza.isLimparCacheHabilitado()).toBe(false);
  await limpeza.limparCache();
  expect(mostrar).toHaveBeenCalledOnce();
});

it('empties the phone also when it keeps nothing but a file', async () => {
  const aviso = { provide: AvisoService, useValue: { mostrar: vi.fn() } };
  TestBed.configureTestingModule({ providers: [LimpezaDeCache, aviso] });
  const arquivos = TestBed.inject(ArquivosService);
  await arquivos.gravar('fatura', btoa('%PDF-1.4'));

  const limpeza = TestBed.inject(LimpezaDeCache);
  await limpeza.limparCache();

  expect(await arquivos.vazio()).toBe(true);
  await vi.waitFor(() => expect(limpeza.isLimparCacheHabilitado()).toBe(false));
});
