/*
 * Checks the unfolding card against a fake dental service, from the first tap to the emitted
 * choice.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { OdontoService } from '../../lines/dental/odonto-service';
import { CARD_ODONTO } from '../produto-card';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import { ProdutoExpandCardComponent } from './produto-expand-card-component';

it('lists the family once, however often it unfolds, and tells who was picked', async () => {
  const odonto = {
    getTodosTitulares: vi.fn(() => of([{ nome: 'ANA', numero: '1' }])),
    // Both numbers are given and differ, so the expectation of '22' proves that `numeroCarteira`
    // goes before `numero`.
    getTodosDependentes: () => of([{ nome: 'BIA', numero: '2', numeroCarteira: '22', cpf: '5' }]),
  };
  TestBed.overrideProvider(OdontoService, { useValue: odonto });
  TestBed.overrideProvider(SaudeSeguradoraService, { useValue: {} });
  const fixture = TestBed.createComponent(ProdutoExpandCardComponent);
  fixture.componentRef.setInput('cardContent', CARD_ODONTO);
  const escolhida = vi.fn();
  fixture.componentInstance.emitOpenCarteira.subscribe(escolhida);

  // Button 0 is the product: open, close, open. Then 1 is ANA and 2 is BIA.
  for (const botao of [0, 0, 0, 2]) {
    // The list has to be drawn before its buttons can be found.
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement).querySelectorAll('button')[botao].click();
  }
  expect(escolhida).toHaveBeenCalledWith({ codigo: '2', carteirinha: '22', cpf: '5' });
  expect(odonto.getTodosTitulares).toHaveBeenCalledOnce();
});
