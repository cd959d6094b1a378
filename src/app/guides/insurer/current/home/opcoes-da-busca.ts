import { inject } from '@angular/core';
import { type Observable, map, of, switchMap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { AuthService } from '#core/session/auth-service';
import { StringUtils } from '#core/text/string-utils';
import type { EspecialidadeProcedimento, PlanoGuia } from '../../../../lines/health/prestador-guia';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';

/** The member's own health plans; for somebody without one, those that anybody may browse. */
export function planosDoMembro() {
  const guiaService = inject(GuiaMedicoDezevizV2Service);
  const numeroCpf = inject(AuthService).currentUserValue?.usuario.cpf ?? '';
  return recurso({
    stream: (): Observable<{ lista: PlanoGuia[]; visitante: boolean }> =>
      guiaService.obterPlanoCarteirinha({ pagina: '1', numeroCpf }).pipe(
        map(exigirLista),
        switchMap((proprios) =>
          proprios.length
            ? of({ lista: proprios.map(comNomeLegivel), visitante: false })
            : guiaService.obterPlanos().pipe(
                map(exigirLista),
                map((lista) => ({ lista, visitante: true })),
              ),
        ),
      ),
  });
}

/** With a first option that stands for all the others. */
export function comTodos(lista: EspecialidadeProcedimento[]): EspecialidadeProcedimento[] {
  const codigo = lista.map(({ codigo }) => codigo).join(',');
  return [
    { codigo, tipo: 'Especialidade', name: 'Todos', sinonimos: ['Todas as especialidades'] },
    ...lista,
  ];
}

function comNomeLegivel(plano: PlanoGuia): PlanoGuia {
  return { ...plano, planoNome: StringUtils.toTitleCase(plano.planoNome) };
}
