import { Service, inject } from '@angular/core';
import { Validators } from '@angular/forms';
import { firstValueFrom } from 'rxjs';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { aceitarComAviso, desfechoDesconhecido, motivoDaFalha } from '#core/http/desfecho';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { AuthService } from '#core/session/auth-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { BiometriaFacialDezevizStoreService } from '../../auth/biometrics/biometria-facial-dezeviz-store-service';
import { BiometriaFacialService } from '../../auth/biometrics/biometria-facial-service';

const SERAO_EXCLUIDOS = 'Ao confirmar essa ação seus dados de biometria facial serão excluídos.';

/** Registers the member's face, and deletes it, on request of the pages of the account. */
@Service()
export class BiometriaFacialDaContaService {
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly biometriaFacialService = inject(BiometriaFacialService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly store = inject(BiometriaFacialDezevizStoreService);

  /**
   * Opens the registration of the face, if the member wants it and is allowed to. It ends at `rota`. Fails with
   * `ToqueDeixado` if the member has left the page before it could open.
   */
  async habilitar(rota: readonly string[]): Promise<void> {
    this.comecar('privacidade');
    const pode = await aindaAqui(this.podeCadastrar());
    if (pode === undefined) {
      void this.avisoService.mostrar(
        'Não foi possível iniciar o cadastro agora. Tente novamente.',
        5000,
        'danger',
      );
    } else if (!pode) {
      const modal = await this.modalService.presentModal({
        title: 'Parece que você excluiu seu registro de biometria facial recentemente.',
        description: 'Aguarde 24 horas e tente novamente.',
        showCloseButton: false,
        actions: [{ label: 'Voltar', type: 'dismiss', fill: 'outline' }],
      });
      await modal.onDidDismiss();
    } else if (
      await this.confirmar(
        'Tem certeza que deseja habilitar a biometria facial?',
        'Para habilitar a biometria facial você precisa atualizar seus dados de biometria.',
        'Cadastrar',
      )
    ) {
      this.comecar('Privacidade');
      await this.navegacaoService.avancar('/biometria-facial-seguros/onboarding', {
        state: { rota: JSON.stringify(rota), nomeFuncionalidade: 'Voltar para privacidade' },
      });
    }
  }

  /**
   * Deletes the registered face after asking for the password, which may be older than the rules for new
   * passwords. Returns false if the face is still registered.
   */
  async desabilitar(): Promise<boolean> {
    this.comecar('privacidade');
    const quer = await this.confirmar(
      'Tem certeza que deseja desativar a biometria facial?',
      SERAO_EXCLUIDOS,
      'Próximo',
    );
    const senha = quer && (await this.pedirSenha());
    return !!senha && this.excluir(senha);
  }

  /** Undefined if the back end doesn't answer. */
  private async podeCadastrar(): Promise<boolean | undefined> {
    try {
      const { data } = await firstValueFrom(
        this.biometriaFacialService.podeCadastrarBiometriaFacial(),
      );
      return data ? !!data.podeRealizarCadastroBiometrico : undefined;
    } catch (erro) {
      console.warn(erro);
      return undefined;
    }
  }

  private confirmar(title: string, description: string, label: string): Promise<boolean> {
    return perguntar(this.modalService, {
      title,
      description,
      nao: 'Voltar',
      sim: { label, color: 'primary' },
    });
  }

  private async pedirSenha(): Promise<string | undefined> {
    const modal = await this.modalService.presentModal({
      title: 'Precisamos confirmar a sua senha',
      description: SERAO_EXCLUIDOS,
      inputs: [
        { label: 'Senha', name: 'senha', type: 'password', validators: [Validators.required] },
      ],
      actions: [{ label: 'Excluir', type: 'submit', color: 'danger' }],
    });
    return (await modal.onDidDismiss<{ senha: string }>()).data?.senha;
  }

  private async excluir(senha: string): Promise<boolean> {
    const espera = this.avisoService.manter('Excluindo a sua biometria facial…');
    const [excluida, motivo] = await this.fimDeSessao.nestaSessao(this.pedirExclusao(senha));
    void espera.then((aviso) => aviso.dismiss());
    if (excluida) void this.avisoService.mostrar('Biometria facial desativada com sucesso!');
    else void this.avisoService.mostrar(motivo, 5000, 'danger');
    return excluida;
  }

  /** Returns whether the face was deleted, and the message for a failure. */
  private async pedirExclusao(senha: string): Promise<[boolean, string]> {
    try {
      const evento = await this.authService.obterInformacaoDispositivo('Privacidade');
      const { mensagem, hasNotifications } = await firstValueFrom(
        this.biometriaFacialService
          .deleteCadastro({ senha, evento }, true)
          // A refusal may contain an empty record: only `true` means that the face was deleted.
          .pipe(aceitarComAviso((excluida) => excluida === true)),
      );
      return [
        mensagem !== 'Senha incorreta' && !hasNotifications,
        mensagem || 'Não foi possível excluir a biometria facial.',
      ];
    } catch (erro) {
      console.warn(erro);
      // If the connection was lost, the face may have been deleted all the same: ask the back end.
      const temRosto = desfechoDesconhecido(erro)
        ? await dadosOuNada(this.biometriaFacialService.getStatus(...SEM_AVISOS))
        : true;
      return [
        temRosto === false,
        motivoDaFalha(erro) ||
          'Não foi possível excluir a biometria facial. Confira a senha e a conexão e tente novamente.',
      ];
    }
  }

  private comecar(funcionalidade: string): void {
    this.store.setDadosBiometricosState('biometria', { funcionalidade, photo: '', keys: [] });
  }
}
