/*
 * Checks where a tap on a section leads by running the real action service and the real services
 * it hands sections to, with mocks only at the outer edges: navigation, browser, download, notice,
 * log and link filling. The mocks are shared by all tests at module level and are reset before
 * each one. A test describes a section, taps it through `abrir` or `tocar`, and compares the calls
 * that reached the edges. Since a tap returns nothing to wait for, the helpers poll the mocks
 * until one of them has been called.
 */
import { TestBed } from '@angular/core/testing';

import { EventLoggerService } from '#core/device/event-logger-service';
import type { Secao } from '#core/models/secao';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { lugar } from '#core/state/ainda-aqui';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { ArchiveService } from './archive-service';
import { AreaSecaoAcoesService } from './area-secao-acoes-service';
import { LinkExternoService } from './link-externo-service';
import { PreencherLinkService } from './preencher-link-service';
import { ABRIR_ESPECIAL } from './secoes-especiais';

const { Funcionalidade, Link, Arquivo, EnvioArquivo, Novidades } = TipoAcaoSecao;
const avancar = vi.fn();
const log = vi.fn();
const downloadOpenFile = vi.fn();
const mostrar = vi.fn();
const preencher = vi.fn<(link: string) => Promise<string>>();
const links = {
  abrirNavegadorExterno: vi.fn(),
  abrirNavegadorInterno: vi.fn(),
  abrirNavegadorInternoComInAppBrowser: vi.fn(),
};

