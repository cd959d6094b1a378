import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { defer } from 'rxjs';

import { listaDe, recurso } from '#core/http/consulta';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';
import { sobreOAtual } from '#core/http/sobre-o-atual';
import { areasDoMembro } from '#core/member/areas-do-membro';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import type { Usuario } from '#core/session/usuario-logado';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { digitos } from '#core/text/digitos';
import { DDI_BRASIL } from '#core/text/telefone';
import { travarDurante } from '#ui/controls/base-form-page/travar-durante';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { SaudeSeguradoraDadosCadastraisService } from '../../../lines/health/saude-seguradora-dados-cadastrais-service';
import { numeroDoContrato } from '../../../lines/payments/contrato-dezeviz';
import { CampoTelefoneComponent } from '../../shared/campo-telefone-component';
import { EnviarComponent } from '../../shared/enviar-component';
import { PaginaDeCadastro } from '../../shared/pagina-de-cadastro';
import { obrigatorio, regraDeEmail, regraDeTelefone } from '../../shared/regras';
import { lerTelefoneDaConta } from '../../shared/telefone-da-conta';
import type { TipoAlteracao } from '../contatos-service';
import {
  ContatoNosContratosService,
  type Contrato,
  type NovoContato,
} from './contato-nos-contratos-service';

/** The answer to a change that was made. Any other answer means that the password was wrong. */
const ALTERADO = '<b>Sua alteração de dados do perfil foi realizada.</b>';
/** How long the result beside each contract can be read before the sheet closes, in ms. */
const LEITURA = 3000;

type Situacao = 'escolhido' | 'loading' | 'atualizado' | 'error';

