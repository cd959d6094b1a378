export const TipoResgate = {
  ResgateTotal: 'resgateTotal',
  ResgateParcial: 'resgateParcial',
  ResgateParcialSimulado: 'resgateParcialSimulado',
} as const;

export type TipoResgate = (typeof TipoResgate)[keyof typeof TipoResgate];
