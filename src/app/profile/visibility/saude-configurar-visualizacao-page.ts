import { Component, type ResourceRef, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, map, of, switchMap } from 'rxjs';

import type { Resposta } from '#core/http/api-service';
import { recurso, semEsperarDemais, valorDe } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { sobreOAtual } from '#core/http/sobre-o-atual';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { ConfigVisibilidade } from '#core/models/config-visibilidade';
import type { EnvioUnico } from '#core/navigation/envio-unico';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { MudancasEmFila } from '#core/state/mudancas-em-fila';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import {
  ConfigVisibilidadeFamiliaService,
  type VisibilidadeFamilia,
} from '../../lines/family/config-visibilidade-familia-service';
import {
  ConfigVisibilidadeUsuarioService,
  type VisibilidadeUsuario,
} from '../config-visibilidade-usuario-service';
import { envioDeOpcao } from '../shared/envio-de-cadastro';
import { seguirSelecao } from '../shared/selecao';
import { AcessoDeMenoresComponent } from './acesso-de-menores-component';

const { ExibirTodos, ExibirApenasMenoresIdade, NaoExibirDependentes } = ConfigVisibilidade;

const GRUPOS = (
  [
    ['configTitular', 'Dados visíveis para o Titular', 'dependentes'],
    ['configDependente', 'Dados visíveis para os Dependentes', 'beneficiários'],
  ] as const
).map(([campo, titulo, quem]) => ({
  campo,
  titulo,
  opcoes: [
    { valor: ExibirTodos, rotulo: `Exibir todos os ${quem}` },
    { valor: ExibirApenasMenoresIdade, rotulo: 'Exibir apenas menores de idade' },
    { valor: NaoExibirDependentes, rotulo: `Não exibir ${quem}` },
  ],
}));

/** Sets who in the family sees whose data. Each choice is saved at once, and undone if that fails. */
@Component({
  selector: 'saude-configurar-visualizacao',
  imports: [
    AcessoDeMenoresComponent,
    CarregandoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    SemPlanoComponent,
  ],
  templateUrl: './saude-configurar-visualizacao-page.html',
  host: { line: 'plano' },
})
export class SaudeConfigurarVisualizacaoPage {
  private readonly membro = inject(AuthService).currentUserValue?.usuario;
  private readonly cpf = this.membro?.cpf ?? '';
  private readonly familiaService = inject(ConfigVisibilidadeFamiliaService);
  private readonly usuarioService = inject(ConfigVisibilidadeUsuarioService);
  private readonly selecao = seguirSelecao();
  private readonly selecaoStore = inject(SelecaoBeneficiarioStoreService);
  protected readonly daFamilia = escolhas<VisibilidadeFamilia>();
  protected readonly doUsuario = escolhas<VisibilidadeUsuario>();

  protected readonly semPlano = inject(FalhaDaSelecao).semPlano;
  protected readonly grupos = GRUPOS;
  protected readonly titular = computed(() => {
    const pessoa = this.selecao()?.beneficiario;
    return !!pessoa?.ehTitular && ehOMembro(pessoa, this.membro);
  });
  protected readonly menor = computed(() => !!this.selecao()?.beneficiario.ehMenorIdade);

  protected readonly familia = recurso({
    params: () => (this.titular() ? this.selecao()?.plano.identificadorPlano : undefined),
    stream: ({ params: codigoPlano }) => this.lerFamilia(codigoPlano),
  });
  protected readonly usuario = recurso({
    params: this.selecao,
    stream: ({ params: { plano, familia } }) =>
      dadosSeHouver(this.usuarioService.obterVisibilidadeUsuario(plano.identificadorPlano)).pipe(
        map((registro): VisibilidadeUsuario => ({
          exibirDados: true,
          ...registro,
          codigoPlano: plano.identificadorPlano,
          cpfTitular: familia.find(({ ehTitular }) => ehTitular)?.cpf ?? this.cpf,
          cpf: this.cpf,
        })),
      ),
  });
  protected readonly chegou = semEsperarDemais(
    () =>
      !['idle', 'loading'].includes(this.usuario.status()) && this.familia.status() !== 'loading',
  );

  protected escolher(campo: 'configTitular' | 'configDependente', valor: ConfigVisibilidade): void {
    void this.salvar(
      this.familia,
      this.daFamilia,
      { [campo]: valor },
      ({ codigoPlano }) => this.lerFamilia(codigoPlano),
      (registro) => this.familiaService.salvarVisibilidadeFamilia(registro),
    );
  }

  protected exibir(exibirDados: boolean): void {
    // `of`: the record is not read again before it is saved, because this switch is all that can change in it.
    void this.salvar(this.usuario, this.doUsuario, { exibirDados }, of, (registro) =>
      this.usuarioService.salvarVisibilidadeUsuario(registro),
    );
  }

  private lerFamilia(codigoPlano: string): Observable<VisibilidadeFamilia> {
    const padrao: VisibilidadeFamilia = {
      codigoPlano,
      configTitular: ExibirTodos,
      configDependente: ExibirTodos,
      cpf: this.cpf,
    };
    // Create the plan's record if there is none yet: this happens when the holder first opens the page.
    return dadosSeHouver(this.familiaService.obterVisibilidadeFamilia(codigoPlano)).pipe(
      switchMap((registro) =>
        registro
          ? of(registro)
          : dadosSeHouver(this.familiaService.salvarVisibilidadeFamilia(padrao)),
      ),
      map((registro) => ({ ...padrao, ...registro, codigoPlano, cpf: this.cpf })),
    );
  }

  /** Saves one change after another. Each is applied to the record as it is at that moment. */
  private async salvar<T extends { codigoPlano: string }>(
    recurso: ResourceRef<T | undefined>,
    { envio, mudancas }: Escolhas<T>,
    mudanca: NoInfer<Partial<T>>,
    ler: (registro: T) => Observable<T>,
    gravar: (registro: T) => Resposta<T>,
  ): Promise<void> {
    const antes = valorDe(recurso);
    if (!antes) return;
    await mudancas.salvar(mudanca, async () => {
      const enviado = await envio.gravar(
        sobreOAtual(ler(antes), (atual) => gravar({ ...atual, ...mudanca })),
      );
      if (!enviado) {
        // Load again: the change may have arrived even though its answer was lost.
        recurso.reload();
        return;
      }
      void this.selecaoStore.renovarFamilia();
      const atual = valorDe(recurso);
      if (atual?.codigoPlano === antes.codigoPlano)
        recurso.set({ ...atual, ...mudanca, ...enviado.resposta?.data });
    });
  }
}

/** The changes to one record. */
interface Escolhas<T> {
  envio: EnvioUnico;
  mudancas: MudancasEmFila<Partial<T>>;
}

function escolhas<T extends object>(): Escolhas<T> {
  return { envio: envioDeOpcao(), mudancas: new MudancasEmFila() };
}
