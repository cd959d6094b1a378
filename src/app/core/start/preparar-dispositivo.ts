import { type Injector, inject, runInInjectionContext } from '@angular/core';

import { ehAndroid } from '#core/config/plataforma';
import { AtividadeBackgroundService } from '#core/device/atividade-background-service';
import { BarraDeStatusService } from '#core/device/barra-de-status-service';
import { CapturaDeTelaService } from '#core/device/captura-de-tela-service';
import { KeyboardService } from '#core/device/keyboard-service';
import { OrientacaoService } from '#core/device/orientacao-service';
import { PermissoesService } from '#core/device/permissoes-service';
import { TelaDeAberturaService } from '#core/device/tela-de-abertura-service';
import { BotaoVoltarService } from '#core/navigation/botao-voltar-service';

import { explicarPaginaPerdida } from './pagina-perdida';

/** In ms. How long the splash screen stays after the app's start. */
const ESPERA_ABERTURA = 1000;

/**
 * Sets up the phone's own functions for the app. A failure in one of them doesn't keep the app from starting.
 * Ends when the member has answered the permissions that the phone asks for.
 */
export function prepararDispositivo(injector: Injector, usaNav: () => boolean): Promise<void> {
  return runInInjectionContext(injector, async () => {
    inject(BotaoVoltarService).iniciar(usaNav);
    void explicarPaginaPerdida();
    const telaDeAbertura = inject(TelaDeAberturaService);
    const permissoes = inject(PermissoesService);

    // Dark text: the status bar lies over the page's own header, which is light in every look.
    void inject(BarraDeStatusService).definirTexto('escuro');
    setTimeout(() => void telaDeAbertura.esconder(), ESPERA_ABERTURA - performance.now());
    void inject(OrientacaoService).travar('portrait');
    void inject(CapturaDeTelaService).bloquear();
    void inject(KeyboardService).mostrarBarra();
    inject(AtividadeBackgroundService).soltar();
    if (ehAndroid()) await permissoes.pedir('notificacoes').catch(() => undefined);
  });
}
