/*
 * Tests the pending permissions service with fakes for its requests, navigation and modals.
 * `preparar` builds a family whose plans each take a different path through `listar`, and lets a
 * test choose the answer about the terms. `avancar` and `presentModal` are shared by all tests,
 * while the other fakes are made anew on each call.
 */
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { GuiaMedicoDezevizV2Service } from '../guides/insurer/guia-medico-dezeviz-v2-service';
import { GestaoPermissoesService } from '../lines/family/gestao-permissoes-service';
import { SaudeSeguradoraService } from '../lines/health/saude-seguradora-service';
import { PermissoesPendentesService } from './permissoes-pendentes-service';

const pendente = { permissionFrom: { document: '7', name: 'ANA', segment: 'SAUDE' } };
const avancar = vi.fn().mockResolvedValue(true);
const presentModal = vi.fn();

/**
 * The cards are 9, 2 and 3, the insured people 1, 2 and 3. Card 9 has no insured person and so no
 * family code, the request for card 2 fails, and only card 3 yields an offer. By default the terms
 * are accepted.
 */
function preparar(termo: Observable<object> = of({ data: { status: 1 } })) {
  const plano = (numeroCarteirinha: string) => ({
    numeroCarteirinha,
    numContrato: `contrato ${numeroCarteirinha}`,
    planoNome: 'Ouro',
    planoCodigo: '12',
  });
  // Fails for one contract only, which shows that an error stays within its own plan.
  const recebidas = vi.fn((contrato: string) =>
    contrato === 'contrato 2' ? throwError(() => new Error('500')) : of({ data: [pendente] }),
  );
  const segurados = ['1', '2', '3'].map((codigo) => ({
    segurado: { codigo, codFamilia: `f${codigo}` },
  }));
  const sessao = sessaoDeTeste();
  TestBed.configureTestingModule({
    providers: [
      sessao.provider,
      { provide: NavegacaoService, useValue: { avancar } },
      { provide: ModalService, useValue: { tem: () => true, presentModal } },
      {
        provide: SaudeSeguradoraService,
        useValue: { getDadosSegurados: () => of({ data: segurados }) },
      },
      {
        provide: GuiaMedicoDezevizV2Service,
        useValue: { obterPlanoCarteirinha: () => of({ data: ['9', '2', '3'].map(plano) }) },
      },
      {
        provide: GestaoPermissoesService,
        useValue: {
          GetPermissoesRecebidasStatus: recebidas,
          GetTermoStatus: () => termo,
        },
      },
    ],
  });
  return { sessao, recebidas, service: TestBed.inject(PermissoesPendentesService) };
}

// The result holds one offer, joined with the data of plan 3. The calls show that plan 2 was asked
// too, and that plan 9 was skipped before any request.
it('asks for each plan with a family, and one that fails hides no other', async () => {
  const { service, recebidas } = preparar();
  const plano = { nome: 'Ouro', contrato: 'contrato 3', codigo: '12', codigoFamilia: 'f3' };
  expect(await service.listar()).toEqual([{ ...pendente, plano }]);
  expect(recebidas.mock.calls).toEqual([
    ['contrato 2', 'f2', 'PENDING'],
    ['contrato 3', 'f3', 'PENDING'],
  ]);
});

// With areas known and the health line not among them, `listar` returns before it asks for plans
// or permissions.
it('asks nothing for members without the health line', async () => {
  const { service, recebidas } = preparar();
  TestBed.inject(AreasAppStoreService).setState({ areas: [AreaInternaApp.ODONTO] });
  expect(await service.listar()).toEqual([]);
  expect(recebidas).not.toHaveBeenCalled();
});

// `toBe` checks that the very same array is kept, not a copy.
it('remembers what it found until the session ends, and nothing that comes later', async () => {
  const { service, sessao } = preparar();
  const ofertas = await service.listar();
  expect(service.ultimas).toBe(ofertas);
  // Not awaited on purpose: `listar` marks the session before its first `await`, so the session
  // ends while this call is still under way. Its late result must then not refill `ultimas`.
  const atrasada = service.listar();
  sessao.sair();
  await atrasada;
  expect(service.ultimas).toBeUndefined();
});

// The last column is the expected return value. Going back closes the modal without data, and that
// counts as a refusal just like `cancelled: true`.
it.each([
  ['accepts them', { cancelled: false }, true],
  ['closes their window', { cancelled: true }, false],
  ['goes back', undefined, false],
])('asks for the terms before anything is shared: the member %s', async (_, data, abriu) => {
  // Status 0 is falsy, so the service has to present the terms instead of navigating.
  const { service } = preparar(of({ data: { status: 0 } }));
  presentModal.mockResolvedValue({ onDidDismiss: () => Promise.resolve({ data }) });
  const [oferta] = await service.listar();
  expect(await service.responder(oferta, 'orbel/notificacoes')).toBe(abriu);
  expect(presentModal).toHaveBeenCalledWith(
    expect.objectContaining({ document: '7', defaultHref: 'orbel/notificacoes' }),
    'termo-permissoes',
  );
  // Holds for acceptance as well: the service hands the destination's data to the modal and
  // doesn't navigate itself afterwards.
  expect(avancar).not.toHaveBeenCalled();
});

// The error affects only the request for the terms, so `listar` still finds the offer of plan 3.
// An unknown answer must lead neither to the page nor to a silent `false`.
it('says so when nobody knows whether the terms are accepted', async () => {
  const { service } = preparar(throwError(() => new Error('500')));
  const showToast = vi.spyOn(TestBed.inject(ToastDezevizService), 'showToast');
  const [oferta] = await service.listar();
  expect(await service.responder(oferta, 'orbel/home')).toBe(false);
  expect(showToast).toHaveBeenCalledOnce();
  expect(avancar).not.toHaveBeenCalled();
});
