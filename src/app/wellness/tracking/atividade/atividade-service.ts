import { Service, inject, signal } from '@angular/core';
import {
  EMPTY,
  type Observable,
  Subscription,
  catchError,
  defer,
  expand,
  filter,
  firstValueFrom,
  interval,
  reduce,
  switchMap,
  tap,
} from 'rxjs';

import { AtividadeBackgroundService } from '#core/device/atividade-background-service';
import { GoogleMapsService } from '#core/device/google-maps-service';
import { PassosService } from '#core/device/passos-service';
import { segmentos } from '#core/http/api-service';
import { desfechoDesconhecido, escritaAceita, exigirEscritaAceita } from '#core/http/desfecho';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { cpfLogado } from '#core/session/usuario-logado';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { dayjs } from '#core/text/dayjs';
import { formatarDia, hoje, lerDia, somarDias } from '#core/text/dia';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import {
  Atividade,
  type IdRecurso,
  type LatLng,
  type Midia,
  type ModalidadeEsportiva,
  type PontoGeoReferenciado,
  TipoRegistroAtividade,
  linkProprio,
} from '../../shared/gateway/modelos';
import type { Escrita, Leitura } from '../../shared/gateway/recursos-bem-estar';
import { ContadorDuracao } from './contador-duracao';
import { PercursoService } from './percurso-service';
import { type Workout, atividadeDoWorkout } from './workout';

export type EstadoDaGravacao = 'idle' | 'play' | 'pause';

const UM_DIA = 86_400_000;
/** Between two copies of a recording, in ms: no more than this is lost when the phone ends the app. */
const ENTRE_COPIAS = 15_000;
/** The keys of the recording and its photos in the member's storage. */
const NOME = 'GRAVACAO_DE_ATIVIDADE';
const FOTOS = `${NOME}_FOTOS`;

/** A recording as it is stored on the phone, to be continued if the app or the session ends. */
interface Gravacao {
  atividade: Atividade;
  duracao: number;
  /** The moment from which the running time counts, in ms since 1970; undefined in a pause. */
  correDesde?: number;
  segmento: number;
  provisoria?: Atividade;
  /** The recording was sent, and no answer had come when this copy was made: it may already be saved. */
  emEnvio: boolean;
}

/**
 * Reads and saves the member's activities, and records a new one. Templates follow the recording, because its
 * state is held in signals.
 */
