/*
 * Checks both kinds of validation through a template that prints the directive's getter. Each case
 * registers its fields by hand, sets the kind and then renders once.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ValidaModificadosDirective } from './valida-modificados-directive';

@Component({
  imports: [ValidaModificadosDirective],
  template: `<form validaModificados #campos="validaModificados" [tipoValidacao]="tipo()">
    {{ campos.foramModificados }}
  </form>`,
})
class Pagina {
  readonly tipo = signal<'todos' | 'noMinimoUm'>('todos');
}

it.each([
  ['todos', [], 'true'],
  ['todos', [true, false], 'false'],
  ['noMinimoUm', [], 'false'],
  ['noMinimoUm', [true, false], 'true'],
] as const)('%s of %j: %s', (tipo, modificados, resultado) => {
  const fixture = TestBed.createComponent(Pagina);
  const campos = fixture.debugElement.children[0].injector.get(ValidaModificadosDirective);
  // Fields are added before the first rendering, since `items` is a plain array and a push
  // notifies nobody.
  for (const modificado of modificados) campos.adicionarItem({ estaModificado: () => modificado });
  fixture.componentInstance.tipo.set(tipo);
  fixture.detectChanges();
  expect((fixture.nativeElement as HTMLElement).textContent.trim()).toBe(resultado);
});
