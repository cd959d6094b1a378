/*
 * Asks for the address where the samples are collected. An address put in GuiaStore passes through
 * lugar to escolhido, which looks up its details and refills the form; the fields below the
 * postcode appear once the place found has a postcode. On submit, what the form holds is joined
 * with the coordinates kept in escolhido, which the form doesn't show, and goes out through
 * preenchido.
 */
import { Component, inject, output, resource } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { filter } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { GoogleMapsService } from '#core/device/google-maps-service';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { digitosCep, formatarCep } from '#core/text/cep';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { GuiaStore } from '../../lines/health/guia-store';
import { detalharLugar } from '../lugar-escolhido';
import type { EnderecoColeta } from '../pedidos';

/**
 * The coordinates are text here, and submit emits an empty string for one that is missing.
 */
export type LugarDaColeta = EnderecoColeta & { latitude: string; longitude: string };

/** The address for the collection: found by its postcode, and completed by the member. */
@Component({
  selector: 'app-endereco-da-coleta',
  imports: [CustomInputComponent, ReactiveFormsModule],
  template: `
    @let lugar = escolhido.value();
    <form class="ui-stack" [formGroup]="form" (ngSubmit)="onSubmit()">
      <div>
        <custom-input
          label="CEP"
          placeholder="Buscar pelo CEP"
          selectable
          selectableIClass="far fa-search"
          formControlName="cep"
          (openModal)="onClickSelecionarEndereco()"
        />
        <button type="button" class="ui-link" (click)="abrirLink()">Não sei meu CEP</button>
      </div>
      @if (lugar?.cep) {
        <custom-input label="Rua" formControlName="endereco" [isReadOnly]="!!lugar?.rua" />
        <div class="ui-pair">
          <custom-input label="Número" formControlName="numero" />
          <custom-input label="Complemento" formControlName="complemento" />
          <custom-input label="Bairro" formControlName="bairro" [isReadOnly]="!!lugar?.bairro" />
          <custom-input label="Cidade" formControlName="cidade" [isReadOnly]="!!lugar?.cidade" />
          <custom-input label="Estado" formControlName="uf" isReadOnly />
          <custom-input label="Referência" formControlName="referencia" />
        </div>
      }
    </form>
  `,
})
export class EnderecoDaColetaComponent extends BaseFormPage {
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly maps = inject(GoogleMapsService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly preenchido = output<LugarDaColeta>();

  /**
   * The builder is non-nullable: a reset without a value takes a field back to its initial empty
   * string, not to null. That is what empties the fields that escolhido leaves out of its reset.
   */
  readonly form = inject(NonNullableFormBuilder).group({
    cep: ['', Validators.required],
    endereco: ['', Validators.required],
    numero: ['', Validators.required],
    complemento: '',
    bairro: ['', Validators.required],
    cidade: ['', Validators.required],
    uf: '',
    referencia: '',
  });

  /**
   * The insurer's guide clears the address in its store when it closes. Ignore that: the address here stays.
   */
  private readonly lugar = toSignal(inject(GuiaStore).select('endereco').pipe(filter(Boolean)));
  /**
   * Stays idle while lugar is undefined, that is, until the first address arrives. Another address
   * aborts the load in progress and starts a new one.
   */
  protected readonly escolhido = resource({
    params: () => this.lugar(),
    loader: async ({ params, abortSignal }) => {
      const lugar = await detalharLugar(this.maps, params);
      // The lookup doesn't receive the abort signal, so it can finish after another address was
      // chosen. Without this check, the late result would overwrite the form of the newer address,
      // or show an error about the old one.
      if (abortSignal.aborted) return null;
      if (!lugar)
        void this.modalService.showModalError('Não foi possível recuperar os dados do endereço!');
      // The house number and the other details belong to the previous address.
      this.form.reset({
        cep: formatarCep(lugar?.cep),
        endereco: lugar?.rua,
        bairro: lugar?.bairro,
        cidade: lugar?.cidade,
        uf: lugar?.estado,
      });
      return lugar;
    },
  });

  constructor() {
    super();
    // Passed as a function, so that the state of the form is read when it is asked for and not
    // now.
    inject(FormulariosAbertos).avisarAoFechar(() => this.form.dirty);
  }

  /**
   * The postcode was put in the form by formatarCep, and digitosCep converts it before it is
   * emitted. A coordinate of 0 is kept as '0', because ?? replaces only null and undefined.
   */
  submit(): void {
    const campos = this.form.getRawValue();
    const { latitude, longitude } = this.escolhido.value() ?? {};
    this.preenchido.emit({
      ...campos,
      cep: digitosCep(campos.cep),
      latitude: String(latitude ?? ''),
      longitude: String(longitude ?? ''),
    });
  }

  protected onClickSelecionarEndereco(): void {
    // Nothing comes back from this call: the chosen address arrives through GuiaStore, which lugar
    // follows.
    void this.navegacaoService.avancar('/guia-medico-dezeviz/busca-endereco', {
      queryParams: { somenteCep: true },
    });
  }

  protected abrirLink(): void {
    // The second argument of URL matters only if urlBuscaCep is relative: it is then resolved
    // against the current page. An absolute address ignores it.
    this.linkExternoService.abrirNavegadorExterno(
      new URL(`${environment.urlBuscaCep}app/endereco/index.php?t`, location.href).href,
    );
  }
}
