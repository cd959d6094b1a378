import { type EscolhaNaAgenda, montarSolicitacao, pedidoNaAgenda } from './pedido-na-agenda';

const escolha: EscolhaNaAgenda = {
  beneficiario: { cpf: '1', nome: 'Ana', numeroCarteira: '2' },
  dia: '2026-12-31',
  horario: { horaAgenda: '23:30:00', codigo: 'novo', medicoNome: 'Rui' },
  agendaUnica: false,
};

it('a late time ends in the next year', () => {
  expect(montarSolicitacao({}, escolha).consulta).toMatchObject({
    dataHoraInicio: '2026-12-31 23:30:00',
    dataHoraTermino: '2027-01-01 00:30:00',
    agendaSistemaExternoId: 'novo',
  });
});

it('a booking that is moved keeps its unit and names both times', () => {
  const pedido = pedidoNaAgenda({
    reagendar: true,
    especialidade: { codigo: '1', descricao: '' },
    consulta: { tipo: 'Presencial', unidadeCodigo: '12', agendaSistemaExternoId: 77 },
  });
  expect(montarSolicitacao(pedido, escolha).reagendamento).toMatchObject({
    tipo: 'Presencial',
    unidadeCodigo: '12',
    tipoAtendimentoCodigo: 'R',
    agendaSistemaExternoIdOrigem: '77',
    agendaSistemaExternoIdDestino: 'novo',
  });
});

it.each([
  ["the chosen doctor's", { especialidadeCodigo: '5' }, '5'],
  ["the unit's", undefined, '3'],
])('"my reference doctor" becomes %s specialty', (_, medico, codigo) => {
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
    unidade: { codigo: '12' },
    locaisMedicoReferencia: [local],
    medico,
  };
  expect(pedidoNaAgenda(pedido).especialidade?.codigo).toBe(codigo);
});
