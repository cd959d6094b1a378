/*
 * Runs `ImportacaoService` on top of the real `DadosDeSaudeService`; the phone, the engine's API,
 * the settings, the storage and the messages are replaced. A test fills `amostras` with what the
 * phone holds and, where needed, `noMotor` or `medidasNoMotor` with what the engine holds. It then
 * calls `importarRegistros` and looks at `enviados`, where all writing methods record in the order
 * of sending. `resposta` and `configuracao` can be swapped to make answers fail.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { type Observable, Subject, defer, of, throwError } from 'rxjs';

import { SaudeDoTelefoneService } from '#core/device/saude-do-telefone-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { dayjs } from '#core/text/dayjs';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { ImportacaoService } from './importacao-service';

/**
 * One sample of sleep on 5 March. The offset is fixed at -03:00, and the hours expected below are
 * written for the same offset.
 */
const estagio = (sleepState: string, inicio: string, fim: string, sourceName = 'Apple Watch') => ({
  sleepState,
  startDate: `2026-03-05T${inicio}:00-03:00`,
  endDate: `2026-03-05T${fim}:00-03:00`,
  sourceName,
});

describe('ImportacaoService', () => {
  let amostras: Record<string, object[]>;
  const enviados: object[] = [];
  /** The activities and nights that the wellness engine already holds. */
  let noMotor: object[];
  // Body measurements that the engine already holds; weights and heights are texts with a decimal
  // comma, such as '1,68'.
  let medidasNoMotor: object[];
  let resposta = () => of({ data: true });
  let configuracao: () => Observable<object>;
  let service: ImportacaoService;

  beforeEach(() => {
    amostras = {};
    enviados.length = 0;
    noMotor = medidasNoMotor = [];
    resposta = () => of({ data: true });
    configuracao = () => of({ data: {} });
    // `defer` waits for the subscription: a request that nobody subscribes to is not recorded, and
    // `resposta` is looked up only when sending, so a test can replace it.
    const escrever = (registro: object) =>
      defer(() => {
        enviados.push(registro);
        return resposta();
      });
    TestBed.configureTestingModule({
      providers: [
        {
          provide: SaudeDoTelefoneService,
          useValue: {
            // Ignores the start date and the limit. `medir` takes the first sample, so the newest
            // measurement has to stand first.
            amostras: async (tipo: string) => amostras[tipo] ?? [],
            treinos: async () => amostras['treinos'] ?? [],
          },
        },
        {
          provide: BemEstarApiService,
          useValue: {
            inserirAtividades: escrever,
            inserirSono: escrever,
            editarSono: escrever,
            postRecurso: escrever,
            getRecurso: () => of({ data: medidasNoMotor }),
            getAtividades: () => of({ data: { resultados: noMotor } }),
            obterSonos: () => of({ data: { data: noMotor } }),
          },
        },
        {
          provide: ConfiguracaoService,
          useValue: { getConfiguracaoUsuario: () => configuracao() },
        },
        { provide: AvisoService, useValue: { mostrar: vi.fn(), confirmar: vi.fn() } },
        {
          provide: ArmazenamentoService,
          useValue: {
            get: async () => null,
            keys: async () => [],
            set: vi.fn(),
            remove: vi.fn(),
          },
        },
      ],
    });
    service = TestBed.inject(ImportacaoService);
  });

  it('sends the stages of a watch as one night, a nap as another, and no time in bed alone', async () => {
    // Sorted by start, these form three groups more than an hour apart: 00:30 to 06:30, the nap at
    // 14:00, and the evening in bed, which holds no sleep and is dropped.
    amostras['sleep'] = [
      { ...estagio('asleep', '14:00', '14:30'), endDate: '2026-03-05T14:30:40-03:00' },
      estagio('rem', '04:10', '06:00'),
      estagio('awake', '04:00', '04:10'),
      estagio('deep', '01:00', '04:00'),
      estagio('inBed', '00:30', '06:30', 'iPhone'),
      estagio('inBed', '21:30', '23:30', 'iPhone'),
    ];
    await service.importarRegistros(dayjs('2026-03-04'));
    // Asleep from 01:00 to 04:00 and from 04:10 to 06:00: 4 h 50 min = 17,400 s, out of 6 h =
    // 21,600 s in bed. The nap's 30 min 40 s count as 31 minutes, 1860 s.
    expect(enviados).toMatchObject([
      {
        hora: '00:30:00',
        horaFim: '06:30:00',
        tempoCama: 21_600,
        tempoAdormecido: 17_400,
        tempoAcordado: 1,
        origem: 'Apple Watch',
      },
      { hora: '14:00:00', tempoCama: 1860, tempoAdormecido: 1860, tempoAcordado: 0 },
    ]);
    expect(TestBed.inject(BemEstarStore).getSnapshot().lastUpdatedDate).not.toBeNull();
  });

  it('takes midnight in Greenwich for the moment that it is', async () => {
    const startDate = '2026-03-05T00:00:00.000Z';
    amostras['sleep'] = [{ ...estagio('asleep', '01:00', '05:00'), startDate }];
    amostras['weight'] = [{ value: 82, startDate }];
    await service.importarRegistros(dayjs('2026-03-04'));
    // Midnight UTC is 21:00 on 4 March at -03:00; from there to 05:00 it is eight hours, 28,800 s.
    expect(enviados).toMatchObject([
      { data: '04/03/2026', hora: '21:00:00', tempoCama: 28_800 },
      { peso: 82, data: '04/03/2026' },
    ]);
  });

  it('takes only a pulse at rest for one, and sends the sex along with a height', async () => {
    // Just one of the engine's records holds `sexo`; it still goes out beside the new height, 170
    // / 100 = 1.7.
    medidasNoMotor = [{ sexo: 2, altura: '1,68' }, { altura: '1,68' }];
    // Filed under `heartRate`, whereas `bpm` is read from `restingHeartRate`, so 164 reaches no
    // record.
    amostras['heartRate'] = [{ value: 164, startDate: '2026-03-05T09:00:00-03:00' }];
    amostras['height'] = [{ value: 170, startDate: '2026-03-05T09:00:00-03:00' }];
    await service.importarRegistros(dayjs('2026-03-04'));
    expect(enviados).toMatchObject([{ altura: 1.7, sexo: 2 }]);
  });

  it('leaves out what was also typed, or kept by another device', async () => {
    const corrida = { workoutType: 'running', duration: 1800 };
    amostras['treinos'] = [
      { ...corrida, startDate: '2026-03-05T19:00:00-03:00' },
      { ...corrida, startDate: '2026-03-05T07:00:00-03:00', sourceName: 'Apple Watch' },
      { ...corrida, startDate: '2026-03-05T07:01:00-03:00' },
    ];
    amostras['sleep'] = [estagio('asleep', '00:10', '06:00'), estagio('asleep', '14:00', '15:00')];
    amostras['weight'] = [{ value: 42.55, startDate: '2026-03-05T09:00:00-03:00' }];
    medidasNoMotor = [{ peso: '42,6' }];
    noMotor = [
      { dataAtividade: '05/03/2026', horarioAtividade: '19:02:00', duracaoAtividade: 1860 },
      { data: '05/03/2026', hora: '00:00:00', dataFim: '05/03/2026', horaFim: '05:50:00' },
    ];
    expect(await service.importarRegistros(dayjs('2026-03-04'))).toBe(true);
    // The run at 19:00 matches the stored 19:02, the one at 07:01 the watch's 07:00, the night the
    // one stored ten minutes earlier, and 42.55 the engine's '42,6'.
    expect(enviados).toMatchObject([{ horarioAtividade: '07:00:00' }, { hora: '14:00:00' }]);
  });

  it.each([
    ['its end', { horaFim: '07:00:00', origem: 'Apple Watch', tempoAdormecido: 24_600 }],
    ['the watch told of the sleep', { horaFim: '08:00:00', origem: 'iPhone', tempoAdormecido: 0 }],
  ])('completes a night that was sent before %s', async (_, guardada) => {
    amostras['sleep'] = [estagio('asleep', '00:10', '08:00')];
    const dia = '05/03/2026';
    // Starts like the phone's night, so that night goes out under the stored id: 00:10 to 08:00 is
    // 7 h 50 min = 28,200 s. One stored version ends an hour early, the other has the right end
    // but no time asleep.
    noMotor = [{ id: 'n1', data: dia, hora: '00:10:00', dataFim: dia, ...guardada }];
    await service.importarRegistros(dayjs('2026-03-05 07:05'));
    expect(enviados).toMatchObject([{ id: 'n1', horaFim: '08:00:00', tempoAdormecido: 28_200 }]);
  });

  it('dates each value as it was measured', async () => {
    amostras['weight'] = [{ value: 82, startDate: '2024-01-20T09:00:00-03:00' }];
    amostras['bodyFat'] = [{ value: 0.24, startDate: '2026-03-05T09:00:00-03:00' }];
    await service.importarRegistros(dayjs('2024-01-01'));
    // Values measured on different days go out as separate records. A body fat of 0.24 becomes 24
    // per cent.
    expect(enviados).toEqual([
      { peso: 82, percentualGordura: undefined, data: '20/01/2024' },
      { peso: undefined, percentualGordura: 24, data: '05/03/2026' },
    ]);
  });

  it.each([
    ['as the member has chosen', () => of({ data: { privacidadeAtividade: '2' } }), 2],
    ['to nobody when the choice is not known', () => throwError(() => new Error('503')), 0],
  ])('shows workouts %s', async (_, lida, privacidade) => {
    configuracao = lida;
    amostras['treinos'] = [
      { workoutType: 'running', startDate: '2026-03-05T09:00:00-03:00', duration: 600 },
    ];
    await service.importarRegistros(dayjs('2026-03-04'));
    expect(enviados).toMatchObject([{ duracaoAtividade: 600, privacidade }]);
  });

  it('sends and keeps nothing more once the session has ended', async () => {
    amostras['sleep'] = [estagio('asleep', '01:00', '04:00')];
    amostras['weight'] = [{ value: 82, startDate: '2026-03-05T09:00:00-03:00' }];
    const demorada = new Subject<{ data: boolean }>();
    resposta = () => demorada as never;
    // Not awaited: the first answer is still open, and the session has to end in the middle of the
    // run.
    void service.importarRegistros(dayjs('2026-03-04'));
    await vi.waitFor(() => expect(enviados).toHaveLength(1));
    TestBed.inject(FimDeSessao).encerrar();
    demorada.error(new Error('401'));
    // Lets the promises that the error has set off run first; the weight would go out here if the
    // import went on.
    await new Promise((resolve) => setTimeout(resolve));
    expect(enviados).toHaveLength(1);
  });

  it('sends nothing twice of which only the answer got lost', async () => {
    amostras['sleep'] = [estagio('asleep', '01:00', '04:00')];
    amostras['treinos'] = [
      { workoutType: 'running', startDate: '2026-03-05T09:00:00-03:00', duration: 600 },
    ];
    // Status 0 means that no answer arrived, though the record may have been stored.
    resposta = () => throwError(() => new HttpErrorResponse({ status: 0 })) as never;
    expect(await service.importarRegistros(dayjs('2026-03-04'))).toBe(false);
    // The engine returns days as "05/03/2026", though they are sent as "2026-03-05".
    noMotor = enviados.map((enviado) => ({ ...enviado, dataAtividade: '05/03/2026' }));
    expect(await service.importarRegistros(dayjs('2026-03-04'))).toBe(true);
    expect(enviados).toHaveLength(2);
  });

  it.each([
    ['a failure', () => throwError(() => new Error('503')), false, 1],
    [
      'a refusal of the record',
      () => of({ data: null, hasNotifications: true, notifications: { peso: 'Alto demais' } }),
      true,
      0,
    ],
  ])('after %s sends only what was not taken', async (_, falha, completo, denovo) => {
    amostras['sleep'] = [estagio('asleep', '01:00', '04:00')];
    amostras['weight'] = [{ value: 82, startDate: '2026-03-05T09:00:00-03:00' }];
    let pedidos = 0;
    // Request 1 is the night, request 2 the weight. Only the latter meets `falha`; requests of the
    // second run succeed again.
    resposta = () => (++pedidos === 2 ? (falha() as never) : of({ data: true }));
    expect(await service.importarRegistros(dayjs('2026-03-04'))).toBe(completo);
    enviados.length = 0;
    expect(await service.importarRegistros(dayjs('2026-03-04'))).toBe(true);
    // Neither the engine's lists nor the storage return the night here, so the second run knows
    // from memory that it was taken. A failed weight is sent again, a refused one is not.
    expect(enviados).toHaveLength(denovo);
  });
});
