import type { Ambiente } from './ambiente';

/**
 * The build's configuration. Packaging writes it into the start page as a JSON block, so that one
 * compile serves every tenant. Unit tests fill it from their set-up file.
 */
export const environment: Ambiente = lerDaPaginaInicial();

function lerDaPaginaInicial(): Ambiente {
  const texto = document.getElementById('ambiente')?.textContent;
  return (texto ? JSON.parse(texto) : {}) as Ambiente;
}

/**
 * Whether the build is an insurer's, health or dental: these have a look, consent and error
 * handling of their own.
 */
export function ehSeguradora(): boolean {
  return environment.tenant === 'dezeviz' || environment.tenant === 'odonto';
}

export function ehFaculdade(): boolean {
  return environment.tenant === 'faculdadevestra';
}

/** Every other build belongs to a single regional cooperative. */
export function ehSingular(): boolean {
  return !ehSeguradora() && !ehFaculdade();
}
