/*
 * Drives the rendered component through its two inputs and reads back the strength, the missing
 * rules and what it emits. Each test gets a new component and an empty `aprovadas`, subscribed
 * before anything is typed, so that list holds the emissions in order.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { CadastroSenhaDezevizComponent } from './cadastro-senha-dezeviz-component';

const AVISO = 'Não utilize caracteres sequenciais ou repetidos';

let fixture: ComponentFixture<CadastroSenhaDezevizComponent>;
let aprovadas: (string | null)[];
const tela = () => fixture.nativeElement.textContent.replace(/\s+/g, ' ');

async function digitar(campo: 'senha' | 'confirmSenha', texto: string): Promise<void> {
  const input = fixture.nativeElement.querySelector(`[formcontrolname=${campo}] input`);
  input.value = texto;
  input.dispatchEvent(new Event('input'));
  await fixture.whenStable();
}

beforeEach(async () => {
  fixture = TestBed.createComponent(CadastroSenhaDezevizComponent);
  aprovadas = [];
  fixture.componentInstance.passwordApproved.subscribe((senha) => aprovadas.push(senha));
  await fixture.whenStable();
});

// The number counts how often "falta" is on screen, and the last column tells whether `AVISO`
// shows. A '+' doesn't count as special, so 'Vestra2024+' still lacks that rule. With 24
// characters a password is at the maximum; one more letter makes it 'Fraca'. Neither "yza" nor
// "890" is a sequence, as z to a and 9 to 0 aren't steps of one.
it.each([
  ['', '', 5, false],
  ['vestra', 'Fraca', 4, false],
  ['Vestra2024', 'Média', 1, false],
  ['Vestra2024+', 'Média', 1, false],
  ['Vestra@2024', 'Forte', 0, false],
  ['Vestra@2024Mar-Azul-7x9w', 'Muito Forte', 0, false],
  ['Vestra@2024Mar-Azul-7x9wk', 'Fraca', 1, false],
  ['Vestra@1234', 'Média', 0, true],
  ['Vestra@20CbA', 'Média', 0, true],
  ['Vestra@20xyxyxy', 'Média', 0, true],
  ['Vestra@20HhH', 'Média', 0, true],
  ['Vestra@yza890', 'Forte', 0, false],
])('"%s" is "%s"', async (senha, forca, faltam, sequencia) => {
  await digitar('senha', senha);
  await digitar('confirmSenha', senha);

  expect(fixture.nativeElement.querySelector('strong').textContent).toBe(forca);
  expect(tela().split('falta').length - 1).toBe(faltam);
  expect(tela().includes(AVISO)).toBe(sequencia);
  expect(aprovadas.at(-1)).toBe(forca.includes('Forte') ? senha : null);
});

it('approves a strong password only while both fields hold it', async () => {
  await digitar('confirmSenha', 'Vestra@2024');
  expect(tela()).toContain('As senhas não conferem.');
  await digitar('senha', 'Vestra@2024');
  expect(tela()).not.toContain('As senhas não conferem.');
  await digitar('senha', 'Vestra@2024x');
  expect(tela()).toContain('As senhas não conferem.');
  await digitar('confirmSenha', 'Vestra@2024x');

  // Four inputs give four emissions: setting the mismatch error on the second field causes no
  // further one.
  expect(aprovadas).toEqual([null, 'Vestra@2024', null, 'Vestra@2024x']);
});
