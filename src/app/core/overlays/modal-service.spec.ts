import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';

import { environment } from '../config/environment';
import { CONTEUDOS_MODAL } from './conteudo-modal';
import { ModalService } from './modal-service';

@Component({ template: '{{ props().title }}|{{ props().imagerUrl }}|{{ props().imageClasses }}' })
class Conteudo {
  readonly props = input.required<{ title?: string; imagerUrl?: string; imageClasses?: string }>();
}

describe('ModalService', () => {
  let modalService: ModalService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ useSetInputAPI: true, animated: false }),
        {
          provide: CONTEUDOS_MODAL,
          useValue: [{ tipo: 'alert', classe: 'custom-modal', carregar: async () => Conteudo }],
        },
      ],
    });
    modalService = TestBed.inject(ModalService);
  });

  it('tells that it closed before any handler of the caller runs, and once', async () => {
    const ordem: string[] = [];
    const modal = await modalService.presentModal({}, 'alert', true, () => ordem.push('onDismiss'));
    const resultado = modal.onDidDismiss().then(() => ordem.push('caller'));

    await modalService.getModalController().dismiss();
    await resultado;

    expect(ordem).toEqual(['onDismiss', 'caller']);
  });

  it.each([
    ['dezeviz', 'Algo deu errado||'],
    ['singular', 'Algo deu errado|assets/img/exclamacao-circle.svg|mt-24,mb-16'],
  ])('shows an error in the %s look', async (theme, texto) => {
    environment.theme = theme;
    const modal = await modalService.showModalError('<p>Tente <b>depois</b></p>');

    expect(modal.textContent).toBe(texto);
    expect(modal.shadowRoot?.querySelector('[role=dialog]')?.getAttribute('aria-label')).toBe(
      'Algo deu errado. Tente depois',
    );
    await modal.dismiss();
  });

  it('fails for a type without content', async () => {
    const onDismiss = vi.fn();
    await expect(modalService.presentModal({}, 'loading', true, onDismiss)).rejects.toThrow();
    expect(document.querySelector('ion-modal')).toBeNull();
    expect(onDismiss).not.toHaveBeenCalled();
  });
});
