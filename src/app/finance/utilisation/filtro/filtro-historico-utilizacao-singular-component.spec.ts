import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { FiltroBaseStoreService } from '../filtro-base-store-service';
import { RelatorioHistoricoUtilizacaoFiltroStoreService } from '../relatorio-historico-utilizacao-filtro-store-service';
import { FiltroHistoricoUtilizacaoSingularComponent } from './filtro-historico-utilizacao-singular-component';

it('keeps the days, groups by one thing only, and leaves the filter of the history alone', async () => {
  const dismiss = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: IonModalToken, useValue: { dismiss } }],
  });
  const store = TestBed.inject(FiltroBaseStoreService);
  store.setFiltroState('saudeSingular', { dataInicio: '2024-01-25', dataFim: '2024-02-05' });
  const fixture = TestBed.createComponent(FiltroHistoricoUtilizacaoSingularComponent);
  await fixture.whenStable();
  const tela = fixture.nativeElement as HTMLElement;
  for (const opcao of tela.querySelectorAll<HTMLElement>('input[type=radio]')) opcao.click();
  [...tela.querySelectorAll('button')].find((um) => um.textContent === 'Aplicar')?.click();

  const filtro = {
    dataInicio: '2024-01-25',
    dataFim: '2024-02-05',
    opcoesFiltro: [{ label: 'Médico', selecionado: true }],
  };
  expect(dismiss).toHaveBeenCalledExactlyOnceWith(filtro);
  expect(store.getSnapshot().saudeSingular).toEqual(filtro);
  const doHistorico = TestBed.inject(RelatorioHistoricoUtilizacaoFiltroStoreService);
  expect(doHistorico.getSnapshot().saudeSingular).toEqual({});
});
