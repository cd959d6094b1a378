import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';

import { EventLoggerService } from '#core/device/event-logger-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { TourGuiadoService } from './tour-guiado-service';

describe('TourGuiadoService', () => {
  const log = vi.fn();
  let tour: TourGuiadoService;
  let fim: Promise<void>;

  const tela = () =>
    document.querySelector('app-tour-guiado')?.textContent.replace(/\s+/g, ' ') ?? '';
  const ver = (texto: string) => vi.waitFor(() => expect(tela()).toContain(texto));
  function tocar(nome: string): void {
    const botoes = [...document.querySelectorAll<HTMLElement>('app-tour-guiado button')];
    botoes.find((um) => (um.ariaLabel ?? um.textContent).trim() === nome)!.click();
  }

  async function iniciar(terceiroPasso: Element | null = document.body): Promise<void> {
    log.mockClear();
    const sessao = sessaoDeTeste();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ useSetInputAPI: true, animated: false }),
        { provide: EventLoggerService, useValue: { log } },
        sessao.provider,
      ],
    });
    sessao.entrar('1');
    tour = TestBed.inject(TourGuiadoService);
    fim = tour.iniciarTour({
      primeiroPasso: document.body,
      segundoPasso: document.body,
      terceiroPasso,
      quartoPasso: document.body,
      quintoPasso: document.body,
      sextoPasso: document.body,
    });
    await ver('Serviços');
  }

  it.each<[string, string[], string, string[]]>([
    ['is closed early', ['2/6 Voltar', '3/6 Voltar'], 'Fechar', []],
    [
      'is closed at the tab bar',
      ['2/6', '3/6', '4/6', '5/6'],
      'Fechar',
      ['click_fechar_tour_guiado_sv'],
    ],
    [
      'is finished',
      ['2/6', '3/6', '4/6', '5/6', '6/6'],
      'Finalizar',
      ['click_finalizar_tour_guiado_sv'],
    ],
  ])('is not shown again once it %s', async (_, passos, ultimo, eventos) => {
    await iniciar();
    for (const passo of passos) {
      tocar('Próximo');
      await ver(passo);
    }
    tocar(ultimo);
    await fim;
    expect(log.mock.calls.map(([evento]) => evento)).toEqual(['click_tour_guiado_sv', ...eventos]);
    expect(await tour.jaAcessou()).toBe('jaAcessou');
    expect(tour.listaDePassos).toEqual([]);
  });

  it('goes back, and leaves out what the home of the member does not have', async () => {
    await iniciar(null);
    for (const passo of ['Cartão Virtual', 'Atendimento']) {
      tocar('Próximo');
      await ver(passo);
    }
    expect(tela()).toContain('3/5');
    tocar('Voltar');
    await ver('2/5');
    tocar('Fechar');
    await fim;
  });

  it('comes again when it went with the session', async () => {
    await iniciar();
    await document.querySelector('ion-modal')!.dismiss();
    await fim;
    expect(await tour.jaAcessou()).toBeNull();
  });
});
