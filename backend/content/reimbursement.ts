/** The cooperative's texts for the reimbursement pages, by key and number. */
export const messages: Record<string, { titulo?: string; mensagem: string } | undefined> = {
  'reembolsoInicio 1': { mensagem: 'Os pedidos são analisados em até <b>30 dias</b>.' },
  'previaInicio 1': {
    mensagem:
      'A prévia é uma estimativa. Se o plano tiver coparticipação, ela é descontada do reembolso.',
  },
  'previaInformativoProcedimento 1': {
    mensagem: 'Para terapias, informe o valor de todas as sessões e anexe o pedido médico.',
  },
  'reembolsoPrestador 1': {
    titulo: 'CPF ou CNPJ do prestador',
    mensagem:
      'Informe o documento de quem emitiu o recibo ou a nota fiscal: o CPF do profissional ou o CNPJ da clínica.',
  },
  'reembolsoDadosBancario 1': {
    mensagem: 'O reembolso é pago na conta de quem você indicar aqui.',
  },
  'reembolsoContaCorrente 1': {
    mensagem: 'A conta precisa estar em nome do favorecido. Conta-salário não é aceita.',
  },
  'reeembolsoEquipeMedica 1': {
    mensagem: 'Informe cada profissional com o valor que consta do recibo dele.',
  },
  'reembolsoTermoConsulta 1': {
    titulo: 'Termo de aceite',
    mensagem:
      'Declaro que a consulta foi realizada e paga por mim, e que não se trata de retorno de consulta dos últimos 30 dias.',
  },
  'reembolsoCalculo 1': {
    mensagem:
      'Valores da tabela em vigor na data informada. O reembolso nunca é maior do que o valor pago.',
  },
  'reembolsoCalculo 2': {
    titulo: 'Como consultar',
    mensagem:
      'Procure o procedimento pelo nome ou pelo código que está no pedido médico, e escolha-o na lista.',
  },
};

/** Code, name, and the amount that is paid back. */
export const table: [string, string, number][] = [
  ['10101012', 'CONSULTA EM CONSULTÓRIO', 224],
  ['10101039', 'CONSULTA EM PRONTO-SOCORRO', 260],
  ['40101010', 'ELETROCARDIOGRAMA', 58.4],
  ['40304361', 'HEMOGRAMA COMPLETO', 18.9],
  ['40901122', 'ULTRASSONOGRAFIA DE ABDOME TOTAL', 172.5],
  ['41101316', 'RESSONÂNCIA MAGNÉTICA DE JOELHO', 910],
  ['50000470', 'SESSÃO DE PSICOTERAPIA', 96],
];

/**
 * The code is the position in the list plus one, from 1 for 'Cirurgião' to 5 for 'Instrumentador',
 * because map counts from zero. The order is therefore part of the data: a role put in the middle,
 * or one removed, shifts the codes of those after it, and a code kept elsewhere would then mean
 * another role. Adding a role at the end leaves the present codes as they are. The codes are
 * numbers, unlike those in the table above, which are strings.
 */
export const teamRoles = [
  'Cirurgião',
  'Primeiro auxiliar',
  'Segundo auxiliar',
  'Anestesista',
  'Instrumentador',
].map((descricao, index) => ({ codigo: index + 1, descricao }));

/** Providers on record, by CPF or CNPJ. */
export const registry: Record<string, object | undefined> = {
  '11222333000181': {
    nomePrestador: 'Clínica Boa Vista',
    siglaConselho: 'CRM',
    numeroConselho: '123456',
  },
  '39053344705': {
    nomePrestador: 'Helena Duarte Ramos',
    siglaConselho: 'CRM',
    numeroConselho: '87412',
  },
};

/** The settings of the cooperative's reimbursement section. */
export const reimbursementSwitches = {
  exibirSelecaoDeBeneficiarioReembolso: true,
  habilitarValidacaoDadosBancarios: true,
  habilitarExibirAceite: true,
  tituloBoxAceite: 'Declaração',
  descricaoBoxAceite: 'Declaro que as informações e os documentos deste pedido são verdadeiros.',
  msgErroBoxAceite: 'Marque a declaração para enviar o pedido.',
  habilitarReconhecimentoFacial: false,
  tituloModalBiometria: 'Confirme que é você',
  descricaoModalBiometria:
    'Para a sua segurança, vamos tirar uma foto do seu rosto antes do pedido.',
};
