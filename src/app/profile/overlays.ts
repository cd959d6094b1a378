import type { ConteudoModal } from '#core/overlays/conteudo-modal';

const EM_FOLHA = {
  classe: 'background-transparent --height-100 --width-100',
  folha: true,
} as const;

export const CONTEUDOS_PROFILE: readonly ConteudoModal[] = [
  {
    ...EM_FOLHA,
    tipo: 'termo-permissoes',
    nome: 'Termos de Uso Módulo de Permissões',
    carregar: () =>
      import('./permissions/aceitar-termo/aceitar-termo-permissoes-modal-component').then(
        (m) => m.AceitarTermoPermissoesModalComponent,
      ),
  },
  {
    ...EM_FOLHA,
    tipo: 'revisao-dados-cadastrais',
    nome: 'Revisão dos dados cadastrais',
    carregar: () =>
      import('./review/revisao-dados-cadastrais-modal-component').then(
        (m) => m.RevisaoDadosCadastraisModalComponent,
      ),
  },
];
