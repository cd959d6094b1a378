/*
 * Serves the college's routes under one base path: the account, the courses and certificates of a
 * student, the course shop, notices, and two forms. The catalogue is built once when the area is
 * set up, while perMember holds each member's own state. Signing up and buying change that state
 * in place, and the later course and renewal lists read it from there. Lookups by id go through
 * found, which turns a miss into a refusal, and long lists go through paged.
 */
import type { Curso, EstagioEdital } from '../../src/app/college/curso.ts';
import {
  type AvisoDisponibilidadeCursoSolicitacao,
  type Contato,
  DETALHE_DA_CAMPANHA,
  type SolucaoCustomizadaSolicitacao,
} from '../../src/app/college/solicitacoes.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { cities } from '../content/cities.ts';
import {
  announcements,
  campaigns,
  classesOf,
  courses,
  internships,
  modalities,
  professions,
} from '../content/courses.ts';
import { brazilian, day } from '../dates.ts';
import { type Member, members } from '../members.ts';
import { partnerPage } from '../pages.ts';
import { pdf } from '../pdf.ts';

const base = 'faculdade-vestra';
const rowsInPage = 10;

/** The college: its catalogue, what its students have, and the forms of those who are interested. */
const college: Area = ({ tenant, files, get, post }) => {
  // Purchases compare courses by object identity, so each course handed out has to come from this
  // one array.
  const catalogue = courses();
  const course = (id: unknown) => found(catalogue, id, 'Curso não encontrado.');
  const document = (title: string, lines: string[]) =>
    files.save(`${title}.pdf`, pdf(title, lines), 'application/pdf');

  // Students are the same people in every app.
  const students = members('faculdadevestra').filter(({ matricula }) => matricula);
  // A student starts with courses 1 and 201 and two certificates. Anyone else starts with empty
  // lists, though in the college's own tenant they still have an account. Both course ids must
  // exist in the catalogue, or building a student's state is refused.
  const student = perMember(({ login }) => {
    const studies = students.some((other) => other.login === login);
    return {
      hasAccount: studies || tenant === 'faculdadevestra',
      courses: studies ? [course(1), course(201)] : [],
      certificates: studies
        ? [
            { id: 1, fileName: 'Introdução ao Cooperativismo.pdf' },
            { id: 2, fileName: 'Sala de Vacinas' },
          ]
        : [],
    };
  });
  // A course without a modality drops out here as well, because the optional chaining gives
  // undefined, which is not 1.
  const renewable = (member: Member) =>
    student(member).courses.filter(({ modality }) => modality?.id === 1);
  // Searches the member's own certificates only, so an id that is not on that list is refused.
  const certificate = (member: Member, id: string) =>
    found(student(member).certificates, id, 'Certificado não encontrado.');

  get(`${base}/obter-aluno-caso-possua-conta-na-faculdade`, ({ member }) =>
    student(member).hasAccount ? { id: member.id, name: member.name } : null,
  );
  // The assignment is also the answer: its value, true, goes back to the app.
  post(
    `${base}/cadastrar-usuario-da-tenant-atual`,
    ({ member }) => (student(member).hasAccount = true),
  );

  get(`${base}/obter-todos-cursos-aluno`, ({ member }) => student(member).courses);
  // Without cursoId the plain classroom page is enough. With one, the course must be among the
  // member's own, and the URL takes the id of the row found rather than the query text.
  get(`${base}/obter-url-ava-autenticado`, ({ member, query: { cursoId } }) => {
    if (!cursoId) return partnerPage('aulas');
    const { id } = found(student(member).courses, cursoId, 'Você não tem matrícula neste curso.');
    return `${partnerPage('aulas')}?curso=${id}`;
  });
  get(`${base}/obter-certificados-d2l`, ({ member }) => student(member).certificates);
  get(`${base}/obter-certificado-d2l-base64/:id`, ({ member, params }) => {
    // A file name without the extension, such as "Sala de Vacinas", passes through unchanged.
    const name = certificate(member, params.id).fileName.replace('.pdf', '');
    const text = `A Faculdade Vestra certifica que ${member.name} concluiu o curso ${name}.`;
    return { content: pdf('Certificado', [text]).toString('base64') };
  });
  get(
    `${base}/obter-url-certificado-d2l/:id`,
    ({ member, params }) =>
      `${partnerPage('aulas')}?certificado=${certificate(member, params.id).id}`,
  );
  post<Paged>(`${base}/obter-cursos-aluno-renovacao`, ({ member, body }) =>
    paged('courses', renewable(member), body.page),
  );
  // Searches the renewable courses and not the catalogue, so a course the member has under another
  // modality is refused too.
  post<OfCourse>(`${base}/obter-url-renovacao-curso`, ({ member, body }) =>
    cart(found(renewable(member), body.course_id, 'Este curso não está aberto para renovação.')),
  );

  get(`${base}/obter-modalidades-cursos`, () => modalities);
  get(`${base}/obter-modalidade-curso/:id`, ({ params }) =>
    found(modalities, params.id, 'Modalidade não encontrada.'),
  );
  // An unknown modality gives an empty page, not a refusal. If pagina is missing, Number gives
  // NaN, which paged reads as page 1.
  get(`${base}/obter-cursos-por-modalidade/:id`, ({ params, query }) => {
    const rows = catalogue.filter(({ modality }) => modality?.id === Number(params.id));
    return paged('courses', rows, Number(query.pagina));
  });
  get(`${base}/obter-curso/:id`, ({ params }) => course(params.id));
  post<OfCourse & { course_price_id: number }>(
    `${base}/obter-url-compra-curso`,
    ({ member, body }) => {
      const bought = course(body.course_id);
      // Called only for its refusal. A course without prices refuses every price id.
      found(bought.prices ?? [], body.course_price_id, 'Este preço não está mais disponível.');
      // The stand-in store sells at once: asking for its URL buys the course.
      const own = student(member).courses;
      // Buying the same course twice adds it once but still answers with the cart URL.
      if (!own.includes(bought)) own.push(bought);
      return cart(bought);
    },
  );

  post<OfCourse & Paged>(`${base}/obter-turmas-curso`, ({ body }) => {
    // Each row is copied before plan is added, so the rows from classesOf stay as they are. Only a
    // confirmed class gets a timetable file.
    const rows = classesOf(course(body.course_id)).map((row) => ({
      ...row,
      plan: row.confirmed
        ? document('Cronograma', [`${row.course?.name}`, `Início: ${brazilian(row.start_date)}`])
        : null,
    }));
    return paged('classes', rows, body.page);
  });
  post<{ class_id: number }>(`${base}/obter-url-solicitar-inscricao-turma`, ({ body }) => {
    // The request names no course, so the classes of the whole catalogue are searched.
    const { id } = found(catalogue.flatMap(classesOf), body.class_id, 'Turma não encontrada.');
    return `${partnerPage('inscricao')}?turma=${id}`;
  });

  // Ids count up from first: with first 11, the third row gets id 13 and a number of 13, a slash
  // and the year. A row with daysLeft 5 runs from day(-35) to day(5), and one with 0 or less has
  // no form link. Announcements start at 11 and internships at 21, so their ids stay apart up to
  // ten announcements. The PDF takes plain text, hence the tags are stripped from it.
  const published = (rows: typeof announcements, first: number) =>
    rows.map(([name, text, daysLeft], index): EstagioEdital => ({
      id: first + index,
      number: `${first + index}/${day().slice(0, 4)}`,
      name,
      description: `<p>${text}</p>`,
      start_date: day(daysLeft - 40),
      end_date: day(daysLeft),
      form_link: daysLeft > 0 ? partnerPage('inscricao') : null,
      doc_file: document('Edital', [name, text.replace(/<.*?>/g, '')]),
    }));
  post<Paged>(`${base}/obter-editais`, ({ body }) =>
    paged('examination_announcements', published(announcements, 11), body.page),
  );
  post<Paged>(`${base}/obter-estagios`, ({ body }) =>
    paged('internships', published(internships, 21), body.page),
  );

  const places = cities.map(({ codigo, nome, uf }) => ({ id: codigo, name: nome, uf }));
  get(`${base}/obter-cidades/:uf`, ({ params }) => places.filter(({ uf }) => uf === params.uf));
  get(`${base}/obter-profissoes`, () => professions.map((name) => ({ name })));
  get(`${base}/obter-conhecimentos`, () => campaigns);
  post<AvisoDisponibilidadeCursoSolicitacao>(
    `${base}/solicitar-aviso-disponibilidade-curso`,
    ({ body }) => {
      // The result is not needed; the call refuses an unknown course before the form is looked at.
      course(body.course_id);
      for (const id of [body.city_id, body.course_city_id])
        found(places, id, 'Cidade não encontrada.');
      // The chosen knowledge can make one more field of the body compulsory. Without an entry for
      // it, detail is undefined and nothing is added below.
      const detail = DETALHE_DA_CAMPANHA[body.knowledge]?.campo;
      // The cooperative is required only from those who say they belong to one.
      return acceptForm(body, [
        body.cpf,
        body.subject,
        body.message,
        body.occupation,
        body.knowledge,
        ...(body.cooperated ? [body.cooperative] : []),
        ...(detail ? [body[detail]] : []),
      ]);
    },
  );
  post<SolucaoCustomizadaSolicitacao>(`${base}/solicitar-solucao-customizada`, ({ body }) =>
    acceptForm(body, [
      body.area,
      body.company,
      body.responsibility,
      body.goals,
      body.target,
      body.results,
    ]),
  );
};
export default college;

