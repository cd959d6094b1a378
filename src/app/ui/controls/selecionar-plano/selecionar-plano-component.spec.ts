import { TestBed } from '@angular/core/testing';

import { AuthService } from '#core/session/auth-service';
import { SelecionarPlanoComponent } from './selecionar-plano-component';

it("makes the chosen card the one of the session, unless it is somebody else's", async () => {
  const setUsuarioValues = vi.fn();
  const usuario = { cpf: '1', nome: 'Ana Lima', carteira: 'x' };
  TestBed.configureTestingModule({
    providers: [
      { provide: AuthService, useValue: { currentUserValue: { usuario }, setUsuarioValues } },
    ],
  });
  const fixture = TestBed.createComponent(SelecionarPlanoComponent);
  const carteiras = [
    { numeroCarteira: 'ABCDEFGHIJ', nome: 'ANA LIMA', titular: 'S' as const },
    { numeroCarteira: 'KLMNOPQRST', nome: 'RUI LIMA', titular: 'N' as const },
  ];
  const escolhas: unknown[] = [];
  fixture.componentRef.setInput('carteiras', carteiras);
  fixture.componentInstance.selecionarPlano.subscribe((escolha) => escolhas.push(escolha));
  await fixture.whenStable();
  const linhas = (fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('.ui-row');
  expect(linhas[0].textContent.replace(/\s+/g, ' ').trim()).toBe(
    'Titular: Ana Lima CARTÃO - A BCD EFGHI J',
  );

  for (const linha of linhas) linha.click();
  expect(setUsuarioValues.mock.calls).toEqual([[{ ...usuario, carteira: 'ABCDEFGHIJ' }]]);
  expect(escolhas).toEqual(carteiras.map((carteira) => ({ carteira })));
});
