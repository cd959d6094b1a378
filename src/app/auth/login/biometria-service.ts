import { Service, inject } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import type { ErroDispositivo } from '#core/config/erro-dispositivo';
import { tentar } from '#core/config/plugin';
import { ImpressaoDigitalService } from '#core/device/impressao-digital-service';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { EscritaRecusada, motivoDaFalha, recusaComoResposta } from '#core/http/desfecho';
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
 * Log-in by fingerprint. The phone keeps a private key and the back end has the public one. The phone releases
 * the private key only after it has recognised its owner.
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

  /** Whether the phone can recognise fingerprints, and the tenant allows this log-in. */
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
   * Creates the key, and returns whether the back end has registered the phone. Returns undefined if the member
   * gives up, or if the phone can't keep the key from people who add their finger later.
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

    const resposta = await firstValueFrom(this.cadastrarBiometria(publica));
    const { data } = resposta;
    await this.armazenamento.set('BIOMETRIA', data);
    if (data) {
      void this.avisoService.mostrar('Biometria cadastrada com sucesso.');
      this.snackbarStore.rmSnackbarFromAllPages(
        this.snackbarStore.snackbars.autenticacaoBiometrica,
      );
    } else {
      const motivo = motivoDaFalha(new EscritaRecusada(resposta));
      void this.avisoService.mostrar(motivo || 'Erro no cadastro da biometria.', 5000, 'danger');
    }
    return data;
  }

  /**
   * The phone keeps one key, which belongs to the member who enrolled last. Look for the key itself too: a new
   * iPhone takes over the stored CPF from the old one, but not the key.
   */
  async chaveEhDoMembro(): Promise<boolean> {
    return (await this.foiOUltimo()) && this.seguro.temProtegido(SEGURO, 'private_key');
  }

  /** Removes the key of a member who gives up this log-in. Another member's key stays. */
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

  /** Logs in the member who enrolled last on this phone. */
  async loginBiometria(): Promise<void> {
    const privada = await this.seguro
      .getProtegido(SEGURO, 'private_key', pedido())
      .catch((erro: ErroDispositivo) => {
        // Android closes its prompt after one finger that it doesn't know, without a message.
        if (erro.motivo === 'recusado')
          this.naoReconhecida('Tente de novo ou entre com a sua senha.');
        return undefined;
      });
    if (privada === undefined) return;
    const credencial = privada && (await this.assinar(privada).catch(() => null));
    if (!credencial) {
      // The phone has deleted the key because a finger or face was added. Clear the setting: the page that the
      // message names would still show the log-in as set up.
      await this.armazenamento.set('BIOMETRIA', false);
      await this.modalService.showModalError(
        'Por favor, acesse o app e configure a sua biometria na tela de privacidade.',
        'Biometria ainda sem acesso',
      );
      return;
    }
    const { cpf, token } = credencial;
    const login = this.authService.loginComBiometria(cpf, token).pipe(recusaComoResposta());
    // The general error window has already reported a failure.
    const resposta = await firstValueFrom(login).catch(() => null);
    if (!resposta) return;
    if (resposta.data?.token) {
      const { alterarSenha } = resposta.data;
      await this.navegacaoService.abrirComoRaiz(alterarSenha ? '/trocar-senha' : '/');
    } else {
      await this.armazenamento.set('BIOMETRIA', false);
      // If the phone's clock is wrong, the token may have expired when it arrives. The back end's reason
      // doesn't say so.
      this.naoReconhecida('Confira a data e a hora do celular ou entre com a sua senha.');
    }
  }

  /** Whether the logged-in member is the one who enrolled last. */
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
