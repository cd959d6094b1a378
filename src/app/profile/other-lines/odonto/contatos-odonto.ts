import { digitos } from '#core/text/digitos';
import { juntar } from '#core/text/juntar';
import { mascarar } from '#ui/controls/mascara/mascara';
import { separarDdd } from '../../shared/textos';
import type { ContatosOdonto, MovimentacaoOdonto, MovimentoDeContato } from '../registros';

export type TipoDeContato = MovimentoDeContato['classificacaoContrato'];

export interface ContatoOdonto {
  /** 0 for a new contact. */
  sequencial: number;
  tipo: TipoDeContato;
  /** An e-mail address, or a phone number with its area code, formatted as in the form's fields. */
  valor: string;
}

/** The records of holders and of dependants have different names for the same fields. */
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
  // A dependant's record may also have the holder's lists, but empty ones.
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
 * Compares the form with the record as it is now. Contacts that the member left alone are sent as the record
 * has them. If an earlier request arrived but its answer was lost, its changes are not made twice.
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

/** Phones and e-mails may be numbered separately: the same number is then not the same contact. */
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
