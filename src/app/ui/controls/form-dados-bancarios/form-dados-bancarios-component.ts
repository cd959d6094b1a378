import {
  Component,
  DestroyRef,
  type OnChanges,
  type OnInit,
  booleanAttribute,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ControlContainer, FormGroup } from '@angular/forms';

import { ContaBancariaService } from '#core/cms/conta-bancaria-service';
import { NovaContaBancariaStore } from '#core/member/nova-conta-bancaria-store';
import type { Banco, ContaBancaria } from '#core/models/conta-bancaria';
import { TipoContaBancaria } from '#core/models/tipo-conta-bancaria';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { digitos } from '#core/text/digitos';
import { idUnico } from '#core/text/id-unico';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CamposDaContaComponent } from './campos-da-conta-component';
import {
  type GrupoDaConta,
  controlesDaConta,
  ehBancoDigital,
  mesmaConta,
  nomeDoTipoDeConta,
  numeroOculto,
} from './dados-bancarios';

/**
 * The account that a payment goes to: one of those kept on the phone for the payee, or one typed here.
 * It fills the empty group of the form that it is bound to, whose value is then a `ContaBancaria`:
 *
 *     <form-dados-bancarios formGroupName="dadosBancarios" [titular]="…" [tipoContaBancaria]="1" [bancos]="…" />
 *
 * Keeping a typed account (`salvarContaBancaria`) is the page's job, once its request was accepted.
 */
@Component({
  selector: 'form-dados-bancarios',
  imports: [CamposDaContaComponent, TitleCasePipe],
  templateUrl: './form-dados-bancarios-component.html',
  host: { class: 'ui-section' },
})
export class FormDadosBancariosComponent implements OnInit, OnChanges {
  private readonly avisoService = inject(AvisoService);
  private readonly contaBancariaService = inject(ContaBancariaService);
  private readonly container = inject(ControlContainer);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly novaContaStore = inject(NovaContaBancariaStore);

  readonly titular = input<{ nome: string; cpf?: string | null } | null>();
  readonly tipoContaBancaria = input<number | null>();
  readonly bancos = input<readonly Banco[] | null>();
  /** False if this payee's accounts must not be listed or saved. */
  readonly permitirSelecao = input<boolean | null>();
  /** The account that is chosen or filled in at the start. */
  readonly contaBancariaInicial = input<Partial<ContaBancaria> | null>();
  /** Accepts "X" as a check digit. */
  readonly desabilitarValidacaoDoDigitoXParaAgenciaEContaCorrente = input(false, {
    transform: booleanAttribute,
  });
  readonly desabilitarValidacaoDigitoAgenciaBancaria = input(false, {
    transform: booleanAttribute,
  });

  /** Emits before the page for a new account opens. The member comes back from there. */
  readonly navegar = output();
  /** Emits when any field of the account changes. */
  readonly favoritarNovoPrestador = output<true>();

  protected grupo!: GrupoDaConta;
  protected readonly nome = idUnico('contas');
  protected readonly contasBancarias = signal<readonly ContaBancaria[]>([]);
  /** The account chosen in the list. If undefined, the fields are shown. */
  protected readonly escolhida = signal<ContaBancaria | undefined>(undefined);
  protected readonly numeroOculto = numeroOculto;
  protected readonly nomeDoTipoDeConta = nomeDoTipoDeConta;

  /** The CPF and the account type that the list was loaded for. */
  private listada?: string;

  ngOnChanges(): void {
    if (!this.grupo) return;
    this.obterContasBancarias();
    this.nomearBanco();
  }

  ngOnInit(): void {
    const grupo = this.container.control as FormGroup;
    // Keep the account that the form already holds: this component is created anew when the member comes back
    // to its step.
    const anterior = grupo.getRawValue() as Partial<ContaBancaria>;
    for (const [nome, controle] of Object.entries(controlesDaConta()))
      grupo.addControl(nome, controle);
    this.grupo = grupo;
    this.acompanharCampos();
    this.obterContasBancarias();

    const inicial = anterior.numeroConta ? anterior : this.contaBancariaInicial();
    if (inicial) this.preencher(inicial);
  }

  /** Chooses this account in the list, or writes it into the fields if it isn't listed. */
  preencher(conta: Partial<ContaBancaria>): void {
    const listada = this.contasBancarias().find((outra) => mesmaConta(outra, conta));
    this.escolhida.set(listada);
    this.escrever(listada ?? { ...conta, idContaBancaria: undefined });
  }

