import { type Tenant, tenants } from '../../../../tenants/tenants';
import { ehFaculdade, ehSeguradora, ehSingular, environment } from './environment';

it.each<[Tenant, boolean[]]>([
  ['dezeviz', [true, false, false]],
  ['odonto', [true, false, false]],
  ['singular', [false, true, false]],
  ['faculdadevestra', [false, false, true]],
])('tells the family of %s', (tenant, familia) => {
  Object.assign(environment, tenants[tenant]);

  expect([ehSeguradora(), ehSingular(), ehFaculdade()]).toEqual(familia);
});

it('starts each test with the insurer', () => {
  expect(environment.tenant).toBe('dezeviz');
});
