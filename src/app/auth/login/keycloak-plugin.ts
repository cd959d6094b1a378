import { environment } from '#core/config/environment';
import { lerEndereco } from '#core/text/ler-endereco';
import { base64Url } from './base64url';

export interface ParametrosKeycloak {
  /** With "android" the server returns to the app by an app link, otherwise from the in-app browser. */
  platform: string;
  realmKeycloak: string;
  clientIdKeycloak: string;
}

export interface ClienteKeycloak {
  url: string;
  realm: string;
  clientId: string;
  responseMode: 'query';
  redirectUri: string;
  navegador: 'sistema' | 'interno';
}

/** Opens `url`, and returns the URL by which the server comes back to `volta`. */
export type IrAoServidor = (
  url: string,
  volta: string,
  navegador: ClienteKeycloak['navegador'],
) => Promise<string>;

interface Tokens {
  access_token: string;
  id_token?: string;
}

/**
 * The member's session at the single-sign-on server, by the standard authorization code flow with PKCE: the
 * browser brings a code, which only the app that asked for it can exchange for tokens.
 */
export class KeycloakPlugin {
  private static instancia?: Promise<KeycloakPlugin>;

  private readonly cliente: ClienteKeycloak;
  private readonly irAoServidor: IrAoServidor;
  private tokens?: Tokens;

  private constructor(cliente: ClienteKeycloak, irAoServidor: IrAoServidor) {
    this.cliente = cliente;
    this.irAoServidor = irAoServidor;
  }

  /** Returns one instance until the app is closed, also when later calls have other parameters. */
  static getInstance(
    parametros: ParametrosKeycloak,
    irAoServidor: IrAoServidor,
  ): Promise<KeycloakPlugin> {
    this.instancia ??= this.iniciar(parametros, irAoServidor).catch((erro: unknown) => {
      this.instancia = undefined;
      throw erro;
    });
    return this.instancia;
  }

  static generateKeycloakParameters(parametros: ParametrosKeycloak): ClienteKeycloak {
    const { platform, realmKeycloak: realm, clientIdKeycloak: clientId } = parametros;
    const url = environment.api_url_keycloak;
    return {
      url,
      realm,
      clientId,
      responseMode: 'query',
      redirectUri: this.generateKeycloakRedirectUri(platform, realm, url),
      navegador: platform === 'android' ? 'sistema' : 'interno',
    };
  }

  static generateKeycloakRedirectUri(platform: string, realm: string, url: string): string {
    const caminho = `${url.replace(/^https:\/\//, '')}/realms/${realm}/protocol/openid-connect/auth`;
    return platform === 'android'
      ? `android-app://${environment.app_id}/https/${caminho}`
      : `${environment.app_id}://${caminho}`;
  }

  private static async iniciar(
    parametros: ParametrosKeycloak,
    irAoServidor: IrAoServidor,
  ): Promise<KeycloakPlugin> {
    const cliente = this.generateKeycloakParameters(parametros);
    if (!lerEndereco(cliente.url)) throw new Error('O servidor de acesso não está configurado');
    return new KeycloakPlugin(cliente, irAoServidor);
  }

  getToken(): string | undefined {
    return this.tokens?.access_token;
  }

  async login(): Promise<boolean> {
    const { clientId, redirectUri, responseMode } = this.cliente;
    const segredo = aleatorio();
    const resumo = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(segredo));
    const volta = await this.visitar('auth', {
      client_id: clientId,
      redirect_uri: redirectUri,
      response_mode: responseMode,
      response_type: 'code',
      scope: 'openid',
      code_challenge: base64Url(new Uint8Array(resumo)),
      code_challenge_method: 'S256',
    });
    const code = volta.get('code');
    if (code) this.tokens = await this.trocar(code, segredo);
    return !!this.getToken();
  }

  async logout(): Promise<void> {
    if (!this.tokens) return;
    await this.visitar('logout', {
      client_id: this.cliente.clientId,
      post_logout_redirect_uri: this.cliente.redirectUri,
      ...(this.tokens.id_token && { id_token_hint: this.tokens.id_token }),
    });
    this.tokens = undefined;
  }

  /**
   * Opens a page of the server and reads its answer. An answer to another request, with another `state`, is an
   * error.
   */
  private async visitar(
    operacao: string,
    campos: Record<string, string>,
  ): Promise<URLSearchParams> {
    const state = aleatorio();
    const query = new URLSearchParams({ ...campos, state });
    const { redirectUri, navegador } = this.cliente;
    const volta = await this.irAoServidor(
      `${this.endereco(operacao)}?${query}`,
      redirectUri,
      navegador,
    );
    const resposta = new URLSearchParams(volta.split('?')[1]);
    if (resposta.get('state') !== state)
      throw new Error('Resposta inesperada do servidor de acesso');
    return resposta;
  }

  private async trocar(code: string, segredo: string): Promise<Tokens> {
    const { clientId, redirectUri } = this.cliente;
    const resposta = await fetch(this.endereco('token'), {
      method: 'POST',
      body: new URLSearchParams({
        grant_type: 'authorization_code',
        client_id: clientId,
        redirect_uri: redirectUri,
        code,
        code_verifier: segredo,
      }),
    });
    if (!resposta.ok) throw new Error(`O servidor de acesso respondeu ${resposta.status}`);
    return (await resposta.json()) as Tokens;
  }

  private endereco(operacao: string): string {
    const { url, realm } = this.cliente;
    return `${url.replace(/\/$/, '')}/realms/${encodeURIComponent(realm)}/protocol/openid-connect/${operacao}`;
  }
}

function aleatorio(): string {
  return base64Url(crypto.getRandomValues(new Uint8Array(32)));
}
