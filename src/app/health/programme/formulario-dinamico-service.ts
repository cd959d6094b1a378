import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';

import { environment } from '../../core/config/environment';
import { ArquivosService } from '../../core/device/arquivos-service';
import { semAvisos } from '../../core/http/cabecalhos';
import { caminhosSaude } from '../../core/http/caminhos';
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
  private readonly http = inject(HttpClient);

  obterFormularioDinamico(id: number) {
    return this.http.get<FormularioDinamico | null>(
      `${environment.apiUrl}${caminhosSaude.formulario}/${id}`,
    );
  }

  /** The answer holds what is wrong, and is empty when nothing is. */
  submeterFormularioDinamico(corpo: RespostasDoFormulario) {
    return this.http.post<string[] | null>(
      environment.apiUrl + caminhosSaude.respostasFormulario,
      corpo,
      {
        headers: semAvisos(false),
      },
    );
  }

  cadastrarPacienteNoSistemaMV(corpo: object) {
    return this.http.post<{ pCdPaciente?: number; pTxMensagem?: string }>(
      environment.apiUrl + caminhosSaude.cadastroPaciente,
      corpo,
    );
  }

  buscarFormulariosPendentes(carteira: string) {
    return this.http.get<FormularioPendente[] | null>(
      `${environment.apiUrl}${caminhosSaude.formulariosPendentes}/${carteira}`,
    );
  }

  buscarOrientacoesBeneficiario(carteira: string) {
    return this.http.get<Orientacao[] | null>(
      `${environment.apiUrl}${caminhosSaude.orientacoes}/${carteira}`,
    );
  }

  async downloadBase64ArquivoOpenFile(base64: string, nome: string, tipo: string): Promise<void> {
    await this.arquivosService.abrir(
      await this.arquivosService.gravar(nome.replace(' ', ''), base64, { tipo }),
    );
  }
}
