import { Component, type OnInit, computed, inject, input, signal, viewChild } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { Router } from '@angular/router';
import { type Observable, map } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import type { Resposta } from '#core/http/api-service';
import { aoReabrir } from '#core/navigation/ao-voltar';
import { confirmarSaida } from '#core/navigation/confirmar-saida';
import { ModalService } from '#core/overlays/modal-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import type { Canal } from '#core/session/conta';
import { StringUtils } from '#core/text/string-utils';
import { textoDeHtml } from '#core/text/texto-de-html';
import type { NumeroDeTelefone } from '#ui/controls/custom-input-seguros-telefone/numero-de-telefone';
import { DezevizButtonComponent } from '#ui/controls/dezeviz-button/dezeviz-button-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { FiguraDeContaComponent } from '../../shared/figura-de-conta/figura-de-conta-component';
import { FormularioDeConta } from '../../shared/formulario-de-conta';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { vemDeOutraPagina } from '../../shared/vem-de-outra-pagina';
import { ConferenciaDeCodigoComponent } from './conferencia-de-codigo-component';
import { ContagemDeReenvio } from './contagem-de-reenvio';
import { EnvioDeCodigo } from './envio-de-codigo';

const NAO_ENVIADO = 'Não foi possível enviar o código. Peça um novo assim que a contagem terminar.';
const SEM_CONTATO = 'Não há no seu cadastro um contato para receber o código.';

/**
 * Sends a code to the member and asks for it. In a first access, or for a contact that was just confirmed, the
 * page before has already sent the code.
 */
@Component({
  selector: 'app-insere-senhatemp-dezeviz',
  imports: [
    ConferenciaDeCodigoComponent,
    DezevizButtonComponent,
    FiguraDeContaComponent,
    PaginaDeContaComponent,
  ],
  templateUrl: './insere-senhatemp-dezeviz-page.html',
  // Keep a phone number in one line.
  styles: 'p > strong { display: inline-block; max-width: 100% }',
})
export class InsereSenhatempDezevizPage extends FormularioDeConta implements OnInit {
  private readonly modalService = inject(ModalService);
  private readonly router = inject(Router);
  private readonly toastDezevizService = inject(ToastDezevizService);

  readonly tipoContato = input<Canal>('email');
  readonly primeiroAcesso = input<unknown>();
  readonly cadastroSincronizadoDezeviz = input<unknown>();
  /** The e-mail address that the code of a first access was sent to. */
  readonly primeiroAcessoEmail = input<string>();
  /** A contact that the member has confirmed in place of the registered one. */
  readonly value = input<string>();
  readonly valueNewEmailPhone = input<string | NumeroDeTelefone>();

  readonly form = new FormGroup({});
  protected readonly envio = new EnvioDeCodigo();
  protected readonly contagem = new ContagemDeReenvio();
  /** A code is being sent. The member can already type it: it may arrive before the back end has answered. */
  protected readonly enviandoCodigo = signal(false);
  /** The last code that was asked for has been sent. */
  protected readonly enviado = signal(false);

  protected readonly isPrimeiroAcesso = computed(() => String(this.primeiroAcesso()) === 'true');
  protected readonly userTemProdutos = computed(() => !!this.cadastroSincronizadoDezeviz());
  protected readonly titulo = computed(() =>
    this.isPrimeiroAcesso() ? 'Primeiro acesso' : 'Esqueci a Senha',
  );
  protected readonly porSms = computed(() => this.envio.tipoContato() === 'sms');
  protected readonly labelDados = computed(() => {
    const { email, telefone } = this.envio.usuario() ?? {};
    if (this.porSms()) return telefone;
    return (this.isPrimeiroAcesso() && this.primeiroAcessoEmail()) || email;
  });
  protected readonly podeTrocarContato = computed(() =>
    this.isPrimeiroAcesso() ? this.userTemProdutos() : this.envio.permiteTrocaContato(),
  );
  protected readonly podeTentarDeOutraForma = computed(
    () => !this.isPrimeiroAcesso() && (this.userTemProdutos() || this.envio.recuperacaoSenha()),
  );
  protected readonly acoes: HeaderAction[] = [
    { icon: 'fal fa-times', fn: () => confirmarSaida(this.modalService, () => this.fechar()) },
  ];

  private readonly aberta = vemDeOutraPagina();
  private readonly conferencia = viewChild(ConferenciaDeCodigoComponent);
  private ultimoEnvio = Promise.resolve();

  constructor() {
    super();
    // The page "tentar-outra-forma" leads here again, where this page may still be open below: send the code
    // anew.
    aoReabrir(() => {
      if (this.router.lastSuccessfulNavigation()?.extras.info) this.submit();
    });
  }

