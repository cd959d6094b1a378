import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { AcaoLinkService } from '#core/cms/acao-link-service';
import type { Secao } from '#core/models/secao';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AbrirAvaliacaoDeSaudeService } from '../lines/health/abrir-avaliacao-de-saude-service';
import { SaudeSeguradoraService } from '../lines/health/saude-seguradora-service';
import { ConsultoriaPrevidenciaService } from '../lines/pension/consultoria-previdencia-service';
import { SaudeSeguradoraAtendimentoRemotoService } from '../teleconsultation/saude-seguradora-atendimento-remoto-service';
import { SecoesEspeciaisService } from './secoes-especiais-service';

const ESCOLHA = '/produtos/saude-seguradora-atendimento-medico/selecao-beneficiarios';
const sozinho = { titular: { numero: '1' } };
const familia = { titular: { numero: '2' }, dependentes: [{ numero: '3' }] };
const obterLink = vi.fn();
let feito: string[];
let familias: object[];

beforeEach(() => {
  feito = [];
  familias = [sozinho];
  // Set again for each test, because the mock is shared and one test makes it fail.
  obterLink.mockResolvedValue('https://consultoria');
  const fazer = (nome: string) => async () => feito.push(nome);
  // Only card 1 has the benefit; for other numbers the lookup fails, which should end in the
  // toast.
  const getAcessoOmin = (numero: string) =>
    numero === '1' ? of({ resultado: 'https://omni.farmacia/1' }) : throwError(() => new Error());
  const servicos: [unknown, object][] = [
    [AcaoLinkService, { onAcao: async ({ linkExterno }: Secao) => feito.push(linkExterno!) }],
    [AbrirAvaliacaoDeSaudeService, { abrirDoParceiro: fazer('avaliação') }],
    [ConsultoriaPrevidenciaService, { obterLink }],
    [NavegacaoService, { avancar: async (rota: string) => feito.push(rota) }],
    [SaudeSeguradoraService, { GetCarteirasFamilia: () => of({ data: familias }), getAcessoOmin }],
    [
      SaudeSeguradoraAtendimentoRemotoService,
      { acessoProntoAtendimento: fazer('pronto atendimento') },
    ],
    [ToastDezevizService, { showToast: () => feito.push('falha') }],
  ];
  TestBed.configureTestingModule({
    providers: servicos.map(([provide, useValue]) => ({ provide, useValue })),
  });
});

const abrir = (secao: Partial<Secao>) =>
  TestBed.inject(SecoesEspeciaisService).abrir({ nome: 'X', ...secao });

// With one card the link is opened at once. With several the member has to choose, unless the
// section already names the card. The capitals in 'OMNI' check that case doesn't matter.
it.each<[string, Partial<Secao>, object[], string[]]>([
  ['the only card', { linkExterno: 'omni' }, [sozinho], ['https://omni.farmacia/1']],
  ['one of several cards', { linkExterno: 'OMNI' }, [sozinho, familia], [ESCOLHA]],
  [
    'the card of the open home',
    { linkExterno: 'omni', numeroCarteirinha: '1' },
    [sozinho, familia],
    ['https://omni.farmacia/1'],
  ],
  [
    'a card without the benefit',
    { linkExterno: 'omni' },
    [{ titular: { numero: '9' } }],
    ['falha'],
  ],
  ['no card', { linkExterno: 'omni' }, [], ['falha']],
])('opens the pharmacy for %s', async (_, secao, das, esperado) => {
  // Replacing the list after the setup works because GetCarteirasFamilia reads the variable at
  // each call.
  familias = das;
  await abrir(secao);
  expect(feito).toEqual(esperado);
});

// These run with a single card, yet 120 still leads to the choice of a person while 105 goes
// straight to care. An external link that isn't known switches off the meaning of 105, so nothing
// is done.
it.each<[Partial<Secao>, string[]]>([
  [{ linkExterno: 'previdenciasegurosvestra' }, ['https://consultoria']],
  [{ linkExterno: '?acao=avaliacaoSaude' }, ['avaliação']],
  [{ idFuncionalidade: 105 }, ['pronto atendimento']],
  [{ idFuncionalidade: 120 }, [ESCOLHA]],
  [{ idFuncionalidade: 105, linkExterno: 'https://x' }, []],
  [{ idFuncionalidade: 3 }, []],
])('knows what %o stands for', async (secao, esperado) => {
  // The result tells the caller whether the section was dealt with, so it has to be truthy exactly
  // when something was done.
  expect(!!(await abrir(secao))).toBe(!!esperado.length);
  expect(feito).toEqual(esperado);
});

it('says so when the pension consultants cannot be asked', async () => {
  // A refused link must not escape as an error: the member sees the toast and the caller gets
  // false.
  obterLink.mockRejectedValue(new Error('500'));
  expect(await abrir({ linkExterno: 'previdenciasegurosvestra' })).toBe(false);
  expect(feito).toEqual(['falha']);
});
