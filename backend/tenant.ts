import type { Tenant } from '../tenants/tenants.ts';
import { Refusal } from './api.ts';

/**
 * The numbers by which the back end knows its apps. They are not imported from the apps' configuration: an app
 * with a wrong number must fail.
 */
const numbers: Record<Tenant, number> = { dezeviz: 1, odonto: 2, singular: 3, faculdadevestra: 23 };

/** The release of each app that members have installed. */
export const releases: Record<Tenant, number> = {
  dezeviz: 788,
  odonto: 1,
  singular: 1,
  faculdadevestra: 1,
};

export function tenantNumber(tenant: Tenant): number {
  return numbers[tenant];
}

/** Refuses a call that names another app's number: the settings of an app are told only to itself. */
export function demandNumber(tenant: Tenant, idTenant?: string): void {
  if (idTenant && Number(idTenant) !== numbers[tenant])
    throw new Refusal(`O aplicativo ${idTenant} não é este.`, null, 404);
}

/** The health insurer and the dental plan are one company, whose apps have calls of their own. */
export function isInsurer(tenant: Tenant): boolean {
  return tenant === 'dezeviz' || tenant === 'odonto';
}

/** The college's content is shown in the other apps, too, which then ask for it by its number. */
export function isCollege(tenant: Tenant, idTenant?: string): boolean {
  return Number(idTenant ?? numbers[tenant]) === numbers.faculdadevestra;
}
