import { categoriasExibidas, ofertaDoPrograma } from './categorias';

const oferta = (programa: number) => ({ codigo: `P${programa}`, programa, tipo: 1 });
const semAgendamento = 'Atendimento sem agendamento';
const plantao = [oferta(2)];

it.each([
  [
    'without a booking',
    [{ titulo: semAgendamento, atendimentos: [oferta(5), oferta(2)] }],
    'P5 P2',
  ],
  ['that is only highlighted', [{ destaque: true, titulo: 'Agora', atendimentos: plantao }], 'P2'],
  [
    'without a title, beside others',
    [{ titulo: semAgendamento, atendimentos: [oferta(5)] }, { atendimentos: plantao }],
    'P2 P5',
  ],
  [
    'once that stands in two groups',
    [{ atendimentos: plantao }, { titulo: semAgendamento, atendimentos: [oferta(2)] }],
    'P2',
  ],
])('an emergency shows the care %s', (_, categorias, codigos) => {
  const exibidas = categoriasExibidas(categorias, true).flatMap(({ atendimentos }) => atendimentos);
  expect(exibidas.map(({ codigo }) => codigo).join(' ')).toBe(codigos);
});

it('opens the highlighted offer of a programme only where there is no other', () => {
  const [emDestaque, naLista] = [oferta(2), oferta(2)];
  const categorias = [{ destaque: true, atendimentos: [emDestaque] }];
  expect(ofertaDoPrograma(categorias, 2)).toBe(emDestaque);
  expect(ofertaDoPrograma([...categorias, { atendimentos: [naLista] }], 2)).toBe(naLista);
});
