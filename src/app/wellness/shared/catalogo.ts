export interface CategoriaBemEstar {
  id: string;
  /** The category's name in the wellness engine. */
  idDacadoo: string;
  display: string;
  icone: string;
  rotaTelaPrincipal: string[];
}

export const CATEGORIAS_BEM_ESTAR = {
  atividades: {
    id: 'atividades',
    idDacadoo: 'movement',
    display: 'Atividades',
    icone: 'assets/img/zad-iziro/atividades.svg',
    rotaTelaPrincipal: ['/zad-iziro', 'lifestyle-atividades'],
  },
  sono: {
    id: 'sono',
    idDacadoo: 'sleep',
    display: 'Sono',
    icone: 'assets/img/zad-iziro/sono.svg',
    rotaTelaPrincipal: ['/zad-iziro', 'lifestyle-sono'],
  },
  nutricao: {
    id: 'nutricao',
    idDacadoo: 'nutrition',
    display: 'Nutrição',
    icone: 'assets/img/zad-iziro/nutricao.svg',
    rotaTelaPrincipal: ['/zad-iziro', 'lifestyle-nutricao'],
  },
  stress: {
    id: 'stress',
    idDacadoo: 'stress',
    display: 'Estresse',
    icone: 'assets/img/zad-iziro/estresse.svg',
    rotaTelaPrincipal: ['/zad-iziro', 'lifestyle-estresse'],
  },
  corpo: {
    id: 'corpo',
    idDacadoo: 'body',
    display: 'Corpo',
    icone: 'assets/img/zad-iziro/corpo.svg',
    rotaTelaPrincipal: ['/zad-iziro', 'detalhes-body-home'],
  },
} satisfies Record<string, CategoriaBemEstar>;

export interface CoachBemEstar {
  nome: string;
  display: string;
  /** The title of this coach's list of goals. */
  displayObjetivo: string;
  foto: string;
  /** The wellness engine's categories that this coach answers for. */
  categoriasDacadoo: string[];
}

export const COACHES_BEM_ESTAR = {
  geral: {
    nome: 'Coach Geral',
    display: 'Geral',
    displayObjetivo: 'Para iniciantes',
    foto: 'assets/img/zad-iziro/coach/avatar/Geral.svg',
    categoriasDacadoo: ['dacadoo', 'mental'],
  },
  atividades: {
    nome: 'Coach Atividades',
    display: 'Atividades',
    displayObjetivo: 'Objetivos de Atividades',
    foto: 'assets/img/zad-iziro/coach/avatar/Atividades.svg',
    categoriasDacadoo: ['movement'],
  },
  nutricao: {
    nome: 'Coach Nutrição',
    display: 'Nutrição',
    displayObjetivo: 'Objetivos de Nutrição',
    foto: 'assets/img/zad-iziro/coach/avatar/Nutrition.svg',
    categoriasDacadoo: ['nutrition'],
  },
  habitos: {
    nome: 'Coach Hábitos',
    display: 'Hábitos',
    displayObjetivo: 'Objetivos de Hábitos',
    foto: 'assets/img/zad-iziro/coach/avatar/Habitos.svg',
    categoriasDacadoo: ['sleep', 'stress', 'lifestyle'],
  },
  corpo: {
    nome: 'Coach Corpo',
    display: 'Corpo',
    displayObjetivo: 'Objetivos de Corpo',
    foto: 'assets/img/zad-iziro/coach/avatar/Corpo.svg',
    categoriasDacadoo: ['smoking', 'body', 'medical'],
  },
} satisfies Record<string, CoachBemEstar>;

export function obterCoachPorCategoria(categoria: string): CoachBemEstar | undefined {
  return Object.values(COACHES_BEM_ESTAR).find(({ categoriasDacadoo }) =>
    categoriasDacadoo.includes(categoria),
  );
}
