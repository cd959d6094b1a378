import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { of } from 'rxjs';

import { AvisoService } from '#core/overlays/aviso-service';
import { ConduzirTeleconsultaService } from '../wizard/detalhe/conduzir-teleconsulta-service';
import { ConsultaService } from '../wizard/services/consulta-service';
import { DetalheTeleconsultaSheetComponent } from './detalhe-teleconsulta-sheet-component';

it.each([
  ['has confirmed', true, [true]],
  ['was refused', false, [false]],
])('tells its opener whether to load the list anew when the member %s', async (_, data, avisos) => {
  let situacao = '0';
  const consultaService = {
    obterConsulta: () => of({ data: { situacao } }),
    getSituacoesTeleconsulta: () => of({ data: [] }),
    confirmarConsulta: () => {
      if (data) situacao = '1';
      return of({ data });
    },
  };
  const manterFalha = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ useSetInputAPI: true, animated: false }),
      { provide: AvisoService, useValue: { manterFalha } },
      { provide: ConsultaService, useValue: consultaService },
      { provide: ConduzirTeleconsultaService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(DetalheTeleconsultaSheetComponent);
  document.body.append(fixture.nativeElement as HTMLElement);
  const recebidos: boolean[] = [];
  fixture.componentInstance.onCloseEmitter.subscribe((aviso) => recebidos.push(aviso));
  const linha = async (nome: string) => {
    const achar = () =>
      [...document.querySelectorAll<HTMLElement>('ion-modal button')].find(
        ({ textContent }) => textContent.trim() === nome,
      );
    await vi.waitFor(() => {
      TestBed.tick();
      expect(achar()).toBeTruthy();
    });
    return achar()!;
  };
  fixture.componentRef.setInput('agendamentoId', '7');
  fixture.componentRef.setInput('show', true);

  (await linha('Confirmar Atendimento')).click();
  await linha('Cancelar Atendimento');
  await fixture.whenStable();
  fixture.componentInstance.close();
  expect(recebidos).toEqual(avisos);
  expect(manterFalha).toHaveBeenCalledTimes(data ? 0 : 1);
  fixture.destroy();
});
