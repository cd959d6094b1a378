import {
  Component,
  type ElementRef,
  booleanAttribute,
  computed,
  input,
  output,
  signal,
  viewChildren,
} from '@angular/core';

const VAZIO: readonly string[] = ['', '', '', '', '', ''];

/**
 * A code of six characters, each in a box of its own. Typing goes on to the next box, deleting back to
 * the one before; a pasted code, or one that the phone fills in from a message, fills them all.
 */
@Component({
  selector: 'app-input-code-dezeviz',
  templateUrl: './input-code-dezeviz-component.html',
  styleUrl: './input-code-dezeviz-component.scss',
  host: { role: 'group', 'aria-label': 'Insira o código abaixo' },
})
export class InputCodeDezevizComponent {
  readonly customInvalid = input(false, { transform: booleanAttribute });
  /** Emits the whole code, or null while a box is empty. Deleting a character emits nothing. */
  readonly onValidCode = output<string | null>();

  protected readonly codigo = signal(VAZIO);
  readonly completo = computed(() => this.codigo().every(Boolean));
  private readonly caixas = viewChildren<ElementRef<HTMLInputElement>>('caixa');
  private vaziaAntesDaTecla = false;
  /** The code was refused: the next character empties all boxes first. */
  private recusado = false;

  reset(): void {
    this.codigo.set(VAZIO);
    // Empty the native fields too: they may hold a character that `codigo` doesn't know yet.
    for (const caixa of this.caixas()) caixa.nativeElement.value = '';
  }

  /**
   * Call this when the code was refused. The focus goes to the first box, where typing begins a new code. If
   * the member taps a box instead, only its character is replaced.
   */
  recusar(): void {
    this.irPara(0);
    this.recusado = true;
  }

  protected onKeyCode(evento: KeyboardEvent, indice: number): void {
    this.vaziaAntesDaTecla = !this.codigo()[indice];
    if (this.vaziaAntesDaTecla && evento.key === 'Backspace') {
      evento.preventDefault();
      this.irPara(indice - 1);
    }
    if (evento.key === 'ArrowLeft') this.irPara(indice - 1);
    if (evento.key === 'ArrowRight') this.irPara(indice + 1);
  }

  /**
   * On-screen keyboards report each key as "Unidentified". If an empty box is still empty afterwards, the key
   * was Backspace.
   */
  protected aoSoltarTecla({ key }: KeyboardEvent, indice: number): void {
    const apagou = key === 'Unidentified' && this.vaziaAntesDaTecla && !this.codigo()[indice];
    if (apagou) this.irPara(indice - 1);
  }

  protected onChangeCodeControl(evento: Event, indice: number): void {
    this.vaziaAntesDaTecla = false;
    const { inputType = '', data } = evento as InputEvent;
    const { value } = evento.target as HTMLInputElement;
    if (this.recusado) this.reset();
    if (inputType.startsWith('delete') || !value) {
      this.escrever(indice, ['']);
      this.irPara(indice - 1);
      return;
    }
    // A character typed into a full box replaces the one in it. Separators are ignored.
    const caracteres = [...lerCodigo(data?.length === 1 ? data : value)];
    const inicio = caracteres.length < VAZIO.length ? indice : 0;
    this.escrever(inicio, caracteres);
    this.irPara(inicio + caracteres.length);
    this.onValidCode.emit(this.completo() ? this.codigo().join('') : null);
  }

  private escrever(indice: number, caracteres: string[]): void {
    const codigo = this.codigo().map((antes, i) => caracteres[i - indice] ?? antes);
    this.codigo.set(codigo);
    this.caixas().forEach(({ nativeElement }, i) => (nativeElement.value = codigo[i]));
  }

  protected irPara(indice: number): void {
    this.recusado = false;
    const caixa = this.caixas()[Math.min(Math.max(indice, 0), VAZIO.length - 1)].nativeElement;
    caixa.focus();
    caixa.select();
  }
}

/** Finds the code in the text. The member may paste the whole message: "Seu código é 123-456". */
function lerCodigo(texto: string): string {
  const codigo = /(?<!\d)\d{3}[\s-]?\d{3}(?!\d)/.exec(texto)?.[0] ?? texto;
  return codigo.replace(/[\s-]/g, '');
}
