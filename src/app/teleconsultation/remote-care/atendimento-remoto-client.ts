import { Service, inject } from '@angular/core';

import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { Secao } from '#core/models/secao';
import type {
  AtendimentoFichaClinica,
  CategoriaAtendimentoRemoto,
  DocumentoFichaClinica,
  PacienteAtendimentoRemoto,
} from './atendimento-remoto';

const SAUDE = 'Produto/dezeviz/saude/';
const REMOTO = `${SAUDE}atendimento-remoto`;
const UM_DIA = 86_400;

/** The requests for the insurer's remote care. */
@Service()
export class AtendimentoRemotoClient {
  private readonly api = inject(ApiService);

  getAtendimentoRemotoSaude(hideLoading = false): Resposta<CategoriaAtendimentoRemoto[]> {
    return this.api.lerDoCache(`${REMOTO}?cpf=`, { headers: semAvisos(hideLoading, false) });
  }

  /**
   * Without a patient the back end decides for whom the link is. With `chatFleury` the link leads to the
   * partner's support.
   */
  getLinkProgramaAtendimentoRemotoSaude(
    programa: number,
    paciente?: PacienteAtendimentoRemoto,
    chatFleury = false,
  ): Resposta<string> {
    return this.api.enviar(`${REMOTO}/programas/${programa}`, paciente ?? null, {
      params: { chatFleury },
    });
  }

  getPacientesAtendimentoRemotoSaude(programa: number): Resposta<PacienteAtendimentoRemoto[]> {
    return this.api.lerDoCache(`${REMOTO}/programas/${programa}/pacientes`);
  }

  GetHistoricoAtendimentosPAFleury(): Resposta<AtendimentoFichaClinica[]> {
    return this.api.ler(`${REMOTO}/ficha-clinica`);
  }

  GetLinkDownloadAtendimentoPAFleury(chave: string): Resposta<{ url_download: string }> {
    return this.api.ler(`${REMOTO}/ficha-clinica/download`, { params: { chave } });
  }

  GetLinkDownloadTodosAtendimentoPAFleury(
    documentos: DocumentoFichaClinica[],
  ): Resposta<DocumentoFichaClinica[]> {
    return this.api.consultar(`${REMOTO}/ficha-clinica/download-todos`, documentos);
  }

  /** The URL of the consultation with a partner, for the data that the member has filled in. */
  getLinkTiSaude(dados: unknown): Resposta<string> {
    return this.api.enviar(`${SAUDE}covid/links/tisaude`, dados);
  }

  getLinkLiviaSaude(): Resposta<string> {
    return this.api.lerDoCache(`${SAUDE}covid/links/liviasaude/`);
  }

  verificarClienteCastrel(): Resposta<boolean> {
    return this.api.ler(`${SAUDE}verificar-cliente-castrel`, { headers: semAvisos(false) });
  }

  /** `data` is true for members whose employer has an emergency care of its own. */
  verificarClienteNorvik(): Resposta<boolean> {
    return this.api.lerDoCache(`${SAUDE}verificar-cliente-norvik`, {
      headers: semAvisos(false),
      segundos: UM_DIA,
    });
  }

  /** `data` is true for members whose care is organised by a hospital. */
  verificarClienteHospitalar(): Resposta<boolean> {
    return this.api.lerDoCache(`${SAUDE}verificar-cliente-hospitalar`, {
      headers: semAvisos(false),
    });
  }

  /** The section whose slides explain the health team. */
  obterEquipeSaudeSecao(): Resposta<Secao> {
    return this.api.lerDoCache('Cms/onboarding-dinamico/secao-jornada-equipe-saude-aps');
  }
}
