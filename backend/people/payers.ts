import type { Tenant } from '../../tenants/tenants.ts';
import type { Member } from '../members.ts';
import { plans } from './plans.ts';
import { type Contract, contract, person } from './records.ts';

/** The dental plans that a member pays for without being on them. */
export function paidForOthers(tenant: Tenant, { person: payer }: Member): Contract[] {
  if (tenant !== 'odonto' || payer.cpf !== '52998224725') return [];
  const mother = person('50428391788', 'Neide Campos Ferreira', '1956-05-21', 'F');
  return [contract('odonto', '7730470', plans.odontoEssencial, [['Titular', mother]], payer.nome)];
}
