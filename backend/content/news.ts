/*
 * Holds the texts of two news feeds, one about health and one about a college, together with the
 * categories that both share. Articles carry neither an id nor a publication date: `newsItem`
 * receives those from its caller, and the order in the list stands for age. Events are dated by an
 * offset from today, so they stay in the future however long the program is in use. An article
 * refers to its category by number and to its picture by key, and both are resolved only when the
 * item is built.
 */
import type { Picture } from '../pictures.ts';

/**
 * Articles point here through `categoria`, and `newsItem` takes the first entry with that id, so
 * the ids must be unique. The names are not just labels: `newsItem` compares with 'Cooperados' to
 * keep items from beneficiaries, so renaming that entry here alone would show them the assembly
 * and the paediatrics course. Category 6 occurs only in the college feed, and 5 and 7 only in the
 * health feed.
 */
export const newsCategories = [
  { idCategoria: 1, nome: 'Prevenção' },
  { idCategoria: 2, nome: 'Bem-estar' },
  { idCategoria: 3, nome: 'Seu plano' },
  { idCategoria: 4, nome: 'Eventos' },
  { idCategoria: 5, nome: 'Cooperados' },
  { idCategoria: 6, nome: 'Vida acadêmica' },
  { idCategoria: 7, nome: 'Covid-19' },
];

/**
 * What an article offers beyond its text depends on which optional parts are present, not on its
 * category. The general assembly has category 5 and still carries an event, and `newsItem` adds
 * the event fields for it just as for category 4. Start and end share the one `dia`, so an event
 * can't run past midnight. `newsItem` passes on neither `arquivo` nor `funcionalidade`; code that
 * needs them must read the article itself.
 */
export interface Article {
  /**
   * Serves as the title of the event as well, so for an article with an event it should make sense
   * on its own in that place.
   */
  titulo: string;
  /**
   * An `idCategoria` from `newsCategories`. The type is a plain number, so the compiler doesn't
   * notice an id that isn't in that list; the item would then have an empty category name.
   */
  categoria: number;
  /**
   * A key, not an address or a file. `newsItem` uses the same picture for the large image and the
   * thumbnail. Articles may share one, as the three with 'exame' do.
   */
  imagem: Picture;
  /** The paragraphs. Lists of news show the first one, too. */
  textos: string[];
  /** An event that the article invites to. `dia` counts from today. */
  evento?: { dia: number; inicio: string; fim: string; local: string };
  /**
   * The attachment is kept as lines of text rather than as a finished document. `nome` already
   * includes the '.pdf' ending. Two articles have one: the family walk in the health feed and the
   * exam calendar in the college feed.
   */
  arquivo?: { nome: string; linhas: string[] };
  /** The feature of the app that the article is about. */
  funcionalidade?: { nome: string; rota: string[] };
}

