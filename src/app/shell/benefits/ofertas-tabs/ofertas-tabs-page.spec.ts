/*
 * Opens the benefits page for a given tenant, URL tab and kind of member, then checks which tab is
 * marked and which element shows below the row of tabs. `abrir` fakes the services, waits for the
 * tabs and returns functions that read or use the page. The router fake reads the shared `extras`
 * at each call, so `voltar` can decide whether the page seems to be reopened by a link or by going
 * back.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { BehaviorSubject, type Observable, of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { LoaderService } from '#core/http/loader-service';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { dezeviz } from '../../../../../tenants/dezeviz';
import { singular } from '../../../../../tenants/singular';
import { OfertaService } from '../oferta-service';
import { OfertasClubeVantagensComponent } from '../ofertas-clube-vantagens/ofertas-clube-vantagens-component';
import { OfertasTabsPage } from './ofertas-tabs-page';

const openRedeParcerias = vi.fn();

/**
 * Takes the place of the real club under the same selector. The page finds it by a template
 * reference, not by its class, and calls this field, which lets the tests count the page's own
 * requests to open the club.
 */
@Component({ selector: 'app-ofertas-clube-vantagens', template: '' })
class Clube {
  readonly openRedeParcerias = openRedeParcerias;
}

interface Caso {
  tenant?: typeof singular;
  tab?: string;
  parametro?: string;
  medico?: boolean;
  /** The settings that are switched off. */
  desligadas?: string[];
  programas?: Observable<unknown>;
}

const exclusivos = of({ data: [{ exclusivoCooperado: true }] });
let extras: { info?: unknown };

async function abrir({ tenant = singular, tab = 'home', parametro, ...caso }: Caso) {
  Object.assign(environment, tenant);
  extras = {};
  const areas = caso.medico ? [AreaInternaApp.PROFISSIONAL] : [AreaInternaApp.PLANO_SAUDE];
  // The values are text, so a setting is off when it is the string 'false'. By default the answer
  // names only an unrelated setting, since missing ones count as on. It must not be empty: the
  // page hides the insurer's 'Programas' only once some setting has arrived.
  const data = caso.desligadas?.map((chave) => ({ chave, valor: 'false' })) ?? [
    { chave: 'outra', valor: 'true' },
  ];
  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: { lastSuccessfulNavigation: () => ({ extras }) } },
      { provide: NavegacaoService, useValue: {} },
      { provide: ConfiguracaoService, useValue: { obterConfiguracaoApp: () => of({ data }) } },
      {
        provide: AreasAppStoreService,
        useValue: { select: () => new BehaviorSubject(areas) },
      },
      { provide: SelecaoBeneficiarioStoreService, useValue: { select: () => of(false) } },
      {
        provide: OfertaService,
        useValue: {
          getOfertasPrograma: () => caso.programas ?? of({ data: [] }),
          getOfertasParceiro: () => of({ data: [] }),
          getOfertasDescontosMedicamentos: () => of({ data: [] }),
          obterConfiguracaoVantagemImagem: () => of({ data: null }),
          // Type 2 is the partners' tab, so it reads 'Marcas' here instead of the page's default,
          // 'Parceiros'.
          obterConfiguracaoVantagemMenu: () => of({ data: [{ tipo: 2, titulo: 'Marcas' }] }),
        },
      },
    ],
  }).overrideComponent(OfertasTabsPage, {
    remove: { imports: [OfertasClubeVantagensComponent] },
    add: { imports: [Clube] },
  });
  // Has to be set before the page is created, because the constructor reads the value and clears
  // it.
  TestBed.inject(LoaderService).parametro = parametro;

  const fixture = TestBed.createComponent(OfertasTabsPage);
  fixture.componentRef.setInput('tab', tab);
  const tela: HTMLElement = fixture.nativeElement;
  document.body.append(tela);
  await fixture.whenStable();
  await vi.waitFor(() => expect(tela.querySelector('nav')).not.toBeNull());
  const itens = () => [...tela.querySelectorAll<HTMLElement>('nav > button')];
  return {
    nomes: () => itens().map(({ textContent }) => textContent.trim()),
    escolhido: () =>
      itens()
        .find(({ ariaCurrent }) => ariaCurrent)
        ?.textContent.trim(),
    conteudo: () => tela.querySelector('nav + *')?.localName,
    tocar: async (nome: string) => {
      itens()
        .find(({ textContent }) => textContent.trim() === nome)!
        .click();
      await fixture.whenStable();
    },
    /** Shows the page again: after another page was closed, or, with `info`, because a link has opened it. */
    voltar: async (info?: unknown) => {
      extras = { info };
      // No Ionic outlet runs here, so its page events are sent by hand, in the order of leaving
      // and coming back.
      tela.dispatchEvent(new Event('ionViewWillLeave'));
      tela.dispatchEvent(new Event('ionViewWillEnter'));
      await fixture.whenStable();
    },
  };
}

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
});

