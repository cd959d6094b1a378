/*
 * Tests when tooltips open and close, with fake timers and DOM events on a page with two buttons.
 * `create` builds the page and names it as the container for tooltips. The tests then raise
 * events, move the clock and read the texts of all open tooltips with `open`. The steps show a
 * delay of at most 100 ms for opening and of 300 ms for closing.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { InjectionService } from './injection-service';
import { NgcTooltipDirective } from './ngc-tooltip-directive';

@Component({
  imports: [NgcTooltipDirective],
  template: `
    <button ngc-tooltip tooltipTitle="Um" [tooltipImmediateExit]="immediate()">1</button>
    <button
      ngc-tooltip
      tooltipTitle="Dois"
      (show)="events.push('show')"
      (hide)="events.push('hide')"
    >
      2
    </button>
  `,
})
class Page {
  readonly immediate = signal(false);
  readonly events: string[] = [];
}

function create() {
  // Must come before the page is created, so that no timer runs on the real clock.
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Page);
  fixture.detectChanges();
  // `TestBed` starts no root component, so the service would find no container without this.
  TestBed.inject(InjectionService).setRootViewContainer(fixture.componentRef);
  const [one, two] = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
  const raise = (target: Element, ...events: string[]) =>
    events.forEach((name) => target.dispatchEvent(new MouseEvent(name, { bubbles: true })));
  const open = () => {
    // Tooltips are attached to the application and not to the fixture, so
    // `fixture.detectChanges()` would not render them.
    TestBed.tick();
    return [...document.querySelectorAll('ngc-tooltip-content')].map((body) =>
      body.textContent.trim(),
    );
  };
  return { fixture, page: fixture.componentInstance, one, two, raise, open };
}

afterEach(() => vi.useRealTimers());

it('opens for a pointer that stays, and keeps open while it is read', () => {
  const { one, two, raise, open, page } = create();
  raise(one, 'mouseenter');
  // Leaving after 50 ms cancels the opening, so nothing appears later either.
  vi.advanceTimersByTime(50);
  raise(one, 'mouseleave');
  vi.advanceTimersByTime(1000);
  expect(open()).toEqual([]);

  raise(one, 'mouseenter');
  vi.advanceTimersByTime(100);
  expect(open()).toEqual(['Um']);
  raise(one, 'mouseleave');
  vi.advanceTimersByTime(200);
  const body = document.querySelector('ngc-tooltip-content')!;
  // After 200 of the 300 ms the pointer reaches the tooltip itself, which must stop the closing.
  raise(body, 'mouseenter');
  vi.advanceTimersByTime(1000);
  expect(open()).toEqual(['Um']);

  raise(two, 'mouseenter');
  vi.advanceTimersByTime(100);
  // Opening the second tooltip closes the first, although the pointer never left that one's body.
  expect(open()).toEqual(['Dois']);
  raise(two, 'mouseleave');
  vi.advanceTimersByTime(300);
  expect(open()).toEqual([]);
  expect(page.events).toEqual(['show', 'hide']);
});

it('opens with a tap, and closes with the next, with a scroll and with its host', () => {
  const { fixture, one, raise, open } = create();
  const tap = () => {
    // A tap sends mouseenter and then click. This click must not close the tooltip that is about
    // to open.
    raise(one, 'mouseenter', 'click');
    vi.advanceTimersByTime(100);
  };
  tap();
  expect(open()).toEqual(['Um']);
  // A click on the host closes without delay, while a scroll or a click elsewhere takes the 300
  // ms.
  raise(one, 'click');
  expect(open()).toEqual([]);

  tap();
  document.dispatchEvent(new CustomEvent('ionScrollStart'));
  vi.advanceTimersByTime(299);
  expect(open()).toEqual(['Um']);
  vi.advanceTimersByTime(1);
  expect(open()).toEqual([]);

  tap();
  raise(document.body, 'click');
  vi.advanceTimersByTime(300);
  expect(open()).toEqual([]);

  tap();
  // The tooltip must go together with its host, with no timer left to wait for.
  fixture.destroy();
  expect(open()).toEqual([]);
});

it('closes at once where that is asked', () => {
  const { page, fixture, one, raise, open } = create();
  page.immediate.set(true);
  fixture.detectChanges();
  raise(one, 'mouseenter');
  vi.advanceTimersByTime(100);
  raise(one, 'mouseleave');
  // The clock has not moved since mouseleave, so the tooltip closed without the delay.
  expect(open()).toEqual([]);
});
