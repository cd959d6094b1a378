import { lerValor } from '#core/text/dinheiro';
import { lerDistancia } from '#core/text/distancia';
import { juntar } from '#core/text/juntar';
import { NormalizeUtils } from '#core/text/normalize-utils';
import { StringUtils } from '#core/text/string-utils';
import { textoDe } from '#core/text/texto';
import type { CartaoDaSaude } from '../../lines/health/saude-seguradora';
import { ehEncerrado, numeroDoContrato } from '../../lines/payments/contrato-dezeviz';
import {
  OrdenacaoPrestadorCopart,
  type ParametrosBuscaCopart,
  type PlanoCopart,
  type PlanosComCopart,
  type PrestadorCopart,
  type ProcedimentoCopart,
} from './simulacao';

export const MAXIMO_DE_PROCEDIMENTOS = 10;

export const BUSCA_PADRAO: Required<ParametrosBuscaCopart> = {
  ordenacao: OrdenacaoPrestadorCopart.MENOR_VALOR,
  distanciaMaxima: 20,
  prestadores: [],
};

const CIDADES = [
  'São Paulo',
  'São Bernardo do Campo',
  'São Caetano do Sul',
  'Santo André',
  'Diadema',
];

/**
 * Whether there are prices for exams in a place, given as "city - state". Some phones write the state as "SP",
 * others as "São Paulo".
 */
export function temValoresEm(lugar = ''): boolean {
  const simples = (nome: string) => NormalizeUtils.fullNormalize(nome);
  const [cidade, estado] = lugar.split('-').map(simples);
  return ['SP', 'SAOPAULO'].includes(estado) && CIDADES.map(simples).includes(cidade);
}

/** Each card once, those that can be simulated first. */
export function juntarPlanos(
  cartoes: CartaoDaSaude[],
  comCopart: PlanosComCopart | null,
): PlanoCopart[] {
  const planos = new Map<string, PlanoCopart>();
  const cartao = (numero: string) => numeroDoContrato('saude', numero);
  for (const { numero, produto, status } of cartoes) {
    planos.set(numero, {
      numeroCarteirinha: numero,
      cartao: cartao(numero),
      planoNome: produto,
      status,
      temCopart: false,
    });
  }
  const pessoas = comCopart?.results?.flatMap(({ beneficiario }) => beneficiario ?? []) ?? [];
  for (const { numeroDoBeneficiario, plano } of pessoas) {
    for (const um of plano ?? []) {
      planos.set(numeroDoBeneficiario, {
        numeroCarteirinha: numeroDoBeneficiario,
        cartao: cartao(numeroDoBeneficiario),
        codTSContrato: um.codTSContrato,
        planoNome: um.nomePlano,
        planoCodigo: um.codPlano,
        numContrato: um.numeroContrato,
        planoRede: um.codigoRede,
        nomeRede: um.nomeRede,
        status: planos.get(numeroDoBeneficiario)?.status ?? 'Ativo',
        temCopart: true,
      });
    }
  }
  return [...planos.values()].sort(
    (um, outro) => Number(podeSimular(outro)) - Number(podeSimular(um)),
  );
}

/** Not for an ended contract: its rules and amounts no longer apply. */
export function podeSimular({ temCopart, status = '' }: PlanoCopart): boolean {
  return temCopart && !ehEncerrado(status);
}

/** Says in words which filters hide a provider, such as "Até 10 km". */
export function resumoDaBusca(
  todos: readonly PrestadorCopart[],
  { distanciaMaxima, prestadores }: ParametrosBuscaCopart,
): string[] {
  const esconde = (busca: ParametrosBuscaCopart) =>
    filtrarPrestadores(todos, busca).length < todos.length;
  return [
    ...(esconde({ distanciaMaxima }) ? [`Até ${distanciaMaxima} km`] : []),
    ...(esconde({ prestadores }) ? ['Só alguns prestadores'] : []),
  ];
}

export function filtrarPrestadores(
  todos: readonly PrestadorCopart[],
  { ordenacao, distanciaMaxima, prestadores }: ParametrosBuscaCopart,
): PrestadorCopart[] {
  // What the list is sorted by. A provider without a distance or a total comes last.
  const chave = ({ distancia, valorTotalEmProcedimentos }: PrestadorCopart) => {
    if (ordenacao === OrdenacaoPrestadorCopart.DISTANCIA)
      return lerDistancia(distancia) ?? Number.MAX_VALUE;
    const total = lerValor(valorTotalEmProcedimentos);
    if (total === null) return Number.MAX_VALUE;
    return ordenacao === OrdenacaoPrestadorCopart.MAIOR_VALOR ? -total : total;
  };
  // A total that lacks a procedure only looks cheap: such providers come last when the cheapest come first.
  const falta = ({ qtdProcRetornados, qtdProcRequisitados }: PrestadorCopart) =>
    Number(
      ordenacao === OrdenacaoPrestadorCopart.MENOR_VALOR && qtdProcRetornados < qtdProcRequisitados,
    );
  // A provider without a distance stays in the list: it may be near.
  return todos
    .filter(
      ({ distancia }) => !distanciaMaxima || (lerDistancia(distancia) ?? 0) <= distanciaMaxima,
    )
    .filter(({ codPrestadorTS }) => !prestadores?.length || prestadores.includes(codPrestadorTS))
    .sort((um, outro) => falta(um) - falta(outro) || chave(um) - chave(outro));
}

/** Null where the provider doesn't do the procedure. */
export function getValorProcedimento(
  { itemMedico }: ProcedimentoCopart,
  { coparticipacao }: PrestadorCopart,
): string | null {
  const item = coparticipacao?.find(
    ({ codProcedimento }) => Number(codProcedimento) === Number(itemMedico),
  );
  return item ? textoDe(item.valParticipacao) : null;
}

/** "Rua Das Flores, 12, Sala 3 - Centro - Recife - PE" */
export function enderecoDoPrestador(prestador: PrestadorCopart): string {
  const partes = [prestador.txtComplemento, prestador.nomeBairro, prestador.nomeMunicipio].map(
    StringUtils.toTitleCase,
  );
  const resto = juntar(' - ', ...partes, prestador.sglUF?.toUpperCase());
  return juntar(', ', StringUtils.toTitleCase(prestador.txtEndereco), resto);
}
