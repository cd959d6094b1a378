/*
 * Opens real Ionic modals through `ModalService`, taps their buttons in the DOM and checks the
 * data with which they are dismissed. `abrir` keeps the open modal in a shared variable that
 * `botoes` and `tocar` read, so a test has to open a modal before it looks for buttons. Animations
 * are off.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Validators } from '@angular/forms';
import { provideIonicAngular } from '@ionic/angular/provide';

import type { ModalProps } from '#core/models/modal-props';
import { CONTEUDOS_MODAL } from '#core/overlays/conteudo-modal';
import { ModalService } from '#core/overlays/modal-service';
import { CONTEUDOS_UI } from '#ui/overlays';

describe('CustomModalComponent', () => {
  let modalService: ModalService;
  // The modal opened last through `abrir`. A second `abrir` replaces it, and the helpers then no
  // longer see the first.
  let modal: HTMLIonModalElement;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ useSetInputAPI: true, animated: false }),
        { provide: CONTEUDOS_MODAL, useValue: CONTEUDOS_UI },
      ],
    });
    modalService = TestBed.inject(ModalService);
  });

  const abrir = async (props: ModalProps) => {
    modal = await modalService.presentModal(props);
  };
  const botoes = () => [...modal.querySelectorAll('ion-button')];
  // Gives the data of the dismissal that the tap causes. It waits for the modal to be gone, so a
  // test can open the next one right after.
  const tocar = async (botao: HTMLElement | null) => {
    botao!.click();
    return (await modal.onDidDismiss()).data as unknown;
  };

  it('closes without data, but for a result that the callback gives', async () => {
    await abrir({});
    expect(await tocar(modal.querySelector('[aria-label="Fechar"]'))).toBeUndefined();

    await abrir({ actions: [{ label: 'Voltar', type: 'dismiss' }] });
    expect(await tocar(botoes()[0])).toBeUndefined();

    // The callback dismisses with 2 before `executar` calls `fechar` without data. The first
    // dismissal counts, so the result is 2 and not undefined.
    const callback = () => modalService.getModalController().dismiss(2);
    await abrir({ actions: [{ label: 'Sim', type: 'callback', callback }] });
    expect(await tocar(botoes()[0])).toBe(2);
  });

  it('runs a callback once, and leaves open what the callback opens', async () => {
    let aberto: Promise<HTMLIonModalElement> | undefined;
    const callback = vi.fn(() => (aberto = modalService.presentModal({ title: 'Enviado' })));
    await abrir({ actions: [{ label: 'Enviar', type: 'callback', callback }] });
    // Two taps in a row: the modal is still in the DOM after the first, because dismissing is
    // asynchronous. The second tap must find `fechando` set.
    botoes()[0].click();
    await tocar(botoes()[0]);

    expect(callback).toHaveBeenCalledOnce();
    const outro = await aberto!;
    expect(outro.isConnected).toBe(true);
    await outro.dismiss();
  });

  it('is a form that can be sent once it is valid', async () => {
    await abrir({
      inputs: [{ name: 'nomeLocal', label: 'Nome', validators: [Validators.required] }],
      actions: [
        { label: 'Cancelar', type: 'dismiss' },
        { label: 'Confirmar', type: 'submit' },
      ],
    });
    // "Confirmar" is disabled before anybody types, since the required field starts empty.
    // "Cancelar" stays usable.
    expect(botoes().map((botao) => botao.disabled)).toEqual([false, true]);

    // Fields load when the first form needs them.
    const campo = await vi.waitFor(
      () => {
        const achado = modal.querySelector<HTMLInputElement>('custom-input input');
        expect(achado).not.toBeNull();
        return achado!;
      },
      { timeout: 4000 },
    );
    // The form is invalid already, but the message must wait for the first input.
    expect(modal.textContent).not.toContain('Campo obrigatório');

    // The value stays empty. The input event alone is enough to bring up the message.
    campo.value = '';
    campo.dispatchEvent(new Event('input'));
    await vi.waitFor(() => expect(modal.textContent).toContain('Campo obrigatório'));

    campo.value = 'Academia';
    campo.dispatchEvent(new Event('input'));
    await vi.waitFor(() => expect(botoes()[1].disabled).toBe(false));

    expect(await tocar(botoes()[1])).toEqual({ nomeLocal: 'Academia' });
  });

  it('shows a text that changes, without what could run in it', async () => {
    const description = signal('Sem <b>rede</b>');
    await abrir({ description });
    // The text changes while the modal is open. The style has to survive, and the `onerror`
    // handler has to go.
    description.set('<span style="color: red">Caiu</span><img src="x" onerror="alert(1)">');

    const texto = modal.querySelector('.description')!;
    await vi.waitFor(() =>
      expect(texto.innerHTML).toBe('<span style="color: red">Caiu</span><img src="x">'),
    );
    await modal.dismiss();
  });
});
