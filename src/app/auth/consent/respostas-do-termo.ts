import { FormControl, type FormGroup, Validators } from '@angular/forms';

import type {
  FinalidadeTratamento,
  RespostasTermo,
  TermoConsentimento,
  TermoSeguradora,
} from '#core/models/termo-consentimento';

/** Yes, no, or nothing yet, by what is answered. */
export type FormularioDoTermo = FormGroup<Record<string, FormControl<boolean | null>>>;

const controle = (valor?: boolean | null) => new FormControl(valor ?? null, Validators.required);

/** A control for each consent, by its id. */
export function perguntarConsentimentos(form: FormularioDoTermo, termo: TermoConsentimento): void {
  for (const { idConsentimento, resposta } of termo.consentimentos ?? []) {
    form.setControl(String(idConsentimento), controle(resposta));
  }
}

/** What the member has answered, in the order in which it is signed. */
export function lerRespostas(form: FormularioDoTermo, termo: TermoConsentimento): RespostasTermo {
  const ids = (termo.consentimentos ?? []).map(({ idConsentimento }) => idConsentimento);
  return {
    idTermo: termo.idTermo,
    respostas: ids
      .sort((um, outro) => um - outro)
      .map((idConsentimento) => ({
        idConsentimento,
        resposta: !!form.controls[idConsentimento].value,
      })),
  };
}

/** A control for each purpose, by the id that it gets here and goes back with. */
export function perguntarFinalidades(form: FormularioDoTermo, termo: TermoSeguradora): void {
  (termo.finalidadesTratamento ?? []).forEach((finalidade, posicao) => {
    finalidade.id = `finalidade${posicao}`;
    form.setControl(finalidade.id, controle(finalidade.status));
  });
}

/** The whole record, signed, with what the member has answered. */
export function assinarTermo(form: FormularioDoTermo, termo: TermoSeguradora): TermoSeguradora {
  const responder = (finalidade: FinalidadeTratamento) => ({
    ...finalidade,
    status: form.controls[finalidade.id ?? ''].value,
  });
  return {
    ...termo,
    termoAssinado: true,
    finalidadesTratamento: termo.finalidadesTratamento?.map(responder),
  };
}
