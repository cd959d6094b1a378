/*
 * Reads a plan's specialties, rewrites their names and wraps the list in `data` again, so that
 * callers can treat it like an answer of the service.
 */
import { type Observable, map } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { soDados } from '#core/http/dados-da-resposta';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import type { EspecialidadeAutorizacao } from '../../../lines/health/solicitacao-autorizacao';

/** The specialties of a plan, with their names in title case. */
export function especialidadesDoPlano(
  service: SaudeSeguradoraAutorizacaoService,
  codigoPlano: string,
): Observable<ApiResponse<EspecialidadeAutorizacao[]>> {
  const titulo = new TitleCasePipe();
  // Each specialty is copied, so the service's own objects keep their names. The changed name is
  // also the one that `montarSolicitacao` sends.
  return soDados(service.getEspecialidades(codigoPlano)).pipe(
    map((todas) => ({
      data: todas.map((uma) => ({ ...uma, descricao: titulo.transform(uma.descricao) })),
    })),
  );
}
