import { TestBed } from '@angular/core/testing';

import type { ModalProps } from '#core/models/modal-props';
import { ModalService } from '#core/overlays/modal-service';
import { ArquivosService } from './arquivos-service';

const criar = vi.spyOn(URL, 'createObjectURL');

const oferta = ['O documento está pronto'];

it.each([
  ['downloads it where no page shows it', { pdfViewerEnabled: false }, ['extrato.pdf'], [], 0],
  ['downloads it at a desk', { pdfViewerEnabled: true, mouse: true }, ['extrato.pdf'], [], 0],
  [
    'offers its page at a desk too if the member has the file already',
    { pdfViewerEnabled: true, mouse: true, jaTem: true },
    [],
    oferta,
    1,
  ],
  ['offers its page once it is there', { pdfViewerEnabled: true }, [], oferta, 1],
  [
    'offers the share sheet on the home screen of an iPhone',
    { pdfViewerEnabled: true, standalone: true },
    [],
    oferta,
    0,
  ],
])('to open a document, %s', async (_, navegador, baixa, oferece, abas) => {
  const open = vi.spyOn(window, 'open').mockReset().mockReturnValue(null);
  vi.stubGlobal('navigator', navegador);
  vi.stubGlobal('matchMedia', () => ({ matches: 'mouse' in navegador }));
  const baixados: string[] = [];
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (
    this: HTMLAnchorElement,
  ) {
    baixados.push(this.download);
  });
  const presentModal = vi.fn<(props: ModalProps) => Promise<object>>();
  presentModal.mockResolvedValue({ onDidDismiss: async () => ({}) });
  TestBed.configureTestingModule({
    providers: [{ provide: ModalService, useValue: { presentModal } }],
  });
  const arquivos = TestBed.inject(ArquivosService);

  await arquivos.abrir(await arquivos.gravar('extrato.pdf', btoa('%PDF-')), 'jaTem' in navegador);

  expect(baixados).toEqual(baixa);
  expect(presentModal.mock.calls.map(([{ title }]) => title)).toEqual(oferece);
  expect(open).toHaveBeenCalledTimes(abas);
  vi.unstubAllGlobals();
});

it.each([
  ['fatura', '%PDF-1.7', 'fatura.pdf', 'application/pdf'],
  ['Guia 2.1', '\n%PDF-1.4', 'Guia 2.1.pdf', 'application/pdf'],
  ['DOC-WA0007.', '%PDF-1.4', 'DOC-WA0007.pdf', 'application/pdf'],
  ['recibo.PDF', '%PDF-1.4', 'recibo.PDF', 'application/pdf'],
  ['recibo.pdf', '\xFF\xD8\xFF\xE0', 'recibo.jpg', 'image/jpeg'],
  ['laudo.docx', 'PK\x03\x04', 'laudo.docx', 'application/octet-stream'],
  ['laudo', 'PK\x03\x04', 'laudo.odt', 'application/octet-stream'],
])('keeps "%s" that begins with %j as %s, of the type %s', async (nome, conteudo, ...gravado) => {
  await TestBed.inject(ArquivosService).gravar(nome, btoa(conteudo), { extensao: 'odt' });
  const { name, type } = criar.mock.lastCall?.[0] as File;
  expect([name, type]).toEqual(gravado);
});

// Opened in a tab, such a file would run its scripts on the app's own origin, and could read the member's
// session.
it.each([
  '<!DOCTYPE html><script>',
  '<svg xmlns="http://www.w3.org/2000/svg">',
  '\xEF\xBB\xBF<?xml',
  '',
])('writes no file that begins with %j', async (conteudo) => {
  criar.mockClear();
  const gravado = TestBed.inject(ArquivosService).gravar('guia.pdf', btoa(conteudo));
  await expect(gravado).rejects.toThrow('não é um documento');
  expect(criar).not.toHaveBeenCalled();
});
