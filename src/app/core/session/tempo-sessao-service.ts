import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { EsperaCrescente } from '#core/http/espera-crescente';
import { Retorno } from '#core/http/retorno';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { AvisoService } from '#core/overlays/aviso-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { lerLocal } from '#core/storage/local-json';
import { AuthService } from './auth-service';
import { EncerramentoService } from './encerramento-service';
import { FICA_PARA_O_MEMBRO } from './limpeza-service';
import { cpfLogado } from './usuario-logado';

const UM_SEGUNDO = 1000;
/** In seconds. Members are told this early, so that they can still send what they are filling in. */
const AVISO_ANTES_DO_FIM = 120;

/**
 * Ends the session when the time that the tenant allows has passed since the log-in, by the server's clock.
 * Without an answer from the back end the session goes on.
 */
@Service()
export class TempoSessaoService {
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly encerramentoService = inject(EncerramentoService);
  private readonly formulariosAbertos = inject(FormulariosAbertos);
  private readonly paginaPedida = inject(PaginaPedida);
  private readonly retorno = inject(Retorno);
  private readonly router = inject(Router);

  private intervalo?: ReturnType<typeof setInterval>;
  private repeticao?: ReturnType<typeof setTimeout>;
  /** The pauses between checks while the session's clock hasn't been started, and after a failure. */
  private semInicio = new EsperaCrescente();
  private aposFalha = new EsperaCrescente();
  /** The message that the session ends soon. */
  private aviso?: Promise<HTMLIonToastElement>;

  constructor() {
    aoEncerrarSessao(() => this.parar());
  }

  /** Watches the session from now on. A new call replaces the earlier watch. */
  async iniciarJobTempoSessao(espera = 1500, rota = '/'): Promise<void> {
    this.semInicio = new EsperaCrescente(espera);
    this.aposFalha = new EsperaCrescente();
    await this.vigiar(rota);
  }

  private async vigiar(rota = '/'): Promise<void> {
    clearTimeout(this.repeticao);
    const tempo = await this.medir();
    // Check this only after the answer: on a return to the app, this function may start before `Retorno` knows
    // that the member is back.
    if (this.emSegundoPlano || tempo === 'sem resposta') this.repetir(this.aposFalha);
    else if (tempo === 'sem inicio') this.repetir(this.semInicio);
    else if (tempo) {
      if (tempo.decorrido > tempo.limite) await this.encerrar(rota);
      else this.criarIntervalo(tempo.decorrido, tempo.limite);
    }
  }

  /** Checks the session's time once. For pages that open before the watch has begun. */
  async verificar(): Promise<void> {
    if (this.intervalo) return;
    const tempo = await this.medir();
    if (typeof tempo === 'object' && tempo.decorrido > tempo.limite) await this.encerrar('/');
  }

  private criarIntervalo(decorrido: number, limite: number): void {
    clearInterval(this.intervalo);
    // Measure by two clocks, because a phone that saves power leaves out ticks of the interval. `Date.now()`
    // can be changed by the member, so `performance.now()` counts too. Before the session ends, the server's
    // time is asked again.
    const [inicio, relogio] = [performance.now(), Date.now()];
    let avisou = false;
    this.intervalo = setInterval(() => {
      if (this.emSegundoPlano) return;
      const passou = Math.max(performance.now() - inicio, Date.now() - relogio) - UM_SEGUNDO;
      const restam = limite - decorrido - passou / UM_SEGUNDO;
      if (!avisou && restam <= AVISO_ANTES_DO_FIM && this.formulariosAbertos.perderia()) {
        avisou = true;
        this.tirarAviso();
        this.aviso = this.avisoService.manterNoAlto(
          'Sua sessão termina em instantes. Envie agora o que você preencheu, para não perder.',
        );
      }
      if (restam >= 0) return;
      clearInterval(this.intervalo);
      void this.iniciarJobTempoSessao(undefined, '/login');
    }, UM_SEGUNDO);
  }

