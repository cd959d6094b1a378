import type { ConteudoModal } from '#core/overlays/conteudo-modal';

export const CONTEUDOS_SHELL: readonly ConteudoModal[] = [
  {
    tipo: 'menu-secao',
    classe: 'background-transparent --height-100 --width-100',
    folha: true,
    nome: 'Menu',
    carregar: () =>
      import('./pages/menu-secao/menu-secao-modal-component').then(
        (m) => m.MenuSecaoModalComponent,
      ),
  },
  {
    tipo: 'popup-novidade',
    classe: 'custom-modal',
    nome: 'Novidade',
    carregar: () =>
      import('./onboarding/popup-novidade-modal/popup-novidade-modal-component').then(
        (m) => m.PopupNovidadeModalComponent,
      ),
  },
];
