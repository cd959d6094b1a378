import { Service, inject } from '@angular/core';
import { type ActivatedRouteSnapshot, Router, type UrlTree } from '@angular/router';

import { dadosOuNada } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { BiometriaFacialService } from '../auth/biometrics/biometria-facial-service';

/** The data with which the face check opens the page that it returns to. */
export interface RetornoDaBiometria {
  queryParams?: string;
}

/** Added to the URL to which the face check returns if the member wanted to make a withdrawal. */
export const SEGUIR_PARA_O_RESGATE = '?exibirModalResgate=true';

const UM_SEGUNDO = 1000;

/**
 * Shows pension money only after a recent face check. The back end decides each time whether it is recent
 * enough.
 */
@Service()
export class BiometriaPrevidenciaService {
  private readonly biometriaFacialService = inject(BiometriaFacialService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly avisoService = inject(AvisoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly router = inject(Router);

  private readonly retornosUsados = new WeakSet<RetornoDaBiometria>();

  /**
   * Until when the last positive answer counts: a page's guard asks again right after the page that opened it.
   */
  private respondidaAte = 0;

  constructor() {
    aoEncerrarSessao(() => (this.respondidaAte = 0));
  }

  async verificada(): Promise<boolean> {
    if (Date.now() < this.respondidaAte) return true;
    const resposta = await dadosOuNada(this.biometriaFacialService.checkHashBiometriaFacial());
    if (resposta?.response) this.respondidaAte = Date.now() + UM_SEGUNDO;
    return !!resposta?.response;
  }

  /**
   * Route guard for pages that show money. Without a face check it opens the proposal's own page, which starts
   * one.
   */
  async canActivate({ params }: ActivatedRouteSnapshot): Promise<true | UrlTree> {
    if (await this.verificada()) return true;
    const numero = (params['numero'] as string | undefined) ?? '';
    return this.router.createUrlTree(['/produtos/previdencia-detalhes', numero].filter(Boolean));
  }

  /**
   * Opens a page that shows money, after a face check if one is needed. `aoDesistir` is the route that opens if
   * the member gives up the check. Call this inside `umaVez`, like `verificarBiometria`.
   */
  async abrirProtegida(
    rota: string,
    abrir: () => Promise<unknown>,
    aoDesistir?: string,
  ): Promise<void> {
    const verificada = await aindaAqui(this.verificada());
    await (verificada ? abrir() : this.verificarBiometria(rota, undefined, aoDesistir));
  }

  /** True if the member has come back from a face check to make a withdrawal. Only once for each return. */
  voltouParaOResgate(dados: RetornoDaBiometria | undefined): boolean {
    if (!dados?.queryParams?.includes('exibirModalResgate') || this.retornosUsados.has(dados))
      return false;
    this.retornosUsados.add(dados);
    return true;
  }

  /**
   * Starts the face check, or the enrolment if the member has none, and then opens `destino`, by default the
   * pension home.
   */
  async verificarBiometria(
    destino?: string,
    linkExterno?: string,
    aoDesistir?: string,
  ): Promise<void> {
    const [permissao, temRosto, home] = await aindaAqui(
      Promise.all([
        dadosOuNada(this.biometriaFacialService.podeCadastrarBiometriaFacial()),
        dadosOuNada(this.biometriaFacialService.getStatus()),
        this.configuracaoService.atualizarRota('previdencia').catch(() => undefined),
      ]),
    );
    if (!permissao || temRosto === undefined || !home) {
      await this.avisoService.mostrar(
        'Não foi possível iniciar a biometria facial. Tente novamente.',
      );
      return;
    }
    const abrir = (pagina: string, nomeFuncionalidade: string) =>
      this.navegacaoService.avancar(`/biometria-facial-seguros/${pagina}`, {
        state: {
          rota: JSON.stringify(destino ?? home),
          rotaErro: JSON.stringify(aoDesistir ?? home),
          nomeFuncionalidade,
          linkExterno,
        },
      });

    if (temRosto) {
      await abrir('autenticacao', destino ? 'Voltar para proposta' : 'Voltar para previdência');
    } else if (permissao.podeRealizarCadastroBiometrico) {
      const motivo = destino ? 'prosseguir para o resgate' : 'visualizar o saldo';
      await confirmar(
        this.modalService,
        {
          title: 'Cadastre sua biometria facial',
          description: `Verificamos que você ainda não possui face cadastrada para a validação de biometria facial. Para ${motivo} é necessária a criação de seu registro. Vamos lá?`,
          nao: 'Voltar',
          sim: 'Realizar Cadastro',
        },
        () => void abrir('onboarding', 'Voltar para previdência'),
      );
    } else {
      await this.modalService.presentModal({
        title: 'Parece que você excluiu seu registro de biometria facial recentemente.',
        description: 'Aguarde 24 horas e tente novamente.',
        showCloseButton: false,
        actions: [{ label: 'Voltar', type: 'dismiss', fill: 'outline' }],
      });
    }
  }
}
