/*
 * Requests a token on a click and counts its validity down to zero, where the template changes
 * from the code to the expiry text. The click only raises a counter; the resource reacts to it,
 * and the template reads its loading, value and error states.
 */
import { Component, inject, input, signal } from '@angular/core';
import { map, switchMap } from 'rxjs';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { recurso } from '#core/http/consulta';
import { motivoDaFalha } from '#core/http/desfecho';
import { CartaoVestraService } from '../../cartao-vestra-service';
import { comoRelogio, contar, exigirToken } from '../../shared/contagem';

/** Shows a token when the member asks for one. When it has expired, they have to ask for the next. */
@Component({
  selector: 'app-token-de-autorizacao',
  template: `
    <h2>Token de Autorização</h2>
    @if (token.isLoading()) {
      <p role="status">Gerando...</p>
    } @else if (token.hasValue() && token.value().validade) {
      <strong class="ui-amount" role="status">{{ token.value().codigo }}</strong>
      <p role="timer" class="ui-number">
        Código válido por {{ comoRelogio(token.value().validade) }}
      </p>
    } @else if (pedidos()) {
      <p role="alert">
        {{
          token.hasValue()
            ? 'O token expirou.'
            : motivoDaFalha(token.error()) || 'Não foi possível gerar o token no momento.'
        }}
      </p>
    }
    <button type="button" class="ui-button" (click)="gerarToken()">
      <i class="fal fa-redo" aria-hidden="true"></i>{{ pedidos() ? 'Gerar outro' : 'Gerar token' }}
    </button>
  `,
  host: { class: 'ui-card', style: 'background: var(--surface-raised)' },
})
export class TokenDeAutorizacaoComponent {
  private readonly cartaoVestraService = inject(CartaoVestraService);

  readonly carteira = input.required<string>();

  /**
   * Templates reach only members of the class, so the imported functions are exposed as fields.
   */
  protected readonly comoRelogio = comoRelogio;
  protected readonly motivoDaFalha = motivoDaFalha;
  protected readonly pedidos = signal(0);
  protected readonly token = recurso({
    // With the counter at 0 the params are undefined and nothing is requested. Afterwards each
    // click yields a new object, which differs from the last one even for the same card; a plain
    // card number would be equal and load nothing. Once a token has been asked for, a change of
    // `carteira` also requests one.
    params: () => (this.pedidos() ? { carteira: this.carteira() } : undefined),
    stream: ({ params }) =>
      this.cartaoVestraService
        .gerarToken(params.carteira, undefined, undefined, ...SEM_AVISOS)
        .pipe(
          map(exigirToken),
          map(({ token, duracao }) => ({ codigo: token, validade: duracao })),
          switchMap(contar),
        ),
  });

  protected gerarToken(): void {
    // Clicks during a request are ignored, so impatient tapping doesn't ask for several tokens.
    if (!this.token.isLoading()) this.pedidos.update((pedidos) => pedidos + 1);
  }
}
