import { Service, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { BiometriaFacialService } from '../../../auth/biometrics/biometria-facial-service';
import { AbrirAvaliacaoDeSaudeService } from '../../../lines/health/abrir-avaliacao-de-saude-service';
import { CartaoBloqueadoDezeviZaudeStore } from '../../../lines/health/cartao-bloqueado-dezevi-zaude-store';
import { SaudeSeguradoraDadosCadastraisService } from '../../../lines/health/saude-seguradora-dados-cadastrais-service';

/** What a student who also has the insurer's health plan may still have to do there. */
@Service()
export class SeguroSaudeDoAlunoService {
  private readonly abrirAvaliacaoDeSaudeService = inject(AbrirAvaliacaoDeSaudeService);
  private readonly biometriaFacialService = inject(BiometriaFacialService);
  private readonly cartaoBloqueadoStore = inject(CartaoBloqueadoDezeviZaudeStore);
  private readonly dadosCadastraisService = inject(SaudeSeguradoraDadosCadastraisService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** Undefined if the request fails. */
  async cartaoBloqueado(): Promise<boolean | undefined> {
    const dados = await dadosOuNada(
      this.dadosCadastraisService.getBloqueioAtualizacaoDadosCadastrais(false, true),
    );
    if (dados === undefined) return undefined;
    const bloqueado = !!dados?.bloqueado && environment.tenant === 'dezeviz';
    this.cartaoBloqueadoStore.setProp('cartaoBloqueado', bloqueado);
    return bloqueado;
  }

  avaliarSaude(): Promise<void> {
    return this.abrirAvaliacaoDeSaudeService.abrir();
  }

  async semBiometria(): Promise<boolean> {
    return !(await dadosOuNada(this.biometriaFacialService.getStatus(false, true)));
  }

  async desbloquearCartaoSaude(): Promise<void> {
    const callback = () => this.navegacaoService.avancar('/produtos/seguradora-dados-cadastrais');
    await confirmar(
      this.modalService,
      {
        title: 'Cadastro desatualizado',
        description:
          'Suas informações de cadastro estão desatualizadas, mas não se preocupe. Basta você clicar em atualizar dados, leva menos de 5 minutos.',
        nao: { label: 'Voltar', classes: ['--border-medium'] },
        sim: 'Atualizar cadastro',
        curtos: true,
        fechaAoLado: false,
      },
      callback,
    );
  }
}
