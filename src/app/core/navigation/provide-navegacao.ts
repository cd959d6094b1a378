import { LocationStrategy } from '@angular/common';
import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { Historico } from './historico';
import { Navegador } from './navegador';

/** In place of Angular's own history and of Ionic's own way between pages, everywhere. */
export function provideNavegacao(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: LocationStrategy, useClass: Historico },
    { provide: NavController, useClass: Navegador },
  ]);
}
