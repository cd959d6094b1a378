/*
 * Drives the one-line picker through a small host page with the list and sheet services mocked,
 * then checks two helpers that its template uses. Both outputs push into one array, so the tests
 * also fix their order: `change` first, then `patientChange`.
 */
import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { OptionTmpDirective } from '#ui/controls/opcoes/option-tmp-directive';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { CustomDezevizPatientShortComponent } from './custom-dezeviz-patient-short-component';
import { decricaoIdade, temOutroCartao } from './paciente';

const paciente = (nome: string) => ({ pessoa: { nome } });

@Component({
  imports: [CustomDezevizPatientShortComponent, OptionTmpDirective],
  template: `<custom-seguros-patient-short
    header="Propostas"
    [patient]="patients()[0]"
    [patients]="patients()"
    [abrirModal]="abrirModal()"
    [type]="type()"
    (change)="eventos.push($event)"
    (patientChange)="eventos.push($event.pessoa.nome)"
  >
    <ng-template option-tmp />
  </custom-seguros-patient-short>`,
})
class Pagina {
  /**
   * Four people are one fewer than the list needs for its search field. The first, Ana, is the
   * current patient.
   */
  readonly patients = signal(['Ana', 'Bia', 'Caio', 'Davi'].map(paciente));
  readonly abrirModal = signal(true);
  readonly type = signal<'custom' | null>(null);
  readonly eventos: unknown[] = [];
}

const escolher = vi.fn();
const abrir = vi.fn();
let fixture: ComponentFixture<Pagina>;
/**
 * Taps the button and returns the events of this tap alone, because `splice(0)` empties the array
 * for the next one.
 */
async function tocar(): Promise<unknown[]> {
  await fixture.whenStable();
  fixture.nativeElement.querySelector('button').click();
  await fixture.whenStable();
  return fixture.componentInstance.eventos.splice(0);
}

beforeEach(() => {
  // The list answers with its second option, which holds Bia as `item`. `mockReset` also drops
  // earlier calls, so a test that reads `mock.calls` sees just its own.
  escolher.mockReset().mockImplementation(({ items }) => Promise.resolve(items()[1]));
  // The page's template answers with the person itself, not with an option around it.
  abrir.mockReset().mockResolvedValue(paciente('Eva'));
  TestBed.configureTestingModule({
    providers: [
      { provide: ListaDeOpcoesService, useValue: { escolher } },
      { provide: FolhaService, useValue: { abrir } },
    ],
  });
  fixture = TestBed.createComponent(Pagina);
});

it('chooses from a list, which can be searched from five people on', async () => {
  expect(await tocar()).toEqual([paciente('Bia'), 'Bia']);
  // Eva makes five people, and the limit is inclusive, so the second search setting is true.
  fixture.componentInstance.patients.update((todos) => [...todos, paciente('Eva')]);
  await tocar();
  const buscas = escolher.mock.calls.map(([{ searchConfig }]) => searchConfig.enable);
  expect(buscas).toEqual([false, true]);

  escolher.mockResolvedValue(undefined);
  expect(await tocar()).toEqual([]);
});

it("leaves the choice to the page, or to the page's own template", async () => {
  fixture.componentInstance.type.set('custom');
  expect(await tocar()).toEqual([{ data: paciente('Eva') }, 'Eva']);
  // This object is truthy, so without the component's check of `closed` it would be emitted as if
  // it were a person.
  abrir.mockResolvedValue({ closed: true });
  expect(await tocar()).toEqual([]);

  // `type` is still `custom` here. `abrirModal` is tested before it, so the tap emits one
  // undefined `change` and no `patientChange`.
  fixture.componentInstance.abrirModal.set(false);
  expect(await tocar()).toEqual([undefined]);
});

// With today set to 5 March 2026, a birth on 6 March 2008 gives 17 years, one day short of 18, and
// a birth on 5 March gives exactly 18. A holder gets no text even at six.
it.each([
  ['DEPENDENTE', '2008-03-06', 'menor de 18 anos'],
  ['DEPENDENTE', '2008-03-05T00:00:00', ''],
  ['TITULAR', '2020-01-01', ''],
])('says of a %s born on %s "%s"', (tipo, dataNascimento, texto) => {
  // Months count from zero, so 2 is March.
  vi.useFakeTimers({ now: new Date(2026, 2, 5) });
  expect(decricaoIdade({ ...paciente('Ana'), tipo, dataNascimento })).toBe(texto);
  vi.useRealTimers();
});

// Two CPFs decide if both sides have one, so 11 against 22 is a namesake. Without one, the names
// are compared regardless of case. An equal `codigo` is the same card and gives false.
it.each([
  ['the same person’s other card', { pessoa: { nome: 'ANA' }, codigo: '2' }, true],
  ['a namesake’s card', { pessoa: { nome: 'ANA', cpf: '22' }, codigo: '2' }, false],
  ['the card itself', { pessoa: { nome: 'ANA', cpf: '1.1' }, codigo: '1' }, false],
])('tells the plan apart for %s: %s', (_, outro, distingue) => {
  const cpf = distingue ? undefined : '11';
  const ana = { pessoa: { nome: 'Ana', cpf }, codigo: '1' };
  expect(temOutroCartao(ana, [ana, outro])).toBe(distingue);
});
