import { comDecimais, segundosParaHora } from '../shared/formatos';
import type { MedidaExibida } from '../shared/medidas-component';
import type { MedidasDoSono } from './registro-sono';

export function medidasDoSono(sono: MedidasDoSono, dormindo = 'Tempo dormindo'): MedidaExibida[] {
  const { tempoCama, tempoAdormecido, tempoAcordado = 0, eficiencia } = sono;
  return [
    { rotulo: 'Tempo na cama', valor: `${segundosParaHora(tempoCama)} h` },
    {
      rotulo: 'Vezes acordado',
      valor: `${tempoAcordado} ${tempoAcordado === 1 ? 'vez' : 'vezes'}`,
    },
    { rotulo: dormindo, valor: `${segundosParaHora(tempoAdormecido)} h` },
    { rotulo: 'Eficiência', valor: `${comDecimais(eficiencia ?? 0)} %` },
  ];
}
