//auto
/** `app-espera` in the words of the booking pages. */
@Component({
  selector: 'app-espera-agendamento',
  imports: [CarregandoComponent, ErroAgendamentoComponent],
  template: `
    @if (falhou()) {
      <app-erro-agendamento [tentando]="recurso().isLoading()" (tentar)="recurso().reload()" />
    } @else {
      <app-carregando [forma]="forma()" [quantidade]="quantidade()" />
    }
  `,
})
export class EsperaAgendamentoComponent extends EsperaComponent {}