@Service()
export class AtividadeService {
  private readonly aviso = inject(AvisoService);
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly armazenamento = inject(ArmazenamentoDoMembro);
  private readonly authService = inject(AuthService);
  private readonly background = inject(AtividadeBackgroundService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly googleMapsService = inject(GoogleMapsService);
  private readonly passosService = inject(PassosService);
  private readonly percursoService = inject(PercursoService);
  private readonly store = inject(BemEstarStore);

  private readonly estado = signal<EstadoDaGravacao>('idle');
  private readonly atividade = signal(new Atividade());
  private readonly duration = signal(0);
  private readonly contadorDuracao = new ContadorDuracao();
  private segment = 0;
  /**
   * The CPF of the member who records. A log-out stores the last copy when the session has already ended and no
   * longer tells it.
   */
  private cpf?: string;
  private copiadaEm = 0;
  private copiaProvisoria?: Atividade;
  /** The deletions that are running, by the copy that they delete. */
  private readonly apagando = new Map<Atividade, Promise<boolean>>();
  private emEnvio = false;
  private relogio = Subscription.EMPTY;
  private pedometro = Subscription.EMPTY;
  private percurso = Subscription.EMPTY;

  constructor() {
    this.fimDeSessao.registrar(() => {
      if (this.state === 'play') this.setState('pause');
      else if (this.isActive()) this.guardar();
      this.setState('idle');
      this.atividade.set(new Atividade());
      this.cpf = this.copiaProvisoria = undefined;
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

  /**
   * The provisional copy of the recording at the back end. It is deleted once the recording itself is saved or
   * given up. The copy has no link of its own while it is unknown whether it has arrived.
   */
  get provisoria(): Atividade | undefined {
    return this.copiaProvisoria;
  }

  set provisoria(provisoria: Atividade | undefined) {
    this.copiaProvisoria = provisoria;
    if (this.isActive()) this.guardar();
  }

  /**
   * Deletes the provisional copy, and says whether it is gone. Calls that come during its deletion share the
   * outcome.
   */
  async apagarProvisoria(copia = this.provisoria): Promise<boolean> {
    if (!copia) return true;
    const exclusao =
      this.apagando.get(copia) ?? this.apagar(copia).finally(() => this.apagando.delete(copia));
    this.apagando.set(copia, exclusao);
    return exclusao;
  }

  /**
   * For pages that close at once: if the deletion fails, the member can't try again there, so show a message.
   */
  async apagarProvisoriaOuAvisar(): Promise<void> {
    if (!(await this.fimDeSessao.nestaSessao(this.apagarProvisoria())))
      void this.aviso.mostrar(
        'Não foi possível apagar o registro provisório. Confira suas atividades recentes.',
        5000,
        'danger',
      );
  }

  /**
   * Restores the recording that the end of the app or the session has interrupted, as a paused one, and says
   * whether there was one. Each page that shows a recording calls this when it opens.
   */
  async recuperar(): Promise<boolean> {
    const cpf = cpfLogado(this.authService.currentUserValue);
    if (!cpf || this.isActive()) return false;
    const [gravacao, midias] = await this.fimDeSessao.nestaSessao(
      Promise.all([
        this.armazenamento.get<Gravacao>(NOME, cpf),
        this.armazenamento.get<Midia[]>(FOTOS, cpf),
      ]),
    );
    if (!gravacao || this.isActive()) return false;
    this.cpf = cpf;
    this.atividade.set({ ...gravacao.atividade, midias: midias ?? [] });
    const duracao = duracaoAteAgora(gravacao);
    this.duration.set(duracao);
    // A new segment: the distance covered during the interruption doesn't count.
    this.segment = gravacao.segmento + 1;
    this.copiaProvisoria = gravacao.provisoria;
    this.contadorDuracao.iniciar(duracao);
    this.contadorDuracao.parar();
    this.contarPassos();
    this.estado.set('pause');
    if (gravacao.correDesde) {
      this.guardar();
      if (gravacao.atividade.modalidadeEsportiva?.gps)
        void this.aviso.mostrar(
          'O aplicativo foi fechado durante a atividade. O percurso feito depois disso não foi gravado.',
          8000,
        );
    }
    if (gravacao.emEnvio)
      void this.aviso.mostrar(
        'Esta atividade pode já ter sido salva. Confira suas atividades recentes.',
        8000,
      );
    return true;
  }

  /** Photos are large: they are stored apart from the recording, and only when they change. */
  guardarFotos(midias: Midia[]): void {
    if (midias === this.atividade().midias) return;
    this.atividade.update((atual) => ({ ...atual, midias }));
    if (this.cpf) void this.armazenamento.set(FOTOS, this.cpf, midias);
  }

  /** The sport stays chosen. */
  clearAtividade(): void {
    const { nomeModalidadeEsportiva, modalidadeEsportiva } = this.atividade();
    this.atividade.set({ ...new Atividade(), nomeModalidadeEsportiva, modalidadeEsportiva });
  }

  setState(estado: EstadoDaGravacao): void {
    if (estado === this.state) return;
    if (this.state === 'play') {
      this.pausar();
      this.guardar();
    }
    if (estado === 'play') this.gravar();
    if (estado === 'idle') {
      this.duration.set(0);
      this.pedometro.unsubscribe();
      this.percurso.unsubscribe();
      this.segment = 0;
      this.emEnvio = false;
    }
    this.estado.set(estado);
  }

  /** Records the route until the recording ends, whichever page is open. */
  gravarPercurso(): void {
    if (!this.percurso.closed) return;
    this.percurso = this.percursoService
      .acompanhar()
      .subscribe(({ latitude: lat, longitude: lng, altitude: elevacao, horario }) => {
        if (!this.pontos.length) this.setAtividade({ localizacao: { lat, lng } });
        this.addTrackpointAtividade({ lat, lng, elevacao }, horario);
      });
  }

  /**
   * Adds a point to the route. The distance covered during a pause doesn't count. `horario` is when the phone
   * was there: the position may arrive much later.
   */
  addTrackpointAtividade(ponto: LatLng & { elevacao?: number | null }, horario = Date.now()): void {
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
      moment: new Date(horario),
      dataHoraRegistro: dayjs(horario).format('YYYY-MM-DD HH:mm:ss'),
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

  /**
   * With `limpar`, the recording ends once the back end has accepted it. If no answer comes, for example because
   * the page was reloaded, the copy on the phone notes that the recording may already be saved.
   */
  salvarAtividadeGPS(limpar = false): Escrita<Atividade> {
    this.anotarEnvio(true);
    return this.inserirAtividades(this.resumo()).pipe(
      tap({
        next: (resposta) => {
          if (limpar && escritaAceita(resposta)) this.descartar();
          this.anotarEnvio(false);
        },
        error: (erro: unknown) => {
          if (!desfechoDesconhecido(erro)) this.anotarEnvio(false);
        },
      }),
    );
  }

  /**
   * Ends the recording and deletes it from the phone. `apagarProvisoria` deletes the provisional copy at the
   * back end.
   */
  descartar(): void {
    this.setState('idle');
    this.clearAtividade();
    if (!this.cpf) return;
    void this.armazenamento.set(NOME, this.cpf, null);
    void this.armazenamento.set(FOTOS, this.cpf, null);
  }

  getAtividadesPorDataPagina(dataInicio: string, dataFim: string, pagina = '') {
    return this.bemEstarApi.getAtividades(dataInicio, dataFim, 'true', '', pagina);
  }

  /** Reads the activities from all pages of the list. */
  lerAtividades(dataInicio: string, dataFim: string): Observable<Atividade[]> {
    const ler = (pagina?: string) =>
      exigirLeitura(this.getAtividadesPorDataPagina(dataInicio, dataFim, pagina));
    return ler().pipe(
      expand((pagina) => (pagina?.proximaPagina ? ler(pagina.proximaPagina) : EMPTY)),
      reduce((todas: Atividade[], pagina) => [...todas, ...(pagina?.resultados ?? [])], []),
    );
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

  /**
   * `recurso` was read from the page's URL, which a stranger may have written. `link`, if there is one, came
   * with the activity.
   */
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

  private async apagar(provisoria: Atividade): Promise<boolean> {
    try {
      const guardada = linkProprio(provisoria) ? provisoria : await this.procurar(provisoria);
      if (guardada)
        await firstValueFrom(
          this.bemEstarApi.deleteRecurso(guardada, 'true').pipe(exigirEscritaAceita()),
        );
    } catch {
      return false;
    }
    // The next recording may already have a provisional copy of its own: keep that one.
    if (this.provisoria === provisoria) this.provisoria = undefined;
    this.store.setState({ lastUpdatedDate: new Date() });
    return true;
  }

  /**
   * Finds the provisional copy if the answer with its link got lost. No other activity of the same sport begins
   * in the same second, and the recording itself is saved with another comment.
   */
  private async procurar(enviada: Atividade): Promise<Atividade | undefined> {
    const dia = lerDia(enviada.dataAtividade) ?? hoje();
    const doDia = await firstValueFrom(
      this.lerAtividades(formatarDia(dia), formatarDia(somarDias(dia, 1))),
    );
    const campos = ['horarioAtividade', 'nomeModalidadeEsportiva', 'comentario'] as const;
    return doDia.find((outra) => campos.every((campo) => outra[campo] === enviada[campo]));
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
      if (Date.now() - this.copiadaEm >= ENTRE_COPIAS) this.guardar();
      if (this.duration() >= UM_DIA) this.relogio.unsubscribe();
    });
  }

  private comecar(): void {
    this.cpf = cpfLogado(this.authService.currentUserValue);
    this.copiaProvisoria = undefined;
    // Keep the photos: the member may have taken some during the countdown.
    const { midias } = this.atividade();
    this.clearAtividade();
    this.guardarFotos(midias);
    this.setAtividade({ dataAtividade: hoje(), horarioAtividade: dayjs().format('HH:mm:ss') });
    this.contadorDuracao.iniciar();
    this.contarPassos();
  }

  /** Adds to the steps that the recording already has: the phone counts from 0 after each start. */
  private contarPassos(): void {
    const antes = this.atividade().passos ?? 0;
    this.pedometro = defer(() => this.passosService.disponivel().catch(() => true))
      .pipe(
        switchMap((disponivel) => (disponivel ? this.passosService.passos : EMPTY)),
        filter(() => this.state === 'play'),
        catchError(() => EMPTY),
      )
      .subscribe((passos) => this.setAtividade({ passos: antes + passos }));
  }

  private pausar(): void {
    this.contadorDuracao.parar();
    this.relogio.unsubscribe();
    this.segment++;
    if (this.atividade().modalidadeEsportiva?.gps) void this.background.parar();
    this.acertarDuracao(0);
  }

  private anotarEnvio(emEnvio: boolean): void {
    this.emEnvio = emEnvio;
    if (this.isActive()) this.guardar();
  }

  private guardar(): void {
    if (!this.cpf) return;
    this.copiadaEm = Date.now();
    const gravacao: Gravacao = {
      atividade: { ...this.atividade(), midias: [] },
      duracao: this.duration(),
      correDesde: this.contadorDuracao.correDesde,
      segmento: this.segment,
      provisoria: this.copiaProvisoria,
      emEnvio: this.emEnvio,
    };
    void this.armazenamento.set(NOME, this.cpf, gravacao);
  }

  /** Timers run late in the background: the duration never falls behind the wall clock. */
  private acertarDuracao(passo: number): void {
    this.duration.update((atual) =>
      Math.max(atual + passo, this.contadorDuracao.duracaoEmMilisegundos),
    );
  }
}

/**
 * How long an interrupted recording has lasted. Without a route only the time is recorded, which went on while
 * the app was closed.
 */
function duracaoAteAgora({ atividade, duracao, correDesde }: Gravacao): number {
  if (atividade.modalidadeEsportiva?.gps || !correDesde) return duracao;
  const ateAgora = Date.now() - correDesde;
  // A recording that is more than a day old was forgotten: take the duration that was stored.
  return ateAgora < UM_DIA ? ateAgora : duracao;
}
