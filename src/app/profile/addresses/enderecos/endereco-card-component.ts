import { LowerCasePipe } from '@angular/common';
import { Component, computed, inject, input, model } from '@angular/core';

import { Endereco } from '#core/models/endereco';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import type { EnderecoCadastral } from '../../endereco-service';

/** One street address: on one line, or in full with what is sent there. */
@Component({
  selector: 'endereco-card',
  imports: [FichaComponent, LowerCasePipe, SemQuebraPipe],
  template: `
    @let dados = endereco();
    <h2>
      <button
        type="button"
        [class.ui-stretched]="!expandido()"
        [attr.aria-expanded]="expandido()"
        (click)="toggleCard()"
      >
        {{ dados.titulo }}
        <i
          class="fal"
          aria-hidden="true"
          [class]="expandido() ? 'fa-chevron-up' : 'fa-chevron-down'"
        ></i>
      </button>
    </h2>
    @if (expandido()) {
      <app-ficha
        semPainel
        [linhas]="[
          ['CEP', dados.cep],
          ['Logradouro', dados.logradouro],
          ['Número', dados.numero],
          ['Complemento', dados.complemento],
          ['Bairro', dados.bairro],
          ['Cidade', dados.cidade],
          ['Estado', dados.estado],
        ]"
      />
      @for (tipo of dados.correspondencia; track tipo) {
        <p class="ui-field-help">
          <i class="fal fa-check" aria-hidden="true"></i> Envio de {{ tipo | lowercase }}
        </p>
      }
      <button type="button" class="ui-button is-outline" (click)="abrirEnderecoForm()">
        Editar
      </button>
    } @else {
      <p class="ui-muted">{{ emLinha() | semQuebra }}</p>
    }
  `,
  styles: `
    h2 > button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: var(--touch);
      margin-top: calc(var(--space-3) * -1);
      overflow-wrap: anywhere;
    }
    .ui-button {
      margin-top: var(--space-2);
    }
  `,
  host: { class: 'ui-card' },
})
export class EnderecoCardComponent {
  private readonly navegacaoService = inject(NavegacaoService);

  readonly endereco = input.required<EnderecoCadastral>();
  readonly expandido = model(false);

  protected readonly emLinha = computed(() => Endereco.format(this.endereco()));

  protected toggleCard(): void {
    this.expandido.update((expandido) => !expandido);
  }

  protected abrirEnderecoForm(): void {
    void this.navegacaoService.avancar('/orbel/endereco-form', {
      state: { endereco: this.endereco() },
    });
  }
}
