import { CUSTOM_ELEMENTS_SCHEMA, Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { SelectInputComponent } from './select-input-component';

@Component({
  imports: [SelectInputComponent],
  template: `<ion-content>
    <select-input
      placeholder="Status"
      dismissListWhenLoseFocus
      showBackdrop
      [items]="itens"
      [initialValue]="inicial()"
      [key]="key()"
      [displayValue]="displayValue()"
      (select)="eventos.push($event)"
      (clean)="eventos.push($event)"
    />
  </ion-content>`,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
})
class Pagina {
  readonly itens = [
    { codigo: 1, label: 'Pago' },
    { codigo: 2, label: 'Em aberto' },
  ];
  readonly inicial = signal<unknown>(null);
  readonly key = signal<string | null>('label');
  readonly displayValue = signal<string | null>(null);
  readonly eventos: unknown[] = [];
}

let fixture: ComponentFixture<Pagina>;
const achar = (seletor: string): HTMLElement => fixture.nativeElement.querySelector(seletor);
async function tocar(seletor: string): Promise<void> {
  achar(seletor).click();
  await fixture.whenStable();
}

beforeEach(() => {
  Element.prototype.scrollIntoView ??= () => undefined;
  fixture = TestBed.createComponent(Pagina);
  document.body.append(fixture.nativeElement);
});

it('opens over a page that stands still, and only again once the choice is cleared', async () => {
  const { eventos, itens } = fixture.componentInstance;
  await fixture.whenStable();
  await tocar('.ui-field-value');
  expect(achar('ion-content').style.getPropertyValue('--overflow')).toBe('hidden');

  await tocar('.fundo');
  await tocar('.ui-row:last-child');
  expect([achar('.lista'), eventos]).toEqual([null, [itens[1]]]);
  expect(achar('ion-content').style.getPropertyValue('--overflow')).toBe('scroll');

  await tocar('.ui-field-value');
  expect(achar('.lista')).toBeNull();
  await tocar('[aria-label="Limpar Em aberto"]');
  expect(eventos[1]).toBe(true);
  expect(document.activeElement?.textContent.trim()).toBe('Status');

  await tocar('.ui-field-value');
  expect(achar('.lista')).not.toBeNull();
  document.body.click();
  await fixture.whenStable();
  expect(achar('.lista')).toBeNull();
});

it('closes its list with Escape, not the window around it, and takes the focus back', async () => {
  const janela = vi.fn();
  fixture.nativeElement.addEventListener('keydown', janela);
  await fixture.whenStable();
  await tocar('.ui-field-value');
  achar('.ui-row').focus();
  const escape = new KeyboardEvent('keydown', { key: 'Escape', bubbles: true });
  achar('.ui-row').dispatchEvent(escape);
  await fixture.whenStable();
  expect([achar('.lista'), document.activeElement]).toEqual([null, achar('.ui-field-value')]);
  expect(janela).not.toHaveBeenCalled();
});

it.each([
  [{ codigo: 1, label: 'Pago' }, 'label', null, 'Pago'],
  [{ codigo: 1, label: 'Pago' }, 'label', 'codigo', '1'],
  ['Março', null, null, 'Março'],
  ['Março', 'label', null, ''],
])('shows %j by %s and %s', async (inicial, key, displayValue, texto) => {
  fixture.componentInstance.inicial.set(inicial);
  fixture.componentInstance.key.set(key);
  fixture.componentInstance.displayValue.set(displayValue);
  await fixture.whenStable();
  expect(achar('.ui-field-value').textContent).toBe(texto);
});
