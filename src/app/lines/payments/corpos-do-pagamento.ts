/*
 * Builds the request bodies for moving a dental contract to boleto, credit card or direct debit.
 * Each exported function takes the same three inputs: the filled-in form, the contract's payment
 * info and the logged-in member. Each starts from obterFormaPagamentoBase, which supplies the
 * buyer, the contract numbers and the overdue bills, and then adds the fields of its own method.
 * Nothing is sent or stored here; the functions only return plain objects.
 */
import type { Usuario } from '#core/session/usuario-logado';
import { diasNoMes, lerDia, montarDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { lerValor } from '#core/text/dinheiro';
import type { AlteracaoPagamento, FormularioPagamento, TituloOdonto } from './alteracao-pagamento';

type Dados = [formulario: FormularioPagamento, info: AlteracaoPagamento, usuario: Usuario];

export function corpoDoBoleto(...dados: Dados) {
  const [, { tituloAtual }] = dados;
  // Without a current bill, `boleto` is null, while the overdue bills still travel in
  // listParcelasVencidas from the base.
  return { ...obterFormaPagamentoBase(...dados), boleto: tituloAtual && parcela(tituloAtual) };
}

export function corpoDoCartao(...dados: Dados) {
  const [{ credito }, { tituloAtual }, usuario] = dados;
  const base = obterFormaPagamentoBase(...dados);
  const { cpf, comprador, entrega } = base;
  // An expiry of "4/2030" gives mes "4", sent as "04", and ano "2030". The last day of use is then
  // built from 2030, 4 and the number of days in that month. A missing expiry leaves both texts
  // empty instead of throwing.
  const [mes = '', ano = ''] = (credito?.validade ?? '').split('/');
  const nomeImpressoCartao = credito?.nome?.trim() ?? '';
  // The last word is the surname: "Ana de Souza" gives nome "Ana de" and ultimoNome "Souza", and a
  // single word goes to ultimoNome with an empty nome. The trim above matters, as a trailing blank
  // would otherwise make the surname empty.
  const nomes = nomeImpressoCartao.split(/\s+/);
  // Order matters in `cliente`: the names from the card come after the spread and replace the
  // member's own. `vendaDireta.comprador` keeps the member's name, so the two differ when somebody
  // else's card is used.
  return {
    ...base,
    cartao: {
      cadastraCartao: {
        cartaoCredito: {
          anoValidade: ano,
          cvv: credito?.cvv,
          mesValidade: mes.padStart(2, '0'),
          nomeImpressoCartao,
          numero: digitos(credito?.numeroCartao),
        },
        dataLimiteUsoCartao: montarDia(+ano, +mes, diasNoMes(+ano, +mes)),
      },
      cliente: {
        ...comprador,
        dataNascimento: lerDia(usuario.dataNascimento),
        genero: 'M',
        nome: nomes.slice(0, -1).join(' '),
        ultimoNome: nomes.at(-1),
      },
      cpf,
      numDocNfe: tituloAtual?.numeroNF,
      numeroFatura: tituloAtual?.numeroFatura,
      vendaDireta: {
        comprador,
        entrega,
        parcelamento: { juros: false, quantidadeParcelas: 1 },
        totalPedido: lerValor(tituloAtual?.valorTitulo),
      },
    },
  };
}

export function corpoDoDebito(...dados: Dados) {
  const [{ debito }, { tituloAtual, titulosAtrasados }] = dados;
  // The buyer and delivery data are taken out of the base and put back only if there are overdue
  // bills. Otherwise the spread of `false` adds no keys at all.
  const { comprador, entrega, ...base } = obterFormaPagamentoBase(...dados);
  return {
    ...base,
    ...(titulosAtrasados.length > 0 && { comprador, entrega }),
    contaBancaria: {
      agencia: debito?.agencia,
      banco: debito?.banco,
      conta: debito?.conta,
      digitoAgencia: debito?.agenciaDigito,
      digitoConta: debito?.contaDigito,
      nomeBanco: debito?.nomeBanco,
    },
    numNfe: tituloAtual?.numeroNF,
    numeroFatura: tituloAtual?.numeroFatura,
  };
}

/**
 * `entrega` is the same object as `comprador`, so changing one changes the other. Without a street
 * in the form the address is null, not a record of empty fields.
 */
function obterFormaPagamentoBase(...[formulario, info, usuario]: Dados) {
  const comprador = {
    email: usuario.email,
    endereco: formulario.endereco ? enderecoDeCobranca(formulario, info) : null,
    idExt: usuario.cpf,
    nome: usuario.nome,
    telefone: usuario.telefone ? Number(digitos(usuario.telefone)) : null,
  };
  return {
    cpf: usuario.cpf,
    comprador,
    entrega: comprador,
    listParcelasVencidas: info.titulosAtrasados.map(parcela),
    numeroAssociado: info.numeroAssociado,
    numeroContrato: info.numeroContrato,
  };
}

function enderecoDeCobranca(formulario: FormularioPagamento, info: AlteracaoPagamento) {
  return {
    alterarEnderecoLegado: true,
    bairro: formulario.bairro,
    cep: digitos(formulario.cep),
    cidade: formulario.municipio,
    complemento: formulario.complemento ?? '',
    estado: formulario.estado,
    logradouro: formulario.endereco,
    numero: formulario.numero,
    pais: 'Brasil',
    tipoEndereco: info.endereco?.tipoEndereco,
    tipoLogradouro: formulario.tipoLogradouro,
  };
}

/**
 * Takes only the bill, so it can be handed straight to `map`, whose index is ignored.
 */
function parcela(titulo: TituloOdonto) {
  return {
    dataVencimento: titulo.dataVencimento,
    numNfe: titulo.numeroNF,
    numeroFatura: titulo.numeroFatura,
    numeroParcela: Number(titulo.numeroParcela),
    valorParcela: lerValor(titulo.valorTitulo),
  };
}
