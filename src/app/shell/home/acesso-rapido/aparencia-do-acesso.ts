import { ehSeguradora, environment } from '#core/config/environment';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import type { AcessoRapido } from './acesso-rapido';

const LINHAS: [RegExp, string][] = [
  [/odonto|saude-bucal/, 'odonto'],
  [/previd/, 'previdencia'],
  [/\Wvida/, 'vida'],
  [/ramos-elementares|residencial/, 'patrimonio'],
  [/zad-iziro/, 'bemestar'],
  [/faculdadevestra/, 'faculdade'],
];

/** The product line that a shortcut opens, which gives its colours. Shortcuts of no line get the app's own. */
export function linhaDoAcesso({ rota, linkExterno }: Partial<AcessoRapido>): string {
  const destino = String(rota ?? linkExterno).toLowerCase();
  const linha = LINHAS.find(([padrao]) => padrao.test(destino))?.[1];
  if (linha) return linha;
  if (!ehSeguradora()) return 'plano';
  return environment.tenant === 'odonto' ? 'odonto' : 'saude';
}

/**
 * Whether the shortcut opens the member's card. On homes that don't show the cards themselves it is
 * highlighted.
 */
export function levaAoCartao({ idFuncionalidade }: AcessoRapido): boolean {
  return !ehSeguradora() && idFuncionalidade === TipoFuncionalidade.CartaoVirtual;
}
