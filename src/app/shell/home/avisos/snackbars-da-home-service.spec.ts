import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import type { Plataforma } from '#core/models/plataforma';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { LimpezaService } from '#core/session/limpeza-service';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { dezeviz } from '../../../../../tenants/dezeviz';
import { singular } from '../../../../../tenants/singular';
import { BiometriaFacialService } from '../../../auth/biometrics/biometria-facial-service';
import { BiometriaService } from '../../../auth/login/biometria-service';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { HomeService } from '../home-service';
import { SnackbarsDaHomeService } from './snackbars-da-home-service';

const falha = throwError(() => new Error('500'));

interface Respostas {
  facial?: Observable<unknown>;
  digital?: Observable<unknown>;
  disponivel?: boolean;
  renovacao?: object;
  parcelas?: object[];
  semAcesso?: object;
}

const areasDoMembro = signal<number[]>([]);
const naHome = () => (TestBed.inject(SnackbarStore).getSnapshot().home ?? []).map(({ id }) => id);

async function avisos(areas: number[], respostas: Respostas): Promise<string[]> {
  areasDoMembro.set(areas);
  const sessao = sessaoDeTeste();
  sessao.entrar('1');
  const { facial = of({ data: true }), digital, disponivel = true } = respostas;
  TestBed.configureTestingModule({
    providers: [
      SnackbarsDaHomeService,
      sessao.provider,
      { provide: BiometriaFacialService, useValue: { getStatus: () => facial } },
      {
        provide: BiometriaService,
        useValue: {
          biometriaDisponivel: () => Promise.resolve(disponivel),
          obterStatusBiometria: () => digital,
        },
      },
      {
        provide: ConfiguracaoService,
        useValue: {
          getRenovacaoCorretora: () => of({ data: respostas.renovacao ?? null }),
          obterNotificacaoDacadoo: () => of({ data: respostas.semAcesso ?? {} }),
        },
      },
      {
        provide: GestaoFinanceiraService,
        useValue: { obterInadimplencia: () => of({ data: { parcelas: respostas.parcelas } }) },
      },
      { provide: HomeService, useValue: { areas: areasDoMembro, online: signal(true) } },
      { provide: LinkExternoService, useValue: {} },
      { provide: ModalService, useValue: {} },
      { provide: NavegacaoService, useValue: {} },
    ],
  });
  TestBed.inject(ConfigStore).setState({ plataformas: [{ tipo: 2, ativo: true } as Plataforma] });
  const store = TestBed.inject(SnackbarStore);
  // Notices that are left from an earlier visit.
  store.addSnackbar(store.snackbars.notificacaoDacadoo15Dezeviz);
  store.addSnackbar(store.snackbars.biometriaFacialDezeviz);
  const { pronto } = TestBed.inject(SnackbarsDaHomeService);
  TestBed.tick();
  await vi.waitUntil(pronto);
  return naHome().sort();
}

it.each<[string, number[], Respostas, string[]]>([
  ['nothing', [1, 2], {}, []],
  ['a face to register', [1], { facial: of({ data: false }) }, ['biometriaFacialDezeviz']],
  ['the same when nobody can tell', [1], { facial: falha }, ['biometriaFacialDezeviz']],
  [
    'how long it has been',
    [1],
    { semAcesso: { mensagem30DiasSemAcesso: 'x', mensagem90DiasSemAcesso: 'x' } },
    ['notificacaoDacadoo30Dezeviz'],
  ],
  [
    'a renewal',
    [4],
    { renovacao: { produto: 'Auto' } },
    ['notificacaoDacadoo15Dezeviz', 'pendenciaRenovacaoCorretora'],
  ],
  ['a dental debt', [1, 2], { parcelas: [{}] }, ['pendenciaFinanceiraOdonto']],
  ['no debt of others', [1], { parcelas: [{}] }, []],
])("shows the insurer's members %s", async (_, areas, respostas, esperados) => {
  Object.assign(environment, dezeviz);
  expect(await avisos(areas, respostas)).toEqual(esperados);
});

it('takes away what the member has settled on another page', async () => {
  Object.assign(environment, dezeviz);
  const respostas: Respostas = { parcelas: [{}] };
  expect(await avisos([1, 2], respostas)).toEqual(['pendenciaFinanceiraOdonto']);
  respostas.parcelas = [];
  // The home loads the member's products again each time it is shown.
  areasDoMembro.set([1, 2]);
  TestBed.tick();
  await vi.waitFor(() => expect(naHome()).toEqual([]));
});

it.each<[string, Respostas, boolean]>([
  ['who has not yet', { digital: of({ data: false }) }, true],
  ['who has', { digital: of({ data: true }) }, false],
  ['of whom nobody can tell', { digital: falha }, false],
  ['whose phone can not', { disponivel: false }, false],
])('offers the fingerprint to members %s', async (_, respostas, oferece) => {
  Object.assign(environment, singular);
  expect((await avisos([6], respostas)).includes('autenticacaoBiometrica')).toBe(oferece);
});

it('never again offers the fingerprint to whoever has closed that offer', async () => {
  Object.assign(environment, singular);
  const respostas = { digital: of({ data: false }) };
  expect(await avisos([6], respostas)).toContain('autenticacaoBiometrica');
  TestBed.inject(SnackbarStore).snackbars.autenticacaoBiometrica.aoFechar!();
  await TestBed.inject(LimpezaService).limpar([]);
  TestBed.resetTestingModule();
  expect(await avisos([6], respostas)).not.toContain('autenticacaoBiometrica');
});
