import { InjectionToken, type Type } from '@angular/core';

import type { CalendarioPickerConfig } from '#core/models/calendario-picker-config';
import type { DateScrollPickerConfig } from '#core/models/date-scroll-picker-config';
import type { ImagensZoom } from '#core/models/imagens-zoom';
import type { ModalProps } from '#core/models/modal-props';
import type { RodasConfig } from '#core/models/rodas-config';
import type { ScrollPickerConfig } from '#core/models/scroll-picker-config';
import type { Secao } from '#core/models/secao';

/** The `props` of each type of modal. */
export interface PropsDoModal {
  alert: ModalProps;
  error: ModalProps;
  'alert-column': ModalProps;
  protocolo_gerado: { protocolo: string; carteira: string };
  'conexao-off': object;
  /** Several wheels that depend on each other. The two pickers below are made of them. */
  rodas: RodasConfig;
  'scroll-picker': ScrollPickerConfig;
  'date-scroll-picker': DateScrollPickerConfig;
  'calendario-picker': CalendarioPickerConfig;
  loading: object;
  'images-zoom': ImagensZoom;
  'popup-novidade': ModalProps;
  /** The entries of a menu section. */
  'menu-secao': { secao: Secao };
  /** The terms for sharing data within a family. Closes with `{ cancelled }`, or opens the page for sharing. */
  'termo-permissoes': {
    /** 0 or undefined if the member has not answered yet. Otherwise the terms are only shown. */
    stausAtual?: number | boolean | null;
    /** The contract of the plan whose permissions open after the member has accepted. */
    contrato?: string;
    codigoFamilia?: string;
    /** After the member has accepted, no other page opens. */
    isClosable?: boolean;
    /** After the member has accepted, opens what the relative with this `document` shares on `plano`. */
    isNotification?: boolean;
    plano?: object;
    document?: string;
    defaultHref?: string;
    header?: string;
    acao?: string;
  };
  /** The member's own registration data, to be confirmed or corrected. */
  'revisao-dados-cadastrais': { dadosDesatualizados: readonly object[] };
}

export type TipoModal = keyof PropsDoModal;

/**
 * The content of a type of modal. The component gets everything in a single input, `props`, and finds its modal
 * through `IonModalToken`.
 */
export interface ConteudoModal {
  tipo: TipoModal;
  carregar: () => Promise<Type<unknown>>;
  /** A class of the global styles. */
  classe?: string;
  /** Rises from the bottom of the screen. */
  folha?: true;
  /** What screen readers say when the modal opens, if `props` have no title. */
  nome?: string;
}

/** Filled in `app.config.ts` from the `overlays.ts` of `ui/` and of the areas. */
export const CONTEUDOS_MODAL = new InjectionToken<readonly ConteudoModal[]>('CONTEUDOS_MODAL', {
  factory: () => [],
});
