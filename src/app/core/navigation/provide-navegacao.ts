/*
 * Code that injects `LocationStrategy` or `NavController` gets a `Historico` or a `Navegador`
 * instead. As environment providers, they can't be listed in a component's own `providers`.
 */
import { LocationStrategy } from '@angular/common';
import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { Historico } from './historico';
import { Navegador } from './navegador';

/** Replaces Angular's `LocationStrategy` and Ionic's `NavController` in the whole app. */
export function provideNavegacao(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: LocationStrategy, useClass: Historico },
    { provide: NavController, useClass: Navegador },
  ]);
}
