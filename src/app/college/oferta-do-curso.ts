import { codigosFaculdade } from '#core/config/caminhos';
import { formatarDia } from '#core/text/dia';
import { formatarDinheiro, lerValor } from '#core/text/dinheiro';
import type { Curso } from './curso';

export interface Preco {
  publico: string;
  valor: string;
  parcelas: string;
}

const { turno: Turno, modalidade: IdModalidade, exibicaoPreco: ExibicaoPreco } = codigosFaculdade;

const TURNOS: Partial<Record<number, string>> = {
  [Turno.Diurno]: 'Dia',
  [Turno.Noturno]: 'Noite',
  [Turno.DiaENoite]: 'Dia e Noite',
};

export function cargaHoraria({ workload }: Curso): string {
  const horas = Number(workload);
  return horas > 0 ? `${horas.toLocaleString('pt-BR')} ${horas === 1 ? 'hora' : 'horas'}` : '';
}

export function turno({ shift }: Curso): string {
  return TURNOS[shift ?? 0] ?? '';
}

/**
 * Whether people may ask to be notified of the course's next class, and companies may ask for a class of their
 * own.
 */
export function aceitaPedidos({ modality }: Curso): boolean {
  const id = Number(modality?.id);
  return id !== IdModalidade.CursosOnline && id !== IdModalidade.ProcessoSeletivo;
}

/** The URL of the course's sign-up form, while sign-up is open. */
export function formularioDeInscricao({
  subscription_open: aberto,
  subscription_url: endereco,
}: Curso): string | undefined {
  return (aberto && endereco) || undefined;
}

/** The price of a course that can be put into the store's cart. */
export function precoNaLoja(curso: Curso): { id: number; valor: string } | undefined {
  const [primeiro] = curso.prices ?? [];
  if (!curso.webaula_college_class_id || !primeiro) return undefined;
  return { id: primeiro.id, valor: valor(primeiro.price) };
}

/** False for a course that the store sells: its price stands beside the button for the cart. */
function mostraPreco(curso: Curso): boolean {
  return !!Number(curso.investment_flag) && !precoNaLoja(curso);
}

/** A course's price for each group of buyers for which it is known. */
export function precos(curso: Curso): Preco[] {
  if (!mostraPreco(curso)) return [];
  const geral = {
    publico: 'Público geral',
    valor: valor(curso.price),
    parcelas: parcelas(curso.installments, curso.price_in_installment),
  };
  const conhecidos = [geral].filter(({ valor, parcelas }) => valor || parcelas);
  if (Number(curso.investment_flag) !== ExibicaoPreco.PrecoVestraEGeral) return conhecidos;
  const colaboradores = {
    publico: 'Colaboradores Vestra',
    valor: valor(
      curso.price_vestra === null ? 0 : curso.price_vestra,
      'Gratuito para Mantenedores',
    ),
    parcelas: parcelas(curso.installments_vestra, curso.price_in_installment_vestra),
  };
  return [colaboradores, ...conhecidos];
}

export function condicaoEspecial(curso: Curso): string {
  const { price_conditions, date_conditions } = curso;
  if (!lerValor(price_conditions) || !mostraPreco(curso)) return '';
  const prazo = date_conditions ? ` até ${formatarDia(date_conditions)}` : '';
  return `Condição Especial${prazo}: ${formatarDinheiro(price_conditions)}`;
}

function valor(preco: number | null | undefined, gratuito = 'GRATUITO'): string {
  const lido = lerValor(preco);
  if (lido === 0) return gratuito;
  return lido ? formatarDinheiro(lido) : '';
}

function parcelas(vezes?: number | null, preco?: number | null): string {
  return Number(vezes) && lerValor(preco) ? `ou ${vezes}x de ${formatarDinheiro(preco)}` : '';
}
