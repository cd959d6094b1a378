import type { SnackbarItem } from './snackbar-item';

type Aviso = [
  icon: string,
  label: string,
  description: string,
  estilo?: Omit<Partial<SnackbarItem>, 'id' | 'action'>,
];

/** The notices that more than one page shows or removes. Their names are also their `id`. */
const AVISOS = {
  normativaAns: [
    'fal fa-info-circle',
    'Regra para exames de Covid-19',
    'A cobertura segue as regras da ANS. Tenha em mãos o pedido do seu médico.',
  ],
  cartaoBloqueado: [
    'fal fa-lock',
    'Cartão bloqueado',
    'Atualize o seu cadastro para voltar a usar o cartão.',
    { class: '--danger', priority: 0 },
  ],
  avaliacaoApp: [
    'fal fa-star',
    'Avalie o aplicativo',
    'Conte como está sendo a sua experiência.',
    { class: '--info' },
  ],
  avaliacaoSaude: [
    'fal fa-heartbeat',
    'Avaliação de Saúde pendente',
    'Responda a algumas perguntas sobre a sua saúde.',
    { class: '--info' },
  ],
  biometriaFacialDezeviz: [
    'fal fa-face-viewfinder',
    'Cadastre a sua biometria facial',
    'Com ela você confirma as suas solicitações.',
    { class: '--info' },
  ],
  autenticacaoBiometrica: [
    'fal fa-fingerprint',
    'Entre com a sua digital',
    'Cadastre a sua biometria e acesse sem digitar a senha.',
    { class: '--info' },
  ],
  dadosValidacao: [
    'fal fa-exclamation-triangle',
    'Confira os seus dados',
    '',
    { class: '--danger', priority: 0 },
  ],
  altaDemanda: [
    'fal fa-clock',
    'Alta demanda',
    'Há muita procura por este exame. O atendimento pode demorar mais do que o normal.',
  ],
  solicitacoesBloqueadas: [
    'fal fa-lock',
    'Solicitações bloqueadas',
    'No momento não é possível solicitar reembolsos ou prévias.',
    { class: '--danger', priority: 0 },
  ],
  planoSemCobertura: [
    'fal fa-info-circle',
    'Plano sem reembolso',
    'O plano deste cartão não tem cobertura para reembolso.',
  ],
  pendenciaRenovacaoCorretora: [
    'fal fa-exclamation-circle',
    'Atenção!',
    'Você possui uma renovação pendente!',
    { class: '--danger', priority: 0 },
  ],
  pendenciaFinanceiraOdonto: [
    'fal fa-file-invoice-dollar',
    'Pagamento em atraso',
    'Há mensalidades do seu plano odontológico em aberto.',
    { class: '--danger', priority: 0 },
  ],
  notificacaoDacadoo15Dezeviz: semAcesso(15),
  notificacaoDacadoo30Dezeviz: semAcesso(30),
  notificacaoDacadoo90Dezeviz: semAcesso(90),
  atualizarApp: [
    'fal fa-download',
    'Há uma nova versão do aplicativo',
    'Toque para atualizar.',
    { class: '--info', priority: 0 },
  ],
} satisfies Record<string, Aviso>;

export type NomeSnackbar = keyof typeof AVISOS;

/** Creates the entries anew. Before showing an entry, the caller sets its `fn`, and often its description. */
export function criarCatalogo(): Record<NomeSnackbar, SnackbarItem> {
  const entradas = Object.entries<Aviso>(AVISOS).map(
    ([id, [icon, label, description, estilo]]): [string, SnackbarItem] => [
      id,
      { id, priority: 5, ...estilo, action: { icon, label, description } },
    ],
  );
  return Object.fromEntries(entradas) as Record<NomeSnackbar, SnackbarItem>;
}

function semAcesso(dias: number): Aviso {
  return [
    'fal fa-heart',
    'Sentimos a sua falta',
    `Faz ${dias} dias que você não visita o Zad-Iziro.`,
    { class: '--info' },
  ];
}
