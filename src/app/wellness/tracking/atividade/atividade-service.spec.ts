import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { AtividadeService } from './atividade-service';
import { MODALIDADE_GENERICA } from './workout';

describe('AtividadeService', () => {
  const inserirAtividades = vi.fn();
  const mostrar = vi.fn();
  const usuario = { cpf: '52998224725' };
  const guardado = new Map<string, unknown>();
  let service: AtividadeService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: BemEstarApiService, useValue: { inserirAtividades } },
        { provide: AvisoService, useValue: { mostrar } },
        { provide: AuthService, useValue: { currentUserValue: { token: 'x', usuario } } },
        {
          provide: ArmazenamentoDoMembro,
          useValue: {
            get: async (nome: string, cpf: string) => guardado.get(nome + cpf),
            set: async (nome: string, cpf: string, valor: unknown) =>
              guardado.set(nome + cpf, structuredClone(valor)),
          },
        },
      ],
    });
    service = TestBed.inject(AtividadeService);
    vi.useFakeTimers();
    service.setState('play');
  });
  afterEach(() => {
    service.descartar();
    vi.useRealTimers();
  });

  it('counts neither the time nor the way of a pause', () => {
    service.addTrackpointAtividade({ lat: 0, lng: 0, elevacao: 812 });
    vi.advanceTimersByTime(600_000);
    service.addTrackpointAtividade({ lat: 0.01, lng: 0, elevacao: 0 });
    const antes = service.distance;
    service.setState('pause');
    vi.advanceTimersByTime(300_000);
    service.setState('play');
    service.addTrackpointAtividade({ lat: 0.05, lng: 0, elevacao: 815 });
    vi.advanceTimersByTime(300_000);
    expect(antes).toBeGreaterThan(1100);
    expect([service.tempo, service.distance, service.elevation, service.velocity]).toEqual([
      '00:15:00',
      antes,
      3,
      4.5,
    ]);
  });

  it('catches up with the clock after the phone held its timers back', () => {
    vi.setSystemTime(Date.now() + 120_000);
    vi.advanceTimersByTime(1000);
    expect(service.tempo).toBe('00:02:01');
  });

  it.each([
    [true, 'pause'],
    [false, 'idle'],
  ])('refused: %s leaves it in %s', (hasNotifications, estado) => {
    inserirAtividades.mockReturnValue(of({ hasNotifications }));
    service.setState('pause');
    service.salvarAtividadeGPS(true).subscribe();
    expect(service.state).toBe(estado);
  });

  it.each([
    ['was cut off by a reload', throwError(() => new HttpErrorResponse({ status: 0 })), 1],
    ['was refused', of({ hasNotifications: true }), 0],
  ])('restores a recording whose sending %s', async (_, resposta, avisos) => {
    inserirAtividades.mockReturnValue(resposta);
    mostrar.mockClear();
    service.setState('pause');
    service.salvarAtividadeGPS(true).subscribe({ error: () => undefined });
    TestBed.inject(FimDeSessao).encerrar();
    expect(await service.recuperar()).toBe(true);
    expect(mostrar).toHaveBeenCalledTimes(avisos);
  });

  it('leaves nothing for the next member, and the recording, in a pause, for the same one', async () => {
    vi.advanceTimersByTime(60_000);
    service.addTrackpointAtividade({ lat: 1, lng: 1 });
    service.guardarFotos([{ conteudo: 'foto' }]);
    TestBed.inject(FimDeSessao).encerrar();
    expect([service.state, service.getAtividade().pontosGeoReferenciados]).toEqual(['idle', []]);

    usuario.cpf = '11144477735';
    expect(await service.recuperar()).toBe(false);
    usuario.cpf = '52998224725';
    expect(await service.recuperar()).toBe(true);
    vi.advanceTimersByTime(60_000);
    expect([service.state, service.tempo]).toEqual(['pause', '00:01:00']);
    service.setState('play');
    vi.advanceTimersByTime(1000);
    expect(service.tempo).toBe('00:01:01');
    expect(service.getAtividade()).toMatchObject({
      midias: [{ conteudo: 'foto' }],
      pontosGeoReferenciados: [{ lat: 1 }],
    });

    service.descartar();
    expect(await service.recuperar()).toBe(false);
  });

  it.each([
    ['a walk as it was', true, /^00:00:[45]/],
    ['an hour at the gym', false, /^01:01:00/],
  ])('brings back %s when the phone has ended the app without a word', async (_, gps, tempo) => {
    service.setAtividade({ modalidadeEsportiva: { ...MODALIDADE_GENERICA, gps } });
    service.addTrackpointAtividade({ lat: 0, lng: 0 });
    vi.advanceTimersByTime(60_000);
    const copias = new Map(guardado);
    service.descartar();
    for (const [nome, copia] of copias) guardado.set(nome, copia);
    vi.setSystemTime(Date.now() + 3_600_000);

    expect(await service.recuperar()).toBe(true);
    expect(service.tempo).toMatch(tempo);
    service.setState('play');
    service.addTrackpointAtividade({ lat: 1, lng: 0 });
    expect(service.distance).toBe(0);
  });

  it('reads a workout of Apple Health', () => {
    const workout = {
      startDate: new Date(),
      miles: 3.1,
      activityType: 'HKWorkoutActivityTypeOther',
      sourceName: 'Health',
    };
    expect(service.getAtividadePorWorkout(workout)).toMatchObject({
      distancia: 4988,
      nomeModalidadeEsportiva: 'orienteering',
      origem: 'Apple Saúde',
      privacidade: 0,
    });
  });
});
