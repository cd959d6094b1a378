import { Component, type OnInit, computed, inject, input, resource, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { distinctUntilChanged, map, skip, startWith } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { EscritaRecusada } from '#core/http/desfecho';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { digitosCep } from '#core/text/cep';
import { NormalizeUtils } from '#core/text/normalize-utils';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { EnderecoDoCep } from '../../../lines/health/saude-seguradora';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { numeroCheio } from '../../addresses/campos-de-endereco-component';
import { PaginaDeCadastro } from '../../shared/pagina-de-cadastro';
import {
  DadosCadastraisDezeviZaudeEnderecoStore,
  type EnderecoEmEdicao,
} from '../dados-cadastrais-dezevi-zaude-endereco-store';
import { formularioDeEndereco, resumirEndereco } from '../formulario-de-endereco';

const NAO_ENCONTRADO = 'CEP não encontrado';
const SEM_BUSCA = 'Não foi possível buscar o CEP. Toque em Próximo para tentar de novo.';

/** Finds a street address by its postcode, and returns it to the registration form. */
@Component({
  selector: 'app-atualizar-endereco-dados-cadastrais',
  imports: [
    CustomInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  template: `
    <generic-header
      type="transparent"
      title="Endereço"
      hasBack
      defaultHref="/produtos/seguradora-dados-cadastrais"
      [formulario]="form"
    />
    <ion-content>
      <form id="endereco-cadastral" [formGroup]="form" (ngSubmit)="onSubmit()">
        <div>
          <custom-input
            label="CEP"
            type="cep"
            formControlName="cep"
            [aviso]="busca.emCurso() ? 'Buscando endereço…' : ''"
          />
          @if (linkDosCorreios.value(); as link) {
            <button
              type="button"
              class="ui-link"
              (click)="linkExternoService.abrirNavegadorExterno(link)"
            >
              Não sei o CEP
            </button>
          }
        </div>
        @if (resumo()) {
          <p class="ui-card" role="status">{{ resumo() }}</p>
        }
        @for (nome of semValor(); track nome) {
          <custom-input
            [label]="nome === 'bairro' ? 'Bairro' : 'Logradouro'"
            [autofill]="nome === 'bairro' ? 'address-level3' : 'address-line1'"
            [formControlName]="nome"
          />
        }
        <custom-input
          label="Número"
          maxlength="10"
          formControlName="numero"
          [aviso]="numeroCheio(acompanhar(form.controls.numero).value, 'complemento')"
        />
        <custom-input label="Complemento" opcional formControlName="complemento" />
      </form>
    </ion-content>
    <ion-footer>
      <button
        type="submit"
        form="endereco-cadastral"
        class="ui-button"
        [attr.aria-busy]="busca.emCurso()"
      >
        Próximo
      </button>
    </ion-footer>
  `,
  styles: '.ui-card { white-space: pre-line }',
})
export class SaudeSeguradoraAtualizarEnderecoDadosCadastraisPage
  extends PaginaDeCadastro
  implements OnInit
{
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly store = inject(DadosCadastraisDezeviZaudeEnderecoStore);
  protected readonly linkExternoService = inject(LinkExternoService);

  readonly endereco = input.required<EnderecoEmEdicao>();

  readonly form = formularioDeEndereco();
  protected readonly busca = new ConsultaAoToque();
  /**
   * The fields that the postcode doesn't tell. Small towns have one postcode for all streets: the member types
   * the street.
   */
  protected readonly semValor = signal<('logradouro' | 'bairro')[]>([]);
  protected readonly resumo = computed(() =>
    resumirEndereco({ ...acompanhar(this.form).value, numero: '', complemento: '' }),
  );
  protected readonly linkDosCorreios = resource({
    loader: () =>
      dadosOuNada(this.saudeSeguradoraService.getLinkCorreiosBuscaLocalidadeLogradouro()),
  });
  protected readonly acompanhar = acompanhar;
  protected readonly numeroCheio = numeroCheio;
  private buscaFalhou = false;

  constructor() {
    super();
    this.registrerScreenView('alterar_endereco_atualizacao_cadastral_saude_SV');
  }

  ngOnInit(): void {
    this.form.patchValue(this.endereco());
    const { cep, cidade, estado } = this.form.controls;
    // Without city and state, look the postcode up: the member can't type them.
    if (cidade.value && estado.value) this.pedirOQueFalta(this.endereco());
    else this.buscar();
    this.addSubscriptions(
      cep.valueChanges
        .pipe(startWith(cep.value), map(digitosCep), distinctUntilChanged(), skip(1))
        .subscribe(() => this.buscar()),
    );
  }

  override onSubmit(): void {
    if (this.buscaFalhou) this.buscar();
    else this.busca.depois(() => super.onSubmit());
  }

  submit(): void {
    this.store.setProp('endereco', this.form.getRawValue());
    void this.navegacaoService.voltar('/produtos/seguradora-dados-cadastrais');
  }

  /** Empties the fields at once: the address of the last postcode must not be sent with the new one. */
  private buscar(): void {
    const cep = digitosCep(this.form.controls.cep.value);
    this.busca.cancelar();
    this.buscaFalhou = false;
    this.semValor.set([]);
    this.form.patchValue({
      estado: '',
      cidade: '',
      bairro: '',
      logradouro: '',
      numero: '',
      complemento: '',
    });
    if (cep.length !== 8) return;
    this.form.controls.cep.setErrors(null);
    this.busca.pedir(this.saudeSeguradoraService.getEnderecoPorCep(cep), {
      sucesso: (achado) => this.preencher(achado),
      falha: (_, erro) => {
        this.buscaFalhou = !(erro instanceof EscritaRecusada);
        this.setCustomError('cep', this.buscaFalhou ? SEM_BUSCA : NAO_ENCONTRADO);
      },
    });
  }

  private preencher(achado: EnderecoDoCep): void {
    if (!achado.municipio) {
      this.setCustomError('cep', NAO_ENCONTRADO);
      return;
    }
    this.form.patchValue({
      estado: achado.uf,
      cidade: achado.municipio,
      bairro: achado.bairro ?? '',
      logradouro: achado.logradouro ?? '',
    });
    this.pedirOQueFalta(achado);
    this.manterCasa(achado);
    this.form.controls.numero.markAsTouched();
  }

  private pedirOQueFalta(endereco: { logradouro?: string | null; bairro?: string | null }): void {
    this.semValor.set((['logradouro', 'bairro'] as const).filter((nome) => !endereco[nome]));
  }

  /** If the new postcode belongs to the same street, the number and the flat stay. */
  private manterCasa({ logradouro, municipio }: EnderecoDoCep): void {
    const antes = this.endereco();
    const ler = NormalizeUtils.fullNormalize;
    if (ler(logradouro) !== ler(antes.logradouro) || ler(municipio) !== ler(antes.cidade)) return;
    const { numero, complemento } = this.form.getRawValue();
    this.form.patchValue({
      numero: numero || antes.numero,
      complemento: complemento || antes.complemento,
    });
  }
}
