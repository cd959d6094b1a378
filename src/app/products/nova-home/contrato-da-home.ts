/*
 * Gathers everything that the home shows about one contract from a single signal. The contract's
 * number and line start the requests, and computed signals join the answers into sections,
 * permissions and insured people, so a new selection flows through without any call from outside.
 * Health and dental have separate requests, and only those of the selected line run. Optional
 * answers go through `quando`, where undefined means that the answer is still awaited or wasn't
 * asked for. The class must be created in an injection context, because its fields and constructor
 * call `inject`.
 */
import { type ResourceRef, type Signal, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Observable, filter, skip } from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import type { ApiResponse } from '#core/http/api-response';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { consultaPor, listaDe, recurso, semEsperarDemais } from '#core/http/consulta';
import { dadosOuNulo, exigirLista } from '#core/http/dados-da-resposta';
import { AuthService } from '#core/session/auth-service';
import { OdontoService } from '../../lines/dental/odonto-service';
import { GestaoPermissoesNotificationService } from '../../lines/family/gestao-permissoes-notification-service';
import { GestaoPermissoesService } from '../../lines/family/gestao-permissoes-service';
import { AvaliacaoSaudeService } from '../../lines/health/avaliacao-saude-service';
import { pessoaDoCartao } from '../../lines/health/familia';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import { SaudeSeguradoraAtendimentoRemotoService } from '../../teleconsultation/saude-seguradora-atendimento-remoto-service';
import { verificarGerenciarPermissao } from '../permissoes-do-plano';
import type { ContratoHome } from './contrato-home';
import { filtrarSecoes } from './filtrar-secoes';
import type { ItemDaHome, SecaoHome } from './secao-home';
import { seguradosDaSaude, seguradosDoOdonto } from './segurados-do-titular';

/** All that the home of a line shows about the selected contract. It follows the selection. */
export class ContratoDaHome {
  private readonly atendimentoRemotoService = inject(SaudeSeguradoraAtendimentoRemotoService);
  private readonly avaliacaoSaudeService = inject(AvaliacaoSaudeService);
  private readonly cmsService = inject(CmsService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);
  private readonly odontoService = inject(OdontoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);

  private readonly contrato: Signal<ContratoHome | undefined>;
  private readonly numero = computed(() => this.contrato()?.numero);
  /**
   * Gives true or undefined, never false: false would count as a value and start the health
   * requests for a dental contract. Between two health contracts it stays true, so what depends on
   * it alone sees no change.
   */
  private readonly saude = computed(() => this.contrato()?.option === 'saude' || undefined);
  private readonly odonto = computed(() => this.contrato()?.option === 'odonto' || undefined);

  readonly secoesGerais = consultaPor(
    this.numero,
    (numero) =>
      this.cmsService.getConfiguracoesSecoesPorSegmento<SecaoHome>(
        this.saude() ? '1' : '2',
        numero,
      ),
    exigirLista,
  );
  private readonly cartoesSaude = consultaPor(
    this.saude,
    () => this.gestaoPermissoesService.verDadosSegurados(),
    exigirLista,
  );
  private readonly cartoesOdonto = consultaPor(
    this.odonto,
    () => this.odontoService.GetCarteirasFamiliaOdonto(...SEM_AVISOS),
    exigirLista,
  );
  /**
   * Hands out the resource itself rather than its value, so that its state can be read and
   * `atualizar` can reload the right one. Without a contract this is the dental one.
   */
  readonly cartoes = computed((): ResourceRef<unknown> =>
    this.saude() ? this.cartoesSaude : this.cartoesOdonto,
  );
  readonly seguradosSaude = computed(() => listaDe(this.cartoesSaude));
  readonly seguradosOdonto = computed(() => listaDe(this.cartoesOdonto));

  private readonly familias = quando(this.saude, () =>
    this.saudeSeguradoraService.GetCarteirasFamilia(...SEM_AVISOS, true),
  );
  private readonly dadosSegurados = quando(this.saude, () =>
    this.saudeSeguradoraService.getDadosSegurados(...SEM_AVISOS, true),
  );
  private readonly somenteHospitalar = quando(this.saude, () =>
    this.atendimentoRemotoService.verificarClienteHospitalar(),
  );
  private readonly avaliacao = recurso({
    params: this.saude,
    stream: () => dadosOuNulo(this.avaliacaoSaudeService.getLinkAvaliacao121Labs(true)),
  });
  /**
   * Looks in each family for the person who holds the selected card and takes the first one found.
   * It is undefined for a health contract, whose dental list isn't requested.
   */
  private readonly pessoaOdonto = computed(() =>
    this.seguradosOdonto()
      .map((familia) => pessoaDoCartao(familia, this.numero()))
      .find(Boolean),
  );
  /**
   * Last link of a chain: the dental cards give the person, and the person's number starts this
   * request. Without a number it is never asked, which is why `sabeOQueOferecer` doesn't wait for
   * it then.
   */
  private readonly temTeleorientacao = quando(
    computed(() => this.pessoaOdonto()?.numero),
    (numero) =>
      this.odontoService.getVerificarElegibilidadeTeleorientacaoMedica(
        this.usuario?.cpf ?? '',
        numero,
      ),
  );

