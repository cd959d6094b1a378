/*
 * Checks when events reach the analytics plugin, what they contain, and how visited pages and taps
 * are handled. A mock replaces the plugin, and `isNativePlatform` is mocked to play phone or
 * browser. `environment` is one shared object that the tests change and no hook here restores, so
 * the order of the tests matters: later ones run with the values that earlier ones left.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';

import { environment } from '#core/config/environment';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { EventLoggerClickDirective } from './event-logger-click-directive';
import { ANALYTICS, EventLoggerService } from './event-logger-service';
import { ScreenViewPage } from './screen-view-page';

const analytics = {
  logEvent: vi.fn().mockResolvedValue(undefined),
  setCurrentScreen: vi.fn().mockResolvedValue(undefined),
};
const noTelefone = vi.spyOn(Capacitor, 'isNativePlatform');

beforeEach(() => {
  // Clears only the recorded calls. The mocks in `analytics` get their promises once, at the top,
  // and must keep them.
  vi.clearAllMocks();
  localStorage.clear();
  noTelefone.mockReturnValue(true);
  TestBed.configureTestingModule({
    providers: [{ provide: ANALYTICS, useValue: () => analytics }],
  });
});
afterAll(() => noTelefone.mockRestore());

describe('EventLoggerService', () => {
  it.each([
    ['production', { tenant: 'odonto', production: true }, 1],
    ['homologation', { tenant: 'odonto', production: false }, 0],
    ['homologation that wants it', { production: false, habilitarAnalyticsHomolog: true }, 1],
    ['homologation of the cooperative', { tenant: 'singular', production: false }, 1],
  ])('in %s tells events: %o', (_, ambiente, vezes) => {
    // Only the named keys change: the third row keeps 'odonto' from the second, so
    // `habilitarAnalyticsHomolog` alone lets its event through.
    Object.assign(environment, ambiente);
    TestBed.inject(EventLoggerService).log('x');
    expect(analytics.logEvent).toHaveBeenCalledTimes(vezes);
  });

  it('fills in what an event without parameters lacks', () => {
    TestBed.inject(EventLoggerService).log('x', '');
    const params = { content_type: 'page_view' };
    expect(analytics.logEvent).toHaveBeenCalledWith({ name: 'x', params });
  });

  it('tells no access to a partner that a link holds', () => {
    TestBed.inject(EventLoggerService).logSelectContent('oferta', 'https://x.com/vida?token=eyJ');
    const params = { content_type: 'oferta', item_id: 'https://x.com/vida' };
    expect(analytics.logEvent).toHaveBeenCalledWith({ name: 'select_content', params });
  });

  it('remembers the visited pages in a browser too, and after a restart, for the same member', () => {
    noTelefone.mockReturnValue(false);
    TestBed.inject(EventLoggerService).logPageView('extrato');
    expect(analytics.logEvent).not.toHaveBeenCalled();

    // Plays the restart: a new injector builds a new service, which must read the pages from
    // `localStorage`.
    TestBed.resetTestingModule();
    const eventLoggerService = TestBed.inject(EventLoggerService);
    expect(eventLoggerService.visitouPagina('extrato')).toBe(true);

    TestBed.inject(FimDeSessao).encerrar();
    expect(eventLoggerService.visitouPagina('extrato')).toBe(false);
  });

  it('starts with damaged pages in storage', () => {
    // Valid JSON, but not a list: `new Set` would throw on this object while the service is being
    // built.
    localStorage.setItem('KEY_PAGINAS_VISITADAS', '{"a":1}');
    expect(TestBed.inject(EventLoggerService).visitouPagina('a')).toBe(false);
  });
});

@Component({
  imports: [EventLoggerClickDirective],
  template: `<div (click)="fora()" role="none">
    <a href="#x" eventLoggerClick="abriu" (click)="dentro()">x</a>
  </div>`,
})
class Pagina extends ScreenViewPage {
  readonly fora = vi.fn();
  readonly dentro = vi.fn();

  constructor() {
    super();
    this.registrerScreenView('pagina_SV');
  }
}

describe('a page', () => {
  it('logs a tap and lets only its own element answer it', () => {
    const fixture = TestBed.createComponent(Pagina);
    fixture.detectChanges();
    // Without `bubbles` the click would never reach the parent, and without `cancelable`
    // `defaultPrevented` would stay false.
    const toque = new MouseEvent('click', { bubbles: true, cancelable: true });
    fixture.nativeElement.querySelector('a').dispatchEvent(toque);

    expect(analytics.logEvent).toHaveBeenCalledWith(expect.objectContaining({ name: 'abriu' }));
    expect(toque.defaultPrevented).toBe(true);
    // `stopPropagation` holds the click back from parents only. Other handlers on the same element
    // still run.
    expect(fixture.componentInstance.dentro).toHaveBeenCalled();
    expect(fixture.componentInstance.fora).not.toHaveBeenCalled();
  });

  it.each([
    ['dezeviz', 1],
    ['singular', 0],
  ])('of %s tells its name %i times', (tenant, vezes) => {
    environment.tenant = tenant;
    // The name is registered in the constructor, so creating the page is enough. The service
    // itself would send it for 'singular', so the zero comes from `ScreenViewPage`.
    TestBed.createComponent(Pagina);
    expect(analytics.setCurrentScreen).toHaveBeenCalledTimes(vezes);
  });
});
