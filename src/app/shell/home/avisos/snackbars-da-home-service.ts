import { DestroyRef, Injectable, effect, inject, signal, untracked } from '@angular/core';

import { ehSeguradora } from '#core/config/environment';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import type { NomeSnackbar } from '#core/overlays/catalogo-snackbars';
import { ModalService } from '#core/overlays/modal-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { AuthService } from '#core/session/auth-service';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { BiometriaFacialService } from '../../../auth/biometrics/biometria-facial-service';
import { BiometriaService } from '../../../auth/login/biometria-service';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { HomeService } from '../home-service';

const { SEGURO_SAUDE, ODONTO } = AreaInternaApp;
/** The member gets a notice after this many days without using the wellness area. */
const SEM_ACESSO = [15, 30, 90] as const;

/** Finds out what is pending for the member, and puts it among the notices of the home. */
@Injectable()
export class SnackbarsDaHomeService {
  private readonly biometriaFacialService = inject(BiometriaFacialService);
  private readonly biometriaService = inject(BiometriaService);
  private readonly configStore = inject(ConfigStore);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly gestaoFinanceiraService = inject(GestaoFinanceiraService);
  private readonly home = inject(HomeService);
  private readonly linkExternoService = servicoAoUsar(() =>
    import('#core/cms/link-externo-service').then((m) => m.LinkExternoService),
  );
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly snackbarStore = inject(SnackbarStore);
  private readonly cpf = inject(AuthService).currentUserValue?.usuario.cpf ?? '';
  /** Whether every request has been answered once. */
  readonly pronto = signal(false);
  /** The home has been closed: answers that still arrive belong to a member who has logged out. */
  private encerrado = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.encerrado = true));
    if (!ehSeguradora()) {
      void this.subStatusAutenticacaoBiometrica().then(() => this.pronto.set(true));
      return;
    }
    const corretora = this.subRenovacaoPendenciaCorretora();
    effect(() => {
      const areas = this.home.areas();
      if (!areas) return;
      const todas = untracked(() => Promise.all([corretora, this.verificarProdutos(areas)]));
      void todas.then(() => this.pronto.set(true));
    });
  }

  private async verificarProdutos(areas: readonly number[]): Promise<void> {
    const temSaude = areas.includes(SEGURO_SAUDE);
    if (!temSaude) this.tirar('cartaoBloqueado', 'avaliacaoSaude', 'biometriaFacialDezeviz');
    const comBemEstar = this.configStore
      .getSnapshot()
      .plataformas?.some(({ tipo, ativo }) => ativo && tipo === TipoPlataforma.BemEstar);
    await Promise.all([
      areas.includes(ODONTO) && this.subBuscarPendenciaOdonto(),
      temSaude && this.subStatusBiometriaFacialDezeviz(),
      temSaude && comBemEstar && this.subNotificacaoDacadooDezeviz(),
    ]);
  }

  private async subNotificacaoDacadooDezeviz(): Promise<void> {
    const mensagens = await dadosOuNada(this.configuracaoService.obterNotificacaoDacadoo());
    const dias = SEM_ACESSO.find((um) => mensagens?.[`mensagem${um}DiasSemAcesso`]);
    this.tirar(
      ...SEM_ACESSO.filter((um) => um !== dias).map(
        (um) => `notificacaoDacadoo${um}Dezeviz` as const,
      ),
    );
    if (dias) this.por(`notificacaoDacadoo${dias}Dezeviz`, this.abrir('/zad-iziro/home'));
  }

  private async subStatusBiometriaFacialDezeviz(): Promise<void> {
    const cadastrada = await dadosOuNada(this.biometriaFacialService.getStatus(...SEM_AVISOS));
    if (cadastrada) this.tirar('biometriaFacialDezeviz');
    else await this.convidar('biometriaFacialDezeviz', '/biometria-facial-seguros/onboarding');
  }

  private async subStatusAutenticacaoBiometrica(): Promise<void> {
    if (!this.home.online() || !(await this.biometriaService.biometriaDisponivel())) return;
    const cadastrada = await dadosOuNada(this.biometriaService.obterStatusBiometria());
    if (cadastrada) this.tirar('autenticacaoBiometrica');
    else if (cadastrada === false) {
      await this.convidar('autenticacaoBiometrica', '/orbel/privacidade');
    }
  }

  private async subRenovacaoPendenciaCorretora(): Promise<void> {
    const renovacao = await dadosOuNada(this.configuracaoService.getRenovacaoCorretora());
    if (!renovacao) return;
    const { produto } = renovacao;
    this.por(
      'pendenciaRenovacaoCorretora',
      () => this.acessarRenovacaoCorretora(produto),
      `Você possui uma renovação pendente para seu Produto ${produto}!`,
    );
  }

  private readonly acessarRenovacaoCorretora = umaVez(async (produto: string) => {
    const url = await aindaAqui(dadosOuNada(this.configuracaoService.getTokenCorretora(produto)));
    if (url) (await this.linkExternoService()).abrirLinkCorretora(url);
    else await this.modalService.showModalError('Não foi possível abrir agora. Tente novamente.');
  });

  private async subBuscarPendenciaOdonto(): Promise<void> {
    const pedido = this.gestaoFinanceiraService.obterInadimplencia(this.cpf, 'odonto');
    const inadimplencia = await dadosOuNada(pedido);
    if (inadimplencia?.parcelas?.length) {
      const queryParams = { contrato: inadimplencia.carteira };
      this.por('pendenciaFinanceiraOdonto', () =>
        this.navegacaoService.avancar('/produtos/odonto-gestao-financeira', { queryParams }),
      );
    } else if (inadimplencia) {
      this.tirar('pendenciaFinanceiraOdonto');
    }
  }

  private async convidar(nome: NomeSnackbar, rota: string): Promise<void> {
    if (await this.snackbarStore.recusou(nome, this.cpf)) this.tirar(nome);
    else this.por(nome, this.abrir(rota));
  }

  private por(nome: NomeSnackbar, fn: () => unknown, description?: string): void {
    if (this.encerrado) return;
    const aviso = this.snackbarStore.snackbars[nome];
    aviso.action = { ...aviso.action, ...(description && { description }), fn };
    this.snackbarStore.addSnackbar(aviso, true);
  }

  private tirar(...nomes: NomeSnackbar[]): void {
    if (this.encerrado) return;
    for (const nome of nomes) {
      this.snackbarStore.rmSnackbarFromAllPages(this.snackbarStore.snackbars[nome]);
    }
  }

  private abrir(rota: string): () => Promise<boolean> {
    return () => this.navegacaoService.avancar(rota);
  }
}
