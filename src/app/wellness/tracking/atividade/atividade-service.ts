import { Service, inject, signal } from '@angular/core';
import { EMPTY, Subscription, catchError, defer, filter, interval, switchMap, tap } from 'rxjs';

import { AtividadeBackgroundService } from '#core/device/atividade-background-service';
import { GoogleMapsService } from '#core/device/google-maps-service';
import { PassosService } from '#core/device/passos-service';
import { segmentos } from '#core/http/api-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { dayjs } from '#core/text/dayjs';
import { hoje } from '#core/text/dia';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import {
  Atividade,
  type IdRecurso,
  type LatLng,
  type ModalidadeEsportiva,
  type PontoGeoReferenciado,
  TipoRegistroAtividade,
} from '../../shared/gateway/modelos';
import type { Escrita, Leitura } from '../../shared/gateway/recursos-bem-estar';
import { ContadorDuracao } from './contador-duracao';
import { type Workout, atividadeDoWorkout } from './workout';

export type EstadoDaGravacao = 'idle' | 'play' | 'pause';

const UM_DIA = 86_400_000;

/** The member's activities, and the one being recorded. What it tells of the recording repaints. */
@Service()
export class AtividadeService {
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly background = inject(AtividadeBackgroundService);
  private readonly googleMapsService = inject(GoogleMapsService);
  private readonly passosService = inject(PassosService);

  private readonly estado = signal<EstadoDaGravacao>('idle');
  private readonly atividade = signal(new Atividade());
  private readonly duration = signal(0);
  private readonly contadorDuracao = new ContadorDuracao();
  private segment = 0;
  private relogio = Subscription.EMPTY;
  private pedometro = Subscription.EMPTY;

  constructor() {
    aoEncerrarSessao(() => {
      this.setState('idle');
      this.atividade.set(new Atividade());
    });
  }

  get state(): EstadoDaGravacao {
    return this.estado();
  }

  /** Metres. */
  get distance(): number {
    return Math.round(this.pontos.at(-1)?.distancia ?? 0);
  }

  /** The mean, in km/h with one decimal. */
  get velocity(): number {
    const segundos = Math.round(this.duration() / 1000);
    return segundos ? Number(((this.distance / segundos) * 3.6).toFixed(1)) : 0;
  }

  /** Metres between the lowest and the highest point. */
  get elevation(): number {
    const alturas = this.pontos.flatMap(({ elevacao }) => (elevacao ? Math.abs(elevacao) : []));
    return alturas.length ? Math.round(Math.max(...alturas) - Math.min(...alturas)) : 0;
  }

  /** "01:05:09" */
  get tempo(): string {
    return new Date(this.duration()).toISOString().slice(11, 19);
  }

  durationInMilliseconds(): number {
    return this.duration();
  }

  isActive(): boolean {
    return this.state !== 'idle';
  }

  getAtividade(): Atividade {
    return this.atividade();
  }

  setAtividade(parcial: Partial<Atividade>): void {
    this.atividade.update((atual) => ({ ...atual, ...parcial }));
  }

  /** The sport stays chosen. */
  clearAtividade(): void {
    const { nomeModalidadeEsportiva, modalidadeEsportiva } = this.atividade();
    this.atividade.set({ ...new Atividade(), nomeModalidadeEsportiva, modalidadeEsportiva });
  }

  setState(estado: EstadoDaGravacao): void {
    if (estado === this.state) return;
    if (this.state === 'play') this.pausar();
    if (estado === 'play') this.gravar();
    if (estado === 'idle') {
      this.duration.set(0);
      this.pedometro.unsubscribe();
      this.segment = 0;
    }
    this.estado.set(estado);
  }

