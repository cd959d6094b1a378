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
 * Numbers that name a person, a contract or a document, and that the whole app takes for texts. Nothing
 * that is counted or added up, and no code that some record keeps, and sends back, as a number.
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
 * What the app compares with numbers of its own, such as the feature that a section leads to, and counts
 * of which 0 is none.
 */
const NUMEROS = new Set(
  `
  idFuncionalidade tipoFuncionalidade idAcessoRapido idSecao idSegmento idTipoContato
  idTipoVisualizacao idAgendamentoApiConfiguracao tipoCategoriaFaq codTipoAtendimento programa
  quantidadeAnexosPendentes idUsuarioVoucher idOnboardingDinamico codFormaAtendimento codStatusHorario
  irretratavel returnCode envioFixo dataMinima dataMaxima
  `.match(/\w+/g),
);

/** Where null says something that a missing field doesn't: a course is free, a goal is the member's. */
const NULOS = new Set(['price_vestra', 'disponibilidade']);

/** Some texts come with damaged letters. */
const ESTRAGADOS = new Map([
  ['Exclu¿do', 'Excluído'],
  ['EXCLU¿DO', 'EXCLUÍDO'],
  ['exclu¿do', 'excluído'],
  ['N¿O H¿', 'Não Há'],
]);

/** Nothing is named by 0 but an account's check digit. */
function textoDoNumero(numero: number, nome: string): string | undefined {
  if (numero === 0 && nome !== 'numDvCc') return undefined;
  return String(numero).padStart(tamanhoDe(nome), '0');
}

/** A number loses the zeros in front. */
function tamanhoDe(nome: string): number {
  if (/cep$/i.test(nome)) return 8;
  if (nome === 'cnpj') return 14;
  return /cpf/i.test(nome) && nome !== 'cnpjCpf' ? 11 : 0;
}

/**
 * Some back ends send as a number what is a text, or the other way round, texts filled up with blanks,
 * lists with gaps, null or the year 1 for what there is none of: that is put right as the answer is read.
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
      // Not null: a field that can't be empty there would be refused when the record is sent back.
      if (ehAnoUm(texto)) registro[nome] = undefined;
    } else if (campo === null) {
      // A default in a pattern or a parameter replaces only what is absent.
      if (!ehLista && !NULOS.has(nome)) registro[nome] = undefined;
    } else acertar(campo);
  }
}

/** How many gaps were taken out of lists so far. */
export const furos = { tirados: 0 };

/**
 * A list of records has no use for an entry that is none, nor has one without any other. Among numbers "none"
 * is a value.
 */
function tirarFuros(lista: unknown[]): void {
  if (!lista.includes(null) || lista.some((item) => typeof item !== 'object')) return;
  const registros = lista.filter((item) => item !== null);
  furos.tirados += lista.length - registros.length;
  lista.splice(0, lista.length, ...registros);
}
