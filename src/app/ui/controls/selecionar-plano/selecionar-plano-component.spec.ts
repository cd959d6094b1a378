import { TestBed } from '@angular/core/testing';

import { AuthService } from '#core/session/auth-service';
import { SelecionarPlanoComponent } from './selecionar-plano-component';

it('makes the chosen card the one of the session', async () => {
  const setUsuarioValues = vi.fn();
  const currentUserValue = { usuario: { cpf: '1', carteira: 'x' } };
  TestBed.configureTestingModule({
    providers: [{ provide: AuthService, useValue: { currentUserValue, setUsuarioValues } }],
  });
  const fixture = TestBed.createComponent(SelecionarPlanoComponent);
  const carteira = { numeroCarteira: 'ABCDEFGHIJ', nome: 'ANA', titular: 'S' as const };
  const escolhas: unknown[] = [];
  fixture.componentRef.setInput('carteiras', [carteira]);
  fixture.componentInstance.selecionarPlano.subscribe((escolha) => escolhas.push(escolha));
  await fixture.whenStable();
  const linha: HTMLElement = fixture.nativeElement.querySelector('.ui-row');
  expect(linha.textContent.replace(/\s+/g, ' ').trim()).toBe('Titular: Ana CARTÃO - A BCD EFGHI J');

  linha.click();
  expect(setUsuarioValues).toHaveBeenCalledWith({ cpf: '1', carteira: 'ABCDEFGHIJ' });
  expect(escolhas).toEqual([{ carteira }]);
});