  protected escolher(conta: ContaBancaria | undefined): void {
    this.escolhida.set(conta);
    this.escrever(conta ?? {});
  }

  protected onClickNovaConta(): void {
    this.navegar.emit();
    this.novaContaStore.setState({
      titular: { nome: this.titular()?.nome ?? '', cpf: this.titular()?.cpf ?? '' },
      tipoContaBancaria: this.tipoContaBancaria() ?? null,
      bancos: [...(this.bancos() ?? [])],
    });
    void this.navegacaoService.avancar('/nova-conta-bancaria/contaBancariaReembolso');
  }

  protected solicitarApagarContaBancaria(conta: ContaBancaria): void {
    void confirmar(
      this.modalService,
      {
        title: 'Tem certeza que deseja excluir essa conta?',
        description:
          `<b>${conta.codigoBanco} - ${conta.nomeBanco}</b><br>Agência: ${numeroOculto(conta.numeroAgencia)}<br>` +
          `Conta ${mesmoCodigo(conta.tipoContaBancaria, 1) ? 'corrente' : 'poupança'}: ${numeroOculto(conta.numeroConta)}`,
        nao: 'Voltar',
        sim: 'Excluir',
      },
      () => this.apagarContaBancaria(conta),
    );
  }

  private apagarContaBancaria(conta: ContaBancaria): void {
    if (conta.idContaBancaria) this.contaBancariaService.deleteContaBancaria(conta);
    this.listar(this.contasBancarias().filter((outra) => outra !== conta));
    void this.avisoService.mostrar('Conta removida com sucesso.');
  }

  private acompanharCampos(): void {
    const { banco, digitoAgencia } = this.grupo.controls;
    banco.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((escolhido) => {
      this.grupo.patchValue({
        codigoBanco: escolhido?.codigo ?? null,
        nomeBanco: escolhido?.nome ?? null,
      });
      if (ehBancoDigital(escolhido)) digitoAgencia.reset();
    });
    this.grupo.valueChanges
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.favoritarNovoPrestador.emit(true));
    this.novaContaStore
      .select('contaBancaria')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((nova) => {
        if (!nova) return;
        this.listar([...this.contasBancarias(), nova]);
        // The new account is listed, but not chosen. Say so: the member may expect it.
        if (this.escolhida() !== nova)
          void this.avisoService.mostrar('Conta adicionada. Para usá-la, escolha-a na lista.');
        this.novaContaStore.clear().catch(console.error);
      });
  }

  private obterContasBancarias(): void {
    const cpf = this.permitirSelecao() === false ? '' : digitos(this.titular()?.cpf);
    const tipo = this.tipoContaBancaria() as TipoContaBancaria;
    if (this.listada === `${cpf} ${tipo}`) return;
    this.listada = `${cpf} ${tipo}`;
    this.grupo.controls.tipoContaBancaria.setValue(tipo ?? null);
    this.listar(
      cpf
        ? this.contaBancariaService.getContasBancarias({
            titulares: [cpf],
            tiposContaBancaria: [tipo],
          })
        : [],
    );
  }

  /** An account that is no longer listed never stays in the form: it may be somebody else's. */
  private listar(contas: readonly ContaBancaria[]): void {
    const antes = this.escolhida();
    this.contasBancarias.set(contas);
    if (antes ? !contas.includes(antes) : contas.length) this.escolher(contas[0]);
  }

  private escrever(conta: Partial<ContaBancaria>): void {
    const { codigoBanco: codigo, nomeBanco: nome = '' } = conta;
    this.grupo.reset({
      ...conta,
      banco: codigo ? { codigo, nome } : null,
      tipoContaBancaria: this.tipoContaBancaria() ?? null,
    });
    this.nomearBanco();
  }

  /**
   * Adds the name of the bank once the list of banks has loaded: an account from an earlier request may hold
   * only the bank's code.
   */
  private nomearBanco(): void {
    const { banco } = this.grupo.controls;
    const bancos = this.bancos() ?? [];
    if (!banco.value || banco.value.nome || !bancos.length) return;
    banco.setValue(bancos.find(({ codigo }) => mesmoCodigo(codigo, banco.value?.codigo)) ?? null);
  }
}
