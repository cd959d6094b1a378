import type { LinkRecurso } from '#core/models/link-recurso';
import type { RegistroUsuarioSocial } from '../../usuario-social';

export type IdRecurso = string | number;

/** Base of all records of the wellness engine. A record that was never saved has no `id`. */
export interface RecursoBemEstar {
  id?: IdRecurso;
  links?: LinkRecurso[];
}

/** The record's own URL, by which it is read, changed and deleted. */
export function linkProprio(recurso: Pick<RecursoBemEstar, 'links'>): string | undefined {
  return recurso.links?.find(({ rel }) => rel === 'self')?.href;
}

export interface PaginaResultados<T> {
  resultados?: T[];
  /** The token of the next page, sent as `pagina`. Empty on the last page. */
  proximaPagina?: string;
}

export const TipoRegistroAtividade = { Manual: 1, Automatica: 2 } as const;
export type TipoRegistroAtividade =
  (typeof TipoRegistroAtividade)[keyof typeof TipoRegistroAtividade];

export const StatusConexao = { Criado: 1, Iniciado: 2, Conectado: 3, Revogado: 4 } as const;
export type StatusConexao = (typeof StatusConexao)[keyof typeof StatusConexao];

export const GrupoValoresCorpo = {
  ValoresFisicos: 1,
  FrequenciaCardiaca: 2,
  ValoresSangue: 3,
} as const;
export type GrupoValoresCorpo = (typeof GrupoValoresCorpo)[keyof typeof GrupoValoresCorpo];

export interface LatLng {
  lat: number;
  lng: number;
}

export interface ModalidadeEsportiva {
  key: string;
  /** The name of the sport's icon. */
  value: string;
  label: string;
  gps: boolean;
  queima: boolean;
  batimentos: boolean;
}

export interface PontoGeoReferenciado extends LatLng {
  elevacao?: number | null;
  /** "2026-03-05 14:30:00" */
  dataHoraRegistro: string;
  /** Counts the recording's pauses: 0 until the first pause, then one more after each. */
  segmento: number;
  /** Metres from the start. */
  distancia: number;
  moment?: Date | string;
}

export class Atividade implements RecursoBemEstar {
  declare id?: IdRecurso;
  declare links?: LinkRecurso[];
  /** Sent as "2026-03-05", returned as "05/03/2026". */
  declare dataAtividade?: string;
  declare horarioAtividade?: string;
  /** Seconds. */
  declare duracaoAtividade?: number;
  /** Metres, as is `subida`. */
  declare distancia?: number;
  declare subida?: number;
  /** km/h */
  declare velocidade?: number;
  /** kcal */
  declare energia?: number;
  declare passos?: number;
  declare mediaFrequenciaCardiaca?: number;
  declare modalidadeEsportiva?: ModalidadeEsportiva;
  declare nomeModalidadeEsportiva?: string;
  declare labelModalidadeEsportiva?: string;
  declare comentario?: string;
  /** Who may see the activity: 0 the member alone, 1 friends, 2 everybody. */
  declare privacidade?: string | number;
  declare origem?: string;
  declare tipoRegistroAtividade?: TipoRegistroAtividade;
  declare localizacao?: LatLng & { cidade?: string };
  declare idUsuario?: IdRecurso;
  declare nomeUsuario?: string;
  declare fotoUsuario?: string;
  declare usuario?: RegistroUsuarioSocial & { fotoPerfil?: string };
  declare curtidasAtividade?: { quantidade: Medida; curtidaUsuarioCorrente: boolean };
  declare quantidadeComentario?: Medida;
  pontosGeoReferenciados: PontoGeoReferenciado[] = [];
  midias: Midia[] = [];
}

export type FormatoMidia = 'thumbnail' | 'image' | 'source';

export class Midia implements RecursoBemEstar {
  declare id?: IdRecurso;
  declare links?: LinkRecurso[];
  declare formatosMidia?: { href: string }[];
  /** "photo" or "profile" */
  declare tipo?: string;
  declare tipoConteudo?: string;
  /** Base64, of a photo that is not saved yet. */
  declare conteudo?: string;

