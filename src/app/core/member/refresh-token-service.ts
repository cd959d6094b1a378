import type { HttpErrorResponse } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { ApiService, chaveDe } from '#core/http/api-service';
import { comAcaso } from '#core/http/espera-crescente';
import { recusadoDeVez, tokenRecusado } from '#core/http/interceptor';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { NovaTentativa } from '#core/http/nova-tentativa';
import { AuthService, type RespostaLogin } from '#core/session/auth-service';
import { decodificarToken } from '#core/session/token';
import { type UsuarioLogado, atualizarUsuario } from '#core/session/usuario-logado';
import { comPrazo } from '#core/storage/com-prazo';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { LocalStorageService } from '#core/storage/local-storage-service';
import { digitosCpf } from '#core/text/cpf';
import { AreasAppStoreService } from './areas-app-store-service';

const CAMINHO = 'Login/refresh-token';
const UM_DIA = 86_400_000;
/** In ms. */
const PAUSA = 10_000;
/** In ms. A tab that the browser has put to sleep may never end its renewal. */
const ESPERA_DE_OUTRA_ABA = 15_000;

/** Exchanges the refresh token for a new session token and a fresh record of the member. */
@Service()
export class RefreshTokenService {
  private readonly areasAppStoreService = inject(AreasAppStoreService);
  private readonly authService = inject(AuthService);
  private readonly api = inject(ApiService);
  private readonly networkAvaliableService = inject(NetworkAvaliableService);
  private readonly novaTentativa = inject(NovaTentativa);
  private readonly protegido = inject(LocalStorageService);

  private emCurso?: Promise<RespostaLogin | null>;
  /** The token for which the back end gave no new one. */
  private semSucessor?: string;
  /** By a 403 without words, which may come from a gateway. Then only a call that gets a 401 tells. */
  private talvez = false;
  /** Failures in a row of a back end in trouble. After the second it is left in peace for a moment. */
  private falhas = 0;
  private pausaAte = 0;

  constructor() {
    aoEncerrarSessao(() => {
      this.emCurso = undefined;
      this.semSucessor = undefined;
    });
  }

  /**
   * The back end takes neither token any more, as after a long absence: only a log-in helps. By a 403 it may
   * also keep the member out of one service alone, as long as the session's time lasts.
   */
  acabou(recusa: unknown): boolean {
    const { token } = this.authService.currentUserValue ?? {};
    if (!tokenRecusado(recusa) || !token || token !== this.semSucessor) return false;
    if ((recusa as HttpErrorResponse).status === 401) return true;
    return !this.talvez && this.authService.validaToken(token);
  }

  /**
   * The new answer, else the last one, else nothing; the old token then stays. Whoever asks while a
   * refresh runs waits for the same one. Fails only without network and without a last answer.
   * In an outage each call would bring a refresh along: two that failed answer for those of the next seconds.
   */
  refreshToken(): Promise<RespostaLogin | null> {
    if (performance.now() < this.pausaAte && !this.novaTentativa.emCurso) {
      return this.getRefreshTokenCache();
    }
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
    if (this.networkAvaliableService.checarSeOnline()) {
      return ehDispositivo() ? this.renovarNoBackEnd() : this.renovarNaVez();
    }
    const guardada = await this.getRefreshTokenCache();
    if (guardada && this.entrar(guardada)) return guardada;
    const resposta = await this.pedir();
    this.entrar(resposta);
    return resposta;
  }

  /**
   * The back end may take each refresh token only once: of the browser's tabs one renews, and the others, also
   * one that has slept meanwhile, go on with its new session.
   */
  private async renovarNaVez(): Promise<RespostaLogin | null> {
    const token = this.authService.currentUserValue?.token;
    const passarVez = await pedirVez();
    try {
      if (await this.saiu()) return null;
      const renovada = this.authService.currentUserValue?.token !== token;
      return await (renovada ? this.getRefreshTokenCache() : this.renovarNoBackEnd());
    } finally {
      passarVez?.();
    }
  }

  private async renovarNoBackEnd(): Promise<RespostaLogin | null> {
    const token = this.authService.currentUserValue?.token;
    let talvez = false;
    const resposta = await this.pedir().catch((erro: Partial<HttpErrorResponse>) => {
      // In whatever words it refuses, there is no new token in them.
      if (recusadoDeVez(erro)) return { data: null };
      talvez = erro.status === 403;
      // A broken connection may be the phone's own, and whole a moment later.
      if (erro.status && ++this.falhas > 1) this.pausaAte = performance.now() + comAcaso(PAUSA);
      return null;
    });
    if (resposta) this.falhas = 0;
    if (!resposta?.data?.token) {
      this.semSucessor = resposta || talvez ? token : undefined;
      this.talvez = talvez;
      return this.getRefreshTokenCache();
    }
    // Whoever has left, or come in, meanwhile has no use for it.
    if (!(await this.saiu()) && this.entrar(resposta)) {
      this.authService.relogioAdiantado ||= this.authService.validaToken(resposta.data.token);
      // The next tab finds the new session in the storage, which writes one thing after the other.
      await comPrazo(this.setRefreshTokenCache(resposta)).catch((erro: unknown) =>
        console.error(erro),
      );
    }
    return resposta;
  }

  /** In another tab, which this one may not have noticed yet: it would log the member in again. */
  private async saiu(): Promise<boolean> {
    if (ehDispositivo()) return false;
    try {
      return await comPrazo(this.authService.saiuEmOutraAba());
    } catch (erro) {
      console.error(erro);
      return false;
    }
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
      this.api.emSilencio.enviar<UsuarioLogado | null>(CAMINHO, body, { headers }),
    );
    const { data } = resposta;
    if (!data?.token) return resposta;
    // Whoever asked has been renewed, whether or not the answer says so.
    const renovado = { ...data.usuario, cpf: usuario?.cpf ?? '' };
    const decode = decodificarToken(data.token);
    return { ...resposta, data: { ...data, decode, usuario: renovado } };
  }

  /** Only the member who is logged in is renewed. */
  private entrar({ data }: RespostaLogin): boolean {
    const atual = this.authService.currentUserValue;
    if (!data?.token || !atual?.token) return false;
    const { alterarSenha } = atual;
    if (digitosCpf(data.usuario.cpf) !== digitosCpf(atual.usuario.cpf)) return false;
    const usuario = atualizarUsuario(atual.usuario, data.usuario);
    // Whether the password has to be changed first, the log-in has said.
    this.authService.saveUser({ ...data, alterarSenha, usuario });
    return true;
  }
}

/**
 * Gives what lets the next tab have its turn; nothing when another one takes too long, or where the browser has
 * no locks or forbids them.
 */
function pedirVez(): Promise<(() => void) | undefined> {
  const { locks } = navigator as Partial<Navigator>;
  const espera = new AbortController();
  return new Promise((pronto) => {
    if (!locks) return pronto(undefined);
    setTimeout(() => espera.abort(), ESPERA_DE_OUTRA_ABA);
    locks
      .request(CAMINHO, { signal: espera.signal }, () => new Promise<void>(pronto))
      .catch(() => pronto(undefined));
  });
}

interface Guardado {
  resposta: RespostaLogin;
  /** In ms since 1970. */
  expira: number;
}
