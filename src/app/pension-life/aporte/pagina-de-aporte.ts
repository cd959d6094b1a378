import { Directive, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  FormRecord,
  Validators,
} from '@angular/forms';
import { type Observable, forkJoin, map, merge } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { escaparHtml } from '#core/text/accent-fold';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { DiaCorrente } from '#core/text/dia-corrente';
import { formatarDinheiro, lerDinheiro, lerValor, somar } from '#core/text/dinheiro';
import { StringUtils } from '#core/text/string-utils';
import { textoDeHtml } from '#core/text/texto-de-html';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { digitoDaConta } from '#ui/controls/form-dados-bancarios/dados-bancarios';
import type {
  Aporte,
  DetalheProposta,
  FormaCobranca,
  FundoDaProposta,
  SolicitacaoAporte,
} from '../../lines/pension/previdencia';
import { PrevidenciaService } from '../../lines/pension/previdencia-service';
import { LinksPrevidenciaService } from '../links-previdencia-service';
import { nomeDoFundo } from '../propostas';
import { erroDoValor, prazoDoPagamento } from './regras-do-aporte';

/**
 * Base class of the two pages for an extra contribution: the payment method, the date, and what follows the
 * payment.
 */
@Directive()
export abstract class PaginaDeAporte extends BaseFormPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly authService = inject(AuthService);
  private readonly diaCorrente = inject(DiaCorrente);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly links = inject(LinksPrevidenciaService);
  protected readonly previdenciaService = inject(PrevidenciaService);

  readonly numeroProposta = input.required<string>();

  protected readonly valores = new FormRecord<FormControl<string | null>>({});
  protected readonly conta = new FormGroup({
    codigoBanco: new FormControl('', Validators.required),
    numeroAgencia: new FormControl('', Validators.required),
    numeroConta: new FormControl('', Validators.required),
    digitoConta: new FormControl('', Validators.required),
  });
  readonly form = new FormGroup({
    cobertura: new FormControl('', { nonNullable: true, validators: Validators.required }),
    valores: this.valores,
    forma: new FormControl<FormaCobranca | null>(null, Validators.required),
    dataPagamento: new FormControl<Dayjs | null>(null, Validators.required),
    conta: this.conta,
  });

  protected readonly titular = {
    nome: this.authService.currentUserValue?.usuario.nome ?? '',
    cpf: this.authService.currentUserValue?.usuario.cpf,
  };
  protected readonly digitoDaConta = digitoDaConta;
  protected readonly dinheiro = formatarDinheiro;
  protected readonly nomeDoFundo = nomeDoFundo;
  protected readonly envio = new EnvioUnico('Confira o extrato da proposta');
  protected readonly email = new EnvioUnico('Confira o seu e-mail');
  /** The back end's answer to an accepted contribution. Its fields may be missing. */
  protected readonly aporte = signal<Partial<Aporte> | undefined>(undefined);
  protected readonly recado = signal('');

  protected readonly base = recurso({
    params: this.numeroProposta,
    stream: ({ params }) =>
      forkJoin([
        soDados(this.previdenciaService.getDetalheProposta(params)),
        this.formasDePagamento(),
        soDados(this.previdenciaService.getBancos()),
      ]).pipe(
        map(([detalhe, formas, bancos]) => {
          const { coberturas, fundos } = this.destinos(detalhe);
          for (const { fie } of fundos) this.valores.addControl(fie, new FormControl(''));
          this.f.cobertura.setValue(coberturas.at(-1) ?? '');
          if (formas.length === 1) this.f.forma.setValue(formas[0]);
          return {
            // Without a fund the member can't pay into any coverage.
            coberturas: fundos.length ? coberturas : [],
            fundos,
            participante: StringUtils.toTitleCase(detalhe.dadosParticipante?.nome),
            bancos: bancos.map(({ codigo, descricao: nome }) => ({ codigo, nome })),
            formas: formas.map((value) => ({ value, label: value.descricao ?? value.id })),
          };
        }),
      ),
  });

  protected readonly forma = computed(() => acompanhar(this.f.forma).value);
  protected readonly prazo = computed(() =>
    prazoDoPagamento(this.forma(), dayjs(this.diaCorrente.hoje())),
  );
  protected readonly valorTotal = computed(() =>
    somar(Object.values(acompanhar(this.valores).getRawValue()).map(lerDinheiro)),
  );
  protected readonly minimo = computed(() => lerValor(this.forma()?.valorMinimo) ?? 100);
  protected readonly erroDoValor = computed(() =>
    erroDoValor(this.valorTotal(), this.minimo(), this.maximo),
  );

  protected abstract readonly maximo: number;
  /** Whether the member can choose a bank account that is stored on the phone. */
  protected abstract readonly comContasSalvas: boolean;
  protected abstract formasDePagamento(): Observable<FormaCobranca[]>;
  protected abstract destinos(detalhe: DetalheProposta): {
    coberturas: string[];
    fundos: FundoDaProposta[];
  };
  protected abstract divisao(
    fundos: { nome: string; valorAporte: number }[],
  ): Partial<SolicitacaoAporte>;

  constructor() {
    super();
    this.f.dataPagamento.addValidators(({ value }: AbstractControl<Dayjs | null>) =>
      value && (value.isBefore(this.prazo().min) || value.isAfter(this.prazo().max))
        ? { dataInvalida: true }
        : null,
    );
    // Errors of the total stand at one amount, but a change of any amount or of the payment method can correct
    // them.
    merge(this.valores.valueChanges, this.f.forma.valueChanges)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        for (const valor of Object.values(this.valores.controls))
          if (valor.errors) valor.updateValueAndValidity();
      });
    this.conta.disable();
    this.f.forma.valueChanges.subscribe((forma) => {
      this.f.dataPagamento.reset();
      this.conta.reset();
      this.conta[forma?.mostrarCamposConta ? 'enable' : 'disable']();
    });
  }

  override onSubmit(): void {
    // An error of the total is shown at the first amount.
    const [valor] = Object.values(this.valores.controls);
    if (this.erroDoValor()) this.setCustomErrorByControl(valor, this.erroDoValor());
    super.onSubmit();
  }

  submit(): void {
    void this.enviar();
  }

  protected sair(): Promise<boolean> {
    return this.navegacaoService.voltar(['/produtos/previdencia-detalhes', this.numeroProposta()]);
  }

  protected baixarPdf(link: string): void {
    void this.archiveService.downloadOpenPdf(link, `boleto-aporte-${this.numeroProposta()}`);
  }

  protected async enviarPorEmail(link: string): Promise<void> {
    const pedido = this.previdenciaService.enviarEmail(link);
    if (!(await this.email.gravar(pedido)) || this.email.abandonado) return;
    const email = escaparHtml(
      this.authService.currentUserValue?.usuario.email?.toLowerCase() ?? '',
    );
    await this.modalService.presentModal({
      title: 'E-mail enviado',
      imagerUrl: 'assets/img/email-check-dezeviz.svg',
      description: `Agora é só aguardar o boleto chegar no e-\u2060mail <strong>${email}</strong>`,
    });
  }

  private async enviar(): Promise<void> {
    const { cobertura, valores, forma, dataPagamento, conta } = this.form.getRawValue();
    const fundos = Object.entries(valores)
      .map(([nome, valor]) => ({ nome, valorAporte: lerDinheiro(valor) ?? 0 }))
      .filter(({ valorAporte }) => valorAporte > 0);
    const aceito = await this.envio.gravar(
      this.previdenciaService.postAporte({
        numeroProposta: this.numeroProposta(),
        cpf: this.authService.currentUserValue?.usuario.cpf ?? '',
        cobertura,
        formaCobranca: forma?.id ?? '',
        dataPagamento: dataPagamento?.format('DD/MM/YYYY') ?? '',
        banco: conta.codigoBanco ?? undefined,
        agencia: conta.numeroAgencia,
        conta: conta.numeroConta,
        digitoConta: conta.digitoConta,
        valor: this.valorTotal(),
        ...this.divisao(fundos),
      }),
    );
    if (!aceito) return;
    this.aporte.set(aceito.resposta?.data ?? {});
    this.recado.set(textoDeHtml(aceito.resposta?.mensagem));
  }
}
