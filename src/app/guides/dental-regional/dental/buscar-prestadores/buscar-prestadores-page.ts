import {
  Component,
  DestroyRef,
  type OnInit,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { catchError, forkJoin, map, of, tap } from 'rxjs';

import { EventLoggerClickDirective } from '#core/device/event-logger-click-directive';
import { LocalizacaoAtualService } from '#core/device/localizacao-atual-service';
import {
  SelecionarEnderecoGpsStoreService,
  faltaLugar,
} from '#core/device/selecionar-endereco-gps-store-service';
import { listaDe, recurso, valorDe } from '#core/http/consulta';
import { dadosOuNulo } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { marcarLugar } from '#core/state/ainda-aqui';
import { juntar } from '#core/text/juntar';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { pessoasDa } from '../../../../lines/health/familia';
import { SaudeSeguradoraService } from '../../../../lines/health/saude-seguradora-service';
import { enderecoLocalizado } from '../../../shared/endereco-localizado';
import { BuscaPrestadoresStore } from '../busca-prestadores-store';
import {
  PRIMEIRA_PAGINA,
  criteriosDoPrestador,
  exigidoCom,
  formularioDoPrestador,
  nomeDaArea,
  planoDoProduto,
} from '../formulario-do-guia-odonto';
import type { CodigoOdonto } from '../guia-odonto-models';
import { GuiaOdontoService } from '../guia-odonto-service';
import { ListaDoGuiaOdontoComponent } from '../lista-do-guia/lista-do-guia-odonto-component';
import { RegistroDoPrestadorComponent } from '../lista-do-guia/registro-do-prestador-component';

const ENDERECO_GPS = 'guiaOdontoEnderecoBusca';
/** Contracts whose members may only search their own group of products. */
const CONTRATOS_DE_GRUPO_FIXO = ['824', '825', '826', '230729'];

/**
 * The dental search in any plan. The area of practice may already be chosen, if another page has recommended
 * one.
 */
@Component({
  selector: 'app-buscar-prestadores',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    EsperaComponent,
    EventLoggerClickDirective,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ListaDoGuiaOdontoComponent,
    ReactiveFormsModule,
    RegistroDoPrestadorComponent,
  ],
  templateUrl: './buscar-prestadores-page.html',
  host: { line: 'odonto' },
})
export class BuscarPrestadoresPage extends BaseFormPage implements OnInit {
  private readonly buscaStore = inject(BuscaPrestadoresStore);
  private readonly guiaOdontoService = inject(GuiaOdontoService);
  private readonly localizacaoAtualService = inject(LocalizacaoAtualService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly saudeService = inject(SaudeSeguradoraService);
  private readonly destroyRef = inject(DestroyRef);

  readonly codigoEspecialidade = input<CodigoOdonto>();

  readonly form = new FormGroup({
    endereco: new FormControl<string | null>(null, Validators.required),
    grupoProduto: new FormControl<CodigoOdonto | null>(null, Validators.required),
    plano: new FormControl<CodigoOdonto | null>(null, Validators.required),
    areaAtuacao: new FormControl<CodigoOdonto>('0', { nonNullable: true }),
    prestador: formularioDoPrestador(),
  });

  protected readonly buscaAvancada = signal(false);
  private readonly escolhido = toSignal(
    inject(SelecionarEnderecoGpsStoreService).select(ENDERECO_GPS),
  );
  private readonly endereco = enderecoLocalizado(this.escolhido);
  private readonly valores = toSignal(
    this.form.valueChanges.pipe(map(() => this.form.getRawValue())),
  );
  private readonly grupo = computed(() => this.valores()?.grupoProduto ?? undefined);

  protected readonly listas = recurso({
    stream: () =>
      forkJoin({
        grupos: this.guiaOdontoService.getGruposProduto(),
        areas: this.guiaOdontoService
          .getAreasAtuacao()
          .pipe(
            map((areas) => [
              { codigo: '0', nome: 'Todas' },
              ...areas.filter(({ codigo }) => Number(codigo) !== 0),
            ]),
          ),
        produto: this.guiaOdontoService
          .getProdutoBeneficiario()
          .pipe(catchError(() => of(undefined))),
        // The member's health cards. Members who only have a dental plan have none.
        familias: dadosOuNulo(this.saudeService.GetCarteirasFamilia()),
      }).pipe(
        tap(({ produto, familias }) => {
          const cartao = familias?.flatMap(pessoasDa).at(0);
          const fixo = CONTRATOS_DE_GRUPO_FIXO.includes(String(cartao?.numeroContrato));
          if (fixo && produto === undefined) throw new Error('O grupo de produtos não foi lido');
          const grupo = produto?.codigoGrupoProduto ?? null;
          this.f.grupoProduto.reset({ value: grupo, disabled: fixo && grupo !== null });
        }),
      ),
  });

  protected readonly planos = recurso({
    params: () => this.grupo(),
    stream: ({ params }) =>
      this.guiaOdontoService.getPlanos(params).pipe(
        map((planos) =>
          planos.map((plano) => ({
            ...plano,
            option: juntar(' - ', plano.registroANS, plano.nomeProdutoANS),
          })),
        ),
      ),
  });
  private readonly planosDoGrupo = computed(() => listaDe(this.planos));
  protected readonly plano = computed(() =>
    this.planosDoGrupo().find(({ codigo }) => codigo === this.valores()?.plano),
  );

  constructor() {
    super();
    this.registrerScreenView('buscar_prestador_guia_odonto_SV');
    this.f.prestador.controls.cro.addValidators(exigidoCom('ufCro'));
    effect(() => {
      const descricao = this.endereco.value()?.description ?? null;
      untracked(() => this.f.endereco.setValue(descricao));
    });
    // On a change of group, go back to the member's own plan: each group has its own list of plans.
    effect(() => {
      const doMembro = planoDoProduto(this.planosDoGrupo(), valorDe(this.listas)?.produto);
      untracked(() => this.f.plano.reset(doMembro?.codigo));
    });
  }

  ngOnInit(): void {
    this.f.areaAtuacao.setValue(this.codigoEspecialidade() ?? '0');
    if (faltaLugar(this.escolhido())) void this.localizar();
  }

  submit(): void {
    const [endereco, plano] = [this.endereco.value(), this.plano()];
    if (!endereco || !plano || !this.listas.hasValue()) return;
    const area = this.f.areaAtuacao.value;
    const tipo = this.f.prestador.value.tipoEstabelecimento ?? '0';
    const filtro = {
      latitude: endereco.latitude,
      longitude: endereco.longitude,
      codigoPlano: plano.codigo,
      codigoAreaAtuacao: area,
      ...criteriosDoPrestador(this.f.prestador),
      codigoTipoEstabelecimento: tipo,
      ...PRIMEIRA_PAGINA,
      plano,
      especialidade: area === '0' ? '' : nomeDaArea(this.listas.value().areas, area),
      tiposEstabelecimento: tipo,
      endereco: endereco.description ?? '',
    };
    this.buscaStore.setState({ filtro });
    void this.navegacao.avancar('/guia-odonto/resultado');
  }

  protected alternarBuscaAvancada(): void {
    this.buscaAvancada.update((aberta) => !aberta);
    const { nomePrestador, tipoEstabelecimento } = this.f.prestador.value;
    this.f.prestador.reset({ nomePrestador, tipoEstabelecimento });
  }

  protected escolherEndereco(): void {
    void this.navegacao.avancar(['/selecionar-endereco-gps', ENDERECO_GPS], {
      queryParams: { exibirbotaolocalizacao: 'true' },
    });
  }

  private async localizar(): Promise<void> {
    const aqui = marcarLugar();
    const achou =
      await this.localizacaoAtualService.onSelecionarLocalizacaoAproximada(ENDERECO_GPS);
    if (!achou && aqui() && !this.escolhido() && !this.destroyRef.destroyed)
      this.escolherEndereco();
  }
}
