/*
 * Turns a review into the requests that record it. `enviar` first has `atualizar` send the
 * registration update, which yields a protocol and a plan code, and then confirms the data with
 * both. The accepted update is remembered between the two writes, so that a failed confirmation
 * can be repeated alone. `corpoDaRevisao` builds the update by laying the reviewed values over the
 * record just read.
 */
import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import type { Resposta } from '#core/http/api-service';
import { soDados } from '#core/http/dados-da-resposta';
import { EscritaRecusada, exigirEscritaAceita, respostaAceita } from '#core/http/desfecho';
import { lerAntesDeEnviar } from '#core/http/sobre-o-atual';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { AuthService } from '#core/session/auth-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { digitos } from '#core/text/digitos';
import { digitosTelefone, ehDeOutroPais } from '#core/text/telefone';
import type {
  AtualizacaoDadosCadastraisDezeviZaude,
  DadoEnriquecimento,
  DadosCadastraisDezeviZaude,
  DocumentoCadastral,
  TipoDeDado,
} from '../../lines/health/dados-cadastrais-saude';
import { SaudeSeguradoraDadosCadastraisService } from '../../lines/health/saude-seguradora-dados-cadastrais-service';
import {
  corpoDoRegistro,
  enderecoDoRegistro,
  instanciarDocumentos,
} from '../health-line/corpo-da-atualizacao';

export type Correcoes = Partial<Record<TipoDeDado, string>>;

/**
 * True as soon as one type is neither phone nor e-mail: ['phone', 'email'] needs no document,
 * ['phone', 'cpf'] does. An empty list needs none. The form uses the same rule to ask for the
 * file.
 */
export function verificarIdentidadeObrigatoria(tipos: readonly TipoDeDado[]): boolean {
  return tipos.some((tipo) => tipo !== 'phone' && tipo !== 'email');
}

/**
 * The update that a review sends. A new phone number replaces the mobile phone or the landline, depending on
 * its length.
 */
export function corpoDaRevisao(
  registro: DadosCadastraisDezeviZaude,
  valores: Correcoes,
  documentos: DocumentoCadastral[],
): AtualizacaoDadosCadastraisDezeviZaude {
  const atual = corpoDoRegistro(registro);
  const {
    ddiCelular = '',
    numeroCelular = '',
    ddiResidencial = '',
    numeroResidencial = '',
  } = atual;
  // Keep the phones on record if the new number is from another country: its digits would be taken for a
  // Brazilian number.
  const telefone = ehDeOutroPais(valores.phone) ? '' : digitosTelefone(valores.phone);
  // The order matters: later keys win, so the new phone must come after the phones on record. An
  // empty correction falls back to the record. '(21) 3333-4444' has 10 digits and becomes the
  // landline, while 11 digits become the mobile phone. The country code on record is kept, with
  // '55' if there is none. An empty `telefone` spreads nothing.
  return {
    ...atual,
    ...enderecoDoRegistro(registro),
    enriquecimento: 'true',
    cpf: digitos(valores.cpf) || atual.cpf,
    nome: valores.name || atual.nome,
    dataNascimento: valores.birthdate || atual.dataNascimento,
    nomeMae: valores.motherName || atual.nomeMae,
    email: valores.email || atual.email,
    ddiCelular,
    numeroCelular,
    ddiResidencial,
    numeroResidencial,
    ...(telefone &&
      (telefone.length > 10
        ? { ddiCelular: ddiCelular || '55', numeroCelular: telefone }
        : { ddiResidencial: ddiResidencial || '55', numeroResidencial: telefone })),
    documentos,
  };
}

/** Sends a review of outdated data: first the update, then its confirmation. */
@Service()
export class RevisaoService {
  private readonly archiveService = inject(ArchiveService);
  private readonly authService = inject(AuthService);
  private readonly service = inject(SaudeSeguradoraDadosCadastraisService);

  /**
   * An update that was accepted but not confirmed yet. Another try only confirms it, and opens no second
   * protocol.
   */
  private aConfirmar?: { revisao: string; protocol: string; code: string };

