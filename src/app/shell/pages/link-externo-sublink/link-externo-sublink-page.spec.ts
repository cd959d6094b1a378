/*
 * Checks the page of links from the chosen member card down to the browser call, with the services
 * replaced by mocks. A test sets the answers, calls `abrir`, and may then push another person into
 * `selecao`, which the page and the mocked `preencher` share. The card number ends up in the URL,
 * so the calls to `obterSublinks` show for whom the links were asked.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { BehaviorSubject, of } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { BloquearComponentService } from '#core/cms/bloquear-component-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { PreencherLinkService } from '#core/cms/preencher-link-service';
import { environment } from '#core/config/environment';
import type { SelecaoBeneficiarioState } from '#core/member/selecao-beneficiario-state';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { singular } from '../../../../../tenants/singular';
import { LinkExternoSublinkPage } from './link-externo-sublink-page';
import { SublinkService } from './sublink-service';

/**
 * These mocks are created once, since the table of the last test holds references to them. The
 * reset before a test clears their calls and answers but keeps the same functions.
 */
const obterSecaoBloquearComponente = vi.fn();
const openModalError = vi.fn();
const obterSublinks = vi.fn();
const abrirNavegadorInterno = vi.fn();
const abrirNavegadorExterno = vi.fn();
const abrirNavegadorInternoComInAppBrowser = vi.fn();
let selecao: BehaviorSubject<SelecaoBeneficiarioState>;
let fixture: ComponentFixture<LinkExternoSublinkPage>;

const escolher = (numeroCarteira: string) =>
  ({ beneficiarioSelecionado: { numeroCarteira } }) as SelecaoBeneficiarioState;

beforeEach(() => {
  // This must come before the answers below, because a reset would remove them too.
  vi.resetAllMocks();
  // Changes the shared `environment` object in place, and nothing here restores it afterwards.
  Object.assign(environment, singular);
  // A new subject for each test, so that a person chosen in one test isn't still chosen in the
  // next.
  selecao = new BehaviorSubject(escolher('1'));
  // The name has "telemedicina" in capitals and in the middle: access depends on a part of the
  // name, in any case.
  obterSecaoBloquearComponente.mockResolvedValue({ data: [{ nome: 'Nova TELEMEDICINA 24h' }] });
  obterSublinks.mockReturnValue(of({ data: [{ titulo: 'Entrar', url: 'https://sala' }] }));
  TestBed.configureTestingModule({
    providers: [
      { provide: AreaSecaoService, useValue: { obterSecaoBloquearComponente } },
      { provide: BloquearComponentService, useValue: { openModalError } },
      {
        provide: LinkExternoService,
        useValue: {
          abrirNavegadorInterno,
          abrirNavegadorExterno,
          abrirNavegadorInternoComInAppBrowser,
        },
      },
      {
        provide: PreencherLinkService,
        useValue: {
          preencher: async (link: string) =>
            link + (selecao.value.beneficiarioSelecionado?.numeroCarteira ?? ''),
        },
      },
      { provide: SelecaoBeneficiarioStoreService, useValue: { getState: () => selecao } },
      { provide: SublinkService, useValue: { obterSublinks } },
    ],
  });
});

/**
 * Call this after the mocks and the selection are set: the page starts to load as soon as it is
 * rendered. The options go in as JSON text, the form in which the page reads them.
 */
async function abrir(queryParams: object = {}): Promise<void> {
  fixture = TestBed.createComponent(LinkExternoSublinkPage);
  fixture.componentRef.setInput('url', 'https://exemplo.com.br');
  fixture.componentRef.setInput('rotaOpcoes', JSON.stringify({ queryParams }));
  await fixture.whenStable();
}
const tela = () => fixture.nativeElement.textContent as string;

it('opens the links of whoever is chosen on the page', async () => {
  await abrir();
  selecao.next(escolher('2'));
  await fixture.whenStable();
  expect(obterSublinks.mock.calls).toEqual([
    ['https://exemplo.com.br1'],
    ['https://exemplo.com.br2'],
  ]);
});

