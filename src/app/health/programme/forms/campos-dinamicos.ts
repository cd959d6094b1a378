/*
 * Turns the back end's questionnaire into fields to draw, and an answer back into items to send.
 * Fields should come from gruposDoFormulario, because itensDaResposta reads the first option
 * without checking that there is one.
 */
import type { FormularioDinamico, RespostaItem } from '../programa';

type TipoDeCampo = 'radio' | 'checkbox' | 'dropdown' | 'text' | 'number' | 'month';

export interface DynamicField {
  type: TipoDeCampo;
  /** The question's code. */
  name: number;
  label: string;
  required: boolean;
  options: { key: number; label: string }[];
}

/** A text, or the keys of the ticked options. */
export type ValorDoCampo = string | number[];

const TIPOS: Partial<Record<string, TipoDeCampo>> = {
  CB: 'radio',
  RB: 'radio',
  CL: 'checkbox',
  DD: 'dropdown',
  TB: 'text',
  TN: 'number',
  TD: 'number',
  MA: 'month',
};

/** The pages of a form. Questions without options are left out: every answer is sent under an option's code. */
export function gruposDoFormulario({ listaGrupo }: FormularioDinamico): DynamicField[][] {
  const grupos = (listaGrupo ?? []).map(({ listaPergunta }) =>
    (listaPergunta ?? []).flatMap(({ codigo, nome, tipo, obrigatorio, listaOpcao }) => {
      const type = TIPOS[tipo];
      // Inside flatMap an empty array removes the question, so an unknown type such as XX never
      // reaches the page.
      if (!type || !listaOpcao?.length) return [];
      const options = listaOpcao.map((opcao) => ({ key: opcao.codigo, label: opcao.nome }));
      return { type, name: codigo, label: nome, required: obrigatorio, options };
    }),
  );
  // A group left without fields would otherwise become a blank page.
  return grupos.filter((campos) => campos.length);
}

export function itensDaResposta(
  { type, name, options }: DynamicField,
  valor?: ValorDoCampo | null,
): RespostaItem[] {
  const texto = typeof valor === 'string' ? valor : '';
  switch (type) {
    case 'radio':
    case 'checkbox':
      // Walks the options and not the answer, so the items follow the form's order: [13, 11] is
      // sent as 11, then 13.
      return options
        .filter(({ key }) => Array.isArray(valor) && valor.includes(key))
        .map(({ key }) => ({ codigoOpcao: key, texto: '' }));
    case 'dropdown':
      // A dropdown goes under the question's own code with the chosen text, and sends nothing
      // while it is empty.
      return texto ? [{ codigoOpcao: name, texto }] : [];
    case 'month': {
      // 3/2024 becomes 2024-03. A text in another form leaves ano undefined and is sent as an
      // empty text.
      const [, mes, ano] = /^(\d\d?)\/(\d{4})$/.exec(texto) ?? [];
      return [{ codigoOpcao: options[0].key, texto: ano ? `${ano}-${mes.padStart(2, '0')}` : '' }];
    }
    default:
      return [{ codigoOpcao: options[0].key, texto }];
  }
}
