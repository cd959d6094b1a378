/*
 * Gives doctors the cooperative's texts, its boards, its performance reports and the birthdays of
 * colleagues. The report cards and birthdays are built once, when the area is set up, and the
 * handlers only select from them. PDFs are made and saved when a handler asks for them through
 * `file`. Nothing a doctor sends is stored.
 */
import { type Area, Refusal } from '../api.ts';
import { pick, professionalName } from '../content/network.ts';
import { monthsAgo } from '../content/professional/practice.ts';
import { brazilian, day } from '../dates.ts';
import { forDoctors } from '../doctors.ts';
import { pdf } from '../pdf.ts';
import { plain } from '../text.ts';
import { video } from '../videos.ts';

const bodies = {
  'Diretoria executiva': ['Presidência', 'Diretoria financeira', 'Diretoria de saúde'],
  'Conselho de administração': ['Coordenação', 'Titular', 'Titular'],
  'Conselho fiscal': ['Titular', 'Suplente'],
};
const reports = [
  ['Resultado financeiro', 'A receita cresceu 6% e as sobras ficaram acima do orçado.'],
  [
    'Carteira de beneficiários',
    'Chegamos a 184 mil vidas, com destaque para os planos empresariais.',
  ],
  ['Satisfação', 'Nove em cada dez beneficiários recomendam o seu médico.'],
] as const;

/** What the cooperative tells its doctors about itself and about each other. */
const doctorCooperative: Area = ({ get, files }) => {
  const { ano } = monthsAgo(12);
  const file = (title: string, text: string) =>
    files.save('documento.pdf', pdf(title, [text]), 'application/pdf');

  const conduct = 'O cuidado com o paciente vem antes de qualquer interesse.';
  get('Cms/codigo-conduta', () => ({
    texto: `<h2>Nossos compromissos</h2><p>${conduct}</p><ul><li>Guardar o sigilo das informações de saúde.</li><li>Declarar conflitos de interesse.</li><li>Tratar colegas e equipes com respeito.</li></ul>`,
    link: file('Código de conduta', conduct),
  }));
  get('Cms/idss', () => ({
    texto:
      '<h2>Nota 0,87</h2><p>O Índice de Desempenho da Saúde Suplementar avalia as operadoras de 0 a 1 em qualidade, acesso, sustentabilidade e gestão.</p>',
    link: file('IDSS', 'Nota geral: 0,87'),
    mesReferencia: 12,
    anoReferencia: ano,
  }));
  // Each body takes its own block of three names: the first uses 0 to 2, the second 3 to 5 and the
  // third 6 and 7. A body with a fourth post would share a name with the next one.
  get('Cms/diretoria-conselhos', () =>
    Object.entries(bodies).map(([titulo, posts], body) => ({
      titulo,
      profissionais: posts.map((cargo, i) => ({ cargo, nome: professionalName(body * 3 + i) })),
    })),
  );

  // Ids start at 1 and follow the order of `reports`; the detail handler finds a card by taking 1
  // off its id.
  const cards = reports.map(([titulo, text], i) => ({
    idGestaoVista: i + 1,
    titulo,
    descricao: `<p>${text}</p>`,
  }));
  get('Cms/gestaoVista/periodos', () => [4, 3].map((quarter) => `${quarter}º trimestre de ${ano}`));
  // Only the first character of the period counts. The fourth quarter shows all three cards, while
  // any other period shows just the last, 'Satisfação'.
  get('Cms/gestaoVista/:period', ({ params }) =>
    params.period.startsWith('4') ? cards : cards.slice(2),
  );
  get('Cms/gestaoVista-detalhe/:id', ({ params }) => {
    const card = cards[Number(params.id) - 1];
    if (!card) throw new Refusal('Relatório não encontrado.');
    // Only card 3 has a video. The slice removes the three characters of the opening paragraph tag
    // and the four of the closing one, so the PDF gets plain text.
    return {
      ...card,
      linkVideo: card.idGestaoVista === 3 ? video : '',
      linkRelatorio: file(card.titulo, card.descricao.slice(3, -4)),
    };
  });

  // The dates lie three days apart and reach 357 days ahead, so no day of the year comes up twice.
  // Day and month are kept, but the year is replaced by the current one, even for dates past its
  // end. Sorting as text orders by day first, which suits the list of a single month; a search by
  // name mixes months in that order.
  const birthdays = Array.from({ length: 120 }, (_, i) => ({
    nome: professionalName(i),
    especialidade: pick(['Cardiologia', 'Pediatria', 'Dermatologia', 'Ortopedia'], i),
    dataAniversario: brazilian(day(i * 3)).slice(0, 6) + day().slice(0, 4),
  })).sort((a, b) => a.dataAniversario.localeCompare(b.dataAniversario));
  get('Singular/aniversariantes/:month', ({ params }) =>
    birthdays.filter(
      ({ dataAniversario }) => Number(dataAniversario.slice(3, 5)) === Number(params.month),
    ),
  );
  get('Singular/aniversariantes/cooperados/:name', ({ params }) =>
    birthdays.filter(({ nome }) => plain(nome).includes(plain(params.name))),
  );
};
export default forDoctors(doctorCooperative);
