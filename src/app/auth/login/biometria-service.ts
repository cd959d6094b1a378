import { Service, inject } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import type { ErroDispositivo } from '#core/config/erro-dispositivo';
import { tentar } from '#core/config/plugin';
import { ImpressaoDigitalService } from '#core/device/impressao-digital-service';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { recusaComoResposta } from '#core/http/desfecho';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import {
  ArmazenamentoSeguroService,
  type PedidoImpressaoDigital,
} from '#core/storage/armazenamento-seguro-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { assinarToken, gerarChave } from './chave-do-aparelho';

const SEGURO = 'auth_user';
const UMA_HORA = 3600;

/**
 * Log-in by fingerprint: the phone keeps a key, whose public half the back end knows, and hands it out
 * once it has recognised its owner.
 */
@Service()
export class BiometriaService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly api = inject(ApiService);
  private readonly impressaoDigital = inject(ImpressaoDigitalService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly seguro = inject(ArmazenamentoSeguroService);
  private readonly snackbarStore = inject(SnackbarStore);

  /** The phone can do it, and the tenant wants it. */
  async biometriaDisponivel(): Promise<boolean> {
    try {
      if (!(await this.impressaoDigital.disponivel())) return false;
      const { idTenant } = environment;
      const { data } = await firstValueFrom(
        this.configuracaoService.obterConfiguracaoApp(true, { idTenant }),
      );
      return !!data?.some(
        ({ chave, valor }) => chave === 'autenticacaoBiometrica' && valor === 'true',
      );
    } catch {
      return false;
    }
  }

  async estaAutenticado(): Promise<boolean> {
    try {
      await this.impressaoDigital.verificar(pedido());
      return true;
    } catch {
      return false;
    }
  }

  /**
   * Whether the back end has registered the phone; nothing when the member gives up before, or the phone
   * can't keep a key from whoever adds a finger later.
   */
  async habilitarBiometria(): Promise<boolean | undefined> {
    if (!(await this.consentiu()) || !(await this.estaAutenticado())) return undefined;
    const { privada, publica } = await gerarChave();
    if (!(await tentar(() => this.seguro.setProtegido(SEGURO, 'private_key', privada)))) {
      void this.avisoService.mostrar(
        'Este celular não protege o acesso por biometria. Continue entrando com a sua senha.',
        5000,
        'danger',
      );
      return undefined;
    }
    await this.seguro.set(SEGURO, 'cpf', this.authService.currentUserValue?.usuario.cpf ?? '');

    const { data } = await firstValueFrom(this.cadastrarBiometria(publica));
    await this.armazenamento.set('BIOMETRIA', data);
    if (data) {
      void this.avisoService.mostrar('Biometria cadastrada com sucesso.');
      this.snackbarStore.rmSnackbarFromAllPages(
        this.snackbarStore.snackbars.autenticacaoBiometrica,
      );
    } else {
      void this.avisoService.mostrar('Erro no cadastro da biometria.', 5000, 'danger');
    }
    return data;
  }

  /** The phone keeps one key: whoever enrolled last has it. To a new iPhone it doesn't move, though the CPF does. */
  async chaveEhDoMembro(): Promise<boolean> {
    return (await this.foiOUltimo()) && this.seguro.temProtegido(SEGURO, 'private_key');
  }

  /** For whoever gives it up. Somebody else's key stays. */
  async esquecerChave(): Promise<void> {
    await tentar(async () => {
      if (!(await this.foiOUltimo())) return;
      await this.seguro.remove(SEGURO, 'private_key');
      await this.seguro.remove(SEGURO, 'cpf');
    });
  }

  cadastrarBiometria(publicKey: string): Observable<ApiResponse<boolean>> {
    return this.api.enviar('Login/cadastrar-biometria', { publicKey });
  }

  obterStatusBiometria(): Observable<ApiResponse<boolean>> {
    return this.api.ler('Login/status-biometria', { headers: semAvisos(true, false) });
  }

  removerBiometria(): Observable<ApiResponse<boolean>> {
    return this.api.enviar('Login/remover-biometria', {});
  }

  /** Logs in whoever enrolled last on this phone. */
  async loginBiometria(): Promise<void> {
    const privada = await this.seguro
      .getProtegido(SEGURO, 'private_key', pedido())
      .catch((erro: ErroDispositivo) => {
        // Android closes its question after one touch that it doesn't know, and says nothing.
        if (erro.motivo === 'recusado')
          this.naoReconhecida('Tente de novo ou entre com a sua senha.');
        return undefined;
      });
    if (privada === undefined) return;
    const credencial = privada && (await this.assinar(privada).catch(() => null));
    if (!credencial) {
      // A new finger or face has taken the key away. The page named here would still show it as set up.
      await this.armazenamento.set('BIOMETRIA', false);
      await this.modalService.showModalError(
        'Por favor, acesse o app e configure a sua biometria na tela de privacidade.',
        'Biometria ainda sem acesso',
      );
      return;
    }
    const { cpf, token } = credencial;
    const login = this.authService.loginComBiometria(cpf, token).pipe(recusaComoResposta());
    // Of a failure the general error window has told.
    const resposta = await firstValueFrom(login).catch(() => null);
    if (!resposta) return;
    if (resposta.data?.token) {
      const { alterarSenha } = resposta.data;
      await this.navegacaoService.abrirComoRaiz(alterarSenha ? '/trocar-senha' : '/');
    } else {
      await this.armazenamento.set('BIOMETRIA', false);
      // By a wrong clock the token has run out when it arrives, of which the back end's reason says nothing.
      this.naoReconhecida('Confira a data e a hora do celular ou entre com a sua senha.');
    }
  }

  /** Whether the member is the one who enrolled last. */
  private async foiOUltimo(): Promise<boolean> {
    const cpf = await this.seguro.get(SEGURO, 'cpf');
    return !!cpf && cpf === this.authService.currentUserValue?.usuario.cpf;
  }

  private naoReconhecida(saida: string): void {
    void this.avisoService.mostrar(`Não reconhecemos a sua biometria. ${saida}`, 5000, 'danger');
  }

  private async assinar(privada: string): Promise<{ cpf: string; token: string }> {
    const cpf = await this.seguro.get(SEGURO, 'cpf');
    if (!cpf) throw new Error('Nenhuma biometria cadastrada neste aparelho');
    const agora = Math.floor(Date.now() / 1000);
    const token = await assinarToken(privada, {
      iss: 'Vestra',
      nbf: agora,
      iat: agora,
      exp: agora + UMA_HORA,
      aud: 'appAudience',
      unique_name: cpf,
    });
    return { cpf, token };
  }

  private consentiu(): Promise<boolean> {
    return perguntar(this.modalService, {
      imagerUrl: 'assets/img/exclamacao-circle.svg',
      title: 'Importante.',
      description:
        'Ao ativar a biometria, as biometrias cadastradas no aparelho terão acesso ao aplicativo',
      nao: 'Cancelar',
      sim: { label: 'Confirmar', color: 'primary' },
      fechaAoLado: false,
    });
  }
}

function pedido(): PedidoImpressaoDigital {
  return {
    titulo: environment.nomeTenant,
    descricao: 'Desbloqueie seu celular',
    botaoAlternativo: 'Use o PIN',
    botaoCancelar: 'Cancelar',
  };
}
