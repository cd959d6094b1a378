import { registerLocaleData } from '@angular/common';
import pt from '@angular/common/locales/pt';
import {
  DEFAULT_CURRENCY_CODE,
  type EnvironmentProviders,
  LOCALE_ID,
  makeEnvironmentProviders,
} from '@angular/core';

/** Angular's own pipes write numbers, dates and money as Brazilians do. */
export function provideIdioma(): EnvironmentProviders {
  registerLocaleData(pt);
  return makeEnvironmentProviders([
    { provide: LOCALE_ID, useValue: 'pt-BR' },
    { provide: DEFAULT_CURRENCY_CODE, useValue: 'BRL' },
  ]);
}
