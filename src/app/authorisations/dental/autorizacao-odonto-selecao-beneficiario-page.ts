import { Component, effect, inject, input, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import type { Paciente } from '#ui/display/cards/paciente/paciente';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { OdontoService } from '../../lines/dental/odonto-service';
import { ListaDeBeneficiariosComponent } from '../shared/lista-de-beneficiarios-component';
import { BENEFICIARIO_ODONTO, beneficiariosVisiveis } from './beneficiarios-odonto';

const JA_AVISADO = 'modalAtencaoAutorizacaoOdontoJaExibida';

/** Asks whose dental guides the member wants to see, unless there is only one person. */
@Component({
  selector: 'app-autorizacao-odonto-selecao-beneficiario',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, ListaDeBeneficiariosComponent],
  template: `
    <generic-header
      type="actions"
      title="Autorizações"
      hasBack
      [defaultHref]="defaultHref() ? '/orbel/home' : '/orbel/product'"
      [actions]="acoes"
      ><p>Odonto</p></generic-header
    >
    <ion-content>
      @if (beneficiarios.hasValue() && beneficiarios.value().length !== 1) {
        <app-lista-de-beneficiarios
          produto="odonto"
          [pacientes]="beneficiarios.value()"
          (escolher)="selecionarPlanoOdonto($event)"
        />
      } @else {
        <app-espera [recurso]="beneficiarios" />
      }
    </ion-content>
  `,
  host: { line: 'odonto' },
})
export class AutorizacaoOdontoSelecaoBeneficiarioPage {
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario ?? { cpf: '' };

  readonly defaultHref = input<string>();

  protected readonly acoes = [
    {
      icon: 'fal fa-question-circle',
      nome: 'Quem aparece aqui',
      fn: () => this.exibirModalAtencao(),
    },
  ];
  protected readonly beneficiarios = recurso({
    stream: () =>
      this.odontoService
        .GetCarteirasFamiliaOdonto(true)
        .pipe(map((resposta) => beneficiariosVisiveis(exigirLista(resposta), this.usuario))),
  });

  constructor() {
    effect(() => {
      if (!this.beneficiarios.hasValue()) return;
      const todos = this.beneficiarios.value();
      untracked(() => this.seguir(todos));
    });
  }

  protected selecionarPlanoOdonto(beneficiario: Paciente, unico = false): void {
    gravarLocal(BENEFICIARIO_ODONTO, beneficiario);
    void this.navegacaoService.avancar('/produtos/autorizacao-odonto/lista-autorizacao', {
      queryParams: { voltarParaProdutoOdonto: String(unico) },
      // Another person's list may still be open below. With another `numeroCarteira` the app opens a new page
      // instead of going back to it.
      state: { numeroCarteira: beneficiario.codigo },
      replaceUrl: unico,
    });
  }

  private seguir(todos: Paciente[]): void {
    if (todos.length === 1) this.selecionarPlanoOdonto(todos[0], true);
    else if (todos.some(({ tipo }) => tipo?.toLowerCase() !== 'titular') && !lerLocal(JA_AVISADO)) {
      gravarLocal(JA_AVISADO, true);
      this.exibirModalAtencao();
    }
  }

  private exibirModalAtencao(): void {
    void this.modalService.presentModal({
      title: 'Atenção',
      description:
        'Considerando as regras do Regulamento do Plano, bem como a Lei Geral de Proteção de Dados n° 13.709/2018 ' +
        'que dispõe sobre o tratamento de dados pessoais, você poderá visualizar autorizações apenas dos dependentes menores de 18 anos.',
    });
  }
}
