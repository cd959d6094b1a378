import { inject } from '@angular/core';
import { type Observable, from, map, switchMap } from 'rxjs';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { recurso } from '#core/http/consulta';
import { dadosEmTempo, exigirLista } from '#core/http/dados-da-resposta';
import { AuthService } from '#core/session/auth-service';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { StringUtils } from '#core/text/string-utils';
import { pessoaDoCartao } from '../../../../lines/health/familia';
import type { FamiliaSaude } from '../../../../lines/health/familia-saude';
import type { EspecialidadeProcedimento, PlanoGuia } from '../../../../lines/health/prestador-guia';
import { SaudeSeguradoraService } from '../../../../lines/health/saude-seguradora-service';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';

/** The member's own health plans. Members without one get the plans in which anybody may search. */
export function planosDoMembro() {
  const guiaService = inject(GuiaMedicoDezevizV2Service);
  const saudeService = inject(SaudeSeguradoraService);
  const numeroCpf = inject(AuthService).currentUserValue?.usuario.cpf ?? '';
  // A late answer is stored for the next visit. Shown at once, it would replace the list from which the member
  // may have chosen a plan.
  const lerFamilias = () => dadosEmTempo(saudeService.GetCarteirasFamilia(...SEM_AVISOS));
  return recurso({
    stream: (): Observable<{ lista: PlanoGuia[]; visitante: boolean }> =>
      guiaService.obterPlanoCarteirinha({ pagina: '1', numeroCpf }).pipe(
        map(exigirLista),
        switchMap((proprios) =>
          proprios.length
            ? from(lerFamilias()).pipe(
                map((familias) => ({
                  lista: proprios.map((plano) => legivel(plano, familias ?? [])),
                  visitante: false,
                })),
              )
            : guiaService.obterPlanos().pipe(
                map(exigirLista),
                map((lista) => ({ lista, visitante: true })),
              ),
        ),
      ),
  });
}

/** Adds a first option, "Todos", with the codes of all the others. */
export function comTodos(lista: EspecialidadeProcedimento[]): EspecialidadeProcedimento[] {
  const codigo = lista.map(({ codigo }) => codigo).join(',');
  return [
    { codigo, tipo: 'Especialidade', name: 'Todos', sinonimos: ['Todas as especialidades'] },
    ...lista,
  ];
}

function legivel(plano: PlanoGuia, familias: FamiliaSaude[]): PlanoGuia {
  const { planoNome, numeroCarteirinha } = plano;
  const pessoa = familias.flatMap((familia) => pessoaDoCartao(familia, numeroCarteirinha) ?? [])[0];
  return {
    ...plano,
    planoNome: StringUtils.toTitleCase(planoNome),
    cartao: new NumeroCartaoPipe().transform(numeroCarteirinha, 'saude'),
    status: pessoa?.situacao,
  };
}
