import type { Secao } from '#core/models/secao';
import { TamanhoBlocoPlanoSaude } from '#core/models/tamanho-bloco-plano-saude';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';

export interface Place {
  /** Shown on the line's home, at that position, with this text. */
  home?: [ordem: number, descricao: string];
  /** Shown on the profile, at that position. */
  perfil?: number;
  grande?: boolean;
}

export type Section = Secao & { id: number };

/**
 * A section with the fields that the content management gives to each. It opens a feature of the app, unless
 * `rest` says otherwise.
 */
export function section(
  id: number,
  nome: string,
  icone: string,
  rest: Partial<Secao>,
  { home, perfil, grande }: Place = {},
): Section {
  return {
    id,
    nome,
    icone,
    tipo: TipoAcaoSecao.Funcionalidade,
    exibirPlanoSaude: !!home,
    ordemPlanoSaude: home?.[0] ?? 0,
    descricaoBlocoPlanoSaude: home?.[1] ?? '',
    tamanhoBlocoPlanoSaude: grande ? TamanhoBlocoPlanoSaude.Grande : TamanhoBlocoPlanoSaude.Pequeno,
    exibirPerfil: perfil !== undefined,
    ordemPerfil: perfil ?? 0,
    frequenciaExibicao: null,
    configuracao: null,
    ...rest,
  };
}

/** A section that opens a feature of the app, by the feature's number and the segments of its route. */
export function feature(
  id: number,
  nome: string,
  icone: string,
  idFuncionalidade: number,
  rota: string[],
  place?: Place,
  configuracao?: object,
): Section {
  return section(
    id,
    nome,
    icone,
    {
      idFuncionalidade,
      rota: JSON.stringify(rota),
      configuracao: configuracao ? JSON.stringify(configuracao) : null,
    },
    place,
  );
}
