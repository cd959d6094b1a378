/*
 * Turns the nested form into the flat body that the back end takes. Values of fields that the kind
 * of care doesn't use are read too, and come out as null because `trocarTipo` has reset them.
 * Provider address and files follow rules of their own.
 */
import { lerDia } from '#core/text/dia';
import { StringUtils } from '#core/text/string-utils';
import type {
  AnexoTipoAtendimento,
  SolicitacaoAutorizacao,
} from '../../../lines/health/solicitacao-autorizacao';
import type { FormDaSolicitacao } from './campos-da-solicitacao';

/** The request's body, made from a valid form. The misspelt names are the back end's. */
export function montarSolicitacao(
  form: FormDaSolicitacao,
  anexos: readonly AnexoTipoAtendimento[],
): SolicitacaoAutorizacao {
  const { segurado, tipoAtendimento, endereco, especialidade, local, documentos, ...campos } =
    form.getRawValue();
  // The controls' types allow null. This check lets the code below read the patient and the kind
  // of care without asking again.
  if (!segurado || !tipoAtendimento) throw new Error('A solicitação não está completa');
  // Just the first address counts. If there is no provider or no address, this is undefined and
  // the spread below adds nothing.
  const doPrestador = local?.pessoa?.enderecos?.endereco?.[0];

  // A postcode that comes as a number has lost its leading zeros: 1234567 becomes '01234567'.
  const opcionais = {
    nomeDestinatarioEnderecoEntrega: campos.destinatario,
    cepEnderecoEntrega: endereco.cep,
    logradouroEnderecoEntrega: endereco.logradouro,
    numerEnderecoEntrega: endereco.numero,
    bairroEnderecoEntrega: endereco.bairro,
    cidadeEnderecoEntrega: endereco.cidade,
    estadoEnderecoEntrega: endereco.estado,
    codigoEspecialidade: especialidade?.codigo,
    descricaoEspecialidade: especialidade?.descricao,
    dataIncioTratamento: lerDia(campos.inicioTratamento),
    codigoTipoMedicamento: campos.tipoMedicamento,
    codigoFabricanteImplanteCoclear: campos.fabricante,
    codigoModeloImplanteCoclear: campos.modelo,
    numeroSerieImplanteCoclear: campos.numeroSerie,
    codigoTipoSolicitacaoImplanteCoclear: campos.tipoSolicitacao,
    nomeProfissionalSolicitante: campos.profissional,
    codigoConselhoProfissionalSolicitante: campos.conselho,
    estadoConselhoProfissionalSolicitante: campos.ufConselho,
    numeroConselhoProfissionalSolicitante: campos.numeroConselho,
    codigoPrestador: local?.codigo,
    nomePrestador: local?.nome,
    cnpjPrestador: local?.pessoa?.pessoaJuridica?.cnpj,
    ...(doPrestador && {
      cepEnderecoPrestador: doPrestador.cep && String(doPrestador.cep).padStart(8, '0'),
      tipoLogradouroEnderecoPrestado: doPrestador.tipoEndereco,
      logradouroEnderecoPrestador: doPrestador.logradouro,
      numeroEnderecoPrestador: doPrestador.numero,
      complementoEnderecoPrestador: doPrestador.complemento,
      bairroEnderecoPrestador: doPrestador.bairro,
      cidadeEnderecoPrestador: doPrestador.cidade?.nome,
      estadoEnderecoPrestador: doPrestador.estado?.sigla,
    }),
  };

  // Empty strings and undefined become null first; the fields after the spread are outside that
  // step, so the two empty strings stay as they are. Files are gathered by `anexos`, which gives
  // each its `tipo`: a kind of document that isn't in `anexos` sends nothing, even if the form
  // holds files for it.
  return {
    ...Object.fromEntries(
      Object.entries(opcionais).map(([campo, valor]) => [campo, valor || null]),
    ),
    nomeSegurado: StringUtils.toTitleCase(segurado.pessoa.nome),
    codigoSegurado: segurado.codigo,
    cpfSegurado: segurado.pessoa.cpf,
    codigoTipoAtendimento: tipoAtendimento.codigo,
    tipoLogradouroEnderecoEntrega: '',
    complementoEnderecoEntrega: '',
    documentos: anexos.flatMap((anexo) =>
      (documentos[anexo.nome] ?? []).map(({ nome, url, temporario }) => ({
        nome,
        url,
        temporario,
        tipo: anexo.tipo,
      })),
    ),
  };
}
