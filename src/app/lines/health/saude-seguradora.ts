/** What the health line answers besides its families. */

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
  /** What the QR code says. */
  conteudo?: string | null;
  segundosValidade: number;
}

/** One face as Base64, under whichever name the back end has for it. */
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
  /** The name of its file. */
  tipo: string;
}
