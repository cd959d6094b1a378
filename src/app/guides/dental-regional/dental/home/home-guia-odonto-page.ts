/*
 * Collects what a search of the dental network needs, turns it into one filter and opens the
 * results page. The plans and areas of care load by themselves, while two effects copy the located
 * address and the preselected card into the form. On submit, buscar asks for the product of the
 * chosen card, then for the plans of that product's group, and adds the matching plan's code to
 * the filter. The filter goes to the search store and the product to the selection store, both
 * before the navigation.
 */
import { Component, effect, inject, input, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, firstValueFrom, map, of, switchMap } from 'rxjs';

import { environment } from '#core/config/environment';
import { exigirLista } from '#core/http/dados-da-resposta';
import { jaChegaram, listaDe, recurso } from '#core/http/consulta';
import { GuiaOdontoEnderecoStore } from '#core/member/guia-odonto-endereco-store';
import { Endereco } from '#core/models/endereco';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { DezevizSelectInputComponent } from '#ui/controls/dezeviz-select-input/dezeviz-select-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { OdontoService } from '../../../../lines/dental/odonto-service';
import { enderecoLocalizado } from '../../../shared/endereco-localizado';
import { BuscaPrestadoresStore } from '../busca-prestadores-store';
import {
  PRIMEIRA_PAGINA,
  criteriosDoPrestador,
  formularioDoPrestador,
  nomeDaArea,
  planoDoProduto,
} from '../formulario-do-guia-odonto';
import type { CodigoOdonto, FiltroGuiaOdonto } from '../guia-odonto-models';
import { GuiaOdontoService } from '../guia-odonto-service';
import { ListaDoGuiaOdontoComponent } from '../lista-do-guia/lista-do-guia-odonto-component';
import { RegistroDoPrestadorComponent } from '../lista-do-guia/registro-do-prestador-component';
import { SelecaoPrestadorStore } from '../selecao-prestador-store';
import { nomeDoLugar, planosOdontoDoMembro } from './planos-do-membro';

