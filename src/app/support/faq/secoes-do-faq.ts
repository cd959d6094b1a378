/*
 * Decides which help categories a reader sees and in which section. A fixed table gives the order,
 * the icons and the product lines; the categories from the back end fill it. What is hidden
 * depends on the reader's platforms, settings and age, and on the other categories on offer.
 */
import type { Plataforma } from '#core/models/plataforma';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { type CategoriaFaq, TipoCategoriaFaq } from '../faq';

const T = TipoCategoriaFaq;

type Tipo = [tipoEnum: TipoCategoriaFaq, iClass: string, line: string];

/** The sections of the help, with the icon and the product line of each category. */
const SobreCategoriaFaq: Record<string, Tipo[]> = {
  Benefícios: [
    [T.Vantagens, 'fal fa-gift', 'patrimonio'],
    [T.BemEstar, 'fal fa-seedling', 'bemestar'],
  ],
  Produtos: [
    [T.PlanoSaude, 'fal fa-briefcase-medical', 'plano'],
    [T.Vida, 'fal fa-hands-heart', 'vida'],
    [T.Residencial, 'fal fa-home-heart', 'patrimonio'],
    [T.DezeviZaude, 'fal fa-heartbeat', 'saude'],
    [T.Odonto, 'fal fa-tooth', 'odonto'],
  ],
  Médico: [
    [T.Cooperado, 'fal fa-stethoscope', 'plano'],
    [T.PrestadorOdonto, 'fal fa-stethoscope', 'odonto'],
  ],
  Institucional: [[T.Institucional, 'fal fa-building', 'plano']],
};

/** The categories to hide if a platform is switched off. */
const DA_PLATAFORMA: Partial<Record<TipoPlataforma, TipoCategoriaFaq[]>> = {
  [TipoPlataforma.BemEstar]: [T.BemEstar],
  [TipoPlataforma.Odonto]: [T.Odonto, T.PrestadorOdonto],
  [TipoPlataforma.Vozodiz]: [T.Vida, T.Residencial, T.DezeviZaude, T.Vantagens],
};

export interface LeitorDoFaq {
  plataformas: readonly Pick<Plataforma, 'tipo' | 'ativo'>[];
  menuVantagens: boolean;
  usuarioMenor17: boolean;
  comInstitucional: boolean;
}

/** The sections that have questions for this reader, with their categories. */
export function secoesDoFaq(categorias: readonly CategoriaFaq[], leitor: LeitorDoFaq) {
  // Looks at the list as received: the dentists' category is shown only if the cooperated doctors'
  // one is on offer too.
  const temCooperado = categorias.some(({ tipoCategoriaFaq }) => tipoCategoriaFaq === T.Cooperado);
  // Conditions that don't apply leave false in the list, which does no harm because no category
  // equals false. A platform that is missing from the reader's list, or has no entry in the table
  // above, hides nothing.
  const ocultos = [
    ...leitor.plataformas.flatMap(({ tipo, ativo }) => (ativo ? [] : (DA_PLATAFORMA[tipo] ?? []))),
    !leitor.menuVantagens && T.Vantagens,
    leitor.usuarioMenor17 && T.BemEstar,
    !leitor.comInstitucional && T.Institucional,
    !temCooperado && T.PrestadorOdonto,
  ];

  // Sections and categories keep the order of the table, not that of the back end. A section stays
  // if at least one of its categories is not marked as having no records; a missing mark counts as
  // having some. An empty section goes too, as some() is false for an empty list.
  return Object.entries(SobreCategoriaFaq)
    .map(([display, tipos]) => ({
      display,
      categorias: tipos.flatMap(([tipo, iClass, line]) => {
        const categoria = categorias.find(({ tipoCategoriaFaq }) => tipoCategoriaFaq === tipo);
        // The empty array makes flatMap leave the category out, where map would leave a gap.
        return categoria && !ocultos.includes(tipo) ? [{ ...categoria, iClass, line }] : [];
      }),
    }))
    .filter(({ categorias }) =>
      categorias.some(({ possuiRegistros }) => possuiRegistros !== false),
    );
}
