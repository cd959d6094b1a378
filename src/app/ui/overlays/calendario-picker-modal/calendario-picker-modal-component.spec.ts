import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { GlobalEventService } from '#core/device/global-event-service';
import type { CalendarioPickerConfig } from '#core/models/calendario-picker-config';
import { CalendarioPickerModalComponent } from './calendario-picker-modal-component';

const dismiss = vi.fn();
let modal: ComponentFixture<CalendarioPickerModalComponent>;

async function abrir(props: CalendarioPickerConfig): Promise<void> {
  modal = TestBed.createComponent(CalendarioPickerModalComponent);
  modal.componentRef.setInput('props', props);
  await modal.whenStable();
}

const livres = () =>
  [...modal.nativeElement.querySelectorAll('td button:not([aria-disabled])')].map((dia) =>
    dia.textContent.trim(),
  );

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [{ provide: IonModalToken, useValue: { dismiss } }],
  });
});

it.each<[CalendarioPickerConfig, string]>([
  [{ initialValue: '10/05/2024' }, '10/05/2024'],
  [{ initialValue: '01/05/2024', minValue: '03/05/2024' }, '03/05/2024'],
  [
    { initialValue: '2024-05-10', initialValueFormat: 'YYYY-MM-DD', maxValue: '08/05/2024' },
    '08/05/2024',
  ],
  [{ initialValue: new Date(2024, 4, 10), selectedValueFormat: 'YYYY-MM-DD' }, '2024-05-10'],
])('%j closes with %s when no day is tapped', async (props, texto) => {
  await abrir(props);
  modal.nativeElement.querySelector('ion-button:last-of-type').click();
  expect(dismiss).toHaveBeenLastCalledWith(texto);
});

it('asks a page for the free days of a month, and for no more once it has them', async () => {
  const globalEvent = TestBed.inject(GlobalEventService);
  const meses: string[] = [];
  let mudouMes = false;
  // Sends the free days, like the page with the appointments.
  const responder = (dia: Date) => {
    globalEvent.agendaAlterada.next({ datasValidas: [dia], mudouMes });
    mudouMes = false;
  };
  globalEvent.calendarioMesAlterado.subscribe(({ mes, ano }) => {
    mudouMes = true;
    meses.push(`${mes}/${ano}`);
  });

  await abrir({ initialValue: '10/05/2024', datasValidas: [new Date(2024, 4, 17)] });
  expect([meses, livres()]).toEqual([['5/2024'], ['17']]);
  modal.nativeElement.querySelector('[aria-label="Próximo mês"]').click();
  responder(new Date(2024, 5, 21));
  responder(new Date(2024, 5, 21));
  await modal.whenStable();
  expect([meses, livres()]).toEqual([['5/2024', '6/2024', '6/2024'], ['21']]);
});
