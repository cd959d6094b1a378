import type { LinkRecurso } from './link-recurso';

/** A notification shown inside the app. */
export interface Notificacao {
  type: string;
  title: string;
  message: string;
  time: string;
  identificador: string | number;
  wasRead: boolean;
  additionalData: {
    /** The list that shows it: "bemEstar", or "vestra" for the rest. */
    perfil?: string;
    img?: string;
    icon?: string;
    id?: string | number;
    rota?: string;
    linkExterno?: string;
    idNovidade?: string | number;
    [campo: string]: unknown;
  };
  /** What a message of the wellness coach links to. */
  links?: LinkRecurso[];
  function?: () => unknown;
}
