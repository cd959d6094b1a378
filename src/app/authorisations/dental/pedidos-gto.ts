import { textoDe } from '#core/text/texto';
import type { LinhaGto } from './linha-gto';

export interface PedidoGtoOdonto {
  numeroGto: string;
  status: string;
  prestador: string;
  procedimentos: LinhaGto[];
}

/** Joins the rows of each guide, the newest guide first. A guide's first row gives its state. */
export function unificarPorNumeroGto(linhas: readonly LinhaGto[]): PedidoGtoOdonto[] {
  const pedidos = new Map<string, PedidoGtoOdonto>();
  for (const linha of linhas) {
    const numeroGto = textoDe(linha.numeroGto);
    const pedido = pedidos.get(numeroGto) ?? {
      numeroGto,
      status: textoDe(linha.statusGto),
      prestador: linha.nomePrestadorExecutante,
      procedimentos: [],
    };
    pedido.procedimentos.push(linha);
    pedidos.set(numeroGto, pedido);
  }
  return [...pedidos.values()].sort((um, outro) => Number(outro.numeroGto) - Number(um.numeroGto));
}
