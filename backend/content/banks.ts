/**
 * Keeps the banks as short rows and turns them into objects. The codes are strings because their
 * leading zeros count: 001 as a number would become 1.
 */
const list: [codigo: string, descricao: string, limiteCaracteresConta: number][] = [
  ['001', 'Banco Nacional do Comércio', 8],
  ['033', 'Banco Atlântico', 8],
  ['077', 'Banco Conecta', 9],
  ['104', 'Caixa Popular', 12],
  ['237', 'Banco Bandeirante Sul', 7],
  ['260', 'Lume Pagamentos', 10],
  ['336', 'Banco Seis Digital', 0],
  ['341', 'Banco Serra Azul', 5],
  ['748', 'Cooperativa de Crédito Vestra', 0],
];

/** The banks of the accounts to which members can be paid. */
export const banks = list.map(([codigo, descricao, limiteCaracteresConta]) => ({
  codigo,
  descricao,
  limiteCaracteresConta,
}));
