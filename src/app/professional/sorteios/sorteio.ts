export interface Sorteio {
  id: number;
  titulo: string;
  /** HTML. */
  apresentacao: string;
  imagem?: string;
  tipo?: number;
  dataInicioVisualizacao: string;
  dataHoraSorteio: string;
  regulamento?: string;
  anexarRegulamento?: boolean;
  /** The rules of a finished raffle, in Base64. */
  arquivo?: { caminho: string };
  nomeArquivo?: string;
  urlArquivo?: string;
  arquivos?: { nome: string; url: string }[] | null;
  usuarioInscrito?: boolean;
  vincularEnquete?: boolean;
  idEnquete?: number;
}

export interface InscricaoSorteio {
  idSorteio: number;
  emailUsuario: string;
  telefoneUsuario: string;
  nomeUsuario?: string;
}
