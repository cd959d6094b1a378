/*
 * Lets one tab lead to either of two pages. Each component asks `temNovaHome` for its own platform
 * and switches its template on the signal, so the choice follows the tabs when they change.
 */
import { Component, type Signal, computed, inject } from '@angular/core';

import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { AbasService } from '#ui/display/headers/main-header/abas-service';
import { NovaHomePage } from '../nova-home/nova-home-page';
import { OdontoPage } from './odonto/odonto-page';
import { SaudeSeguradoraPage } from './saude-seguradora/saude-seguradora-page';

/** Health and dental have two homes each; the tab's own route tells which one the member gets. */
function temNovaHome(plataforma: TipoPlataforma): Signal<boolean> {
  // `inject` works only while a component is being created, so this function has to be called from
  // a field initializer, as both components do.
  const { abas } = inject(AbasService);
  // False as long as there are no tabs, if none has this platform, or if its route lacks
  // "nova-home".
  return computed(
    () =>
      !!abas()
        ?.find(({ tipo }) => tipo === plataforma)
        ?.rota.includes('nova-home'),
  );
}

@Component({
  selector: 'app-aba-saude',
  imports: [NovaHomePage, SaudeSeguradoraPage],
  template: `
    @if (nova()) {
      <app-nova-home ramo="1" />
    } @else {
      <produtos-saude-seguradora />
    }
  `,
  host: { style: 'display: contents' },
})
export class AbaSaudeComponent {
  protected readonly nova = temNovaHome(TipoPlataforma.Saude);
}

@Component({
  selector: 'app-aba-odonto',
  imports: [NovaHomePage, OdontoPage],
  template: `
    @if (nova()) {
      <app-nova-home ramo="2" />
    } @else {
      <produtos-odonto />
    }
  `,
  host: { style: 'display: contents' },
})
export class AbaOdontoComponent {
  protected readonly nova = temNovaHome(TipoPlataforma.Odonto);
}
