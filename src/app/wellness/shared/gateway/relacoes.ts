import { environment } from '#core/config/environment';

/** The full `rel` of a link, from a short relation such as "#comments". */
export function relacao(curta: string): string {
  return curta.startsWith('#') ? environment.namespaceRelacoesBemEstar + curta : curta;
}