  /**
   * These answers decide which shortcuts the contract gets. Wait for all of them: a shortcut that appears or
   * goes later would move the others.
   */
  readonly sabeOQueOferecer = semEsperarDemais(() =>
    this.saude()
      ? this.somenteHospitalar() !== undefined && this.avaliacao.value() !== undefined
      : !['idle', 'loading'].includes(this.cartoesOdonto.status()) &&
        (!this.pessoaOdonto()?.numero || this.temTeleorientacao() !== undefined),
  );
  readonly secoes = computed(() => {
    const contrato = this.contrato();
    // `hasValue()` has to come before `value()`, since reading the value of an Angular resource
    // that failed throws.
    if (!contrato || !this.secoesGerais.hasValue()) return undefined;
    // Only the first plan counts. A plan without the reimbursement flag is taken to have
    // reimbursement; "N" or "n" denies it, and so does having no plan at all.
    const plano = this.pessoaOdonto()?.listaPlano?.plano?.[0];
    // The link is passed on only if `chatbot_complete` is exactly false. With no answer, or
    // without that field, the assessment is left out.
    const avaliacao = this.avaliacao.value();
    return filtrarSecoes(this.secoesGerais.value(), {
      contrato,
      usuario: this.usuario,
      somenteHospitalar: !!this.somenteHospitalar(),
      temReembolsoOdonto: !!plano && plano.flagReembolsoPlano?.toLowerCase() !== 'n',
      temTeleorientacao: !!this.temTeleorientacao(),
      linkDaAvaliacao: avaliacao?.chatbot_complete === false ? avaliacao.data : undefined,
    });
  });
  readonly permissoes = computed(() => {
    const familia = this.familias()?.find((uma) => pessoaDoCartao(uma, this.numero()));
    return verificarGerenciarPermissao(familia, this.dadosSegurados() ?? [], this.usuario);
  });
  /**
   * For health, the cards stand in for the detailed data while those are undefined or null, so the
   * list needn't wait for them.
   */
  readonly segurados = computed(() =>
    this.saude()
      ? seguradosDaSaude(this.dadosSegurados() ?? this.seguradosSaude(), this.usuario)
      : seguradosDoOdonto(this.seguradosOdonto(), this.usuario),
  );

  constructor(contrato: Signal<ContratoHome | undefined>) {
    this.contrato = contrato;
    // The first emission and falsy ones are passed over; each later one reloads the health cards.
    // `takeUntilDestroyed()` has no argument, so it too needs the injection context.
    inject(GestaoPermissoesNotificationService)
      .eventGestao$.pipe(skip(1), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.cartoesSaude.reload());
  }

  /** If the shortcut leads to the partner's health assessment, notes that the member has begun it. */
  aoAbrir({ linkExterno }: ItemDaHome): void {
    // `secoes` has put this same URL into the assessment's shortcut, so equal links identify it.
    // The first test matters: a shortcut without a link would otherwise match an assessment that
    // hasn't loaded, as both are undefined.
    if (linkExterno && linkExterno === this.avaliacao.value()?.data) {
      this.avaliacaoSaudeService.comecar();
    }
  }

  /**
   * Reloads what has a resource at hand. The answers from `quando` expose only their value, so
   * they change with their params and not here.
   */
  atualizar(): void {
    this.secoesGerais.reload();
    this.cartoes().reload();
    this.avaliacao.reload();
  }
}

/** Loads data that the home can do without. Starts as soon as `params` has a value. */
function quando<P, T>(
  params: () => P | undefined,
  pedir: (params: P) => Observable<ApiResponse<T>>,
): Signal<T | null | undefined> {
  // The cast drops undefined from the type, as the stream runs only once there is a value. A null
  // result counts as an answer, and `sabeOQueOferecer` relies on that difference from undefined.
  return recurso({ params, stream: ({ params }) => dadosOuNulo(pedir(params as P)) }).value;
}
