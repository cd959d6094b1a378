import { Service } from '@angular/core';

import { Store } from '#core/state/store';

export type EnderecoEmEdicao = Record<
  'cep' | 'estado' | 'cidade' | 'bairro' | 'logradouro' | 'numero' | 'complemento',
  string
>;

/** Carries the address back to the registration form from the page that edits it. */
@Service()
export class DadosCadastraisDezeviZaudeEnderecoStore extends Store<{
  endereco: EnderecoEmEdicao | null;
}> {
  constructor() {
    super({ endereco: null });
  }

  setProp(key: 'endereco', value: EnderecoEmEdicao): void {
    this.setState({ [key]: value });
  }

  clear(): void {
    this.setState({ endereco: null });
  }
}
