export interface ItemDaPolitica {
  titulo: string;
  detalhe: string;
}

/** A piece of the policy: HTML, or items that open at a tap. */
export type BlocoDaPolitica =
  { tipo: 'texto'; texto: string } | { tipo: 'collapse'; itens: ItemDaPolitica[] };

/** Splits the policy at the back end's own `<collapse>` tags, whose content is shown folded. */
export function separarPolitica(texto: string): BlocoDaPolitica[] {
  const partes = texto.split(/<\/?collapses>/);
  if (partes.length > 1) return partes.flatMap(separarPolitica);
  const [antes, ...itens] = texto.split('<collapse>');
  if (!itens.length) return [{ tipo: 'texto', texto }];

  const grupo: BlocoDaPolitica = {
    tipo: 'collapse',
    itens: itens.map((item) => ({
      titulo: entre(item, 'titulo'),
      detalhe: entre(item, 'detalhe'),
    })),
  };
  return antes.trim() ? [{ tipo: 'texto', texto: antes }, grupo] : [grupo];
}

function entre(texto: string, marca: string): string {
  const [, resto = ''] = texto.split(`<${marca}>`);
  return resto.split(`</${marca}>`, 1)[0];
}