/** The newest first. */
export const healthNews: Article[] = [
  {
    titulo: 'Caminhada em família no Parque das Águas',
    categoria: 4,
    imagem: 'caminhada',
    textos: [
      'São três quilômetros em ritmo de conversa, com aquecimento, medição de pressão e café da manhã no final.',
      'A participação é gratuita e aberta a toda a família. Quem vem com crianças encontra monitores e um percurso mais curto. Leve água, boné e protetor solar.',
    ],
    evento: { dia: 16, inicio: '08:00', fim: '10:00', local: 'Parque das Águas, portão 2' },
    arquivo: {
      nome: 'Programação da caminhada.pdf',
      linhas: [
        '7h30: chegada e medição de pressão',
        '8h00: aquecimento',
        '8h20: saída da caminhada',
        '9h30: café da manhã e sorteio de brindes',
      ],
    },
  },
  {
    titulo: 'Vacina da gripe: veja quem deve tomar agora',
    categoria: 1,
    imagem: 'vacina',
    textos: [
      'Idosos, gestantes, crianças pequenas e pessoas com doenças crônicas são os primeiros da fila.',
      'A vacina leva cerca de duas semanas para proteger, por isso vale se adiantar ao frio. Leve um documento e a caderneta de vacinação ao posto mais próximo. Quem está com febre deve esperar melhorar.',
    ],
  },
  {
    titulo: 'Seu cartão agora abre sem internet',
    categoria: 3,
    imagem: 'telemedicina',
    textos: [
      'Abra o cartão virtual uma vez com internet, e ele fica guardado no celular.',
      'Na recepção da clínica, é só abrir o aplicativo e mostrar. O cartão tem o mesmo valor do cartão de plástico em toda a rede.',
    ],
  },
  {
    titulo: 'Dormir bem começa duas horas antes',
    categoria: 2,
    imagem: 'sono',
    textos: [
      'Luz baixa, jantar leve e celular longe da cama ajudam o corpo a entender que o dia acabou.',
      'Tente deitar e levantar nos mesmos horários, também no fim de semana. Se o cansaço continua mesmo depois de oito horas de sono, converse com o seu médico: pode ser apneia.',
    ],
  },
  {
    titulo: 'Check-up: quais exames fazer em cada idade',
    categoria: 1,
    imagem: 'exame',
    textos: [
      'Nem todo mundo precisa dos mesmos exames todos os anos. O histórico da família muda a lista.',
      'Aos 20 anos, pressão e colesterol a cada dois anos costumam bastar. A partir dos 40, entram a glicemia anual e a avaliação do coração. Aos 50, o rastreamento do intestino. Leve estas perguntas para a sua próxima consulta.',
    ],
  },
  {
    titulo: 'Reembolso: o que não pode faltar no recibo',
    categoria: 3,
    imagem: 'economia',
    textos: [
      'Nome do paciente, data, valor, descrição do atendimento e os dados do profissional: com isso a análise anda mais rápido.',
      'Fotografe o recibo inteiro, sem sombras e com as quatro pontas aparecendo. Se foram várias sessões, peça que o profissional liste a data de cada uma.',
    ],
  },
  {
    titulo: 'Cinco trocas simples para comer melhor',
    categoria: 2,
    imagem: 'alimentacao',
    textos: [
      'Você não precisa mudar tudo de uma vez. Comece pelo suco: a fruta inteira sacia mais e tem fibras.',
      'Outras trocas fáceis: iogurte natural no lugar do adoçado, tempero de ervas no lugar do caldo pronto, castanhas no lugar do biscoito e água com limão no lugar do refrigerante.',
    ],
  },
  {
    titulo: 'Escovar depois do café: espere meia hora',
    categoria: 1,
    imagem: 'sorriso',
    textos: [
      'O ácido do café e das frutas amolece o esmalte por alguns minutos. Escovar logo em seguida desgasta os dentes.',
      'Enquanto espera, enxágue a boca com água. À noite, não pule o fio dental: é ele que limpa onde a escova não chega.',
    ],
  },
  {
    titulo: 'Teleorientação funciona também de madrugada',
    categoria: 3,
    imagem: 'consulta',
    textos: [
      'Febre às duas da manhã? Fale com um médico por vídeo, sem sair de casa.',
      'O atendimento funciona 24 horas, todos os dias. Ele não substitui o pronto-socorro: em caso de dor no peito, falta de ar ou desmaio, ligue para o 192.',
    ],
  },
  {
    titulo: 'Quanta água você precisa por dia',
    categoria: 2,
    imagem: 'agua',
    textos: [
      'Uma conta simples: 35 ml para cada quilo. Quem pesa 70 kg precisa de cerca de dois litros e meio.',
      'Nos dias quentes e quando você se exercita, beba mais. Boca seca e urina escura são sinais de que já está faltando.',
    ],
  },
  {
    titulo: 'Pressão alta não dói: meça a sua',
    categoria: 1,
    imagem: 'exame',
    textos: [
      'Um em cada quatro adultos tem pressão alta, e metade não sabe.',
      'Sente-se por cinco minutos antes de medir, com os pés no chão e o braço apoiado. Valores a partir de 14 por 9 em dias diferentes merecem uma consulta.',
    ],
  },
  {
    titulo: 'Roda de conversa para gestantes',
    categoria: 4,
    imagem: 'gestante',
    textos: [
      'Amamentação, sono do bebê e os primeiros dias em casa: traga suas dúvidas e um acompanhante.',
      'O encontro é conduzido por enfermeiras obstetras e dura duas horas. As vagas são limitadas a vinte casais.',
    ],
    evento: { dia: 24, inicio: '14:00', fim: '16:00', local: 'Espaço Viver Bem, 3º andar' },
  },
  {
    titulo: 'Nova clínica na rede, com estacionamento gratuito',
    categoria: 3,
    imagem: 'hospital',
    textos: [
      'São doze especialidades, exames de imagem e coleta no mesmo endereço.',
      'A clínica atende de segunda a sábado, das 7h às 20h. Encontre-a no Guia Médico e marque pelo aplicativo.',
    ],
  },
  {
    titulo: 'Respire: um exercício de três minutos',
    categoria: 2,
    imagem: 'mente',
    textos: [
      'Inspire contando até quatro, segure por quatro, solte em seis. Repita dez vezes.',
      'O exercício reduz os batimentos e ajuda antes de uma reunião, de uma prova ou de dormir. Se a ansiedade atrapalha a sua rotina, procure ajuda: o seu plano cobre psicoterapia.',
    ],
  },
  {
    titulo: 'Protetor solar também em dia nublado',
    categoria: 1,
    imagem: 'sol',
    textos: [
      'As nuvens deixam passar até 80% dos raios que envelhecem e queimam a pele.',
      'Use fator 30 ou mais e reaplique a cada duas horas. Uma pinta que muda de cor, de forma ou de tamanho precisa ser vista por um dermatologista.',
    ],
  },
  {
    titulo: 'Assembleia geral: confira a pauta',
    categoria: 5,
    imagem: 'agenda',
    textos: [
      'A prestação de contas e a eleição do conselho fiscal estão na pauta da assembleia dos cooperados.',
      'A primeira convocação é às 18h, com dois terços dos cooperados; a segunda, às 19h, com metade mais um. Quem não puder ir pode votar pelo aplicativo.',
    ],
    evento: { dia: 31, inicio: '18:00', fim: '20:00', local: 'Auditório da sede' },
  },
  {
    titulo: 'Remédio vencido não vai para o lixo',
    categoria: 1,
    imagem: 'remedio',
    textos: [
      'No lixo comum ou na pia, ele contamina a água. Farmácias da rede recebem sobras e embalagens.',
      'Aproveite para olhar a validade do que está no armário e guarde os remédios longe do banheiro: o calor e a umidade estragam os comprimidos.',
    ],
  },
  {
    titulo: 'Doação de sangue: uma bolsa ajuda quatro pessoas',
    categoria: 4,
    imagem: 'solidariedade',
    textos: [
      'O estoque cai nas férias, justamente quando os acidentes aumentam.',
      'Pode doar quem tem entre 16 e 69 anos, pesa mais de 50 kg e dormiu bem. Leve um documento com foto e não vá em jejum.',
    ],
    evento: { dia: 9, inicio: '09:00', fim: '11:00', local: 'Hemocentro, Rua das Acácias, 210' },
  },
  {
    titulo: 'Como funciona a coparticipação',
    categoria: 3,
    imagem: 'economia',
    textos: [
      'Você paga uma parte pequena de cada consulta e exame, e a mensalidade fica mais baixa.',
      'O valor aparece no extrato do mês seguinte. Antes de marcar um exame, use o simulador para saber quanto vai pagar.',
    ],
  },
  {
    titulo: 'Volta às aulas sem dor nas costas',
    categoria: 2,
    imagem: 'estudo',
    textos: [
      'A mochila deve pesar no máximo 10% do peso da criança e ficar presa aos dois ombros.',
      'Coloque os livros mais pesados perto das costas e revise a mochila toda semana. Mochilas de rodinha são boas quando não há escadas.',
    ],
  },
  {
    titulo: 'Dengue: dez minutos por semana protegem a casa',
    categoria: 1,
    imagem: 'casa',
    textos: [
      'O mosquito nasce em água parada, e oito em cada dez criadouros estão dentro de casa.',
      'Olhe pratos de plantas, calhas, caixas-d’água e a bandeja da geladeira. Febre alta com dor atrás dos olhos pede consulta: não tome aspirina.',
    ],
  },
  {
    titulo: 'Autorização de exames ficou mais rápida',
    categoria: 3,
    imagem: 'exame',
    textos: [
      'Exames simples agora são liberados na hora, sem que você precise pedir.',
      'Para os outros, acompanhe cada etapa pelo aplicativo. Se faltar um documento, você recebe um aviso e pode enviá-lo por foto.',
    ],
  },
  {
    titulo: 'Alongue-se: pausa ativa para quem trabalha sentado',
    categoria: 2,
    imagem: 'caminhada',
    textos: [
      'Levante a cada 50 minutos, beba água e alongue o pescoço, os punhos e as pernas.',
      'Ajuste a tela na altura dos olhos e apoie os pés. Dor que não passa em duas semanas precisa de avaliação.',
    ],
  },
  {
    titulo: 'Outubro Rosa: marque a sua mamografia',
    categoria: 1,
    imagem: 'consulta',
    textos: [
      'Descoberto cedo, o câncer de mama tem cura em mais de 90% dos casos.',
      'A mamografia é indicada todos os anos a partir dos 40. Quem tem mãe ou irmã com a doença deve começar antes. O exame dura dez minutos e não precisa de preparo.',
    ],
  },
  {
    titulo: 'Curso de atualização em urgências pediátricas',
    categoria: 5,
    imagem: 'estudo',
    textos: [
      'São oito aulas on-line, com certificado e desconto para cooperados.',
      'O curso trata de desidratação, crise asmática e convulsão febril, com discussão de casos. As inscrições vão até o fim do mês.',
    ],
  },
  {
    titulo: 'Inclua seu bebê no plano em até 30 dias',
    categoria: 3,
    imagem: 'familia',
    textos: [
      'Nesse prazo, o recém-nascido entra sem carência nenhuma.',
      'Você precisa da certidão de nascimento e do CPF do bebê, que já sai no cartório. O pedido é feito pelo aplicativo, em Dados do contrato.',
    ],
  },
  {
    titulo: 'Alergia de primavera: como aliviar',
    categoria: 1,
    imagem: 'alimentacao',
    textos: [
      'Lave o nariz com soro, troque a roupa de cama toda semana e seque as roupas dentro de casa nos dias de vento.',
      'Se os espirros atrapalham o sono ou a escola, um alergista pode indicar o tratamento certo.',
    ],
  },
  {
    titulo: 'Cuidar de quem cuida',
    categoria: 2,
    imagem: 'solidariedade',
    textos: [
      'Quem cuida de um pai, de uma mãe ou de um filho doente também precisa de descanso.',
      'Divida as tarefas, aceite ajuda e reserve uma hora por semana só para você. O programa Viver Bem tem um grupo de apoio a cuidadores.',
    ],
  },
  {
    titulo: 'Clube de Vantagens tem descontos novos',
    categoria: 3,
    imagem: 'presente',
    funcionalidade: { nome: 'Ver vantagens', rota: ['/orbel', 'ofertas'] },
    textos: [
      'Cinema, farmácia, livraria e restaurantes: são mais de 300 parceiros.',
      'Abra Vantagens, escolha a loja e mostre o código no caixa. Os descontos valem também para os dependentes.',
    ],
  },
  {
    titulo: 'Conheça o seu médico de família',
    categoria: 1,
    imagem: 'familia',
    textos: [
      'Ele acompanha todos em casa e resolve oito em cada dez problemas de saúde.',
      'Quando é preciso um especialista, o médico de família indica qual e conversa com ele. Escolha o seu no Guia Médico.',
    ],
  },
  {
    titulo: 'Covid-19: o que fazer ao sentir os sintomas',
    categoria: 7,
    imagem: 'vacina',
    textos: [
      'Com febre, tosse ou dor de garganta, use máscara e evite o contato com outras pessoas.',
      'Um médico pode orientar você por vídeo e pedir o exame. Com falta de ar, procure um pronto-socorro.',
    ],
  },
];

