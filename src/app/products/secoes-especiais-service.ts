/*
 * Picks the flow for a CMS section from its external link or, when that is empty, from its feature
 * number, and reports whether something was opened. `abrir` is the dispatcher: it tries its cases
 * in a fixed order and answers undefined if none fits, so the caller can tell "not special" from a
 * flow that failed. The flows end in one of two helpers here, `abrirLink` for an address fetched
 * on the spot and `escolherBeneficiario` for the page that picks a person, or in a service that
 * runs the whole flow itself. The class keeps no state between calls; the section travels as an
 * argument and is copied, not changed.
 */
import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AcaoLinkService } from '#core/cms/acao-link-service';
import { ehSeguradora } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { AbrirAvaliacaoDeSaudeService } from '../lines/health/abrir-avaliacao-de-saude-service';
import { pessoaDoCartao, pessoasDa } from '../lines/health/familia';
import { SaudeSeguradoraService } from '../lines/health/saude-seguradora-service';
import { ConsultoriaPrevidenciaService } from '../lines/pension/consultoria-previdencia-service';
import { SaudeSeguradoraAtendimentoRemotoService } from '../teleconsultation/saude-seguradora-atendimento-remoto-service';

/**
 * Opens the insurer's services that CMS sections name by a word instead of a URL, or only by the number of a
 * feature.
 */
@Service()
export class SecoesEspeciaisService {
  private readonly acaoLinkService = inject(AcaoLinkService);
  private readonly atendimentoRemotoService = inject(SaudeSeguradoraAtendimentoRemotoService);
  private readonly authService = inject(AuthService);
  private readonly avaliacaoService = inject(AbrirAvaliacaoDeSaudeService);
  private readonly consultoriaPrevidenciaService = inject(ConsultoriaPrevidenciaService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly toastDezevizService = inject(ToastDezevizService);

  /** The result is explained at `AbrirEspecial`. */
  async abrir(secao: Secao): Promise<boolean | undefined> {
    const { idFuncionalidade } = secao;
    const linkExterno = secao.linkExterno ?? '';
    // Matches the word anywhere in the link and in either case, but for the insurer alone.
    // Elsewhere the same link goes on to the tests below.
    if (ehSeguradora() && /omni/i.test(linkExterno)) return this.abrirFarmacia(secao);
    if (linkExterno === 'previdenciasegurosvestra') return this.abrirConsultoria(secao);
    if (linkExterno.includes('acao=avaliacaoSaude')) return this.avaliacaoService.abrirDoParceiro();
    // Past this line the link is empty and the app is the insurer's. A section with any other link
    // leaves here, even if its feature number is one of those below.
    if (linkExterno || !ehSeguradora()) return undefined;
    if (idFuncionalidade === TipoFuncionalidade.ProntoAtendimento) {
      // The answer of this call isn't looked at: true means that it finished. If it rejects, so
      // does `abrir`.
      await this.atendimentoRemotoService.acessoProntoAtendimento();
      return true;
    }
    if (idFuncionalidade === TipoFuncionalidade.ProntoAtendimentoOdonto) {
      return this.abrirTeleorientacao(secao);
    }
    return undefined;
  }

  /** Opens the medical advice by video that some dental plans include. */
  async abrirTeleorientacao(secao: Secao): Promise<boolean> {
    this.eventLoggerService.log('clique_botao_pa_odonto');
    // The two flags stand after the spread so that they win over values the section may already
    // carry.
    return this.escolherBeneficiario({
      ...secao,
      possuiDependenteOdonto: false,
      isProntoAtendimentoOdonto: true,
    });
  }

  /** The pharmacy benefit belongs to one card. If there are several, the member first chooses the person. */
  private async abrirFarmacia(secao: Secao): Promise<boolean> {
    this.eventLoggerService.log('clique_botao_beneficioOmni');
    const { numeroCarteirinha } = secao;
    const familias = await aindaAqui(
      dadosOuNada(this.saudeSeguradoraService.GetCarteirasFamilia(...SEM_AVISOS)),
    );
    // A missing answer counts as no families. Without a card number each family stays. With one,
    // only families where that card is found stay, but with all their people: a card of a family
    // of three still leaves three to choose from.
    const pessoas = (familias ?? [])
      .filter((familia) => !numeroCarteirinha || pessoaDoCartao(familia, numeroCarteirinha))
      .flatMap(pessoasDa);
    // With two or more people the request for the link isn't made here, since it needs the number
    // of one person.
    if (pessoas.length > 1) return this.escolherBeneficiario(secao);
    // One person: the link is asked for with that person's number, and a failed request becomes a
    // null result. Nobody: the request is skipped and the default gives null too. Both end in the
    // message of `abrirLink`.
    const { resultado = null } = pessoas.length
      ? await aindaAqui(
          firstValueFrom(this.saudeSeguradoraService.getAcessoOmin(pessoas[0].numero)).catch(
            () => ({ resultado: null }),
          ),
        )
      : {};
    return this.abrirLink(secao, resultado);
  }

  private async abrirConsultoria(secao: Secao): Promise<boolean> {
    // A failure to get the link is turned into null, so it shows the same message as an empty link
    // instead of rejecting.
    return this.abrirLink(
      secao,
      await aindaAqui(this.consultoriaPrevidenciaService.obterLink().catch(() => null)),
    );
  }

  private async abrirLink(secao: Secao, linkExterno: string | null): Promise<boolean> {
    // The fetched address replaces the word in a copy of the section, so the action runs on a link
    // it can open.
    if (linkExterno) await this.acaoLinkService.onAcao({ ...secao, linkExterno });
    else {
      this.toastDezevizService.showToast({
        title: 'Lamentamos o imprevisto',
        description: 'Não foi possível acessar essa informação no momento',
        color: 'danger',
        iconClass: 'fal fa-exclamation-circle',
        showIcon: true,
        toastPosition: 'bottom',
      });
    }
    // False tells that the message was shown. True tells that there was a link and its action
    // finished.
    return !!linkExterno;
  }

  /** The member chooses a person. If the section names a card, the member's other cards aren't offered. */
  private escolherBeneficiario<T extends Secao>(secao: T): Promise<boolean> {
    // Without a card number this is falsy, and spreading a falsy value below adds no key, so the
    // `secao` in the navigation state keeps whatever `cpf` it had.
    const cpf = secao.numeroCarteirinha && this.authService.currentUserValue?.usuario.cpf;
    return this.navegacaoService.avancar(
      '/produtos/saude-seguradora-atendimento-medico/selecao-beneficiarios',
      {
        queryParams: { defaultHrefHome: '/orbel/home' },
        state: { secao: { ...secao, ...(cpf && { cpf }) } },
      },
    );
  }
}
