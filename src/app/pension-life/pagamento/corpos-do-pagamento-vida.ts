/*
 * Turns the payment form, the policy's data and the logged-in user into the body of a request to
 * change the payment method, with one builder for each method. All the bodies share the
 * identification of the policy and the list of overdue instalments. A slip differs from the other
 * two: it covers either the overdue instalments or the current one, never both.
 */
import type { Usuario } from '#core/session/usuario-logado';
import { diasNoMes, lerDia, montarDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import type { FormularioPagamento } from '../../lines/payments/alteracao-pagamento';
import type { AlteracaoFormaPagamento, EnderecoVida } from './alteracao-vida';

/**
 * The three builders take the same arguments, so a caller can choose one by its key and call it
 * without knowing which it is.
 */
type Dados = [formulario: FormularioPagamento, dados: AlteracaoFormaPagamento, usuario: Usuario];

/** The request body for each payment method. The key is the last part of the request's path. */
export const corposDoPagamentoVida = { boleto, debito, credito };

/**
 * A function declaration, like the other builders, because the object above uses it before this
 * line. A `const` here would fail when the module loads.
 */
function boleto(...[formulario, dados, usuario]: Dados) {
  const cabeca = cabecaDoPedido(dados, usuario);
  const vencidas = parcelasVencidas(formulario, dados, usuario);
  // Overdue instalments come first. With two of them the list has two entries and `boletoBancario`
  // is null; with none it is the list that is null.
  if (vencidas.length) return { ...cabeca, listParcelasVencidas: vencidas, boletoBancario: null };
  // An instalment number of 0 becomes `undefined`, and JSON then leaves the field out.
  const boletoBancario = {
    ...cabeca,
    dataVencimento: dados.parcelaAtual?.dataVencimento,
    numeroParcela: dados.parcelaAtual?.numeroParcela || undefined,
    endereco: enderecoDaParcela(formulario, dados),
  };
  return { ...cabeca, listParcelasVencidas: null, boletoBancario };
}

function debito(...[formulario, dados, usuario]: Dados) {
  // If the form has no debit part, the account fields are `undefined` instead of the call
  // throwing.
  const { agencia, conta, banco, nomeBanco, agenciaDigito, contaDigito } = formulario.debito ?? {};
  return {
    ...pedidoRecorrente(formulario, dados, usuario),
    contaBancaria: {
      agencia,
      conta,
      banco,
      digitoAgencia: agenciaDigito,
      digitoConta: contaDigito,
      nomeBanco,
      status: true,
      tipoConta: 1,
    },
  };
}

function credito(...[formulario, dados, usuario]: Dados) {
  const { numeroCartao, cvv, validade, nome } = formulario.credito ?? {};
  const { bairro, cep, municipio, complemento, estado, endereco, numero, tipoLogradouro } =
    formulario;
  // Splits month from year: '02/2028' gives '02' and '2028'. The strings go into the card as they
  // are, while the numbers serve to find the last day of that month, the limit for using the card.
  const [mesValidade = '', anoValidade = ''] = (validade ?? '').split('/');
  const [ano, mes] = [Number(anoValidade), Number(mesValidade)];
  const nomeImpressoCartao = nome?.trim() ?? '';
  // The last word becomes the surname and the rest the first name: 'A B C' gives 'A B' and 'C'. A
  // single word goes entirely into `ultimoNome` and leaves `nome` empty.
  const nomes = nomeImpressoCartao.split(/\s+/);
  return {
    ...pedidoRecorrente(formulario, dados, usuario),
    formaPagamentoCartao: {
      cadastraCartao: {
        cartaoCredito: {
          numero: digitos(numeroCartao),
          cvv,
          nomeImpressoCartao,
          anoValidade,
          mesValidade,
        },
        dataLimiteUsoCartao: montarDia(ano, mes, diasNoMes(ano, mes)),
      },
      cliente: {
        email: usuario.email,
        telefone: digitos(usuario.telefone),
        dataNascimento: lerDia(usuario.dataNascimento),
        genero: 'M',
        idExt: usuario.cpf,
        nome: nomes.slice(0, -1).join(' '),
        ultimoNome: nomes.at(-1),
        endereco: {
          bairro,
          cep,
          cidade: municipio,
          complemento,
          estado,
          logradouro: endereco,
          numero,
          pais: 'Brasil',
          tipoLogradouro,
          tipoEndereco: dados.endereco?.tipoEndereco ?? null,
        },
      },
    },
  };
}

function cabecaDoPedido(
  { apolice, certificado, proposta, parcelaAtual }: AlteracaoFormaPagamento,
  { cpf }: Usuario,
) {
  // Without a current instalment the invoice is an explicit null, so the field stays in the body.
  return { apolice, certificado, proposta, cpf, fatura: parcelaAtual?.numeroFatura ?? null };
}

/**
 * Shared by debit and card. Unlike in the slip's body, the list is an empty array, not null, if
 * nothing is overdue.
 */
function pedidoRecorrente(...[formulario, dados, usuario]: Dados) {
  return {
    ...cabecaDoPedido(dados, usuario),
    dataVencimento: dados.parcelaAtual?.dataVencimento,
    listParcelasVencidas: parcelasVencidas(formulario, dados, usuario),
  };
}

function parcelasVencidas(...[formulario, dados, usuario]: Dados) {
  // Each overdue instalment gets the address from the form, not the one that it came with.
  return dados.parcelasVencidas.map(({ dataVencimento, numeroFatura, numeroParcela }) => ({
    certificado: dados.certificado,
    proposta: dados.proposta,
    dataVencimento,
    fatura: numeroFatura,
    numeroParcela,
    endereco: enderecoDaParcela(formulario, dados),
    emailCliente: usuario.email,
    telefoneCliente: usuario.telefone,
    protocoloSibel: '',
  }));
}

function enderecoDaParcela(
  formulario: FormularioPagamento,
  dados: AlteracaoFormaPagamento,
): EnderecoVida {
  // Only the type of address comes from the policy's data, since it isn't read from the form. It
  // is null if the policy has no address.
  return {
    bairroEndereco: formulario.bairro,
    cidadeEndereco: formulario.municipio,
    complementoEndereco: formulario.complemento,
    estadoEndereco: formulario.estado,
    nomeLogradouro: formulario.endereco,
    numeroCEP: formulario.cep,
    numeroLogradouro: formulario.numero,
    tipoLogradouro: formulario.tipoLogradouro,
    tipoEndereco: dados.endereco?.tipoEndereco ?? null,
  };
}
