import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { of } from 'rxjs';

import { SimuladorCoparticipacaoService } from '../simulador-coparticipacao-service';
import { AceitarTermoModalComponent } from './aceitar-termo-modal-component';

it.each([
  ['without the tick', false, { data: true }, 0, []],
  ['that the back end refuses', true, { data: null, hasNotifications: true }, 1, []],
  ['that it takes', true, { data: true }, 1, [[true]]],
])('an acceptance %s', async (_, marcar, resposta, envios, fechamentos) => {
  const dismiss = vi.fn();
  const postAceiteTermoUso = vi.fn(() => of(resposta));
  const termo = { templateContentHeader: 'Termo', clauses: [{ templateContent: 'Aceito' }] };
  TestBed.configureTestingModule({
    providers: [
      { provide: IonModalToken, useValue: { dismiss } },
      {
        provide: SimuladorCoparticipacaoService,
        useValue: { GetTermoTemplate: () => of({ data: [termo] }), postAceiteTermoUso },
      },
    ],
  });
  const fixture = TestBed.createComponent(AceitarTermoModalComponent);
  await fixture.whenStable();
  const tela = fixture.nativeElement as HTMLElement;

  if (marcar) tela.querySelector('input')?.click();
  tela.querySelector<HTMLElement>('.ui-button')?.click();
  await fixture.whenStable();

  expect(postAceiteTermoUso).toHaveBeenCalledTimes(envios);
  expect(dismiss.mock.calls).toEqual(fechamentos);
});
