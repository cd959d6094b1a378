/*
 * Tests how a postcode lookup fills, empties and keeps the address fields of a real form. Before
 * each test a page is created with an address on record and attached to the document, and then the
 * clock is faked. The tests type postcodes through `mudar`, move the clock past the pause before
 * the search, and compare the form's values in the order street, number, town.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { type Observable, of, throwError } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { lugar } from '#core/state/ainda-aqui';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { EnderecoPeloCep } from './endereco-pelo-cep';

interface Achado {
  rua?: string;
  bairro?: string;
  cidade?: string;
}

const texto = (valor: string) => new FormControl(valor, { nonNullable: true });
const buscar = vi.fn<(cep: string) => Observable<ApiResponse<Achado | null>>>();

@Component({
  imports: [CustomInputComponent, ReactiveFormsModule],
  template: `
    <form [formGroup]="form">
      <custom-input label="Rua" formControlName="rua" />
      <custom-input label="Número" formControlName="numero" />
      <custom-input label="Cidade" formControlName="cidade" />
    </form>
  `,
})
class Pagina {
  readonly form = new FormGroup({
    rua: texto('Rua Augusta'),
    numero: texto('1200'),
    cidade: texto('São Paulo'),
  });
  /**
   * An answer without a town counts as not found. `rua: undefined` comes first so that an answer
   * without a street still has that key: it is then compared with the street on record, and the
   * old house number isn't kept.
   */
  readonly cep = new EnderecoPeloCep(
    () => this.form.controls,
    buscar,
    (achado) => achado.cidade && { rua: undefined, ...achado },
  );
}

let pagina: Pagina;
let campos: HTMLInputElement[];
const endereco = () => Object.values(pagina.form.getRawValue());

beforeEach(async () => {
  // `buscar` is shared by all tests, so drop the answers and calls of the last one.
  buscar.mockReset();
  const fixture = TestBed.createComponent(Pagina);
  pagina = fixture.componentInstance;
  pagina.cep.registrar({ cep: '01304-001', ...pagina.form.getRawValue() });
  // Elements take focus only while they are in the document, and one test depends on focus.
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  campos = [...fixture.nativeElement.querySelectorAll('input')];
  // Fake the clock only after `whenStable()`, which has to settle on real timers.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const praia = { rua: 'Avenida Atlântica', cidade: 'Rio' };
const aldeia = { cidade: 'Brumadinho' };
const semRede = () => throwError(() => new Error('sem rede'));

// Each case gives the typed postcodes with their answers, then the expected fields and message. In
// the mended one, "01304-00" has seven digits, so nothing is asked or emptied; the eighth digit
// restores the postcode on record, and "1200" stays.
it.each<[string, [string, Observable<ApiResponse<Achado | null>>][], string[], string]>([
  ['another street', [['22010-000', of({ data: praia })]], ['Avenida Atlântica', '', 'Rio'], ''],
  [
    'a town after another street',
    [
      ['22010000', of({ data: praia })],
      ['35460000', of({ data: aldeia })],
    ],
    ['', '', 'Brumadinho'],
    '',
  ],
  [
    'the same postcode, mended',
    [
      ['01304-00', of({ data: praia })],
      ['01304-001', of({ data: { rua: 'Rua Augusta', cidade: 'São Paulo' } })],
    ],
    ['Rua Augusta', '1200', 'São Paulo'],
    '',
  ],
  [
    'another postcode of the same street, in its next district',
    [['01412-000', of({ data: { rua: 'RUA AUGUSTA', bairro: 'Jardins', cidade: 'Sao Paulo' } })]],
    ['Rua Augusta', '1200', 'São Paulo'],
    '',
  ],
  ['one that nobody knows', [['99999999', of({ data: null })]], ['', '', ''], 'não encontrado'],
  ['one that could not be asked for', [['22010000', semRede()]], ['', '', ''], 'Não foi possível'],
])('holds the address of %s', async (_, digitados, resultado, aviso) => {
  for (const [cep, resposta] of digitados) {
    buscar.mockReturnValue(resposta);
    pagina.cep.mudar(cep);
    // The member is on another page when the answer arrives, and comes back later.
    vi.spyOn(lugar, 'atual').mockReturnValue(cep);
    // Exactly the pause before a search, so each postcode is answered before the next is typed.
    await vi.advanceTimersByTimeAsync(300);
  }
  expect(endereco()).toEqual(resultado);
  expect(pagina.cep.aviso()).toContain(aviso);
});

it('leaves alone what the member types, and fills in what they leave empty', async () => {
  buscar.mockReturnValue(of({ data: praia }));
  pagina.cep.mudar('22010000');
  // The old address goes at once, before the answer arrives.
  expect(endereco()).toEqual(['', '', '']);
  pagina.form.controls.cidade.setValue('Rio de Janeiro');
  campos[0].focus();
  await vi.advanceTimersByTimeAsync(300);
  // The street has been found but waits, because its field has the focus. The typed town wins over
  // "Rio".
  expect(endereco()).toEqual(['', '', 'Rio de Janeiro']);

  campos[1].focus();
  expect(endereco()).toEqual(['Avenida Atlântica', '', 'Rio de Janeiro']);
});

it('lets what is sent wait for the address, unless the postcode changes', async () => {
  buscar.mockReturnValue(of({ data: praia }));
  // Returns the address as it stands at the moment of sending, which the last expectation reads.
  const enviar = vi.fn(() => endereco());
  pagina.cep.depois(enviar);
  expect(enviar).toHaveBeenCalledOnce();

  pagina.cep.mudar('22010000');
  pagina.cep.depois(enviar);
  // The new postcode cancels the first search, and the sending that waited for it is dropped.
  pagina.cep.mudar('22010001');
  pagina.cep.depois(enviar);
  expect(enviar).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(1000);
  // One run came at once and one after the second search.
  expect(enviar).toHaveBeenCalledTimes(2);
  expect(enviar).toHaveLastReturnedWith(['Avenida Atlântica', '', 'Rio']);
});
