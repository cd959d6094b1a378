/*
 * Checks which way of opening a highlight is taken for each mix of type, page, link and broker
 * product. Every way is replaced by a mock, and the test compares all calls of all mocks with the
 * single expected one. So a case also fails if a second target opens.
 */
import { TestBed } from '@angular/core/testing';

import { AcaoFuncionalidadeService } from '#core/cms/acao-funcionalidade-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { Secao } from '#core/models/secao';
import { AvisoService } from '#core/overlays/aviso-service';
import { type ProdutoDestaque, TipoDestaque } from '../../news/produto-destaque';
import { CorretoraService } from '../corretora-service';
import { DestaqueService } from './destaque-service';

const { AreaApp, Corretora, LinkExterno } = TipoDestaque;
const link = 'https://exemplo.com.br';

// Each row holds the case's name, the fields that matter, the key of the mock that must be called,
// and its arguments. The two broker links sit on either side of the minimum length of 5: "ab.cd"
// has 5 characters and opens directly, "a.bc" has 4 and falls back to the product's id.
it.each<[string, Partial<ProdutoDestaque>, string, unknown[]]>([
  [
    'a page of the app',
    { tipo: AreaApp, rota: '/orbel/news' },
    'pagina',
    ['/orbel/news', undefined],
  ],
  ['the broker by its address', { tipo: Corretora, link: 'ab.cd' }, 'corretora', ['ab.cd']],
  [
    'the broker without a whole address',
    { tipo: Corretora, link: 'a.bc', idProdutoCorretora: 7 },
    'pedeCorretora',
    ['7', '', 'banner'],
  ],
  ['a link', { tipo: LinkExterno, link }, 'fora', [link]],
  ['a page without a kind', { rota: '/orbel/news' }, 'pagina', ['/orbel/news', undefined]],
  ['a link in place of a page', { tipo: AreaApp, rota: '[]', link }, 'fora', [link]],
  ['nothing', { tipo: Corretora }, 'aviso', ['Vacina não está disponível no momento.']],
  ['teleorientation', { tipo: LinkExterno, link, titulo: 'Teleorientação' }, 'dentro', [link]],
])('opens %s', async (_, destaque, onde, com) => {
  // The keys are the names used in the third column of the table.
  const aberturas = {
    pagina: vi.fn(),
    corretora: vi.fn(),
    pedeCorretora: vi.fn(),
    fora: vi.fn(),
    dentro: vi.fn(),
    aviso: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: AvisoService, useValue: { mostrar: aberturas.aviso } },
      { provide: CorretoraService, useValue: { abrir: aberturas.pedeCorretora } },
      { provide: EventLoggerService, useValue: { logSelectContent: vi.fn() } },
      {
        provide: LinkExternoService,
        useValue: {
          abrirLinkCorretora: aberturas.corretora,
          abrirNavegadorExterno: aberturas.fora,
          abrirNavegadorInterno: aberturas.dentro,
        },
      },
      {
        provide: AcaoFuncionalidadeService,
        useValue: { onAcao: ({ rota, tipo }: Secao) => aberturas.pagina(rota, tipo) },
      },
    ],
  });
  // The title "Vacina" comes before the spread, so a row can replace it, as the teleorientation
  // row does.
  const completo = { idProdutoDestaque: 1, titulo: 'Vacina', ...destaque } as ProdutoDestaque;
  await TestBed.inject(DestaqueService).abrirLink(completo);
  // Flattens the mocks into pairs of name and arguments, one for each call.
  const usadas = Object.entries(aberturas).flatMap(([nome, { mock }]) =>
    mock.calls.map((chamada) => [nome, chamada]),
  );
  expect(usadas).toEqual([[onde, com]]);
});
