/**
 * Whether the web server has a newer version of the app than this tab. The server then no longer has the code
 * files of the version in the tab. On a phone, all files are part of the app, so this is always false.
 */
export async function haVersaoNova(): Promise<boolean> {
  const propria = versaoDaAba();
  if (!propria) return false;
  const resposta = await fetch(document.baseURI, { cache: 'no-store' });
  const pagina = await resposta.text();
  return resposta.ok && pagina.includes('<app-root') && !pagina.includes(propria);
}

/**
 * Notes that this tab is being reloaded for a newer version, and why: `motivo` is the key in its session storage.
 * False if the same version was reloaded for that reason before, or if nothing can be stored. A host may go on
 * sending the old page for a while, and the tab would reload without end.
 */
export function marcarRecarga(motivo: string): boolean {
  const versao = versaoDaAba() ?? '';
  try {
    if (sessionStorage.getItem(motivo) === versao) return false;
    sessionStorage.setItem(motivo, versao);
    return true;
  } catch {
    return false;
  }
}

function versaoDaAba(): string | null | undefined {
  return document.querySelector('script[src^="main"]')?.getAttribute('src');
}
