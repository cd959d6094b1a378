import { Service, inject } from '@angular/core';
import { firstValueFrom, timeout } from 'rxjs';

import { ApiService, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';

/**
 * In ms. Members often need their card at once, at a reception desk. Without an answer by then the card opens,
 * whether or not the registration is up to date.
 */
const PRAZO = 1500;

/** Opens the cards of the insurer's health line. */
@Service()
export class CartaoSaudeService {
  private readonly api = inject(ApiService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * Opens the card. If the member's registration is out of date, a window first offers to update it. `origem`
   * is the route that the update page is opened from, and `destino` the one that follows it.
   */
  readonly cartaoBloqueadoDesatualizado = umaVez(
    async (beneficiario: string, origem: string, destino = 'saude-seguradora-carteira') => {
      const abrirCartao = () =>
        this.navegacaoService.avancar(['/produtos', 'saude-seguradora-carteira', beneficiario]);
      if (!(await aindaAqui(this.estaBloqueado(beneficiario)))) {
        await abrirCartao();
        return;
      }
      const atualizar = () =>
        this.navegacaoService.avancar('/produtos/seguradora-dados-cadastrais/saude/atualizacao', {
          queryParams: { beneficiario, origem, destino },
        });
      await this.modalService.presentModal({
        title: 'Cadastro desatualizado',
        description:
          'Suas informações de cadastro estão desatualizadas, mas não se preocupe. Basta você clicar em atualizar dados, leva menos de 5 minutos.',
        showCloseButton: false,
        actions: [
          {
            label: 'Ver cartão',
            type: 'callback',
            fill: 'outline',
            expand: 'none',
            classes: ['--border-medium'],
            callback: abrirCartao,
          },
          { label: 'Atualizar cadastro', type: 'callback', expand: 'none', callback: atualizar },
        ],
      });
    },
  );

  private async estaBloqueado(beneficiario: string): Promise<boolean> {
    const url = `Produto/dezeviz/dadoscadastrais/${segmentos(beneficiario)}/dependentes`;
    const pedido = this.api
      .ler<{ bloqueado?: boolean } | null>(url, { headers: semAvisos(false) })
      .pipe(timeout(PRAZO));
    const resposta = await firstValueFrom(pedido).catch(() => null);
    return !!resposta?.data?.bloqueado;
  }
}
