/*
 * Reads and updates the registration data of health plan members, with one HTTP call per resource
 * under a common path prefix. The family and single-member reads take an `associado`, and the
 * update takes it from its own body, so the same value selects the record in all three. Enrichment
 * is a separate pair of calls: one reads entries by CPF, the other sends the confirmation. No
 * answers are kept here between calls. The DDI list and the handling of a blocked card are handed
 * to other services.
 */
import { Injector, Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { CartaoSaudeService } from '#core/cms/cartao-saude-service';
import { type Ddi, DdiService } from '#core/cms/ddi-service';
import { ehSeguradora } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { somente } from '#core/http/dados-da-resposta';
import { aceitarComAviso, exigirConfirmacao } from '#core/http/desfecho';
import type {
  AtualizacaoDadosCadastraisDezeviZaude,
  BloqueioAtualizacaoDadosCadastrais,
  CartaoDadosCadastrais,
  ConfirmacaoEnriquecimento,
  DadoEnriquecimento,
  DadosCadastraisDezeviZaude,
  EstadoCivilCadastral,
  FamiliaDadosCadastrais,
} from './dados-cadastrais-saude';

export type { DadoEnriquecimento };

const LINHA = 'Produto/dezeviz/';

/** The registration data of the insurer's members. */
@Service()
export class SaudeSeguradoraDadosCadastraisService {
  private readonly api = inject(ApiService);
  /**
   * Lets `DdiService` and `CartaoSaudeService` be looked up when a method needs them, so creating
   * this service doesn't create them too.
   */
  private readonly injector = inject(Injector);

  getEstadoCivilDadosCadastrais(hideloading = false): Resposta<EstadoCivilCadastral[]> {
    return this.api.ler(`${LINHA}dadoscadastrais/estadocivil`, {
      headers: semAvisos(hideloading, false),
    });
  }

  getCartoesDadosCadastrais(hideloading = false): Resposta<CartaoDadosCadastrais[]> {
    return this.api.ler(`${LINHA}dadoscadastrais/cartoes`, {
      headers: semAvisos(hideloading, false),
    });
  }

  getDependentesDadosCadastrais(
    associado: string,
    hideloading = false,
    hideError = false,
  ): Resposta<FamiliaDadosCadastrais> {
    return this.api.ler(`${LINHA}dadoscadastrais/${segmentos(associado)}/dependentes`, {
      headers: semAvisos(hideloading, hideError),
    });
  }

  getDadosCadastrais(associado: string, hideloading = false): Resposta<DadosCadastraisDezeviZaude> {
    return this.api.ler(`${LINHA}dadoscadastrais/${segmentos(associado)}`, {
      headers: semAvisos(hideloading, false),
    });
  }

  /** `data` is the protocol number. */
  putDadosCadastrais(
    corpo: AtualizacaoDadosCadastraisDezeviZaude,
    hideloading = false,
    hideError = false,
  ): Resposta<string> {
    // `corpo.associado` is used twice: it builds the path, and it is sent again within the body.
    // The order of the two operators matters, because `exigirConfirmacao` judges the answer as
    // `aceitarComAviso` passes it on.
    return this.api
      .mudar<string>(`${LINHA}dadoscadastrais/${segmentos(corpo.associado)}/atualizar`, corpo, {
        headers: semAvisos(hideloading, hideError),
      })
      .pipe(aceitarComAviso(), exigirConfirmacao());
  }

  getBloqueioAtualizacaoDadosCadastrais(
    hideloading = false,
    hideError = false,
  ): Resposta<BloqueioAtualizacaoDadosCadastrais> {
    return this.api.ler(`${LINHA}dadoscadastrais/bloqueioatualizacao`, {
      headers: semAvisos(hideloading, hideError),
    });
  }

  getDdi(): Observable<ApiResponse<Ddi[]>> {
    return this.injector.get(DdiService).getDdi();
  }

  getDadosEnriquecimento(cpf: string): Resposta<DadoEnriquecimento[]> {
    // Header values are text, so the boolean becomes "true" or "false". Both headers get the same
    // value: in an insurer's app loading and errors are both hidden, elsewhere neither is.
    const semAviso = String(ehSeguradora());
    // Entries without `data` are dropped from the list, so callers can get fewer entries than the
    // back end sent.
    return this.api
      .ler<DadoEnriquecimento[]>(`${LINHA}buscar-enriquecimento/${segmentos(cpf)}`, {
        headers: { hideloading: semAviso, hideError: semAviso },
      })
      .pipe(map(somente(({ data }) => data)));
  }

  /** A file to send in place of an identity document, if the member only confirms the data. */
  getArquivoFakeEnriquecimento(): Resposta<{ nome: string; base64: string }> {
    return this.api.ler(`${LINHA}buscar-enriquecimento/arquivo-fake`);
  }

  putDadosEnriquecimento(corpo: ConfirmacaoEnriquecimento): Resposta<unknown> {
    // Unlike `putDadosCadastrais`, this adds no check for a confirmation: callers get the answer
    // as `mudar` delivers it.
    return this.api.mudar(`${LINHA}atualizar-enriquecimento`, corpo);
  }

  /** Opens a health card. If it is blocked, offers to update the registration data first, which unblocks it. */
  cartaoBloqueadoDesatualizado(
    beneficiario: string,
    origem: string,
    destino?: string,
  ): Promise<void> {
    return this.injector
      .get(CartaoSaudeService)
      .cartaoBloqueadoDesatualizado(beneficiario, origem, destino);
  }
}
