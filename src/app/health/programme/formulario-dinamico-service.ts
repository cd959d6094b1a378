/*
 * Sends and fetches the questionnaires and tips through `ApiService`, and hands PDF files to
 * `ArchiveService`. The methods keep no state and need no order of calls. They differ in what they
 * return: some results pass through `dadosSeHouver` or `soDados`, while the submission and the two
 * searches by card number return the response as `ApiService` gives it, so their callers still
 * have to unwrap it.
 */
import { Service, inject } from '@angular/core';

import { ArchiveService } from '#core/cms/archive-service';
import { caminhosSaude } from '#core/config/caminhos';
import { ApiService, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { dadosSeHouver, soDados } from '#core/http/dados-da-resposta';
import { textoDe } from '#core/text/texto';
import type {
  FormularioDinamico,
  FormularioPendente,
  Orientacao,
  RespostasDoFormulario,
} from './programa';

/** The questionnaires and health tips of the Lumio Bem programme. */
@Service()
export class FormularioDinamicoService {
  private readonly archiveService = inject(ArchiveService);
  private readonly api = inject(ApiService);

  obterFormularioDinamico(id: number) {
    return dadosSeHouver(
      this.api.ler<FormularioDinamico | null>(`${caminhosSaude.formulario}/${id}`),
    );
  }

  /** `data` lists what is wrong with the answers. Empty if they were accepted. */
  submeterFormularioDinamico(corpo: RespostasDoFormulario) {
    // The type allows null in place of the list, so a caller must handle null as well as an empty
    // list.
    return this.api.enviar<string[] | null>(caminhosSaude.respostasFormulario, corpo, {
      headers: semAvisos(false),
    });
  }

  cadastrarPacienteNoSistemaMV(corpo: object) {
    return soDados(
      this.api.enviar<{ pCdPaciente?: number; pTxMensagem?: string }>(
        caminhosSaude.cadastroPaciente,
        corpo,
      ),
    );
  }

  buscarFormulariosPendentes(carteira: string) {
    return this.api.ler<FormularioPendente[] | null>(
      `${caminhosSaude.formulariosPendentes}/${segmentos(carteira)}`,
    );
  }

  buscarOrientacoesBeneficiario(carteira: string) {
    return this.api.ler<Orientacao[] | null>(`${caminhosSaude.orientacoes}/${segmentos(carteira)}`);
  }

  /** If the file can't be opened, this tells the member. */
  downloadBase64ArquivoOpenFile(base64: string, nome: string): Promise<void> {
    // A name that ends up empty is replaced by `orientacao`, so the file still gets a name.
    const arquivo = textoDe(nome).replace(' ', '') || 'orientacao';
    return this.archiveService.downloadBase64PDFOpenFile(base64, arquivo);
  }
}
