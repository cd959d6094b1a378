import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { of, throwError } from 'rxjs';

import type { ModalProps } from '#core/models/modal-props';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { FavoritosComponent } from './favoritos-component';

it('reads the list anew when nobody knows whether a favourite has gone', async () => {
  const mostrarNoAlto = vi.fn();
  const presentModal = ({ actions }: ModalProps) => {
    actions?.at(-1)?.callback?.();
    return Promise.resolve({ onDidDismiss: () => Promise.resolve() });
  };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ useSetInputAPI: true, animated: false }),
      { provide: AvisoService, useValue: { mostrarNoAlto } },
      { provide: ModalService, useValue: { presentModal } },
    ],
  });
  const excluir = () => throwError(() => new HttpErrorResponse({ status: 504 }));
  const conta = { titulo: 'Conta 1', notas: [], usar: vi.fn(), excluir };
  const listar = vi
    .fn()
    .mockReturnValueOnce(of([conta]))
    .mockReturnValue(of([]));
  const textos = { nome: 'Contas', adicionar: '', escolher: '', vazio: 'Nenhuma conta' };
  const exclusao = { title: '', description: '' };
  const fixture = TestBed.createComponent(FavoritosComponent);
  fixture.componentRef.setInput('favoritos', { ...textos, exclusao, listar, salvar: vi.fn() });
  fixture.componentRef.setInput('completo', true);
  document.body.append(fixture.nativeElement as HTMLElement);
  await fixture.whenStable();

  fixture.nativeElement.querySelector('button').click();
  const botao = await vi.waitUntil(() => {
    TestBed.tick();
    return document.querySelector<HTMLElement>('[aria-label="Excluir Conta 1"]');
  });
  botao.click();
  await vi.waitUntil(() => {
    TestBed.tick();
    return document.body.textContent.includes('Nenhuma conta');
  });
  expect(mostrarNoAlto.mock.lastCall).toEqual([
    expect.stringContaining('Confira os seus favoritos'),
    'danger',
  ]);
  fixture.destroy();
});
