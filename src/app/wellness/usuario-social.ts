import type { LinkRecurso } from '#core/models/link-recurso';

/** A member of the social feed, as the wellness back end sends it. */
export interface RegistroUsuarioSocial {
  id: string | number;
  nome: string;
  midias?: MidiaSocial[] | null;
  relacao?: RelacaoSocial | null;
  [campo: string]: unknown;
}

export interface MidiaSocial {
  tipo: string;
  [campo: string]: unknown;
}

export interface RelacaoSocial {
  id?: string | number;
  status?: string;
  links?: LinkRecurso[];
}

export interface RecursoRelacao {
  recursoRelacao: string;
  links?: LinkRecurso[];
}

const STATUS: Record<string, number> = {
  Amigo: 1,
  'Solicitação Recebida': 2,
  'Solicitação Enviada': 4,
};

export class UsuarioSocial {
  name = '';
  midia?: MidiaSocial;
  /** 0 none, 1 friend, 2 request received, 3 other, 4 request sent; pages show 100 while it changes. */
  statusRelacionamentoView = 0;
  private user!: RegistroUsuarioSocial;

  constructor(user: RegistroUsuarioSocial) {
    this.setUser(user);
  }

  get id(): string | number {
    return this.user.id;
  }

  getUser(): RegistroUsuarioSocial {
    return this.user;
  }

  setUser(user: RegistroUsuarioSocial): void {
    this.user = user;
    this.name = user.nome;
    this.midia = user.midias?.find((midia) => midia.tipo === 'profile');
    this.statusRelacionamentoView = user.relacao ? (STATUS[user.relacao.status ?? ''] ?? 3) : 0;
  }

  /** Doesn't change the status that is shown: only `setUser` computes it from the relation. */
  setRelacionamento(relacao: RelacaoSocial): void {
    this.user.relacao = relacao;
  }

  removerRelacao(): void {
    this.user.relacao = null;
  }

  /**
   * The status is computed from the relation again, so `status` has no effect. To show another status, set
   * `statusRelacionamentoView`.
   */
  setStatus(status: number): void {
    this.statusRelacionamentoView = status;
    this.setUser(this.user);
  }

  criaRecursoRelacao(): RecursoRelacao | undefined {
    const link = this.user.relacao?.links?.find(({ rel }) => /self|relation/.test(rel ?? ''));
    return link && { recursoRelacao: link.href };
  }

  /** The resource with the link by which it is changed or removed. */
  criaRelacionamento(): RecursoRelacao | undefined {
    const recurso = this.criaRecursoRelacao();
    return recurso && { ...recurso, links: [{ href: recurso.recursoRelacao, rel: 'self' }] };
  }
}
