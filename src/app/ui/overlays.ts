import type { ConteudoModal } from '../core/overlays/conteudo-modal';

export const CONTEUDOS_UI: readonly ConteudoModal[] = [
  {
    tipo: 'alert',
    classe: 'custom-modal',
    carregar: () =>
      import('./overlays/custom-modal/custom-modal-component').then((m) => m.CustomModalComponent),
  },
  {
    tipo: 'error',
    classe: 'custom-modal modal-error',
    carregar: () =>
      import('./overlays/custom-modal/custom-modal-component').then((m) => m.CustomModalComponent),
  },
  {
    tipo: 'loading',
    classe: 'loading-modal-page',
    nome: 'Carregando',
    carregar: () =>
      import('./overlays/loading-modal/loading-modal-component').then(
        (m) => m.LoadingModalComponent,
      ),
  },
];
