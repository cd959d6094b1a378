/*
 * Prepares what the front of a card shows, all derived from the `cartaoVestra` input. The colour
 * line and the cooperado check are worked out first, and the logo depends on both; background,
 * title and data rows read the card directly. Since these are computed signals, a new card updates
 * them together.
 */
import { Component, booleanAttribute, computed, input, output } from '@angular/core';

import { environment } from '#core/config/environment';
import { CarteiraPipe } from '#core/text/carteira-pipe';
import { formatarDia } from '#core/text/dia';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import {
  type Dado,
  ListaDeDadosComponent,
} from '#ui/display/lista-de-dados/lista-de-dados-component';
import type { DadosCartaoVestra } from '../../dados-cartao-vestra';
import { FaceDoCartaoComponent } from '../../shared/face-do-cartao/face-do-cartao-component';
import { corDoCartao, imagensDoCartao } from '../aparencia-do-cartao';

/** The front of the card in the national layout. */
@Component({
  selector: 'frente-cartao',
  imports: [CarteiraPipe, FaceDoCartaoComponent, ListaDeDadosComponent, StatusBadgeComponent],
  templateUrl: './frente-cartao-component.html',
  styleUrls: ['../../shared/face-do-cartao/conteudo-da-face.scss', '../cooperado.scss'],
})
export class FrenteCartaoComponent {
  readonly cartaoVestra = input.required<DadosCartaoVestra>();
  /**
   * The transform lets a parent write the bare attribute, which arrives as '' and counts as true.
   */
  readonly permiteCopia = input(false, { transform: booleanAttribute });
  /** Only given if the plan is not valid. */
  readonly situacao = input<StatusBadgeConfig | null>();

  readonly onClickCopiarCodigoCartao = output<string>();

  protected readonly cor = computed(() => corDoCartao(this.cartaoVestra()));
  /**
   * A CRM alone isn't enough: with planoQuorsa set, the card is not treated as a cooperado's.
   */
  protected readonly cooperado = computed(
    () => !!this.cartaoVestra().crm && !this.cartaoVestra().planoQuorsa,
  );
  /**
   * Either condition selects the green logo. A low-cost card without a CRM has the line 'bemestar'
   * and gets it; a Marvio card without a CRM has 'saude' and gets the normal one.
   */
  protected readonly logo = computed(
    () => imagensDoCartao()[this.cooperado() || this.cor() === 'bemestar' ? 'logoVerde' : 'logo'],
  );
  /**
   * Null means that the face has no picture of its own.
   */
  protected readonly fundo = computed(() =>
    this.cartaoVestra().planoQuorsa ? imagensDoCartao().frente : null,
  );
  /**
   * The first matching flag wins, so a card with both planoQuorsa and planoVestraUlvane shows its
   * own nomePlano.
   */
  protected readonly titulo = computed(() => {
    const { planoQuorsa, planoMarvio, planoVestraUlvane, nomePlano } = this.cartaoVestra();
    if (planoQuorsa) return nomePlano;
    if (planoVestraUlvane) return 'Vestra Ulvane';
    return planoMarvio ? `${environment.nomeTenant} Marvio` : environment.nomeTenant;
  });

  protected readonly dados = computed((): Dado[] => {
    const cartao = this.cartaoVestra();
    // An empty result for the temporary partial cover becomes 'NÃO HÁ', so that row always states
    // something. The contractor's name is cut to 30 characters: one of 42 loses its last 12, and a
    // missing one stays undefined.
    return [
      { rotulo: 'Acomodação', valor: cartao.acomodacao, largo: false },
      { rotulo: 'Validade', valor: formatarDia(cartao.dataValidadeCarteira) },
      { rotulo: 'Plano', valor: cartao.planoRegulamentado, largo: false },
      { rotulo: 'Rede de Atendimento', valor: cartao.redeAtendimento, largo: false },
      { rotulo: 'Abrangência', valor: cartao.abrangencia, largo: false },
      { rotulo: 'Atend.', valor: cartao.atendimento },
      {
        rotulo: 'Segmentação Assistencial do Plano',
        valor: cartao.segmentacaoAssistPlano,
        largo: true,
      },
      { rotulo: 'Nascimento', valor: formatarDia(cartao.dataNascimento) },
      { rotulo: 'Vigência', valor: formatarDia(cartao.vigenciaPlano) },
      {
        rotulo: 'Cob. Parcial Temp.',
        valor: formatarDia(cartao.coberturaParcialTemporaria) || 'NÃO HÁ',
      },
      { rotulo: 'Via', valor: cartao.viaCartao },
      { rotulo: 'Contratante', valor: cartao.nomeContratante?.slice(0, 30), largo: true },
    ];
  });
}
