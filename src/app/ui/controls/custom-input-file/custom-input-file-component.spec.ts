/*
 * Tests the attachment field in two parts: the limits as plain functions, then the whole field in
 * a page with a form control. Files are chosen by emitting from the picker component, so no camera
 * or file dialog opens. Each upload call adds a `Subject` to `respostas`, through which the test
 * decides when and how the back end answers.
 */
import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Subject } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { CameraService } from '#core/device/camera-service';
import { EscritaRecusada } from '#core/http/desfecho';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { CustomInputFileComponent } from './custom-input-file-component';
import {
  type ArquivoEscolhido,
  type ArquivoLido,
  EscolhaDeArquivoComponent,
} from './escolha-de-arquivo-component';
import { conferirArquivo, mensagemDoArquivo } from './regras-de-arquivo';

const limites = { limitSize: 25, acceptTypes: ['pdf', 'jpg'] };

// The limit itself is still accepted: 25 * 1,048,576 bytes pass, one byte more fails. The last
// extension decides, whatever its case: `IMG_0001.JPG` passes and `exame.pdf.exe` doesn't.
it.each([
  ['exame.pdf', 25 * 1_048_576, '25 MB'],
  ['exame.pdf', 25 * 1_048_576 + 1, 'Maior que 25 MB. Remova e envie um menor.'],
  ['IMG_0001.JPG', 1, '1 KB'],
  ['exame.v2.pdf', 1, '1 KB'],
  ['exame.pdf.exe', 1, 'Formato não aceito. Envie pdf ou jpg.'],
  ['exame.pdf', 0, 'Este arquivo está vazio. Escolha outro.'],
])('%s of %i bytes: %s', (nome, tamanho, mensagem) => {
  const arquivo: ArquivoAnexado = { nome, tamanho };
  // The text of an accepted file starts with its size, so a leading digit in the expected message
  // also says that the file must pass.
  expect(conferirArquivo(arquivo, limites)).toBe(/^\d/.test(mensagem));
  expect(mensagemDoArquivo(arquivo, limites)).toBe(mensagem);
});

/**
 * Limits that are easy to break: 1 MB for a file, two files, jpg only.
 */
@Component({
  imports: [CustomInputFileComponent, ReactiveFormsModule],
  template: `<custom-input-file
    multi
    limitSize="1"
    limitItems="2"
    [acceptTypes]="['jpg']"
    [formControl]="documentos"
  />`,
})
class Pagina {
  readonly documentos = new FormControl<ArquivoAnexado[] | null>([]);
}