  /** In seconds. Undefined when the session has no limit. */
  private async medir(): Promise<
    { decorrido: number; limite: number } | 'sem inicio' | 'sem resposta' | undefined
  > {
    if (!this.authService.currentUserValue?.token) return undefined;
    const { idTenant } = environment;
    try {
      const { data: chaves } = await firstValueFrom(
        this.configuracaoService.obterConfiguracaoApp(true, { idTenant }),
      );
      const chave = chaves?.find(({ chave }) => chave === 'habilitarTempoSessao');
      if (chave?.valor !== 'true') return undefined;

      const inicio = inicioDaSessao();
      if (!inicio) {
        this.authService.setTimerSessao();
        return 'sem inicio';
      }
      const [agora, { data }] = await Promise.all([
        firstValueFrom(this.configuracaoService.getTimestamp()),
        firstValueFrom(this.configuracaoService.getTempoSessao(idTenant)),
      ]);
      // Another session may have begun while the answers were on their way.
      if (inicioDaSessao() !== inicio) return undefined;
      const [decorrido, limite] = [agora - inicio, Number(data?.timer)];
      // Some tenants have -1 for "no limit".
      if (!(limite > 0)) return undefined;
      return Number.isNaN(decorrido) ? 'sem resposta' : { decorrido, limite };
    } catch (error) {
      console.warn('O tempo da sessão não pôde ser verificado:', error);
      return 'sem resposta';
    }
  }

  /**
   * The session's time is up: logs the member out and tells them why. Does nothing if a log-out is already
   * running.
   */
  async encerrar(rota = '/login'): Promise<void> {
    if (this.encerramentoService.encerrando) return;
    this.parar();
    const url = this.paginaAtual();
    const cpf = cpfLogado(this.authService.currentUserValue);
    const retomar = this.paginaPedida.paraQuem?.();
    const { pedido } = this.paginaPedida;
    // Something may have been sent just before the session ended, and may have arrived.
    const perdido = this.formulariosAbertos.perderia()
      ? ' O que você estava preenchendo não ficou guardado. Se já tinha enviado, confira se chegou.'
      : '';
    try {
      await this.encerramentoService.encerrar(rota, FICA_PARA_O_MEMBRO);
      // After the next log-in, open the page that the member was on, or the message that they have just tapped.
      if (pedido) this.paginaPedida.abrir(pedido.rota, pedido.opcoes, cpf);
      else this.paginaPedida.adiar(url, cpf, retomar);
      void this.avisoService.mostrarNoAlto(
        `Sua sessão expirou.${perdido} Entre novamente para continuar.`,
        'tertiary',
      );
    } catch (error) {
      console.error(error);
      this.repetir(this.aposFalha);
    }
  }

  /** While a page is opening, its URL: at the app's start there is no other page yet. */
  private paginaAtual(): string {
    const abrindo = this.router.currentNavigation();
    return abrindo ? String(abrindo.finalUrl ?? abrindo.extractedUrl) : this.router.url;
  }

  private repetir(espera: EsperaCrescente): void {
    clearTimeout(this.repeticao);
    this.repeticao = setTimeout(() => {
      if (this.emSegundoPlano) this.repetir(espera);
      else void this.vigiar();
    }, espera.proxima());
  }

  /**
   * On a phone the session doesn't end while the app is in the background, where it may be recording a walk. It
   * ends when the member comes back.
   */
  private get emSegundoPlano(): boolean {
    return ehDispositivo() && this.retorno.longe;
  }

  private parar(): void {
    clearInterval(this.intervalo);
    clearTimeout(this.repeticao);
    this.intervalo = undefined;
    this.tirarAviso();
  }

  private tirarAviso(): void {
    this.aviso?.then((aviso) => aviso.dismiss()).catch(() => undefined);
    this.aviso = undefined;
  }
}

/** When the session began, in seconds by the server's clock. 0 if that isn't known. */
function inicioDaSessao(): number {
  return Number(lerLocal('tempoSessao')) || 0;
}
