import { Component, booleanAttribute, computed, input, output } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { tap } from 'rxjs';

import type { Resposta } from '#core/http/api-service';
import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';

/** A select whose options come from the back end. If they can't be loaded, it offers to try again. */
@Component({
  selector: 'app-campo-de-opcoes',
  imports: [CustomSelectInputComponent, FalhaComponent],
  template: `
    @if (opcoes.status() === 'error') {
      <app-falha
        compacta
        [texto]="'Não foi possível carregar as opções de: ' + label()"
        [erro]="opcoes.error()"
        (tentar)="opcoes.reload()"
      />
    } @else {
      <custom-select-input
        [label]="label()"
        [title]="label()"
        [items]="itens()"
        [bindLabel]="bindLabel()"
        [bindValue]="bindValue()"
        [bindDescription]="bindDescription()"
        [compareWith]="mesmaOpcao"
        [searchConfig]="{ enable: itens().length > 6, placeholder: 'Buscar' }"
        [control]="control()"
        [disabled]="opcoes.isLoading() || (unicaFixa() && itens().length === 1)"
        (select)="escolha.emit()"
      />
    }
  `,
  host: { class: 'ui-field' },
})
export class CampoDeOpcoesComponent {
  readonly label = input.required<string>();
  readonly control = input.required<AbstractControl>();
  readonly lista = input.required<Resposta<readonly object[]>>();
  readonly bindLabel = input('nome');
  /** With null the form gets the whole option. */
  readonly bindValue = input<string | null>('codigo');
  /** The field of a code that members know the options by. It is shown, and can be searched for. */
  readonly bindDescription = input<string>();
  /** If there is only one option, it is chosen and can't be changed. */
  readonly unicaFixa = input(false, { transform: booleanAttribute });

  /** Emitted when the member chooses an option. */
  readonly escolha = output();

  protected readonly opcoes = recurso({
    params: () => this.lista(),
    stream: ({ params }) => soDados(params).pipe(tap((opcoes) => this.conferir(opcoes))),
  });
  protected readonly itens = computed(() => this.opcoes.value() ?? []);
  protected readonly mesmaOpcao = (uma: unknown, outra: unknown) =>
    codigoDe(uma) === codigoDe(outra);

  /** Clears a choice that the new list doesn't offer, so that it isn't sent. */
  private conferir(opcoes: readonly object[]): void {
    const campo = this.bindValue();
    const valores = opcoes.map((opcao) =>
      campo ? (opcao as Record<string, unknown>)[campo] : opcao,
    );
    const control = this.control();
    if (this.unicaFixa() && valores.length === 1) control.setValue(valores[0]);
    else if (control.value && !valores.some((valor) => this.mesmaOpcao(valor, control.value)))
      control.reset();
  }
}

function codigoDe(opcao: unknown): unknown {
  return (opcao as { codigo?: unknown } | null)?.codigo ?? opcao;
}
