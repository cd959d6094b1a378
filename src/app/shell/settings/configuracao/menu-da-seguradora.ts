import { type Signal, computed, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { ListDezevizComponent } from '#ui/controls/list-dezeviz/list-dezeviz-component';
import type { ListDezevizItem } from '#ui/controls/list-dezeviz/list-dezeviz-item';
import { PoliticasService } from '../politicas/politicas-service';
import { AcoesDoPerfil } from './acoes-do-perfil';
import { ContaService } from './conta-service';
import { LimpezaDeCache } from './limpeza-de-cache';
import { PerfilDoMembro } from './perfil-do-membro';

/** The settings of an insurer's member, in the groups in which they are shown. */
export function menuDaSeguradora(): Signal<ListDezevizItem[][]> {
  const acoes = inject(AcoesDoPerfil);
  const conta = inject(ContaService);
  const limpeza = inject(LimpezaDeCache);
  const perfil = inject(PerfilDoMembro);
  const politicas = inject(PoliticasService);

  const listPerfil = () => [
    perfil.usuario() && {
      id: 'dados-pessoais',
      title: 'Dados pessoais',
      icon: 'fal fa-user',
      eventLoggerClick: 'clique_perfil_dados_pessoais_SV',
      click: () => acoes.abrir('/orbel/dados-pessoais', { usuario: perfil.usuario() }),
    },
    perfil.exibirDadosCadastrais() && {
      id: 'contato',
      title: 'Dados de contato',
      icon: 'fal fa-phone',
      eventLoggerClick: 'clique_perfil_contato_SV',
      click: () => acoes.abrir('/orbel/dados-cadastrais'),
    },
    {
      id: 'seguranca-conta',
      title: 'Segurança da conta',
      icon: 'fal fa-shield',
      eventLoggerClick: 'clique_perfil_seguranca_conta_SV',
      click: () => acoes.abrir('/orbel/seguranca-conta'),
    },
  ];

  const listPrivacidade = () => [
    {
      id: 'dados-visiveis',
      title: 'Privacidade',
      icon: 'fal fa-eye',
      click: () => acoes.abrir('/orbel/privacidade'),
    },
    perfil.podeBemEstar() && {
      id: 'privacidade',
      title: 'Política de Privacidade',
      icon: 'fal fa-lock-alt',
      eventLoggerClick: 'clique_perfil_politica_privacidade_SV',
      click: () => politicas.abrirPolitica(),
    },
    {
      id: 'termos-uso',
      title: 'Termos de Uso',
      icon: 'fal fa-file-lines',
      eventLoggerClick: 'clique_perfil_termo_uso_SV',
      click: () => politicas.abrirTermoConsentimento(),
    },
    {
      id: 'exclusao-dados',
      title: 'Exclusão de dados',
      icon: 'fal fa-user-slash error',
      eventLoggerClick: 'clique_perfil_exclusao_dados_SV',
      disabled: conta.saindo(),
      click: () => conta.onClickExcluirConta(),
    },
  ];

  const listServicos = () => [
    perfil.exibirCartaoVirtual() && {
      id: 'meu-cartao',
      title: 'Meu Cartão',
      icon: 'fal fa-id-card',
      eventLoggerClick: 'clique_perfil_meu_cartao_SV',
      click: () => acoes.abrirCartao(),
    },
    environment.tenant === 'dezeviz' && {
      id: 'calendario-vacinacao',
      title: 'Calendário nacional de vacinação',
      icon: 'fal fa-syringe',
      eventLoggerClick: 'clique_perfil_calendario_vacinacao_SV',
      click: () => acoes.abrirCalendarioNacionalVacinacao(),
    },
    perfil.exibirAvaliacaoSaude() && {
      id: 'avaliacao-saude',
      title: 'Avaliação de Saúde',
      icon: 'fal fa-heartbeat',
      eventLoggerClick: 'clique_perfil_avaliacao_saude_SV',
      click: () => acoes.onOpenAvaliacaoSaude(),
    },
  ];

  const listAtendimento = () => [
    {
      id: 'fale-conosco',
      title: 'Fale Conosco',
      icon: 'fal fa-phone',
      eventLoggerClick: 'clique_perfil_fale_conosco_SV',
      click: () => acoes.abrir('/sac'),
    },
    {
      id: 'glossario',
      title: 'Glossário',
      icon: 'fal fa-book',
      eventLoggerClick: 'clique_perfil_glossario_SV',
      click: () => acoes.abrir('/orbel/glossario'),
    },
    {
      id: 'perguntas-frequentes',
      title: 'Perguntas Frequentes',
      icon: 'fal fa-question-circle',
      eventLoggerClick: 'clique_perfil_perguntas_frequentes_SV',
      click: () => acoes.abrir('/home-ajuda'),
    },
    perfil.configuracaoAvaliacao() && {
      id: 'avaliar-app',
      title: 'Avalie o Ondara',
      icon: 'fal fa-star',
      eventLoggerClick: 'clique_perfil_avaliar_app_SV',
      click: () => acoes.abrirEnviarAvaliacao(),
    },
  ];

  const listOutros = () => [
    perfil.temInstitucional() && {
      id: 'institucional',
      title: 'Institucional',
      icon: 'fal fa-building',
      click: () => acoes.abrir('/orbel/institucional'),
    },
    {
      id: 'faculdade-vestra',
      title: 'Faculdade Vestra',
      icon: 'fal fa-book',
      eventLoggerClick: 'clique_perfil_faculdadeV_SV',
      click: () => acoes.abrir('/faculdadevestra/home'),
    },
    {
      id: 'limpar-cache',
      title: 'Limpar Cache',
      icon: 'fal fa-broom',
      text: limpeza.isLimparCacheHabilitado() ? undefined : 'Nada para limpar agora',
      eventLoggerClick: 'clique_perfil_limpar_cache_SV',
      disabled: !limpeza.isLimparCacheHabilitado(),
      click: () => limpeza.limparCache(),
    },
    {
      id: 'sair-app',
      title: conta.saindo() ? 'Saindo do aplicativo' : 'Sair do aplicativo',
      icon: 'fal fa-door-open error',
      eventLoggerClick: 'clique_perfil_sair_SV',
      disabled: conta.saindo(),
      click: () => conta.logout(),
    },
  ];

  return computed(() =>
    [listPerfil(), listPrivacidade(), listServicos(), listAtendimento(), listOutros()]
      .map((lista) => lista.filter((item) => !!item))
      .filter((lista) => lista.length)
      .map((lista) => ListDezevizComponent.ordenarLista<ListDezevizItem>(lista)),
  );
}
