import { TestBed } from '@angular/core/testing';

import { BackdropStoreService } from '#core/overlays/backdrop-store-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { UserHeaderComponent } from './user-header-component';

it('opens the ways to be cared for, and tells only what was chosen', async () => {
  TestBed.configureTestingModule({ providers: [sessaoDeTeste().provider] });
  const fixture = TestBed.createComponent(UserHeaderComponent);
  fixture.componentRef.setInput('showSelectAssistance', true);
  const escolhidas: string[] = [];
  fixture.componentInstance.selectedAssistance.subscribe(({ nome }) => escolhidas.push(nome));
  const backdrop = TestBed.inject(BackdropStoreService);
  const tocar = async (nome: string) => {
    const botoes: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('button')];
    botoes.find(({ textContent }) => textContent.includes(nome))?.click();
    await fixture.whenStable();
    return backdrop.getSnapshot().showTabMenuBackdrop;
  };
  await fixture.whenStable();

  expect(await tocar('Precisa de Atendimento?')).toBe(true);
  expect(await tocar('Precisa de Atendimento?')).toBe(false);
  expect(escolhidas).toEqual([]);

  await tocar('Precisa de Atendimento?');
  expect(await tocar('Guia Médico')).toBe(false);
  expect(escolhidas).toEqual(['Guia Médico']);

  // While the options are open, the tab bar is dimmed. A tap on it closes them.
  await tocar('Precisa de Atendimento?');
  backdrop.setState({ numeroClickTabMenuBackdrop: 1 });
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent).not.toContain('Guia Médico');

  expect(await tocar('Precisa de Atendimento?')).toBe(true);
  fixture.destroy();
  expect(backdrop.getSnapshot().showTabMenuBackdrop).toBe(false);
});