/** The dental guide's home: a search by plan, place, and type of care or provider. */
@Component({
  selector: 'app-home-guia-odonto',
  imports: [
    AvisoDeFalhaComponent,
    CarregandoComponent,
    CustomInputComponent,
    CustomSegmentComponent,
    DezevizSelectInputComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ListaDoGuiaOdontoComponent,
    ReactiveFormsModule,
    RegistroDoPrestadorComponent,
  ],
  templateUrl: './home-guia-odonto-page.html',
  styles: `
    @media (prefers-reduced-motion: no-preference) {
      .digitado {
        width: fit-content;
        animation: digitar 2.9s steps(29) both;
      }
    }

    @keyframes digitar {
      from {
        clip-path: inset(0 100% 0 0);
      }

      to {
        clip-path: inset(0);
      }
    }
  `,
  host: { line: 'odonto' },
})
export class HomeGuiaOdontoPage extends BaseFormPage {
  private readonly buscaStore = inject(BuscaPrestadoresStore);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly folhaService = inject(FolhaService);
  private readonly guiaOdontoService = inject(GuiaOdontoService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly selecaoStore = inject(SelecaoPrestadorStore);
  /**
   * Read once, when the page is created. The plan list uses it to tell the member's own cards from
   * those of relatives.
   */
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  readonly defaultHref = input<string>();
  /** The number of the card whose plan is chosen at first. */
  readonly contrato = input<string>();

  /**
   * areaAtuacao is required only in a search by type of care: mudarTipoBusca disables it for a
   * provider search, and a disabled control doesn't count for the form's validity. plano has no
   * validator, because a member may have no plan to choose.
   */
  readonly form = new FormGroup({
    plano: new FormControl<string | null>(null),
    areaAtuacao: new FormControl<CodigoOdonto | null>(null, Validators.required),
    prestador: formularioDoPrestador(),
    endereco: new FormControl<string | null>(null, Validators.required),
  });

  protected readonly tiposDeBusca = [
    { value: 'atendimento', label: 'Tipo atendimento', selected: true },
    { value: 'prestador', label: 'Prestador' },
  ];
  protected readonly tipoBusca = signal<'atendimento' | 'prestador'>('atendimento');
  protected readonly falha = signal('');
  /**
   * The arrow function puts off reading onVoltar, a field that is initialised further down.
   * Passing this.onVoltar itself would store undefined here.
   */
  protected readonly voltar = { fn: () => this.onVoltar() };
  protected readonly acoes = [
    { icon: 'fal fa-heart', fn: () => this.navegacao.avancar('/guia-odonto/resultado/true') },
  ];

  protected readonly planos = recurso({
    stream: () =>
      this.odontoService
        .GetCarteirasFamiliaOdonto()
        .pipe(map((resposta) => planosOdontoDoMembro(exigirLista(resposta), this.usuario))),
  });
  /**
   * The form waits for the plans: members without one don't get that field, and the other fields would move up.
   */
  protected readonly viuPlanos = jaChegaram(this.planos);
  /**
   * Adds termosLeigos to each area, its synonyms joined by spaces: ['a', 'b'] becomes 'a b'. An
   * area without synonyms gets undefined.
   */
  protected readonly areas = recurso({
    stream: () =>
      this.guiaOdontoService
        .getAreasAtuacao()
        .pipe(
          map((areas) =>
            areas.map((area) => ({ ...area, termosLeigos: area.sinonimos?.join(' ') })),
          ),
        ),
  });
  /**
   * The page takes its address from this store, which is why escolherEndereco can ignore the
   * result of the sheet it opens.
   */
  private readonly enderecoSelecionado = enderecoLocalizado(
    toSignal(inject(GuiaOdontoEnderecoStore).select('endereco')),
  );

  constructor() {
    super();
    this.eventLogger.logPageView('home-guia-odonto-seguros');
    if (environment.tenant === 'odonto') this.eventLogger.logPageView('click_guia_odonto_dezeviz');
    else this.registrerScreenView('home_SV_guiaOdonto');

    // The control holds just the description, enough for the required validator; the search takes
    // the coordinates from enderecoSelecionado. Without a located address the value is null and
    // the form is invalid again.
    effect(() => {
      const descricao = this.enderecoSelecionado.value()?.description ?? null;
      // Untracked, so that signals read by listeners of the form while the value changes don't
      // become dependencies of this effect.
      untracked(() => this.f.endereco.setValue(descricao));
    });
    effect(() => {
      const planos = listaDe(this.planos);
      const numeros = planos.map(({ carteiraNumero }) => carteiraNumero);
      // Takes the card given by contrato if the member has it, else the first of the list, else
      // null. With the cards '1' and '3', contrato '3' selects '3', while an unknown '9' falls
      // back to '1'.
      const value = numeros.find((numero) => numero === this.contrato()) ?? numeros.at(0) ?? null;
      // reset sets the value and the disabled state in one step. A single plan leaves nothing to
      // choose, so the field is locked with that plan in it.
      untracked(() =>
        this.f.plano.reset({
          value,
          disabled: planos.length === 1,
        }),
      );
    });
  }

  submit(): void {
    void this.buscar();
  }

  protected readonly buscar = umaVez(async () => {
    const endereco = this.enderecoSelecionado.value();
    // Without a located address there are no coordinates to search by.
    if (!endereco) return;
    this.falha.set('');
    try {
      const filtro = await aindaAqui(firstValueFrom(this.filtroPara(endereco)));
      // An unknown plan is an answer and not an error, so it has its own message and the member
      // stays on the form. A failed request ends up in the catch.
      if (!filtro) return this.falha.set('Não encontramos a rede do seu plano odontológico.');
      // The filter must be in the store before the results page opens, because the navigation
      // passes none of it along.
      this.buscaStore.setState({ filtro });
      await this.navegacao.avancar('/guia-odonto/resultado');
    } catch (erro) {
      deixarPassar(erro);
      this.falha.set('Não foi possível fazer a busca. Tente novamente.');
    }
  });

  /**
   * The segment's value comes in untyped: anything other than 'prestador' counts as 'atendimento'.
   */
  protected mudarTipoBusca(escolhido: unknown): void {
    const tipo = escolhido === 'prestador' ? 'prestador' : 'atendimento';
    // Choosing the current tab again must not clear the fields that the member has filled in.
    if (tipo === this.tipoBusca()) return;
    this.tipoBusca.set(tipo);
    // Both groups of fields are cleared, because filtroPara reads them whatever the tab: a value
    // left over from the other tab would narrow the search unseen. In a provider search the area
    // is also disabled, so that its required validator doesn't block the form.
    this.f.prestador.reset();
    this.f.areaAtuacao.reset({ value: null, disabled: tipo === 'prestador' });
  }

  protected escolherEndereco(): void {
    void this.folhaService.abrir(
      () =>
        import('#ui/overlays/gmsv2-busca-endereco/gmsv2-busca-endereco-component').then(
          (m) => m.Gmsv2BuscaEnderecoComponent,
        ),
      {},
    );
  }

  /** Undefined if the card's product or the plan of that product is not known. */
  private filtroPara(endereco: Endereco): Observable<FiltroGuiaOdonto | undefined> {
    // getRawValue includes disabled controls. A single plan is disabled, and form.value would
    // leave it out.
    const { plano: carteira, areaAtuacao } = this.form.getRawValue();
    const planos = listaDe(this.planos);
    // Built before the requests start, so that edits to the form during the search don't change
    // it. A provider search has no area, and its null becomes the code '0'.
    const filtro = {
      latitude: endereco.latitude,
      longitude: endereco.longitude,
      codigoAreaAtuacao: String(areaAtuacao ?? 0),
      ...criteriosDoPrestador(this.f.prestador),
      ...PRIMEIRA_PAGINA,
      resultadoTitulo: `Resultados próximos a ${nomeDoLugar(endereco)}`,
      especialidade: nomeDaArea(listaDe(this.areas), areaAtuacao),
      endereco: nomeDoLugar(endereco),
      tipoBusca: this.tipoBusca(),
      nomePlano:
        planos.find(({ carteiraNumero }) => carteiraNumero === carteira)?.nomeProduto ?? '',
    };
    // A null card becomes undefined, and the service then asks for the member's own card. The
    // requests run one after the other, because the second needs the codigoGrupoProduto that the
    // first one brings.
    return this.guiaOdontoService.getProdutoBeneficiario(carteira ?? undefined).pipe(
      switchMap((beneficiario) => {
        // Ends the chain without the second request; the undefined passes through the last map,
        // and buscar shows its message about the plan.
        if (!beneficiario) return of(undefined);
        // The page for reporting a problem reads this product later, and uses it only if it has a
        // numCartao. That is why the chosen card goes into the request above.
        this.selecaoStore.setState({ beneficiario });
        return this.guiaOdontoService
          .getPlanos(beneficiario.codigoGrupoProduto)
          .pipe(map((doGrupo) => planoDoProduto(doGrupo, beneficiario)));
      }),
      map((plano) => plano && { ...filtro, codigoPlano: String(plano.codigo) }),
    );
  }

  private readonly onVoltar = umaVez(async () => {
    // A defaultHref wins and spares the call to the configuration; an empty one counts as none
    // because of the ||. If the configuration gives no route either, the way back leads to '/'.
    const destino =
      this.defaultHref() || (await aindaAqui(this.configuracaoService.atualizarRota('odonto')));
    await this.navegacao.voltarPara(destino ?? '/');
  });
}
