import { Component, inject, input } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { Texto } from '#core/text/texto';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/**
 * Replaces data that the insurer finds only by a person's CPF. A newborn may not have one yet: the button opens
 * the page on which it is added.
 */
@Component({
  selector: 'app-sem-cpf',
  imports: [VazioComponent],
  template: `
    <app-vazio
      compacta
      titulo="CPF não cadastrado"
      texto="O plano ainda não tem o CPF desta pessoa, e sem ele não conseguimos continuar. Inclua o CPF nos dados cadastrais."
    >
      <button type="button" class="ui-button is-quiet" (click)="abrirCadastro()">
        Abrir dados cadastrais
      </button>
    </app-vazio>
  `,
})
export class SemCpfComponent {
  private readonly navegacaoService = inject(NavegacaoService);

  /** The person's card number. */
  readonly cartao = input.required<Texto>();

  protected abrirCadastro(): void {
    void this.navegacaoService.avancar('/produtos/seguradora-dados-cadastrais/saude/atualizacao', {
      // `atualizado` skips the question whether the other data are up to date, and brings the member back here.
      queryParams: { beneficiario: this.cartao(), atualizado: 'true' },
    });
  }
}
