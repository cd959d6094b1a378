import type { EnvironmentProviders, Provider } from '@angular/core';

import { provideIdioma } from './app/core/text/idioma';

const providers: (Provider | EnvironmentProviders)[] = [provideIdioma()];
export default providers;