/** Changes the account's e-mail or phone, and also that of the contracts that the member ticks. */
@Component({
  selector: 'alterar-contato-modal',
  imports: [
    CampoTelefoneComponent,
    CustomInputComponent,
    EnviarComponent,
    EsperaComponent,
    FolhaComponent,
    PasswordInputComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './alterar-contato-modal-component.html',
  styles: '.rolavel.rolavel { flex-grow: 1 }',
})
export class AlterarContatoModalComponent extends PaginaDeCadastro implements OnInit {
  private readonly authService = inject(AuthService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly nosContratos = inject(ContatoNosContratosService);
  private readonly refreshTokenService = inject(RefreshTokenService);
  private readonly saudeService = inject(SaudeSeguradoraDadosCadastraisService);
  private readonly toast = inject(ToastDezevizService);
  protected readonly janela = inject(IonModalToken);

  readonly tipo = input.required<TipoAlteracao>();
  readonly usuario = input.required<Usuario>();

  readonly form = new FormGroup({
    ddi: obrigatorio(DDI_BRASIL),
    valor: obrigatorio(),
    senha: obrigatorio(),
  });
  protected readonly nome = computed(() => (this.tipo() === 'email' ? 'e-mail' : 'telefone'));
  protected readonly contratos = recurso({
    params: areasDoMembro(),
    stream: ({ params }) => this.nosContratos.listar(params, this.usuario().dataNascimento),
  });
  protected readonly situacoes = signal<ReadonlyMap<Contrato, Situacao | undefined>>(new Map());
  protected readonly etapa = signal<'editando' | 'atualizando' | 'concluido'>('editando');
  protected readonly numeroDoContrato = numeroDoContrato;
  protected readonly linhas = {
    saude: 'Saúde',
    odonto: 'Odonto',
    residencial: 'Residencial',
    vida: 'Vida',
  };

  constructor() {
    super();
    travarDurante(this.envio.enviando);
  }

  ngOnInit(): void {
    const { valor } = this.form.controls;
    if (this.tipo() === 'email') {
      valor.addValidators(regraDeEmail);
      valor.setValue(this.usuario().email ?? '');
    } else {
      valor.addValidators(regraDeTelefone('ddi'));
      void this.mostrarTelefone();
    }
  }

  /**
   * Only the health line has a field for the country code: the other lines would take a foreign number for a
   * Brazilian one.
   */
  protected aceita({ linha }: Contrato): boolean {
    const { ddi } = this.form.controls;
    return linha === 'saude' || this.tipo() === 'email' || acompanhar(ddi).value === DDI_BRASIL;
  }

  protected marcar(contrato: Contrato, situacao: Situacao | undefined): void {
    this.situacoes.update((todas) => new Map(todas).set(contrato, situacao));
  }

  async submit(): Promise<void> {
    if (this.etapa() !== 'editando' || this.envio.enviando()) return;
    const { ddi, valor, senha } = this.form.getRawValue();
    const usuario = this.usuario();
    const novo: NovoContato =
      this.tipo() === 'email' ? { email: valor } : { telefone: { ddi, numero: digitos(valor) } };
    const escolhidos = [...this.situacoes()].flatMap(([contrato, situacao]) =>
      situacao && this.aceita(contrato) ? [contrato] : [],
    );
    const naConta = novo.telefone ? { telefone: ddi + novo.telefone.numero } : { email: valor };
    const mudou = novo.telefone
      ? comDdi(naConta.telefone) !== comDdi(usuario.telefone)
      : valor !== usuario.email;
    if (mudou) {
      const enviado = await this.envio.fazer(
        sobreOAtual(
          defer(() => this.lerConta()),
          (conta) => {
            const { cpf, nome, dataNascimento, email, telefone } = { ...conta, ...naConta };
            return this.configuracaoService
              .putDadosPerfil({ cpf, nome, dataNascimento, email, telefone, senha }, true)
              .pipe(aceitarComAviso(({ mensagem }) => mensagem === ALTERADO));
          },
        ),
      );
      if (!this.mesmoMembro) return;
      if (enviado?.data?.mensagem !== ALTERADO) {
        if (enviado && this.envio.abandonado) this.encerrar(false);
        else if (enviado) this.recusar('senha', 'Senha incorreta');
        return;
      }
      this.authService.setUsuarioValues({ cpf: usuario.cpf, ...naConta });
    } else if (!escolhidos.length) {
      return this.recusar('valor', `Informe um ${this.nome()} diferente do atual`);
    }
    if (escolhidos.length) this.atualizarContratos(escolhidos, novo, mudou);
    else this.encerrar(true);
  }

  /** Goes on if the member closes the sheet: a toast still tells the result. */
  private atualizarContratos(escolhidos: Contrato[], novo: NovoContato, mudouConta: boolean): void {
    this.etapa.set('atualizando');
    this.form.disable();
    for (const contrato of escolhidos) this.marcar(contrato, 'loading');
    this.nosContratos.aplicar(escolhidos, this.usuario().cpf, novo).subscribe({
      next: ({ contrato, atualizado }) =>
        this.marcar(contrato, atualizado ? 'atualizado' : 'error'),
      complete: () => {
        this.etapa.set('concluido');
        const falhas = escolhidos.filter((contrato) => this.situacoes().get(contrato) === 'error');
        setTimeout(
          () => this.encerrar(mudouConta || falhas.length < escolhidos.length, falhas),
          LEITURA,
        );
      },
    });
  }

  /** `falhas` are the contracts that could not be changed. It is missing if the member has ticked none. */
  private encerrar(alterado: boolean, falhas?: Contrato[]): void {
    this.etapa.set('concluido');
    void this.janela.dismiss();
    if (!this.mesmoMembro) return;
    const pendentes = falhas?.map(({ nome }) => nome).join(', ');
    let description = pendentes && `Não foi possível aplicá-lo em: ${pendentes}`;
    if (!falhas && listaDe(this.contratos).length)
      description = `Os seus contratos continuam com o ${this.nome()} anterior`;
    this.toast.showToast(
      alterado
        ? {
            title: `Seu ${this.nome()} foi alterado com sucesso`,
            color: pendentes ? 'warning' : 'success',
            description,
          }
        : {
            title: `Não foi possível alterar seu ${this.nome()} agora`,
            description: 'Tente novamente mais tarde',
            color: 'danger',
          },
    );
  }

  /**
   * The account may have been changed on another device since this page showed it. A new token brings its
   * present e-mail and phone.
   */
  private async lerConta(): Promise<Usuario | undefined> {
    await this.refreshTokenService.refreshToken();
    return this.authService.currentUserValue?.usuario;
  }

  /** False if the member has logged out while the answer was on its way. */
  private get mesmoMembro(): boolean {
    return this.authService.currentUserValue?.usuario.cpf === this.usuario().cpf;
  }

  private recusar(nome: 'valor' | 'senha', mensagem: string): void {
    this.setCustomError(nome, mensagem);
    this.obterCamposInvalidos();
  }

  /**
   * Checks the value again to remove an earlier error: ticking a contract can make an unchanged value right.
   */
  override onSubmit(): void {
    this.form.controls.valor.updateValueAndValidity();
    super.onSubmit();
  }

  private async mostrarTelefone(): Promise<void> {
    const { telefone } = this.usuario();
    const ddis = lerTelefoneDaConta(telefone).ddi
      ? []
      : await dadosOuNada(this.saudeService.getDdi());
    const { ddi, numero } = lerTelefoneDaConta(
      telefone,
      ddis?.map((um) => um.ddi),
    );
    if (this.form.pristine) this.form.patchValue({ ddi, valor: numero });
  }
}

function comDdi(telefone = ''): string {
  return digitos(telefone.startsWith('+') ? telefone : DDI_BRASIL + telefone);
}
