import { type Medida, medidaQueVeio } from '../../shared/gateway/modelos';
import { comDecimais, segundosParaHora } from '../shared/formatos';
import type { MedidaExibida } from '../shared/medidas-component';
import type { MedidasDoSono } from './registro-sono';

export function medidasDoSono(sono: MedidasDoSono, dormindo = 'Tempo dormindo'): MedidaExibida[] {
  const horas = (segundos: number) => `${segundosParaHora(segundos)} h`;
  return [
    medida('Tempo na cama', sono.tempoCama, horas),
    medida('Vezes acordado', sono.tempoAcordado, (n) => `${n} ${n === 1 ? 'vez' : 'vezes'}`),
    medida(dormindo, sono.tempoAdormecido, horas),
    medida('Eficiência', sono.eficiencia, (porcento) => `${comDecimais(porcento)} %`),
  ];
}

function medida(
  rotulo: string,
  recebido: Medida | undefined,
  texto: (valor: number) => string,
): MedidaExibida {
  const valor = medidaQueVeio(recebido);
  return { rotulo, valor: valor === undefined ? '--' : texto(valor) };
}
