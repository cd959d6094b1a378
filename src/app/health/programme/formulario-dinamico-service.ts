import { Service, inject } from '@angular/core';

import { caminhosSaude } from '#core/config/caminhos';
import { ArquivosService } from '#core/device/arquivos-service';
import { ApiService, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type {
  FormularioDinamico,
  FormularioPendente,
  Orientacao,
  RespostasDoFormulario,
} from './programa';

/** The questionnaires and health tips of the Lumio Bem programme. */
@Service()
export class FormularioDinamicoService {
  private readonly arquivosService = inject(ArquivosService);
  private readonly api = inject(ApiService);

  obterFormularioDinamico(id: number) {
    return this.api.semEnvelope.ler<FormularioDinamico | null>(`${caminhosSaude.formulario}/${id}`);
  }

  /** The answer holds what is wrong, and is empty when nothing is. */
  submeterFormularioDinamico(corpo: RespostasDoFormulario) {
    return this.api.semEnvelope.enviar<string[] | null>(caminhosSaude.respostasFormulario, corpo, {
      headers: semAvisos(false),
    });
  }

  cadastrarPacienteNoSistemaMV(corpo: object) {
    return this.api.semEnvelope.enviar<{ pCdPaciente?: number; pTxMensagem?: string }>(
      caminhosSaude.cadastroPaciente,
      corpo,
    );
  }

  buscarFormulariosPendentes(carteira: string) {
    return this.api.semEnvelope.ler<FormularioPendente[] | null>(
      `${caminhosSaude.formulariosPendentes}/${segmentos(carteira)}`,
    );
  }

  buscarOrientacoesBeneficiario(carteira: string) {
    return this.api.semEnvelope.ler<Orientacao[] | null>(
      `${caminhosSaude.orientacoes}/${segmentos(carteira)}`,
    );
  }

  async downloadBase64ArquivoOpenFile(base64: string, nome: string): Promise<void> {
    await this.arquivosService.abrir(
      await this.arquivosService.gravar(nome.replace(' ', ''), base64),
    );
  }
}
