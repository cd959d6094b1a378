import { type Dia, lerDia } from '#core/text/dia';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import { compararTextos } from '#core/text/texto';

/** The fields that the card shows of a person in the health line. */
export interface SeguradoSaude {
  segurado: {
    codigo: string;
    codFamilia?: string;
    tipo?: string;
    dataNascimento?: string;
    nomePlano?: string;
    nomeSituacao?: string;
    pessoa: { cpf: string; nome: string };
  };
}

export interface PessoaOdonto {
  numero: string;
  nome: string;
  tipo?: string;
  cpf?: string;
  dataNascimento?: string;
  numeroContrato?: string;
  situacao?: string;
  listaPlano?: { plano?: { nomeProduto?: string }[] | null } | null;
}

export interface FamiliaOdonto {
  titular?: PessoaOdonto | null;
  dependentes?: PessoaOdonto[] | null;
}

export interface ApoliceCartaoVirtual {
  numeroApolice: string;
  nomeProduto: string;
  numeroProposta: string;
  numeroCertificado: string;
}

export type LinhaDoCartao = 'saude' | 'odonto';

/** A member card and its owner. */
export interface CartaoVirtualResumo {
  nome: string;
  tipo: string;
  numero: string;
  plano: string;
  /** State of the plan, if the back end sends one. */
  situacao?: string;
}

export interface BeneficiarioCartaoVirtual {
  nome: string;
  tipo: string;
  cpf?: string;
  dataNascimento: Dia | null;
  avatar?: string;
  cartoes: Record<LinhaDoCartao, CartaoVirtualResumo[]>;
}

/**
 * All people who have a card, sorted by name. Each person appears once, with the cards of both lines. With
 * `contrato` (a contract, or the number of one of its cards) only the people who belong to it.
 */
export function montarBeneficiarios(
  saude: readonly SeguradoSaude[],
  odonto: readonly FamiliaOdonto[],
  contrato?: string | null,
): BeneficiarioCartaoVirtual[] {
  const todos: BeneficiarioCartaoVirtual[] = [];
  const juntar = (
    linha: LinhaDoCartao,
    pessoa: Omit<BeneficiarioCartaoVirtual, 'cartoes'>,
    cartao: Pick<CartaoVirtualResumo, 'numero' | 'plano' | 'situacao'>,
    mesma: (outra: BeneficiarioCartaoVirtual) => boolean,
  ) => {
    const ehEla = (outra: BeneficiarioCartaoVirtual) =>
      outra.cpf && pessoa.cpf ? outra.cpf === pessoa.cpf : mesma(outra);
    let dona = todos.find(ehEla);
    if (!dona) todos.push((dona = { ...pessoa, cartoes: { saude: [], odonto: [] } }));
    const cartoes = dona.cartoes[linha];
    if (cartoes.some(({ numero }) => numero === cartao.numero)) return;
    cartoes.push({ nome: dona.nome, tipo: pessoa.tipo, ...cartao });
  };

  for (const { segurado } of daFamilia(saude.filter(temPessoa), contrato)) {
    const { pessoa, codigo, nomePlano, nomeSituacao } = segurado;
    const numero = String(codigo);
    juntar(
      'saude',
      lerPessoa({ ...segurado, ...pessoa }),
      { numero, plano: nomePlano ?? '', situacao: nomeSituacao },
      () => false,
    );
  }
  for (const { titular, dependentes } of odonto) {
    for (const pessoa of [titular, ...(dependentes ?? [])]) {
      if (!pessoa?.numero || (contrato && !mesmoCodigo(pessoa.numeroContrato, contrato))) continue;
      const lida = lerPessoa(pessoa);
      const plano = pessoa.listaPlano?.plano?.[0]?.nomeProduto ?? '';
      const cartao = { numero: String(pessoa.numero), plano, situacao: pessoa.situacao };
      juntar('odonto', lida, cartao, (outra) =>
        pessoa === titular
          ? !!lida.dataNascimento && outra.dataNascimento === lida.dataNascimento
          : !!lida.nome && outra.nome.toLowerCase() === lida.nome.toLowerCase(),
      );
    }
  }
  return todos.sort((uma, outra) => compararTextos(uma.nome, outra.nome));
}

/** Whether the record names a person. Leave a broken record out: the other cards can still be shown. */
function temPessoa({ segurado }: { segurado?: { pessoa?: object | null } | null }): boolean {
  return !!segurado?.pessoa;
}

/** The people in the family of this card. If several people share its number, the holder's family counts. */
function daFamilia(saude: readonly SeguradoSaude[], contrato?: string | null) {
  if (!contrato) return saude;
  const comCartao = saude.filter(({ segurado }) => mesmoCodigo(segurado.codigo, contrato));
  const titular = comCartao.find(({ segurado }) => segurado.tipo?.toLowerCase() === 'titular');
  const familia = (titular ?? comCartao.at(0))?.segurado.codFamilia;
  return familia ? saude.filter(({ segurado }) => segurado.codFamilia === familia) : comCartao;
}

function lerPessoa(pessoa: Pick<PessoaOdonto, 'nome' | 'tipo' | 'cpf' | 'dataNascimento'>) {
  return {
    nome: arrumarNome(pessoa.nome),
    tipo: StringUtils.toTitleCase(pessoa.tipo) || 'Dependente',
    cpf: pessoa.cpf,
    dataNascimento: lerDia(pessoa.dataNascimento),
  };
}

/** Whether a plan has ended or is suspended. False if the back end has sent no state. */
export function estaParado({ situacao }: Pick<CartaoVirtualResumo, 'situacao'>): boolean {
  return !!situacao && !/^(ativ[oa]|desbloqueado)$/i.test(situacao);
}

/** Corrects a name written in capitals only. Other names already have the right spelling. */
export function arrumarNome(nome: string | null | undefined): string {
  return nome === nome?.toUpperCase() ? StringUtils.toTitleCase(nome) : (nome ?? '');
}
