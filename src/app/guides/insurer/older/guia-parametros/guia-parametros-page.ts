import {
  Component,
  computed,
  effect,
  inject,
  resource,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom, map, of } from 'rxjs';

import { LocalizacaoAtualService } from '#core/device/localizacao-atual-service';
import { SelecionarEnderecoGpsStoreService } from '#core/device/selecionar-endereco-gps-store-service';
import { recurso } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { marcarLugar } from '#core/state/ainda-aqui';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { enderecoLocalizado } from '../../../shared/endereco-localizado';
import { CampoDeListaComponent } from '../../campo-de-lista-component';
import { pontoDe } from '../../ponto-de';
import {
  BUSCA_ENDERECO_ID,
  ESPECIALIDADE_MEDICO_FAMILIA,
  ModuloMedicoFamilia,
  TIPOS_DE_ATENDIMENTO,
} from '../constantes';
import { GuiaMedicoDezevizStorage } from '../guia-medico-dezeviz-storage';
import type {
  Beneficiario,
  Especialidade,
  ParametrosBuscaGuia,
  Plano,
  TipoAtendimentoGuiaDezeviz,
  TipoAtendimentoItem,
} from '../registros';
import { EspecialidadeGuiaDezevizService } from '../services/especialidade-guia-dezeviz-service';
import { ObterUsuarioGuiaService } from '../services/obter-usuario-guia-service';
import { PlanoGuiaDezevizService } from '../services/plano-guia-dezeviz-service';

const ROTULOS_DO_NOME: Record<TipoAtendimentoGuiaDezeviz, string> = {
  MedicoFamilia: 'Nome do profissional (opcional)',
  Medico: 'Nome do profissional (opcional)',
  Exame: 'Nome do prestador (opcional)',
  Hospital: 'Nome do hospital (opcional)',
  Terapia: 'Nome da clínica (opcional)',
};

