import { Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';

import { dadosOuNada, dadosParaConferir } from '#core/http/dados-da-resposta';
import { respostaAceita, textoDaFalha } from '#core/http/desfecho';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { FimDeSessao, aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { BiometriaFacialDezevizStoreService } from '../../auth/biometrics/biometria-facial-dezeviz-store-service';
import { BiometriaFacialService } from '../../auth/biometrics/biometria-facial-service';
import { telefonesDoCodigo } from '../../auth/biometrics/telefones-do-codigo';
import { SaudeSeguradoraAutorizacaoService } from '../../lines/health/saude-seguradora-autorizacao-service';

export interface DecisaoDoMembro {
  action: 'autorizarPedido' | 'naoAutorizarPedido';
  nrAutorizacao: string;
  /** The patient's CPF. */
  cpf: string;
  /** The card that the order is for. Only given if the member decides on another page than the list. */
  carteira?: string;
}

const ROTA = JSON.stringify(['/produtos', 'saude-seguradora-autorizacoes', 'lista']);

const AVISOS = {
  liberado: ['Atendimento liberado.', 'Você já pode ser atendido pelo prestador.'],
  recusado: ['Atendimento não autorizado.', 'O atendimento não poderá ser realizado.'],
  falhou: [
    'Atenção!',
    'Estamos com dificuldades de atualizar o seu pedido no momento. Por favor, tente novamente.',
  ],
};

/** Releases an order that waits for the member's approval, with a face check, or refuses it. */
@Service()
export class LiberacaoService {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly biometriaService = inject(BiometriaFacialService);
  private readonly biometriaStore = inject(BiometriaFacialDezevizStoreService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly toastService = inject(ToastDezevizService);

  /** Kept in memory and not in the URL, so that no link can approve or refuse an order. */
  private decisao?: DecisaoDoMembro;

  constructor() {
    aoEncerrarSessao(() => (this.decisao = undefined));
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((evento) => {
        if (evento instanceof NavigationEnd && saiuDoFluxo(evento.urlAfterRedirects)) {
          // The member has left the face check: forget the order, or the next check, made for another purpose,
          // would release it.
          this.biometriaStore.clearFiltroAttemptState('biometriaAttempts');
        }
      });
  }

  /** Opens the list, which sends the decision and shows the result. */
  levarParaLista(decisao: DecisaoDoMembro): void {
    this.decisao = decisao;
    void this.navegacaoService.voltarPara('/produtos/saude-seguradora-autorizacoes/lista', {
      replaceUrl: true,
    });
  }

  /** Returns the decision and forgets it, so that it is sent only once. */
  retirarDecisao(): DecisaoDoMembro | undefined {
    const { decisao } = this;
    this.decisao = undefined;
    return decisao;
  }

  /**
   * Opens the face check or the enrolment, unless the member has left the page in the meantime. If faces can't
   * be checked now, a code is sent instead: this returns the phone numbers that it went to.
   */
  async iniciarBiometria(
    numeroPedido: string,
    aindaEspera: () => boolean,
  ): Promise<readonly string[] | undefined> {
    const permissao = await dadosOuNada(
      this.biometriaService.podeCadastrarBiometriaFacial(false, numeroPedido),
    );
    const semRosto = permissao && telefonesDoCodigo(permissao);
    if (semRosto) return semRosto;
    const rosto =
      permissao &&
      (await dadosOuNada(this.biometriaService.getStatusV2(false, false, numeroPedido)));
    const telefones = rosto && telefonesDoCodigo(rosto);
    if (telefones) return telefones;
    if (!aindaEspera()) return undefined;

    if (!rosto) this.avisar('falhou');
    else if (rosto.status) this.abrir(numeroPedido, false);
    else if (permissao.podeRealizarCadastroBiometrico) this.oferecerCadastro(numeroPedido);
    else this.pedirEspera();
    return undefined;
  }

  /** After a log-out nothing more happens: the next member must not read about this order. */
  async naoAutorizarPedido(numero: string, cpf: string): Promise<void> {
    try {
      await this.fimDeSessao.nestaSessao(
        respostaAceita(this.autorizacaoService.cancelarAutorizacao(numero, cpf, true)),
      );
      this.avisar('recusado');
    } catch (erro) {
      // The order may have been refused all the same: its answer can get lost, and browsers repeat a GET by
      // themselves. Look at the order's state.
      const estado = this.autorizacaoService.getAutorizacao(numero, cpf, true);
      const pedido = await this.fimDeSessao.nestaSessao(dadosParaConferir(estado));
      if (/^cancelad/i.test(pedido?.status ?? '')) this.avisar('recusado');
      else this.avisar('falhou', textoDaFalha(erro, 'Confira a lista', ''));
    }
  }

  /** Shows the result of a face check once. The back end has already recorded it with the check itself. */
  aplicarTratativaBiometria(isAutenticationSuccess: boolean | undefined): void {
    const { biometria, biometriaAttempts } = this.biometriaStore.getSnapshot();
    const { numeroPedido, isCadastro } = biometriaAttempts;
    if (!numeroPedido) return;

    // Only a successful check leaves a picture in the store, whichever way the member has come back.
    if (biometria.photo) this.avisar('liberado');
    else if (isAutenticationSuccess === false && !isCadastro) this.avisar('recusado');
    this.biometriaStore.clearFiltroAttemptState('biometriaAttempts');
    this.biometriaStore.clearFiltroState('biometria');
  }

  private abrir(numeroPedido: string, isCadastro: boolean): void {
    this.biometriaStore.setDadosBiometricosState('biometria', {
      funcionalidade: 'autorizacao',
      photo: '',
      keys: [],
    });
    this.biometriaStore.setDadosBiometricosAttemptsState('biometriaAttempts', {
      numeroPedido,
      isCadastro,
    });
    void this.navegacaoService.avancar(
      `/biometria-facial-seguros/${isCadastro ? 'onboarding' : 'autenticacao'}`,
      { state: { rota: ROTA, rotaErro: ROTA, nomeFuncionalidade: 'Voltar' } },
    );
  }

  private oferecerCadastro(numeroPedido: string): void {
    void confirmar(
      this.modalService,
      {
        title: 'Cadastre sua biometria facial',
        description:
          'Verificamos que você ainda não possui face cadastrada para a validação de biometria facial. ' +
          'Para autorizar é necessária a criação de seu registro. Vamos lá?',
        sim: 'Realizar Cadastro',
        nao: 'Voltar',
        simPrimeiro: true,
      },
      () => this.abrir(numeroPedido, true),
    );
  }

  private pedirEspera(): void {
    void this.modalService.presentModal({
      title: 'Parece que você excluiu seu registro de biometria facial recentemente.',
      description: 'Aguarde 24 horas e tente novamente.',
      showCloseButton: false,
      actions: [{ label: 'Voltar', type: 'dismiss', fill: 'outline' }],
    });
  }

  /** Shows the back end's own reason if there is one. */
  private avisar(aviso: keyof typeof AVISOS, motivo = ''): void {
    const [title, texto] = AVISOS[aviso];
    const bom = aviso === 'liberado';
    this.toastService.showToast({
      title,
      description: motivo || texto,
      showIcon: true,
      iconClass: bom ? 'far fa-check-circle' : 'far fa-times-circle',
      color: bom ? 'success' : 'danger',
    });
  }
}

/**
 * Whether the member has left the face check. The check's help pages are outside these two roots, so that
 * opening them doesn't count as leaving.
 */
function saiuDoFluxo(url: string): boolean {
  return (
    /^\/(orbel|produtos)\b/.test(url) &&
    !url.startsWith('/produtos/saude-seguradora-autorizacoes/lista')
  );
}
