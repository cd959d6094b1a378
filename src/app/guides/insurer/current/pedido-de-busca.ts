import { AccentFold } from '#core/text/accent-fold';
import { lerDocumento } from '#core/text/documento';
import type { GuiaState } from '../../../lines/health/guia-store';

/** The query that both result pages send. They set `pagina` themselves. */
export function pedidoDeBusca(busca: GuiaState) {
  const { parametrosBusca: parametros, especialidadeProcedimento: item, plano } = busca;
  return {
    nomePrestador: parametros?.nomePrestador ?? '',
    codigoEspecialidade: item?.tipo === 'Especialidade' ? item.codigo : '',
    codigoProcedimento: item?.tipo === 'Procedimento' ? item.codigo : '',
    codRede: String(plano?.planoRede ?? ''),
    latitudePontoPartida: String(parametros?.endereco?.latitude ?? ''),
    longitudePontoPartida: String(parametros?.endereco?.longitude ?? ''),
    codigoTipoPrestador: String(busca.tipoEstabelecimento?.codigo ?? ''),
    pagina: '1',
    urgencia: parametros?.emergencia ?? 'false',
    distanciaMaxima: String(parametros?.distanciaMaxima ?? 0),
    qualificacao: parametros?.qualificacao ?? '',
  };
}

/** The query of `pedidoDeBusca`, with what the home and the filter add. */
export function pedidoDeBuscaCompleto(busca: GuiaState) {
  const { parametrosBusca: parametros, especialidadeProcedimento: item, qualificacao } = busca;
  return {
    ...pedidoDeBusca(busca),
    nomePrestador: new AccentFold().accent_fold(parametros?.nomePrestador?.normalize() ?? ''),
    qualificacao: typeof qualificacao === 'string' ? qualificacao : '',
    nomeEspecialidade: item?.tipo === 'Especialidade' ? item.name : '',
    // A CNPJ may contain letters. Only plain numbers lose their leading zeros.
    documentoPrestador: lerDocumento(parametros?.documentoPrestador).replace(/^0+(?=\d*$)/, ''),
    carteirinha: busca.plano?.numeroCarteirinha ?? '',
    modalidade: parametros?.modalidade ?? '',
    agendamentoOnline: String(!!parametros?.agendamentoOnline),
  };
}

export function ehUrgencia({ tipoBusca, tipoEstabelecimento: tipo }: GuiaState): boolean {
  return (
    tipoBusca === 'especialidade' && (tipo?.code === '1' || tipo?.name === 'Urgência e emergencia')
  );
}
