import { TestBed } from '@angular/core/testing';
import { NEVER, of, throwError } from 'rxjs';

import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import type { SelecaoBeneficiarioState } from '#core/member/selecao-beneficiario-state';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { Coordenada } from '#core/models/coordenada';
import { AuthService } from '#core/session/auth-service';
import { PreencherLinkService } from './preencher-link-service';
import { TokensDoCartaoService } from './tokens-do-cartao-service';

const usuario = { nome: 'Ana Lima', cpf: '11', carteira: '0001', crm: null };
const filho = { nome: 'Léo', cpf: '22', numeroCarteira: '0002' };
let selecao: SelecaoBeneficiarioState;

beforeEach(() => {
  selecao = {};
  vi.useFakeTimers({ now: new Date('2024-03-05T01:02:03-03:00'), toFake: ['Date'] });
  TestBed.configureTestingModule({
    providers: [
      { provide: AuthService, useValue: { currentUserValue: { usuario } } },
      { provide: RefreshTokenService, useValue: { tokenValido: async () => 't$&' } },
      { provide: SelecaoBeneficiarioStoreService, useValue: { getSnapshot: () => selecao } },
      {
        provide: GeoLocalizacaoService,
        useValue: { obterCoordenadaAtual: async () => new Coordenada(-23.5, -46.6) },
      },
      {
        provide: TokensDoCartaoService,
        useValue: {
          gerarToken: (carteira: string) => (carteira ? of(`c${carteira}`) : NEVER),
          gerarTokenSingular: () => throwError(() => new Error('500')),
        },
      },
    ],
  });
});
afterEach(() => vi.useRealTimers());

const preencher = (link: string) => TestBed.inject(PreencherLinkService).preencher(link);

it.each([
  ['sem/nada', 'sem/nada'],
  ['[NOME_USUARIO]/[TOKEN_USUARIO]', 'Ana%20Lima/t%24%26'],
  ['[CPF]/[CPF]', '11/[CPF]'],
  ['[BENEFICIARIO]/[TOKEN_CARTEIRA]', '0001/c0001'],
  ['[DATA]/[HORA]/[DATAHORA]', '20240305/0102/2024-03-05T01%3A02%3A03-03%3A00'],
  ['[GEOLOCALIZACAO]', '%40-23.5%2C-46.6'],
  ['[CRM]/[DESCONHECIDO]', '[CRM]/[DESCONHECIDO]'],
  ['[MD5]abc[/MD5]', '900150983cd24fb0d6963f7d28e17f72'],
  // The MD5 hash is that of the text "[CPF]", not of the member's CPF.
  ['[MD5][CPF][/MD5]/[CPF]', '72f6cd27708e1f72afb0e87ac55d73ef/11'],
])('fills %s', async (link, preenchido) => {
  expect(await preencher(link)).toBe(preenchido);
});

it('leaves the place of what fails', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  expect(await preencher('[TOKEN_SINGULAR]/[CPF]')).toBe('[TOKEN_SINGULAR]/11');
});

it('tells about the chosen person', async () => {
  selecao = { beneficiarioSelecionado: filho };
  expect(await preencher('[NOME_BENEFICIARIO]/[CPF]/[BENEFICIARIO]')).toBe('L%C3%A9o/22/0002');
});
