/** Answers of the insurer's health line, except the families (familia-saude.ts). */

export interface CartaoDaSaude {
  numero: string;
  produto: string;
  status: string;
}

export interface Estado {
  sigla: string;
  nome: string;
}

export interface Pais {
  iso2: string;
  iso3: string;
  pais: string;
}

export interface EnderecoDoCep {
  cep?: string;
  tipoLogradouro?: string;
  logradouro?: string;
  numero?: string;
  complemento?: string;
  bairro?: string;
  municipio?: string;
  codigoIbgeMunicipio?: string;
  uf?: string;
}

export interface QRCodeDoCartao {
  token: string;
  /** The text that the QR code contains. */
  conteudo?: string | null;
  segundosValidade: number;
}

/** One side of a card in Base64. The back end uses one of these names. */
export interface ImagemDoCartao {
  imagem?: string;
  frente?: string;
  verso?: string;
  front?: string;
  back?: string;
}

export interface FrenteDoCartao extends ImagemDoCartao {
  dataNascimento?: string;
  vigencia?: string;
  cobertura?: string;
  via?: string;
  nmContrato?: string;
}

export interface VersoDoCartao extends ImagemDoCartao {
  contratante?: string;
  registroAns?: string;
}

export interface GuiaLeituraContratual {
  url: string;
  /** The file's name. */
  tipo: string;
}
