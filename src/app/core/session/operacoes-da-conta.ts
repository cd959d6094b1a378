import { inject } from '@angular/core';
import { type Observable, map, tap } from 'rxjs';

import { caminhos } from '#core/config/caminhos';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';
import type { CadastroResponsavel } from '#core/models/cadastro-responsavel';
import type { ConfirmacaoResponsavel } from '#core/models/confirmacao-responsavel';
import type { TrocaSenha } from '#core/models/troca-senha';
import { digitosCpf } from '#core/text/cpf';
import { hoje, lerDia } from '#core/text/dia';
import type {
  Canal,
  ContatosCadastrados,
  ContatosRecuperacao,
  EnvioSenhaTemporaria,
  PerguntaRecuperacao,
  QuestionarioAceito,
  RespostaRecuperacao,
  SenhaNovaRecuperacao,
  TipoCredencial,
  UsuarioEncontrado,
} from './conta';

const MAIORIDADE = 18;

/**
 * The requests that find, create, recover and change an account. Data that identify a person are sent in the
 * body, never in a URL.
 */
export abstract class OperacoesDaConta {
  protected readonly api = inject(ApiService);

  private reenviarCadastro = false;
  private codigoConfirmacao = '';

  firstAccess(cpf: string): Observable<ApiResponse<UsuarioEncontrado>> {
    return this.api.consultar(caminhos.primeiroAcesso, { cpf: digitosCpf(cpf) });
  }

  /** With `aoDigitar` the request runs while the member goes on typing: no loading sign and no error window. */
  buscarUsuario(
    cpf: string | null,
    crm: string | null,
    matricula: string | null,
    tipoCredencial: TipoCredencial,
    aoDigitar = false,
  ): Observable<ApiResponse<UsuarioEncontrado>> {
    const body = { cpf: digitosCpf(cpf) || null, crm, matricula, tipoCredencial };
    return this.api.consultar(caminhos.buscarUsuario, body, {
      headers: semAvisos(aoDigitar, aoDigitar),
    });
  }

  buscarUsuarioDezeviz(cpf: string, tipoCredencial: 1): Observable<ApiResponse<UsuarioEncontrado>> {
    return this.buscarUsuario(cpf, null, null, tipoCredencial);
  }

  /** Whether a person is of age, and can sign up without a guardian. */
  idadeValida(dataNascimento: string | Date): boolean {
    const nascimento = lerDia(dataNascimento);
    if (!nascimento) return false;
    return Number(nascimento.slice(0, 4)) + MAIORIDADE + nascimento.slice(4) <= hoje();
  }

  /** Whether the member continues a sign-up that was begun earlier, so that its code must be sent again. */
  setReenviarCadastro(reenviar: boolean): void {
    this.reenviarCadastro = reenviar;
  }

  getReenviarCadastro(): boolean {
    return this.reenviarCadastro;
  }

  enviarSenhaTemp(envio: EnvioSenhaTemporaria): Resposta<UsuarioEncontrado> {
    return this.api.enviar(caminhos.senhaTemporaria, { ...envio, cpf: digitosCpf(envio.cpf) });
  }

  /**
   * Checks a code while it is being typed, without the error window: the page shows the error at the field. An
   * accepted code is kept for the page where the member chooses the password.
   */
  validaSenhaTemporaria(
    cpf: string,
    senhaTemporaria: string,
    tipoContato?: string,
  ): Resposta<string> {
    const body = { cpf: digitosCpf(cpf), senhaTemporaria, tipoContato };
    return this.api.emSilencio.enviar<string | null>(caminhos.validarSenhaTemporaria, body).pipe(
      tap(({ hasNotifications, data }) => {
        if (!hasNotifications) this.codigoConfirmacao = data || senhaTemporaria;
      }),
    );
  }

  getCodigoConfirmacao(): string {
    return this.codigoConfirmacao;
  }

  /** Gives an empty record when nobody is registered under that CPF. */
  validarResponsavelLegal(cpfResponsavel: string): Observable<Partial<CadastroResponsavel>> {
    return this.api
      .consultar<Partial<CadastroResponsavel> | null>(caminhos.buscarResponsavelLegal, {
        cpfResponsavel,
      })
      .pipe(map((resposta) => exigirResposta(resposta) ?? {}));
  }

  confirmarCadastroResponsavelLegal(
    cadastro: CadastroResponsavel,
  ): Resposta<{ mensagem: string; emailResponsavelMascarado: string }> {
    return this.api.enviar(caminhos.responsavelLegal, cadastro);
  }

  /**
   * Checks the guardian's code while it is being typed, without the error window: the page shows the error at
   * the field.
   */
  validarCodigoResponsavel(confirmacao: ConfirmacaoResponsavel): Resposta<unknown> {
    return this.api.emSilencio.enviar(caminhos.validarCodigoResponsavel, confirmacao);
  }

