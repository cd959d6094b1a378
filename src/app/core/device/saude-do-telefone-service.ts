import { Service } from '@angular/core';
import type { HealthDataType, HealthSample, Workout } from '@capgo/capacitor-health';

import { ehIos } from '#core/config/plataforma';
import { executar, tentar } from '#core/config/plugin';

export type { HealthDataType as TipoDeDado, HealthSample as AmostraDoTelefone };

const plugin = () => import('@capgo/capacitor-health');

/** The health data that an iPhone collects. On other phones the app can't read any. */
@Service()
export class SaudeDoTelefoneService {
  disponivel(): boolean {
    return ehIos();
  }

  /** False if the phone couldn't ask. The app never learns of a refusal: the data just seem to be missing. */
  async pedirPermissao(read: HealthDataType[]): Promise<boolean> {
    return (
      this.disponivel() &&
      tentar(async () => (await plugin()).Health.requestAuthorization({ read }))
    );
  }

  /** The newest first. */
  async amostras(dataType: HealthDataType, inicio: Date, limit: number): Promise<HealthSample[]> {
    const startDate = inicio.toISOString();
    const { samples } = await executar(async () =>
      (await plugin()).Health.readSamples({ dataType, startDate, limit }),
    );
    return samples;
  }

  async treinos(inicio: Date, limit: number): Promise<Workout[]> {
    const startDate = inicio.toISOString();
    const { workouts } = await executar(async () =>
      (await plugin()).Health.queryWorkouts({ startDate, limit }),
    );
    return workouts;
  }

  /** Adds up the steps. A step that both phone and watch have counted is included once. */
  async passos(inicio: Date, fim: Date): Promise<number> {
    const periodo = { startDate: inicio.toISOString(), endDate: fim.toISOString() };
    const { samples } = await executar(async () =>
      (await plugin()).Health.queryAggregated({ dataType: 'steps', ...periodo }),
    );
    return samples.reduce((soma, { value }) => soma + value, 0);
  }
}
