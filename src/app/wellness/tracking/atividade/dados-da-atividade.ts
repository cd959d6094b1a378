import { lerData } from '#core/text/dayjs';
import { Atividade, type PontoGeoReferenciado } from '../../shared/gateway/modelos';
import { comDecimais, segundosParaHora } from '../shared/formatos';
import type { MedidaExibida } from '../shared/medidas-component';

export function localDaAtividade({ localizacao }: Atividade): string {
  const { lat, lng, cidade } = localizacao ?? {};
  return cidade && lat !== 0 && lng !== 0 ? cidade : 'Não informado';
}

/** The activity's figures, without those that it lacks. */
export function medidasDaAtividade(atividade: Atividade): MedidaExibida[] {
  const {
    duracaoAtividade: segundos,
    distancia,
    velocidade,
    subida,
    energia,
    origem,
    mediaFrequenciaCardiaca: bpm,
  } = atividade;
  return Object.entries({
    Local: localDaAtividade(atividade),
    Duração: `${segundosParaHora(segundos)}h`,
    Distância: distancia && `${comDecimais(distancia / 1000)} km`,
    Velocidade: velocidade && `${comDecimais(velocidade)} km/h`,
    Energia: energia && `${Math.round(energia)} kcal`,
    Subida: subida && `${Math.round(subida)} m`,
    'Média de frequência cardíaca': bpm && `${Math.round(bpm)} bpm`,
    'Origem do registro': origem,
  }).flatMap(([rotulo, valor]) => (valor ? { rotulo, valor } : []));
}

/** Speed in km/h and height in metres over time. One point makes no line. */
export function seriesDoTrajeto(todos: PontoGeoReferenciado[]) {
  const instante = (ponto: PontoGeoReferenciado) =>
    lerData(ponto.moment ?? ponto.dataHoraRegistro).valueOf();
  const pontos = todos.filter((ponto) => !Number.isNaN(instante(ponto)));
  const velocidade = pontos.map((ponto, indice) => {
    const anterior = pontos[indice - 1] ?? ponto;
    const intervalo = instante(ponto) - instante(anterior);
    const kmh = intervalo > 0 ? (3600 * (ponto.distancia - anterior.distancia)) / intervalo : 0;
    return { name: instante(ponto), value: Number(kmh.toFixed(1)) };
  });
  const elevacao = pontos.flatMap((ponto) =>
    ponto.elevacao == null ? [] : { name: instante(ponto), value: ponto.elevacao },
  );
  return [
    {
      titulo: 'Velocidade (km/h)',
      autoScale: false,
      results: [{ name: 'velocidade', series: velocidade }],
    },
    { titulo: 'Subida (m)', autoScale: true, results: [{ name: 'elevacao', series: elevacao }] },
  ].filter(({ results }) => results[0].series.length > 1);
}
