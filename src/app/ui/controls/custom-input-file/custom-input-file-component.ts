import {
  Component,
  type ElementRef,
  Injector,
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { AbstractControl, ValidationErrors } from '@angular/forms';

import { ArchiveService } from '#core/cms/archive-service';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { ModalService } from '#core/overlays/modal-service';
import { SafePipe } from '#core/text/safe-pipe';
import { CampoBase } from '#ui/controls/campo/campo-base';
import { regraPropria } from '#ui/controls/campo/regra-propria';
import { ErrorMsgComponent } from '#ui/controls/error-msg/error-msg-component';
import { EnvioDeArquivos } from './envio-de-arquivos';
import { type ArquivoEscolhido, EscolhaDeArquivoComponent } from './escolha-de-arquivo-component';
import {
  comoLista,
  conferirArquivo,
  fileHasErro,
  mensagemDoArquivo,
  tamanhoEmTexto,
} from './regras-de-arquivo';

/** Explanations of two kinds of documents. */
const NOTAS: Record<string, string | undefined> = {
  'anexar fda/protocolo': 'O número da FDA ou do protocolo precisa estar legível.',
  'anexar outros': 'Outros documentos que ajudem na análise, como laudos e exames.',
};

/**
 * The attachments of a form, from the camera or the phone's files. Each file is uploaded at once, so that the
 * form need only send its URL. A file that is too large or of the wrong type stays in the list with its error,
 * and keeps the form invalid until the member removes it.
 */
@Component({
  selector: 'custom-input-file',
  imports: [ErrorMsgComponent, EscolhaDeArquivoComponent, SafePipe],
  templateUrl: './custom-input-file-component.html',
  styleUrl: './custom-input-file-component.scss',
  providers: [EnvioDeArquivos],
  host: { role: 'group', '[attr.aria-labelledby]': 'idRotulo', '[class]': 'classes()' },
})
export class CustomInputFileComponent extends CampoBase<ArquivoAnexado | ArquivoAnexado[]> {
  private readonly archiveService = inject(ArchiveService);
  private readonly modalService = inject(ModalService);
  private readonly injector = inject(Injector);
  protected readonly envio = inject(EnvioDeArquivos);
  protected readonly tamanhoEmTexto = tamanhoEmTexto;

  readonly header = input<string | null>();
  readonly description = input<string | null>();
  readonly descriptionHtml = input<string | null>();
  /** The medical procedure that the documents belong to. */
  readonly procedure = input<string | null>();
  readonly button = input<string | null>();
  /** Allows several files: the form control then holds a list instead of one file. */
  readonly multi = input(false, { transform: booleanAttribute });
  readonly limitSize = input<number | string | null>();
  readonly limitItems = input<number | string | null>();
  readonly acceptTypes = input<readonly string[] | null>();
  /** Look of the insurer's pages: `button` names the document, and the sheet explains it. */
  readonly dezeviz = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly loading = input(false, { transform: booleanAttribute });
  /** For a form that sends the files' content in place of their URLs: they aren't uploaded before. */
  readonly comConteudo = input(false, { transform: booleanAttribute });
  readonly required = input(false, { transform: booleanAttribute });
  readonly hideAsterisk = input(false, { transform: booleanAttribute });
  readonly showOpcionalLabel = input(false, { transform: booleanAttribute });
  readonly showLabelIfOpcional = input(false, { transform: booleanAttribute });
  readonly tip = input<string | null>();
  readonly classes = input<string | null>();

  /** Emits when the choice between camera and files opens. */
  readonly opened = output();
  readonly closed = output();
  /** Emits the file that the member has removed. */
  readonly removerFormControl = output<ArquivoAnexado>();

  readonly showInputTypeModal = signal(false);
  protected readonly aviso = signal('');
  private readonly linhaDoAviso = viewChild<ElementRef<HTMLElement>>('linhaDoAviso');
  protected readonly titulo = computed(() =>
    this.dezeviz() ? this.button() : this.header() || this.label(),
  );
  protected readonly nota = computed(() => NOTAS[this.button()?.toLowerCase() ?? '']);
  protected readonly limites = computed(() => ({
    limitSize: this.limitSize(),
    acceptTypes: this.acceptTypes(),
  }));
  protected readonly arquivos = computed(() =>
    comoLista(this.valor()).map((arquivo) => ({
      arquivo,
      aceito: conferirArquivo(arquivo, this.limites()),
      texto: mensagemDoArquivo(arquivo, this.limites()),
    })),
  );
  protected readonly vagas = computed(() => {
    const enviando = this.envio.envios().length;
    // A single file can be replaced: it takes no place.
    if (!this.multi()) return 1 - enviando;
    return (Number(this.limitItems()) || Infinity) - this.arquivos().length - enviando;
  });

  constructor() {
    super();
    regraPropria(this, this.validate);
    // Scroll to the warning: it may stand below the edge of the screen.
    afterRenderEffect(() =>
      this.linhaDoAviso()?.nativeElement.scrollIntoView?.({ block: 'nearest' }),
    );
  }

  /** Invalid while a file breaks the limits or is still being uploaded. */
  readonly validate = ({ value }: AbstractControl): ValidationErrors | null => {
    const arquivos = comoLista(value as ArquivoAnexado | ArquivoAnexado[] | null);
    const aceitos = arquivos.filter((arquivo) => conferirArquivo(arquivo, this.limites()));
    const completo = aceitos.length === arquivos.length && !this.envio.envios().length;
    return completo ? null : { valid: true };
  };

  /** Cancel running uploads: their files would be added to the value that the page has just set. */
  override writeValue(valor: ArquivoAnexado | ArquivoAnexado[] | null): void {
    super.writeValue(valor);
    this.envio.cancelar();
  }

  open(): void {
    this.aviso.set('');
    this.showInputTypeModal.set(true);
    this.opened.emit();
  }

  protected anexar(escolhidos: ArquivoEscolhido[]): void {
    const cabem = escolhidos.slice(0, this.vagas());
    if (cabem.length < escolhidos.length) this.avisarLimite();
    const [bons, ruins] = [true, false].map((bom) =>
      cabem.filter(
        ({ nome, tamanho }) => conferirArquivo({ nome, tamanho }, this.limites()) === bom,
      ),
    );
    for (const { nome, tamanho } of ruins) this.acrescentar({ nome, tamanho });
    // Mark the form as changed while the upload still runs: the member would lose the files by leaving the
    // page.
    if (bons.length) this.controle()?.markAsDirty();
    void this.envio.enviar(bons, this.acrescentar, this.comConteudo());
  }

  /**
   * Only for fields with a limit. With a single file no warning is needed: once uploaded, it can be replaced.
   */
  protected avisarLimite(): void {
    const limite = Number(this.limitItems());
    if (!limite) return;
    this.aviso.set(`Você pode anexar até ${limite} ${limite === 1 ? 'arquivo' : 'arquivos'}.`);
  }

  protected readonly acrescentar = (arquivo: ArquivoAnexado): void => {
    this.mudar(this.multi() ? [...comoLista(this.valor()), arquivo] : arquivo);
  };

  protected remover(arquivo: ArquivoAnexado): void {
    const resto = comoLista(this.valor()).filter((outro) => outro !== arquivo);
    this.mudar(this.multi() ? resto : null);
    this.aviso.set('');
    this.removerFormControl.emit(arquivo);
    this.manterFoco();
  }

  /** Focuses the field: the button that had the focus disappears with its file. */
  protected manterFoco(): void {
    afterNextRender(() => this.setFocus(), { injector: this.injector });
  }

  protected abrirArquivoEmModal(arquivo: ArquivoAnexado): void {
    const { nome, base64 } = arquivo;
    if (base64?.startsWith('data:image/')) {
      const imageStyle = { height: '60vh' };
      void this.modalService.presentModal({ title: nome, imagerUrl: base64, imageStyle });
    } else if (!fileHasErro(arquivo)) {
      void this.archiveService.abrirAnexo(arquivo);
    }
  }
}
