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
  codigo: string;
  iso3: string;
  nome: string;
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
  conteudo: string;
  segundosValidade: number;
}

export interface FrenteDoCartao {
  /** As Base64. */
  imagem: string;
  dataNascimento?: string;
  vigencia?: string;
  cobertura?: string;
  via?: string;
  nmContrato?: string;
}

export interface VersoDoCartao {
  /** As Base64. */
  imagem: string;
  contratante?: string;
  registroAns?: string;
}

export interface GuiaLeituraContratual {
  url: string;
  /** The name of its file. */
  tipo: string;
}
