/*
 * Looks up a state in a list and turns it into the settings of a badge. The list comes from the
 * page or from the service, and `badge` is derived again whenever the list, the status or the
 * authorisation changes. Until the list is there, a placeholder is shown.
 */
import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';

import { SituacoesAutorizacaoService } from '#core/cms/situacoes-autorizacao-service';
import { recurso } from '#core/http/consulta';
import type { SituacaoAutorizacao } from '#core/models/situacao-autorizacao';
import { textoDe } from '#core/text/texto';
import {
  BADGE_A_CAMINHO,
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';

/** The badge with the state of a cooperative's authorisation. Empty if the list of states doesn't have it. */
@Component({
  selector: 'atendimento-status',
  imports: [StatusBadgeComponent],
  template: `<status-badge [config]="badge()" />`,
})
export class AtendimentoStatusComponent {
  private readonly situacoesService = inject(SituacoesAutorizacaoService);

  readonly status = input<string | number | null>();
  /** The list of states. Pages with many badges pass it, so that it is loaded once. */
  readonly observableStatus = input<Observable<SituacaoAutorizacao[] | null> | null>();
  /** Shows the more detailed state (`codigoStatusExibicao`) of `autorizacao` instead. */
  readonly exibirStatusPersonalizado = input(false, { transform: booleanAttribute });
  readonly autorizacao = input<{ codigoStatusExibicao?: string | number | null } | null>();
  readonly tamanho = input<'M' | 'G'>('M');

  /**
   * A list passed by the page is used only for the ordinary states. The detailed ones have other
   * codes, so they are always requested from the service, even if `observableStatus` is set.
   */
  private readonly situacoes = recurso({
    params: () => ({ dadas: this.observableStatus(), finas: this.exibirStatusPersonalizado() }),
    stream: ({ params: { dadas, finas } }) =>
      dadas && !finas ? dadas : this.situacoesService.listar(finas),
  });

  protected readonly badge = computed((): StatusBadgeConfig | null => {
    // Loading is checked before the missing value, otherwise the failure text would appear while
    // the list is on its way. Without a `status` the badge stays empty, even when `autorizacao`
    // has a detailed code.
    if (this.status() && this.situacoes.isLoading()) return BADGE_A_CAMINHO;
    if (!this.status()) return null;
    if (!this.situacoes.hasValue()) return { text: 'Situação não carregada' };
    const fina = this.exibirStatusPersonalizado();
    const procurada = textoDe(fina ? this.autorizacao()?.codigoStatusExibicao : this.status());
    // Detailed states are compared by `codigo`, ordinary ones by `valor`, both as text. The check
    // of `procurada` keeps a missing code from matching a state without one.
    const situacao = this.situacoes
      .value()
      ?.find(({ codigo, valor }) => procurada && textoDe(fina ? codigo : valor) === procurada);
    if (!situacao) return null;
    // The border is the letter colour at about half opacity: "#29313D" becomes "#29313D80". A
    // colour that isn't "#" and six characters is passed on unchanged.
    return {
      text: situacao.nome,
      icon: situacao.icone,
      size: this.tamanho() === 'G' ? 'lg' : '',
      textColor: situacao.corLetra,
      backgroundColor: situacao.corFundo,
      borderColor: situacao.corLetra?.replace(/^#\w{6}$/, '$&80'),
    };
  });
}
