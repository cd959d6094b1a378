import { computed, inject, signal } from '@angular/core';

import { dadosDe } from '#core/http/dados-da-resposta';
import { valorOuZero } from '#core/text/dinheiro';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { diaDe } from '../../shared/campos';
import { Procedimento } from '../../shared/procedimento/procedimento';
import { type AvisoDoProcedimento, ReembolsoService } from '../reembolso-service';

const SOBRE_A_DATA = '1';
const SOBRE_O_VALOR = '2';

/**
 * Lets the back end check a procedure's date and amount. A wrong date stops the request. With an unusual amount
 * the member must tap "Próximo" twice.
 */
export class ConferenciaDoProcedimento {
  private readonly service = inject(ReembolsoService);
  private readonly procedimento: Procedimento;
  private readonly ultima = signal<{ chave: string; avisos: AvisoDoProcedimento[] } | undefined>(
    undefined,
  );

  private readonly corpo = computed(() => {
    const { valorProcedimento } = acompanhar(this.procedimento.grupo).value;
    return {
      data: diaDe(this.procedimento.data) ?? '',
      valor: valorOuZero(valorProcedimento).toFixed(2),
    };
  });
  private readonly chave = computed(() => JSON.stringify(this.corpo()));

  /** What the back end finds wrong with date and amount; empty as soon as one of them changes. */
  readonly avisos = computed(() => {
    const ultima = this.ultima();
    return ultima?.chave === this.chave() ? ultima.avisos : [];
  });

  constructor(procedimento: Procedimento) {
    this.procedimento = procedimento;
  }

  async podeSeguir(): Promise<boolean> {
    const chave = this.chave();
    const tem = (id: string) => this.avisos().some(({ idMensagem }) => mesmoCodigo(idMensagem, id));
    if (this.ultima()?.chave === chave) return !tem(SOBRE_A_DATA);
    this.ultima.set({
      chave,
      avisos: (await dadosDe(this.service.validarProcedimento(this.corpo()))) ?? [],
    });
    return chave === this.chave() && !tem(SOBRE_A_DATA) && !tem(SOBRE_O_VALOR);
  }
}
