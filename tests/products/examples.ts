import type { Examples } from '../walk/example.ts';

export const examples: Examples = {
  'produtos/documentos-digitais': { query: { tipoProduto: '2', params: '51870236' } },
  'produtos/nova-home/:ramo': { params: { ramo: '2' } },
  // The health insurer's member has this card; in the dental app the page says that nobody does.
  'produtos/odonto-detalhes/:numerocartao': { params: { numerocartao: '03120007720154000' } },
  'produtos/ramos-elementares-detalhes/:numeroapolice': {
    onlyIn: 'dezeviz',
    params: { numeroapolice: '51870236' },
  },
  'produtos/saude-seguradora-detalhes/:numeroCarteira': {
    params: { numeroCarteira: '09940004410027000' },
  },
};
