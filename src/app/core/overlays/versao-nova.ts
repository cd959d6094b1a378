/**
 * Whether the web host has a newer app than the one in this tab, whose code it no longer keeps. On a
 * phone both are one.
 */
export async function haVersaoNova(): Promise<boolean> {
  const propria = document.querySelector('script[src^="main"]')?.getAttribute('src');
  if (!propria) return false;
  const resposta = await fetch(document.baseURI, { cache: 'no-store' });
  const pagina = await resposta.text();
  return resposta.ok && pagina.includes('<app-root') && !pagina.includes(propria);
}