  constructor() {
    // The service outlives a session, so without this a pending update could remain for the next
    // member.
    aoEncerrarSessao(() => (this.aConfirmar = undefined));
  }

  /** Returns the protocol. Without corrections, all data is confirmed as it is. */
  async enviar(
    dados: readonly DadoEnriquecimento[],
    correcoes: Correcoes,
    identidade: readonly ArquivoAnexado[] | null,
  ): Promise<string> {
    const cpf = this.authService.currentUserValue?.usuario.cpf ?? '';
    // Every item is sent as confirmed, with the corrected value if there is one and otherwise the
    // value it came with.
    const data = dados.map((dado) => ({
      ...dado.data,
      value: correcoes[dado.data.type] ?? dado.data.value,
      confirmed: true,
    }));
    // Identifies a review by its content, so that a repeated try can be recognized. Files count by
    // name and size.
    const revisao = JSON.stringify([
      cpf,
      data,
      correcoes,
      identidade?.map(({ nome, tamanho }) => [nome, tamanho]),
    ]);
    // The same review after a failed confirmation skips the update and reuses its protocol. Any
    // change in the data, such as another phone number, makes a new update.
    if (this.aConfirmar?.revisao !== revisao) {
      // The field is assigned only after the update succeeds, so a failure here leaves nothing new
      // to confirm.
      this.aConfirmar = { revisao, ...(await this.atualizar(data, correcoes, identidade)) };
    }
    const { protocol, code } = this.aConfirmar;
    await firstValueFrom(
      this.service
        .putDadosEnriquecimento({ cpf, protocol, data, code })
        .pipe(exigirEscritaAceita()),
    );
    // Reached only if the confirmation didn't throw; until then the pending update has to stay for
    // the next try.
    this.aConfirmar = undefined;
    return protocol;
  }

  private async atualizar(
    data: readonly DadoEnriquecimento['data'][],
    correcoes: Correcoes,
    identidade: readonly ArquivoAnexado[] | null,
  ): Promise<{ protocol: string; code: string }> {
    const soConfirma = !Object.keys(correcoes).length;
    // Without corrections, the values under review are sent as they are; otherwise only the
    // corrected ones, and `corpoDaRevisao` takes the rest from the record.
    const valores = soConfirma
      ? Object.fromEntries(data.map(({ type, value }) => [type, value]))
      : correcoes;
    const documentos =
      soConfirma && verificarIdentidadeObrigatoria(data.map(({ type }) => type))
        ? [await this.obterArquivoFakeTemporario()]
        : instanciarDocumentos(identidade);

    const cartoes = await ler(this.service.getCartoesDadosCadastrais());
    // The first plan in the list may have ended: take one that is valid.
    const vale = cartoes.find(({ status }) => !/^(cancelad|exclu)/i.test(status));
    // If all plans have ended, the first one is used. Only an empty list, or a plan without a
    // code, is refused, and that happens before the update is sent.
    const code = (vale ?? cartoes.at(0))?.associado;
    if (!code)
      throw new EscritaRecusada({
        data: null,
        mensagem: 'Não encontramos um plano de saúde ativo em seu nome.',
      });
    // Read right before writing, because the update carries the whole record and not just the
    // changed fields.
    const registro = await ler(this.service.getDadosCadastrais(code));
    const { data: protocol } = await respostaAceita(
      this.service.putDadosCadastrais(corpoDaRevisao(registro, valores, documentos), true),
    );
    return { protocol: protocol ?? '', code };
  }

  private async obterArquivoFakeTemporario(): Promise<DocumentoCadastral> {
    const arquivo = await ler(this.service.getArquivoFakeEnriquecimento());
    // `conteudo` is what the temporary storage answers, not the file itself, so this has to finish
    // before the document can be built.
    const conteudo = await ler(this.archiveService.postArquivoTemporario(arquivo));
    return { nome: arquivo.nome, temporario: true, conteudo };
  }
}

/**
 * Used for the reads that come before the update: if one of them rejects, `atualizar` ends and the
 * update isn't sent.
 */
function ler<T>(pedido: Resposta<T>): Promise<T> {
  return firstValueFrom(lerAntesDeEnviar(soDados(pedido)));
}
