import type { ConfiguracaoChaveValor } from '#core/settings/configuracao';

/**
 * The blocks that the back end switches on or off. A setting is a boolean, or stays a text if it is neither
 * "true" nor "false".
 */
export interface ConfiguracaoDaHome {
  exibirCartoes: boolean | string;
  exibirServicosOdonto: boolean | string;
  exibirServicosSaude: boolean | string;
  exibirServicosAtendimento: boolean | string;
  exibirBeneficios: boolean | string;
  exibirVendas: boolean | string;
  exibirCorretor: boolean | string;
  numeroContatoCorretor: boolean | string;
}

export const configuracaoInicial: ConfiguracaoDaHome = {
  exibirCartoes: true,
  exibirServicosOdonto: true,
  exibirServicosSaude: true,
  exibirServicosAtendimento: true,
  exibirBeneficios: false,
  exibirVendas: false,
  exibirCorretor: false,
  numeroContatoCorretor: '',
};

/** Settings that are missing in the answer keep their values. */
export function atualizarItensNovaHome(
  antes: ConfiguracaoDaHome,
  itens: readonly ConfiguracaoChaveValor[],
): ConfiguracaoDaHome {
  const depois = { ...antes };
  let mudou = false;
  for (const chave of Object.keys(antes) as (keyof ConfiguracaoDaHome)[]) {
    const valor = itens.find((item) => item.chave === chave)?.valor;
    if (valor === undefined) continue;
    depois[chave] = valor === 'true' || (valor !== 'false' && valor);
    mudou ||= depois[chave] !== antes[chave];
  }
  return mudou ? depois : antes;
}