// Each row gives the case, the marked tab and the element below the tabs. In the row with
// `parametro`, the page first takes 'parceiros'; after loading, the address replaces it with
// 'home', and 'home' then becomes the first tab, 'Programas'.
it.each<[string, Caso, string | undefined, string]>([
  ['the first tab', {}, 'Programas', 'app-programas'],
  ["the insurer's first tab", { tenant: dezeviz }, 'Marcas', 'app-parceiros'],
  ['the first that is on', { desligadas: ['programas'] }, 'Marcas', 'app-parceiros'],
  [
    'what the address names, also when its tab is off',
    { tab: 'descontos', desligadas: ['descontoMedicamentos'] },
    undefined,
    'app-ofertas-descontos-medicamentos',
  ],
  ['no tab of a name that there is not', { tab: 'xyz' }, undefined, 'button'],
  [
    'the tab of the address before that of the guard',
    { parametro: 'parceiros' },
    'Programas',
    'app-programas',
  ],
  [
    'doctors their own programmes, whatever the address',
    { medico: true, programas: exclusivos, tab: 'parceiros' },
    'Exclusivo para Cooperados',
    'app-exclusivo-cooperados',
  ],
  ['others nothing of these', { programas: exclusivos }, 'Programas', 'app-programas'],
  [
    'doctors the tab that asks again when the programmes fail',
    { medico: true, programas: throwError(() => new Error('500')) },
    'Exclusivo para Cooperados',
    'app-exclusivo-cooperados',
  ],
])('shows %s', async (_, caso, escolhido, conteudo) => {
  const pagina = await abrir(caso);
  expect(pagina.escolhido()).toBe(escolhido);
  expect(pagina.conteudo()).toBe(conteudo);
});

it('stays where the member was, until a link leads elsewhere', async () => {
  const pagina = await abrir({ tab: 'parceiros' });
  await pagina.tocar('Desconto em Medicamentos');
  await pagina.voltar();
  expect(pagina.escolhido()).toBe('Desconto em Medicamentos');
  // An empty object is enough: the page only checks that `info` is truthy, and then goes back to
  // its `tab` input, 'parceiros'.
  await pagina.voltar({});
  expect(pagina.escolhido()).toBe('Marcas');
});

it("opens the insurer's club once for each link, by itself or through the page", async () => {
  const pagina = await abrir({ tenant: dezeviz, tab: 'clube' });
  expect(pagina.conteudo()).toBe('app-ofertas-clube-vantagens');
  // The first time, the page only notes that the tab was opened: the real component opens the club
  // from its constructor, and a second request would repeat that.
  expect(openRedeParcerias).not.toHaveBeenCalled();

  await pagina.voltar({});
  expect(openRedeParcerias).toHaveBeenCalledOnce();

  // Choosing 'Marcas' removes the club component, so the next link finds no `clube` to call and
  // the count stays at 1. The real component, created anew, would open the club by itself.
  await pagina.tocar('Marcas');
  await pagina.voltar({});
  expect(pagina.conteudo()).toBe('app-ofertas-clube-vantagens');
  expect(openRedeParcerias).toHaveBeenCalledOnce();
});