it('asks anew for each person, and once for the same one', async () => {
  await abrir();
  // A new state object with the same card number. The page derives its request from the number, so
  // nothing is loaded again.
  selecao.next(escolher('1'));
  await fixture.whenStable();
  expect(obterSecaoBloquearComponente).toHaveBeenCalledOnce();
  obterSecaoBloquearComponente.mockResolvedValue({ data: [{ nome: 'Guia Médico' }] });
  selecao.next(escolher('2'));
  await fixture.whenStable();
  expect(openModalError).toHaveBeenCalledOnce();
  // After a refusal the page shows neither the earlier person's links nor the text for an empty
  // list.
  expect(tela()).not.toMatch(/Entrar|Nenhum link/);
});

it('refuses a card that may use nothing, but nobody whose access is not known', async () => {
  // Without notifications, `data: null` counts as an empty list: it is known that the card has no
  // section, so access is refused.
  obterSecaoBloquearComponente.mockResolvedValue({ data: null });
  await abrir();
  expect(openModalError).toHaveBeenCalledOnce();

  // Two answers that leave the access open: one with notifications instead of data, and one with a
  // section that has no name and might be the right one. Both must end in an error with a retry.
  const duvidas = [{ data: null, hasNotifications: true }, { data: [{ nome: 'Guia' }, { id: 3 }] }];
  for (const [indice, resposta] of duvidas.entries()) {
    obterSecaoBloquearComponente.mockResolvedValue(resposta);
    // The cards are "20" and "21". The number has to change, or the page would not ask again.
    selecao.next(escolher(`2${indice}`));
    await fixture.whenStable();
    expect(tela()).toContain('Tentar novamente');
  }
  // Still the one call from the refusal at the start: the doubtful answers added none.
  expect(openModalError).toHaveBeenCalledOnce();
});

it('lists the links to members without a card, whose access nothing limits', async () => {
  // Without a card number the page waits, unless the state says `permitirTroca: false` as here.
  // Then it loads the links and skips the check of the card.
  selecao.next({ permitirTroca: false });
  await abrir();
  expect(tela()).toContain('Entrar');
  expect(obterSecaoBloquearComponente).not.toHaveBeenCalled();
});

// The rows cover, in order: an empty option, which is dropped so that its default of false stays;
// an address without "http", which opens nothing; `abrirEmWebView: false`, which wins over the
// in-app browser; and the in-app browser with defaults for what isn't given. The empty `titulo` in
// the last row also falls back, to "Links".
it.each([
  ['https://sala', { abrirWebViewComInAppBrowser: '' }, abrirNavegadorInterno, ['https://sala']],
  ['tel:192', {}, undefined, []],
  [
    'https://sala',
    { abrirEmWebView: false, abrirWebViewComInAppBrowser: true },
    abrirNavegadorExterno,
    ['https://sala'],
  ],
  [
    'https://sala',
    { abrirWebViewComInAppBrowser: true, solicitarPermissaoCamera: true, titulo: '' },
    abrirNavegadorInternoComInAppBrowser,
    [
      'https://sala',
      expect.objectContaining({ toolbarcolor: '#008c50', hidenavigationbuttons: 'yes' }),
      undefined,
      undefined,
      true,
      false,
    ],
  ],
])('opens %s with %o', async (url, opcoes, como, argumentos) => {
  obterSublinks.mockReturnValue(of({ data: [{ titulo: 'Entrar', url }] }));
  await abrir(opcoes);
  expect(fixture.nativeElement.querySelector('h1').textContent).toBe('Links');
  fixture.nativeElement.querySelector('card-link button').click();
  const aberturas = [
    abrirNavegadorInterno,
    abrirNavegadorExterno,
    abrirNavegadorInternoComInAppBrowser,
  ];
  // Joins the calls of all three ways to open a link, so a second call by another way would fail
  // here. The joined list doesn't tell which function was called; the next line does.
  expect(aberturas.flatMap(({ mock }) => mock.calls)).toEqual(como ? [argumentos] : []);
  if (como) expect(como).toHaveBeenCalledOnce();
});
