/*
 * Opens real Ionic modals through `ModalService` with a stub content and checks how they open,
 * close and speak. `TestBed` gives each test a new service, while the document is shared, so tests
 * that open a window also wait until it is closed. The cases cover a session that ends during
 * loading, the back button, double taps, the order of dismiss handlers, the error look and an
 * unknown type.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Subject, firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { CONTEUDOS_MODAL } from './conteudo-modal';
import { ModalService } from './modal-service';
import { PRIORIDADE_DO_VOLTAR } from './prioridades-do-voltar';

/**
 * Renders the props as plain text for `textContent` to compare. A missing prop leaves its place
 * empty, and an array is joined with commas.
 */
@Component({ template: '{{ props().title }}|{{ props().imagerUrl }}|{{ props().imageClasses }}' })
class Conteudo {
  readonly props = input.required<{ title?: string; imagerUrl?: string; imageClasses?: string }>();
}

describe('ModalService', () => {
  let modalService: ModalService;

  beforeEach(() => {
    // Only `alert` has content here, so any other type makes `presentModal` reject. Without
    // animations, opening and closing take no extra time.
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

  it('closes a window unseen if the session has ended while its code was loading', async () => {
    const abertura = modalService.presentModal({ title: 'Protocolo 3007' });
    // `presentModal` has already run up to its first await, so it marked the session before this
    // line ends it.
    TestBed.inject(FimDeSessao).encerrar();
    const modal = await abertura;
    expect(modal.style.visibility).toBe('hidden');
    // The service dismisses the late modal itself; the test only waits for that.
    await modal.onDidDismiss();
  });

  const sair = { label: 'Sair', type: 'callback' } as const;
  const voltar = { label: 'Voltar', type: 'dismiss' } as const;
  it.each([
    ['closes it', true, { showCloseButton: false }, true],
    ['closes one with a close mark', false, { actions: [sair] }, true],
    [
      'closes a question that may go unanswered',
      false,
      { actions: [voltar, sair], showCloseButton: false },
      true,
    ],
    [
      'leaves open one that has to be answered',
      false,
      { actions: [sair], showCloseButton: false },
      false,
    ],
  ])("answers the phone's back button in place of the page: %s", async (...caso) => {
    const [, fechaAoLado, props, podeFechar] = caso;
    const modal = await modalService.presentModal(props, 'alert', fechaAoLado);
    const ouvintes: { prioridade: number; responder: (proximo: () => void) => void }[] = [];
    const detail = {
      register: (prioridade: number, responder: () => void) =>
        ouvintes.push({ prioridade, responder }),
    };
    // Handlers register synchronously during the dispatch, so the list is complete on the next
    // line.
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail }));
    const [primeiro] = ouvintes.sort((a, b) => b.prioridade - a.prioridade);
    expect(primeiro.prioridade).toBeGreaterThan(PRIORIDADE_DO_VOLTAR);

    const pagina = vi.fn();
    primeiro.responder(pagina);
    if (podeFechar) await modal.onDidDismiss();
    // The page's handler must stay uncalled even when the window remains open: the window consumes
    // the press either way.
    expect([modal.isConnected, pagina.mock.calls.length]).toEqual([!podeFechar, 0]);
    await modal.dismiss();
  });

  it('lets no further tap open a second window while the code of the first one loads', async () => {
    const carga = new Subject<typeof Conteudo>();
    // The load stays pending until the subject emits, which lets the test hold it open.
    vi.spyOn(TestBed.inject(CONTEUDOS_MODAL)[0], 'carregar').mockReturnValue(firstValueFrom(carga));
    vi.useFakeTimers();
    const aberta = modalService.presentModal({});
    // Two seconds is well past the 400 ms of the double-tap shield, whose countdown starts only
    // once the load settles.
    vi.advanceTimersByTime(2000);
    vi.useRealTimers();
    expect(document.querySelector('.toque-duplo')).not.toBeNull();
    carga.next(Conteudo);
    await (await aberta).dismiss();
  });

  it('tells that it closed before any handler of the caller runs, and once', async () => {
    const ordem: string[] = [];
    const modal = await modalService.presentModal({}, 'alert', true, () => ordem.push('onDismiss'));
    // The service adds its own handler before it returns the modal, so `onDismiss` is queued ahead
    // of this one.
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

    // For `dezeviz` no image props are spread in, so only the title and two separators remain.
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
    // The type is looked up before anything is loaded or created, so no dismiss handler was ever
    // attached.
    expect(onDismiss).not.toHaveBeenCalled();
  });
});
