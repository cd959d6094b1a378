/*
 * Checks that the copy button confirms a copy only once the clipboard has accepted it. Both
 * services are mocks, so the test controls failure and success and counts the messages.
 */
import { TestBed } from '@angular/core/testing';

import { ClipboardService } from '#core/device/clipboard-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ProtocoloComponent } from './protocolo-component';

it('says that the number was copied, each time, and only then', async () => {
  // The first call fails and the later ones succeed, so the order of the clicks below matters.
  const copy = vi.fn().mockRejectedValueOnce(new Error()).mockResolvedValue(undefined);
  const copiado = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: ClipboardService, useValue: { copy } },
      { provide: AvisoService, useValue: { copiado } },
    ],
  });
  const fixture = TestBed.createComponent(ProtocoloComponent);
  fixture.componentRef.setInput('protocolo', '2026 1114');
  fixture.detectChanges();
  const botao: HTMLButtonElement = fixture.nativeElement.querySelector('button');

  botao.click();
  await fixture.whenStable();
  expect(botao.querySelector('.fa-copy')).not.toBeNull();
  expect(copiado).not.toHaveBeenCalled();

  // The second click comes when the icon may already be a check mark, and must still bring its own
  // message.
  botao.click();
  botao.click();
  await vi.waitFor(() => expect(copiado).toHaveBeenCalledTimes(2));
  fixture.detectChanges();
  expect(botao.querySelector('.fa-check')).not.toBeNull();
  expect(copy).toHaveBeenLastCalledWith('2026 1114');
});
