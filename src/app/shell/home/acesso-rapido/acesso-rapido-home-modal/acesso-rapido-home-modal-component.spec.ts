import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { of } from 'rxjs';

import { environment } from '#core/config/environment';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { dezeviz } from '../../../../../../tenants/dezeviz';
import { singular } from '../../../../../../tenants/singular';
import { SaudeSeguradoraAtendimentoRemotoService } from '../../../../teleconsultation/saude-seguradora-atendimento-remoto-service';
import { AcessoRapidoHomeService } from '../acesso-rapido-home-service';
import { AcessoRapidoHomeStore } from '../acesso-rapido-home-store';
import { AcessoRapidoHomeModalComponent } from './acesso-rapido-home-modal-component';
import { catalogoDoMembro } from './catalogo-do-membro';

/**
 * The name follows from the id unless one is given, so acesso(10) is "A10". Passing undefined as
 * the name keeps that default while setting ordem.
 */
const acesso = (idAcessoRapido: number, nome = `A${idAcessoRapido}`, ordem = 0) => ({
  idAcessoRapido,
  nome,
  ordem,
});

// For an insurer 844 is dropped, 851 gets its new name and the rest is sorted by name. A
// hospital's client also loses 2480, and an inactive area 1 takes away both 836 and 2480. The last
// row sets both conditions, yet for a cooperative neither has an effect: names and order stay as
// they came.
it.each([
  ['an insurer, by name', dezeviz, false, [], 'A10 Informe de rendimentos Z2480 Z836'],
  ["a hospital's client", dezeviz, true, [], 'A10 Informe de rendimentos Z836'],
  ['a health plan that has ended', dezeviz, false, [1], 'A10 Informe de rendimentos'],
  ['a cooperative, all as it comes', singular, true, [1], 'Z836 Z2480 Renda A10 A844'],
])('offers to members of %s', (_, tenant, hospitalar, inativas, nomes) => {
  Object.assign(environment, tenant);
  // The entries 11 and 12 have an empty name and a null one. They are missing from each expected
  // list, as entries without a name are dropped for all tenants.
  const vestra = [
    acesso(836, 'Z836'),
    acesso(2480, 'Z2480'),
    acesso(851, 'Renda'),
    acesso(10),
    acesso(844),
    acesso(11, ''),
    { ...acesso(12), nome: null as unknown as string },
  ];
  const catalogo = catalogoDoMembro({ vestra, bemestar: null }, hospitalar, inativas);
  expect(catalogo.vestra.map(({ nome }) => nome).join(' ')).toBe(nomes);
});

it('always offers the shortcuts that members get at first, so that they can be added again', () => {
  Object.assign(environment, dezeviz);
  const inicial = (id: number) => ({ ...acesso(id), selecionado: true });
  const catalogo = catalogoDoMembro(
    { bemestar: [inicial(1), acesso(2)], faculdadevestra: [inicial(3), acesso(4)] },
    false,
    [],
  );
  // A3 comes from faculdadevestra and still lands in vestra, because it is preselected. A2 and A4
  // are not, so an insurer's members don't get them.
  expect(catalogo).toMatchObject({ vestra: [{ nome: 'A3' }], bemestar: [{ nome: 'A1' }] });
});

describe('AcessoRapidoHomeModalComponent', () => {
  const dismiss = vi.fn();

  // The tenant is a cooperative, so the modal never asks whether the member is a hospital's
  // client, and an empty object will do for that service.
  async function abrir(crm?: string, isUsuarioMenor17 = false) {
    Object.assign(environment, singular);
    const sessao = sessaoDeTeste();
    sessao.entrar('1', { crm, isUsuarioMenor17 });
    const catalogo = {
      vestra: [1, 2, 3, 4, 5].map((id) => acesso(id)),
      profissional: [acesso(6)],
      bemestar: [acesso(7)],
    };
    TestBed.configureTestingModule({
      providers: [
        sessao.provider,
        { provide: IonModalToken, useValue: { dismiss } },
        { provide: AcessoRapidoHomeService, useValue: { get: () => of({ data: catalogo }) } },
        { provide: SaudeSeguradoraAtendimentoRemotoService, useValue: {} },
        {
          provide: AcessoRapidoHomeStore,
          // A factory gives each test its own state, which setState changes in place. The list
          // stands in reverse, but ordem equals the id, so A1 comes first by ordem.
          useFactory: () => {
            const estado = { selecionados: [4, 3, 2, 1].map((id) => acesso(id, undefined, id)) };
            return {
              pronto: signal(true),
              select: () => of(estado.selecionados),
              getSnapshot: () => estado,
              setState: (parte: object) => Object.assign(estado, parte),
              saveInStorage: vi.fn(),
            };
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(AcessoRapidoHomeModalComponent);
    await fixture.whenStable();
    const tela: HTMLElement = fixture.nativeElement;
    return {
      tela,
      store: TestBed.inject(AcessoRapidoHomeStore),
      async tocar(nome: string) {
        const botoes = [...tela.querySelectorAll('button')];
        // Buttons are found by their aria-label or, without one, by their text. If none matches,
        // the click throws and the test fails at that step.
        botoes.find((um) => (um.ariaLabel ?? um.textContent).trim() === nome)!.click();
        await fixture.whenStable();
      },
    };
  }

  it('keeps what is chosen in the order in which it stands, and only then', async () => {
    const { store, tocar } = await abrir();
    await tocar('Remover A1');
    await tocar('Remover A2');
    await tocar('Adicionar A5');
    // Two removed and one added would make three: the four still in the store show that nothing is
    // written before "Aplicar".
    expect(store.getSnapshot().selecionados).toHaveLength(4);

    await tocar('Aplicar');
    const { selecionados, totalAcessosDisponiveis } = store.getSnapshot();
    // Each string is the name followed by the new ordem: A3 at 0, A4 at 1, A5 at 2. The total of 7
    // is 5 + 1 + 1, the sizes of the three lists.
    expect(selecionados.map(({ nome, ordem }) => nome + ordem)).toEqual(['A30', 'A41', 'A52']);
    expect(totalAcessosDisponiveis).toBe(7);
    expect(store.saveInStorage).toHaveBeenCalledOnce();
    expect(dismiss).toHaveBeenCalled();
  });

  // A group without entries gets no heading, so the titles show which lists the modal has emptied
  // for the member.
  it.each([
    ['everybody', undefined, false, 'Tela inicial,Serviços Vestra,Zad-Iziro'],
    ['doctors', '123', false, 'Tela inicial,Serviços Vestra,Profissional,Zad-Iziro'],
    ['members under 17', undefined, true, 'Tela inicial,Serviços Vestra'],
  ])('shows to %s what is for them', async (_, crm, menor, titulos) => {
    const { tela } = await abrir(crm, menor);
    expect([...tela.querySelectorAll('h3')].map((h) => h.textContent).join()).toBe(titulos);
  });
});
