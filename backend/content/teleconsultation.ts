/*
 * Fixed content for the video-consultation screens: feature switches, texts in HTML, a
 * questionnaire, status badges, and a small directory of units, specialties and doctors. It is
 * built once, when the module loads, so whoever imports it shares the same objects. The directory
 * hangs together by position: the order of the specialties gives their codes, and a doctor's place
 * in a list of names gives the unit. The badges go through one helper, which expands a string of
 * codes and the name of a tone into the fields that the app's model asks for.
 */
import type { BadgeSituacaoTeleconsulta } from '../../src/app/teleconsultation/wizard/models/atendimento-teleconsulta.ts';
import type { ConfiguracaoTeleconsulta } from '../../src/app/teleconsultation/wizard/models/configuracao-teleconsulta.ts';
import type { Pergunta } from '../../src/app/teleconsultation/wizard/models/pergunta.ts';

export const switches: ConfiguracaoTeleconsulta = {
  validarPlanoPersonal: true,
  habilitarFluxoImediato: true,
  habilitarFluxoAgendado: true,
  habilitarFluxoPresencial: true,
  ignorarSelecaoBeneficiarioUnico: true,
  exibirServico: true,
  obrigatoriedadeServico: true,
  exibirTipoAtendimento: true,
  obrigatoriedadeTipoAtendimento: true,
  multiplosAgendamentosMensagemPorServico: true,
  multiplosAgendamentosReagendar: true,
  habilitarQuestionario: true,
  buscarMedicosAoAbrirTela: true,
  habilitarSuaPosicao: true,
  habilitarReagendarAtendimento: true,
  oQueEhTeleconsulta:
    '<p>Marque consultas pelo aplicativo, em uma das nossas unidades ou por vídeo.</p><p>No atendimento <b>imediato</b> você entra na fila do médico de plantão, a qualquer hora. No <b>agendado</b>, escolhe o profissional, o dia e o horário.</p><p>Em uma emergência, ligue 192.</p>',
};

/**
 * Unlike the patients' switches, this object has no declared type, so the compiler won't notice a
 * misspelt or superfluous key here.
 */
export const doctorSwitches = {
  exibirBotaoDeConcluirTeleconsulta: true,
  textoAjuda:
    '<p>Atenda seus pacientes por vídeo. Peça o número do cartão e o <b>token</b> que aparece no cartão virtual do paciente, crie a teleconsulta e compartilhe o link.</p><p>Ao terminar, conclua o atendimento para que ele entre na sua produção.</p>',
};

export const term = {
  termoId: 7,
  texto:
    '<h2>Atendimento por telemedicina</h2><p>Concordo em ser atendido a distância e entendo que, sem o exame físico, o médico pode indicar uma consulta presencial.</p><h2>Seus dados</h2><p>O que for dito na consulta é sigiloso e fica registrado no seu prontuário. A consulta não é gravada.</p><h2>Sua escolha</h2><p>Você pode interromper o atendimento e retirar este consentimento quando quiser.</p>',
};

/**
 * Numbers the answers from 1 in the order given: options('Sim', 'Não') gives id 1 to "Sim" and id
 * 2 to "Não". Inserting an answer in the middle shifts the ids after it.
 */
const options = (...texts: string[]) =>
  texts.map((resposta, index) => ({ id: index + 1, resposta }));

/**
 * The questions of types 3 and 4 carry `opcoes`, while those of types 1 and 2 go without. A
 * follow-up question sits inside the question it depends on.
 */
export const questions: Pergunta[] = [
  {
    pergunta: 'O que você está sentindo?',
    tipoResposta: 4,
    opcoes: options('Febre', 'Tosse', 'Dor de garganta', 'Dor de cabeça', 'Enjoo', 'Outro sintoma'),
  },
  { pergunta: 'Há quantos dias começou?', tipoResposta: 2 },
  {
    pergunta: 'Você tem alergia a algum remédio?',
    tipoResposta: 3,
    opcoes: options('Sim', 'Não'),
    perguntaSecundaria: { pergunta: 'Se sim, a qual?' },
  },
  { pergunta: 'Conte ao médico o que mais ele deve saber.', tipoResposta: 1 },
];

/**
 * Each pair holds the text colour first and the background second. `situation` unpacks them by
 * position, so the order matters.
 */
const tones = {
  info: ['#0b3f9c', '#e0ebff'],
  good: ['#11603f', '#d9f2e4'],
  wait: ['#5f4307', '#ffeec2'],
  bad: ['#a81e1e', '#ffe4e1'],
};

