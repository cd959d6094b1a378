import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { CpfPipe } from '#core/text/cpf-pipe';
import { StringUtils } from '#core/text/string-utils';
import { ListDezevizComponent } from '#ui/controls/list-dezeviz/list-dezeviz-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { IconeAcessoComponent } from '#ui/display/icone-acesso/icone-acesso-component';
import { PoliticasService } from '../politicas/politicas-service';
import { AcoesDoPerfil } from './acoes-do-perfil';
import { ContaService } from './conta-service';
import { contadorDePassos } from './contador-de-passos';
import { IdentidadeComponent } from './identidade-component';
import { PerfilDoMembro } from './perfil-do-membro';

/** The settings of cooperatives and the college: who the member is, and titled sections. */
@Component({
  selector: 'app-perfil-padrao',
  imports: [
    CarregandoComponent,
    CpfPipe,
    IconeAcessoComponent,
    IdentidadeComponent,
    ListDezevizComponent,
    NgTemplateOutlet,
  ],
  templateUrl: './perfil-padrao-component.html',
  styleUrl: './perfil-padrao-component.scss',
  host: { class: 'ui-stack' },
})
export class PerfilPadraoComponent {
  private readonly selecao = inject(SelecaoBeneficiarioStoreService);
  protected readonly acoes = inject(AcoesDoPerfil);
  protected readonly conta = inject(ContaService);
  protected readonly perfil = inject(PerfilDoMembro);
  protected readonly politicas = inject(PoliticasService);

  protected readonly nomeTenant = environment.nomeTenant;
  protected readonly nome = computed(() => StringUtils.toTitleCase(this.perfil.usuario()?.nome));
  protected readonly contadorPassosAuto = contadorDePassos();
  protected readonly comServicos = computed(
    () =>
      this.perfil.secoesSingular().length > 0 ||
      this.perfil.exibirCartaoVirtual() ||
      this.perfil.exibirAvaliacaoSaude(),
  );
  /** Whether the privacy page has more to show than the policies. */
  protected readonly comPrivacidade = computed(
    () => this.perfil.podeBemEstar() || this.perfil.isProfessional(),
  );
  protected readonly botoes = computed(() =>
    [
      this.perfil.exibirEditarPerfil() && {
        // Members of cooperatives can only change their postal address.
        texto: 'Editar endereço',
        icone: 'fal fa-pen',
        acao: () => this.acoes.abrir('/orbel/dados-cadastrais-endereco'),
      },
      this.perfil.exibirAlterarSenha() && {
        texto: 'Alterar senha',
        icone: 'fal fa-key',
        acao: () => this.acoes.abrir('/orbel/alterar-senha'),
      },
      this.perfil.exibirAlterarBeneficiario() && {
        texto: 'Trocar beneficiário',
        icone: 'fal fa-users',
        acao: () => void this.selecao.abrirSelecao(),
      },
      this.perfil.permiteDelecaoConta && {
        texto: 'Excluir conta',
        icone: 'fal fa-user-slash error',
        acao: () => void this.conta.onClickExcluirConta(),
      },
    ].filter((botao) => !!botao),
  );
}
