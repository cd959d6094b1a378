/** The elements of the home that the tour explains; null for those that this member's home doesn't have. */
export type AreasDoTour = Record<
  'primeiroPasso' | 'segundoPasso' | 'terceiroPasso' | 'quartoPasso' | 'quintoPasso' | 'sextoPasso',
  Element | null
>;

export interface PassoDoTour {
  elementoASerDestacado: Element;
  titlePopover: string;
  textPopover: string;
  /** Whether the element is a button of the tab bar. */
  naBarra: boolean;
}

/** Whether the member has finished the tour, and whether its last step was about the tab bar. */
export interface FimDoTour {
  finalizou: boolean;
  naBarra: boolean;
}

const TEXTOS: Record<keyof AreasDoTour, [titulo: string, texto: string]> = {
  primeiroPasso: [
    'Serviços',
    'Essa é a área com as principais funcionalidades do app, com atalhos necessários para usar no seu dia a dia.',
  ],
  segundoPasso: [
    'Cartão Virtual',
    'Visualize seu Cartão Virtual Saúde e Odonto a qualquer momento!',
  ],
  terceiroPasso: [
    'Acesso rápido',
    'Você pode personalizar esta seção com as funcionalidades que mais utiliza.',
  ],
  quartoPasso: [
    'Atendimento',
    'Encontre médicos para consultas presenciais ou online e guias com os dentistas da rede credenciada.',
  ],
  quintoPasso: [
    'Produtos',
    'Contrate e gerencie os seus produtos da Vozodiz Vestra de maneira rápida e prática.',
  ],
  sextoPasso: [
    'Vantagens',
    'Fique por dentro de todas as vantagens e benefícios que a Vozodiz Vestra oferece.',
  ],
};

export function montarPassos(areas: AreasDoTour): PassoDoTour[] {
  return (Object.keys(TEXTOS) as (keyof AreasDoTour)[]).flatMap((nome) => {
    const elementoASerDestacado = areas[nome];
    const [titlePopover, textPopover] = TEXTOS[nome];
    const naBarra = nome === 'quintoPasso' || nome === 'sextoPasso';
    return elementoASerDestacado
      ? [{ elementoASerDestacado, titlePopover, textPopover, naBarra }]
      : [];
  });
}
