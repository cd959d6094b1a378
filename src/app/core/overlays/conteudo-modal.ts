import { InjectionToken, type Type } from '@angular/core';

import type { CalendarioPickerConfig } from '#core/models/calendario-picker-config';
import type { DateScrollPickerConfig } from '#core/models/date-scroll-picker-config';
import type { ImagensZoom } from '#core/models/imagens-zoom';
import type { ModalProps } from '#core/models/modal-props';
import type { RodasConfig } from '#core/models/rodas-config';
import type { ScrollPickerConfig } from '#core/models/scroll-picker-config';
import type { Secao } from '#core/models/secao';

/** What each type of modal is given. */
export interface PropsDoModal {
  alert: ModalProps;
  error: ModalProps;
  'alert-column': ModalProps;
  protocolo_gerado: { protocolo: string; carteira: string };
  'conexao-off': object;
  /** Wheels that depend on each other; the two below are made of it. */
  rodas: RodasConfig;
  'scroll-picker': ScrollPickerConfig;
  'date-scroll-picker': DateScrollPickerConfig;
  'calendario-picker': CalendarioPickerConfig;
  loading: object;
  'images-zoom': ImagensZoom;
  'popup-novidade': ModalProps;
  /** The entries of a menu section. */
  'menu-secao': { secao: Secao };
  /** The terms for sharing in a family. Closes with `{ cancelled }`, or leads on to the sharing. */
  'termo-permissoes': {
    /** 0 or nothing: still to be answered. Otherwise they are only shown. */
    stausAtual?: number | boolean | null;
    /** The contract of the plan whose permissions open after the acceptance. */
    contrato?: string;
    codigoFamilia?: string;
    /** The acceptance leads nowhere. */
    isClosable?: boolean;
    /** The acceptance leads to what the relative with `document` offers on `plano`. */
    isNotification?: boolean;
    plano?: object;
    document?: string;
    defaultHref?: string;
    header?: string;
    acao?: string;
  };
  /** What the member is to confirm or correct of the own registration. */
  'revisao-dados-cadastrais': { dadosDesatualizados: readonly object[] };
}

export type TipoModal = keyof PropsDoModal;

/**
 * The content of a type of modal. The component takes what it is given as its one input `props`, and
 * reaches its own modal through `IonModalToken`.
 */
export interface ConteudoModal {
  tipo: TipoModal;
  carregar: () => Promise<Type<unknown>>;
  /** A class of the global styles. */
  classe?: string;
  /** Rises from the bottom of the screen. */
  folha?: true;
  /** Read aloud when it opens, where `props` have no title. */
  nome?: string;
}

/** Filled in `app.config.ts` from the `overlays.ts` of `ui/` and of the areas. */
export const CONTEUDOS_MODAL = new InjectionToken<readonly ConteudoModal[]>('CONTEUDOS_MODAL', {
  factory: () => [],
});
