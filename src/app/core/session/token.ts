import type { DadosToken } from './usuario-logado';

/** Reads the data of a session token. Gives undefined for a text that is no token. */
export function decodificarToken(token: string | undefined): DadosToken | undefined {
  try {
    const texto = atob((token?.split('.')[1] ?? '').replace(/-/g, '+').replace(/_/g, '/'));
    const bytes = Uint8Array.from(texto, (letra) => letra.charCodeAt(0));
    return JSON.parse(new TextDecoder().decode(bytes)) as DadosToken;
  } catch {
    return undefined;
  }
}
