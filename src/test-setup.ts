import 'fake-indexeddb/auto';

import { dezeviz } from '../tenants/dezeviz';
import { environment } from './app/core/config/environment';

/** Every test starts as the insurer's app; one for another tenant assigns that tenant's object. */
beforeEach(() => {
  Object.assign(environment, dezeviz);
});

// The members' time zone, whatever the machine's is.
vi.stubEnv('TZ', 'America/Sao_Paulo');
