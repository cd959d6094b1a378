import { providers } from '../../../backend/content/insurer-network.ts';
import type { Examples } from '../../walk/example.ts';

export const examples: Examples = {
  'guia-medico-seguros/detalhe': { records: { detalheSelecionado: providers[1] } },
  'guia-medico-seguros/planos-atendidos': {
    records: { termoBuscado: providers[0].codigoPrestador },
  },
  // In a browser, the app doesn't know the member's location, and asks for an address.
  'guia-medico-seguros-old/guia-parametros': {
    thenLeadsTo: '/selecionar-endereco-gps/guiaMedicoDezevizEnderecoBusca',
  },
};
