import { digitos } from '#core/text/digitos';
import { juntar } from '#core/text/juntar';
import { mascarar } from '#ui/controls/mascara/mascara';
import { separarDdd } from '../../shared/textos';
import type { ContatosOdonto, MovimentacaoOdonto, MovimentoDeContato } from '../registros';

export type TipoDeContato = MovimentoDeContato['classificacaoContrato'];

export interface ContatoOdonto {
  /** 0 for a new one. */
  sequencial: number;
  tipo: TipoDeContato;
  /** The address, or the number with its area code, as fields write it. */
  valor: string;
}

/** Holders' and dependants' records name the same things differently. */
export function lerContatosOdonto(pessoa: ContatosOdonto): {
  telefones: ContatoOdonto[];
  emails: ContatoOdonto[];
} {
  const telefone = (
    sequencial: number,
    tipo: string,
    ddd: string,
    numero: string,
  ): ContatoOdonto => ({
    sequencial: Number(sequencial),
    tipo: tipo?.toLowerCase() === 'celular' ? 'C' : 'T',
    valor: numero ? mascarar(juntar('', ddd, numero), 'ddd') : '',
  });
  const email = (sequencial: number, valor: string): ContatoOdonto => ({
    sequencial: Number(sequencial),
    tipo: 'E',
    valor,
  });
  // A dependant's record may hold the holder's lists too, empty.
  const primeira = (...listas: (ContatoOdonto[] | undefined)[]) =>
    listas.map((lista) => lista?.filter(({ valor }) => valor)).find((lista) => lista?.length) ?? [];
  return {
    telefones: primeira(
      pessoa.telefones?.telefone?.map((um) =>
        telefone(um.numSeqContato, um.tipoContato, um.numeroDDD, um.numTelefone),
      ),
      pessoa.telefonesDep?.telefoneDep?.map((um) =>
        telefone(um.numSeqContatoDep, um.tipoContatoDep, um.numeroDDDDep, um.numTelefoneDep),
      ),
    ),
    emails: primeira(
      pessoa.emails?.email?.map((um) => email(um.numSeqContato, um.endEmail)),
      pessoa.emailsDep?.emailDep?.map((um) => email(um.numSeqContatoDep, um.endEmailDep)),
    ),
  };
}

/**
 * What the form holds; contacts that the member left as they were, as they are now. What an earlier sending
 * has done already, though its answer was lost, is not done again.
 */
export function contatosSobre(
  pessoa: ContatosOdonto,
  doFormulario: readonly (Pick<ContatoOdonto, 'tipo' | 'valor'> & { original: ContatoOdonto })[],
  retirados: readonly ContatoOdonto[],
): { mantidos: ContatoOdonto[]; excluidos: ContatoOdonto[] } {
  const { telefones, emails } = lerContatosOdonto(pessoa);
  const atuais = [...telefones, ...emails];
  const conhecidos = [...doFormulario.map(({ original }) => original), ...retirados];
  const mantidos = doFormulario.flatMap(({ original, tipo, valor }) => {
    const contato = { ...original, tipo, valor };
    if (!original.sequencial)
      return (
        atuais.find(
          (um) =>
            mesmoContato(um, contato) && !conhecidos.some((outro) => mesmoRegistro(um, outro)),
        ) ?? contato
      );
    const intocado = tipo === original.tipo && valor === original.valor;
    return intocado ? atuais.filter((um) => mesmoRegistro(um, original)) : contato;
  });
  const excluidos = retirados.filter((um) => atuais.some((atual) => mesmoRegistro(atual, um)));
  return { mantidos, excluidos };
}

/** Phones and e-mails may be numbered each for themselves. */
function mesmoRegistro(um: ContatoOdonto, outro: ContatoOdonto): boolean {
  return um.sequencial === outro.sequencial && (um.tipo === 'E') === (outro.tipo === 'E');
}

function mesmoContato(um: ContatoOdonto, outro: ContatoOdonto): boolean {
  if (um.tipo !== outro.tipo) return false;
  const ler = um.tipo === 'E' ? (valor: string) => valor.trim().toLowerCase() : digitos;
  return ler(um.valor) === ler(outro.valor);
}

export function movimentacaoOdonto(
  carteira: string,
  usuario: string | null,
  mantidos: readonly ContatoOdonto[],
  excluidos: readonly ContatoOdonto[] = [],
): MovimentacaoOdonto {
  return {
    numeroAssociadoOuCarteiraTitular: carteira,
    usuario,
    dadosAtualizados: 'N',
    contatos: [
      ...mantidos.map((contato) => movimento(contato, contato.sequencial ? 'A' : 'I')),
      ...excluidos.map((contato) => movimento(contato, 'E')),
    ],
    enderecos: null,
  };
}

function movimento(
  { sequencial, tipo, valor }: ContatoOdonto,
  tipoOperacao: MovimentoDeContato['tipoOperacao'],
): MovimentoDeContato {
  const [ddd, numero] = separarDdd(tipo === 'E' ? '' : valor);
  return {
    tipoOperacao,
    sequencial,
    classificacaoContrato: tipo,
    tipoContato: tipo === 'E' ? '' : 'P',
    numeroDddTelefone: Number(ddd),
    numeroTelefone: Number(numero),
    enviaSms: false,
    enderecoEmail: tipo === 'E' ? valor : '',
    enviaEmail: false,
  };
}
