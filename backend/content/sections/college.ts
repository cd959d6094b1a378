/*
 * Lists the five entries of a college line as plain data: `section` fills in the fields that
 * sections share, and its last argument gives each entry a position and a text for the home.
 */
import { section } from './section.ts';

/**
 * Each route is JSON text made from path segments, and no entry sets a feature number.
 */
export const college = [
  section(
    901,
    'Meus cursos',
    'fal fa-book-open',
    {
      rota: JSON.stringify(['/faculdadevestra', 'meus-cursos']),
    },
    { home: [1, 'Entre nas suas aulas e conheça novos cursos.'], grande: true },
  ),
  section(
    902,
    'Certificados',
    'fal fa-award',
    {
      rota: JSON.stringify(['/faculdadevestra', 'certificados-curso']),
    },
    { home: [2, 'Dos cursos que você concluiu.'] },
  ),
  section(
    903,
    'Rematrícula',
    'fal fa-redo',
    {
      rota: JSON.stringify(['/faculdadevestra', 'cursos-aluno-para-renovacao']),
    },
    { home: [3, 'Renove a sua matrícula.'] },
  ),
  section(
    904,
    'Estágios',
    'fal fa-briefcase',
    {
      rota: JSON.stringify(['/faculdadevestra', 'estagios']),
    },
    { home: [4, 'Vagas com inscrições abertas.'] },
  ),
  section(
    905,
    'Editais',
    'fal fa-file-alt',
    {
      rota: JSON.stringify(['/faculdadevestra', 'editais']),
    },
    { home: [5, 'Bolsas, monitorias e seleções.'] },
  ),
];
