/**
 * Builds a short error code from a product letter, a feature number and an HTTP status.
 * `getMessage` joins the three and leaves the status to `getStatus`, which looks it up in
 * `codigos`.
 */
export const ProdutoCodigoErro = {
  saude: 'S',
  vida: 'V',
  odonto: 'O',
  ramos: 'R',
  previdencia: 'P',
} as const;

export type ProdutoCodigoErro = (typeof ProdutoCodigoErro)[keyof typeof ProdutoCodigoErro];

export const FuncionalidadeCodigoErro = {
  coparticipacao: 3,
  gestaoPermissao: 4,
  autorizacao: 5,
  biometria: 6,
  resgatePrevidencia: 7,
} as const;

export type FuncionalidadeCodigoErro =
  (typeof FuncionalidadeCodigoErro)[keyof typeof FuncionalidadeCodigoErro];

/**
 * The type promises a string for every number, but a status without an entry gives undefined:
 * `getStatus` needs its fallback.
 */
const codigos: Record<number, string> = {
  400: '1001',
  401: '1002',
  403: '1003',
  404: '1004',
  405: '1005',
  408: '1006',
  422: '1007',
  500: '2001',
  501: '2002',
  502: '2003',
  503: '2004',
  504: '2005',
};

/** The short code that members read out to the service desk when a page has failed: "[OA.S.4.1004]". */
export const CodigoErro = {
  getMessage(
    produto: ProdutoCodigoErro,
    funcionalidade: FuncionalidadeCodigoErro,
    status?: number | null,
  ): string {
    return `[OA.${produto}.${funcionalidade}.${CodigoErro.getStatus(status)}]`;
  },

  getStatus(status?: number | null): string {
    // 404 gives `1004`; null, undefined, 0 and 406 give `0000`.
    return (typeof status === 'number' && codigos[status]) || '0000';
  },
};
