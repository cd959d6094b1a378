import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { of } from 'rxjs';

import { SimuladorCoparticipacaoService } from '../simulador-coparticipacao-service';
import { AceitarTermoModalComponent } from './aceitar-termo-modal-component';

const termo = { templateContentHeader: 'Termo', clauses: [{ templateContent: 'Aceito' }] };

async function abrir(termos: unknown, resposta: unknown = null) {
  const dismiss = vi.fn();
  const postAceiteTermoUso = vi.fn(() => of(resposta));
  TestBed.configureTestingModule({
    providers: [
      { provide: IonModalToken, useValue: { dismiss } },
      {
        provide: SimuladorCoparticipacaoService,
        useValue: { GetTermoTemplate: () => of({ data: termos }), postAceiteTermoUso },
      },
    ],
  });
  const fixture = TestBed.createComponent(AceitarTermoModalComponent);
  await fixture.whenStable();
  const tela = fixture.nativeElement as HTMLElement;
  return { dismiss, postAceiteTermoUso, fixture, tela };
}

it.each([
  ['none', null],
  ['terms without a text', [{ ...termo, templateContentHeader: null }]],
  ['terms without a clause', [{ ...termo, clauses: null }]],
  ['a clause without a text', [{ ...termo, clauses: [{ templateContent: '' }] }]],
])('offers nothing to accept when the back end sends %s', async (_, termos) => {
  const { tela } = await abrir(termos);
  expect(tela.querySelector('input')).toBeNull();
  expect(tela.textContent).toContain('Tentar novamente');
});

it.each([
  ['without the tick', false, { data: true }, 0, []],
  ['that the back end refuses', true, { data: null, hasNotifications: true }, 1, []],
  ['that it takes', true, { data: true }, 1, [[true]]],
])('an acceptance %s', async (_, marcar, resposta, envios, fechamentos) => {
  const { dismiss, postAceiteTermoUso, fixture, tela } = await abrir([termo], resposta);

  if (marcar) tela.querySelector('input')?.click();
  tela.querySelector<HTMLElement>('.ui-button')?.click();
  await fixture.whenStable();

  expect(postAceiteTermoUso).toHaveBeenCalledTimes(envios);
  expect(dismiss.mock.calls).toEqual(fechamentos);
});
