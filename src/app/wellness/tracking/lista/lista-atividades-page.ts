@Component({
  selector: 'app-lista-atividades',
  template: `
    <generic-header type="actions" title="Todas as atividades" hasBack defaultHref="/zad-iziro/atividade" />
    <ion-content><zad-iziro-atividades-recente /></ion-content>
  `,
  host: { line: 'bemestar' },
})
export class ListaAtividadesPage {}
