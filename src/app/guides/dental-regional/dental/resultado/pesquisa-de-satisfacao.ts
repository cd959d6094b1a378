import { DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, of, switchMap, timer } from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import { AuthService } from '#core/session/auth-service';
import type { Usuario } from '#core/session/usuario-logado';
import { GuiaMedicoDezevizV2Service } from '../../../insurer/guia-medico-dezeviz-v2-service';
import type { FiltroGuiaOdonto } from '../guia-odonto-models';

/** For the results page: the customer survey, after as many minutes as the back end says. */
export function agendarPesquisaDeSatisfacao(filtro: () => FiltroGuiaOdonto | undefined): void {
  const [authService, cmsService, documento] = [
    inject(AuthService),
    inject(CmsService),
    inject(DOCUMENT),
  ];
  inject(GuiaMedicoDezevizV2Service)
    .obterConfiguracaoWidget()
    .pipe(
      switchMap(({ data: minutos }) => (minutos && minutos > 0 ? timer(minutos * 60_000) : of())),
      catchError(() => of()),
      takeUntilDestroyed(),
    )
    .subscribe(() => {
      const busca = filtro();
      if (busca)
        cmsService.createScriptSolucx(
          documento,
          parametros(busca, authService.currentUserValue?.usuario),
        );
    });
}

function parametros(filtro: FiltroGuiaOdonto, usuario?: Usuario): object {
  const dia = new Date();
  const textos = {
    name: usuario?.nome,
    email: usuario?.email,
    client_id: usuario?.cpf,
    cpf: usuario?.cpf,
    journey: 'guia_odonto_appcx',
    employee_id: '1',
    store_id: 'guia_odontocx',
    transaction_id: `GOA-${Math.random() * 99}${dia.getFullYear()}${dia.getMonth() + 1}${dia.getDate()}`,
    param_desc_tipo_estabelecimento: filtro.tiposEstabelecimento,
    param_local_atendimento: filtro.endereco,
    param_nome_plano: filtro.plano?.nomeComercial,
    param_cod_plano: filtro.codigoPlano,
    param_nome_plano_ans: filtro.plano?.nomeProdutoANS,
    param_cod_plano_ans: filtro.plano?.codigoProdutoANS,
    param_desc_especialidade: filtro.especialidade,
    param_cod_especialidade: filtro.codigoAreaAtuacao,
    param_nome_prestador: filtro.nomePrestador,
    param_cpf_cnpj_prestador: filtro.cnpj,
    param_cro_prestador: filtro.cro,
  };
  return {
    ...Object.fromEntries(
      Object.entries(textos).map(([nome, valor]) => [nome, String(valor ?? '')]),
    ),
    param_cod_prestador: null,
    param_distancia: null,
  };
}
