import { Component, inject, input, output } from '@angular/core';

import type { Beneficiario } from '#core/models/beneficiario';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { type Texto, textoDe } from '#core/text/texto';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { PercorrerComSetasDirective } from '#ui/controls/opcoes/percorrer-com-setas-directive';
import { badgeDaSituacao } from '#ui/display/cards/status-badge/badge-da-situacao';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { CabecaDaFolhaComponent } from '#ui/overlays/folha/cabeca-da-folha-component';

type Carteira = Pick<Beneficiario, 'numeroCarteira'> &
  Partial<Pick<Beneficiario, 'nome' | 'titular' | 'nomePlano' | 'situacao'>>;

/**
 * A list of the family's cards, of which one is chosen. It stands inside a `container-sheet`. A chosen card
 * that is the member's own also becomes the card of the session.
 */
@Component({
  selector: 'selecionar-plano',
  imports: [
    CabecaDaFolhaComponent,
    PercorrerComSetasDirective,
    StatusBadgeComponent,
    TitleCasePipe,
  ],
  template: `
    <app-cabeca-da-folha titulo="Escolha o plano" (fechar)="fecharModalSelecao.emit()" />
    <div class="ui-list" percorrerComSetas>
      @for (carteira of carteiras(); track carteira.numeroCarteira) {
        <button type="button" class="ui-row" (click)="escolher(carteira)">
          <span class="ui-row-text">
            @if (carteira.nome) {
              <span class="ui-row-title">
                @if (carteira.titular) {
                  {{ carteira.titular === 'S' ? 'Titular' : 'Dependente' }}:
                }
                {{ carteira.nome | titlecase }}
              </span>
            }
            <span class="ui-row-note">{{ carteira.nomePlano | titlecase }}</span>
            @if (carteira.numeroCarteira) {
              <span class="ui-row-note ui-number"
                >CARTÃO - {{ agrupar(carteira.numeroCarteira) }}</span
              >
            }
            <status-badge [config]="badgeDaSituacao(carteira.situacao?.toUpperCase())" />
          </span>
          <i class="fal fa-chevron-right" aria-hidden="true"></i>
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-4);
    }
  `,
})
export class SelecionarPlanoComponent<T extends Carteira = Carteira> {
  private readonly authService = inject(AuthService);

  readonly carteiras = input<readonly T[] | null>([]);
  /** "odonto" groups the digits of the card numbers as the dental line does. */
  readonly linha = input<string>();

  readonly fecharModalSelecao = output();
  readonly selecionarPlano = output<{ carteira: T }>();

  protected readonly badgeDaSituacao = badgeDaSituacao;

  protected agrupar(numero: Texto): string {
    if (this.linha() === 'odonto') return new NumeroCartaoPipe().transform(numero, 'odonto');
    return textoDe(numero).replace(/^(.)(...)(.+)(.)$/, '$1 $2 $3 $4');
  }

  protected escolher(carteira: T): void {
    const usuario = this.authService.currentUserValue?.usuario;
    // Requests name the member by this card number: never store a relative's.
    if (usuario && ehOMembro(carteira, usuario)) {
      this.authService.setUsuarioValues({ ...usuario, carteira: carteira.numeroCarteira });
    }
    this.selecionarPlano.emit({ carteira });
  }
}
