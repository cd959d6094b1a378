import { DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, switchMap, timer } from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import type { Endereco } from '#core/models/endereco';
import { AuthService } from '#core/session/auth-service';
import { juntar } from '#core/text/juntar';
import { GuiaMedicoDezevizV2Service } from '../guia-medico-dezeviz-v2-service';

const MINUTO = 60_000;

const DA_BUSCA = [
  'desc_tipo_atendimento',
  'local_atendimento',
  'desc_especialidade',
  'cod_especialidade',
  'nome_plano',
  'cod_plano',
  'nome_prestador',
  'cod_prestador',
  'cpf_cnpj_prestador',
  'range_distancia',
] as const;

type DadosDaBusca = Partial<Record<(typeof DA_BUSCA)[number], string | null>>;

/**
 * Opens the customer survey in the page's element "solucxWidget", as many minutes from now as the back
 * end says, unless the page has closed by then.
 */
export function exibirWidgetSolucx(prefixo: 'GMA-' | 'GMS-', descrever: () => DadosDaBusca): void {
  const authService = inject(AuthService);
  const cmsService = inject(CmsService);
  const documento = inject(DOCUMENT);

  inject(GuiaMedicoDezevizV2Service)
    .obterConfiguracaoWidget()
    .pipe(
      switchMap(({ data }) => (data && data > 0 ? timer(data * MINUTO) : EMPTY)),
      catchError(() => EMPTY),
      takeUntilDestroyed(),
    )
    .subscribe(() => {
      const { nome = null, email = null, cpf = null } = authService.currentUserValue?.usuario ?? {};
      const busca = descrever();
      cmsService.createScriptSolucx(documento, {
        name: nome,
        email,
        client_id: cpf,
        cpf,
        journey: 'guia_medico_appcx',
        employee_id: '1',
        store_id: 'guia_medicocx',
        transaction_id: prefixo + numeroDaTransacao(),
        ...Object.fromEntries(DA_BUSCA.map((chave) => [`param_${chave}`, busca[chave] ?? null])),
      });
    });
}

/** "street - district, city - state, postcode". If a part is missing, the next ones move up into its place. */
export function tratarEnderecoSolucxs(endereco?: Endereco | null): string {
  const { logradouro, bairro, cidade, estado, cep } = endereco ?? {};
  const [a, b, c, d, e] = [logradouro, bairro, cidade, estado, cep].filter(Boolean);
  return juntar(', ', juntar(' - ', a, b), juntar(' - ', c, d), e);
}

function numeroDaTransacao(): string {
  const hoje = new Date();
  return `${Math.random() * 99}${hoje.getFullYear()}${hoje.getMonth() + 1}${hoje.getDate()}`;
}
