/*
 * Tests the calendar through its inputs, outputs and rendered buttons. `abrir` has to come first
 * in each test: it creates the component with a fake `EventoService` and fills the shared
 * variables. The requests for events wait in `pedidos` until the test answers them by hand, so it
 * can choose their order or let one fail.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { EventoService } from '#core/cms/evento-service';
import type { ApiResponse } from '#core/http/api-response';
import type { Evento } from '#core/models/evento';
import type { Dayjs } from '#core/text/dayjs';
import { CalendarioComponent } from './calendario-component';

/**
 * Isn't emptied between tests. The last test expects its own requests to be the first ones, so a
 * test before it mustn't ask for events.
 */
const pedidos: { periodo: string[]; resposta: Subject<ApiResponse<Evento[]>> }[] = [];
let calendario: ComponentFixture<CalendarioComponent>;
let meses: string[];

function abrir(entradas: Record<string, unknown>): void {
  const get = (...periodo: string[]) => {
    const resposta = new Subject<ApiResponse<Evento[]>>();
    pedidos.push({ periodo, resposta });
    return resposta;
  };
  TestBed.configureTestingModule({
    providers: [{ provide: EventoService, useValue: { get } }],
  });
  calendario = TestBed.createComponent(CalendarioComponent);
  meses = [];
  // Subscribes before the inputs are set and the first tick runs, so the month told on opening is
  // recorded too.
  calendario.componentInstance.onMesChange.subscribe(({ mes, ano }) => meses.push(`${mes}/${ano}`));
  for (const [nome, valor] of Object.entries(entradas)) {
    calendario.componentRef.setInput(nome, valor);
  }
  TestBed.tick();
}

/**
 * The selector is appended to `button` without a space, so it narrows the buttons themselves:
 * `.--selected` gives the numbers of the selected days.
 */
const dias = (seletor = '') =>
  [...calendario.nativeElement.querySelectorAll(`td button${seletor}`)].map((dia) =>
    Number(dia.textContent),
  );

// May 2024 begins on a Wednesday, hence three empty cells before it in a week that starts on
// Sunday. February 2026 begins on a Sunday and would fit into four weeks, yet six are expected.
it.each([
  ['2024-05-10', 3, 31],
  ['2026-02-10', 0, 28],
  ['2024-12-01', 0, 31],
])('draws the month of %s in six weeks', (dataSelecionada, vazios, ultimo) => {
  abrir({ dataSelecionada });
  const semanas = calendario.componentInstance.days();
  expect(semanas.map(({ length }) => length)).toEqual([7, 7, 7, 7, 7, 7]);
  expect(semanas[0].filter((dia) => !dia)).toHaveLength(vazios);
  expect(dias().at(-1)).toBe(ultimo);
});

// Months count from 0, so 4 is May. A minimum of 14:00 on the 29th doesn't free the 29th itself,
// whereas a valid date at 08:00 frees its day. An empty `datasValidas` frees no day, unlike
// leaving it out.
it.each([
  [{ dataMaxima: new Date(2024, 4, 3) }, [1, 2, 3]],
  [{ dataMinima: new Date(2024, 4, 29, 14) }, [30, 31]],
  [{ datasValidas: [new Date(2024, 4, 17, 8)] }, [17]],
  [{ datasValidas: [] }, []],
])('lets members choose within %j', (limites, livres) => {
  abrir({ dataSelecionada: '2024-05-10', ...limites });
  expect(dias(':not([aria-disabled])')).toEqual(livres);
});

it('tells the chosen day, and nothing of one that cannot be chosen', () => {
  abrir({ dataSelecionada: '2024-05-10', dataMinima: new Date(2024, 4, 5) });
  const escolhas: string[] = [];
  calendario.componentInstance.event.subscribe((dia: Dayjs) => escolhas.push(dia.format()));
  for (const dia of ['4', '12']) calendario.componentInstance.selecionarItem(dia);
  TestBed.tick();
  // Day 4 lies before the minimum and adds nothing. The expected text holds only with dates at the
  // offset -03:00.
  expect(escolhas).toEqual(['2024-05-12T00:00:00-03:00']);
  expect(dias('.--selected')).toEqual([12]);
});

it('goes over the end of the year, and tells each month once', () => {
  abrir({ dataSelecionada: '2024-12-10' });
  calendario.componentInstance.next();
  expect(calendario.componentInstance.mesEAnoSelecionados()).toBe('janeiro 2025');
  calendario.componentInstance.previous();
  // The first entry comes from opening. No tick runs after `next` and `previous`, so they have to
  // tell the month at once.
  expect(meses).toEqual(['12/2024', '1/2025', '12/2024']);
});

it('follows the arrow keys into the next month', () => {
  abrir({ dataSelecionada: '2024-05-31' });
  // An element can take the focus only while it is in the document.
  document.body.append(calendario.nativeElement);
  calendario.nativeElement
    .querySelector('[tabindex="0"]')
    .dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown', bubbles: true }));
  TestBed.tick();
  expect(document.activeElement?.getAttribute('aria-label')).toBe(
    'sexta-feira, 7 de junho de 2024',
  );
  calendario.nativeElement.remove();
});

it('marks the days with events, and never those of another month', async () => {
  abrir({ dataSelecionada: '2024-05-10', tipoCalendario: 'eventos' });
  calendario.componentInstance.next();
  TestBed.tick();
  // Each period runs from the first to the last millisecond of the month at -03:00, written in
  // UTC.
  expect(pedidos.map(({ periodo }) => periodo)).toEqual([
    ['2024-05-01T03:00:00.000Z', '2024-06-01T02:59:59.999Z'],
    ['2024-06-01T03:00:00.000Z', '2024-07-01T02:59:59.999Z'],
  ]);
  // June is on screen and is answered first. May's late answer must not mark day 3.
  const [maio, junho] = pedidos;
  junho.resposta.next({ data: [{ dataInicioEvento: '2024-06-20T19:00:00' }] } as ApiResponse<
    Evento[]
  >);
  maio.resposta.next({ data: [{ dataInicioEvento: '2024-05-03T19:00:00' }] } as ApiResponse<
    Evento[]
  >);
  await calendario.whenStable();
  expect([dias('.--agenda'), meses]).toEqual([[20], []]);

  calendario.componentInstance.next();
  TestBed.tick();
  // After a failed request, July must still show its 31 days, with none marked.
  pedidos[2].resposta.error(new Error('500'));
  await calendario.whenStable();
  expect([dias().length, dias('.--agenda')]).toEqual([31, []]);
});
