import { section } from './section.ts';

export const college = [
  section(901, 'Meus cursos', 'fal fa-graduation-cap', {
    rota: JSON.stringify(['/faculdadevestra', 'meus-cursos']),
  }),
  section(902, 'Certificados', 'fal fa-award', {
    rota: JSON.stringify(['/faculdadevestra', 'certificados-curso']),
  }),
  section(903, 'Rematrícula', 'fal fa-redo', {
    rota: JSON.stringify(['/faculdadevestra', 'cursos-aluno-para-renovacao']),
  }),
  section(904, 'Estágios', 'fal fa-briefcase', {
    rota: JSON.stringify(['/faculdadevestra', 'estagios']),
  }),
  section(905, 'Editais', 'fal fa-file-alt', {
    rota: JSON.stringify(['/faculdadevestra', 'editais']),
  }),
];
