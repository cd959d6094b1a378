import { Component, booleanAttribute, computed, inject, input, signal } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { ControleBase } from '#ui/controls/campo/controle-base';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import type {
  CustomSelectImageInputModalComponent,
  OpcaoComFoto,
} from './custom-select-image-input-modal-component';

/** Wait after a refresh, in ms, until the page has passed on the new items. */
const ESPERA = 100;

/**
 * A field that opens a list of people with pictures, one of whom is chosen. A value that the form writes
 * doesn't change the name that the field shows: for that the page calls `setValue`.
 */
@Component({
  selector: 'app-custom-select-image-input',
  template: `
    <button
      type="button"
      [class]="titulo() ? 'titulo' : 'ui-field-box'"
      aria-haspopup="dialog"
      [disabled]="desativado()"
      (click)="abrir()"
    >
      @if (titulo() && escolhida()) {
        {{ titulo() }} {{ escolhida()?.label }}
      } @else {
        <span class="ui-field-value" [class.is-empty]="!escolhida()">
          {{ escolhida()?.label || 'Selecione o beneficiário' }}
        </span>
      }
      <i class="far fa-angle-down" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    .titulo {
      min-height: var(--touch);
      font: var(--type-heading);
      overflow-wrap: anywhere;

      /* The ring takes the arrow's place. */
      &[aria-busy='true']::before {
        inset-inline-end: 0;
      }
    }
  `,
  host: { class: 'ui-field', '[class.is-disabled]': 'desativado()' },
})
export class CustomSelectImageInputComponent extends ControleBase<unknown> {
  private readonly folhaService = inject(FolhaService);

  readonly items = input<readonly object[] | null>([]);
  /** Names of the properties that hold an item's name, value and picture. */
  readonly bindlabel = input.required<string>();
  readonly bindValue = input<string | null>();
  readonly bindImageUrl = input<string | null>();
  readonly modalTitle = input<string | null>();
  /** Shows the field as a heading: this text and the chosen person, such as "Cartões de Ana". */
  readonly titulo = input<string | null>();
  /** Calls `atualizarCarteirinhaFn` for fresh data before the list opens. */
  readonly atualizarCarteirinhaStatus = input(false, { transform: booleanAttribute });
  readonly atualizarCarteirinhaFn = input<(() => Observable<unknown>) | null>();
  /** Accepted, without effect: the field shows the choice alone. */
  readonly label = input<string | null>();

  protected readonly convertedItemsList = computed(() =>
    (this.items() ?? []).map((item) => this.converter(item)),
  );
  protected readonly escolhida = signal<OpcaoComFoto | null>(null);
  private avisarFormulario?: (valor: unknown) => void;

  override registerOnChange(aoMudar: (valor: unknown) => void): void {
    super.registerOnChange(aoMudar);
    this.avisarFormulario = aoMudar;
  }

  override writeValue(valor: unknown): void {
    super.writeValue(valor);
    const intocado = this.ngControl?.control?.pristine;
    this.avisarFormulario?.(valor);
    // `avisarFormulario` marks the control as dirty. Undo that: the member has changed nothing.
    if (intocado) this.ngControl?.control?.markAsPristine();
  }

  /** Chooses an item without opening the list. */
  setValue(item: object | null | undefined): void {
    if (item) this.escolher(this.converter(item));
  }

  protected readonly abrir = umaVez(async () => {
    if (this.atualizarCarteirinhaStatus() && !(await this.atualizar())) return;
    const opcao = await this.folhaService.abrir<CustomSelectImageInputModalComponent, OpcaoComFoto>(
      () =>
        import('./custom-select-image-input-modal-component').then(
          (m) => m.CustomSelectImageInputModalComponent,
        ),
      { title: this.modalTitle() || 'Selecione o beneficiário', items: this.convertedItemsList() },
    );
    if (opcao) this.escolher(opcao);
  });

  private async atualizar(): Promise<boolean> {
    const atualizar = this.atualizarCarteirinhaFn();
    if (!atualizar) return false;
    try {
      await aindaAqui(firstValueFrom(atualizar()));
    } catch (erro) {
      deixarPassar(erro);
      // The page reports the failure. The people loaded before can still be chosen.
    }
    await new Promise((pronto) => setTimeout(pronto, ESPERA));
    return true;
  }

  private escolher(opcao: OpcaoComFoto): void {
    this.escolhida.set(opcao);
    this.mudar(opcao.value);
  }

  private converter(item: object): OpcaoComFoto {
    const ler = (campo: string) => (item as Record<string, unknown>)[campo];
    const valor = this.bindValue();
    return {
      label: String(ler(this.bindlabel()) ?? ''),
      value: valor ? ler(valor) : item,
      imageUrl: ler(this.bindImageUrl() ?? '') as string | undefined,
    };
  }
}
