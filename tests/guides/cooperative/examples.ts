import { providers } from '../../../backend/content/network.ts';
import type { Examples } from '../../walk/example.ts';

const semBusca = {
  leadsTo: '/guia-medico/buscar-medicos',
  thenLeadsTo: '/selecionar-endereco-gps/guiaMedicoEnderecoBusca',
};

export const examples: Examples = {
  // Opened without a search, the pages of results lead to the search, which first asks for an address to search
  // around.
  'guia-medico/resultados': semBusca,
  'guia-medico/resultado-empty': semBusca,
  'guia-medico/buscar-medicos': { thenLeadsTo: '/selecionar-endereco-gps/guiaMedicoEnderecoBusca' },
  'guia-medico/detalhe-credenciado/:codigoCredenciado/endereco/:codigoEndereco/agendamento/:aceitaSolicitacaoAgendamento':
    { records: { credenciado: providers[7] } },
  'produtos/vestra-mais-proximas': {
    query: { codigo: '3550308', latitude: '-23.55', longitude: '-46.63' },
  },
};
