import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, map } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { AvaliacaoService } from '#core/cms/avaliacao-service';
import { ehFaculdade, ehSeguradora, environment } from '#core/config/environment';
import { recurso, semEsperarDemais, valorDe } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { areasDoMembro } from '#core/member/areas-do-membro';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import type { ConfiguracaoAvaliacaoApp } from '#core/models/avaliacao-app';
import type { Secao } from '#core/models/secao';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { comoAntes } from '#core/session/como-antes';
import { SaudeSeguradoraAtendimentoRemotoService } from '../../../teleconsultation/saude-seguradora-atendimento-remoto-service';
import { InstitucionalService } from '../../pages/institucional-service';
import { podeBemEstar, temBemEstar } from '../tem-bem-estar';

const SEM_EDICAO = ['vestrapradelo', 'vestraostrel', 'vestraludra'];
const COM_EXCLUSAO = ['dezeviz', 'odonto', 'singular', 'qelto', 'vestratovena'];

const { SEGURO_SAUDE, ODONTO, RAMOS_ELEMENTARES, PREVIDENCIA, PROFISSIONAL } = AreaInternaApp;

/**
 * Which entries the settings show for this member. Each answer of the back end decides on some entries. Until
 * it arrives, they are as on the last visit: an entry that appeared later would move the others while the
 * member is about to tap.
 */
@Injectable()
export class PerfilDoMembro {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly avaliacaoService = inject(AvaliacaoService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly institucionalService = inject(InstitucionalService);
  private readonly remotoService = inject(SaudeSeguradoraAtendimentoRemotoService);

  private readonly semPlano = inject(FalhaDaSelecao).semPlano;
  private readonly atual = toSignal(inject(AuthService).currentUser);
  readonly usuario = computed(() => this.atual()?.usuario);
  readonly podeBemEstar = computed(() => podeBemEstar(this.usuario()));
  readonly exibirBemEstar = temBemEstar();
  /** Insurers have no person to select, and `getState` would ask the member to choose one. */
  private readonly selecao = toSignal(
    ehSeguradora() ? EMPTY : inject(SelecaoBeneficiarioStoreService).getState(),
  );

  private readonly areas = areasDoMembro();
  readonly isProfessional = computed(() => this.tem(PROFISSIONAL));
  readonly exibirDadosCadastrais = comoAntes<boolean | undefined>(
    'PERFIL_CADASTRO',
    undefined,
    () => this.areas() && this.tem(SEGURO_SAUDE, ODONTO, RAMOS_ELEMENTARES, PREVIDENCIA),
  );

  private readonly doProfissional = recurso({
    params: () => this.isProfessional() || undefined,
    stream: () => this.areaSecaoService.obterSecoesPerfil(PROFISSIONAL),
  });
  private readonly doPlano = recurso({
    params: () => this.selecao()?.beneficiarioSelecionado?.numeroCarteira || undefined,
    stream: ({ params: carteira }) => this.areaSecaoService.obterSecoesPerfil(undefined, carteira),
  });
  readonly secoesProfissional = computed(() => valorDe(this.doProfissional) ?? []);
  private readonly secoesDoPlano = comoAntes<Secao[] | undefined>('PERFIL_SECOES', undefined, () =>
    valorDe(this.doPlano),
  );
  readonly secoesSingular = computed(() => this.secoesDoPlano() ?? []);

  readonly exibirCartaoVirtual = comoAntes(
    'PERFIL_CARTAO',
    false,
    () =>
      this.areas() &&
      this.tem(SEGURO_SAUDE, ODONTO) &&
      !this.secoesSingular().some(
        ({ idFuncionalidade }) => idFuncionalidade === TipoFuncionalidade.CartaoVirtual,
      ),
  );
  private readonly clienteHospitalar = recurso({
    params: () => this.tem(SEGURO_SAUDE) || undefined,
    stream: () => dadosSeHouver(this.remotoService.verificarClienteHospitalar()).pipe(map(Boolean)),
  });
  readonly exibirAvaliacaoSaude = comoAntes('PERFIL_AVALIACAO_SAUDE', false, () => {
    const hospitalar = valorDe(this.clienteHospitalar);
    return hospitalar === undefined ? undefined : !hospitalar;
  });

  private readonly institucional = recurso({
    stream: () => dadosSeHouver(this.institucionalService.get()).pipe(map(Boolean)),
  });
  readonly temInstitucional = comoAntes<boolean | undefined>(
    'PERFIL_INSTITUCIONAL',
    undefined,
    () => valorDe(this.institucional),
  );

  private readonly avaliacao = recurso({
    stream: () => dadosSeHouver(this.avaliacaoService.getConfiguracaoAvaliacao()),
  });
  /** The settings for rating the app; null if members can't rate it now. */
  readonly configuracaoAvaliacao = comoAntes<ConfiguracaoAvaliacaoApp | null | undefined>(
    'PERFIL_AVALIACAO',
    undefined,
    () => {
      const configuracao = valorDe(this.avaliacao);
      return configuracao && (configuracao.avaliacaoHabilitada ? configuracao : null);
    },
  );
  /**
   * On the first visit nothing is known from an earlier one: wait until all these entries are known, so that
   * none moves the others.
   */
  readonly sabeOQueOferecer = semEsperarDemais(() => {
    const daLinha = ehSeguradora() ? this.exibirDadosCadastrais() : this.secoesDoPlano();
    const lembrados = [daLinha, this.temInstitucional(), this.configuracaoAvaliacao()];
    if (lembrados.every((um) => um !== undefined)) return true;
    const pedido = ehSeguradora()
      ? daLinha !== undefined
      : this.semPlano() || ehFaculdade() || this.doPlano.status() !== 'idle';
    const pedidos = [this.doPlano, this.clienteHospitalar, this.institucional, this.avaliacao];
    return pedido && !pedidos.some((um) => um.status() === 'loading');
  });

  private readonly chaves = recurso({
    stream: () => this.configuracaoService.obterConfiguracaoApp().pipe(map(({ data }) => data)),
  });
  readonly exibirEditarPerfil = computed(
    () => !SEM_EDICAO.includes(environment.tenant) && this.ligada('editarPerfil'),
  );
  readonly exibirAlterarSenha = computed(() => this.ligada('alterarSenha'));
  readonly exibirAlterarBeneficiario = computed(
    () => !!this.selecao()?.permitirTroca && this.ligada('trocarCartao'),
  );
  readonly permiteDelecaoConta = COM_EXCLUSAO.includes(environment.tenant);

  /** Call this after the member has rated the app. */
  recarregarAvaliacao(): void {
    this.avaliacao.reload();
  }

  private tem(...procuradas: number[]): boolean {
    return !!this.areas()?.some((area) => procuradas.includes(area));
  }

  /** A setting that is missing in the answer counts as switched on. */
  private ligada(chave: string): boolean {
    const item = valorDe(this.chaves)?.find((item) => item.chave === chave);
    return !item || item.valor === 'true';
  }
}
