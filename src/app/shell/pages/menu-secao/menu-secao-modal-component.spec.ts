/*
 * Drives the menu sheet by tapping its rows and reading what it then shows. The sections form a
 * small tree: "Documentos" holds "Contrato", which holds "Anexos". `ordem` records closing and
 * opening in one list, shared by the mocked modal and the mocked action, so that their sequence
 * can be checked. `beforeEach` opens the main menu, so a test starts with one load already done.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { of, throwError } from 'rxjs';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import type { Secao } from '#core/models/secao';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { MenuSecaoModalComponent } from './menu-secao-modal-component';

const { Funcionalidade, Link, Menu, EnvioArquivo } = TipoAcaoSecao;
/**
 * Builds a menu whose options carry its own id. When an entry is opened, this id shows which
 * menu's options went along with it.
 */
const menu = (id: number, nome: string, ...idsItensMenu: number[]): Secao => ({
  id,
  nome,
  tipo: Menu,
  idsItensMenu,
  rotaOpcoes: { state: { menu: id } },
});

const secoes: Secao[] = [
  { id: 3, nome: 'Carências', tipo: Funcionalidade },
  // Some back ends send ids as texts.
  { id: '4' as unknown as number, nome: 'Portal', tipo: Link },
  { id: 5, nome: 'Enviar', tipo: EnvioArquivo },
  menu(7, 'Contrato', 8, 4),
  menu(8, 'Anexos', 5),
];
/**
 * No section has the id 99, so the sheet must leave that entry out. The others must appear as 7,
 * then 3.
 */
const principal = menu(1, 'Documentos', 7, 99, 3);

const abriu = vi.fn();
const obterSecoesPorId = vi.fn();
let ordem: string[];
let fixture: ComponentFixture<MenuSecaoModalComponent>;

beforeEach(async () => {
  vi.resetAllMocks();
  ordem = [];
  // Answers in the order of `secoes`, not of the ids: for 7, 99, 3 it gives 3, then 7. The
  // component has to restore the order of the menu.
  obterSecoesPorId.mockImplementation((ids: number[]) =>
    of(secoes.filter(({ id }) => ids.includes(Number(id)))),
  );
  const onAcaoSecao = (secao: Secao) => {
    ordem.push('abriu');
    abriu(secao.id, secao.rotaOpcoes?.state?.['menu']);
  };
  // Only the first call closes the sheet and resolves to true. Later ones resolve to false, which
  // is how the component learns that an earlier tap is already closing it.
  const dismiss = async () => {
    if (ordem.includes('fechou')) return false;
    ordem.push('fechou');
    return true;
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: IonModalToken, useValue: { dismiss } },
      { provide: AreaSecaoService, useValue: { obterSecoesPorId } },
      { provide: AreaSecaoAcoesService, useValue: { onAcaoSecao } },
    ],
  });
  fixture = TestBed.createComponent(MenuSecaoModalComponent);
  fixture.componentRef.setInput('props', { secao: principal });
  await fixture.whenStable();
});

const um = <T extends HTMLElement>(seletor: string) =>
  fixture.nativeElement.querySelector(seletor) as T | null;
const linhas = (): HTMLElement[] => [...fixture.nativeElement.querySelectorAll('.ui-row')];
/**
 * The screen as a list: an arrow if there is a way back, the title, then the rows from top to
 * bottom.
 */
const tela = () => [
  um('[aria-label="Voltar"]') ? '←' : '',
  um('h2')!.textContent,
  ...linhas().map((linha) => linha.textContent.trim()),
];
async function tocar(nome: string): Promise<void> {
  const linha = linhas().find(({ textContent }) => textContent.trim() === nome);
  // The back button isn't a row, so "Voltar" is found by its label instead.
  (linha ?? um(`[aria-label="${nome}"]`))!.click();
  await fixture.whenStable();
}

it('walks into sub-menus and back, each in its own order', async () => {
  expect(tela()).toEqual(['', 'Documentos', 'Contrato', 'Carências']);
  await tocar('Contrato');
  expect(tela()).toEqual(['←', 'Contrato', 'Anexos', 'Portal']);
  await tocar('Anexos');
  expect(tela()).toEqual(['←', 'Anexos', 'Enviar']);
  await tocar('Voltar');
  expect(tela()).toEqual(['←', 'Contrato', 'Anexos', 'Portal']);
  await tocar('Voltar');
  expect(tela()).toEqual(['', 'Documentos', 'Contrato', 'Carências']);
  expect(abriu).not.toHaveBeenCalled();
});

it.each([
  [['Carências'], [3, 1]],
  [
    ['Contrato', 'Portal'],
    ['4', 7],
  ],
  [
    ['Contrato', 'Anexos', 'Enviar'],
    [5, 8],
  ],
])(
  '%s: runs once it has closed, once, with what the open menu gives along',
  async (toques, acao) => {
    // Walks through the menus on the way; the last name is the entry to open.
    for (const nome of toques.slice(0, -1)) await tocar(nome);
    const escolhida = linhas().find(({ textContent }) => textContent.trim() === toques.at(-1))!;
    escolhida.click();
    // A second tap before the sheet has closed. It gets false from `dismiss` and must not run the
    // action again.
    escolhida.click();
    await fixture.whenStable();
    // For "Portal" this is "4" and 7: the id stays a text, and the options come from "Contrato",
    // the menu that was open.
    expect(abriu.mock.calls).toEqual([acao]);
    expect(ordem).toEqual(['fechou', 'abriu']);
  },
);

it('stays at the menu that it has when the next one fails, and tries again', async () => {
  // The main menu has already loaded, so this single failure hits the request for "Contrato". The
  // retry gets the normal answer again.
  obterSecoesPorId.mockReturnValueOnce(throwError(() => new Error('500')));
  await tocar('Contrato');
  expect(tela()).toEqual(['', 'Documentos', 'Contrato', 'Carências']);
  um('app-falha button')!.click();
  await fixture.whenStable();
  expect(tela()).toEqual(['←', 'Contrato', 'Anexos', 'Portal']);
  expect(um('app-falha')).toBeNull();
});
