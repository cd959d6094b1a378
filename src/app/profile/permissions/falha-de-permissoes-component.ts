import { Component, computed, input, output } from '@angular/core';

import { CodigoErro, FuncionalidadeCodigoErro, ProdutoCodigoErro } from '#core/http/codigo-erro';
import { motivoDaFalha } from '#core/http/desfecho';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { statusDe } from '../shared/envio-de-cadastro';

/** Reports a failure, with the code that the service desk asks for. */
@Component({
  selector: 'falha-de-permissoes',
  imports: [IllustrationSymbolPipe, VazioComponent],
  template: `
    <app-vazio
      [titulo]="titulo()"
      [texto]="dito() + '\\n' + codigo()"
      [imagem]="'alert' | illustrationSymbol"
    >
      <button type="button" class="ui-button is-outline" (click)="tentar.emit()">
        <i class="far fa-redo-alt" aria-hidden="true"></i> Tentar novamente
      </button>
    </app-vazio>
  `,
  host: { style: 'display: block' },
})
export class FalhaDePermissoesComponent {
  readonly erro = input.required<unknown>();
  readonly titulo = input('Estamos com dificuldades de carregar suas informações no momento');
  readonly texto = input(
    'Tente atualizar essa página ou volte mais tarde. Lamentamos o transtorno.',
  );
  protected readonly dito = computed(() => motivoDaFalha(this.erro()) || this.texto());
  readonly tentar = output();

  protected readonly codigo = computed(() =>
    CodigoErro.getMessage(
      ProdutoCodigoErro.saude,
      FuncionalidadeCodigoErro.gestaoPermissao,
      statusDe(this.erro()),
    ),
  );
}
