import type { Examples } from '../walk/example.ts';

const noticia = { idNovidade: 104, titulo: 'Dormir bem', categorias: [{ nome: 'Bem-estar' }] };
const secao = { id: 617, nome: 'Dicas de saúde', configuracao: JSON.stringify([noticia]) };
const parceiros = { params: { tab: 'parceiros' } };
/** Introductions that open over the first page that a new member visits. */
const apresentacoes = ['/onboarding-orbel', '/saude-seguradora-onboarding'];

export const examples: Examples = {
  'faculdadevestra/news-detail/:id': { params: { id: '501' } },
  'orbel/link-externo-sublink': { records: { url: 'https://exemplo.com.br', rotaOpcoes: '{}' } },
  'orbel/news-detail/:id': { params: { id: '101' } },
  'orbel/novidades': { records: { secao: JSON.stringify(secao) } },
  'ofertas/loja/:tab': parceiros,
  'ofertas/loja/:tab/:id': { params: { tab: 'descontos', id: 'parceiros' } },
  'orbel/ofertas/loja/:tab': parceiros,
  'orbel/forcar-atualizar-app': { isLast: true },
  'video-player': {
    records: { urlVideo: 'https://youtu.be/respirar', titulo: 'Respirar com calma' },
  },
  // A new place begins with its address.
  'salvar-local': { thenLeadsTo: '/selecionar-endereco-gps/localEnderecoSalvar' },
  'produtos/onboarding-dinamico': {
    records: { secao: { nome: 'Teleorientação', id: 3, rotaExtra: '/orbel/home' } },
  },
  'primeiro-acesso': { thenLeadsTo: apresentacoes },
  faculdadevestra: { thenLeadsTo: apresentacoes },
  'faculdadevestra/home': { thenLeadsTo: apresentacoes },
  'secao-envio-arquivos/:idSecao': { params: { idSecao: '616' } },
  'secao-envio-arquivos/:idSecao/sucesso': { params: { idSecao: '616' } },
};
