/*
 * Translates a tap on a tab into the names of its analytics events. The services, wellness and
 * college tabs have names of their own, most ending with the tab left behind, while product lines
 * share one pattern.
 */
import { environment } from '#core/config/environment';
import { TipoPlataforma } from '#core/models/tipo-plataforma';

const { Servicos, BemEstar, FaculdadeVestra, Odonto, Saude, Previdencia, Vida, Residencial } =
  TipoPlataforma;

const origens: Partial<Record<TipoPlataforma, string>> = {
  [Servicos]: 'home_SV',
  [BemEstar]: 'home_BE',
  [FaculdadeVestra]: 'home_FV',
};

const linhas: Partial<Record<TipoPlataforma, string>> = {
  [Saude]: 'saude',
  [Odonto]: 'odonto',
  [Previdencia]: 'previdencia',
  [Vida]: 'vida',
  [Residencial]: 'pratResp',
};

/** The analytics events for a tap on a tab. Some names end with the tab that the member comes from. */
export function eventosDaAba(tipo: TipoPlataforma, anterior: TipoPlataforma = Servicos): string[] {
  // A product line has no origin of its own and counts as the services: from health to the college
  // gives `click_aba_faculdade_vestra_home_SV`.
  const origem = origens[anterior] ?? origens[Servicos];
  if (tipo === Servicos) {
    return environment.tenant === 'dezeviz'
      ? ['clique_botao_inicio_home_SV']
      : [`click_aba_servicos_${origem}`];
  }
  if (tipo === BemEstar) return [`click_aba_bem_estar_${origem}`];
  if (tipo === FaculdadeVestra) {
    return [`click_aba_faculdade_vestra_${origem}`, 'clique_botao_FV_SV'];
  }
  const linha = linhas[tipo];
  // Types without an entry, such as VestraPay, log nothing.
  return linha ? [`clique_botao_${linha}_home_SV`] : [];
}
