import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { type Observable, of } from 'rxjs';

import { AvisoService } from '#core/overlays/aviso-service';
import { ConduzirTeleconsultaService } from '../wizard/detalhe/conduzir-teleconsulta-service';
import { ConsultaService } from '../wizard/services/consulta-service';
import { DetalheTeleconsultaSheetComponent } from './detalhe-teleconsulta-sheet-component';

it.each([
  ['has confirmed', 'Confirmar Atendimento', '0', true, [true]],
  ['was refused', 'Confirmar Atendimento', '0', false, [false]],
  ['has renewed', 'Renovar Atendimento', '996', true, [true]],
])('tells its opener whether to load the list anew when the member %s', async (...caso) => {
  const [, acao, antes, data, avisos] = caso;
  let situacao = antes;
  const enviar = vi.fn<(...pedido: unknown[]) => Observable<{ data: boolean }>>(() => {
    if (data) situacao = '1';
    return of({ data });
  });
  const consultaService = {
    obterConsulta: () => of({ data: { situacao, numeroAtendimentoMv: 31 } }),
    getSituacoesTeleconsulta: () => of({ data: [] }),
    confirmarConsulta: enviar,
    renovarConsulta: enviar,
  };
  const manterFalha = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ useSetInputAPI: true, animated: false }),
      { provide: AvisoService, useValue: { manterFalha } },
      { provide: ConsultaService, useValue: consultaService },
      { provide: ConduzirTeleconsultaService, useValue: { entrar: { emCurso: () => false } } },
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

  (await linha(acao)).click();
  await linha('Cancelar Atendimento');
  await fixture.whenStable();
  fixture.componentInstance.close();
  expect(recebidos).toEqual(avisos);
  expect(enviar.mock.lastCall?.at(-1)).toMatchObject({ numeroAtendimentoMv: 31 });
  expect(manterFalha).toHaveBeenCalledTimes(data ? 0 : 1);
  fixture.destroy();
});
