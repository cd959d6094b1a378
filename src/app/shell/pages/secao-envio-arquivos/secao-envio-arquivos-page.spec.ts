/*
 * Checks the form that sends files for a section: what goes to the service, what stops a sending,
 * and what the member sees afterwards. `abrir` renders the page with its inputs, and
 * `enviarArquivos` fills the form directly and taps the button in the footer. The outcome is read
 * from the mocked service and navigation, and from the form itself.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { Subject, of, throwError } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { environment } from '#core/config/environment';
import type { Secao } from '#core/models/secao';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { singular } from '../../../../../tenants/singular';
import { SecaoEnvioArquivosPage } from './secao-envio-arquivos-page';
import { SecaoEnvioArquivosService } from './secao-envio-arquivos-service';

/**
 * The limits that the tests lean on: PDF files of up to 4 MB. The mocked `AreaSecaoService`
 * returns this section too, for when the page has to load it.
 */
const secao: Secao = {
  id: 4,
  nome: 'Enviar documentos',
  configuracaoEnvioArquivos: {
    extensoes: ['pdf'],
    tamanhoMaximo: 4,
    quantidadeMaxima: 2,
    descricao: 'Para o seu cadastro',
  },
};
const arquivo = { nome: 'rg.pdf', url: '/a/1', tamanho: 100 };
const enviar = vi.fn();
const navegacao = { avancar: vi.fn(), voltar: vi.fn() };
let fixture: ComponentFixture<SecaoEnvioArquivosPage>;

beforeEach(() => {
  vi.resetAllMocks();
  // Gives the page a `matchMedia` for which no query matches.
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  TestBed.configureTestingModule({
    providers: [
      { provide: AreaSecaoService, useValue: { obterSecoesPorId: () => of([secao]) } },
      { provide: NavegacaoService, useValue: navegacao },
      { provide: SecaoEnvioArquivosService, useValue: { enviar } },
    ],
  });
});

async function abrir(entradas: object = {}): Promise<void> {
  fixture = TestBed.createComponent(SecaoEnvioArquivosPage);
  // The id goes in as text, as it would come from a route. The service must receive the number 4.
  for (const [nome, valor] of Object.entries({ idSecao: '4', ...entradas })) {
    fixture.componentRef.setInput(nome, valor);
  }
  await fixture.whenStable();
}
async function enviarArquivos(...documentos: object[]): Promise<void> {
  // Sets the value of the form without going through a file picker, so a test can also enter files
  // that break the limits.
  fixture.componentInstance.form.setValue({ documentos: documentos as (typeof arquivo)[] });
  fixture.nativeElement.querySelector('ion-footer ion-button').click();
  await fixture.whenStable();
}

it('sends the names and addresses of the files, once', async () => {
  // If the section comes without its limits, the page loads it.
  await abrir({ secao: { id: 4, nome: 'Enviar' } });
  expect(fixture.nativeElement.textContent).toContain('Você pode enviar anexos com até 4 MB');
  // A subject gives no answer until the test says so. The first sending is therefore still open
  // when the second tap comes.
  const resposta = new Subject<object>();
  enviar.mockReturnValue(resposta);
  await enviarArquivos(arquivo, { ...arquivo, url: '/a/2' });
  // This tap must send nothing: the list of calls below holds just the first sending, with its two
  // files and without their sizes.
  await enviarArquivos(arquivo);
  expect(enviar.mock.calls).toEqual([
    [
      4,
      [
        { url: '/a/1', nome: 'rg.pdf' },
        { url: '/a/2', nome: 'rg.pdf' },
      ],
    ],
  ]);
  // Now the sending ends. The page moves on to the success route and replaces its own entry, so
  // that going back doesn't lead to the form again.
  resposta.next({ data: '2026' });
  await vi.waitFor(() =>
    expect(navegacao.avancar).toHaveBeenCalledWith(['/secao-envio-arquivos', 4, 'sucesso'], {
      replaceUrl: true,
    }),
  );
});

it.each([
  ['no file', []],
  ['a file too large', [{ ...arquivo, tamanho: 4 * 1048576 + 1 }]],
  ['a file of another kind', [{ ...arquivo, nome: 'rg.exe' }]],
])('sends nothing with %s', async (_, documentos) => {
  await abrir({ secao });
  await enviarArquivos(...documentos);
  expect(enviar).not.toHaveBeenCalled();
});

/**
 * A refusal arrives as a normal answer with notifications, not as an error. Its own message must
 * reach the member.
 */
const recusa = { data: null, hasNotifications: true, mensagem: 'Arquivo ilegível' };
// Three endings with three texts: the reason for a refusal, doubt when the answer is empty, and a
// plain failure. In none of them may the page move on.
it.each([
  ['a refusal', of(recusa), 'Arquivo ilegível'],
  ['an answer with nothing in it', of({ data: null }), 'não sabemos se o envio chegou'],
  ['a failure', throwError(() => new Error('500')), 'continuam aqui'],
])('keeps the files after %s, and says so', async (_, resposta, texto) => {
  await abrir({ secao });
  enviar.mockReturnValue(resposta);
  await enviarArquivos(arquivo);
  expect(fixture.nativeElement.querySelector('aviso-de-falha').textContent).toContain(texto);
  expect(navegacao.avancar).not.toHaveBeenCalled();
  // The files are still in the form, so the member can send again without attaching them anew.
  expect(fixture.componentInstance.form.value.documentos).toEqual([arquivo]);
});

// A given `defaultHref` wins; otherwise the environment decides. The row with `singular` has to
// stay last: it changes the shared `environment`, which nothing restores, and the second row needs
// it unchanged.
it.each([
  ['/produtos/odonto', {}, '/produtos/odonto'],
  [undefined, {}, '/produtos/ramos-elementares'],
  [undefined, singular, '/orbel/home'],
])('with %s as the way back, in %o', async (defaultHref, ambiente, destino) => {
  Object.assign(environment, ambiente);
  await abrir({ secao, defaultHref });
  fixture.nativeElement.querySelector('generic-header button').click();
  expect(navegacao.voltar).toHaveBeenCalledWith(destino);
});