interface Paged {
  page: number;
}

interface OfCourse {
  course_id: number;
}

/**
 * Converts the id, so the route parameter "12" matches the number 12. A missing id becomes NaN,
 * equals nothing and is refused. The row itself comes back, not a copy.
 */
function found<T extends { id: number }>(rows: T[], id: unknown, refusal: string): T {
  const row = rows.find((other) => other.id === Number(id));
  if (!row) throw new Refusal(refusal);
  return row;
}

/**
 * Pages count from 1, and 0, NaN or undefined also mean the first. With 23 rows, page 3 holds the
 * last three and last_page is 3. An empty list still reports one page, and a page past the end has
 * no rows.
 */
function paged(key: string, rows: unknown[], page: number) {
  const current = page || 1;
  return {
    [key]: rows.slice((current - 1) * rowsInPage, current * rowsInPage),
    current_page: current,
    last_page: Math.ceil(rows.length / rowsInPage) || 1,
  };
}

function cart({ id }: Curso): string {
  return `${partnerPage('carrinho')}?curso=${id}`;
}

function acceptForm({ name, email, cellphone, phone }: Contato, others: (string | null)[]): true {
  // Null, missing and blank texts all fail, since trim leaves nothing to count as true.
  if (![name, email, ...others].every((text) => text?.trim())) {
    throw new Refusal('Preencha todos os campos obrigatórios.');
  }
  // Both numbers are compulsory and must be bare digits, ten or eleven of them; punctuation or
  // spaces lead to a refusal.
  if (![cellphone, phone].every((number) => /^\d{10,11}$/.test(number))) {
    throw new Refusal('Informe o celular e o telefone completos, com DDD.');
  }
  return true;
}
