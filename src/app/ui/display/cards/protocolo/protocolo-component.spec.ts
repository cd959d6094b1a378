import { TestBed } from '@angular/core/testing';

import { ClipboardService } from '../../../../core/device/clipboard-service';
import { ProtocoloComponent } from './protocolo-component';

it('says that the number was copied, each time, and only then', async () => {
  const copy = vi.fn().mockRejectedValueOnce(new Error()).mockResolvedValue(undefined);
  TestBed.configureTestingModule({
    providers: [{ provide: ClipboardService, useValue: { copy } }],
  });
  const fixture = TestBed.createComponent(ProtocoloComponent);
  fixture.componentRef.setInput('protocolo', '2026 1114');
  fixture.detectChanges();
  const botao: HTMLButtonElement = fixture.nativeElement.querySelector('button');
  const avisos = () => document.querySelectorAll('ion-toast').length;

  botao.click();
  await fixture.whenStable();
  expect(botao.querySelector('.fa-copy')).not.toBeNull();
  expect(avisos()).toBe(0);

  botao.click();
  botao.click();
  await vi.waitFor(() => expect(avisos()).toBe(2));
  fixture.detectChanges();
  expect(botao.querySelector('.fa-check')).not.toBeNull();
  expect(copy).toHaveBeenLastCalledWith('2026 1114');
  document.querySelectorAll('ion-toast').forEach((toast) => toast.remove());
});
