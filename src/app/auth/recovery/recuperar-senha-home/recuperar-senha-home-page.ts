/*
 * Finds a member by one of several kinds of credential and decides where the recovery goes next.
 * One form holds a control per kind, and criarForm makes just the chosen one count. The settings
 * decide which kinds are offered: configurar may run twice, first with the last known settings and
 * then with the fresh ones, and must not disturb a member who has begun. submit sends the three
 * values with the chosen kind, and decidir turns the answer into a page or a modal.
 */
import { Component, type OnInit, computed, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import { ehSeguradora } from '#core/config/environment';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import type { TipoCredencial, UsuarioEncontrado } from '#core/session/conta';
import type { ConfiguracaoAutenticacao } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { cpfValidator } from '#core/text/validators';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { BotaoDeEnvioDirective } from '../../shared/botao-de-envio-directive';
import { FiguraDeContaComponent } from '../../shared/figura-de-conta/figura-de-conta-component';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { FormularioDeRecuperacao } from '../formulario-de-recuperacao';

/**
 * The keys are the kind numbers that go to the lookup, and nome must match a control of the form.
 * The keys also filter the kinds offered by the settings, so a new entry here needs a control of
 * its own.
 */
const CREDENCIAIS = {
  1: { nome: 'cpf', descricao: 'o seu CPF', regras: [Validators.required, cpfValidator] },
  2: { nome: 'crm', descricao: 'o seu CRM', regras: [Validators.required] },
  3: { nome: 'matricula', descricao: 'a sua Matrícula', regras: [Validators.required] },
} as const;

/** The kinds of log-in to choose from when the back end names none. */
const FORMAS: ConfiguracaoAutenticacao['formaLogins'] = [
  { tipo: 1, descricao: 'CPF' },
  { tipo: 2, descricao: 'CRM' },
  { tipo: 3, descricao: 'MATRÍCULA' },
];

/**
 * The first page for members who have forgotten their password: asks for their CPF, CRM or registration number.
 */
@Component({
  selector: 'acesso-recuperar-senha-home',
  imports: [
    BotaoDeEnvioDirective,
    CustomInputComponent,
    CustomSegmentComponent,
    FiguraDeContaComponent,
    PaginaDeContaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './recuperar-senha-home-page.html',
})
export class RecuperarSenhaHomePage extends FormularioDeRecuperacao implements OnInit {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly networkAvaliableService = inject(NetworkAvaliableService);

  readonly form = new FormGroup({
    cpf: new FormControl('', { nonNullable: true }),
    crm: new FormControl('', { nonNullable: true }),
    matricula: new FormControl('', { nonNullable: true }),
  });

  protected readonly formasLogin = signal(FORMAS);
  protected readonly primeiraForma = signal<TipoCredencial>(1);
  protected readonly primeiraFormaDescricao = computed(
    () => CREDENCIAIS[this.primeiraForma()].descricao,
  );
  protected readonly mostrarSelecao = computed(() => this.formasLogin().length > 1);
  protected readonly opcoes = computed(() =>
    this.formasLogin().map(({ tipo, descricao }) => ({ value: tipo, label: descricao })),
  );
  /**
   * Stays true until settings say otherwise, so newcomers are offered the sign-up even if the
   * settings can't be read.
   */
  private HabilitarCadastroRapido = true;
  /** Whether the kind that is shown was chosen, by the member or by an earlier answer. */
  private escolhida = false;

  ngOnInit(): void {
    // Sets up the CPF first, so that the form has its rules even without any settings. The last
    // known settings come next, and the fresh ones are requested only when online.
    this.criarForm(1);
    const conhecida = this.configuracaoService.lerUltimaConfiguracaoAutenticacao();
    if (conhecida) this.configurar(conhecida);
    if (!this.networkAvaliableService.checarSeOnline()) return;
    this.addSubscriptions(
      this.configuracaoService.getConfiguracaoAutenticacaoApp().subscribe({
        next: ({ data }) => this.configurar(data),
        // If the settings can't be read, the defaults apply, which serve most members.
        error: (erro: unknown) => console.warn(erro),
      }),
    );
  }

  submit(): void {
    // At most one of the three has a value, because criarForm empties the others. A CRM of 104233
    // is sent as '', '104233', '' and kind 2.
    const { cpf, crm, matricula } = this.form.getRawValue();
    this.authService.setUsuarioValues({ cpf, crm, matricula });
    const busca = this.authService.buscarUsuario(cpf, crm, matricula, this.primeiraForma());
    void this.perguntar(busca, (data) => this.decidir(data));
  }

  protected formasLoginChanged(tipo: unknown): void {
    // From now on, late settings keep this kind as long as they offer it, even if nothing has been
    // typed.
    this.escolhida = true;
    this.criarForm(Number(tipo) as TipoCredencial);
  }

  private configurar(configuracao: ConfiguracaoAutenticacao): void {
    this.HabilitarCadastroRapido = configuracao.habilitarCadastroRapido;
    // The list counts only when customised authentication is on. A null list is treated as empty
    // below.
    const oferecidas = configuracao.autenticacaoPersonalizada ? configuracao.formaLogins : [];
    // Leave out the log-in by password alone: it doesn't identify the member.
    const proprias = (oferecidas ?? []).filter(({ tipo }) => tipo in CREDENCIAIS);
    // Falls back to the three defaults when nothing usable is left, so formas[0] below exists. A
    // list of kinds 4 and 3 becomes just 3, and a list of 4 alone becomes the defaults.
    const formas = proprias.length ? proprias : FORMAS;
    this.formasLogin.set(formas);
    // The settings may arrive late: keep the chosen kind and what is typed, if that kind is still offered.
    const emUso = this.form.dirty || this.escolhida;
    const fica = emUso && formas.some(({ tipo }) => tipo === this.primeiraForma());
    if (!fica) this.criarForm(formas[0].tipo as TipoCredencial);
    // Set by the first settings too, so the second answer doesn't move the member away from a kind
    // that it still offers.
    this.escolhida = true;
  }

  /** Sets the validators for the chosen kind. Clears the fields, except the CPF that the page before knows. */
  private criarForm(tipo: TipoCredencial): void {
    this.primeiraForma.set(tipo);
    const { nome, regras } = CREDENCIAIS[tipo];
    // Rules left on a field that isn't shown would keep the form invalid with nothing for the
    // member to correct.
    for (const controle of Object.values(this.form.controls)) controle.clearValidators();
    this.form.controls[nome].setValidators([...regras]);
    // Has to follow the change of validators: Angular doesn't recheck a control when its
    // validators are set, but reset does. The controls left out of the object return to their
    // initial empty string.
    this.form.reset({ cpf: tipo === 1 ? this.cpfInformado : '' });
  }

  private async decidir(encontrado: UsuarioEncontrado): Promise<void> {
    // In the insurer's builds a newcomer goes on like a member. Elsewhere a newcomer gets a modal,
    // and the settings decide whether it offers a sign-up.
    if (!encontrado.primeiroAcesso || ehSeguradora()) {
      await this.prosseguir(encontrado, '/recuperar-senha-selecionar-contato');
    } else if (this.HabilitarCadastroRapido) {
      await this.modalCadastrar('/primeiro-acesso');
    } else {
      await this.modalUsuarioInvalido();
    }
  }

  /**
   * Tells the newcomer that nothing matched, for settings that have the quick sign-up turned off.
   */
  private async modalUsuarioInvalido(): Promise<void> {
    await this.modalService.presentModal(
      {
        title: 'Usuário não localizado.',
        description: 'Nenhum usuário encontrado para as credenciais informadas.',
        imagerUrl: 'assets/img/exclamacao-circle.svg',
      },
      'alert',
      false,
    );
  }
}
