import { Service, inject } from '@angular/core';
import { firstValueFrom, map } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService, chaveDe } from '#core/http/api-service';
import { recusadoDeVez } from '#core/http/interceptor';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { AuthService, type RespostaLogin } from '#core/session/auth-service';
import { decodificarToken } from '#core/session/token';
import type { UsuarioLogado } from '#core/session/usuario-logado';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { LocalStorageService } from '#core/storage/local-storage-service';
import { digitosCpf } from '#core/text/cpf';
import { AreasAppStoreService } from './areas-app-store-service';

const CAMINHO = 'Login/refresh-token';
const UM_DIA = 86_400_000;

/** Exchanges the refresh token for a new session token and a fresh record of the member. */
@Service()
export class RefreshTokenService {
  private readonly areasAppStoreService = inject(AreasAppStoreService);
  private readonly authService = inject(AuthService);
  private readonly api = inject(ApiService);
  private readonly networkAvaliableService = inject(NetworkAvaliableService);
  private readonly protegido = inject(LocalStorageService);

  private emCurso?: Promise<RespostaLogin | null>;
  /**
   * The back end takes the refresh token no more, as after a long absence: only a log-in helps. Whatever it
   * answers then, there is no new token in it.
   */
  recusado = false;

  constructor() {
    aoEncerrarSessao(() => {
      this.emCurso = undefined;
      this.recusado = false;
    });
  }

  /**
   * The new answer, else the last one, else nothing; the old token then stays. Whoever asks while a
   * refresh runs waits for the same one. Fails only without network and without a last answer.
   */
  refreshToken(): Promise<RespostaLogin | null> {
    if (!this.emCurso) {
      const pedido = this.renovar().finally(() => {
        if (this.emCurso === pedido) this.emCurso = undefined;
      });
      this.emCurso = pedido;
    }
    return this.emCurso;
  }

  /** The answer holds both tokens, and so lies in the encrypted storage. */
  setRefreshTokenCache(resposta: RespostaLogin): Promise<void> {
    const guardado = { resposta, expira: Date.now() + UM_DIA };
    return this.protegido.setItem(chaveDe(CAMINHO), JSON.stringify(guardado));
  }

  async getRefreshTokenCache(): Promise<RespostaLogin | null> {
    try {
      const texto = await this.protegido.getItem(chaveDe(CAMINHO));
      const { resposta, expira } = JSON.parse(texto ?? '{}') as Partial<Guardado>;
      if (resposta && expira && expira > Date.now()) return resposta;
      throw new Error('não há resposta guardada');
    } catch (erro) {
      console.warn(`cache expirado para :${chaveDe(CAMINHO)}erro: ${erro}`);
      return null;
    }
  }

  private async renovar(): Promise<RespostaLogin | null> {
    this.recusado = false;
    if (this.networkAvaliableService.checarSeOnline()) {
      const resposta = await this.pedir().catch((erro: unknown) => {
        this.recusado = recusadoDeVez(erro);
        return null;
      });
      if (!resposta?.data?.token) {
        this.recusado ||= !!resposta;
        return this.getRefreshTokenCache();
      }
      // Whoever has left, or come in, meanwhile has no use for it.
      if (this.entrar(resposta)) {
        this.authService.relogioAdiantado ||= this.authService.validaToken(resposta.data.token);
        this.setRefreshTokenCache(resposta).catch((erro: unknown) => console.error(erro));
      }
      return resposta;
    }
    const guardada = await this.getRefreshTokenCache();
    if (guardada && this.entrar(guardada)) return guardada;
    const resposta = await this.pedir();
    this.entrar(resposta);
    return resposta;
  }

  private async pedir(): Promise<RespostaLogin> {
    const { usuario } = this.authService.currentUserValue ?? {};
    const { areas } = this.areasAppStoreService.getSnapshot();
    const body = {
      token: usuario?.refreshToken,
      cpf: digitosCpf(usuario?.cpf),
      ...(areas && { areasInternaApp: areas }),
    };
    const headers = { tenant: environment.tenant };
    const resposta = await firstValueFrom(
      this.api.emSilencio
        .enviar<UsuarioLogado | null>(CAMINHO, body, { headers })
        .pipe(map((corpo: RespostaLogin | null) => corpo ?? { data: null })),
    );
    const { data } = resposta;
    return data?.token
      ? { ...resposta, data: { ...data, decode: decodificarToken(data.token) } }
      : resposta;
  }

  /** Only the member who is logged in is renewed. */
  private entrar({ data }: RespostaLogin): boolean {
    const atual = this.authService.currentUserValue;
    if (!data?.token || !atual?.token) return false;
    const { alterarSenha, usuario } = atual;
    const { cpf } = usuario;
    if (digitosCpf(data.usuario.cpf) !== digitosCpf(cpf)) return false;
    // Written as before: what is kept for the member is found by it. Whether the password has to be
    // changed first, the log-in has said.
    this.authService.saveUser({ ...data, alterarSenha, usuario: { ...data.usuario, cpf } });
    return true;
  }
}

interface Guardado {
  resposta: RespostaLogin;
  /** In ms since 1970. */
  expira: number;
}
