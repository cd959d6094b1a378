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
/** In seconds: enough to send what is nearly done. */
const AVISO_ANTES_DO_FIM = 120;

/**
 * Ends the session when the time that the tenant allows has passed since the log-in, by the server's
 * clock. Without an answer from the back end nothing ends.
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
  /** Until the clock of the session has been started, and after a failure. */
  private semInicio = new EsperaCrescente();
  private aposFalha = new EsperaCrescente();
  /** That the session ends soon. */
  private aviso?: Promise<HTMLIonToastElement>;

  constructor() {
    aoEncerrarSessao(() => this.parar());
  }

  /** Watches the session from now on; whoever starts it again replaces the watch. */
  async iniciarJobTempoSessao(espera = 1500, rota = '/'): Promise<void> {
    this.semInicio = new EsperaCrescente(espera);
    this.aposFalha = new EsperaCrescente();
    await this.vigiar(rota);
  }

  private async vigiar(rota = '/'): Promise<void> {
    clearTimeout(this.repeticao);
    const tempo = await this.medir();
    // Not before the answer: on a return to the app, this may run before `Retorno` knows of it.
    if (this.emSegundoPlano || tempo === 'sem resposta') this.repetir(this.aposFalha);
    else if (tempo === 'sem inicio') this.repetir(this.semInicio);
    else if (tempo) {
      if (tempo.decorrido > tempo.limite) await this.encerrar(rota);
      else this.criarIntervalo(tempo.decorrido, tempo.limite);
    }
  }

  /** One look, for whoever opens a page while nothing watches yet. */
  async verificar(): Promise<void> {
    if (this.intervalo) return;
    const tempo = await this.medir();
    if (typeof tempo === 'object' && tempo.decorrido > tempo.limite) await this.encerrar('/');
  }

  private criarIntervalo(decorrido: number, limite: number): void {
    clearInterval(this.intervalo);
    // By the clock: a phone that saves power skips ticks. But that clock can be set, back or on, so the
    // other one counts too, and the server's has the last word.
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

  /** In seconds; nothing where no limit applies. */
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
      // Another session may have begun meanwhile.
      if (inicioDaSessao() !== inicio) return undefined;
      const [decorrido, limite] = [agora - inicio, Number(data?.timer)];
      // Some write -1 where there is no limit.
      if (!(limite > 0)) return undefined;
      return Number.isNaN(decorrido) ? 'sem resposta' : { decorrido, limite };
    } catch (error) {
      console.warn('O tempo da sessão não pôde ser verificado:', error);
      return 'sem resposta';
    }
  }

  /**
   * The session has run out. However many notice it, the member is told once, and not while already
   * leaving.
   */
  async encerrar(rota = '/login'): Promise<void> {
    if (this.encerramentoService.encerrando) return;
    this.parar();
    const url = this.paginaAtual();
    const cpf = cpfLogado(this.authService.currentUserValue);
    const retomar = this.paginaPedida.paraQuem?.();
    const { pedido } = this.paginaPedida;
    const perdido = this.formulariosAbertos.perderia()
      ? ' O que você estava preenchendo não ficou guardado.'
      : '';
    try {
      await this.encerramentoService.encerrar(rota, FICA_PARA_O_MEMBRO);
      // Whoever was in the middle of something goes on from there, or to the message just tapped.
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

  /** Of a page that is still opening, its address: at a start there is no other yet. */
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
   * The app is in the background of a phone, where it may record a walk: the session doesn't end before the member
   * comes back.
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

/** When the session began, by the server's clock; 0 when that isn't known. */
function inicioDaSessao(): number {
  return Number(lerLocal('tempoSessao')) || 0;
}
