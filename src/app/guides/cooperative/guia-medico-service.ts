import { Service, type Signal, computed, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { secoesDaArea } from '#core/cms/secoes-da-area';
import { ApiService } from '#core/http/api-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import { opcional } from '#core/http/nova-tentativa';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { type ConfiguracaoGuiaMedico, lerConfiguracaoDoGuia } from './configuracao-guia-medico';
import { GuiaMedicoAzureSearchService } from './guia-medico-azure-search-service';
import type { EspecialidadeGuiaMedico, QualificacaoGuiaMedico } from './guia-medico-models';

/** What every page of the guide needs: its switches, its specialties and its qualifications. */
@Service()
export class GuiaMedicoService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly busca = inject(GuiaMedicoAzureSearchService);
  private readonly api = inject(ApiService);
  private especialidades?: EspecialidadeGuiaMedico[];
  private qualificacoes?: QualificacaoGuiaMedico[];

  constructor() {
    aoEncerrarSessao(() => (this.especialidades = this.qualificacoes = undefined));
  }

  /** Never fails: if the CMS section is missing, the defaults apply. */
  async obterConfiguracao(): Promise<ConfiguracaoGuiaMedico> {
    return configuracaoEntre((await this.areaSecaoService.obterSecoes())?.data);
  }

  /**
   * All specialties, loaded only once. With `urgencia`, only those for urgent care (true) or for other care
   * (false).
   */
  async getEspecialidades(urgencia?: boolean): Promise<EspecialidadeGuiaMedico[]> {
    if (!this.especialidades) {
      const { habilitarDadosOnline, habilitarDadosBrasil } = await this.obterConfiguracao();
      const { value } = await firstValueFrom(
        this.busca.obterEspecialidadesDisponiveis(habilitarDadosOnline, habilitarDadosBrasil),
      );
      this.especialidades = value ?? [];
    }
    return this.especialidades.filter(
      ({ urgenciaEmergencia }) => urgencia === undefined || urgencia === !!urgenciaEmergencia,
    );
  }

  /** Loaded only once. */
  async obterQualificacoes(): Promise<QualificacaoGuiaMedico[]> {
    if (!this.qualificacoes) {
      const { nacional } = await this.obterConfiguracao();
      const caminho = nacional ? 'GuiaMedico/qualificacoes-online' : 'cms/qualificacoes';
      this.qualificacoes = exigirLista(
        await firstValueFrom(this.api.emSilencio.ler<QualificacaoGuiaMedico[] | null>(caminho)),
      );
    }
    return this.qualificacoes;
  }
}

/** For a field of a page. Undefined until the CMS sections are loaded. */
export function configuracaoDoGuia(): Signal<ConfiguracaoGuiaMedico | undefined> {
  const secoes = secoesDaArea();
  return computed(() => (secoes() === undefined ? undefined : configuracaoEntre(secoes())));
}

function configuracaoEntre(secoes: Secao[] | null | undefined): ConfiguracaoGuiaMedico {
  const secao = secoes?.find(
    ({ idFuncionalidade, tipoFuncionalidade }) =>
      (idFuncionalidade ?? tipoFuncionalidade) === TipoFuncionalidade.GuiaMedico,
  );
  return lerConfiguracaoDoGuia(secao?.configuracao);
}

/**
 * For a field of a page. Undefined until the qualifications are loaded. If that fails, providers have no
 * badges.
 */
export function qualificacoesDoGuia(): Signal<QualificacaoGuiaMedico[] | undefined> {
  const service = inject(GuiaMedicoService);
  return opcional(() => service.obterQualificacoes(), []);
}
