/*
 * Turns one dental card into two forms: a list of blocks for the page, and one plain string for
 * sharing. Both take the person's rows and the dependants' rows from the same two helpers, so a
 * row added there shows up in both. The page formats card numbers and takes the readjustments; the
 * shared text prints card numbers as they came and has no readjustments. Nothing is fetched or
 * kept here: the result depends on the arguments.
 */
import { formatarDia } from '#core/text/dia';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import {
  type Bloco,
  type Campo,
  bloco,
  emTexto,
  emTextoSolto,
} from '#ui/display/blocos-do-plano/bloco';
import type { BeneficiarioOdonto as Pessoa } from '../../../lines/dental/familia-odonto';
import type { PlanoCarteira, Reajuste } from '../../../lines/health/plano-carteira';
import {
  blocoDaOperadora,
  operadoraEmTexto,
  planoDe,
  tituloDoDependente,
  via,
} from '../blocos-do-plano';

/**
 * The pipe is created by hand and called as a plain function, since there is no template here. The
 * health counterpart calls it without the second argument.
 */
const cartao = ({ numero }: Pessoa) => new NumeroCartaoPipe().transform(numero, 'odonto');
/**
 * Any `tipo` other than exactly 'Titular', a missing one included, gives "Dados do beneficiário".
 */
const titulo = ({ tipo }: Pessoa) => `Dados do ${tipo === 'Titular' ? 'titular' : 'beneficiário'}`;

/** The plan of a dental card: what its page shows, and the text that is shared. */
export const planoOdontologico = { blocos, modelToText };

/**
 * The order is the person, the dependants, then the operator. Without dependants or operator data
 * those parts spread to nothing, so no empty block appears. The operator is copied before its
 * fields are replaced, which leaves the loaded card unchanged.
 */
function blocos(pessoa: Pessoa, reajustes: readonly Reajuste[]): Bloco[] {
  const { infoComplementar: operadora } = pessoa;
  const dependentes = pessoa.listaDependente?.dependente ?? [];
  return [
    bloco(titulo(pessoa), [
      ['Nº cartão de identificação', cartao(pessoa)],
      ['Nome', pessoa.nome],
      ...camposDaPessoa(pessoa),
    ]),
    ...dependentes.map((dependente, indice) => {
      // Two fields of the plan are replaced in a copy made for the page. `||` makes an empty
      // regulation text show as '--' too, not just a missing one.
      const plano = planoDe(dependente);
      return bloco(tituloDoDependente(indice, dependentes), [
        ['Nome', dependente.nome],
        ['Nº cartão de identificação', cartao(dependente)],
        ...camposDoDependente(dependente, {
          ...plano,
          descricaoRegulamentacao: plano.descricaoRegulamentacao || '--',
          viaCarteirinha: via(plano),
        }),
      ]);
    }),
    ...(operadora
      ? [
          blocoDaOperadora(
            { ...operadora, numeroOuvidoria: undefined, site: operadora.siteAns },
            reajustes,
          ),
        ]
      : []),
  ];
}

/**
 * The empty strings at both ends make the text start and end with a line break. Dependants are
 * joined without a separator, and with none of them the empty string still takes up a line of its
 * own.
 */
function modelToText(pessoa: Pessoa): string {
  const dependentes = (pessoa.listaDependente?.dependente ?? []).map((dependente) =>
    emTextoSolto('Dados do dependente', [
      ['Nome', dependente.nome],
      ['Nº do Cartão', dependente.numero],
      ...camposDoDependente(dependente, planoDe(dependente)),
    ]),
  );
  return [
    '',
    emTexto(titulo(pessoa), [
      ['Nome', pessoa.nome],
      ['Nº do cartão', pessoa.numero],
      ...camposDaPessoa(pessoa),
    ]),
    dependentes.join(''),
    operadoraEmTexto(pessoa.infoComplementar, pessoa.infoComplementar?.siteAns),
    '',
  ].join('\n');
}

/**
 * Name and card number are left to the callers, because the page and the text order and label them
 * differently.
 */
function camposDaPessoa(pessoa: Pessoa): Campo[] {
  return [
    ['Situação', pessoa.situacao],
    ['Data de nascimento', formatarDia(pessoa.dataNascimento)],
    ['Cartão nacional de saúde (CNS)', pessoa.numeroCns],
    ['Contratação do plano', formatarDia(planoDe(pessoa).dataInicio)],
    ['Tipo de contrato', pessoa.tipoContrato],
    ['Nome da empresa', pessoa.nomeEmpresa],
  ];
}

/**
 * The plan is a separate argument so that the page can pass its adjusted copy while the shared
 * text passes the plan as planoDe gives it.
 */
function camposDoDependente(pessoa: Pessoa, plano: PlanoCarteira): Campo[] {
  // Where formatarDia gives an empty result, the raw value is shown instead.
  const carencia = plano.dataCarenciaConsultaExameBasico;
  return [
    ['Data de inclusão', '---'],
    ['Data de nascimento', formatarDia(pessoa.dataNascimento)],
    ['Situação', pessoa.situacao],
    ['Cartão nacional de saúde (CNS)', pessoa.numeroCns],
    ['Plano', plano.nome],
    ['Contratação do plano', formatarDia(plano.dataInicio)],
    ['Tipo de contrato', plano.tipoContratacao],
    ['Abrangência', plano.abrangencia],
    ['Nome produto ANS', plano.nomeProduto],
    ['Regulamentação do Plano', plano.descricaoRegulamentacao],
    ['Código registro ANS', plano.codigoRegistroAns],
    ['Segmentação', plano.segmentacaoAssistencial],
    ['Via de carteirinha', plano.viaCarteirinha],
    ['Início validade da carteirinha', formatarDia(plano.validadeCarteirinha)],
    ['Carência para procedimentos odontológicos', formatarDia(carencia) || carencia],
  ];
}
