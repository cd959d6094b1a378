import { HttpContext, HttpContextToken } from '@angular/common/http';

export const DA_PESSOA = new HttpContextToken(() => false);

/**
 * For requests about the selected person, whom only the CPF in the headers names. Without that CPF the back end
 * would answer for the logged-in member, so such a request is not sent.
 */
export const daPessoa = () => new HttpContext().set(DA_PESSOA, true);

export const SEM_CPF = {
  title: 'CPF não cadastrado',
  description:
    'O plano não tem o CPF desta pessoa, e sem ele não podemos mostrar as informações dela. Peça à sua cooperativa que complete o cadastro.',
};
