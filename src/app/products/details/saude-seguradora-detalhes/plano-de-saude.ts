/*
 * Turns one health card into the blocks of its page and into the text that is shared. Both go
 * through the person, the plan, the dependants, the operator and the waiting periods, in that
 * order, and take their rows from the same field helpers. The list of waiting periods is shared
 * too, with an optional third entry for labels that the text writes differently. The page adds
 * readjustments and formatted card numbers, while the text prints the number as it came.
 * Everything is derived from the arguments.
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
import type { CarteiraSaudeSeguradora as Carteira } from '../../../lines/health/familia-saude';
import type { PlanoCarteira, Reajuste } from '../../../lines/health/plano-carteira';
import {
  blocoDaOperadora,
  operadoraEmTexto,
  planoDe,
  tituloDoDependente,
  via,
} from '../blocos-do-plano';

/** The label on the page, the field, and the label in the shared text where it differs. */
const CARENCIAS: [string, keyof PlanoCarteira, string?][] = [
  ['Cobertura parcial temporária (CPT)', 'dataCpt', 'Cobertura Parcial Temporária'],
  ['Atendimento de urgência e emergência', 'dataCarenciaUrgenciaEmergencia'],
  ['Consultas/Exames básicos', 'dataCarenciaConsultaExameBasico'],
  [
    'Terapias/Proced Amb/Exames especiais',
    'dataCarenciaTerapiaExamesEspeciais',
    'Terapias/Proced Amb/Exames Especiais',
  ],
  ['Internações Cir/Psiq/Obst/Transplante', 'dataCarenciaInternacaoPsicObstTransplantes'],
  ['Parto a Termo', 'dataCarenciaPartoTermo'],
  ['Internações Clínicas', 'dataCarenciaInternacaoClinica'],
];

/**
 * Called without a second argument, unlike the dental counterpart, which passes 'odonto'.
 */
const cartao = ({ numero }: Carteira) => new NumeroCartaoPipe().transform(numero);
/**
 * Used as it is for the waiting periods, and in lower case within "Dados do …".
 */
const papel = ({ tipo }: Carteira) => (tipo === 'Titular' ? 'Titular' : 'Beneficiário');
/**
 * A missing list becomes an empty one, so callers can map over it without a check.
 */
const dependentesDe = ({ listaDependente }: Carteira) => listaDependente?.dependente ?? [];
/**
 * '2027-03-05T00:00:00' gives 05/03/2027. A field without a date formats to nothing and reads 'Sem
 * Carência'.
 */
const carencia = (pessoa: Carteira, campo: keyof PlanoCarteira) =>
  formatarDia(planoDe(pessoa)[campo]) || 'Sem Carência';

/** The plan of a health card: what its page shows, and the text that is shared. */
export const planoDeSaude = { blocos, modelToText };

/**
 * The optional parts are spread from a list of one block or none. A missing or empty plan list
 * drops "Dados do plano", and missing operator data drops the operator's block. The block of
 * waiting periods is added in every case.
 */
function blocos(carteira: Carteira, reajustes: readonly Reajuste[]): Bloco[] {
  const { informacaoComplementar: operadora, listaPlano } = carteira;
  const dependentes = dependentesDe(carteira);
  // Rows for one person: the name, then the seven waiting periods, eight in all. A holder with two
  // dependants therefore fills 24 rows of the last block. They are built by hand instead of
  // through `bloco` because each needs the `largo` mark. The third entry of CARENCIAS is not read
  // here.
  const carencias = (pessoa: Carteira, quem: string) =>
    [
      [quem, pessoa.nome],
      ...CARENCIAS.map(([rotulo, campo]) => [rotulo, carencia(pessoa, campo)]),
    ].map(([rotulo, valor]) => ({ rotulo, valor, largo: true }));
  return [
    bloco(`Dados do ${papel(carteira).toLowerCase()}`, [
      ['Nº cartão de identificação', cartao(carteira)],
      ['Nome', carteira.nome],
      ...camposDaPessoa(carteira),
    ]),
    ...(listaPlano?.plano?.length
      ? [bloco('Dados do plano', camposDoPlano(planoDe(carteira)))]
      : []),
    ...dependentes.map((pessoa, indice) =>
      bloco(tituloDoDependente(indice, dependentes), [
        ['Nome', pessoa.nome],
        ['Nº cartão de identificação', cartao(pessoa)],
        ['Data de inclusão', formatarDia(planoDe(pessoa).dataInclusao)],
        ['Data de nascimento', formatarDia(pessoa.dataNascimento)],
        ['Situação', '---'],
        ['Cartão nacional de saúde (CNS)', pessoa.numeroCNS],
        ...camposDoDependente({
          ...planoDe(pessoa),
          descricaoRegulamentacao: planoDe(pessoa).descricaoRegulamentacao || '--',
          viaCarteirinha: via(planoDe(pessoa)),
        }),
      ]),
    ),
    ...(operadora
      ? [blocoDaOperadora({ ...operadora, site: operadora.descricaoSiteAns }, reajustes)]
      : []),
    {
      titulo: 'Carências e CPT',
      dados: [
        ...carencias(carteira, papel(carteira)),
        ...dependentes.flatMap((pessoa, i) => carencias(pessoa, `Dependente (${i + 1})`)),
      ],
    },
  ];
}

