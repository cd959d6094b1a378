import { Service, inject, signal } from '@angular/core';
import {
  EMPTY,
  type Observable,
  Subscription,
  catchError,
  defer,
  expand,
  filter,
  finalize,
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
import { escritaAceita, exigirEscritaAceita } from '#core/http/desfecho';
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
/** In the member's storage. */
const NOME = 'GRAVACAO_DE_ATIVIDADE';
const FOTOS = `${NOME}_FOTOS`;

/** What is left of a recording that the end of the session or of the app has cut off. */
interface Gravacao {
  atividade: Atividade;
  duracao: number;
  /** Since when its clock runs; nothing in a pause. */
  correDesde?: number;
  segmento: number;
  provisoria?: Atividade;
  /** Nobody knows whether it was saved. */
  emEnvio: boolean;
}

/** The member's activities, and the one being recorded. What it tells of the recording repaints. */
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
  /** Whose recording it is: the session ends before its last copy is made. */
  private cpf?: string;
  private copiadaEm = 0;
  private copiaProvisoria?: Atividade;
  private apagando?: Promise<boolean>;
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
   * What was stored of the recording before it is saved, and is deleted then. Without a link of its own
   * while nobody knows whether it has arrived.
   */
  get provisoria(): Atividade | undefined {
    return this.copiaProvisoria;
  }

  set provisoria(provisoria: Atividade | undefined) {
    this.copiaProvisoria = provisoria;
    if (this.isActive()) this.guardar();
  }

  /** Says whether none is left. Who asks meanwhile waits for the same answer. */
  apagarProvisoria(): Promise<boolean> {
    return (this.apagando ??= this.apagar().finally(() => (this.apagando = undefined)));
  }

  /** For whoever has no way back to try again. */
  async apagarProvisoriaOuAvisar(): Promise<void> {
    if (!(await this.apagarProvisoria()))
      void this.aviso.mostrar(
        'Não foi possível apagar o registro provisório. Confira suas atividades recentes.',
        5000,
        'danger',
      );
  }

  /**
   * Takes up the member's recording that the end of a session or of the app has cut off, as a pause, and
   * says whether there was one. For the pages that show a recording, as they open.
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
    // The way gone meanwhile doesn't count.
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

  /** They are large, and so written only when they change. */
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
    }
    this.estado.set(estado);
  }

  /** From now on to the end of the recording, whichever page is open. */
  gravarPercurso(): void {
    if (!this.percurso.closed) return;
    this.percurso = this.percursoService
      .acompanhar()
      .subscribe(({ latitude: lat, longitude: lng, altitude: elevacao, horario }) => {
        if (!this.pontos.length) this.setAtividade({ localizacao: { lat, lng } });
        this.addTrackpointAtividade({ lat, lng, elevacao }, horario);
      });
  }

  /** The way gone during a pause doesn't count. A place may arrive long after its time. */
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

  /** With `limpar`, an accepted recording is over. */
  salvarAtividadeGPS(limpar = false): Escrita<Atividade> {
    this.anotarEnvio(true);
    return this.inserirAtividades(this.resumo()).pipe(
      tap((resposta) => {
        if (limpar && escritaAceita(resposta)) this.descartar();
      }),
      finalize(() => this.anotarEnvio(false)),
    );
  }

  /** What was stored of it before goes by `apagarProvisoria`. */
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

  /** Those of all pages. */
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

  private async apagar(): Promise<boolean> {
    const { provisoria } = this;
    if (!provisoria) return true;
    try {
      const guardada = linkProprio(provisoria) ? provisoria : await this.procurar(provisoria);
      if (guardada)
        await firstValueFrom(
          this.bemEstarApi.deleteRecurso(guardada, 'true').pipe(exigirEscritaAceita()),
        );
    } catch {
      return false;
    }
    // The next recording may have one of its own by now.
    if (this.provisoria === provisoria) this.provisoria = undefined;
    this.store.setState({ lastUpdatedDate: new Date() });
    return true;
  }

  /** Two of a kind don't begin in the same second; the recording itself has another comment. */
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
    // The first may have been taken during the countdown.
    const { midias } = this.atividade();
    this.clearAtividade();
    this.guardarFotos(midias);
    this.setAtividade({ dataAtividade: hoje(), horarioAtividade: dayjs().format('HH:mm:ss') });
    this.contadorDuracao.iniciar();
    this.contarPassos();
  }

  /** The phone counts from 0 whenever it begins. */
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

/** Without a route nothing but the time is recorded, which went on when the phone ended the app. */
function duracaoAteAgora({ atividade, duracao, correDesde }: Gravacao): number {
  if (atividade.modalidadeEsportiva?.gps || !correDesde) return duracao;
  const ateAgora = Date.now() - correDesde;
  // One that was forgotten for days.
  return ateAgora < UM_DIA ? ateAgora : duracao;
}
