import { computed } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { startWith } from 'rxjs';

import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import type { Dayjs } from '#core/text/dayjs';
import { formatarDia } from '#core/text/dia';
import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { aPreencher, aoChegar, campoVazio, diaDe, pedir, sinalDe } from '../../shared/campos';
import { comoEnviados } from '../../shared/documentos/documentos';

export type TipoComprovante = 'E' | 'R' | 'S';

interface Regra {
  nome: string;
  /** The `tipo` of this document in the list of essential documents. */
  codigo: string;
  numero?: { rotulo: string; tamanho: number };
  data?: string;
}

const REGRAS: Record<TipoComprovante, Regra> = {
  E: {
    nome: 'Nota fiscal',
    codigo: '17',
    numero: { rotulo: 'Número da Nota fiscal', tamanho: 20 },
    data: 'Data de emissão',
  },
  R: { nome: 'Recibo', codigo: '5' },
  S: {
    nome: 'Receita Saúde',
    codigo: '16',
    numero: { rotulo: 'Número da Receita Saúde', tamanho: 13 },
    data: 'Data de emissão da Receita Saúde',
  },
};

/** The proof of payment. A company always issues an invoice; for a person, the member chooses the kind. */
export class Comprovante {
  readonly grupo = new FormGroup({
    tipoAnexo: aPreencher<TipoComprovante>(),
    notaFiscal: aPreencher<ArquivoAnexado[]>(),
    numeroNotaFiscal: aPreencher(),
    dataComprovante: aPreencher<Dayjs>(),
    codigoAutenticacao: campoVazio(),
  });
  readonly campos = this.grupo.controls;
  readonly tipo = sinalDe(this.campos.tipoAnexo);
  readonly regra = computed(() => {
    const tipo = this.tipo();
    return tipo && REGRAS[tipo];
  });

  /** Empties the fields when the provider changes: the receipt was that of the one before. */
  constructor(documentoDoPrestador: () => string) {
    const { tipoAnexo } = this.campos;
    tipoAnexo.valueChanges
      .pipe(startWith(null))
      .subscribe((tipo) => this.alterarFormularioTipoAnexo(tipo));
    aoChegar(documentoDoPrestador, (documento) =>
      tipoAnexo.reset(documento.length > 11 ? 'E' : null),
    );
  }

  linhas(): LinhaDaFicha[] {
    const { numeroNotaFiscal, dataComprovante, codigoAutenticacao } = this.grupo.getRawValue();
    return [
      [this.regra()?.numero?.rotulo ?? '', numeroNotaFiscal],
      ['Data', formatarDia(diaDe(dataComprovante))],
      ['Código de Validação/Verificação', codigoAutenticacao],
    ];
  }

  corpo() {
    const { tipoAnexo, notaFiscal, numeroNotaFiscal, dataComprovante, codigoAutenticacao } =
      this.grupo.getRawValue();
    return {
      notasFiscais: comoEnviados(notaFiscal, this.regra()?.codigo),
      numeroNotaFiscal:
        tipoAnexo === 'S' ? numeroNotaFiscal : numeroNotaFiscal?.replace(/^0+(?=.)/, ''),
      dataComprovante: diaDe(dataComprovante),
      codigoAutenticacao,
      indTipoComprovante: tipoAnexo,
    };
  }

  private alterarFormularioTipoAnexo(tipo: TipoComprovante | null): void {
    const { notaFiscal, numeroNotaFiscal, dataComprovante, codigoAutenticacao } = this.campos;
    notaFiscal.reset();
    if (tipo === 'S') for (const dado of [numeroNotaFiscal, dataComprovante]) dado.reset();
    pedir(numeroNotaFiscal, tipo === 'E' || tipo === 'S');
    pedir(dataComprovante, tipo === 'E' || tipo === 'S');
    pedir(codigoAutenticacao, tipo === 'E');
  }
}
