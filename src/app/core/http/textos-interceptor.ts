import {
  type HttpEvent,
  type HttpHandlerFn,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Service } from '@angular/core';
import { type Observable, tap } from 'rxjs';

import { ehAnoUm } from '#core/text/dia';
import type { Interceptor } from './interceptor';

/**
 * Fields that hold the number of a person, a contract or a document. The whole app treats them as texts. Don't
 * add amounts, counts, or codes that some record stores, and sends back, as a number.
 */
const TEXTOS = new Set(
  `
  cpf cpfAssociado cpfResponsavel cpfSegurado cpfTitular cnpj cnpjCpf beneficiarioLocalCpf cep
  numero numeroAssociado numeroCarteira numeroCarteirinha numeroCartao numeroCns numeroCNS numCartao
  numBeneficiario numeroDoBeneficiario numTitular nrCarteira matricula carteira carteirinha
  identificadorPlano codigoCartao codigoFamilia codigoProduto codigoProdutoAns codigoAns codigoRede
  codigoRegistroAns codigoRegistroOperadora codRegistroAns codigoSegurado numPlano codPlano planoCodigo
  numeroContrato numContrato numeroApolice numeroProposta numeroCertificado
  numeroAutorizacao nrAutorizacao numeroGuia numeroGuiaOperadora numeroPedido numeroProtocolo
  numeroTranscricao codigoGuia procedimentoCodigo protocolo protocoloANS protocoloAns ans
  numeroFatura codigoFatura nossoNumero periodo competencia
  numeroAgencia codigoAgencia codAgencia agencia numeroConta numeroContaCorrente codigoBanco codBanco
  crm numeroCrm cro numeroConselho numConselho numeroConselhoProfissional codPrestador
  codigoCredenciado codigoBeneficiario beneficiarioCodigo
  ddd ddi telefone celular numeroCelular ddiCelular numeroResidencial ddiResidencial numeroDDD
  numeroTelefone numTelefone numTelefone1 numTelefone2 numTelefone3 numTelefoneCelular numTelefoneDep
  numDDDCelular numeroDDDDep numeroOuvidoria numeroSac numeroCEP numeroLogradouro
  numeroDocumento numeroDocumentoPrestador numeroInscricaoFiscal numCpfFavorecido carteiraNumero
  numeroNF numNfe numNotaFiscal codAutenticacao numeroAns numeroRegistroAns numContaCorrente numDvCc
  tipoTelefone formaPagamento
  `.match(/\w+/g),
);

/**
 * Fields that the app compares with numbers of its own, such as the feature that a section opens, and counts
 * for which 0 means none.
 */
const NUMEROS = new Set(
  `
  idFuncionalidade tipoFuncionalidade idAcessoRapido idSecao idSegmento idTipoContato
  idTipoVisualizacao idAgendamentoApiConfiguracao tipoCategoriaFaq codTipoAtendimento programa
  quantidadeAnexosPendentes idUsuarioVoucher idOnboardingDinamico codFormaAtendimento codStatusHorario
  irretratavel returnCode envioFixo dataMinima dataMaxima
  `.match(/\w+/g),
);

/**
 * Fields in which null doesn't mean the same as a missing value: the course is free, or the member has taken up
 * the goal.
 */
const NULOS = new Set(['price_vestra', 'disponibilidade']);

/** Some texts come with damaged letters. */
const ESTRAGADOS = new Map([
  ['Exclu¿do', 'Excluído'],
  ['EXCLU¿DO', 'EXCLUÍDO'],
  ['exclu¿do', 'excluído'],
  ['N¿O H¿', 'Não Há'],
]);

/** The number 0 means that there is none, except for an account's check digit. */
function textoDoNumero(numero: number, nome: string): string | undefined {
  if (numero === 0 && nome !== 'numDvCc') return undefined;
  return String(numero).padStart(tamanhoDe(nome), '0');
}

/** The full length of a field's text. As a number, it has lost its leading zeros. */
function tamanhoDe(nome: string): number {
  if (/cep$/i.test(nome)) return 8;
  if (nome === 'cnpj') return 14;
  return /cpf/i.test(nome) && nome !== 'cnpjCpf' ? 11 : 0;
}

/**
 * Repairs answers as they are read. Some back ends send texts as numbers and numbers as texts. Others fill up
 * texts with blanks, leave gaps in lists, or send null or the year 1 where there is no value.
 */
@Service()
export class TextosInterceptor implements Interceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    return next(request).pipe(
      tap((evento) => {
        if (evento instanceof HttpResponse) acertar(evento.body);
      }),
    );
  }
}

function acertar(valor: unknown): void {
  if (typeof valor !== 'object' || valor === null) return;
  const ehLista = Array.isArray(valor);
  if (ehLista) tirarFuros(valor);
  const registro = valor as Record<string, unknown>;
  for (const nome of Object.keys(registro)) {
    const campo = registro[nome];
    if (typeof campo === 'number') {
      if (TEXTOS.has(nome)) registro[nome] = textoDoNumero(campo, nome);
    } else if (typeof campo === 'string') {
      const texto = campo.trimEnd();
      registro[nome] = ESTRAGADOS.get(texto) ?? texto;
      if (NUMEROS.has(nome) && /^\d+$/.test(texto)) registro[nome] = Number(texto);
      // Undefined, not null: the back end would refuse a null when the record is sent back.
      if (ehAnoUm(texto)) registro[nome] = undefined;
    } else if (campo === null) {
      // Undefined, not null: only then do the defaults of parameters and destructuring apply.
      if (!ehLista && !NULOS.has(nome)) registro[nome] = undefined;
    } else acertar(campo);
  }
}

/** How many empty records have been taken out of lists so far. */
export const furos = { tirados: 0 };

/**
 * Takes the empty entries out of a list of records, even if nothing else is in it. In a list of numbers or
 * texts they stay: there, "none" is a value.
 */
function tirarFuros(lista: unknown[]): void {
  if (!lista.includes(null) || lista.some((item) => typeof item !== 'object')) return;
  const registros = lista.filter((item) => item !== null);
  furos.tirados += lista.length - registros.length;
  lista.splice(0, lista.length, ...registros);
}
