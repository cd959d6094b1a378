import type { Area } from '../api.ts';
import { banks } from '../content/banks.ts';

/** Reimbursements and previews of the insurer's health line. */
const reimbursementInsurer: Area = ({ get }) => {
  get('Produto/dezeviz/saude/reembolsos/bancos', () => banks);
};

export default reimbursementInsurer;
