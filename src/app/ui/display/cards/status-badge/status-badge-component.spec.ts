/*
 * Checks when a badge is drawn and where its colours come from: the class of a known state, or the
 * config's own values.
 */
import { TestBed } from '@angular/core/testing';

import { StatusBadgeComponent, type StatusBadgeConfig } from './status-badge-component';

/**
 * Gives null if no badge is drawn, in spite of the return type; the first test relies on that.
 */
function criar(config?: StatusBadgeConfig): HTMLElement {
  const fixture = TestBed.createComponent(StatusBadgeComponent);
  fixture.componentRef.setInput('config', config);
  fixture.detectChanges();
  return fixture.nativeElement.querySelector('.ui-badge');
}

it('draws nothing without a config', () => {
  expect(criar()).toBeNull();
});

it('lets a known state decide the colours, and otherwise takes the given ones, made readable', () => {
  // The border colour lacks its `#` on purpose: it must still come out as rgb(80, 203, 139).
  const cores = { textColor: '#50CB8B', borderColor: '50CB8B', backgroundColor: '#F2FAF7' };
  const conhecido = criar({ text: 'Ativo', dezevizType: 'success', ...cores });
  expect(conhecido.getAttribute('style')).toBeFalsy();
  expect(conhecido.classList).toContain('is-success');

  const dado = criar({ text: 'Selecionado', dezevizType: '', ...cores }).style;
  expect(dado.backgroundColor).toBe('rgb(242, 250, 247)');
  expect(dado.borderColor).toBe('rgb(80, 203, 139)');
  // The text was given as rgb(80, 203, 139), too pale for this background, so it comes out darker.
  // Background and border stay as given.
  expect(dado.color).toBe('rgb(48, 122, 83)');
});