  recoverPassword(cpf: string): Resposta<UsuarioEncontrado> {
    return this.api.enviar(caminhos.recuperarSenha, { cpf: digitosCpf(cpf), canal: 'email' });
  }

  recoverPasswordSms(cpf: string): Resposta<UsuarioEncontrado> {
    return this.api.enviar(caminhos.recuperarSenha, { cpf: digitosCpf(cpf), canal: 'sms' });
  }

  getDataRecoverPassword(cpf: string): Resposta<ContatosRecuperacao> {
    return this.api.consultar(caminhos.contatosRecuperarSenha, { cpf: digitosCpf(cpf) });
  }

  buscarListaEmailTelefoneCadastro(cpf: string): Observable<ContatosCadastrados> {
    return this.api
      .consultar<ContatosCadastrados | null>(caminhos.contatosCadastrados, { cpf: digitosCpf(cpf) })
      .pipe(map((resposta) => exigirResposta(resposta) ?? {}));
  }

  /** If `codigo` is "00", the contact belongs to the member, and a code was sent to it. */
  validarEmailTelefoneCadastrado(
    cpf: string,
    contato: string,
    tipo: 'email' | 'phone',
  ): Observable<{ codigo?: string }> {
    return this.api
      .enviar<{ codigo: string } | null>(caminhos.validarContatoCadastrado, {
        cpf: digitosCpf(cpf),
        contato,
        tipo,
      })
      .pipe(map((resposta) => exigirResposta(resposta) ?? {}));
  }

  postRecuperarSenhaDezeviz(pedido: { cpf: string; canal: Canal }): Resposta<unknown> {
    return this.api.enviar(caminhos.recuperarSenhaDezeviz, pedido);
  }

  /** If the code is accepted, `data` is another code, which the request for the new password needs. */
  getConfirmarRecuperarSenhaDezeviz(pedido: {
    cpf: string;
    canal: Canal;
    codigo: string;
  }): Resposta<string> {
    return this.api.enviar(caminhos.validarCodigoRecuperarSenhaDezeviz, pedido);
  }

  postConfirmarRecuperarSenhaDezeviz(senha: SenhaNovaRecuperacao): Resposta<unknown> {
    return this.api.enviar(caminhos.confirmarRecuperarSenhaDezeviz, senha);
  }

  getQuestionarioRecuperarSenhaDezeviz(
    cpf: string,
    hideError = false,
  ): Resposta<PerguntaRecuperacao[]> {
    return this.api.consultar(
      caminhos.questionarioRecuperarSenha,
      { cpf },
      { headers: semAvisos(false, hideError) },
    );
  }

  postQuestionarioRecuperarSenhaDezeviz(
    cpf: string,
    respostas: RespostaRecuperacao[],
    hideError = false,
  ): Resposta<QuestionarioAceito> {
    return this.api.enviar(
      caminhos.respostasRecuperarSenha,
      { cpf, respostas },
      { headers: semAvisos(false, hideError) },
    );
  }

  putSenhaRecuperarSenhaDezeviz(senha: SenhaNovaRecuperacao, hideError = false): Resposta<unknown> {
    return this.api.mudar(caminhos.senhaRecuperarSenha, senha, {
      headers: semAvisos(false, hideError),
    });
  }

  changePassword(troca: TrocaSenha, hideError: 'true' | 'false' = 'false'): Resposta<unknown> {
    return this.api
      .mudar<unknown>(caminhos.alterarSenha, troca, { headers: { hideError } })
      .pipe(aceitarComAviso());
  }

  /** Whether the member has ever opened the wellness area. */
  verificarAcessoBemEstar(): Observable<ApiResponse<boolean>> {
    return this.api.emSilencio.ler(caminhos.acessoBemEstar);
  }

  /** The URL of the digital broker for a category of products. */
  getUrlCorretoraDigital(categoria: string): Observable<ApiResponse<string>> {
    return this.api.ler(`${caminhos.corretora}/${segmentos(categoria)}`);
  }

  getUrlCorretoraDigitalMap(produto: string, origem: string): Observable<ApiResponse<string>> {
    return this.api.ler(`${caminhos.corretora}/${segmentos(produto)}`, {
      params: { origem },
    });
  }

  /** If the answer isn't empty, the app can log the member in to the pension consulting platform. */
  autenticarNaTiSaude(): Resposta<string | unknown[]> {
    return this.api.ler(caminhos.consultoriaPrevidencia);
  }

  /** Clears what is only kept between the steps of a sign-up or recovery. */
  protected esquecerCadastro(): void {
    this.reenviarCadastro = false;
    this.codigoConfirmacao = '';
  }
}
