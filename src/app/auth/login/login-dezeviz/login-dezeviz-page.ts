import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ehSeguradora, environment } from '#core/config/environment';
import { LoaderService } from '#core/http/loader-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { MarcaComponent } from '#ui/display/marca/marca-component';
import { LoginConfiguravelComponent } from './login-configuravel-component';
import { LoginSeguradoraComponent } from './login-seguradora-component';

/** The first page of everybody who is not logged in: the welcome, and one of two forms. */
@Component({
  selector: 'app-login-dezeviz',
  imports: [IonContent, LoginConfiguravelComponent, LoginSeguradoraComponent, MarcaComponent],
  templateUrl: './login-dezeviz-page.html',
  styleUrl: './login-dezeviz-page.scss',
})
export class LoginDezevizPage {
  private readonly loaderService = inject(LoaderService);
  private readonly navegacaoService = inject(NavegacaoService);

  protected readonly loginDezeviz: boolean = ehSeguradora();

  /** No loading sign covers this page: the button shows that the log-in is running. */
  ionViewWillEnter(): void {
    this.loaderService.deixarLivre(this, true);
  }

  ionViewWillLeave(): void {
    this.loaderService.deixarLivre(this, false);
  }

  protected abrirAjuda(): void {
    const rota = environment.theme === 'dezeviz' ? '/home-ajuda' : '/sac';
    void this.navegacaoService.avancar(rota);
  }
}
