import { FormControl, type FormGroup, Validators } from '@angular/forms';

import type {
  FinalidadeTratamento,
  RespostasTermo,
  TermoConsentimento,
  TermoSeguradora,
} from '#core/models/termo-consentimento';

/** The answers by the id of the question: yes, no, or null before the answer. */
export type FormularioDoTermo = FormGroup<Record<string, FormControl<boolean | null>>>;

const controle = (valor?: boolean | null) => new FormControl(valor ?? null, Validators.required);

/** Creates a control for each consent, named by its id. */
export function perguntarConsentimentos(form: FormularioDoTermo, termo: TermoConsentimento): void {
  for (const { idConsentimento, resposta } of termo.consentimentos ?? []) {
    form.setControl(String(idConsentimento), controle(resposta));
  }
}

/** The member's answers, in the order in which they are signed. */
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

/** Gives each purpose an id, which is also sent back, and creates a control with that name. */
export function perguntarFinalidades(form: FormularioDoTermo, termo: TermoSeguradora): void {
  (termo.finalidadesTratamento ?? []).forEach((finalidade, posicao) => {
    finalidade.id = `finalidade${posicao}`;
    form.setControl(finalidade.id, controle(finalidade.status));
  });
}

/** The whole record with the member's answers, signed. */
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
