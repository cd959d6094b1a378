import type { Tenant } from '../tenants/tenants.ts';
import { Refusal } from './api.ts';

/** By which the back end knows its apps. Said here anew: an app with another number must fail. */
const numbers: Record<Tenant, number> = { dezeviz: 1, odonto: 2, singular: 3, faculdadevestra: 23 };

/** The releases that members have. */
export const releases: Record<Tenant, number> = {
  dezeviz: 788,
  odonto: 1,
  singular: 1,
  faculdadevestra: 1,
};

export function tenantNumber(tenant: Tenant): number {
  return numbers[tenant];
}

/** What is decided for an app is told only to itself. */
export function demandNumber(tenant: Tenant, idTenant?: string): void {
  if (idTenant && Number(idTenant) !== numbers[tenant])
    throw new Refusal(`O aplicativo ${idTenant} não é este.`, null, 404);
}

/** Health insurer and dental plan are one company, with roads of their own. */
export function isInsurer(tenant: Tenant): boolean {
  return tenant === 'dezeviz' || tenant === 'odonto';
}

/** The college's content is shown in the other apps, too, which then ask for it by its number. */
export function isCollege(tenant: Tenant, idTenant?: string): boolean {
  return Number(idTenant ?? numbers[tenant]) === numbers.faculdadevestra;
}