/**
 * The parts are joined with line breaks, and the empty strings at both ends add one before and one
 * after. A holder without a plan puts an empty string in the plan's place, which still leaves its
 * line.
 */
function modelToText(carteira: Carteira): string {
  const { informacaoComplementar: operadora, listaPlano } = carteira;
  return [
    '',
    emTexto(`Dados do ${papel(carteira).toLowerCase()}`, [
      ['Nome', carteira.nome],
      ['Nº do cartão', carteira.numero],
      ...camposDaPessoa(carteira),
    ]),
    listaPlano?.plano?.length
      ? emTextoSolto('Dados do plano', camposDoPlano(planoDe(carteira)))
      : '',
    dependentesDe(carteira).map(modelDependenteToText).join(''),
    operadoraEmTexto(operadora, operadora?.descricaoSiteAns),
    modelCarenciasToText(carteira),
    '',
  ].join('\n');
}

/**
 * Passes the plan as planoDe gives it, without the '--' and the `via` result that the page puts
 * in. The CNS gets its '--' here, for an empty string as well as a missing value.
 */
function modelDependenteToText(pessoa: Carteira): string {
  return emTextoSolto('Dados do dependente', [
    ['Nome', pessoa.nome],
    ['Nº cartão de identificação', pessoa.numero],
    ['Data de nascimento', formatarDia(pessoa.dataNascimento)],
    ['Cartão nacional de saúde (CNS)', pessoa.numeroCNS || '--'],
    ...camposDoDependente(planoDe(pessoa)),
  ]);
}

function modelCarenciasToText(carteira: Carteira): string {
  // Writes one person at the second level of nesting and the waiting periods at the third. Each
  // piece brings its own leading line break, which is why the pieces are joined without a
  // separator.
  const de = (pessoa: Carteira, quem: string) => {
    // The default applies where the third entry is absent: 'Parto a Termo' keeps the page's label,
    // while 'Cobertura parcial temporária (CPT)' becomes 'Cobertura Parcial Temporária'.
    const linhas = CARENCIAS.map(
      ([rotulo, campo, noTexto = rotulo]) => `\n> > > ${noTexto}: ${carencia(pessoa, campo)}`,
    );
    // Without a plan just the name line is written. With one, the closing line break meets the
    // leading break of the next person, which gives the blank line between the two that the spec
    // expects.
    return `\n> > ${quem}: ${pessoa.nome || '--'}${pessoa.listaPlano?.plano?.length ? `${linhas.join('')}\n` : ''}`;
  };
  const dependentes = dependentesDe(carteira).map((pessoa) => de(pessoa, 'Dependente'));
  return `\n> Carências e CPT${de(carteira, papel(carteira))}${dependentes.join('')}`;
}

/**
 * The CNS can arrive under two spellings; the second is read when the first is null or undefined.
 * The contract date here comes from the card itself, not from its plan as it does for dependants.
 */
function camposDaPessoa(carteira: Carteira): Campo[] {
  return [
    ['Situação', carteira.situacao],
    ['Data de nascimento', formatarDia(carteira.dataNascimento)],
    ['Cartão nacional de saúde (CNS)', carteira.numeroCns ?? carteira.numeroCNS],
    ['Contratação do plano', formatarDia(carteira.dataInclusaoPlano)],
    ['Tipo de contrato', carteira.tipoContrato],
    ['Nome da Administradora', carteira.nomeAdministradora],
    ['Nome da empresa', carteira.nomeEmpresa],
    ['Número Contrato', carteira.numeroContrato],
  ];
}

/**
 * Rows for the plan of the person whose card is shown. Card issue and card validity are not among
 * them; those belong to the dependants' rows.
 */
function camposDoPlano(plano: PlanoCarteira): Campo[] {
  return [
    ['Nome', plano.nome],
    ['Código registro ANS', plano.codigoRegistroAns],
    ['Abrangência', plano.abrangencia],
    ['Nome Produto ANS', plano.nomeProduto],
    ['Regulamentação do Plano', plano.descricaoRegulamentacao],
    ['Tipo padrão de acomodação', plano.tipoAcomodacao],
    ['Segmentação assistencial', plano.segmentacaoAssistencial],
    ['Tipo de Contrato', plano.tipoContratacao],
    ['Data Início Plano', formatarDia(plano.dataInicio)],
  ];
}

/**
 * Takes a plan and not a person, so that the page can pass a copy with replaced fields.
 * `dataInicio` feeds two rows, 'Contratação do plano' and 'Data Início Plano', so a change to it
 * shows in both.
 */
function camposDoDependente(plano: PlanoCarteira): Campo[] {
  return [
    ['Plano', plano.nome],
    ['Contratação do plano', formatarDia(plano.dataInicio)],
    ['Código registro ANS', plano.codigoRegistroAns],
    ['Abrangência', plano.abrangencia],
    ['Nome produto ANS', plano.nomeProduto],
    ['Regulamentação do Plano', plano.descricaoRegulamentacao],
    ['Tipo padrão de acomodação', plano.tipoAcomodacao],
    ['Segmentação', plano.segmentacaoAssistencial],
    ['Data Início Plano', formatarDia(plano.dataInicio)],
    ['Via de carteirinha', plano.viaCarteirinha],
    ['Início validade da carteirinha', formatarDia(plano.dataInicioValidadeCarteirinha)],
    ['Fim validade da carteirinha', formatarDia(plano.validadeCarteirinha)],
  ];
}
