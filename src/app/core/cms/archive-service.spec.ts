/*
 * Checks how `ArchiveService` gets a document, opens it and explains a failure. The file, download
 * and modal services are replaced by mocks, while requests to the back end go through Angular's
 * HTTP testing controller. Most tests run one public method and then look at two things: what was
 * passed to `arquivos.abrir`, and what the last modal said. The mocks are shared by the whole
 * file, so each test depends on the reset and the defaults set before it.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ArquivosService } from '#core/device/arquivos-service';
import { formatoDeArquivo } from '#core/device/formato-de-arquivo';
import { HttpNativoService } from '#core/device/http-nativo-service';
import { simularTelefone } from '#test/telefone-de-teste';
import { ModalService } from '#core/overlays/modal-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { ArchiveService } from './archive-service';

const arquivos = { gravar: vi.fn(), abrir: vi.fn() };
const baixar = vi.fn();
const presentModal = vi.fn();
const textos = {
  sucesso: { titulo: 'Extrato emitido', descricao: '' },
  vazio: { titulo: 'Extrato não encontrado', descricao: '' },
};
/**
 * The data of the last modal, or undefined if none was shown.
 */
const mensagem = () => presentModal.mock.lastCall?.[0];
/**
 * These match part of a text, so the rest of the message may change without breaking the tests.
 */
const NAO_EXISTE = expect.stringContaining('não encontramos');
const NAO_CARREGOU = expect.stringContaining('Verifique sua conexão');

