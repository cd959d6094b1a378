/*
 * Lists the modals of the UI by `tipo`, each with a function that loads its component and, for
 * some, CSS classes and a name. The components are reached only through dynamic imports, so
 * reading the list loads none of them. The toast has its own loader outside the list.
 */
import type { ConteudoModal } from '#core/overlays/conteudo-modal';

/**
 * Shared by `alert` and `error`, which differ only in their classes. Repeated calls give the same
 * component class, since a module is evaluated once.
 */
const carregarAlerta = () =>
  import('./overlays/custom-modal/custom-modal-component').then((m) => m.CustomModalComponent);

/**
 * Each `tipo` occurs once. A static import of a component here would pull its code in together
 * with the list, so a new entry needs an `import()` inside `carregar` as well.
 */
export const CONTEUDOS_UI: readonly ConteudoModal[] = [
  { tipo: 'alert', classe: 'custom-modal', carregar: carregarAlerta },
  { tipo: 'error', classe: 'custom-modal modal-error', carregar: carregarAlerta },
  {
    tipo: 'alert-column',
    carregar: () =>
      import('./overlays/custom-column-modal/custom-column-modal-component').then(
        (m) => m.CustomColumnModalComponent,
      ),
  },
  {
    tipo: 'protocolo_gerado',
    classe: 'modal-protocolo-gerado',
    nome: 'Protocolo gerado',
    carregar: () =>
      import('./overlays/protocolo-gerado-modal/protocolo-gerado-modal-component').then(
        (m) => m.ProtocoloGeradoModalComponent,
      ),
  },
  {
    tipo: 'conexao-off',
    nome: 'Você está sem conexão',
    carregar: () =>
      import('./overlays/conexao-off-modal/conexao-off-modal-component').then(
        (m) => m.ConexaoOffModalComponent,
      ),
  },
  {
    tipo: 'rodas',
    classe: 'custom-modal modal-scroll-picker',
    // This type and the two after it load different components but share the same classes, so a
    // change to the styles of `modal-scroll-picker` affects all three.
    carregar: () =>
      import('./overlays/rodas-modal/rodas-modal-component').then((m) => m.RodasModalComponent),
  },
  {
    tipo: 'scroll-picker',
    classe: 'custom-modal modal-scroll-picker',
    carregar: () =>
      import('./overlays/scroll-picker-modal/scroll-picker-modal-component').then(
        (m) => m.ScrollPickerModalComponent,
      ),
  },
  {
    tipo: 'date-scroll-picker',
    classe: 'custom-modal modal-scroll-picker',
    carregar: () =>
      import('./overlays/date-scroll-picker-modal/date-scroll-picker-modal-component').then(
        (m) => m.DateScrollPickerModalComponent,
      ),
  },
  {
    tipo: 'calendario-picker',
    classe: 'custom-modal',
    nome: 'Selecionar data',
    carregar: () =>
      import('./overlays/calendario-picker-modal/calendario-picker-modal-component').then(
        (m) => m.CalendarioPickerModalComponent,
      ),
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
  {
    tipo: 'images-zoom',
    classe: 'custom-modal background-transparent',
    nome: 'Fotos',
    // The only entry whose component lies under `display` instead of `overlays`.
    carregar: () =>
      import('./display/media/images-zoom-modal/images-zoom-modal-page').then(
        (m) => m.ImagesZoomModalPage,
      ),
  },
];

/**
 * Returns a promise of the component class. If the import fails, the promise rejects, and the
 * caller has to handle that.
 */
export const carregarToast = () =>
  import('./overlays/toast-dezeviz/toast-dezeviz-component').then((m) => m.ToastDezevizComponent);
