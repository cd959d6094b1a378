import { numeroParaLigar } from '#core/text/telefone';
import { type Texto, textoDe } from '#core/text/texto';
import type { Institucional, InstitucionalContato } from '../institucional-service';

/** One way to reach somebody. */
export interface Contato {
  titulo?: string;
  valor?: string;
  /** A link, for what can be dialled or written to. */
  href?: string;
}

/** The record with its contact groups; as it came when they are missing or can't be read. */
export function trataResponse(registro?: Institucional | null): Institucional | null | undefined {
  try {
    const contatos = JSON.parse(registro?.contatosStr || 'null') as InstitucionalContato[] | null;
    return registro && Array.isArray(contatos) ? { ...registro, contatos } : registro;
  } catch {
    return registro;
  }
}

/** "fa fa-map-marker-o" as this app draws it. */
export function iconeDoGrupo({ icone }: InstitucionalContato): string {
  return `fal ${(icone ?? '').replace('fa ', '').replace('-o', '')}`;
}

export function contatosDoGrupo({ contatos }: InstitucionalContato): Contato[] {
  return (contatos ?? []).map((contato) => {
    const campos = typeof contato === 'object' ? { ...contato } : { valor: contato };
    const { titulo, valor } = campos as Contato;
    // Whatever its field is called, a number or an e-mail is known by itself.
    const texto = valor || (Object.values(campos) as Texto[]).find((um) => enderecoDe(textoDe(um)));
    return { titulo, valor: textoDe(texto), href: enderecoDe(textoDe(texto)) };
  });
}

function enderecoDe(valor: string): string | undefined {
  if (/^\S+@\S+\.\w+$/.test(valor)) return `mailto:${valor}`;
  const numero = numeroParaLigar(valor);
  return numero.length >= 8 && /^[\d\s()+.-]+$/.test(valor) ? `tel:${numero}` : undefined;
}
