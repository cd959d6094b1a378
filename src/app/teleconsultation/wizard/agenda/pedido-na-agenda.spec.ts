import { TipoAtendimentoTeleconsulta } from '../models/solicitacao-teleconsulta';
import { type EscolhaNaAgenda, pedidoNaAgenda, solicitacaoDoHorario } from './pedido-na-agenda';

const escolha: EscolhaNaAgenda = {
  beneficiario: { cpf: '1', nome: 'Ana', numeroCarteira: '2' },
  dia: '2026-12-31',
  horario: { horaAgenda: '23:30:00', codigo: 'novo', medicoNome: 'Rui' },
  agendaUnica: false,
};

it('a late time ends in the next year', () => {
  expect(solicitacaoDoHorario({}, escolha).consulta).toMatchObject({
    dataHoraInicio: '2026-12-31 23:30:00',
    dataHoraTermino: '2027-01-01 00:30:00',
    agendaSistemaExternoId: 'novo',
  });
});

it.each([
  ['the chosen unit', { codigo: '11', descricao: 'Centro' }, 'Centro'],
  ['the unit that has the time, when none was chosen', undefined, 'Pinheiros'],
])('a time in person is at %s', (_, unidade, unidadeDescricao) => {
  const unidades = [{ codigo: 11 }, { codigo: 12, descricao: 'Pinheiros' }];
  const consulta = { tipo: TipoAtendimentoTeleconsulta.Presencial };
  const horario = { ...escolha.horario, idLocalAtendimento: '12' };
  expect(
    solicitacaoDoHorario({ unidade, unidades, consulta }, { ...escolha, horario }).consulta,
  ).toMatchObject({ unidadeDescricao });
});

it('a booking that is moved keeps its unit and names both times; the member sees the new place', () => {
  const pedido = pedidoNaAgenda({
    reagendar: true,
    especialidade: { codigo: '1', descricao: '' },
    consulta: { tipo: 'Presencial', unidadeCodigo: '12', agendaSistemaExternoId: 77 },
    unidades: [{ codigo: 13, descricao: 'Santana', endereco: { bairro: 'Santana' } }],
  });
  const horario = { ...escolha.horario, idLocalAtendimento: '13', presencial: 'Presencial' };
  const { consulta, reagendamento } = solicitacaoDoHorario(pedido, { ...escolha, horario });
  expect(consulta).toMatchObject({ unidadeDescricao: 'Santana', unidadeEndereco: 'Santana' });
  expect(reagendamento).toMatchObject({
    tipo: 'Presencial',
    unidadeCodigo: '12',
    tipoAtendimentoCodigo: 'R',
    agendaSistemaExternoIdOrigem: '77',
    agendaSistemaExternoIdDestino: 'novo',
  });
});

it.each([
  ["the chosen doctor's", '12', { especialidadeCodigo: '5' }, '5'],
  ["the unit's", '12', undefined, '3'],
  ["without either, the first place's", undefined, undefined, '4'],
])('"my reference doctor" becomes %s specialty', (_, unidade, medico, codigo) => {
  const local = {
    codigoLocal: '12',
    nomeLocal: '',
    codigoMedico: '',
    nomeMedico: '',
    codigoEspecialidade: '3',
    descricaoEspecialidade: '',
  };
  const pedido = {
    especialidade: { codigo: '999', descricao: '' },
    unidade: unidade ? { codigo: unidade } : undefined,
    locaisMedicoReferencia: [{ ...local, codigoLocal: '11', codigoEspecialidade: '4' }, local],
    medico,
  };
  expect(pedidoNaAgenda(pedido).especialidade?.codigo).toBe(codigo);
});
