/*
 * Builds the contact data of a service desk from an id base and a domain, with opening hours from
 * shared day tables, and lists the subjects a contact can be about.
 */
import type { AssuntoContato, TipoAtendimentoSac } from '../../src/app/support/atendimento.ts';

/**
 * The order matters: `weekdays` cuts its days out by index.
 */
const days = ['Domingo', 'Segunda', 'Terça', 'Quarta', 'Quinta', 'Sexta', 'Sábado', 'Feriado'];
/**
 * One array shared by the results of all calls, so changing it in place would affect each company.
 */
const always = days.map((nome) => ({ nome, diaTodo: true }));
/**
 * Indexes 1 to 5, Segunda to Sexta; `slice` excludes index 6.
 */
const weekdays = days.slice(1, 6).map((nome) => ({ nome, horaInicio: '08:00', horaFim: '18:00' }));

/**
 * The contacts of one company's service desk. Their ids follow `first`: that of the ombudsman's e-mail address
 * is `first + 7`.
 */
export function channelsOf(first: number, domain: string, hasForms = false): TipoAtendimentoSac[] {
  // Ids run from `first + 1` to `first + 7`, so bases must lie at least 7 apart to avoid
  // duplicates. The id also ends the phone numbers: with `first` 100, the ombudsman's ends in 106.
  // `hasForms` switches two flags together, on the ombudsman's desk and on its e-mail contact.
  return [
    {
      nome: 'Central de atendimento',
      horarios: always,
      contatos: [
        {
          id: first + 1,
          idTipoContato: 1,
          numero: `08005550${first + 1}`,
          observacao: 'Ligação gratuita',
        },
        { id: first + 2, idTipoContato: 2, numero: `11955550${first + 2}`, observacao: 'WhatsApp' },
        {
          id: first + 3,
          idTipoContato: 3,
          emailPrincipal: `sac@${domain}`,
          contatoEmailTempoResposta: 'Até 3 dias úteis',
        },
        { id: first + 4, idTipoContato: 4, url: `https://www.${domain}` },
      ],
    },
    {
      nome: 'Atendimento presencial',
      horarios: [...weekdays, { nome: 'Sábado', horaInicio: '08:00', horaFim: '12:00' }],
      contatos: [
        { id: first + 5, idTipoContato: 5, endereco: 'Alameda Santos, 1800, São Paulo - SP' },
      ],
    },
    {
      nome: 'Ouvidoria',
      habilitarOuvidoria: hasForms,
      tipoAtendimentoFormulario: { formularioManifestacao: true, formularioReanalise: true },
      horarios: weekdays,
      contatos: [
        {
          id: first + 6,
          idTipoContato: 1,
          numero: `08005550${first + 6}`,
          observacao: 'Tenha o protocolo em mãos',
        },
        {
          id: first + 7,
          idTipoContato: 3,
          emailPrincipal: `ouvidoria@${domain}`,
          fluxoOuvidoria: hasForms,
          protocoloObrigatorio: false,
          contatoEmailTempoResposta: 'Até 7 dias úteis',
        },
      ],
    },
  ];
}

/**
 * Sub-subject ids come from the array index, 21 to 26, so inserting a name midway renumbers those
 * after it.
 */
export const contactSubjects: AssuntoContato[] = [
  { id: 1, nome: 'Acesso e cadastro' },
  {
    id: 2,
    nome: 'Problema no aplicativo',
    labelSubcategoria: 'Funcionalidade',
    subAssuntos: [
      'Agendamento',
      'Autorizações',
      'Cartão virtual',
      'Financeiro',
      'Guia médico',
      'Reembolso',
    ].map((nome, index) => ({ id: 21 + index, nome })),
  },
  { id: 3, nome: 'Dúvida sobre o plano' },
  { id: 4, nome: 'Reclamação' },
  { id: 5, nome: 'Elogio ou sugestão' },
];
