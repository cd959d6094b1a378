import { juntar } from '#core/text/juntar';
import { numeroParaLigar } from '#core/text/telefone';
import { type Bloco, bloco, emTextoSolto } from '#ui/display/blocos-do-plano/bloco';
import type { Dado } from '#ui/display/lista-de-dados/lista-de-dados-component';
import type { Operadora, PlanoCarteira, Reajuste } from '../../lines/health/plano-carteira';

export function planoDe(pessoa: {
  listaPlano?: { plano?: PlanoCarteira[] | null } | null;
}): PlanoCarteira {
  return pessoa.listaPlano?.plano?.[0] ?? {};
}

export function via({ viaCarteirinha }: PlanoCarteira): string {
  return viaCarteirinha ? `${viaCarteirinha} ª` : '';
}

export function tituloDoDependente(indice: number, todos: readonly unknown[]): string {
  return `Dados dos dependentes (${indice + 1}/${todos.length})`;
}

export function blocoDaOperadora(
  operadora: Operadora & { numeroOuvidoria?: string; site?: string },
  reajustes: readonly Reajuste[],
): Bloco {
  const { codigoRegistroOperadora, nomeOperadora, numeroSac, numeroAns, numeroOuvidoria, site } =
    operadora;
  const telefone = (rotulo: string, valor?: string): Dado => ({
    rotulo,
    valor,
    href: `tel:${numeroParaLigar(valor)}`,
  });
  return bloco(
    'Informações complementares',
    [
      ['Código de Registro da Operadora', codigoRegistroOperadora],
      ['Nome da Operadora', nomeOperadora],
    ],
    telefone('Serviço de Atendimento ao Cliente', numeroSac),
    telefone('Disque ANS', numeroAns),
    ...(numeroOuvidoria ? [telefone('Ouvidoria', numeroOuvidoria)] : []),
    { rotulo: 'Site ANS', valor: site, href: `https://${site?.replace(/^https?:\/\//, '')}` },
    ...reajustes.map(({ periodo, percentual }) => ({
      rotulo: juntar(' ', 'Reajuste', periodo),
      valor: porcento(percentual),
    })),
  );
}

function porcento(valor: number | null | undefined): string {
  return valor === null || valor === undefined ? '' : `${valor.toLocaleString('pt-BR')}%`;
}

export function operadoraEmTexto(operadora: Operadora | null | undefined, site?: string): string {
  if (!operadora) return '';
  return emTextoSolto('Informações complementares', [
    ['Código de Registro da Operadora', operadora.codigoRegistroOperadora],
    ['Nome da Operadora', operadora.nomeOperadora],
    ['Serviço de Atendimento ao Cliente', operadora.numeroSac],
    ['Disque ANS', operadora.numeroAns],
    ['Site ANS', site],
  ]);
}
