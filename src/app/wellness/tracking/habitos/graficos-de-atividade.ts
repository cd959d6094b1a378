import { MetricaGrafico } from '../../shared/charts/metrica-grafico';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { type Medida, lerMedida } from '../../shared/gateway/modelos';
import { MetricaDePontuacao } from '../../shared/score/metrica-de-pontuacao';
import { comDecimais, segundosParaHora } from '../shared/formatos';
import type { MedidaExibida } from '../shared/medidas-component';
import { MetricaDiaria } from '../shared/metrica-diaria';

export type TotaisDeAtividade = Partial<
  Record<'passos' | 'duracao' | 'exercicios' | 'caloriasQueimadas' | 'subida' | 'distancia', Medida>
>;
type DiaDeAtividade = TotaisDeAtividade & { dataAtividade: string };

/** The charts of the activities page. `tipo` is the chart's name in the page's URL. */
export function criarGraficosDeAtividade(bemEstarApi: BemEstarApiService) {
  const diaria = (
    titulo: string,
    unidade: string,
    campo: keyof TotaisDeAtividade,
    divisor = 1,
  ): MetricaGrafico =>
    new MetricaDiaria<DiaDeAtividade>(
      titulo,
      unidade,
      (periodo) =>
        bemEstarApi.getRecurso(
          'zad-iziro/habitos-vida/sumarios/atividades',
          '#summaries',
          { dataInicio: periodo.getFirstToBusca(), dataFim: periodo.getLastToBusca() },
          { hideloading: 'true' },
        ),
      (dia, periodo) =>
        periodo.setValueBydataISO(
          dia.dataAtividade,
          Number((lerMedida(dia[campo]) / divisor).toFixed(2)),
        ),
    );
  const subpontuacao: MetricaGrafico = new MetricaDePontuacao(
    bemEstarApi,
    'Subpontuação',
    (dia) => dia.subPontuacao?.['atividade'],
  );
  return [
    { tipo: 'subpontuacao', label: 'Subpontuação (Atividades)', instancia: subpontuacao },
    { tipo: 'passos', label: 'Passos', instancia: diaria('Passos', 'passos', 'passos') },
    {
      tipo: 'duracaoAtividade',
      label: 'Duração de atividades',
      instancia: diaria('Duração da Atv.', 'min', 'duracao', 60),
    },
    {
      tipo: 'exercicios',
      label: 'Quantidade',
      instancia: diaria('Quantidade', 'atividades', 'exercicios'),
    },
    {
      tipo: 'queima',
      label: 'Queima calórica',
      instancia: diaria('Queima calórica', 'kcal', 'caloriasQueimadas'),
    },
    { tipo: 'subida', label: 'Subida', instancia: diaria('Subida', 'm', 'subida') },
    {
      tipo: 'distancia',
      label: 'Distância',
      instancia: diaria('Distância', 'km', 'distancia', 1000),
    },
  ];
}

export function medidasDosTotais(totais: TotaisDeAtividade, grafico: string): MedidaExibida[] {
  const inteiro = (valor?: Medida) => Math.round(lerMedida(valor)).toLocaleString('pt-BR');
  return [
    ['exercicios', 'Quantidade', inteiro(totais.exercicios)],
    ['duracaoAtividade', 'Duração de atv.', `${segundosParaHora(lerMedida(totais.duracao))} h`],
    ['distancia', 'Distância', `${comDecimais(lerMedida(totais.distancia) / 1000)} km`],
    ['queima', 'Queima', `${inteiro(totais.caloriasQueimadas)} kcal`],
    ['passos', 'Passos', inteiro(totais.passos)],
    ['subida', 'Subida', `${inteiro(totais.subida)} m`],
  ].map(([tipo, rotulo, valor]) => ({ rotulo, valor, destaque: tipo === grafico }));
}
