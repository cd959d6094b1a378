import { type Tenant, tenants } from '../tenants/tenants.ts';

/** Health insurer and dental plan are one company, with roads of their own. */
export function isInsurer(tenant: Tenant): boolean {
  return tenant === 'dezeviz' || tenant === 'odonto';
}

/** The college's content is shown in the other apps, too, which then ask for it by its number. */
export function isCollege(tenant: Tenant, idTenant?: string): boolean {
  return Number(idTenant ?? tenants[tenant].idTenant) === tenants.faculdadevestra.idTenant;
}
