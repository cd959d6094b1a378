import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { recurso } from '#core/http/consulta';
import type { Especialidade, TipoProcedimento } from '../reembolso';
import { ReembolsoDezeviZaudeSessoesStore } from '../sessoes/reembolso-dezevi-zaude-sessoes-store';
import { Procedimento } from './procedimento';

const terapias = { codigo: 1, nome: 'Terapias', exigeEspecialidade: true } as TipoProcedimento;
const consulta = { codigo: 2, nome: 'Consulta médica' } as TipoProcedimento;
const psicologia = { codigo: 9, descricao: 'Psicologia', permiteMultiSessoes: true };

it.each([
  ['the sum of sessions goes with them', [100, 150.5], '250,50', null],
  ['an amount typed by hand stays', [], '80,00', '80,00'],
])('for another kind of procedure %s', async (_, valores, antes, depois) => {
  const { campos } = TestBed.runInInjectionContext(
    () =>
      new Procedimento({
        tipos: recurso({ stream: () => of([terapias, consulta]) }),
        especialidades: () => of({ data: [psicologia as Especialidade] }),
      }),
  );
  campos.procedimento.setValue(terapias);
  campos.especialidade.setValue(psicologia as Especialidade);
  if (valores.length) {
    const sessoes = valores.map((valor) => ({ data: '2026-01-05', valor }));
    TestBed.inject(ReembolsoDezeviZaudeSessoesStore).setProp('sessoes', sessoes);
  } else campos.valorProcedimento.setValue(antes);
  expect(campos.valorProcedimento.value).toBe(antes);

  campos.procedimento.setValue(consulta);
  expect([campos.sessoes.value, campos.valorProcedimento.value]).toEqual([null, depois]);
});
