import { TestBed } from '@angular/core/testing';

import { CartaoBloqueadoDezeviZaudeStore } from '../../lines/health/cartao-bloqueado-dezevi-zaude-store';
import { DesbloqueioService } from './desbloqueio-service';

it("walks through the family's blocked cards", () => {
  const pessoa = (associado: string, bloqueado: boolean) => ({ associado, bloqueado });
  TestBed.inject(CartaoBloqueadoDezeviZaudeStore).setProp('beneficiario', {
    ...pessoa('1', true),
    dependentes: [pessoa('2', false), pessoa('3', true)],
  });
  const service = TestBed.inject(DesbloqueioService);
  expect(
    ['9', '1', '3'].map((atualizado) => service.proximoBloqueado(atualizado)?.associado),
  ).toEqual(['1', '3', undefined]);
});
