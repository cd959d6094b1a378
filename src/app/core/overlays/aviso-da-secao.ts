import { textoDeHtml } from '#core/text/texto-de-html';
import type { PaginaSnackbar } from './snackbar-item';
import type { SnackbarStore } from './snackbar-store';

/** The notice among the keys of a section's configuration. */
export interface AvisoDaSecao {
  exibirAviso?: boolean;
  /** "danger", or any other. */
  corAviso?: string;
  tituloAviso?: string;
  /** HTML. */
  conteudoAviso?: string;
}

/** Puts a section's notice on its page, if it is switched on and says something. */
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