/**
 * `codes` is split at single spaces: '0 10 A' becomes ['0', '10', 'A']. A double space would add
 * an empty code. The codes stay strings because some are letters.
 */
function situation(
  nome: string,
  codes: string,
  icon: string,
  tone: keyof typeof tones,
  descricao: string,
): BadgeSituacaoTeleconsulta {
  const [textColor, backgroundColor] = tones[tone];
  return {
    nome,
    valor: codes.split(' '),
    icon: `fal fa-${icon}`,
    textColor,
    backgroundColor,
    descricao,
  };
}

/**
 * No code stands in two of these badges, so a code leads to one badge at most. Keep it so when
 * adding one.
 */
export const situations = [
  situation(
    'Agendado',
    '0 10 A',
    'calendar-check',
    'info',
    'O horário está reservado. Confirme que você vai comparecer.',
  ),
  situation('Confirmado', '1', 'check', 'good', 'Você confirmou a sua presença.'),
  situation(
    'Questionário pendente',
    '999',
    'clipboard-list',
    'wait',
    'Responda ao questionário para entrar na fila.',
  ),
  situation('Na fila', '998', 'clock', 'wait', 'Um médico vai chamar você em breve.'),
  situation('Sala aberta', '5 6 7 9 997', 'video', 'good', 'Você já pode iniciar o atendimento.'),
  situation(
    'Expirado',
    '996',
    'hourglass-half',
    'bad',
    'O prazo passou. Renove para voltar à fila.',
  ),
  situation('Realizado', '3', 'check-circle', 'good', 'O atendimento foi concluído.'),
  situation('Cancelado', '2', 'ban', 'bad', 'O agendamento foi cancelado.'),
];

/**
 * These codes have their own meaning: '1' is "Autorizada" here but "Confirmado" in `situations`,
 * and '2' is "Negada" instead of "Cancelado". The two lists can't be merged.
 */
export const doctorSituations = [
  situation('Autorizada', '1', 'check', 'good', 'A teleconsulta pode ser iniciada.'),
  situation(
    'Negada',
    '2',
    'exclamation-circle',
    'bad',
    'A operadora não autorizou. O motivo está nos detalhes.',
  ),
];

/**
 * The order of the rows counts, because `doctors` picks a unit by its index. The city and state
 * are the same for all three and are added in the mapping.
 */
export const units = [
  ['11', 'Centro Clínico Vestra Paulista', 'Avenida Paulista', '1200', 'Bela Vista'],
  ['12', 'Unidade Pinheiros', 'Rua Teodoro Sampaio', '845', 'Pinheiros'],
  ['13', 'Unidade Santana', 'Rua Voluntários da Pátria', '2310', 'Santana'],
].map(([codigo, descricao, logradouro, numero, bairro]) => ({
  codigo,
  descricao,
  logradouro,
  numero,
  bairro,
  cidade: 'São Paulo',
  uf: 'SP',
}));

/**
 * The first name in each list works at the first unit, and so on. With three units, a fourth name
 * would get an undefined unit.
 */
const staffed = {
  'Clínica Médica': ['Helena Duarte Pacheco', 'Rogério Antunes Leal', 'Mariana Costa Freire'],
  Cardiologia: ['Augusto Ferraz Pimenta', 'Cecília Moura Bastos', 'Daniel Okamoto'],
  Pediatria: ['Isabela Nogueira Reis', 'Fábio Quintela', 'Tereza Amaral Lopes'],
  'Ortopedia e Traumatologia': ['Vicente Sampaio Neto', 'Lívia Arantes', 'Hugo Bittencourt'],
  'Ginecologia e Obstetrícia': ['Patrícia Seixas', 'Olívia Rangel Prado', 'Marcos Vilela'],
  Dermatologia: ['Natália Fontoura', 'Sérgio Guedes', 'Bianca Toledo Maia'],
};

/**
 * `doctors` works out the same codes from its own index over the same object, so both agree:
 * Cardiologia is '2' in each. Its third doctor gets the code 810 + 10 + 2 = 822.
 */
export const specialties = Object.keys(staffed).map((descricao, index) => ({
  codigo: String(index + 1),
  descricao,
}));

/** Each specialty has one doctor at each unit. */
export const doctors = Object.entries(staffed).flatMap(
  ([especialidadeDescricao, names], specialty) =>
    names.map((nome, unit) => ({
      codigo: String(810 + specialty * 10 + unit),
      nome,
      especialidadeCodigo: String(specialty + 1),
      especialidadeDescricao,
      unit: units[unit],
    })),
);
