/*
 * Starts ConvitesDaHomeService against stubbed storage, home, window queue and modal service, and
 * checks which windows it opens for which member, tenant and day. Each test first copies a
 * tenant's settings onto the shared environment, then calls iniciar, which fills the storage,
 * signs a member in, injects the service and gives its effects time to finish. The titles that
 * reach presentModal are the result, and guardado shows afterwards what the service has stored.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService } from '#core/http/api-service';
import type { ModalProps } from '#core/models/modal-props';
import type { Plataforma } from '#core/models/plataforma';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ConfigStore } from '#core/settings/config-store';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { dezeviz } from '../../../../../tenants/dezeviz';
import { odonto } from '../../../../../tenants/odonto';
import { singular } from '../../../../../tenants/singular';
import { LgpdServiceBrantis } from '../../../auth/consent/lgpd-service-brantis';
import { HomeService } from '../home-service';
import { ConvitesDaHomeService } from './convites-da-home-service';
import { JanelasDaHomeService } from './janelas-da-home-service';

const CONTADOR = 'jaExibiuModalConhecerBemEstar';

interface Caso {
  guardado?: Record<string, unknown>;
  areas?: number[];
  menor?: boolean;
  politica?: boolean;
  dia?: string;
}

describe('ConvitesDaHomeService', () => {
  let guardado: Record<string, unknown>;

  /** The titles of the windows that open. */
  async function iniciar({ areas = [2], menor, politica = true, dia, ...caso }: Caso) {
    // Only Date is faked, so setTimeout below still runs. The default day lies after the end of
    // the income statement notice, which keeps that window out of the tests that set no day.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(dia ?? '2026-03-10T12:00:00-03:00') });
    guardado = { ...caso.guardado };
    const titulos: string[] = [];
    const sessao = sessaoDeTeste();
    sessao.entrar('1', { isUsuarioMenor17: menor });
    TestBed.configureTestingModule({
      providers: [
        ConvitesDaHomeService,
        sessao.provider,
        {
          provide: ArmazenamentoService,
          useValue: {
            get: (chave: string) => Promise.resolve(guardado[chave] ?? null),
            set: (chave: string, valor: unknown) => (guardado[chave] = valor),
          },
        },
        {
          provide: HomeService,
          useValue: {
            areas: signal(areas),
            online: signal(true),
            configurada: signal(true),
            valor: () => 'true',
          },
        },
        {
          provide: JanelasDaHomeService,
          useValue: {
            // Runs a window at once instead of queueing it, so these tests cover the choice of
            // windows and not their order.
            abrir: (janela: () => unknown) => janela(),
            estaLivre: () => Promise.resolve(true),
          },
        },
        {
          provide: LgpdServiceBrantis,
          useValue: { getPoliticaPrivacidade: () => of({ data: politica }) },
        },
        {
          provide: ModalService,
          useValue: {
            tem: () => true,
            presentModal: (props: ModalProps) => {
              // The window for outdated data has no title, so the name of its first property,
              // dadosDesatualizados, stands for it.
              titulos.push(props.title?.replace(/<.*?>/g, '') ?? Object.keys(props)[0]);
              return Promise.resolve({ onDidDismiss: () => Promise.resolve() });
            },
          },
        },
        { provide: NavegacaoService, useValue: {} },
        {
          provide: ApiService,
          useValue: { ler: () => of({ data: [{}, { data: { confirmed: false } }] }) },
        },
      ],
    });
    TestBed.inject(ConfigStore).setState({ plataformas: [{ tipo: 2, ativo: true } as Plataforma] });
    TestBed.inject(ConvitesDaHomeService);
    // The first round ends with the visit counter read from storage, the next tick runs the
    // effects that depend on it, and the timeouts let their promises settle. With a single round,
    // the invitations that wait for the counter would not have been reached.
    for (let i = 0; i < 3; i++) {
      TestBed.tick();
      await new Promise((pronto) => setTimeout(pronto));
    }
    return titulos.map((titulo) => titulo.trim());
  }

  // Load this module before the tests: the service loads it on first use, and the tests shouldn't have to wait
  // for it.
  beforeAll(() => import('../../../auth/consent/lgpd-service-brantis'));
  afterEach(() => vi.useRealTimers());

  // The last column is the stored counter afterwards: a stored 2 is in VEZES_BEM_ESTAR, so the
  // offer opens and 3 is written. An unaccepted policy still counts the visit, while a member
  // under 17 leaves the counter untouched.
  it.each<[string, Caso, boolean, number | undefined]>([
    ['on the first visit', {}, true, 1],
    ['on the third', { guardado: { [CONTADOR]: 2 } }, true, 3],
    ['not on the fourth', { guardado: { [CONTADOR]: 3 } }, false, 4],
    ['once more on the fifteenth', { guardado: { [CONTADOR]: 14 } }, true, 15],
    ['not to who was there', { guardado: { jaAcessouBemEstar: true } }, false, 1],
    ['not before the policy is accepted', { politica: false }, false, 1],
    ['not to members under 17', { menor: true }, false, undefined],
  ])('offers the wellness area %s', async (_, caso, oferece, visitas) => {
    Object.assign(environment, singular);
    expect(await iniciar(caso)).toEqual(oferece ? ['Olá, vamos conhecer o Zad-Iziro?'] : []);
    expect(guardado[CONTADOR]).toBe(visitas);
  });

  it.each<[string, Caso, boolean]>([
    ['to who has been here a few times', {}, true],
    ['not again', { guardado: { [CONTADOR]: 5, convidadoConhecerLisel: true } }, false],
    ['not to who knows her', { guardado: { [CONTADOR]: 5, acessouAvaliacaoChatbot: true } }, false],
    ['not on the first day', { guardado: {} }, false],
    ['not to who has no dental plan', { areas: [3] }, false],
  ])('introduces the oral-health consultant %s', async (_, caso, apresenta) => {
    Object.assign(environment, odonto);
    // A case's guardado replaces the default as a whole: with {} the counter starts at 0, below
    // the two visits that the consultant waits for.
    const titulos = await iniciar({ guardado: { [CONTADOR]: 5 }, ...caso });
    expect(titulos.join()).toBe(
      apresenta ? 'Olá, vamos conhecer a Lisel, sua consultora virtual de saúde bucal?' : '',
    );
  });

  // The notice ends at midnight UTC on 1 June 2025, which is 21:00 on 31 May at -03:00, so one
  // second decides between the first two cases. The third is in time but has no matching area.
  it.each([
    ['2025-05-31T20:59:59-03:00', [5], 1],
    ['2025-05-31T21:00:00-03:00', [5], 0],
    ['2025-05-01T12:00:00-03:00', [3, 4], 0],
  ])("announces the year's statement at %s to %s", async (dia, areas, vezes) => {
    Object.assign(environment, odonto);
    const titulos = await iniciar({ dia, areas, guardado: {} });
    expect(titulos).toHaveLength(vezes);
  });

  it("asks the health insurer's members to look at what they have not confirmed", async () => {
    Object.assign(environment, dezeviz);
    expect(await iniciar({})).toEqual(['dadosDesatualizados']);
  });
});