/**
 * Newest first as well, because the place in the list stands for the age here too. With places
 * counted from 0, `newsItem` dates the sixth and last article 15 days back and highlights the
 * second, the visit to the laboratory. Moving an article therefore changes its date and perhaps
 * its highlight, but not the day of its event: the visit remains 12 days ahead and the graduation
 * 40, wherever they stand. The articles use categories 4 and 6, so beneficiaries may see them all.
 */
export const collegeNews: Article[] = [
  {
    titulo: 'Inscrições abertas para Gestão em Saúde',
    categoria: 6,
    imagem: 'estudo',
    textos: [
      'A próxima turma começa em dois meses, com aulas às quintas à noite e aos sábados.',
      'São 18 meses de curso, com professores que dirigem hospitais e cooperativas. Beneficiários e cooperados têm 20% de desconto na mensalidade.',
    ],
  },
  {
    titulo: 'Visita guiada ao laboratório de simulação',
    categoria: 4,
    imagem: 'laboratorio',
    textos: [
      'Conheça os manequins que respiram, falam e reagem ao tratamento.',
      'A visita dura uma hora e meia e é aberta a alunos e candidatos. Venha de sapato fechado.',
    ],
    evento: { dia: 12, inicio: '10:00', fim: '12:00', local: 'Bloco B, sala 204' },
  },
  {
    titulo: 'Calendário de provas do semestre',
    categoria: 6,
    imagem: 'agenda',
    textos: [
      'As provas finais ficam concentradas em duas semanas. Confira as datas da sua turma.',
      'Quem precisar de segunda chamada tem três dias úteis para pedir, com justificativa.',
    ],
    arquivo: {
      nome: 'Calendário de provas.pdf',
      linhas: [
        'Primeira semana: disciplinas básicas',
        'Segunda semana: disciplinas específicas',
        'Terceira semana: segunda chamada',
      ],
    },
  },
  {
    titulo: 'Colação de grau: retire sua beca',
    categoria: 4,
    imagem: 'formatura',
    textos: [
      'As becas ficam na secretaria, das 9h às 20h. Leve um documento com foto.',
      'Cada formando recebe quatro convites. A cerimônia também será transmitida ao vivo.',
    ],
    evento: { dia: 40, inicio: '19:30', fim: '21:30', local: 'Teatro Municipal' },
  },
  {
    titulo: 'Biblioteca abre aos domingos',
    categoria: 6,
    imagem: 'estudo',
    textos: [
      'Durante o período de provas, a biblioteca funciona também aos domingos, das 9h às 17h.',
      'As salas de estudo em grupo podem ser reservadas pelo aplicativo, por até três horas.',
    ],
  },
  {
    titulo: 'Estágio em hospitais parceiros: 40 vagas',
    categoria: 6,
    imagem: 'hospital',
    textos: [
      'As vagas são para alunos a partir do terceiro semestre de Enfermagem e de Gestão.',
      'A bolsa inclui transporte e seguro. Envie o currículo pela página de estágios até o dia 20.',
    ],
  },
];
