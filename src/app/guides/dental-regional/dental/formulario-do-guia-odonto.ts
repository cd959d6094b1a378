import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';

import { lerDocumento } from '#core/text/documento';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import type {
  AreaAtuacaoOdonto,
  CodigoOdonto,
  CriteriosDoPrestador,
  PlanoGuiaOdonto,
  ProdutoBeneficiarioOdonto,
} from './guia-odonto-models';

export const PRIMEIRA_PAGINA = { page: 1, pageSize: 16 };

export type FormularioDoPrestador = ReturnType<typeof formularioDoPrestador>;

/** What both search forms may ask about the provider. */
export function formularioDoPrestador() {
  return new FormGroup({
    nomePrestador: new FormControl<string | null>(null),
    cnpj: new FormControl<string | null>(null),
    cro: new FormControl<string | null>(null),
    ufCro: new FormControl<CodigoOdonto | null>(null, exigidoCom('cro')),
    qualificacao: new FormControl<CodigoOdonto | null>(null),
    tipoEstabelecimento: new FormControl<CodigoOdonto | null>(null),
  });
}

/** Required while the other field holds a value. */
export function exigidoCom(outro: string): ValidatorFn {
  return (controle) => (controle.parent?.get(outro)?.value ? Validators.required(controle) : null);
}

export function criteriosDoPrestador({ value }: FormularioDoPrestador): CriteriosDoPrestador {
  return {
    nomePrestador: value.nomePrestador ?? '',
    cnpj: lerDocumento(value.cnpj),
    codigoTipoEstabelecimento: value.tipoEstabelecimento ?? '',
    cro: value.cro ?? '',
    ufCro: value.ufCro ?? '',
    codigoQualificacao: value.qualificacao ?? '',
  };
}

export function nomeDaArea(
  areas: readonly AreaAtuacaoOdonto[],
  codigo: CodigoOdonto | null,
): string {
  return areas.find((area) => mesmoCodigo(area.codigo, codigo))?.nome.toLowerCase() ?? '';
}

export function planoDoProduto(
  planos: readonly PlanoGuiaOdonto[],
  produto?: ProdutoBeneficiarioOdonto | null,
): PlanoGuiaOdonto | undefined {
  return planos.find(({ codigoProdutoANS }) =>
    mesmoCodigo(codigoProdutoANS, produto?.codigoProdutoANS),
  );
}
