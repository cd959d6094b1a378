/*
 * Supplies what certain routes need when they are opened directly, without the steps that usually
 * come before: a record to show, or the page to which they lead instead. The two records at the
 * top are shared by the routes below them.
 */
import type { Examples } from '../../walk/example.ts';

/**
 * Coordinates are strings here and the street number is part of `logradouro`, as the pages for
 * dentists receive them.
 */
const prestador = {
  nome: 'CLÍNICA SORRISO ABERTO',
  razaoSocial: 'CLÍNICA SORRISO ABERTO LTDA',
  cpfCnpj: '41220310000110',
  locaisAtendimento: [
    {
      endereco: {
        logradouro: 'AVENIDA PAULISTA, 257',
        latitude: '-23.5632',
        longitude: '-46.6544',
      },
      telefone: [{ ddd: '011', numero: '35550800' }],
      areasAtuacao: [{ descricaoAreaAtuacao: 'ENDODONTIA', codigoQualificacao: 13 }],
    },
  ],
};
const detalheSelecionado = {
  codigo: '5001',
  nomeFantasia: 'Hospital Vestra Paulista',
  enderecos: [{ enderecoId: 9001, enderecoCompleto: 'Rua Frei Caneca, 120', bairro: 'Consolação' }],
};
/**
 * Shared by the three steps of a booking: opened without one under way, each leads back to the
 * search.
 */
const semAgendamento = { leadsTo: '/guia-medico-corvina/busca' };

export const examples: Examples = {
  'guia-odonto/busca': { thenLeadsTo: '/selecionar-endereco-gps/guiaOdontoEnderecoBusca' },
  'guia-odonto/detalhes': { records: { prestador } },
  'guia-odonto/localizacao': { records: { prestador } },
  'guia-odonto/reportar-problema': { records: { prestador } },
  'guia-medico-corvina/detalhe': { records: { detalheSelecionado } },
  'guia-medico-corvina/agendamento-corvina': semAgendamento,
  'guia-medico-corvina/agendamento-corvina-confirmacao': semAgendamento,
  'guia-medico-corvina/agendamento-corvina-confirmado': semAgendamento,
};
