import { HttpContext } from '@angular/common/http';
import { InjectionToken, Injector, Service, inject } from '@angular/core';
import {
  BehaviorSubject,
  type Observable,
  type OperatorFunction,
  concatMap,
  filter,
  firstValueFrom,
  takeUntil,
  tap,
} from 'rxjs';

import { caminhos } from '#core/config/caminhos';
import { environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { ApiResponse } from '#core/http/api-response';
import type { Resposta } from '#core/http/api-service';
import { CONFIGURACAO_DA_CONTINGENCIA } from '#core/http/contigencia-storage-service';
import { aceitarComAviso, escritaAceita } from '#core/http/desfecho';
import { PRAZO_DO_PEDIDO } from '#core/http/interceptor';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import type { CadastroSenha } from '#core/models/cadastro-senha';
import type { ConfiguracaoUsuario } from '#core/models/configuracao-usuario';
import { ConfigStore } from '#core/settings/config-store';
import { CONFIGURACAO_DO_LOGIN, ConfiguracaoService } from '#core/settings/configuracao-service';
import { comPrazo } from '#core/storage/com-prazo';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { gravarLocal, limparLocal } from '#core/storage/local-json';
import { LocalStorageService } from '#core/storage/local-storage-service';
import { digitosCpf } from '#core/text/cpf';
import type { Cadastro, Credenciais } from './conta';
import type { InformacaoDispositivo } from './informacao-dispositivo';
import { FICA_PARA_O_MEMBRO, LimpezaService } from './limpeza-service';
import { OperacoesDaConta } from './operacoes-da-conta';
import { decodificarToken } from './token';
import { type Usuario, type UsuarioLogado, cpfLogado } from './usuario-logado';

export interface ConfiguracaoKeycloak {
  habilitarKeycloak: boolean;
  realmKeycloak?: string;
  clientIdKeycloak?: string;
}

/** Ends the member's session at the single-sign-on server. */
export const LOGOUT_SSO = new InjectionToken<(sso: ConfiguracaoKeycloak) => Promise<void>>(
  'LOGOUT_SSO',
  { factory: () => () => Promise.resolve() },
);

export type RespostaLogin = ApiResponse<UsuarioLogado | null>;

const CHAVE = 'currentUser';
/** In ms. Members can do nothing else while they log in: without an answer by then, they may try again. */
const PRAZO_DO_LOGIN = 30_000;
/** The keys in local storage that belong to the phone, not to the member. */
const FICAM_NO_APARELHO = ['iccid', CONFIGURACAO_DO_LOGIN, CONFIGURACAO_DA_CONTINGENCIA];
/**
 * Words in the keys of values that the app stores before the log-in: its version, and which slides were seen.
 */
const FICAM_AO_ENTRAR = ['VersaoApp', 'PRIMEIRO_ACESSO_CHAVE'];

/** Who is logged in, and how a session begins and ends. */
@Service()
export class AuthService extends OperacoesDaConta {
  private readonly protegido = inject(LocalStorageService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly configStore = inject(ConfigStore);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly injector = inject(Injector);
  private readonly rede = inject(NetworkAvaliableService);
  readonly logoutSSO = inject(LOGOUT_SSO);

  private readonly usuario = new BehaviorSubject<UsuarioLogado | null>(null);
  readonly currentUser = this.usuario.asObservable();
  private gravacao = Promise.resolve();
  /**
   * The token of the session that this tab has last stored or read from storage. If another one is stored, or
   * none, another tab has renewed or ended the session.
   */
  private guardada?: string;
  private readonly saida = this.usuario.pipe(filter((usuario) => !usuario?.token));
  /** The member of the stored session, as soon as it has been read. */
  currentUserPromisse = this.lerUsuario();
  /**
   * Set when even a new token has expired by the phone's clock. That clock is ahead, so only the back end can
   * tell.
   */
  relogioAdiantado = false;

  get currentUserValue(): UsuarioLogado | null {
    return this.usuario.value;
  }

  login({
    cpf = null,
    crm = null,
    matricula = null,
    senha,
    tipoCredencial,
    hideError = false,
    tipoAutenticacao = 1,
    token,
  }: Credenciais): Observable<RespostaLogin> {
    const { tenant } = environment;
    const body = {
      cpf: tipoCredencial === 1 ? digitosCpf(cpf) : null,
      crm,
      matricula,
      tipoCredencial,
      senha,
      tipoAutenticacao,
      tenant,
    };
    const headers: Record<string, string> = token
      ? { Authorization: `Bearer ${token}`, tenant }
      : { tenant, hideError: String(hideError) };
    return this.api
      .enviar<UsuarioLogado | null>('Login', body, { headers, context: comPrazoDoLogin() })
      .pipe(this.aoGuardar((resposta) => this.tratarRetornoUsuario(resposta)));
  }

  /**
   * `token` is signed with the key that the phone gives out after it has recognised the member's fingerprint.
   */
  loginComBiometria(cpf: string, token: string): Observable<RespostaLogin> {
    const credencial = { cpf: digitosCpf(cpf), token };
    return this.api
      .consultar<UsuarioLogado | null>(caminhos.loginBiometria, credencial, {
        context: comPrazoDoLogin(),
      })
      .pipe(this.aoGuardar((resposta) => this.tratarRetornoUsuario(resposta)));
  }

  register(cadastro: Cadastro): Observable<RespostaLogin> {
    cadastro.cpf = digitosCpf(cadastro.cpf);
    cadastro.telefone = cadastro.telefone.replace(/[.()\s-]/g, '');
    return this.cadastrar('Login/cadastro', cadastro).pipe(
      tap(({ data }) => {
        if (!data?.token) return;
        this.eventLoggerService.logSingUp();
        this.setTimerSessao();
        this.guardarConfiguracao(
          this.configuracaoService.createConfiguracao(data.decode?.id ?? ''),
        );
      }),
    );
  }

  confirmRegister(cadastro: CadastroSenha): Observable<RespostaLogin> {
    cadastro.cpf = digitosCpf(cadastro.cpf);
    return this.cadastrar('Login/confirmar-cadastro', cadastro).pipe(
      tap(({ data }) => {
        if (data?.token)
          this.guardarConfiguracao(this.configuracaoService.getConfiguracaoUsuario());
      }),
    );
  }

  /** A member who had to change the password before anything else can then go on. */
  override changePassword(
    ...troca: Parameters<OperacoesDaConta['changePassword']>
  ): ReturnType<OperacoesDaConta['changePassword']> {
    return super.changePassword(...troca).pipe(
      tap((resposta) => {
        const atual = this.usuario.value;
        if (atual?.alterarSenha && escritaAceita(resposta))
          this.saveUser({ ...atual, alterarSenha: false });
      }),
    );
  }

  /**
   * Logs the member in with this answer. Also starts the session's clock and loads the member's configuration.
   */
  tratarRetornoUsuario(resposta: RespostaLogin): RespostaLogin {
    const completa = this.entrar(resposta);
    if (completa.data?.token) {
      this.eventLoggerService.logLogin();
      this.setTimerSessao();
      this.guardarConfiguracao(this.configuracaoService.getConfiguracaoUsuario());
    }
    return completa;
  }

  /** Makes this record the current user. It is also stored, for the next start of the app. */
  saveUser(usuario: UsuarioLogado): void {
    this.usuario.next(usuario);
    this.currentUserPromisse = Promise.resolve(usuario);
    // Don't store a password that was typed at the sign-up.
    const guardado = { ...usuario, usuario: { ...usuario.usuario, senha: undefined } };
    // In a browser another tab may have renewed the session or logged the member out: don't bring the old session
    // back. A phone has no other tabs. There, writing the session anew mends one that could not be read.
    const soTrocar = this.guardada && !ehDispositivo();
    const podeTrocar = (texto?: string) => !soTrocar || lerSessao(texto)?.token === this.guardada;
    this.gravacao = this.protegido
      .setItem(CHAVE, JSON.stringify(guardado), podeTrocar)
      .then(() => void (this.guardada = usuario.token))
      // The member is still logged in, but no longer after the next start of the app.
      .catch((error: unknown) => console.error('A sessão não pôde ser guardada:', error));
  }

  /**
   * For the data that sign-up and recovery have so far: they stay in memory only. They are not mixed with the
   * session of another member who is still logged in.
   */
  setUsuarioValues(usuario: Usuario): void {
    const atual = this.usuario.value;
    if (atual?.token && mesmoCpf(atual.usuario.cpf, usuario.cpf)) {
      this.saveUser({ ...atual, usuario: { ...atual.usuario, ...usuario } });
    } else {
      this.usuario.next({ usuario });
    }
  }

  /** Whether the token has expired and must be renewed. A token without an end never expires. */
  validaToken(token: string | undefined): boolean {
    const exp = decodificarToken(token)?.exp;
    return !this.relogioAdiantado && exp !== undefined && exp * 1000 <= Date.now();
  }

  /** Starts the session's clock by the server's time, if the tenant limits the session. */
  setTimerSessao(): void {
    void this.iniciarTempoSessao().catch((error: unknown) => console.error(error));
  }

  /**
   * Fails only without a network, and the member then stays logged in: the phone still has their cards, and
   * they could not log in again.
   *
   * With a network the log-out holds from the first step on: even if the app is closed while servers are being
   * told, the next start finds no session. A server that can't be told doesn't stop the log-out.
   */
  async logout(): Promise<void> {
    // The phone may wrongly report that it is offline. So try a request: if that fails, the log-out fails.
    if (!this.rede.checarSeOnline()) await comPrazo(this.getConfiguracaoKeycloak(), 10_000);

    await comPrazo(this.protegido.trancar()).catch((error: unknown) => console.error(error));
    this.guardada = undefined;

    if (this.fimDeSessao.comPendencias) await this.fimDeSessao.enviarPendencias();
    try {
      const sso = await comPrazo(this.getConfiguracaoKeycloak(), 10_000);
      if (sso?.habilitarKeycloak) await this.logoutSSO(sso);
    } catch (error) {
      console.error('Falha ao fazer logout', error);
    }

    limparLocal(FICAM_NO_APARELHO);
    this.usuario.next(null);
    this.currentUserPromisse = Promise.resolve(null);
    this.esquecerCadastro();
    this.fimDeSessao.encerrar();
  }

  /**
   * Whether the member has logged out in another tab of the browser, or another member has logged in there. If
   * the same member has logged in again there, or renewed the session, this tab takes over the new session: the
   * back end may have ended the old one.
   */
  async saiuEmOutraAba(): Promise<boolean> {
    const atual = this.usuario.value;
    const cpf = cpfLogado(atual);
    if (cpf === undefined || !this.guardada) return false;
    const guardado = await this.lerGuardado();
    if (cpf !== cpfLogado(guardado)) return true;
    if (this.usuario.value !== atual) return false;
    this.guardada = guardado?.token;
    // The stored session is older than this one if storage was too full for the new one.
    const maisVelha = fimDe(guardado) < fimDe(atual);
    if (guardado?.token !== atual?.token && !maisVelha) {
      this.usuario.next(guardado);
      this.currentUserPromisse = Promise.resolve(guardado);
    }
    return false;
  }

  /**
   * Finding the phone's position may take half a minute. If the session ends first, the promise never settles:
   * what the member was about to send must not go out in the next one's name.
   */
  obterInformacaoDispositivo(origem = ''): Promise<InformacaoDispositivo> {
    return this.fimDeSessao.nestaSessao(
      import('./informacao-dispositivo').then((m) =>
        m.obterInformacaoDispositivo(this.injector, origem),
      ),
    );
  }

  async getConfiguracaoKeycloak(): Promise<ConfiguracaoKeycloak | null> {
    const { data } = await firstValueFrom(
      this.api.emSilencio.ler<ConfiguracaoKeycloak | null>(caminhos.configuracaoSso),
    );
    return data;
  }

  tratarConfiguracaoAgendamento(): void {
    this.configuracaoService
      .getConfiguracaoAgendamento()
      .pipe(takeUntil(this.saida))
      .subscribe({
        next: ({ data }) => this.configStore.setConfigAgendamentoConsulta(data),
        error: (error: unknown) => console.error(error),
      });
  }

  private cadastrar(caminho: string, cadastro: object): Observable<RespostaLogin> {
    const headers = { tenant: environment.tenant };
    return this.api.enviar<UsuarioLogado | null>(caminho, cadastro, { headers }).pipe(
      // If the answer brings a session, the member has an account, whatever else the answer says.
      aceitarComAviso((sessao) => sessao?.token),
      this.aoGuardar((resposta) => this.entrar(resposta)),
    );
  }

  /**
   * Passes the answer on only after the session was stored. So the member may close the app at once, and is
   * still logged in.
   */
  private aoGuardar(
    tratar: (resposta: RespostaLogin) => RespostaLogin,
  ): OperatorFunction<RespostaLogin, RespostaLogin> {
    return concatMap(async (resposta) => {
      if (resposta.data?.token) await this.despedirAnterior(resposta.data.usuario);
      const tratada = tratar(resposta);
      await this.gravacao;
      return tratada;
    });
  }

  /**
   * Logs out a member who is still logged in, also in another tab, before another one comes in. If nobody is,
   * the last session may have ended without a log-out, for example by a crash: then its data are removed.
   */
  private async despedirAnterior(novo: Usuario): Promise<void> {
    const anterior =
      cpfLogado(this.usuario.value) ?? cpfLogado(await this.lerGuardado().catch(() => null));
    if (anterior && mesmoCpf(anterior, novo.cpf)) return;
    if (anterior) {
      const { EncerramentoService } = await import('./encerramento-service');
      return this.injector.get(EncerramentoService).sair();
    }
    limparLocal(FICAM_NO_APARELHO);
    this.configStore.clearConfig();
    await this.injector.get(LimpezaService).limpar([...FICA_PARA_O_MEMBRO, ...FICAM_AO_ENTRAR]);
  }

  private entrar(resposta: RespostaLogin): RespostaLogin {
    if (!resposta.data?.token) return resposta;
    const data = { ...resposta.data, decode: decodificarToken(resposta.data.token) };
    this.esquecerCadastro();
    // Store the new session, whatever has become of the last one.
    this.guardada = undefined;
    this.saveUser(data);
    return { ...resposta, data };
  }

  /** Also loads the configuration for appointments, which is needed after each log-in. */
  private guardarConfiguracao(pedido: Resposta<ConfiguracaoUsuario>): void {
    pedido.pipe(takeUntil(this.saida)).subscribe({
      next: ({ data }) => {
        if (!data) return;
        const semFoto = !data.fotoPerfil || data.fotoPerfil === 'null';
        const fotoPerfil = semFoto ? 'assets/icon/user.svg' : data.fotoPerfil;
        this.configStore.setConfigUsuario({ ...data, fotoPerfil });
      },
      error: (error: unknown) => console.error(error),
    });
    this.tratarConfiguracaoAgendamento();
  }

  private async iniciarTempoSessao(): Promise<void> {
    const { idTenant } = environment;
    const chaves = await firstValueFrom(
      this.configuracaoService.obterConfiguracaoApp(true, { idTenant }).pipe(takeUntil(this.saida)),
      { defaultValue: null },
    );
    const limitado = chaves?.data?.find(({ chave }) => chave === 'habilitarTempoSessao');
    if (limitado?.valor !== 'true') return;
    const inicio = await firstValueFrom(this.configuracaoService.getTimestamp());
    if (this.currentUserValue?.token) gravarLocal('tempoSessao', inicio);
  }

  private async lerUsuario(): Promise<UsuarioLogado | null> {
    try {
      // Slow storage may answer at the second try. That spares the member a log-in.
      const guardado = await this.lerGuardado().catch(() => this.lerGuardado());
      // A member may have logged in while storage was being read.
      if (guardado && !this.usuario.value) {
        this.guardada = guardado.token;
        this.usuario.next(guardado);
      }
    } catch (error) {
      console.error('A sessão guardada não pôde ser lida:', error);
    }
    return this.usuario.value;
  }

  private async lerGuardado(): Promise<UsuarioLogado | null> {
    return lerSessao(await this.protegido.getItem(CHAVE));
  }
}

function lerSessao(texto?: string | null): UsuarioLogado | null {
  const guardado = texto ? (JSON.parse(texto) as Partial<UsuarioLogado>) : null;
  return guardado?.token && guardado.usuario ? (guardado as UsuarioLogado) : null;
}

function comPrazoDoLogin(): HttpContext {
  return new HttpContext().set(PRAZO_DO_PEDIDO, PRAZO_DO_LOGIN);
}

/** When the session's token expires, in seconds since 1970. */
function fimDe(sessao: UsuarioLogado | null): number {
  return decodificarToken(sessao?.token)?.exp ?? Infinity;
}

/** Whether two CPFs are the same, however they are written. */
function mesmoCpf(um: string, outro: string): boolean {
  return digitosCpf(um) === digitosCpf(outro);
}
