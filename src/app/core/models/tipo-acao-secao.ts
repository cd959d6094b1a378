/** What a tap on a CMS section does. */
export const TipoAcaoSecao = {
  Funcionalidade: 1,
  Link: 2,
  Arquivo: 3,
  Menu: 4,
  EnvioArquivo: 5,
  Novidades: 6,
} as const;

export type TipoAcaoSecao = (typeof TipoAcaoSecao)[keyof typeof TipoAcaoSecao];
