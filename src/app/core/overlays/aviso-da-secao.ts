import { textoDeHtml } from '#core/text/texto-de-html';
import type { PaginaSnackbar } from './snackbar-item';
import type { SnackbarStore } from './snackbar-store';

/** The keys of a section's configuration that describe its notice. */
export interface AvisoDaSecao {
  exibirAviso?: boolean;
  /** "danger" for a warning. With any other value it is an information. */
  corAviso?: string;
  tituloAviso?: string;
  /** HTML. */
  conteudoAviso?: string;
}

/** Shows a section's notice on its page, if the notice is switched on and has a text. */
export function mostrarAvisoDaSecao(
  store: SnackbarStore,
  pagina: PaginaSnackbar,
  { exibirAviso, corAviso, tituloAviso = '', conteudoAviso }: AvisoDaSecao,
  priority = 0,
): void {
  if (!exibirAviso || !textoDeHtml(`${tituloAviso}${conteudoAviso ?? ''}`)) return;
  const grave = corAviso === 'danger';
  const icon = grave ? 'fal fa-exclamation-circle' : 'fal fa-info-circle';
  store.addSnackbar(
    {
      id: pagina,
      priority,
      class: grave ? '--danger' : '--info',
      action: { icon, label: tituloAviso, description: conteudoAviso },
    },
    false,
    pagina,
  );
}
