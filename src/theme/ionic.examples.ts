import { Component } from '@angular/core';
import { IonAccordion } from '@ionic/angular/ion-accordion';
import { IonAccordionGroup } from '@ionic/angular/ion-accordion-group';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { IonCardContent } from '@ionic/angular/ion-card-content';
import { IonCardHeader } from '@ionic/angular/ion-card-header';
import { IonCardTitle } from '@ionic/angular/ion-card-title';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonChip } from '@ionic/angular/ion-chip';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonNote } from '@ionic/angular/ion-note';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { IonToggle } from '@ionic/angular/ion-toggle';

/** Ionic's own elements, without a class or a style of their own. */
@Component({
  selector: 'ionic-examples',
  imports: [
    IonAccordion,
    IonAccordionGroup,
    IonBadge,
    IonButton,
    IonCard,
    IonCardContent,
    IonCardHeader,
    IonCardTitle,
    IonCheckbox,
    IonChip,
    IonInput,
    IonItem,
    IonLabel,
    IonList,
    IonNote,
    IonRadio,
    IonRadioGroup,
    IonSearchbar,
    IonSegment,
    IonSegmentButton,
    IonSelect,
    IonSelectOption,
    IonTextarea,
    IonToggle,
  ],
  host: { class: 'ui-stack' },
  template: `
    <h1>Um título de página</h1>
    <p>Um texto comum, com <a href="#">um link</a> no meio.</p>

    <h2>Botões</h2>
    <ion-button>Continuar</ion-button>
    <ion-button class="is-busy">Enviando</ion-button>
    <ion-button disabled>Continuar, indisponível</ion-button>
    <ion-button color="light">Ver cartão</ion-button>
    <ion-button fill="outline">Voltar e revisar</ion-button>
    <ion-button fill="clear">Agora não</ion-button>
    <ion-button color="danger">Cancelar solicitação</ion-button>

    <h2>Campos</h2>
    <ion-input label="CEP" placeholder="00000-000" helperText="Busca o endereço para você" />
    <ion-input label="Nome do prestador" value="Clínica Boa Vista" fill="outline" />
    <ion-input
      class="ion-invalid ion-touched"
      label="CPF"
      label-placement="stacked"
      value="123.456.789-00"
      errorText="CPF inválido"
    />
    <ion-input
      label="CPF do favorecido, fixo"
      label-placement="floating"
      value="123.456.789-09"
      disabled
    />
    <ion-select label="Tipo de pagamento" value="1">
      <ion-select-option value="1">Conta bancária</ion-select-option>
      <ion-select-option value="2">Pix</ion-select-option>
    </ion-select>
    <ion-select label="Patrimoniais e Responsabilidades" placeholder="Selecione" fill="outline">
      <ion-select-option value="1">Residencial</ion-select-option>
    </ion-select>
    <ion-textarea label="Mensagem" placeholder="Conte o que aconteceu" />
    <ion-searchbar placeholder="Buscar" />

    <h2>Escolhas</h2>
    <ion-segment value="1">
      <ion-segment-button value="1"><ion-label>Reembolso</ion-label></ion-segment-button>
      <ion-segment-button value="2"><ion-label>Prévia</ion-label></ion-segment-button>
    </ion-segment>
    <div>
      <ion-chip class="is-selected">Últimos 90 dias</ion-chip>
      <ion-chip>Em análise</ion-chip>
    </div>
    <ion-checkbox label-placement="end" [checked]="true">Li e aceito os termos</ion-checkbox>
    <ion-list>
      <ion-item><ion-toggle [checked]="true">Contador de passos auto.</ion-toggle></ion-item>
      <ion-item><ion-toggle>Notificações</ion-toggle></ion-item>
    </ion-list>
    <ion-radio-group value="1">
      <ion-item><ion-radio value="1">Receber por e-mail</ion-radio></ion-item>
      <ion-item><ion-radio value="2">Receber por SMS</ion-radio></ion-item>
    </ion-radio-group>

    <h2>Listas e cartões</h2>
    <ion-list>
      <ion-item button [detail]="true">
        <i slot="start" class="fal fa-receipt" aria-hidden="true"></i>
        <ion-label>
          <h3>Mensalidade</h3>
          <p>Vence em 10/12/2026</p>
        </ion-label>
        <ion-note slot="end">R$ 1.248,90</ion-note>
      </ion-item>
      <ion-item button [detail]="true">
        <i slot="start" class="fal fa-bell" aria-hidden="true"></i>
        <ion-label>Maria Aparecida dos Santos Albuquerque Figueiredo</ion-label>
        <ion-badge slot="end">3</ion-badge>
      </ion-item>
      <ion-item>
        <i slot="start" class="fal fa-tooth" aria-hidden="true"></i>
        <ion-label>Sem ação</ion-label>
      </ion-item>
    </ion-list>
    <ion-accordion-group>
      <ion-accordion value="1">
        <ion-item slot="header"><ion-label>Quem pode pedir reembolso?</ion-label></ion-item>
        <div slot="content">O titular e os seus dependentes.</div>
      </ion-accordion>
      <ion-accordion value="2">
        <ion-item slot="header"><ion-label>Qual é o prazo?</ion-label></ion-item>
        <div slot="content">Até 30 dias.</div>
      </ion-accordion>
    </ion-accordion-group>
    <ion-card>
      <ion-card-header><ion-card-title>Vacinação em dia</ion-card-title></ion-card-header>
      <ion-card-content>Veja onde se vacinar perto de você.</ion-card-content>
    </ion-card>
  `,
})
export default class IonicExamples {}
