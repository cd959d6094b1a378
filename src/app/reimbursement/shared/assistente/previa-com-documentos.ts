import { Directive, type Signal, computed, input } from '@angular/core';

import { acompanhar } from '#ui/controls/campo/acompanhar';
import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { Documentos } from '../documentos/documentos';
import { Procedimento } from '../procedimento/procedimento';
import type { SecaoDoResumo } from '../resumo/resumo-component';
import { Assistente, type Passo, REVISAO } from './assistente';

/** Base class of the previews that staff analyse: one step with data and documents, and the review. */
@Directive()
export abstract class PreviaComDocumentos extends Assistente {
  readonly paginaOrigem = input<string>();

  protected abstract readonly procedimento: Procedimento;
  protected abstract readonly documentos: Documentos;
  protected abstract readonly linhasDoPaciente: Signal<LinhaDaFicha[]>;
  protected readonly cabecalho: string = 'Prévia de outros procedimentos';
  protected readonly rotuloDoValor: string = 'Valor';

  readonly passos = computed((): Passo[] => [
    { id: 'dados', titulo: this.cabecalho, campos: [this.form] },
    REVISAO,
  ]);

  protected readonly resumo = computed((): SecaoDoResumo[] => {
    acompanhar(this.form);
    return [
      {
        titulo: 'Dados do procedimento',
        passo: 'dados',
        linhas: [...this.linhasDoPaciente(), ...this.procedimento.linhas(this.rotuloDoValor)],
        documentos: this.documentos.campos(),
      },
    ];
  });

  concluir(): void {
    void this.navegacaoService.voltarPara(`${this.raiz}/historico/previa`);
  }

  protected override voltar(): unknown {
    return this.paginaOrigem() ? this.concluir() : super.voltar();
  }
}
