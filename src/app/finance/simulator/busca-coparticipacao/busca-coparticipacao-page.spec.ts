import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { of } from 'rxjs';

import { GoogleMapsService } from '#core/device/google-maps-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { GuiaStore } from '../../../lines/health/guia-store';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { SimuladorCoparticipacaoService } from '../simulador-coparticipacao-service';
import { BuscaCoparticipacaoPage } from './busca-coparticipacao-page';

const procedimentos = Array.from({ length: 11 }, (_, i) => ({
  itemMedico: i,
  nomeItem: `Exame ${i}`,
}));
const results = [{ beneficiario: [{ numeroDoBeneficiario: '1', plano: [{ nomePlano: 'Flex' }] }] }];

async function continuarCom(lugar: object | null) {
  const [avancar, showToastRef] = [vi.fn(), vi.fn()];
  const buscarDetalhesEnderecoPorPlaceId = (_: string, dar: (lugar: unknown) => void) => dar(lugar);
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: NavegacaoService, useValue: { avancar } },
      { provide: ToastDezevizService, useValue: { showToastRef, dismiss: vi.fn() } },
      { provide: GoogleMapsService, useValue: { buscarDetalhesEnderecoPorPlaceId } },
      { provide: SaudeSeguradoraService, useValue: { GetCarteiras2: () => of({ data: [] }) } },
      {
        provide: SimuladorCoparticipacaoService,
        useValue: {
          ConsultaPlanosCopart: () => of({ data: { results } }),
          ObterProcedimentosCopart: () => of({ data: { procedimentos } }),
        },
      },
    ],
  });
  const fixture = TestBed.createComponent(BuscaCoparticipacaoPage);
  const tela = fixture.nativeElement as HTMLElement;
  const tocar = async (seletor: string) => {
    await fixture.whenStable();
    for (const botao of tela.querySelectorAll<HTMLElement>(seletor)) botao.click();
    await fixture.whenStable();
  };
  await fixture.whenStable();
  TestBed.inject(GuiaStore).setState({ endereco: { description: 'Centro', place_id: 'p' } });
  await tocar('ion-footer button');
  return { tela, tocar, avancar, showToastRef };
}

it('simulates ten procedures at most, around the place that was chosen', async () => {
  const { tocar, avancar, showToastRef } = await continuarCom({ latitude: -23, longitude: -46 });
  await tocar('[role=checkbox]');
  await tocar('ion-footer button');

  expect(showToastRef).toHaveBeenCalledOnce();
  expect(avancar.mock.calls[0][1]).toMatchObject({
    state: { listaProcedimentos: procedimentos.slice(0, 10), endereco: { latitude: -23 } },
  });
});

it('stays at a place that the maps could not find', async () => {
  const { tela } = await continuarCom(null);
  expect(tela.textContent).toContain('Não localizamos esse endereço');
});
