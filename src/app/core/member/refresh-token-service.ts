import type { HttpErrorResponse } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { NEVER, filter, firstValueFrom, race, takeUntil } from 'rxjs';

import { environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { ApiService, chaveDe } from '#core/http/api-service';
import { comAcaso } from '#core/http/espera-crescente';
import { peloApp, recusadoDeVez, tokenRecusado } from '#core/http/interceptor';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { NovaTentativa } from '#core/http/nova-tentativa';
import { TelaDesatualizada } from '#core/http/tela-desatualizada';
import { AuthService, type RespostaLogin } from '#core/session/auth-service';
import { decodificarToken } from '#core/session/token';
import { type UsuarioLogado, atualizarUsuario } from '#core/session/usuario-logado';
import { SemResposta, comPrazo } from '#core/storage/com-prazo';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { LocalStorageService } from '#core/storage/local-storage-service';
import { digitosCpf } from '#core/text/cpf';
import { AreasAppStoreService } from './areas-app-store-service';

const CAMINHO = 'Login/refresh-token';
const UM_DIA = 86_400_000;
/** In ms. After two failures the back end isn't asked again for about this long. */
const PAUSA = 10_000;
/** In ms. All other requests wait for the renewal: without an answer by then, they go on without a new token. */
const PRAZO = 20_000;
/** In ms. A late answer still counts for this long: the back end may take each refresh token only once. */
const VALIDADE = 60_000;
/**
 * In ms. How long a tab leaves the renewal to another one. A tab that the browser has put to sleep may never
 * finish. Longer than `VALIDADE`: the back end may take each refresh token only once.
 */
const ESPERA_DE_OUTRA_ABA = 65_000;

/** Exchanges the refresh token for a new session token and a fresh record of the member. */
@Service()
export class RefreshTokenService {
  private readonly areasAppStoreService = inject(AreasAppStoreService);
  private readonly authService = inject(AuthService);
  private readonly api = inject(ApiService);
  private readonly networkAvaliableService = inject(NetworkAvaliableService);
  private readonly novaTentativa = inject(NovaTentativa);
  private readonly protegido = inject(LocalStorageService);
  private readonly telaDesatualizada = inject(TelaDesatualizada);

  private emCurso?: Promise<RespostaLogin | null>;
  /**
   * How many renewals may still be answered. After `PRAZO` the next request starts another one: the first may
   * hang.
   */
  private aCaminho = 0;
  /** The session token for which the back end gave no new one. */
  private semSucessor?: string;
  /**
   * The back end answered with 403 and no reason, which may also come from a gateway. Then the session only
   * counts as over when another request gets a 401.
   */
  private talvez = false;
  /** How often in a row the back end has failed. After the second time it isn't asked for a moment. */
  private falhas = 0;
  private pausaAte = 0;

  constructor() {
    aoEncerrarSessao(() => {
      this.emCurso = undefined;
      this.semSucessor = undefined;
    });
  }

  /**
   * Whether the session is over, so that only a log-in helps: the back end takes neither the session token nor
   * the refresh token any more, for example after a long absence. With a 403 it may also refuse a single
   * service. So a 403 only counts if the session token has expired too.
   */
  acabou(recusa: unknown): boolean {
    const { token } = this.authService.currentUserValue ?? {};
    if (!tokenRecusado(recusa) || !token || token !== this.semSucessor) return false;
    if ((recusa as HttpErrorResponse).status === 401) return true;
    return !this.talvez && this.authService.validaToken(token);
  }

  /**
   * Gives the back end's new answer, or else the last stored one, or else null. Without a new answer the old
   * token stays. Calls during a renewal get the same answer. Fails only without a network and without a stored
   * answer.
   *
   * In an outage, every request would start a renewal. So after two failures the stored answer serves for the
   * next seconds.
   */
  refreshToken(): Promise<RespostaLogin | null> {
    if (performance.now() < this.pausaAte && !this.novaTentativa.emCurso) {
      return this.getRefreshTokenCache();
    }
    if (!this.emCurso) {
      const pedido = this.aguardar(this.renovar()).finally(() => {
        if (this.emCurso === pedido) this.emCurso = undefined;
      });
      this.emCurso = pedido;
    }
    return this.emCurso;
  }

  /** The session's token for a link or for what is sent, renewed first if it has expired. */
  async tokenValido(): Promise<string | undefined> {
    const token = () => this.authService.currentUserValue?.token;
    if (this.authService.validaToken(token())) await this.refreshToken().catch(() => null);
    return token();
  }

  /** The answer holds both tokens, so it goes to the encrypted storage. */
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

  /**
   * After `PRAZO` the waiting requests go out with the old token, and are refused if it has expired. So when the new
   * token comes late, the page in view loads anew. Not if the old token is still valid: a service has then refused it
   * for a reason of its own, and would do so again, without end.
   */
  private async aguardar(renovacao: Promise<RespostaLogin | null>): Promise<RespostaLogin | null> {
    const token = this.authService.currentUserValue?.token;
    const vencido = this.authService.validaToken(token);
    try {
      return await comPrazo(renovacao, PRAZO);
    } catch (erro) {
      if (!(erro instanceof SemResposta)) throw erro;
      const aoTerminar = () => {
        const atual = this.authService.currentUserValue?.token;
        if (vencido && atual && atual !== token) this.telaDesatualizada.avisar();
      };
      renovacao.then(aoTerminar, aoTerminar);
      return this.getRefreshTokenCache();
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
   * For browsers. The back end may take each refresh token only once: so only one tab renews the session. The
   * other tabs take over the new session, even a tab that was asleep during the renewal.
   *
   * If the other tab has taken long and got no answer, this tab goes on without a new token, too. Renewing now
   * would outlast the wait of a third tab, which would then send the same refresh token.
   *
   * A tab keeps its turn until its renewal has ended, even though its requests have long gone on. If the next
   * request starts another renewal, this needs no turn of its own.
   */
  private async renovarNaVez(): Promise<RespostaLogin | null> {
    const token = this.authService.currentUserValue?.token;
    const inicio = performance.now();
    const passarVez = this.aCaminho ? undefined : await pedirVez();
    const emVao = passarVez && performance.now() - inicio > ESPERA_DE_OUTRA_ABA - VALIDADE;
    try {
      if (await this.saiu()) return null;
      const renovada = this.authService.currentUserValue?.token !== token;
      return await (renovada || emVao ? this.getRefreshTokenCache() : this.renovarNoBackEnd());
    } finally {
      passarVez?.();
    }
  }

  private async renovarNoBackEnd(): Promise<RespostaLogin | null> {
    const token = this.authService.currentUserValue?.token;
    let talvez = false;
    const resposta = await this.pedir().catch((erro: Partial<HttpErrorResponse>) => {
      // The back end refuses: whatever the form of its answer, there is no new token.
      if (recusadoDeVez(erro)) return { data: null };
      talvez = erro.status === 403;
      // Without a status the connection broke. That may be the phone's own trouble, and over in a moment: don't
      // count it.
      if (erro.status && ++this.falhas > 1) this.pausaAte = performance.now() + comAcaso(PAUSA);
      return null;
    });
    if (resposta) this.falhas = 0;
    if (!resposta?.data?.token) {
      // While another renewal may still be answered, a refusal doesn't end the session: the back end may only have
      // refused to take the refresh token twice.
      this.semSucessor = (resposta || talvez) && !this.aCaminho ? token : undefined;
      this.talvez = talvez;
      return this.getRefreshTokenCache();
    }
    // If the member has logged in again in another tab, `saiu` has taken over that session: it must stay.
    const vale = !(await this.saiu()) && this.authService.currentUserValue?.token === token;
    if (vale && this.entrar(resposta)) {
      this.authService.relogioAdiantado ||= this.authService.validaToken(resposta.data.token);
      // The next tab reads the new session from storage, so wait until it is written. Storage writes in order:
      // the record of the member is then there too.
      await comPrazo(this.setRefreshTokenCache(resposta)).catch((erro: unknown) =>
        console.error(erro),
      );
    }
    return resposta;
  }

  /**
   * Whether the member has logged out in another tab. This tab may not have noticed yet, and would log them in
   * again.
   */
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
    const { token, usuario } = this.authService.currentUserValue ?? {};
    const { areas } = this.areasAppStoreService.getSnapshot();
    const body = {
      token: usuario?.refreshToken,
      cpf: digitosCpf(usuario?.cpf),
      ...(areas && { areasInternaApp: areas }),
    };
    const headers = { tenant: environment.tenant };
    const pedido = this.api.emSilencio.enviar<UsuarioLogado | null>(CAMINHO, body, {
      headers,
      context: peloApp(),
    });
    // The member has logged out, and perhaps in again, or another renewal was faster: an old session must not
    // replace the new one.
    const outraSessao = this.authService.currentUser.pipe(
      filter((atual) => atual?.token !== token),
    );
    this.aCaminho++;
    // `race` also ends a request that hangs: browsers have only a few connections to a server, and would send
    // nothing else. `timeout` would fire after a pause of the app, before an answer that is already there is read.
    const limite = comPrazo(firstValueFrom(NEVER), VALIDADE);
    const resposta = await firstValueFrom(
      race(limite, pedido).pipe(takeUntil(outraSessao)),
    ).finally(() => this.aCaminho--);
    const { data } = resposta;
    if (!data?.token) return resposta;
    // The new session belongs to the member who asked for it, even if the answer doesn't name them.
    const renovado = { ...data.usuario, cpf: usuario?.cpf ?? '' };
    const decode = decodificarToken(data.token);
    return { ...resposta, data: { ...data, decode, usuario: renovado } };
  }

  /** Takes over the new session, but only if the same member is still logged in. Says whether it did. */
  private entrar({ data }: RespostaLogin): boolean {
    const atual = this.authService.currentUserValue;
    if (!data?.token || !atual?.token) return false;
    const { alterarSenha } = atual;
    if (digitosCpf(data.usuario.cpf) !== digitosCpf(atual.usuario.cpf)) return false;
    const usuario = atualizarUsuario(atual.usuario, data.usuario);
    // Keep what the log-in said about an expired password: a renewal doesn't tell.
    this.authService.saveUser({ ...data, alterarSenha, usuario });
    return true;
  }
}

/**
 * Waits until no other tab renews the session. Gives a function that lets the next tab begin. Gives undefined
 * when another tab takes too long, or when the browser has no locks or forbids them.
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
