import { map } from 'rxjs';

import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import type { PlanoDasPermissoes } from '../../../lines/family/permissoes';
import { porTitulo } from '../familia';

/** The permissions that one relative has given or offered, sorted. Null if there are none. */
export function permissoesDoConcedente(
  service: GestaoPermissoesService,
  plano: PlanoDasPermissoes,
  cpf: string | undefined,
  status: 'PENDING' | 'ACCEPTED',
) {
  return dadosSeHouver(
    service.GetPermissoesRecebidasStatus(plano.contrato, plano.codigoFamilia, status),
  ).pipe(
    map((todos) => {
      if (!cpf) throw new Error('Não se sabe de quem são as permissões');
      const um = todos?.find(({ permissionFrom }) => permissionFrom.document === cpf);
      return um?.permissions?.length
        ? { de: um.permissionFrom, permissoes: porTitulo(um.permissions) }
        : null;
    }),
  );
}