describe('ArchiveService', () => {
  let archiveService: ArchiveService;

  beforeEach(() => {
    // The reset also removes the mocks' behaviour, so it has to come before the defaults below.
    vi.resetAllMocks();
    vi.spyOn(console, 'warn').mockReturnValue();
    // Like a strict writer, it refuses content whose format isn't recognised. The tests about web
    // pages and refusals sent in place of a document rely on this.
    arquivos.gravar.mockImplementation(async (nome: string, base64: string) => {
      if (!formatoDeArquivo(base64)) throw new Error('O que veio não é um documento');
      return `file:///${nome}`;
    });
    // The content is the Base64 of "%PDF-" although the type says HTML: the service goes by the
    // content.
    baixar.mockResolvedValue({ base64: 'JVBERi0=', tipo: 'text/html' });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: ArquivosService, useValue: arquivos },
        { provide: HttpNativoService, useValue: { baixar } },
        { provide: ModalService, useValue: { presentModal } },
      ],
    });
    archiveService = TestBed.inject(ArchiveService);
  });

  // An undefined `falha` means that the URL itself is opened. That takes a `TypeError` as the
  // cause and a web address of another origin. A status is a real answer, so it leads to a
  // message, and so do a path on the app's own origin and a `javascript:` URL, whose origin is
  // "null".
  it.each([
    ['https://x.com/fatura.pdf', new TypeError('Failed to fetch'), undefined],
    ['https://x.com/fatura.pdf', { status: 404 }, NAO_EXISTE],
    ['https://x.com/fatura.pdf', { status: 503 }, NAO_CARREGOU],
    ['/enviados/fatura.pdf', new TypeError('Failed to fetch'), NAO_CARREGOU],
    ['javascript:alert(1)', new TypeError('Failed to fetch'), NAO_CARREGOU],
  ])('opens %s itself where its host lets no page read it: %s', async (url, cause, falha) => {
    baixar.mockRejectedValue(new ErroDispositivo('falha', '', { cause }));
    await archiveService.downloadOpenPdf(url, 'fatura');
    expect(arquivos.abrir.mock.lastCall?.[0]).toBe(falha ? undefined : url);
    expect(mensagem()?.description).toEqual(falha);
  });

  // Only a web page from another server is opened at its own address. An empty answer counts as a
  // missing document, and a page from the app's own origin fails when it is written.
  it.each([
    ['a page', btoa('<!DOCTYPE html>'), 'https://drive.x.com/d/1', 'https://drive.x.com/d/1'],
    ['nothing', '', 'https://drive.x.com/d/1', undefined],
    ['a page of its own', btoa('<!DOCTYPE html>'), '/enviados/1.pdf', undefined],
  ])('opens %s that came in place of a document where it shows', async (_, base64, url, aberto) => {
    baixar.mockResolvedValue({ base64 });
    await archiveService.downloadOpenPdf(url, 'receita');
    expect(arquivos.abrir.mock.lastCall?.[0]).toBe(aberto);
    // With `guardar` it must fail: there is no file that the member could find later.
    const guardado = archiveService.downloadEndGetPathFile(url, 'receita', 'pdf', true);
    await expect(guardado).rejects.toThrow();
  });

  // The three contents take different ways: a PDF is written and opened, JSON is refused by the
  // writer, and an empty blob counts as a document that doesn't exist.
  it.each([
    ['a document', '%PDF-1.7', undefined],
    ['no refusal', '{"hasNotifications":true}', NAO_CARREGOU],
    ['no empty document', '', NAO_EXISTE],
  ])("with the session's token opens %s of the back end", async (_, conteudo, falha) => {
    const url = new URL('/api/Relatorio/1', location.href).href;
    const abrindo = archiveService.downloadOpenPdf(url, 'relatorio');
    // The request leaves during the call above, before anything is awaited, so it can be found at
    // once. Awaiting `abrindo` before the answer is flushed would never end.
    TestBed.inject(HttpTestingController)
      .expectOne(url)
      // Some gateways give this type to every answer.
      .flush(new Blob([conteudo], { type: 'application/json' }));
    await abrindo;

    expect(baixar).not.toHaveBeenCalled();
    expect(arquivos.abrir).toHaveBeenCalledTimes(falha ? 0 : 1);
    expect(mensagem()?.description).toEqual(falha);
  });

  // The file is written here and only opening it fails, so the advice depends on the platform: an
  // app to install on a phone, permission for new pages in a browser.
  it.each([
    [true, 'Instale um aplicativo'],
    [false, 'Permita que este site'],
  ])('says what keeps a document closed, on a phone: %s', async (telefone, texto) => {
    const desligar = telefone ? simularTelefone('android') : undefined;
    arquivos.abrir.mockRejectedValue(new Error('There is no app to open this document.'));
    await archiveService.downloadBase64PDFOpenFile('JVBERi0=', 'fatura');
    expect(JSON.stringify(mensagem())).toContain(texto);
    desligar?.();
  });

  it('keeps and opens nothing that comes once the member has logged out', async () => {
    // The promise's executor runs at once, so `chegar` is set before the download starts.
    let chegar!: (resposta: object) => void;
    baixar.mockReturnValue(new Promise((resolve) => (chegar = resolve)));
    const abrindo = archiveService.downloadOpenPdf('https://x.com/a.pdf', 'a');
    // The session has to end before the content arrives. The service then drops the content, and
    // shows no message either, since the next member might see it.
    TestBed.inject(FimDeSessao).encerrar();
    chegar({ base64: 'JVBERi0=' });
    await abrindo;
    expect(arquivos.gravar).not.toHaveBeenCalled();
    expect(arquivos.abrir).not.toHaveBeenCalled();
    expect(presentModal).not.toHaveBeenCalled();
  });

  it('opens a document once, however often it is tapped', async () => {
    const toque = () => archiveService.downloadOpenPdf('https://x.com/a.pdf', 'a');
    // Both taps use the same URL as key, so the second returns while the first is under way. The
    // key is released at the end, which lets the later tap open the document again: two openings
    // for three taps.
    await Promise.all([toque(), toque()]);
    await toque();
    expect(arquivos.abrir).toHaveBeenCalledTimes(2);
  });

  // The second statement has a `data:` prefix and a line break within its Base64; both must go
  // before it can be written.
  it.each([
    ['a link', 'https://x.com/a', 'Extrato emitido'],
    ['its content', 'data:application/pdf;base64,JVBE\nRi0=', 'Extrato emitido'],
    ['nothing', null, 'Extrato não encontrado'],
  ])('shows a statement given as %s', async (_, data, titulo) => {
    await archiveService.abreLinkArquivo(data, 'extrato', textos);
    expect(mensagem().title).toBe(titulo);
    expect(arquivos.abrir).toHaveBeenCalledTimes(data ? 1 : 0);
  });

  // The reference may come as plain text or as the `url` of an object. The last row has a
  // reference and fails all the same, because the answer carries notifications.
  it.each([
    [{ data: 'tmp/abc123.pdf' }, 'tmp/abc123.pdf'],
    [{ data: { url: 'tmp/abc123.pdf' } }, 'tmp/abc123.pdf'],
    [{ data: null }, 'failed'],
    [{ data: { nome: 'nota.pdf' } }, 'failed'],
    [{ data: 'tmp/abc123.pdf', hasNotifications: true, mensagem: 'Ilegível' }, 'failed'],
  ])('takes from %j the reference of a file sent ahead: %s', async (resposta, referencia) => {
    // `firstValueFrom` subscribes immediately, and that sends the request which is answered below.
    const envio = firstValueFrom(
      archiveService.postArquivoTemporario({ nome: 'nota.pdf', base64: 'eA==' }),
    );
    TestBed.inject(HttpTestingController)
      .expectOne(({ method }) => method === 'POST')
      .flush(resposta);
    // Any error becomes the text "failed", so that one assertion serves both the accepted and the
    // refused answers.
    await expect(envio.then(({ data }) => data).catch(() => 'failed')).resolves.toBe(referencia);
  });

  // This method leaves the error to its caller, unlike those that open a document, so no modal may
  // appear.
  it('fails to give the address of an empty document', async () => {
    await expect(firstValueFrom(archiveService.downloadBase64PDFtoURL('', 'a'))).rejects.toThrow();
    expect(presentModal).not.toHaveBeenCalled();
  });
});
