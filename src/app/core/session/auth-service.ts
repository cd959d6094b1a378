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
import { EventLoggerService } from '#core/device/event-logger-service';
import type { ApiResponse } from '#core/http/api-response';
import type { Resposta } from '#core/http/api-service';
import { CONFIGURACAO_DA_CONTINGENCIA } from '#core/http/contigencia-storage-service';
import { aceitarComAviso, escritaAceita } from '#core/http/desfecho';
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
/** Belong to the phone, not to the member. */
const FICAM_NO_APARELHO = ['iccid', CONFIGURACAO_DO_LOGIN, CONFIGURACAO_DA_CONTINGENCIA];
/** In the keys of what the app has noted before the log-in: the version, and which slides were seen. */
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
  /** The session lies in the storage: when it is there no more, another tab has ended it. */
  private guardada = false;
  private readonly saida = this.usuario.pipe(filter((usuario) => !usuario?.token));
  /** Who was logged in when the app was last used, as soon as that is known. */
  currentUserPromisse = this.lerUsuario();
  /** By the phone's clock even a new token has run out: the back end knows better. */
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
      .enviar<UsuarioLogado | null>('Login', body, { headers })
      .pipe(this.aoGuardar((resposta) => this.tratarRetornoUsuario(resposta)));
  }

  /** With the token that the fingerprint has signed. */
  loginComBiometria(cpf: string, token: string): Observable<RespostaLogin> {
    return this.api
      .consultar<UsuarioLogado | null>(caminhos.loginBiometria, { cpf: digitosCpf(cpf), token })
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

  /** Whoever had to do so before anything else is free to go on. */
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

  /** Whoever the answer logs in becomes the current user; what belongs to that follows by itself. */
  tratarRetornoUsuario(resposta: RespostaLogin): RespostaLogin {
    const completa = this.entrar(resposta);
    if (completa.data?.token) {
      this.eventLoggerService.logLogin();
      this.setTimerSessao();
      this.guardarConfiguracao(this.configuracaoService.getConfiguracaoUsuario());
    }
    return completa;
  }

  /** Stores the record, so that it is still there after a start, and makes it the current user. */
  saveUser(usuario: UsuarioLogado): void {
    this.usuario.next(usuario);
    this.currentUserPromisse = Promise.resolve(usuario);
    // A password typed at the sign-up stays in memory.
    const guardado = { ...usuario, usuario: { ...usuario.usuario, senha: undefined } };
    this.gravacao = this.protegido
      .setItem(CHAVE, JSON.stringify(guardado))
      .then(() => void (this.guardada = true))
      // Still logged in, but not after the next start.
      .catch((error: unknown) => console.error('A sessão não pôde ser guardada:', error));
  }

  /**
   * What sign-up and recovery know so far is kept in memory only, and gets nothing of a session that
   * somebody else has left open.
   */
  setUsuarioValues(usuario: Usuario): void {
    const atual = this.usuario.value;
    if (atual?.token && mesmoCpf(atual.usuario.cpf, usuario.cpf)) {
      this.saveUser({ ...atual, usuario: { ...atual.usuario, ...usuario } });
    } else {
      this.usuario.next({ usuario });
    }
  }

  /** Says whether the token has to be renewed: one that names no end never expires. */
  validaToken(token: string | undefined): boolean {
    const exp = decodificarToken(token)?.exp;
    return !this.relogioAdiantado && exp !== undefined && exp * 1000 <= Date.now();
  }

  /** The session's time counts from now, by the server's clock, where the tenant limits it. */
  setTimerSessao(): void {
    void this.iniciarTempoSessao().catch((error: unknown) => console.error(error));
  }

  /**
   * Only without a network it fails, and the member stays: the phone has their cards then, and lets nobody log
   * in. With one it holds from the first step on: whoever opens the app next finds no session, even if it is
   * closed while servers are told. What can't be told to them keeps nobody in.
   */
  async logout(): Promise<void> {
    // A phone that says so may be wrong.
    if (!this.rede.checarSeOnline()) await comPrazo(this.getConfiguracaoKeycloak(), 10_000);

    await comPrazo(this.protegido.trancar()).catch((error: unknown) => console.error(error));
    this.guardada = false;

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
   * Whether another tab of the browser has logged this member out, or somebody else in. A session that
   * this very member has begun or renewed there goes on here, too: the back end may have ended the old one.
   */
  async saiuEmOutraAba(): Promise<boolean> {
    const atual = this.usuario.value;
    const cpf = cpfLogado(atual);
    if (cpf === undefined || !this.guardada) return false;
    const guardado = await this.lerGuardado();
    if (cpf !== cpfLogado(guardado)) return true;
    // Full storage has kept the one before.
    const maisVelha = fimDe(guardado) < fimDe(atual);
    if (guardado?.token !== atual?.token && !maisVelha && this.usuario.value === atual) {
      this.usuario.next(guardado);
      this.currentUserPromisse = Promise.resolve(guardado);
    }
    return false;
  }

  async obterInformacaoDispositivo(origem = ''): Promise<InformacaoDispositivo> {
    const { obterInformacaoDispositivo } = await import('./informacao-dispositivo');
    return obterInformacaoDispositivo(this.injector, origem);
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
      // Whoever is logged in has an account, whatever else the answer says.
      aceitarComAviso((sessao) => sessao?.token),
      this.aoGuardar((resposta) => this.entrar(resposta)),
    );
  }

  /** Whoever is told of the log-in may close the app at once, and is still logged in. */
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
   * Whoever is still logged in here, in another tab too, leaves before somebody else comes in. Where nobody is
   * known, a session may have ended without a log-out, as by a crash: what it has left goes, too.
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
    this.saveUser(data);
    return { ...resposta, data };
  }

  /** With the appointments' configuration, which everybody needs who has just come in. */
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
      // Slow storage may answer to a second try, and spares the member a log-in.
      const guardado = await this.lerGuardado().catch(() => this.lerGuardado());
      // Somebody may have logged in meanwhile.
      if (guardado && !this.usuario.value) {
        this.guardada = true;
        this.usuario.next(guardado);
      }
    } catch (error) {
      console.error('A sessão guardada não pôde ser lida:', error);
    }
    return this.usuario.value;
  }

  private async lerGuardado(): Promise<UsuarioLogado | null> {
    const texto = await this.protegido.getItem(CHAVE);
    const guardado = texto ? (JSON.parse(texto) as Partial<UsuarioLogado>) : null;
    return guardado?.token && guardado.usuario ? (guardado as UsuarioLogado) : null;
  }
}

/** When the session's token runs out, in seconds since 1970. */
function fimDe(sessao: UsuarioLogado | null): number {
  return decodificarToken(sessao?.token)?.exp ?? Infinity;
}

/** Whether two CPFs are the same, however they are written. */
function mesmoCpf(um: string, outro: string): boolean {
  return digitosCpf(um) === digitosCpf(outro);
}
