import { inject } from '@angular/core';
import { type AbstractControl, FormControl, type ValidatorFn, Validators } from '@angular/forms';
import { type Observable, map } from 'rxjs';

import { soDados } from '#core/http/dados-da-resposta';
import { comMensagem } from '#core/text/com-mensagem';
import { lerDinheiro } from '#core/text/dinheiro';
import { nomeCompletoValidator } from '#core/text/validators';
import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';
import type { Estado } from '../lines/health/saude-seguradora';
import { SaudeSeguradoraService } from '../lines/health/saude-seguradora-service';
import type { SituacaoSinistroKovat } from './sinistro';

export function campoDeTexto(...regras: ValidatorFn[]): FormControl<string> {
  return new FormControl('', { nonNullable: true, validators: [Validators.required, ...regras] });
}

export function campoDeRelato(): FormControl<string> {
  return campoDeTexto(
    comMensagem(Validators.minLength(100), 'O campo não pode ter menos que 100 caracteres'),
  );
}

export function campoDeRenda(): FormControl<string> {
  return campoDeTexto(({ value }: AbstractControl<string>) => {
    const renda = lerDinheiro(value);
    if (renda === 0) return { customValidator: 'Valor inválido. Deve ser maior que R$ 0,00' };
    return renda && renda > 999_999
      ? { customValidator: 'Valor inválido. Deve ser menor que ou igual a R$ 999.999,00' }
      : null;
  });
}

export function campoDeDias(): FormControl<string> {
  return campoDeTexto(
    comMensagem(Validators.min(1), 'Ops, o afastamento não pode ser menor ou igual a 0'),
    comMensagem(Validators.max(365), 'Ops, afastamento não pode ser superior a 365 dias'),
  );
}

export function campoDeNome(): FormControl<string> {
  return campoDeTexto((control) => {
    const erros = nomeCompletoValidator(control);
    if (!erros) return null;
    if (erros['hasSurname']) return { customValidator: 'Ops, deve informar nome e sobrenome' };
    return {
      customValidator: erros['minimunNameSize']
        ? 'Ops, nome e sobrenome devem ter ao menos 2 caracteres'
        : 'Use apenas letras',
    };
  });
}

/** The states for a select whose value is the `sigla`. */
export function opcoesDeEstado(): Observable<Estado[]> {
  return soDados(inject(SaudeSeguradoraService).getEstados()).pipe(
    map((estados) => estados.map(({ sigla, nome }) => ({ sigla, nome: `${sigla} - ${nome}` }))),
  );
}

/** Shown in place of a claim's situation if the list of situations could not be loaded. */
export const SEM_SITUACAO: StatusBadgeConfig = { text: 'Situação não carregada', size: 'sm' };

export function badgeDoSinistro(
  situacao: SituacaoSinistroKovat | undefined,
): StatusBadgeConfig | null {
  return situacao
    ? {
        text: situacao.nome,
        icon: situacao.icone,
        size: 'sm',
        textColor: situacao.corLetra,
        borderColor: situacao.corBorda,
        backgroundColor: situacao.corFundo,
      }
    : null;
}
