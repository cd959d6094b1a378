import { Component, inject, input } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { Texto } from '#core/text/texto';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/**
 * In place of what the insurer finds by a person's CPF alone. A newborn may have none yet: it is added
 * with the rest of the person's record.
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

  /** The person's. */
  readonly cartao = input.required<Texto>();

  protected abrirCadastro(): void {
    void this.navegacaoService.avancar('/produtos/seguradora-dados-cadastrais/saude/atualizacao', {
      // Whoever only looks is not asked whether the rest is up to date, and comes back here.
      queryParams: { beneficiario: this.cartao(), atualizado: 'true' },
    });
  }
}