describe('AreaSecaoAcoesService', () => {
  beforeEach(() => {
    vi.resetAllMocks();
    preencher.mockImplementation(async (link) => link.replace('[CPF]', '123'));
    TestBed.configureTestingModule({
      providers: [
        { provide: ArchiveService, useValue: { downloadOpenFile } },
        { provide: AvisoService, useValue: { mostrar } },
        { provide: EventLoggerService, useValue: { log } },
        { provide: LinkExternoService, useValue: links },
        { provide: NavegacaoService, useValue: { avancar } },
        { provide: PreencherLinkService, useValue: { preencher } },
      ],
    });
  });

  // Goes through `onAcaoSecao`, as a tap does, and doesn't wait for it. A `nome` in the given
  // section replaces the default one.
  const abrir = (secao: Partial<Secao>) =>
    void TestBed.inject(AreaSecaoAcoesService).onAcaoSecao({ nome: 'Seção', ...secao });
  // Taps and waits for the first exit, then gives the navigations made so far. `splice(0)` also
  // empties that record, so a second tap in the same test waits for and returns its own
  // navigation. The calls of the other exits stay recorded.
  const tocar = async (secao: Partial<Secao>) => {
    abrir(secao);
    // `mostrar` isn't among these exits: a section that leads nowhere would run into the timeout
    // here, so such tests use `abrir` and wait for the notice.
    const saidas = [avancar, downloadOpenFile, ...Object.values(links)];
    await vi.waitUntil(() => saidas.some(({ mock }) => mock.calls.length));
    return avancar.mock.calls.splice(0);
  };
  const queryParams = { titulo: 'Cartão' };
  const secao = {
    nome: 'Seção',
    id: 3,
    tipo: EnvioArquivo,
    rotaOpcoes: { queryParams: { defaultHref: '/produtos/odonto' } },
  };
  // Ids 7 and 8 give the text '[{"idNovidade":7},{"idNovidade":8}]', because a section carries its
  // configuration as JSON text and not as an object.
  const comNovidades = (...ids: number[]) => ({
    nome: 'Seção',
    tipo: Novidades,
    configuracao: JSON.stringify(ids.map((idNovidade) => ({ idNovidade }))),
  });

  // Each row holds a title, the section, and the exact arguments expected for `avancar`. In the
  // row with a query, 'pagina?id=12&tipo=a-b' is split into the page and its parameters, 'a-b'
  // loses its hyphen, and a `defaultHref` is added.
  it.each<[string, Partial<Secao>, unknown[]]>([
    [
      'a feature, with what the page gives along',
      { tipo: Funcionalidade, rota: "['/produtos', 'x']", rotaOpcoes: { queryParams } },
      ["['/produtos', 'x']", { queryParams }],
    ],
    [
      'a feature for who pays',
      {
        tipo: Funcionalidade,
        rota: '/produtos/x',
        rotaOpcoes: { queryParams },
        responsavelFinanceiro: true,
      },
      ['/produtos/x', { queryParams: { ...queryParams, responsavelFinanceiro: true } }],
    ],
    [
      'a route with a query, of which letters and digits stay',
      { tipo: Funcionalidade, rota: "['/produtos', 'pagina?id=12&tipo=a-b']" },
      [
        ['/produtos', 'pagina'],
        { queryParams: { id: '12', tipo: 'ab', defaultHref: '/orbel/home' } },
      ],
    ],
    [
      'the page for documents, with the way back',
      secao,
      [['/secao-envio-arquivos', 3], { ...secao.rotaOpcoes, state: { secao } }],
    ],
    [
      'a single news item',
      comNovidades(7),
      [['/orbel', 'news-detail', 7], { queryParams: { titulo: '"Seção"' } }],
    ],
    [
      'several as a list',
      comNovidades(7, 8),
      [['/orbel', 'novidades'], { queryParams: { secao: JSON.stringify(comNovidades(7, 8)) } }],
    ],
  ])('opens %s', async (_, aberta, chamada) => {
    // The outer array also proves that one tap navigates just once.
    expect(await tocar(aberta)).toEqual([chamada]);
  });

  // None of these sections has a usable target of its own kind, so the service falls back to a
  // page. A link without an address uses `rota`, and the empty route '[]' counts as none, which
  // leaves `rotaExtra`.
  it.each<[string, Partial<Secao>]>([
    ['without a kind', { rota: '/x' }],
    ['whose kind is a text', { tipo: '1' as unknown as 1, rota: '/x' }],
    ['whose link is missing', { tipo: Link, rota: '/x' }],
    ['with an empty route', { tipo: Funcionalidade, rota: '[]', rotaExtra: '/x' }],
  ])('opens the page of a section %s', async (_, aberta) => {
    expect(await tocar(aberta)).toEqual([['/x', { queryParams: undefined }]]);
  });

  // Each section misses what its kind needs and has no other target. The file has no address, and
  // the onboarding was already seen but has no `rotaExtra` to go on to.
  it.each<Partial<Secao>>([
    { tipo: Funcionalidade },
    { tipo: Link, rota: '[]' },
    { tipo: Arquivo },
    {
      tipo: Funcionalidade,
      rota: '/produtos/onboarding-dinamico',
      jaAcessouOnboardingDinamico: true,
    },
  ])('says so when a section leads nowhere: %o', async (aberta) => {
    abrir(aberta);
    await vi.waitFor(() =>
      expect(mostrar).toHaveBeenCalledExactlyOnceWith('Seção não está disponível no momento.'),
    );
    expect(avancar).not.toHaveBeenCalled();
  });

  // The three answers are: opened, not opened, and not a known word. Only undefined lets the
  // ordinary link opening go on, which then counts as opened. With false the result is passed on
  // without a notice, since only undefined from the choice means that a section leads nowhere.
  it.each([true, false, undefined])(
    'leaves a link that is a word to who knows it: %s',
    async (abriu) => {
      // This adds to the module set up before, and the later provider wins. It must come before
      // the first `inject`, after which the module can't be changed.
      TestBed.configureTestingModule({
        providers: [{ provide: ABRIR_ESPECIAL, useValue: async () => abriu }],
      });
      const secao = { nome: 'Seção', tipo: Link, linkExterno: 'omni' };
      // Calls `abrir` of the service and not the helper, because only this one gives the result.
      expect(await TestBed.inject(AreaSecaoAcoesService).abrir(secao)).toBe(abriu ?? true);
      expect(links.abrirNavegadorExterno).toHaveBeenCalledTimes(abriu === undefined ? 1 : 0);
      expect(mostrar).not.toHaveBeenCalled();
    },
  );

  it("says so when a section can't be opened", async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    // The text '[{' is not valid JSON, so there is no news item to go to. The member must get one
    // notice and stay on the page.
    abrir({ tipo: Novidades, configuracao: '[{' });
    await vi.waitFor(() => expect(mostrar).toHaveBeenCalledOnce());
    expect(avancar).not.toHaveBeenCalled();
  });

  describe('with an onboarding', () => {
    // `rota` leads to the onboarding and `rotaExtra` to the feature behind it. The id 5 is also
    // the end of the storage key used below.
    const comOnboarding = (frequenciaExibicao: Secao['frequenciaExibicao']): Partial<Secao> => ({
      tipo: Funcionalidade,
      rota: '/produtos/onboarding-dinamico',
      rotaExtra: "['/produtos', 'x']",
      idOnboardingDinamico: 5,
      frequenciaExibicao,
    });
    const rotas = async (aberta: Partial<Secao>) => (await tocar(aberta)).map(([rota]) => rota);

    // The onboarding is decided before the kind is looked at, so each kind must give the same
    // route.
    it.each([Funcionalidade, Link, Arquivo, EnvioArquivo, Novidades])(
      'opens it each time before what a section of kind %s opens',
      async (tipo) => {
        // `tipo` comes after the spread to replace the kind set there. The address gives links and
        // files a target of their own, which the onboarding has to precede.
        const aberta = { ...comOnboarding('sempre'), tipo, linkExterno: 'https://x.com' };
        expect([...(await rotas(aberta)), ...(await rotas(aberta))]).toEqual([
          aberta.rota,
          aberta.rota,
        ]);
      },
    );

    it('opens the feature, with what the page gives along, when the onboarding hands it back', async () => {
      const aberta = { ...comOnboarding('sempre'), rotaOpcoes: { queryParams } };
      // The onboarding page receives a section in the navigation state. Tapping that one must lead
      // on to the feature and not to the onboarding again.
      const [[, { state }]] = (await tocar(aberta)) as [[string, { state: { secao: Secao } }]];
      expect(await tocar(state.secao)).toEqual([[aberta.rotaExtra, { queryParams }]]);
    });

    it('skips it once it was seen, also where the page has not heard of it', async () => {
      const aberta = {
        ...comOnboarding('visualizacaoUnica'),
        jaAcessouOnboardingDinamico: false,
      };
      // The page still says false, so only this stored mark can make the service skip the
      // onboarding. It has to be written before the tap.
      await TestBed.inject(ArmazenamentoService).set('ONBOARDING_DINAMICO_CHAVE_5', 'jaAcessou');
      expect(await rotas(aberta)).toEqual([aberta.rotaExtra]);
    });
  });

  it('opens a document', async () => {
    await tocar({ tipo: Arquivo, linkExterno: 'https://x.com/manual.pdf' });
    expect(downloadOpenFile).toHaveBeenCalledWith('https://x.com/manual.pdf', 'Seção');
  });

  // The second flag is tried only together with the first one, and then it decides which browser
  // opens.
  it.each<[Partial<Secao>, keyof typeof links]>([
    [{}, 'abrirNavegadorExterno'],
    [{ abriEmWebView: true }, 'abrirNavegadorInterno'],
    [
      { abriEmWebView: true, abrirWebViewComInAppBrowser: true },
      'abrirNavegadorInternoComInAppBrowser',
    ],
  ])('opens a link with %o by %s', async (opcoes, nome) => {
    await tocar({
      tipo: Link,
      nome: 'Minha  Saúde',
      linkExterno: 'https://x.com/[CPF]',
      ...opcoes,
    });
    // The name has two spaces, which become one underscore. Capitals are lowered and the accent
    // stays.
    expect(log).toHaveBeenCalledWith('link_externo-minha_saúde');
    // One expected entry means one call. `arrayContaining` leaves room for further arguments, so
    // only the filled address and, for the last browser, the permission text are fixed.
    expect(links[nome].mock.calls).toEqual([
      expect.arrayContaining(
        nome === 'abrirNavegadorInternoComInAppBrowser'
          ? [
              'https://x.com/123',
              'Para acessar essa funcionalidade, precisamos de algumas permissões.',
            ]
          : ['https://x.com/123'],
      ),
    ]);
  });

  it('asks once for the permissions of a link that is tapped twice', async () => {
    const sala = { tipo: Link, linkExterno: 'https://x.com' };
    // Not awaited, so the second tap follows in the same turn, while the first is still under way.
    abrir({ ...sala, abriEmWebView: true, abrirWebViewComInAppBrowser: true });
    await tocar({ ...sala, abriEmWebView: true, abrirWebViewComInAppBrowser: true });
    expect(links.abrirNavegadorInternoComInAppBrowser).toHaveBeenCalledOnce();
  });

  it('opens a link on another page while the one tapped on the last still waits', async () => {
    // Only the first filling hangs for good; later calls use the implementation from `beforeEach`.
    preencher.mockReturnValueOnce(new Promise(() => undefined));
    const atual = vi.spyOn(lugar, 'atual').mockReturnValue('/home');
    abrir({ tipo: Link, linkExterno: 'https://x.com' });
    // The place has to change between the taps: on the same page the waiting tap would hold back
    // the second one.
    atual.mockReturnValue('/produtos');
    await tocar({ tipo: Link, linkExterno: 'https://x.com' });
    expect(links.abrirNavegadorExterno).toHaveBeenCalledOnce();
  });

  it('hands a group of links to its page', async () => {
    const linkExterno = 'https://x.com/[CPF]';
    const configuracao = '{"tituloSublink": "Escolha a sala"}';
    const [chamada] = await tocar({
      tipo: Link,
      habilitarSubLinkExterno: true,
      linkExterno,
      configuracao,
      abriEmWebView: false,
      rotaOpcoes: { queryParams: { defaultHref: '/produtos/saude-singular' } },
    });
    const [pagina, { queryParams }] = chamada as [
      string[],
      { queryParams: Record<string, string> },
    ];
    // The address still has its [CPF] placeholder: for a group, it is handed over unfilled.
    expect([pagina, queryParams['url']]).toEqual([['/orbel', 'link-externo-sublink'], linkExterno]);
    // The options travel as JSON text in a query parameter. `toMatchObject` allows further keys,
    // and `defaultHref` comes from the section's own options.
    expect(JSON.parse(queryParams['rotaOpcoes'])).toMatchObject({
      queryParams: {
        titulo: 'Seção',
        configuracoes: configuracao,
        abrirEmWebView: false,
        defaultHref: '/produtos/saude-singular',
      },
    });
  });
});
