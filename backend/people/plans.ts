/** What a health or dental plan covers, as the cards and the contract pages tell it. */
export interface Plan {
  nome: string;
  /** The product's name and number at the agency that regulates the plans. */
  nomeProdutoAns: string;
  /**
   * Nine digits kept as a string, different for each plan below.
   */
  codigoRegistroAns: string;
  /**
   * Text for display that doesn't settle who pays: `contract` takes an employer's name as an
   * argument of its own and falls back to the holder's name.
   */
  tipoContratacao: string;
  segmentacaoAssistencial: string;
  abrangencia: string;
  /**
   * The field is required, so the dental plans, which have no hospital room to offer, say 'Não se
   * aplica'.
   */
  acomodacao: string;
  /**
   * Doesn't identify a plan: `nacional` and `pleno` have the same network, and so do `classico`
   * and `empresa`.
   */
  rede: string;
}

/**
 * `contract` keeps the plan object itself, so contracts on the same plan share it, and a change to
 * it at run time would show in all of them. `satisfies` checks each entry against `Plan` yet keeps
 * the exact keys, so a misspelt key fails to compile. Nothing compares a plan with the `line`
 * passed beside it: the caller has to pair them, as the dental plans with 'odonto', since the line
 * alone picks the issuer digits that start a card number.
 */
export const plans = {
  nacional: {
    nome: 'Nacional Apartamento',
    nomeProdutoAns: 'Vozodiz Nacional Apartamento',
    codigoRegistroAns: '471836142',
    tipoContratacao: 'Coletivo Empresarial',
    segmentacaoAssistencial: 'Ambulatorial e hospitalar com obstetrícia',
    abrangencia: 'Nacional',
    acomodacao: 'Apartamento',
    rede: 'NA08 Ampla',
  },
  essencial: {
    nome: 'Essencial Enfermaria',
    nomeProdutoAns: 'Vozodiz Essencial Enfermaria',
    codigoRegistroAns: '468205117',
    tipoContratacao: 'Coletivo por Adesão',
    segmentacaoAssistencial: 'Ambulatorial e hospitalar com obstetrícia',
    abrangencia: 'Estadual',
    acomodacao: 'Enfermaria',
    rede: 'NE02 Essencial',
  },
  classico: {
    nome: 'Clássico Individual',
    nomeProdutoAns: 'Vozodiz Clássico Individual',
    codigoRegistroAns: '463417205',
    tipoContratacao: 'Individual ou Familiar',
    segmentacaoAssistencial: 'Ambulatorial e hospitalar com obstetrícia',
    abrangencia: 'Estadual',
    acomodacao: 'Enfermaria',
    rede: 'NE04 Regional',
  },
  odonto: {
    nome: 'Odonto Completo',
    nomeProdutoAns: 'Vestra Odonto Completo',
    codigoRegistroAns: '455091063',
    tipoContratacao: 'Individual ou Familiar',
    segmentacaoAssistencial: 'Odontológico',
    abrangencia: 'Nacional',
    acomodacao: 'Não se aplica',
    rede: 'Odonto Nacional',
  },
  odontoEssencial: {
    nome: 'Odonto Essencial',
    nomeProdutoAns: 'Vestra Odonto Essencial',
    codigoRegistroAns: '455090214',
    tipoContratacao: 'Individual ou Familiar',
    segmentacaoAssistencial: 'Odontológico',
    abrangencia: 'Nacional',
    acomodacao: 'Não se aplica',
    rede: 'Odonto Nacional',
  },
  odontoEmpresa: {
    nome: 'Odonto Empresa',
    nomeProdutoAns: 'Vestra Odonto Empresa',
    codigoRegistroAns: '455093069',
    tipoContratacao: 'Coletivo Empresarial',
    segmentacaoAssistencial: 'Odontológico',
    abrangencia: 'Nacional',
    acomodacao: 'Não se aplica',
    rede: 'Odonto Nacional',
  },
  pleno: {
    nome: 'Vestra Pleno',
    nomeProdutoAns: 'Vestra Pleno Nacional',
    codigoRegistroAns: '474120158',
    tipoContratacao: 'Individual ou Familiar',
    segmentacaoAssistencial: 'Ambulatorial e hospitalar com obstetrícia',
    abrangencia: 'Nacional',
    acomodacao: 'Apartamento',
    rede: 'NA08 Ampla',
  },
  empresa: {
    nome: 'Vestra Empresa Flex',
    nomeProdutoAns: 'Vestra Empresa Flex Coparticipação',
    codigoRegistroAns: '479663180',
    tipoContratacao: 'Coletivo Empresarial',
    segmentacaoAssistencial: 'Ambulatorial e hospitalar com obstetrícia',
    abrangencia: 'Grupo de Municípios',
    acomodacao: 'Enfermaria',
    rede: 'NE04 Regional',
  },
  cooperado: {
    nome: 'Vestra Cooperado',
    nomeProdutoAns: 'Vestra Cooperado Nacional',
    codigoRegistroAns: '460277091',
    tipoContratacao: 'Coletivo por Adesão',
    segmentacaoAssistencial: 'Referência',
    abrangencia: 'Nacional',
    acomodacao: 'Apartamento',
    rede: 'NA10 Cooperados',
  },
} satisfies Record<string, Plan>;
