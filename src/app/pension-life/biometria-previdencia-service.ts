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

/** What a face check hands to the page that it returns to. */
export interface RetornoDaBiometria {
  queryParams?: string;
}

/** At the end of a target route: the member was on the way to a withdrawal. */
export const SEGUIR_PARA_O_RESGATE = '?exibirModalResgate=true';

const UM_SEGUNDO = 1000;

/** Pension money is shown only after a recent face check. Its result is asked for, not kept. */
@Service()
export class BiometriaPrevidenciaService {
  private readonly biometriaFacialService = inject(BiometriaFacialService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly avisoService = inject(AvisoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly router = inject(Router);

  private readonly retornosUsados = new WeakSet<RetornoDaBiometria>();

  /** The page that opens with a good answer asks right after the one that led there. */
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

  /** As a guard: an address alone opens no page that shows money, but that of its proposal, which asks. */
  async canActivate({ params }: ActivatedRouteSnapshot): Promise<true | UrlTree> {
    if (await this.verificada()) return true;
    const numero = (params['numero'] as string | undefined) ?? '';
    return this.router.createUrlTree(['/produtos/previdencia-detalhes', numero].filter(Boolean));
  }

  /**
   * Opens a page that shows money, or leads to it through the check. Within `umaVez`, as the next. `aoDesistir`
   * is where a check leads that is given up.
   */
  async abrirProtegida(
    rota: string,
    abrir: () => Promise<unknown>,
    aoDesistir?: string,
  ): Promise<void> {
    const verificada = await aindaAqui(this.verificada());
    await (verificada ? abrir() : this.verificarBiometria(rota, undefined, aoDesistir));
  }

  /** True once for each return from a check that a withdrawal has asked for. */
  voltouParaOResgate(dados: RetornoDaBiometria | undefined): boolean {
    if (!dados?.queryParams?.includes('exibirModalResgate') || this.retornosUsados.has(dados))
      return false;
    this.retornosUsados.add(dados);
    return true;
  }

  /** Leads through the check or the enrolment to the target; without one, back to the pension home. */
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
