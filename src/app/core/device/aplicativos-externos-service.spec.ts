import { TestBed } from '@angular/core/testing';

import { AplicativosExternosService } from './aplicativos-externos-service';

it.each([
  ['(11) 95555-0102', '5511955550102'],
  ['+55 11 95555-0102', '5511955550102'],
  ['+1 555 123 4567', '15551234567'],
])('opens the chat with %s under its own country', async (telefone, numero) => {
  const open = vi.spyOn(window, 'open').mockReturnValue({} as Window);
  await TestBed.inject(AplicativosExternosService).conversarNoWhatsApp(telefone);
  expect(open).toHaveBeenCalledWith(`https://wa.me/${numero}`, '_blank');
});