describe('the field', () => {
  let fixture: ComponentFixture<Pagina>;
  let respostas: Subject<unknown>[];
  const documentos = () => fixture.componentInstance.documentos;
  const host = () => fixture.nativeElement as HTMLElement;
  // The `!` is for the compiler only: a missing button comes back as undefined, and the tests for
  // "Tentar novamente" rely on that.
  const botao = (nome: string) =>
    [...host().querySelectorAll('button')].find((botao) =>
      (botao.getAttribute('aria-label') ?? botao.textContent).includes(nome),
    )!;

  // An undefined size stands for a photo whose final size isn't known yet. Without a `ler` of its
  // own a file is read at once, with the size given here.
  const escolher = async (
    ...arquivos: [nome: string, tamanho: number | undefined, ler?: ArquivoEscolhido['ler']][]
  ) => {
    const { componentInstance } = fixture.debugElement.query(
      (elemento) => elemento.componentInstance instanceof EscolhaDeArquivoComponent,
    );
    (componentInstance as EscolhaDeArquivoComponent).escolher.emit(
      arquivos.map(([nome, tamanho, ler]) => {
        const lido = { nome, tamanho, base64: 'data:image/jpeg;base64,AA==', blob: new Blob() };
        return { nome, tamanho, ler: ler ?? (() => Promise.resolve(lido)) };
      }),
    );
    await fixture.whenStable();
  };
  // Answers the latest upload only; earlier ones stay as they are.
  const responder = async (url: string) => {
    respostas.at(-1)!.next({ data: url });
    respostas.at(-1)!.complete();
    await fixture.whenStable();
  };

  beforeEach(async () => {
    respostas = [];
    const postArquivoTemporario = () => {
      // Added when the method is called, so the length of `respostas` counts the attempts to send.
      respostas.push(new Subject());
      return respostas.at(-1);
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        { provide: ArchiveService, useValue: { postArquivoTemporario } },
        { provide: CameraService, useValue: {} },
      ],
    });
    fixture = TestBed.createComponent(Pagina);
    await fixture.whenStable();
  });

  it('holds a file once the back end has it, and is invalid until then, but changed', async () => {
    await escolher(['a.jpg', 10]);
    // The list is still empty here, so the control can be invalid only because the validator also
    // counts running uploads.
    expect([documentos().value, documentos().valid]).toEqual([[], false]);
    expect(documentos().dirty).toBe(true);

    await responder('/arquivos/1');
    expect(documentos().valid).toBe(true);
    expect(documentos().value).toEqual([
      expect.objectContaining({
        nome: 'a.jpg',
        base64: 'data:image/jpeg;base64,AA==',
        url: '/arquivos/1',
        temporario: true,
      }),
    ]);
  });

  it('keeps what breaks the limits in view, and sends it nowhere', async () => {
    // Two places: `a.exe` and `grande.jpg` take them although both break a limit (2,000,000 bytes
    // are more than 1,048,576). `terceiro.jpg` is cut off before any check and only causes the
    // warning.
    await escolher(['a.exe', 10], ['grande.jpg', 2_000_000], ['terceiro.jpg', 1]);
    expect(respostas.length).toBe(0);
    expect(documentos().errors).toEqual({ valid: true });
    expect(host().textContent).toContain('Formato não aceito. Envie jpg.');
    expect(host().textContent).toContain('Maior que 1 MB');
    expect(host().textContent).toContain('Você pode anexar até 2 arquivos.');
    // The button is not really disabled: it must keep the focus that the file picker gives back to it.
    expect(botao('Anexar').disabled).toBe(false);
    // Rejected files hold their places, so none is left until one is removed.
    expect(botao('Anexar').ariaDisabled).toBe('true');

    botao('Remover a.exe').click();
    botao('Remover grande.jpg').click();
    await fixture.whenStable();
    // An empty list is valid again, and `terceiro.jpg` doesn't move up: it was never kept.
    expect([documentos().value, documentos().valid]).toEqual([[], true]);
  });

  it('shows a large photo at once, and its size as soon as it has been made smaller', async () => {
    let encolher!: (lido: ArquivoLido) => void;
    // Stays pending until `encolher` is called, which holds the field between choosing the photo
    // and knowing its size.
    const encolhida = new Promise<ArquivoLido>((resolve) => (encolher = resolve));
    await escolher(['a.jpg', undefined, () => encolhida]);
    // The text must end after "Enviando": no size may show while it is unknown.
    expect(host().querySelector('li')?.textContent).toMatch(/a.jpg\s*Enviando\s*$/);
    encolher({ nome: 'a.jpg', tamanho: 700 * 1024, blob: new Blob() });
    // 700 * 1024 bytes read as 700 KB. The file is read asynchronously, so wait for the text.
    await vi.waitFor(() => expect(host().textContent).toContain('Enviando, 700 KB'));
    await responder('/arquivos/1');
    expect(documentos().value).toMatchObject([{ nome: 'a.jpg', tamanho: 700 * 1024 }]);
  });

  it('sends no large photo that could not be made smaller, and says why', async () => {
    // Both files are called jpg and have no size when chosen, so they pass at first. The limits
    // must be checked again on what `ler` returns: 2,000,000 bytes are too large, while 1,040,000
    // fit below 1,048,576 and fail by type alone.
    const heic = (tamanho: number) => () => Promise.resolve({ nome: 'a.heic', tamanho });
    await escolher(['a.jpg', undefined, heic(2_000_000)], ['b.jpg', undefined, heic(1_040_000)]);
    await vi.waitFor(() => expect(host().textContent).toContain('Maior que 1 MB'));
    await vi.waitFor(() => expect(host().textContent).toContain('Formato não aceito'));
    expect(respostas.length).toBe(0);
  });

  it('says of a file that can not be read to choose it again, and makes room for it', async () => {
    // One file that fails to be read must not stop the next: the single upload that follows is
    // that of `b.jpg`.
    await escolher(
      ['a.jpg', 10, () => Promise.reject(new Error('NotReadableError'))],
      ['b.jpg', 5],
    );
    await responder('/arquivos/1');
    expect(respostas.length).toBe(1);
    expect(host().textContent).toContain('Não foi possível ler este arquivo. Escolha-o de novo.');
    expect(botao('Tentar novamente')).toBeUndefined();
    // `b.jpg` has arrived, but the unreadable file keeps the control invalid until it is removed.
    expect(documentos().errors).toEqual({ valid: true });

    botao('Remover a.jpg').click();
    await fixture.whenStable();
    expect([documentos().value?.length, documentos().valid]).toEqual([1, true]);
  });

  it('offers to send again, and forgets what was taken away on its way', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    await escolher(['a.jpg', 10]);
    const mensagem = 'O arquivo está protegido por senha.';
    // The refusal carries a text for the member, which the field must show as it is.
    respostas[0].error(new EscritaRecusada({ data: null, mensagem }));
    await vi.waitFor(() => expect(botao('Tentar novamente')).toBeDefined());
    expect(host().textContent).toContain(mensagem);
    expect(documentos().valid).toBe(false);
    botao('Tentar novamente').click();
    // Sending again makes a new call, since the first `Subject` has ended with its error.
    await vi.waitFor(() => expect(respostas.length).toBe(2));

    botao('Remover a.jpg').click();
    // The answer comes after the file was removed, and must neither add it to the value nor leave
    // the control invalid.
    await responder('/arquivos/1');
    expect([documentos().value, documentos().valid]).toEqual([[], true]);
  });
});
