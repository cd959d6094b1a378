/*
 * Renders the club page with faked services, and checks what it shows and which addresses it
 * opens. The first group covers the list of clubs of a cooperative, the second the login to the
 * insurer's club. Both build the page with `mostrar` from the answers of the single test, and
 * share two link spies that are cleared before each test.
 */
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { singular } from '../../../../../tenants/singular';
import { OfertaService } from '../oferta-service';
import { OfertasClubeVantagensComponent } from './ofertas-clube-vantagens-component';

const abrirNavegadorExterno = vi.fn();
const abrirLinkEmNavegadorInterno = vi.fn();
beforeEach(() => vi.clearAllMocks());

/**
 * `respostas` is the whole OfertaService here, so a test must supply each method that its page
 * calls.
 */
async function mostrar(respostas: Record<string, () => Observable<unknown>>) {
  TestBed.configureTestingModule({
    providers: [
      { provide: OfertaService, useValue: respostas },
      { provide: AreasAppStoreService, useValue: { select: () => of([1]) } },
      {
        provide: LinkExternoService,
        useValue: { abrirNavegadorExterno, abrirLinkEmNavegadorInterno },
      },
    ],
  });
  const fixture = TestBed.createComponent(OfertasClubeVantagensComponent);
  await fixture.whenStable();
  const tela: HTMLElement = fixture.nativeElement;
  return {
    fixture,
    tela,
    // Puts a space in place of each tag before shrinking runs of spaces, so neighbouring texts
    // stay apart: 'Clube' and 'Descontos' in two elements give 'Clube Descontos', not
    // 'ClubeDescontos'.
    texto: () =>
      tela.innerHTML
        .replace(/<[^>]*>/g, ' ')
        .replace(/\s+/g, ' ')
        .trim(),
  };
}

describe('of a cooperative', () => {
  beforeEach(() => Object.assign(environment, singular));

  const categorias = JSON.stringify([
    { Option: 'Cinema', Url: 'https://cinema', TituloCategoria: 'Filmes' },
    { Option: 'Viagem', TituloCategoria: 'Hotéis' },
  ]);
  const clube = { titulo: 'Clube', texto: 'Descontos', exclusivoCooperado: false, url: '' };

  it.each<[string, unknown[], string]>([
    [
      'the first entry, with the categories of the last',
      [clube, { ...clube, titulo: 'Outro', categoriaDezeviz: categorias }],
      'Clube Descontos Confira as categorias Filmes Hotéis',
    ],
    [
      'no categories that cannot be read',
      [{ ...clube, categoriaDezeviz: '{"a"' }],
      'Clube Descontos',
    ],
    [
      'nothing that is only for doctors',
      [{ ...clube, exclusivoCooperado: true }],
      'Ainda não temos',
    ],
  ])('shows %s', async (_, data, esperado) => {
    const { texto } = await mostrar({ getClubeVantagens: () => of({ data }) });
    expect(texto()).toMatch(new RegExp(`^${esperado}`));
  });

  it('opens what has an address', async () => {
    const data = [{ ...clube, categoriaDezeviz: categorias }];
    const { tela } = await mostrar({ getClubeVantagens: () => of({ data }) });
    // Presses every button on the page. `navegar` ignores a missing address, so Viagem cannot open
    // anything and the one call is Cinema's.
    for (const botao of tela.querySelectorAll('button')) botao.click();
    expect(abrirNavegadorExterno).toHaveBeenCalledExactlyOnceWith('https://cinema');
    // Cinema has an icon of its own and Viagem falls back to the baby carriage, which makes 2.
    expect(tela.querySelectorAll('.fa-popcorn, .fa-baby-carriage')).toHaveLength(2);
  });
});

describe('of the insurer', () => {
  const usuario = () => of({ data: { id: 7 } });
  const token = () => of({ data: 'abc' });
  const falha = () => throwError(() => new Error('500'));

  // Each row gives the answer for the user, the answer for the token, a text that must appear and
  // the addresses that must be opened. A null user ends as 'sem cadastro' and a failed request as
  // 'falhou', so those rows expect no address.
  it.each([
    [
      'opens by itself',
      usuario,
      token,
      'Abrir o clube',
      ['/paginas/clube?oauth_session_token=abc'],
    ],
    ['tells who is not known there', () => of({ data: null }), token, 'Não encontramos', []],
    ['offers another try without a token', usuario, falha, 'Tentar novamente', []],
    ['offers another try without an answer', falha, token, 'Tentar novamente', []],
  ])('%s', async (_, getUsuarioPorCpf, getOpenRedeParcerias, esperado, enderecos) => {
    const { texto } = await mostrar({ getUsuarioPorCpf, getOpenRedeParcerias });
    // The login runs in promises started by the constructor, which may still be pending after
    // `whenStable`, so the text is polled.
    await vi.waitFor(() => expect(texto()).toContain(esperado));
    expect(abrirLinkEmNavegadorInterno.mock.calls.flat()).toEqual(enderecos);
  });
});
