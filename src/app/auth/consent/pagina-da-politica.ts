import { environment } from '#core/config/environment';

/** The insurers' privacy policy, which is a page of the back end. */
export function paginaDaPolitica(): string {
  const { apiUrl, tenant } = environment;
  return `${apiUrl}Comum/politica-privacidade?tenant=${tenant}`;
}
