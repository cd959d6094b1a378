/*
 * Collects an address, a specialty and an optional provider name, and leaves them in the shared
 * store for the page of results. The form starts from what the store holds and writes back only on
 * submit. The address is picked on another page and comes back through a subscription; a place
 * that has only an id is completed by Google Maps before it enters the form. In the Covid-19 flow
 * a resource fills in the specialty from the plan's list.
 */
import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { GoogleMapsService } from '#core/device/google-maps-service';
import {
  type EnderecoGps,
  SelecionarEnderecoGpsStoreService,
} from '#core/device/selecionar-endereco-gps-store-service';
import { recurso, valorDe } from '#core/http/consulta';
import { Endereco } from '#core/models/endereco';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import { AutorizacoesBuscaPrestadorStore } from '../../autorizacoes-busca-prestador-store';
import { CampoDeOpcoesComponent } from '../solicitar/campo-de-opcoes-component';
import { ehCovid } from '../solicitar/campos-da-solicitacao';
import { especialidadesDoPlano } from '../solicitar/especialidades-do-plano';

/**
 * Goes into the route of the address page and also selects its answer here. The two must be equal,
 * or the chosen address would not come back to this form.
 */
const IDENTIFICADOR = 'selecionarPrestadorAutorizacaoDezeviZaude';

/** Asks for the place and the specialty in which the member looks for a provider. */
@Component({
  selector: 'app-buscar-prestador-autorizacao',
  imports: [
    CampoDeOpcoesComponent,
    CustomInputComponent,
    EsperaComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    VazioComponent,
  ],
  templateUrl: './buscar-prestador-autorizacao-page.html',
})
export class BuscarPrestadorAutorizacaoPage extends BaseFormPage {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly googleMapsService = inject(GoogleMapsService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly store = inject(AutorizacoesBuscaPrestadorStore);

  /** The search is for a Covid-19 test: its specialty is fixed. */
  readonly fluxoCovid = input(false, { transform: booleanAttribute });

  /**
   * Taken once, at creation: later edits live in the form alone until `submit`.
   */
  protected readonly inicio = this.store.getSnapshot();
  readonly form = inject(NonNullableFormBuilder).group({
    endereco: [this.inicio.endereco, Validators.required],
    especialidade: [this.inicio.especialidade, Validators.required],
    nomePrestador: this.inicio.nomePrestador ?? '',
  });

  /**
   * Lets the template follow the control as a signal. `valueChanges` does not emit the value that
   * is already there, hence the initial value.
   */
  protected readonly endereco = toSignal(this.f.endereco.valueChanges, {
    initialValue: this.inicio.endereco,
  });
  protected readonly especialidades = especialidadesDoPlano(
    this.autorizacaoService,
    this.inicio.segurado?.codigoPlano ?? '',
  );
  /**
   * Outside the Covid-19 flow `params` gives undefined, which leaves an Angular resource idle, so
   * this one sets no specialty.
   */
  protected readonly covid = recurso({
    params: () => this.fluxoCovid() || undefined,
    stream: () =>
      this.especialidades.pipe(
        map(({ data }) => {
          // Null means that the list has come and has no such specialty. `semCovid` tests for
          // exactly null, so that a list still loading is not taken for one without the test.
          const covid = data.find(ehCovid) ?? null;
          // Undefined, when nothing was found, makes the required control invalid and so the form
          // too.
          this.f.especialidade.setValue(covid ?? undefined);
          return covid;
        }),
      ),
  });
  protected readonly semCovid = computed(() => valorDe(this.covid) === null);

  /**
   * The place chosen last, kept to recognise answers that belong to an earlier choice.
   */
  private ultimoLugar?: EnderecoGps;

  constructor() {
    super();
    this.registrerScreenView('buscar_prestador_autorizacao_saude_SV');
    this.addSubscriptions(
      inject(SelecionarEnderecoGpsStoreService)
        .select(IDENTIFICADOR)
        .subscribe((lugar) => {
          // An empty selection, or one without a description, leaves the address in the form as it
          // is.
          if (lugar?.description) this.resolver(lugar);
        }),
    );
  }

  submit(): void {
    const busca = this.form.getRawValue();
    // Must be compared before `setState` overwrites the old specialty. Going from code 10 to code
    // 20 clears the provider chosen earlier; with 10 again, spreading `false` adds nothing and the
    // provider stays.
    const mesma = busca.especialidade?.codigo === this.store.getSnapshot().especialidade?.codigo;
    // Comes before the navigation because the page of results reads the store only once, when it
    // is created.
    this.store.setState({ ...busca, ...(!mesma && { prestador: undefined }) });
    void this.navegacaoService.avancar(
      '/produtos/saude-seguradora-autorizacoes/solicitar/selecionar-prestador',
      { queryParams: this.fluxoCovid() ? { fluxoNovo: 'true' } : {} },
    );
  }

  protected escolherEndereco(): void {
    void this.navegacaoService.avancar(['/selecionar-endereco-gps', IDENTIFICADOR], {
      queryParams: { exibirbotaolocalizacao: 'true' },
    });
  }

  /** A place from the search has an id but no coordinates: load them. */
  private resolver(lugar: EnderecoGps): void {
    this.ultimoLugar = lugar;
    // Empties the address while its details load, so that the required control does not accept a
    // place without coordinates.
    this.f.endereco.setValue(lugar.place_id ? undefined : lugar);
    if (!lugar.place_id) return;

    void this.googleMapsService.buscarDetalhesEnderecoPorPlaceId(lugar.place_id, (endereco) => {
      // If the member picks A and then B, a late answer for A is dropped here, and so is its error
      // message.
      if (lugar !== this.ultimoLugar) return;
      // Without a latitude the field stays empty and the member is told. Otherwise the description
      // is written anew from the loaded details.
      if (endereco?.latitude)
        this.f.endereco.setValue({ ...endereco, description: Endereco.toString(endereco) });
      else
        void this.modalService.showModalError('Não foi possível recuperar os dados do endereço!');
    });
  }
}