  /** The way gone during a pause doesn't count. */
  addTrackpointAtividade(ponto: LatLng & { elevacao?: number | null }): void {
    if (this.state !== 'play') return;
    const ultimo = this.pontos.at(-1);
    const trecho =
      ultimo?.segmento === this.segment
        ? this.googleMapsService.calculateDistances(ultimo, ponto).metres
        : 0;
    const novo = {
      ...ponto,
      segmento: this.segment,
      distancia: (ultimo?.distancia ?? 0) + trecho,
      moment: new Date(),
      dataHoraRegistro: dayjs().format('YYYY-MM-DD HH:mm:ss'),
    };
    this.setAtividade({ pontosGeoReferenciados: [...this.pontos, novo] });
  }

  /** The recording as it would be saved now. */
  resumo(): Atividade {
    return {
      ...this.atividade(),
      modalidadeEsportiva: undefined,
      duracaoAtividade: Math.trunc(this.duration() / 1000),
      tipoRegistroAtividade: TipoRegistroAtividade.Automatica,
      distancia: this.distance,
      velocidade: this.velocity,
    };
  }

  /** With `limpar`, an accepted recording is over. */
  salvarAtividadeGPS(limpar = false): Escrita<Atividade> {
    return this.inserirAtividades(this.resumo()).pipe(
      tap((resposta) => {
        if (limpar && !resposta.hasNotifications) this.descartar();
      }),
    );
  }

  descartar(): void {
    this.setState('idle');
    this.clearAtividade();
  }

  getAtividadesPorDataPagina(dataInicio: string, dataFim: string, pagina = '') {
    return this.bemEstarApi.getAtividades(dataInicio, dataFim, 'true', '', pagina);
  }

  inserirAtividades(atividade: Atividade): Escrita<Atividade> {
    return this.bemEstarApi.inserirAtividades(atividade);
  }

  alterarAtividade(atividade: Atividade): Escrita<Atividade> {
    return this.bemEstarApi.alterarAtividade(atividade);
  }

  getModalidadesEsportivas(): Leitura<ModalidadeEsportiva[]> {
    return this.bemEstarApi.getModalidadesEsportivas();
  }

  /** `recurso` stood in the page's address. `link`, where there is one, came with the activity. */
  getDetalheAtividade(id: IdRecurso, recurso: string, link?: string): Leitura<Atividade> {
    const path = `zad-iziro/atividades/${segmentos(id)}`;
    return link
      ? this.bemEstarApi.getRecurso(path, link)
      : this.bemEstarApi.getRecursoProprio(path, recurso);
  }

  /** Private, unless the member's settings say otherwise. */
  getAtividadePorWorkout(workout: Workout, privacidade = 0): Atividade {
    return atividadeDoWorkout(workout, privacidade);
  }

  private get pontos(): PontoGeoReferenciado[] {
    return this.atividade().pontosGeoReferenciados;
  }

  private gravar(): void {
    if (this.state === 'idle') this.comecar();
    this.contadorDuracao.continuar();
    if (this.atividade().modalidadeEsportiva?.gps) void this.background.iniciar();
    this.relogio = interval(1000).subscribe(() => {
      this.acertarDuracao(1000);
      if (this.duration() >= UM_DIA) this.relogio.unsubscribe();
    });
  }

  private comecar(): void {
    this.clearAtividade();
    this.setAtividade({ dataAtividade: hoje(), horarioAtividade: dayjs().format('HH:mm:ss') });
    this.contadorDuracao.iniciar();
    this.pedometro = defer(() => this.passosService.disponivel().catch(() => true))
      .pipe(
        switchMap((disponivel) => (disponivel ? this.passosService.passos : EMPTY)),
        filter(() => this.state === 'play'),
        catchError(() => EMPTY),
      )
      .subscribe((passos) => this.setAtividade({ passos }));
  }

  private pausar(): void {
    this.contadorDuracao.parar();
    this.relogio.unsubscribe();
    this.segment++;
    if (this.atividade().modalidadeEsportiva?.gps) void this.background.parar();
    this.acertarDuracao(0);
  }

  /** Timers run late in the background: the duration never falls behind the wall clock. */
  private acertarDuracao(passo: number): void {
    this.duration.update((atual) =>
      Math.max(atual + passo, this.contadorDuracao.duracaoEmMilisegundos),
    );
  }
}