  ngOnInit(): void {
    if (this.aberta) {
      this.submit();
      return;
    }
    this.prepararEnvio();
    this.enviado.set(!!this.envio.usuario()?.cpf);
  }

  ionViewWillLeave(): void {
    this.toastDezevizService.dismiss();
  }

  /** Sends the first code, by what the page was opened with. */
  submit(): void {
    this.conferencia()?.reset();
    this.prepararEnvio();
    if (this.isPrimeiroAcesso()) this.enviado.set(true);
    else if (this.envio.usuario()?.cpf) {
      this.pedirCodigo(
        this.envio.valueNewEmailPhone()
          ? this.envio.mostrarContatoConfirmado()
          : this.envio.obterDadosContatoUsuario(),
      );
    }
  }

  protected onReenviar(sms: boolean): void {
    if (this.enviandoCodigo()) return;
    this.conferencia()?.reset();
    this.envio.tipoContato.set(sms ? 'sms' : 'email');
    this.pedirCodigo(
      this.isPrimeiroAcesso()
        ? this.envio.enviarSenhaTempPrimeiroAcesso()
        : this.envio.enviarCodigo(),
    );
  }

  protected alterarTipoContatoRecuperarSenha(): void {
    this.onReenviar(!this.porSms());
  }

  protected readonly conferir = (codigo: string): Resposta<string> => {
    this.toastDezevizService.dismiss();
    const cpf = this.envio.usuario()?.cpf ?? '';
    const canal = this.envio.tipoContato();
    return this.isPrimeiroAcesso()
      ? this.authService
          .validaSenhaTemporaria(cpf, codigo, canal)
          .pipe(map((resposta) => ({ ...resposta, mensagem: null })))
      : this.authService.getConfirmarRecuperarSenhaDezeviz({
          cpf: StringUtils.rmNonNumbers(cpf),
          canal,
          codigo,
        });
  };

  protected abrirNovaSenha(codigo: string): void {
    void this.navegacaoService.abrirComoRaiz(
      `/insere-nova-senha-dezeviz/${encodeURIComponent(codigo)}`,
      this.isPrimeiroAcesso() ? { queryParams: { isPrimeiroAcesso: 'true' } } : {},
    );
  }

  protected irTentarDeOutraFormaSelecao(): void {
    void this.navegacaoService.avancar('/tentar-outra-forma-selecao', {
      queryParams: { isPrimeiroAcesso: this.isPrimeiroAcesso() },
    });
  }

  protected voltarCadastro(): void {
    void this.navegacaoService.avancar('/primeiro-acesso', {
      queryParams: { semAcessoEmailCadastrado: true, cpf: this.envio.usuario()?.cpf },
    });
  }

  /** Shown at the top, over the picture, so that it doesn't cover the code and the buttons. */
  protected mostrarToast(title: string, color: 'success' | 'danger'): void {
    this.toastDezevizService.showToastRef({
      title: textoDeHtml(title),
      color,
      showIcon: true,
      iconClass: color === 'danger' ? 'fas fa-exclamation-circle' : 'fas fa-check-circle',
      toastPosition: 'top',
      clickClose: true,
    });
  }

  private prepararEnvio(): void {
    this.envio.tipoContato.set(this.tipoContato());
    this.envio.valueNewEmailPhone.set(this.value() || this.valueNewEmailPhone());
  }

  private fechar(): void {
    void this.navegacaoService.abrirComoRaiz('/login');
  }

  /**
   * Requests run one after the other: if the member confirms another contact while a code is being sent, that
   * request must not be dropped.
   */
  private pedirCodigo(envio: Observable<ApiResponse<boolean>>): void {
    this.toastDezevizService.dismiss();
    this.enviado.set(false);
    this.ultimoEnvio = this.ultimoEnvio.then(() =>
      this.enviar(
        envio,
        (resposta) => this.aoEnviarCodigo(resposta),
        NAO_ENVIADO,
        this.enviandoCodigo,
      ),
    );
  }

  private aoEnviarCodigo({ data: enviado, hasNotifications }: ApiResponse<boolean>): void {
    const temContato = this.isPrimeiroAcesso() || !!this.labelDados();
    this.enviado.set(enviado && temContato);
    if (enviado && !temContato) {
      this.falha.set(SEM_CONTATO);
    } else if (enviado) {
      this.contagem.recomecar();
      const destino = this.porSms() ? 'o telefone' : 'o seu e-mail';
      this.mostrarToast(`Enviamos um novo código para ${destino}.`, 'success');
    } else if (!hasNotifications) {
      this.falha.set(NAO_ENVIADO);
    }
  }
}
