import { Component, inject, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { GuiaStore } from '../../../../lines/health/guia-store';
import type { CodigoCorvina, ItemCorvina } from '../guia-corvina-models';
import { GuiaMedicoCorvinaService } from '../guia-medico-corvina-service';

/** A free term and a few lists, for a quick or a detailed search. */
@Component({
  selector: 'app-busca-corvina',
  imports: [
    CustomInputComponent,
    CustomSegmentComponent,
    CustomSelectInputComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  templateUrl: './busca-corvina-page.html',
})
export class BuscaCorvinaPage {
  private readonly guia = inject(GuiaMedicoCorvinaService);
  private readonly guiaStore = inject(GuiaStore);
  protected readonly navegacao = inject(NavegacaoService);

  protected readonly termo = new FormControl<string | null>(null);
  protected readonly urgenciaEmergencia = signal(false);
  protected readonly detalhada = signal(false);
  protected readonly segmentOptions = [
    { value: 'rapida', label: 'Busca rápida', selected: true },
    { value: 'detalhada', label: 'Busca detalhada' },
  ];

  protected readonly campos = [
    campoDeLista(
      'cidades',
      ['Cidade', 'Cidade', 'Buscar cidade'],
      this.guia
        .ObterCidadesGuiaMedicoCorvina()
        .pipe(
          map(
            (cidades) => cidades?.map(({ codigo, nome }) => ({ codigo, descricao: nome })) ?? null,
          ),
        ),
    ),
    campoDeLista(
      'especialidades',
      ['Especialidade', 'Especialidades', 'Buscar uma especialidade'],
      this.guia.ObterEspecialidadesGuiaMedicoCorvina(),
    ),
    campoDeLista(
      'qualificacoes',
      ['Qualificação', 'Qualificações', 'Buscar uma qualificação'],
      this.guia.ObterQualificacoesGuiaMedicoCorvina(),
      true,
    ),
    campoDeLista(
      'servicos',
      ['Serviços', 'Serviços', 'Buscar um serviço'],
      this.guia.ObterServicosGuiaMedicoCorvina(),
      true,
    ),
    campoDeLista(
      'tipoRecurso',
      ['Tipo de recurso', 'Tipo de recurso', 'Buscar um tipo de recurso'],
      this.guia.ObterTipoRecursosGuiaMedicoCorvina(),
    ),
  ];

  constructor() {
    this.guiaStore.setState({ termo: undefined, parametrosBusca: undefined });
  }

  /** Each tab begins with empty lists; the term stays. */
  protected mudarAba(aba: unknown): void {
    if (this.detalhada() === (aba === 'detalhada')) return;
    this.detalhada.set(aba === 'detalhada');
    for (const { controle } of this.campos) controle.reset();
  }

  protected pesquisar(): void {
    this.guiaStore.setState({
      termo: this.termo.value,
      parametrosBusca: {
        ...Object.fromEntries(this.campos.map(({ nome, controle }) => [nome, controle.value])),
        rede: '',
        nomePrestador: '',
        plano: '',
        // The detailed tab has no switch for urgent care: a switch that can't be seen must not narrow its
        // search.
        urgenciaEmergencia: this.urgenciaEmergencia() && !this.detalhada(),
      },
    });
    // The results of another search may still be open below. With another `buscaFeita` the app opens a new page
    // instead of going back to them.
    void this.navegacao.avancar('/guia-medico-corvina/resultados', {
      state: { buscaFeita: this.guiaStore.getSnapshot() },
    });
  }
}

function campoDeLista(
  nome: string,
  [label, titulo, placeholder]: [string, string, string],
  itens: Observable<ItemCorvina[] | null>,
  soDetalhada = false,
) {
  return {
    nome,
    label,
    titulo,
    soDetalhada,
    searchConfig: { enable: true, placeholder, nomes: nome === 'cidades' },
    controle: new FormControl<CodigoCorvina | null>(null),
    itens: recurso({ stream: () => itens }),
  };
}
