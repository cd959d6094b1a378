import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { cpfCompleto } from '#core/text/cpf';
import { digitos } from '#core/text/digitos';
import { juntar } from '#core/text/juntar';
import type {
  AtualizacaoDadosCadastraisDezeviZaude,
  CartaoDadosCadastrais,
  DadosCadastraisDezeviZaude,
  DocumentoCadastral,
} from '../../lines/health/dados-cadastrais-saude';
import { cepCompleto } from '../shared/textos';

export function cartaoDoRegistro({
  associado,
  produtos,
}: DadosCadastraisDezeviZaude): CartaoDadosCadastrais | undefined {
  return produtos?.saude?.cartoes?.find((cartao) => cartao.associado === associado);
}

/** The body of an update that changes nothing. Callers overwrite what the member has changed. */
export function corpoDoRegistro(
  registro: DadosCadastraisDezeviZaude,
): AtualizacaoDadosCadastraisDezeviZaude {
  const {
    associado,
    codigo,
    nome,
    dataNascimento,
    sexo,
    tipo,
    grupoFamiliar,
    nomeMae,
    estadoCivil,
    email,
  } = registro;
  const cartao = cartaoDoRegistro(registro);
  const [celular, residencial] = ['Celular', 'Residencial'].map((qual) =>
    registro.telefones?.find(({ tipo, numero }) => tipo === qual && numero),
  );
  return {
    associado,
    codigo,
    nome,
    dataNascimento,
    sexo,
    tipo,
    grupoFamiliar,
    nomeMae,
    cpf: cpfCompleto(registro.cpf),
    codigoCartao: cartao?.codigo,
    numeroCartao: cartao?.numero,
    produtoCartao: cartao?.produto,
    statusCartao: cartao?.status,
    codigoEstadoCivil: estadoCivil?.codigo,
    descricaoEstadoCivil: estadoCivil?.descricao,
    cns: registro.cartaoNacionalSaude,
    ddiCelular: celular && digitos(celular.ddi),
    numeroCelular: celular && juntar('', celular.ddd, celular.numero),
    ddiResidencial: residencial && digitos(residencial.ddi),
    numeroResidencial: residencial && juntar('', residencial.ddd, residencial.numero),
    codigoEmail: email?.codigo ?? null,
    email: email?.email ?? null,
    documentos: [],
  };
}

export function enderecoDoRegistro({ endereco }: DadosCadastraisDezeviZaude) {
  return {
    cep: digitos(cepCompleto(endereco?.cep)),
    estado: endereco?.uf?.sigla,
    codigoCidade: endereco?.cidade?.codigo ?? null,
    cidade: endereco?.cidade?.nome,
    codigoBairro: endereco?.bairro?.codigo ?? null,
    bairro: endereco?.bairro?.nome,
    logradouro: endereco?.logradouro,
    numero: endereco?.numero,
    complemento: endereco?.complemento,
  };
}

export function instanciarDocumentos(
  arquivos: readonly ArquivoAnexado[] | null | undefined,
): DocumentoCadastral[] {
  return (arquivos ?? []).map(({ nome, url, temporario }) => ({ nome, conteudo: url, temporario }));
}
