import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { dadosSeHouver, exigirLista, soDados } from '#core/http/dados-da-resposta';
import type {
  LeituraImagemResultado,
  ProfissionalSolicitante,
  ProtocoloSpSadt,
  ServicoTranscricao,
} from './transcricao';

const RAIZ = 'Produto/novatranscricao/';

/** Exam orders whose codes the back end reads from a photo. See `TranscricaoExamesService` for the others. */
@Service()
export class NovoTranscricaoService {
  private readonly api = inject(ApiService);

  downloadMapaCidades() {
    return dadosSeHouver(
      this.api.ler<{ arquivoBase64?: string } | null>(`${RAIZ}downloadMapaCidades`),
    );
  }

  downloadTabelaCBHPM() {
    return dadosSeHouver(
      this.api.ler<{ arquivoBase64?: string } | null>(`${RAIZ}downloadTabelaCBHPM`),
    );
  }

  obterPrestadores(termo: string, tipoPrestador: number): Observable<ProfissionalSolicitante[]> {
    return this.buscar(`obterPrestadores/${segmentos(termo, tipoPrestador)}`);
  }

  obterServicosAutocomplete(termo: string): Observable<ServicoTranscricao[]> {
    return this.buscar(`obterServicosAutocomplete/${segmentos(termo)}`);
  }

  obterProcedimentosLeituraImagem(corpo: {
    arquivoBase64: string;
    nomeArquivo: string;
    nomeBeneficiario?: string;
  }) {
    return soDados(
      this.api.consultar<LeituraImagemResultado>(`${RAIZ}obterProcedimentosLeituraImagem`, corpo),
    );
  }

  incluirProtocoloSpSadt(corpo: ProtocoloSpSadt) {
    return dadosSeHouver(
      this.api.enviar<{ valido?: boolean; mensagem?: string } | null>(
        `${RAIZ}incluirProtocoloSpSadt`,
        corpo,
        { headers: semAvisos(false) },
      ),
    );
  }

  private buscar<T>(caminho: string): Observable<T[]> {
    const headers = { 'Content-Type': 'application/json', tenant: environment.tenant };
    return this.api.emSilencio.ler<T[] | null>(RAIZ + caminho, { headers }).pipe(map(exigirLista));
  }
}
