import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { of, throwError } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { NewsService } from '#core/cms/news-service';
import { AbrirNovidadeService } from '../abrir-novidade-service';
import { NovidadesPage } from './novidades-page';

const entrada = (idNovidade: number, ...categorias: string[]) => ({
  idNovidade,
  titulo: `Dica ${idNovidade}`,
  categorias: categorias.map((nome) => ({ nome })),
});
const entradas = [entrada(1, 'Sono', 'Eventos'), entrada(2, 'Eventos'), entrada(3)];
const configuracao = JSON.stringify(entradas);
const obterSecaoPorId = vi.fn();
const abrirNovidade = vi.fn();
let fixture: ComponentFixture<NovidadesPage>;

beforeEach(() => {
  vi.resetAllMocks();
  const getCategories = () => of({ data: [{ nome: 'Sono' }, { nome: 'Eventos' }] });
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ useSetInputAPI: true, animated: false }),
      { provide: AbrirNovidadeService, useValue: { abrir: abrirNovidade, raiz: () => '/orbel' } },
      { provide: AreaSecaoService, useValue: { obterSecaoPorId } },
      { provide: NewsService, useValue: { getCategories } },
    ],
  });
});

async function abrir(secao?: object | string): Promise<void> {
  fixture = TestBed.createComponent(NovidadesPage);
  document.body.append(fixture.nativeElement as Node);
  const texto = typeof secao === 'object' ? JSON.stringify(secao) : secao;
  fixture.componentRef.setInput('secao', texto);
  await fixture.whenStable();
}
const titulos = () =>
  [...fixture.nativeElement.querySelectorAll('orbel-news-card .titulo')].map((titulo: Element) =>
    titulo.textContent!.trim(),
  );
const tela = () => fixture.nativeElement.textContent as string;

it('lists what the section brings, and says to whom an item belongs', async () => {
  await abrir({ nome: 'Dicas', id: 4, configuracao });
  expect(titulos()).toEqual(['Dica 1', 'Dica 2', 'Dica 3']);
  fixture.nativeElement.querySelector('orbel-news-card button').click();
  expect(abrirNovidade).toHaveBeenCalledWith(
    expect.objectContaining({ idNovidade: 1, categoria: 'Sono' }),
    'Dicas',
  );
});

it('looks up a section that comes without its news, and can try again', async () => {
  obterSecaoPorId.mockReturnValueOnce(throwError(() => new Error('500')));
  obterSecaoPorId.mockReturnValueOnce(of({ configuracao }));
  await abrir({ nome: 'Dicas', id: 4 });
  fixture.nativeElement.querySelector('app-falha button').click();
  await fixture.whenStable();
  expect(titulos()).toHaveLength(3);
});

it.each([undefined, 'isto não é JSON', { nome: 'Dicas', configuracao: '{' }])(
  'has nothing to list for %s',
  async (secao) => {
    await abrir(secao);
    expect(tela()).toContain('Sem novidades por aqui');
  },
);

it('filters by the first category of each item, not without one, and brings all back', async () => {
  await abrir({ nome: 'Dicas', configuracao });
  const tocar = async (texto: string) => {
    const botao = await vi.waitFor(() => {
      TestBed.tick();
      const botoes = [
        ...document.querySelectorAll<HTMLElement>('ion-modal button, app-vazio button'),
      ];
      return botoes.find(({ textContent }) => textContent.trim() === texto) ?? expect.fail(texto);
    });
    botao.click();
    await fixture.whenStable();
  };
  const filtrar = () => fixture.nativeElement.querySelector('[aria-label^="Filtrar"]').click();
  filtrar();
  await tocar('Aplicar');
  expect(titulos()).toHaveLength(3);

  filtrar();
  const eventos = await vi.waitFor(() => {
    TestBed.tick();
    return document.querySelectorAll('ion-modal ion-checkbox')[1] ?? expect.fail('ainda fechado');
  });
  eventos.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
  await tocar('Aplicar');
  expect(titulos()).toEqual(['Dica 2']);

  filtrar();
  await tocar('Limpar');
  expect(titulos()).toHaveLength(3);
  // Wait until the sheet has closed: while closing, it still returns the focus.
  await vi.waitFor(() =>
    expect(document.querySelector('ion-modal:not(.overlay-hidden)')).toBeNull(),
  );
});
