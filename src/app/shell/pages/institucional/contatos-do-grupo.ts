import { numeroParaLigar } from '#core/text/telefone';
import { type Texto, textoDe } from '#core/text/texto';
import type { Institucional, InstitucionalContato } from '../institucional-service';

/** A phone number, an e-mail address or another contact. */
export interface Contato {
  titulo?: string;
  valor?: string;
  /** The link for a contact that can be called or written to. */
  href?: string;
}

/**
 * Returns the record with its contact groups, read from `contatosStr`. If they are missing or can't be read,
 * the record stays unchanged.
 */
export function trataResponse(registro?: Institucional | null): Institucional | null | undefined {
  try {
    const contatos = JSON.parse(registro?.contatosStr || 'null') as InstitucionalContato[] | null;
    return registro && Array.isArray(contatos) ? { ...registro, contatos } : registro;
  } catch {
    return registro;
  }
}

/** Turns the CMS's icon name, such as "fa fa-map-marker-o", into the classes of this app's icons. */
export function iconeDoGrupo({ icone }: InstitucionalContato): string {
  return `fal ${(icone ?? '').replace('fa ', '').replace('-o', '')}`;
}

export function contatosDoGrupo({ contatos }: InstitucionalContato): Contato[] {
  return (contatos ?? []).map((contato) => {
    const campos = typeof contato === 'object' ? { ...contato } : { valor: contato };
    const { titulo, valor } = campos as Contato;
    // Without `valor`, take the first field that holds a phone number or an e-mail address, whatever its name.
    const texto = valor || (Object.values(campos) as Texto[]).find((um) => enderecoDe(textoDe(um)));
    return { titulo, valor: textoDe(texto), href: enderecoDe(textoDe(texto)) };
  });
}

function enderecoDe(valor: string): string | undefined {
  if (/^\S+@\S+\.\w+$/.test(valor)) return `mailto:${valor}`;
  const numero = numeroParaLigar(valor);
  return numero.length >= 8 && /^[\d\s()+.-]+$/.test(valor) ? `tel:${numero}` : undefined;
}
