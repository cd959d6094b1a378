import { TestBed } from '@angular/core/testing';

import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { NavegadorInternoService } from '#core/device/navegador-interno-service';
import { PermissoesService } from '#core/device/permissoes-service';
import type { ModalProps } from '#core/models/modal-props';
import { ModalService } from '#core/overlays/modal-service';
import { LinkExternoService } from './link-externo-service';

const interno = vi.fn();
const externo = vi.fn();
const verificar = vi.fn();
const pedir = vi.fn();
const showModalError = vi.fn();
/** What the member taps in the window that opens. */
let escolha = 0;
const presentModal = vi.fn(async ({ actions }: ModalProps) => {
  actions?.[escolha]?.callback?.();
  return { onDidDismiss: async () => ({}) };
});

describe('LinkExternoService', () => {
  let links: LinkExternoService;

  beforeEach(() => {
    vi.clearAllMocks();
    escolha = 0;
    interno.mockResolvedValue(undefined);
    externo.mockResolvedValue(undefined);
    verificar.mockResolvedValue('prompt');
    TestBed.configureTestingModule({
      providers: [
        { provide: NavegadorInternoService, useValue: { abrir: interno } },
        { provide: AplicativosExternosService, useValue: { abrir: externo } },
        { provide: PermissoesService, useValue: { verificar, pedir } },
        { provide: ModalService, useValue: { presentModal, showModalError } },
      ],
    });
    links = TestBed.inject(LinkExternoService);
  });

  it('leaves the app only after the member has agreed', async () => {
    links.abrirNavegadorExterno('https://x.com');
    links.abrirNavegadorExterno('https://x.com');
    expect(externo).toHaveBeenCalledExactlyOnceWith('https://x.com');
    await Promise.resolve();

    escolha = 1;
    links.abrirNavegadorInterno('https://x.com');
    expect(interno).not.toHaveBeenCalled();
    links.abrirNavegadorInterno('tel:192');
    expect(externo).toHaveBeenLastCalledWith('tel:192');
  });

  it.each([
    ['https://x.com', interno, 'https://x.com'],
    ['www.x.com/a.pdf', interno, 'https://www.x.com/a.pdf'],
    ['/paginas/clube', interno, '/paginas/clube'],
    ['tel:08005550142', externo, 'tel:08005550142'],
    ['mailto:ajuda@x.com', externo, 'mailto:ajuda@x.com'],
    ['wa.me/5511999990000', externo, 'https://wa.me/5511999990000'],
  ])('shows pages inside the app, and hands the rest to other apps: %s', (url, abrir, aberto) => {
    links.abrirNavegadorInternoSemAlertaSaida(url);
    expect(abrir).toHaveBeenCalledExactlyOnceWith(aberto);
  });

  it('says so when a link does not open', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    externo.mockRejectedValue(new Error('bloqueado'));
    links.abrirLinkEmNavegadorExterno('https://x.com', '_system');
    await vi.waitFor(() => expect(showModalError).toHaveBeenCalled());
  });

  it.each([
    ['asks for what is still open, and opens', 'prompt', 0, ['camera', 'microfone'], 1],
    ['opens nothing when the member turns back', 'prompt', 1, [], 0],
    ['asks nothing that is settled', 'denied', 0, [], 1],
  ])('%s', async (_, estado, resposta, pedidas, aberto) => {
    verificar.mockResolvedValue(estado);
    escolha = resposta;
    const texto = 'Precisamos ver você';
    await links.abrirNavegadorInternoComInAppBrowser('https://x', {}, 'Sala', texto, true, true);
    expect(pedir.mock.calls.flat()).toEqual(pedidas);
    expect(interno).toHaveBeenCalledTimes(aberto);
  });

  it('says why it asks where nobody has written that', async () => {
    await links.abrirNavegadorInternoComInAppBrowser('https://x', {}, '', null, true);
    expect(presentModal.mock.lastCall![0]).toMatchObject({
      title: 'Permissões',
      description: 'É preciso fornecer as permissões solicitadas.',
    });
  });
});
