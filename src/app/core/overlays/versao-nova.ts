/**
 * Whether the web server has a newer version of the app than this tab. The server then no longer has the code
 * files of the version in the tab. On a phone, all files are part of the app, so this is always false.
 */
export async function haVersaoNova(): Promise<boolean> {
  const propria = document.querySelector('script[src^="main"]')?.getAttribute('src');
  if (!propria) return false;
  const resposta = await fetch(document.baseURI, { cache: 'no-store' });
  const pagina = await resposta.text();
  return resposta.ok && pagina.includes('<app-root') && !pagina.includes(propria);
}
