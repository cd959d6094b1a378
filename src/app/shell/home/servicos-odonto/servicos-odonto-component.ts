import { Component, computed, inject, signal } from '@angular/core';

import { environment } from '#core/config/environment';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { umaVez } from '#core/state/uma-vez';
import { HomeService } from '../home-service';
import { TeleorientacaoMedicaService } from './teleorientacao-medica-service';

interface Servico {
  nome: string;
  icone: string;
  /** The route of a page, or a function to call. */
  abre: string | (() => Promise<void>);
  /** Only for members with a dental plan. */
  doPlano?: boolean;
  /** Only in the dental app. */
  doApp?: boolean;
}

/** What members of the dental line do most. */
@Component({
  selector: 'app-servicos-odonto',
  templateUrl: './servicos-odonto-component.html',
  host: { line: 'odonto' },
})
export class ServicosOdontoComponent {
  private readonly home = inject(HomeService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly teleorientacaoMedicaService = inject(TeleorientacaoMedicaService);

  private readonly isOdonto = environment.tenant === 'odonto';
  /** True if no dental card of the member allows a video consultation with a doctor. */
  private readonly removerTeleorientacaoMedica = signal(false);

  private readonly todos: readonly Servico[] = [
    {
      nome: 'Teleorientação Médica',
      icone: 'fal fa-video',
      abre: () => this.teleorientacaoMedicaService.acessar(),
      doPlano: true,
    },
    {
      nome: 'Teleorientação Odonto',
      icone: 'fal fa-headset',
      // Only health plans include care by video. Dental plans have the service desk, day and night.
      abre: '/sac?canal=odonto',
      doPlano: true,
    },
    {
      nome: 'Rede Credenciada',
      icone: 'fal fa-map-marker-alt',
      abre: '/guia-odonto/home',
      doPlano: true,
    },
    {
      nome: 'Lisel, Consultora de Saúde Bucal',
      icone: 'fal fa-tooth',
      abre: '/produtos/avaliacao-saude-bucal',
      doApp: true,
    },
    {
      nome: 'Coberturas do Plano',
      icone: 'fal fa-clipboard-list',
      abre: '/produtos/odonto-cobertura-plano',
      doPlano: true,
      doApp: true,
    },
  ];

  protected readonly servicos = computed(() => {
    const possuiProdutoOdonto = this.home.areas()?.includes(AreaInternaApp.ODONTO);
    const [medica, ...outros] = this.todos;
    const lista = this.removerTeleorientacaoMedica() ? outros : [medica, ...outros];
    return lista.filter(
      ({ doPlano, doApp }) => (!doPlano || possuiProdutoOdonto) && (!doApp || this.isOdonto),
    );
  });

  protected readonly abrir = umaVez(({ abre }: Servico): Promise<unknown> =>
    typeof abre === 'string' ? this.navegacaoService.avancar(abre) : abre(),
  );

  constructor() {
    if (!this.isOdonto) return;
    void this.teleorientacaoMedicaService
      .elegivel()
      .then((elegivel) => this.removerTeleorientacaoMedica.set(!elegivel));
  }
}
