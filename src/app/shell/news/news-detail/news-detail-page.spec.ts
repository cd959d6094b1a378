/*
 * Tests the detail page through what a member sees and presses, with the services around it
 * replaced by mocks. `CalendarioService` is real: only the modal and the phone's calendar beneath
 * it are mocked, so its question to the member is tested too. A test sets its mocks before it
 * calls `abrir`, because the page reads the tabs and loads the item on opening.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { NewsService } from '#core/cms/news-service';
import { environment } from '#core/config/environment';
import { AgendaDoTelefoneService } from '#core/device/agenda-do-telefone-service';
import { CompartilharService } from '#core/device/compartilhar-service';
import type { ModalProps } from '#core/models/modal-props';
import { ModalService } from '#core/overlays/modal-service';
import { AbrirNovidadeService } from '../abrir-novidade-service';
import { NewsDetailPage } from './news-detail-page';

/**
 * Tests rely on details here: the spaces around the title, the bold text inside the link, and the
 * missing end of the event.
 */
const novidade = {
  idNovidade: 8,
  titulo: ' Caminhada ',
  descricao: '<p>Venha!</p><p>Veja o <a href="https://exemplo.com.br/mapa"><b>mapa</b></a></p>',
  categoria: { nome: 'Eventos' },
  tituloEvento: 'Caminhada',
  dataInicioEvento: '2026-03-05T09:00:00',
};
const getNew = vi.fn();
const compartilharOuAvisar = vi.fn();
const incluir = vi.fn();
const presentModal = vi.fn();
const abrirNavegadorInterno = vi.fn();
const raiz = vi.fn();
let fixture: ComponentFixture<NewsDetailPage>;

beforeEach(() => {
  vi.resetAllMocks();
  // Defaults for each test, set after the reset, which would otherwise wipe them.
  getNew.mockReturnValue(of({ data: novidade }));
  raiz.mockReturnValue('/orbel');
  TestBed.configureTestingModule({
    providers: [
      { provide: AbrirNovidadeService, useValue: { raiz } },
      { provide: AgendaDoTelefoneService, useValue: { incluir } },
      { provide: CompartilharService, useValue: { compartilharOuAvisar } },
      { provide: LinkExternoService, useValue: { abrirNavegadorInterno } },
      { provide: ModalService, useValue: { presentModal } },
      { provide: NewsService, useValue: { getNew } },
    ],
  });
});

async function abrir(titulo?: string): Promise<void> {
  fixture = TestBed.createComponent(NewsDetailPage);
  // `id` is a required input, so it has to be set before the first rendering reads it.
  fixture.componentRef.setInput('id', '8');
  fixture.componentRef.setInput('titulo', titulo);
  await fixture.whenStable();
}
async function tocar(texto: string): Promise<void> {
  // `a b` finds the bold text inside a link: the click starts on that child and must bubble up to
  // take effect.
  const alvos = [...fixture.nativeElement.querySelectorAll('button, a b')] as HTMLElement[];
  alvos.find(({ textContent }) => textContent.trim() === texto)!.click();
  await fixture.whenStable();
}

// Only a JSON string becomes the heading. An object in valid JSON and bare text that isn't JSON
// both leave the default.
it.each([
  [undefined, 'Novidades'],
  ['"Dicas de saúde"', 'Dicas de saúde'],
  ['{"nome":1}', 'Novidades'],
  ['Dicas', 'Novidades'],
])('opened with %s it is called "%s"', async (titulo, esperado) => {
  await abrir(titulo);
  expect(fixture.nativeElement.querySelector('h1').textContent).toBe(esperado);
});

// Without a store URL the closing line is left out. In the last row the member reads in the
// college's tabs of another app, so the college's name and URL are used, although the app's own
// URL is empty.
it.each([
  ['/orbel', '', ''],
  ['/orbel', 'https://loja/app', `\n\nLeia mais no aplicativo Vozodiz Vestra https://loja/app`],
  ['/faculdadevestra', '', '\n\nLeia mais no aplicativo Faculdade Vestra https://loja/faculdade'],
])('shares its text in %s with the app "%s"', async (onde, loja, fim) => {
  raiz.mockReturnValue(onde);
  environment.app_url_googleplay = loja;
  environment.faculdade = {
    ...environment.faculdade,
    app_url_googleplay: 'https://loja/faculdade',
  };
  await abrir();
  await tocar('Compartilhar');
  // The title is trimmed, paragraphs end in a single line break, and a link leaves only its text.
  expect(compartilharOuAvisar).toHaveBeenCalledWith({
    assunto: 'Novidades',
    texto: `Caminhada\n\nVenha!\nVeja o mapa${fim}`,
  });
});

it('asks before it hands the event to the calendar, and tells when the phone does not take it', async () => {
  await abrir();
  await tocar('Salvar evento na agenda');
  const { title, actions } = presentModal.mock.lastCall![0] as ModalProps;
  // The question is on screen, and the phone's calendar has not been called yet.
  expect([title, incluir.mock.calls.length]).toEqual(['Agendar', 0]);

  incluir.mockRejectedValue(new Error('sem agenda'));
  actions![0].callback!();
  // The item's time names no zone and is expected to be read as UTC-3, so 09:00 is 12:00 UTC. With
  // no end given, the end equals the start.
  const inicio = new Date('2026-03-05T09:00:00-03:00');
  expect(incluir.mock.lastCall![0]).toMatchObject({ titulo: 'Caminhada', inicio, fim: inicio });
  // The rejection is handled asynchronously, so the test waits until the newest modal is the one
  // about the failure.
  await vi.waitFor(() =>
    expect(presentModal.mock.lastCall![0]).toMatchObject({
      title: 'Não foi possível incluir o evento!',
    }),
  );
});

it('opens links beside the page', async () => {
  await abrir();
  await tocar('mapa');
  expect(abrirNavegadorInterno).toHaveBeenCalledWith('https://exemplo.com.br/mapa');
});

it('says that an item is gone, and offers nothing that would not help', async () => {
  const error = { mensagem: 'Esta novidade não está mais disponível.' };
  getNew.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status: 404, error })));
  await abrir();
  const pagina = fixture.nativeElement as HTMLElement;
  expect(pagina.textContent).toContain(error.mensagem);
  // Another try can't bring back an item that is gone, and there is nothing to share.
  expect(pagina.querySelectorAll('ion-content button, [aria-label=Compartilhar]')).toHaveLength(0);
});

it('offers to try again', async () => {
  getNew.mockReturnValueOnce(throwError(() => new Error('500')));
  await abrir();
  // The failure was set for one call only, so the second try gets the default answer.
  await tocar('Tentar novamente');
  expect(fixture.nativeElement.querySelector('h2').textContent.trim()).toBe('Caminhada');
});
