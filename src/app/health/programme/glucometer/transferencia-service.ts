/*
 * Drives a glucometer through a fixed timetable, then posts what it sent. `receber` connects,
 * pairs and runs `roteiro`, whose listeners put the incoming bytes into the caller's
 * `LeiturasDoGlicosimetro`. After it completes, the caller passes the same object to
 * `criaAtendimento`, which adds the member's record and returns a message for either outcome. The
 * service itself keeps nothing between the two calls.
 */
import { Service, inject } from '@angular/core';
import {
  EMPTY,
  type Observable,
  Subject,
  catchError,
  firstValueFrom,
  from,
  ignoreElements,
  interval,
  map,
  merge,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';

import { BluetoothService } from '#core/device/bluetooth-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { desfechoDesconhecido, motivoDaFalha } from '#core/http/desfecho';
import type { Beneficiario } from '#core/models/beneficiario';
import { relogioDaClinica } from '#core/text/relogio-da-clinica';
import { fichaDoPaciente } from '../ficha-do-paciente';
import { GlicosimetroService } from '../glicosimetro-service';
import { LeiturasDoGlicosimetro } from './leituras-do-glicosimetro';

/**
 * This and the four numbers below are Bluetooth's 16-bit identifiers for the glucose service and
 * the characteristics used with it.
 */
const GLICOSE = 0x1808;
const CONTROLE = 0x2a52;
const RELOGIO = 0x2a08;
const CONTEXTO = 0x2a34;
const MEDICAO = 0x2a18;
const RELATAR_TODOS_OS_REGISTROS = [0x01, 0x01];

/**
 * One step a second: 33 steps reach 99%, and the 34th would give 102, so it is capped at 100.
 */
const PASSO = 3;
const PASSOS = 34;

export interface Andamento {
  status?: string;
  /** The progress in per cent. */
  count?: number;
}

/** Reads the stored measurements of a glucometer and sends them to the programme. */
@Service()
export class TransferenciaService {
  private readonly bluetoothService = inject(BluetoothService);
  private readonly glicosimetroService = inject(GlicosimetroService);

  /** Completes after the glucometer has had enough time to send everything. Fails if the connection breaks. */
  receber(aparelho: string, leituras: LeiturasDoGlicosimetro): Observable<Andamento> {
    // The notification streams don't end with the timetable, so `merge` alone might never
    // complete. `fim` completes the whole chain, and being last, `takeUntil` also releases the
    // connection's subscription.
    const fim = new Subject<void>();
    const controle = { aparelho, servico: GLICOSE, caracteristica: CONTROLE };
    return this.bluetoothService.conectar(aparelho).pipe(
      // Pair first: if the phone doesn't know the glucometer yet, the member must type its code, and the timed
      // steps below would be over.
      switchMap(() => this.bluetoothService.parear(controle)),
      switchMap(() => this.roteiro(aparelho, leituras, () => fim.next())),
      takeUntil(fim),
    );
  }

  /** Sends the readings, and returns the text that tells the member the outcome. */
  async criaAtendimento(
    cdPaciente: number,
    beneficiario: Beneficiario | undefined,
    leituras: LeiturasDoGlicosimetro,
  ): Promise<string> {
    const erro = 'Algo deu errado, tente novamente mais tarde.';
    const dados = await dadosOuNada(this.glicosimetroService.buscarContrato());
    // Without the record or the person nothing is posted, and the member gets the general error.
    if (!dados || !beneficiario) return erro;
    // The times carry a Z but hold the clinic's clock, much as the readings hold the glucometer's.
    // In `medicoesRaw`, JSON writes each `Uint8Array` as an object keyed by position, such as
    // {"0":11,"1":5}, not as a list.
    const pedido = this.glicosimetroService.postCriaAtendimentoMv({
      ...fichaDoPaciente(
        beneficiario,
        dados,
        dados.dataValidadeCarteira,
        (dia) => `${dia}T00:00:00.000Z`,
      ),
      cdPaciente,
      dataHoraAtendimento: `${relogioDaClinica(new Date()).replace(' ', 'T')}.000Z`,
      modeloGlicosimetro: leituras.modelo,
      medicoes: leituras.medicoes,
      medicoesRaw: JSON.stringify(leituras.logArray),
    });
    try {
      const resposta = await firstValueFrom(pedido);
      // The back end's own text takes precedence, even when `Valido` is "S".
      if (resposta?.TxMensagem) return resposta.TxMensagem;
      return resposta?.Valido === 'S' ? 'Dados enviados com sucesso' : erro;
    } catch (falha) {
      // If the outcome is unknown the readings may have been stored, so the member is told to
      // check before sending them again.
      return desfechoDesconhecido(falha)
        ? 'A conexão caiu e não sabemos se os dados chegaram. Confira os Dados Clínicos antes de sincronizar de novo.'
        : motivoDaFalha(falha) || erro;
    }
  }

  /** Runs the steps by the clock, not by the glucometer's answers: it needs the pauses between them. */
  private roteiro(
    aparelho: string,
    leituras: LeiturasDoGlicosimetro,
    aoTerminar: () => void,
  ): Observable<Andamento> {
    const alvo = (caracteristica: number) => ({ aparelho, servico: GLICOSE, caracteristica });
    const ouvir = (caracteristica: number) =>
      this.bluetoothService.notificacoes(alvo(caracteristica));
    // Runs a step after a delay counted from the start of the timetable, and emits the status for
    // each value the step gives. A failing step is logged and ends quietly, so the other steps go
    // on.
    const tentarAos = (segundos: number, passo: () => Observable<Uint8Array>, status: string) =>
      timer(segundos * 1000).pipe(
        switchMap(passo),
        map(() => ({ status })),
        catchError((erro: unknown) => {
          console.warn(erro);
          return EMPTY;
        }),
      );
    // Only the Guide model is asked for meal notifications; for the others the step ends without a
    // status.
    const contextos = () =>
      leituras.modelo === 'Guide'
        ? ouvir(CONTEXTO).pipe(tap((bytes) => leituras.receberContexto(bytes)))
        : EMPTY;
    // The readings go to `leituras` and emit nothing here, so the empty status given for this step
    // below never reaches the page.
    const medicoes = () =>
      ouvir(MEDICAO).pipe(
        tap((bytes) => leituras.receberMedicao(bytes)),
        ignoreElements(),
      );

    // The listeners start at 3, 10 and 17 seconds, and the request for all records goes out at 30,
    // so they are in place before the data comes. That write isn't wrapped in `tentarAos`: if it
    // fails, the whole transfer fails. Otherwise the count runs for 34 seconds, and its completion
    // calls `aoTerminar` about 64 seconds after the start.
    return merge(
      of({ status: 'Dispositivo conectado' }),
      tentarAos(3, () => ouvir(CONTROLE), 'Conectado à central de controle'),
      tentarAos(10, () => from(this.bluetoothService.ler(alvo(RELOGIO))), 'Verificando horário'),
      tentarAos(10, contextos, 'Transferindo tipos de medições'),
      tentarAos(17, medicoes, ''),
      timer(30_000).pipe(map(() => ({ status: 'Finalizando processo' }))),
      timer(30_000).pipe(
        switchMap(() => this.bluetoothService.escrever(alvo(CONTROLE), RELATAR_TODOS_OS_REGISTROS)),
        switchMap(() => interval(1000).pipe(take(PASSOS))),
        map((passo) => ({ status: 'Enviando dados.', count: Math.min(100, (passo + 1) * PASSO) })),
        tap({ complete: aoTerminar }),
      ),
    );
  }
}
