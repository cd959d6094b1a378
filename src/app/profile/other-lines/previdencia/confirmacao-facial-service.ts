import { Service, inject } from '@angular/core';
import { type Observable, forkJoin, map } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { dadosSeHouver, soDados } from '#core/http/dados-da-resposta';
import { NavegacaoService, type Registros } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { BiometriaFacialService } from '../../../auth/biometrics/biometria-facial-service';

const ROTA = JSON.stringify(['/produtos', 'previdencia-dados-cadastrais', 'atualizacao']);

/** Each change to a pension's contacts needs a new face check: an earlier one doesn't count. */
@Service()
export class ConfirmacaoFacialService {
  private readonly biometria = inject(BiometriaFacialService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  consultar(): Observable<ApiResponse<{ temRosto: boolean; podeCadastrar: boolean }>> {
    return forkJoin([
      soDados(this.biometria.podeCadastrarBiometriaFacial()),
      dadosSeHouver(this.biometria.getStatus()),
    ]).pipe(
      map(([permissao, temRosto]) => ({
        data: { temRosto: !!temRosto, podeCadastrar: !!permissao.podeRealizarCadastroBiometrico },
      })),
    );
  }

  /** Opens the face check, which leads back to the pension's registration. */
  abrir({ temRosto, podeCadastrar }: { temRosto: boolean; podeCadastrar: boolean }): void {
    const abrirPagina = (pagina: string, state: Registros) =>
      void this.navegacaoService.avancar(`/biometria-facial-seguros/${pagina}`, {
        state: { rota: ROTA, nomeFuncionalidade: '', ...state },
      });
    if (temRosto) {
      abrirPagina('autenticacao', { rotaErro: ROTA });
    } else if (podeCadastrar) {
      void confirmar(
        this.modalService,
        {
          title: 'Cadastre sua biometria facial',
          description:
            'Verificamos que você ainda não possui face cadastrada para a validação de biometria facial. Para seguir com sua solicitação é necessária a criação de seu registro. Vamos lá?',
          sim: 'Realizar Cadastro',
          nao: 'Voltar',
          simPrimeiro: true,
        },
        () => abrirPagina('onboarding', {}),
      );
    } else {
      void this.modalService.presentModal({
        title: 'Parece que você excluiu seu registro de biometria facial recentemente.',
        description: 'Aguarde 24 horas e tente novamente.',
        showCloseButton: false,
        actions: [{ label: 'Voltar', type: 'dismiss', fill: 'outline' }],
      });
    }
  }
}
