import type { MedicaoGlicose, ModeloGlicosimetro } from '../programa';

/**
 * The flags byte: the reading has a time offset, a concentration in kg/L and a sensor status, and no meal
 * follows.
 */
const SEM_CONTEXTO = 0x0b;
/** The byte for the type and place of the sample, as the glucometers send it for the member's blood. */
const AMOSTRA_DE_SANGUE = 0xf8;
/** The codes for "not a number", infinity and other special values. */
const VALORES_ESPECIAIS = [0x07fe, 0x07ff, 0x0800, 0x0801, 0x0802];
const TAMANHO_MINIMO = 15;

interface GlicosimetroModel {
  /** The time by the glucometer's clock, read as if it were UTC. */
  base: number;
  offset: number;
  /** In mg/dL. */
  val: number;
}

/** Reads the notifications of a glucometer, by the standard Bluetooth service for glucose. */
export class LeiturasDoGlicosimetro {
  readonly medicoes: MedicaoGlicose[] = [];
  readonly logArray: Uint8Array[] = [];
  readonly modelo: ModeloGlicosimetro | null;

  private ultima?: GlicosimetroModel;

  constructor(modelo: ModeloGlicosimetro | null) {
    this.modelo = modelo;
  }

  receberMedicao(bytes: Uint8Array): void {
    this.logArray.push(bytes);
    this.ultima = decodificar(bytes);
    if (bytes[0] === SEM_CONTEXTO && bytes[14] === AMOSTRA_DE_SANGUE) this.guardar(0);
  }

  /** Reads the meal of the last measurement. */
  receberContexto(bytes: Uint8Array): void {
    this.logArray.push(bytes);
    this.guardar(bytes.at(3) ?? 0);
  }

  private guardar(tipo: number): void {
    if (!this.ultima) return;
    const { base, offset, val } = this.ultima;
    const segundos = this.modelo ? { Guide: offset * 60, GuideMe: -offset / 6 }[this.modelo] : 0;
    this.medicoes.push({
      dataHoraColeta: new Date(base + Math.floor(segundos) * 1000).toISOString(),
      valorSinalVital: String(val),
      localAfericao: String(tipo),
    });
  }
}

function decodificar(bytes: Uint8Array): GlicosimetroModel | undefined {
  if (bytes.length < TAMANHO_MINIMO) return undefined;
  const dados = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  const concentracao = dados.getUint16(12, true);
  if (VALORES_ESPECIAIS.includes(concentracao)) return undefined;
  const offset = dados.getInt16(10, true);
  // A number in kg/L: four bits for the exponent, with a sign, and twelve for the mantissa.
  const expoente = dados.getInt8(13) >> 4;
  return {
    base: Date.UTC(dados.getUint16(3, true), bytes[5] - 1, bytes[6], bytes[7], bytes[8], bytes[9]),
    // The bytes FF FF mean that there is no offset.
    offset: offset === -1 ? 0 : offset,
    val: Math.round((concentracao & 0x0fff) * 10 ** (expoente + 5)),
  };
}