  static getThumbnail(midia?: Midia | null): string | null {
    return enderecoDaMidia(midia, 'thumbnail');
  }

  static getImage(midia?: Midia | null): string | null {
    return enderecoDaMidia(midia, 'image');
  }

  static getSource(midia?: Midia | null): string | null {
    return enderecoDaMidia(midia, 'source');
  }
}

export function enderecoDaMidia(
  midia: Midia | null | undefined,
  formato: FormatoMidia,
): string | null {
  if (!midia) return 'none';
  return midia.formatosMidia?.find(({ href }) => href.includes(`type=${formato}`))?.href ?? null;
}

export class Comentario implements RecursoBemEstar {
  declare id?: IdRecurso;
  declare links?: LinkRecurso[];
  declare idUsuarioCriacao?: IdRecurso;
  declare nomeUsuario?: string;
  declare fotoUsuario?: string;
  declare dataComentario?: string;
  texto: string;

  constructor(texto: string) {
    this.texto = texto;
  }
}

/** A number, or a text of one that may have a decimal comma. */
export type Medida = number | string | null;

/**
 * Reads a measure: 0 for an empty one, NaN for a text that is no number. With a `maximo` above 1000, the point
 * in a typed "1.072" separates thousands, not decimals.
 */
export function lerMedida(valor: Medida | undefined, maximo = 0): number {
  const texto = String(valor ?? '');
  return Number((maximo > 1000 ? texto.replace(/\.(?=\d{3}(\D|$))/, '') : texto).replace(',', '.'));
}

/** Gives `undefined` for a value that the back end didn't send, where `lerMedida` would give 0. */
export function medidaQueVeio(valor: Medida | undefined): number | undefined {
  return valor == null ? undefined : lerMedida(valor);
}

export interface RegistroDeMedida extends RecursoBemEstar {
  /** "05/03/2026" */
  data?: string;
}

export interface Corpo extends RegistroDeMedida {
  /** Metres. */
  altura?: Medida;
  /** Centimetres. */
  circunferenciaCintura?: Medida;
  /** 1 male, 2 female. */
  sexo?: Medida;
  dataNascimento?: string | null;
}

export interface Peso extends RegistroDeMedida {
  peso?: Medida;
  percentualGordura?: Medida;
}

export interface Imc extends RegistroDeMedida {
  /** "24,5678" */
  imc: string;
}

export interface Bpm extends RegistroDeMedida {
  bpmRepouso?: string;
}

export interface PressaoArterial extends RegistroDeMedida {
  pressaoSistolica?: Medida;
  pressaoDiastolica?: Medida;
}

/** All in mg/dL. */
export interface ExameSangue extends RegistroDeMedida {
  colesterolTotal?: Medida;
  hdl?: Medida;
  ldl?: Medida;
  triglicerideos?: Medida;
  glicose?: Medida;
}

export type PilarDaPontuacao = 'pontuacao' | 'corpo' | 'estiloVida' | 'sentimentos';

/** One day of the health score; all from 0 to 1000. */
export interface PontuacaoSaude extends Record<PilarDaPontuacao, number> {
  /** "2026-03-05" */
  data: string;
  /** By theme: "atividade", "sono", "nutricao", "stress". */
  subPontuacao: Record<string, number> | null;
}

/** The score that is shown for a day for which the engine has none. */
export function pontuacaoZerada(data: string): PontuacaoSaude {
  return { data, pontuacao: 0, corpo: 0, estiloVida: 0, sentimentos: 0, subPontuacao: null };
}

export interface SumarioSono {
  /** Seconds. */
  tempoAdormecido?: number;
}

export interface SumarioAtividade {
  /** Metres. */
  distancia?: Medida;
  caloriasQueimadas?: Medida;
  /** Seconds. */
  duracao?: Medida;
}

export interface SumarioPassos {
  passos?: number;
}
