import { providers } from '../../../backend/content/insurer-network.ts';
import type { Examples } from '../../walk/example.ts';

export const examples: Examples = {
  'guia-medico-seguros/detalhe': { records: { detalheSelecionado: providers[1] } },
  'guia-medico-seguros/planos-atendidos': {
    records: { termoBuscado: providers[0].codigoPrestador },
  },
  // A browser doesn't tell where the member is.
  'guia-medico-seguros-old/guia-parametros': {
    thenLeadsTo: '/selecionar-endereco-gps/guiaMedicoDezevizEnderecoBusca',
  },
};
