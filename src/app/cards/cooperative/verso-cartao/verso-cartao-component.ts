/*
 * Prepares the back of the card from a single input: its colour, its background picture and two
 * lists of labelled values. All of them are computed from the card's data, so new data updates
 * them together and the component keeps no state of its own.
 */
import { Component, computed, input } from '@angular/core';

import {
  type Dado,
  ListaDeDadosComponent,
} from '#ui/display/lista-de-dados/lista-de-dados-component';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import type { DadosCartaoVestra } from '../../dados-cartao-vestra';
import { FaceDoCartaoComponent } from '../../shared/face-do-cartao/face-do-cartao-component';
import { DISQUE_ANS, corDoCartao, imagensDoCartao } from '../aparencia-do-cartao';
import { CarenciasComponent } from '../carencias-component';

/** The back of the card in the national layout. */
@Component({
  selector: 'verso-cartao',
  imports: [
    CarenciasComponent,
    FaceDoCartaoComponent,
    ListaDeDadosComponent,
    SumirSeFalharDirective,
  ],
  templateUrl: './verso-cartao-component.html',
  styleUrls: ['../../shared/face-do-cartao/conteudo-da-face.scss', '../cooperado.scss'],
})
export class VersoCartaoComponent {
  readonly cartaoVestra = input.required<DadosCartaoVestra>();

  protected readonly disqueAns = DISQUE_ANS;
  protected readonly cor = computed(() => corDoCartao(this.cartaoVestra()));
  /**
   * `planoQuorsaSupreme` only chooses between the two pictures. Without `planoQuorsa` it has no
   * effect and there is no background.
   */
  protected readonly fundo = computed(() => {
    const { planoQuorsa, planoQuorsaSupreme } = this.cartaoVestra();
    if (!planoQuorsa) return null;
    return imagensDoCartao()[planoQuorsaSupreme ? 'hospitais' : 'verso'];
  });

  protected readonly dados = computed((): Dado[] => {
    const cartao = this.cartaoVestra();
    return [
      { rotulo: 'Cód. Produto ANS', valor: cartao.codigoProdutoAns?.toUpperCase() },
      { rotulo: 'SAC/Informações', valor: cartao.sacInformacoes },
      { rotulo: 'CNS', valor: cartao.cns, largo: true },
    ];
  });

  /**
   * The set keeps an operator from being listed twice: if `vestraContratante` and
   * `operadoraContratada` are both "A", there is one "A" row and then the registration row. Absent
   * or empty names are filtered out, so without names only the registration row is left. For
   * `planoQuorsa` the first name isn't used at all.
   */
  protected readonly operadora = computed((): Dado[] => {
    const cartao = this.cartaoVestra();
    if (!cartao.modalidadePrePagamento && !cartao.planoQuorsa) return [];
    const nomes = new Set([
      cartao.planoQuorsa ? undefined : cartao.vestraContratante,
      cartao.operadoraContratada,
    ]);
    return [
      ...[...nomes].filter(Boolean).map((valor) => ({ rotulo: 'Operadora contratada', valor })),
      { rotulo: 'Nº registro ANS', valor: cartao.codigoAns },
    ];
  });
}