/** The older guide's search form. It opens its lists by itself, one after the other. */
@Component({
  selector: 'guia-parametros',
  imports: [
    CampoDeListaComponent,
    CustomInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  templateUrl: './guia-parametros-page.html',
  styles: 'form { margin-top: var(--space-6) }',
})
export class GuiaParametrosPage {
  private readonly enderecoStore = inject(SelecionarEnderecoGpsStoreService);
  private readonly especialidadeService = inject(EspecialidadeGuiaDezevizService);
  private readonly localizacaoAtualService = inject(LocalizacaoAtualService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly planoService = inject(PlanoGuiaDezevizService);
  protected readonly usuarioService = inject(ObterUsuarioGuiaService);

  private readonly campoBeneficiario = viewChild.required<CampoDeListaComponent>('beneficiario');
  private readonly campoPlano = viewChild.required<CampoDeListaComponent>('plano');
  private readonly campoTipo = viewChild.required<CampoDeListaComponent>('tipo');
  private readonly campoEspecialidade = viewChild.required<CampoDeListaComponent>('especialidade');

  protected readonly form = new FormGroup({
    beneficiario: new FormControl<Beneficiario | null>(null),
    plano: new FormControl<Plano | null>(null),
    tipoAtendimento: new FormControl<TipoAtendimentoItem | null>(null),
    especialidade: new FormControl<Especialidade | null>(null),
    nome: new FormControl(''),
  });
  private readonly valores = toSignal(this.form.valueChanges, { initialValue: this.form.value });
  private readonly tipo = computed(() => this.valores().tipoAtendimento?.id);
  protected readonly rotuloDoNome = computed(() => {
    const tipo = this.tipo();
    return tipo && ROTULOS_DO_NOME[tipo];
  });

  protected readonly lugar = toSignal(this.enderecoStore.select(BUSCA_ENDERECO_ID));
  private readonly endereco = enderecoLocalizado(this.lugar);

  protected readonly beneficiarios = resource({
    loader: async () => {
      const { beneficiarios, clienteId } = await this.usuarioService.atual();
      const membro = beneficiarios.find((pessoa) => pessoa.clienteId === clienteId);
      this.form.patchValue({ beneficiario: membro ?? null });
      return beneficiarios.map((pessoa) => ({
        ...pessoa,
        nota: pessoa.tipo === 'Indefinido' ? null : pessoa.tipo,
      }));
    },
  });
  protected readonly planos = resource({
    loader: async () => {
      const { planos } = await this.usuarioService.atual();
      return planos.length ? planos : firstValueFrom(this.planoService.getAll());
    },
  });
  protected readonly tipos = resource({
    loader: async () =>
      GuiaMedicoDezevizStorage.getModuloMedicoFamilia() === ModuloMedicoFamilia.Definicao
        ? TIPOS_DE_ATENDIMENTO.slice(0, 1)
        : TIPOS_DE_ATENDIMENTO,
  });
  protected readonly especialidades = recurso({
    params: this.tipo,
    stream: ({ params: tipo }) =>
      tipo === 'MedicoFamilia'
        ? of([ESPECIALIDADE_MEDICO_FAMILIA])
        : this.especialidadeService
            .getAll(tipo)
            .pipe(
              map((lista) =>
                (lista ?? []).filter(({ id }) => id !== ESPECIALIDADE_MEDICO_FAMILIA.id),
              ),
            ),
  });

  protected readonly busca = computed((): ParametrosBuscaGuia | undefined => {
    const { beneficiario, tipoAtendimento, especialidade, plano, nome } = this.valores();
    const ponto = this.endereco.hasValue() && pontoDe(this.endereco.value());
    if (!ponto || !beneficiario || !tipoAtendimento || !especialidade || !plano) return undefined;
    const coordenada = { latitude: ponto.lat, longitude: ponto.lng };
    return {
      beneficiario,
      tipoAtendimento,
      especialidade,
      plano,
      nome: nome ?? '',
      coordenada,
      pagina: 1,
    };
  });

  /** True while this page is in front. Only then its lists open by themselves. */
  private readonly emFrente = signal(false);
  private pediuEndereco = false;

  constructor() {
    const inicio = effect(() => {
      const prontas = [this.beneficiarios, this.planos, this.tipos].every(
        (lista) => lista.status() === 'resolved',
      );
      if (!prontas || !this.emFrente()) return;
      inicio.destroy();
      untracked(() => void this.percorrerListas());
    });
    effect(() => {
      const chegaram = this.especialidades.hasValue();
      this.tipo();
      untracked(() => {
        this.form.controls.especialidade.reset();
        if (chegaram && this.emFrente()) void this.campoEspecialidade().perguntar();
      });
    });
  }

  async ionViewDidEnter(): Promise<void> {
    const semLugar = !this.lugar() && !this.pediuEndereco;
    this.pediuEndereco = true;
    const aqui = marcarLugar();
    const temLugar =
      !semLugar ||
      (await this.localizacaoAtualService.onSelecionarLocalizacaoAproximada(BUSCA_ENDERECO_ID));
    if (!aqui()) return;
    if (temLugar) this.emFrente.set(true);
    else this.escolherEndereco();
  }

  ionViewWillLeave(): void {
    this.emFrente.set(false);
  }

  protected escolherEndereco(): void {
    void this.navegacaoService.avancar(['/selecionar-endereco-gps', BUSCA_ENDERECO_ID], {
      queryParams: { exibirbotaolocalizacao: 'true' },
    });
  }

  protected verResultados(): void {
    const busca = this.busca();
    if (!busca) return;
    GuiaMedicoDezevizStorage.setParametroBuscaProfissionais(busca);
    void this.navegacaoService.avancar('/guia-medico-seguros-old/guia-resultados');
  }

  /**
   * Stops as soon as one list is closed without a choice. That also happens when a message leads the member to
   * another page.
   */
  private async percorrerListas(): Promise<void> {
    for (const campo of [this.campoBeneficiario(), this.campoPlano(), this.campoTipo()]) {
      if (!this.emFrente() || !(await campo.perguntar())) return;
    }
  }
}
