import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { environment } from '#core/config/environment';
import { faculdadevestra } from '../../../../tenants/faculdadevestra';
import { singular } from '../../../../tenants/singular';
import { CriteriosDaBusca, type TipoAtendimento } from './buscar-medicos/criterios-da-busca';
import { lerConfiguracaoDoGuia } from './configuracao-guia-medico';
import { textoDaDistancia } from './dados-do-credenciado';
import { expressaoDaOrdem, expressaoDoFiltro } from './expressoes-de-busca';
import { type FiltroResultado, novoFiltro } from './filtro-resultado';
import { GuiaMedicoAzureSearchService } from './guia-medico-azure-search-service';
import { aparenciaDoTipo } from './tipo-area-medica';

const BASE = "idTenant eq 5 and (situacao eq 'ativo' or situacao eq null)";
const FAVORITOS = { credenciadoFavorito: ['1', '2'], codigoEnderecoFavorito: ['8'] };

describe('the filter of a search', () => {
  it.each<[Partial<FiltroResultado>, string]>([
    [{ removeFavorito: true, areasMedicas: [] }, ''],
    [{ urgenciaEmergencia: 'S' }, 'especialidades/any(t: t/urgenciaEmergencia eq true )'],
    [
      { especialidade: '10 , 20', urgenciaEmergencia: 'S', areasMedicas: [1, 3] },
      "especialidades/any(t: t/urgenciaEmergencia eq true and search.in(t/codigoEspecialidade,'10|20','|')) and search.in(tipo,'1|3','|')",
    ],
    [
      { procedimento: ['1, 2', "d'água"] },
      "procedimentos/any(p: search.in(p/codigo,'1|2|d''água','|'))",
    ],
    [{ ...FAVORITOS, removeFavorito: null }, ''],
    [
      { ...FAVORITOS, removeFavorito: false },
      "search.in(codigoCredenciado,'1|2','|') and search.in(codigoEndereco,'8','|')",
    ],
    [
      { ...FAVORITOS, removeFavorito: true },
      "not search.in(codigoCredenciado,'1|2','|')  and not search.in(codigoEndereco,'8','|')",
    ],
  ])('for %j', (criterios, resto) => {
    expect(expressaoDoFiltro(novoFiltro(criterios), 5)).toBe(resto ? `${BASE} and ${resto}` : BASE);
  });
});

it('orders by distance among equals, where the place is known', () => {
  expect(expressaoDaOrdem('Favorito', { latitude: -1, longitude: -2 }, true)).toBe(
    "favorito, geo.distance(localizacao, geography'POINT(-1 -2)') asc",
  );
  expect(expressaoDaOrdem('Z a A (alfabeticamente)', {}, false)).toBe('nome desc');
});

it('asks the online source for national data by city and state, with pages from 1', () => {
  TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
  const filtro = novoFiltro({ carteira: '77', endereco: { cidade: 'Uberaba', estado: 'mg' } });
  TestBed.inject(GuiaMedicoAzureSearchService).pesquisar(true, true, '', '', filtro, 3).subscribe();
  const { request } = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
    url.endsWith('credenciados-online'),
  );
  expect(request.params.toString()).toBe('carteira=77&habilitarDadosBrasil=true&pagina=4');
  expect(request.body).toMatchObject({
    skip: 30,
    top: 10,
    cidade: 'Uberaba',
    estado: 'Minas Gerais',
  });
});

it.each([
  ['2', false, 'Laboratório'],
  [2, true, 'Hospital'],
  [4, true, 'Médico/Clínica'],
  [5, true, 'Outros'],
  [5, false, undefined],
])('names the type %s, with national data %s, %s', (tipo, nacional, nome) => {
  expect(aparenciaDoTipo(tipo, nacional)?.label).toBe(nome);
});

it.each([
  ['{"habilitarIconeModalPesquisa":"true"}', { habilitarIconeModalPesquisa: false }],
  ['{"habilitarDadosBrasil":true}', { nacional: false }],
  ['{"habilitarDadosBrasil":true,"habilitarDadosOnline":1}', { nacional: true }],
  ['{"icone":null}', { icone: {} }],
  ['{broken', { habilitarDadosOnline: false }],
])('reads the configuration %s', (texto, lida) => {
  expect(lerConfiguracaoDoGuia(texto)).toMatchObject(lida);
});

it.each([
  [singular, true],
  [faculdadevestra, false],
])('offers appointments and care by video only in an app that has them', (tenant, oferece) => {
  Object.assign(environment, tenant);
  const { habilitarAgendamentoGuiaMedico, habilitarAcessoTeleMedicina } = lerConfiguracaoDoGuia(
    '{"habilitarAgendamentoGuiaMedico":true,"habilitarAcessoTeleMedicina":true}',
  );
  expect([habilitarAgendamentoGuiaMedico, habilitarAcessoTeleMedicina]).toEqual([oferece, oferece]);
});

it.each<[TipoAtendimento, string, number, RegExp]>([
  ['Comum', 'ab', 1, /no mínimo 3/],
  ['Comum', 'abc', 0, /^$/],
  ['Comum', '', 0, /ou nome do profissional/],
  ['Comum', '', 1, /^$/],
  ['Urgência/Emergência', '', 1, /^Informe uma especialidade\.$/],
])(
  'online, checks a search of type %s for "%s" with %i procedures',
  (tipo, nome, procedimentos, falta) => {
    const recebidos = [{ nomeProcedimento: 'Hemograma', codigoServico: 1 }].slice(0, procedimentos);
    const criterios = new CriteriosDaBusca(tipo, recebidos);
    criterios.nome.set(nome);
    expect(criterios.faltaParaBuscarOnline() ?? '').toMatch(falta);
  },
);

it.each([
  [450.4, true, 'Menos de 450 metros'],
  [2010, false, 'Menos de 2,1 km'],
  [0, false, 'Menos de 0,1 km'],
])('tells a distance of %d metres', (metros, emMetros, texto) => {
  expect(textoDaDistancia(metros, emMetros)).toBe(texto);
});
