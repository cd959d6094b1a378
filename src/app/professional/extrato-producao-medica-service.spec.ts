import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { ArchiveService } from '#core/cms/archive-service';
import { ModalService } from '#core/overlays/modal-service';
import { ExtratoProducaoMedicaService } from './extrato-producao-medica-service';

const showModalError = vi.fn();

function preparar(escolhido?: string) {
  const abreLinkArquivo = vi.fn();
  const modal = { onDidDismiss: () => Promise.resolve({ data: escolhido }) };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: ArchiveService, useValue: { abreLinkArquivo } },
      {
        provide: ModalService,
        useValue: { showModalDateScrollPicker: () => Promise.resolve(modal), showModalError },
      },
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  return { service: TestBed.inject(ExtratoProducaoMedicaService), http, abreLinkArquivo };
}

it('shows the statement of the month that the member has chosen', async () => {
  const { service, http, abreLinkArquivo } = preparar('03/2026');
  const fim = service.escolherPeriodoEApresentar();
  const pedido = await vi.waitFor(() =>
    http.expectOne(({ url }) => url.endsWith('producao-medica-pdf/202603')),
  );
  pedido.flush({ data: 'extrato.pdf' });
  await fim;
  expect(abreLinkArquivo.mock.lastCall?.slice(0, 2)).toEqual([
    'extrato.pdf',
    'Extrato-producao-medica-202603',
  ]);
});

it.each([
  [
    'a refusal',
    200,
    { data: null, hasNotifications: true, mensagem: 'Mês aberto.' },
    'Mês aberto.',
  ],
  ['a failure', 500, null, 'tente novamente'],
])('tells of %s once, and not that there is no statement', async (_, status, corpo, texto) => {
  showModalError.mockReset();
  const { service, http, abreLinkArquivo } = preparar();
  const fim = service.emitirExtratoPdfEApresentar('202603');
  const pedido = await vi.waitFor(() => http.expectOne(() => true));
  pedido.flush(corpo, { status, statusText: '-' });
  await fim;
  expect(showModalError).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(texto));
  expect(abreLinkArquivo).not.toHaveBeenCalled();
});

const extrato = (exibicaoDados: number) => [
  { idFuncionalidade: 12, configuracao: JSON.stringify({ exibicaoDados }) },
];
it.each([
  ['only a file', extrato(2), true],
  ['a page too', extrato(1), false],
  ['nothing about it', [], false],
  ['no answer', null, false],
])('knows whether there is more than the file: %s', async (_, secoes, esperado) => {
  const { service, http } = preparar();
  const resposta = service.soEmPdf();
  const pedido = await vi.waitFor(() => http.expectOne(({ url }) => url.includes('cms/secoes')));
  if (secoes) pedido.flush({ data: secoes });
  else pedido.error(new ProgressEvent('error'));
  expect(await resposta).toBe(esperado);
});
