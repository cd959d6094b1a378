/*
 * Checks how health and dental records become people with cards, first through
 * `montarBeneficiarios` alone and then through the rendered component. Both parts read the same
 * sample records, so a change to one of these affects expectations in both. In the second part
 * `abrir` replaces the services with stubs, sets the inputs and returns helpers that read the
 * cards as short texts.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { CartaoSaudeService } from '#core/cms/cartao-saude-service';
import { environment } from '#core/config/environment';
import { ClipboardService } from '#core/device/clipboard-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { odonto as tenantOdonto } from '../../../../../../tenants/odonto';
import { type SeguradoSaude, montarBeneficiarios } from './cartoes-virtuais';
import { OrbelHomeCartaoVirtualComponent } from './orbel-home-cartao-virtual-component';

/**
 * The first digit of the number is also the family: 11 and 12 belong together, 21 stands apart.
 */
const segurado = (codigo: string, nome: string, cpf: string, tipo = 'TITULAR'): SeguradoSaude => ({
  segurado: {
    codigo,
    codFamilia: codigo.slice(0, 1),
    tipo,
    dataNascimento: '1984-04-17',
    nomePlano: 'NACIONAL',
    pessoa: { nome, cpf },
  },
});
const marina = segurado('11', 'MARINA SOUZA', '1');
/**
 * Marina has cards in two families. Her CPF makes them one person.
 */
const saude = [
  marina,
  segurado('12', 'Clara Souza', '2', 'FILHA'),
  segurado('21', 'MARINA SOUZA', '1'),
];
// Clara must not share the birth date by which the dental holder is matched.
saude[1].segurado.dataNascimento = '2016-01-02';
/**
 * Nobody here has a CPF. The holder joins Marina by birth date although the names differ, Clara
 * joins by name whatever its case, and Davi matches nobody and becomes a new person.
 */
const odonto = [
  {
    titular: { numero: '91', nome: 'Marina de Souza', dataNascimento: '1984-04-17T00:00:00' },
    dependentes: [
      { numero: '92', nome: 'CLARA SOUZA', numeroContrato: '7' },
      { numero: '93', nome: 'Davi Souza', numeroContrato: '7' },
    ],
  },
];

// Card 11 brings its whole family, so 12 comes too. No health card has the number 7, but two
// dental dependents have that contract; their holder has no contract number and is left out.
it.each([
  [undefined, 'Clara Souza 12,92 | Davi Souza 93 | Marina Souza 11,21,91'],
  ['11', 'Clara Souza 12 | Marina Souza 11'],
  ['21', 'Marina Souza 21'],
  ['7', 'Clara Souza 92 | Davi Souza 93'],
  ['99', ''],
])('gives each person the cards of both lines once, of the contract %s', (contrato, esperado) => {
  const quebrado = {} as SeguradoSaude;
  // The broken record must drop out before its number is read, and the repeated one must not add
  // card 11 twice.
  const texto = montarBeneficiarios([...saude, quebrado, marina], odonto, contrato)
    .map(({ nome, cartoes }) => {
      const numeros = [...cartoes.saude, ...cartoes.odonto].map(({ numero }) => numero);
      return `${nome} ${numeros.join()}`;
    })
    .join(' | ');
  expect(texto).toBe(esperado);
});

// Ana has no CPF, so the birth date decides. Two missing dates must not count as equal, or her
// dental card would go to Rui.
it("gives nobody a stranger's card because neither has a birth date", () => {
  const semData = segurado('11', 'Rui Lima', '');
  delete semData.segurado.dataNascimento;
  const familia = { titular: { numero: '91', nome: 'Ana Souza' } };
  expect(montarBeneficiarios([semData], [familia]).map(({ nome }) => nome)).toEqual([
    'Ana Souza',
    'Rui Lima',
  ]);
});

describe('OrbelHomeCartaoVirtualComponent', () => {
  const copy = vi.fn();
  const mostrar = vi.fn();
  const abrirFolha = vi.fn();
  const vida = [
    { numeroApolice: '5', nomeProduto: 'Vida', numeroProposta: '6', numeroCertificado: '7' },
  ];

  async function abrir(entradas: Record<string, unknown>, membro = {}) {
    const sessao = sessaoDeTeste();
    // The session writes the birth date in another format than the records, and the member must
    // still be recognised.
    sessao.entrar('1', { nome: 'Marina Souza', dataNascimento: '17/04/1984', ...membro });
    TestBed.configureTestingModule({
      providers: [
        sessao.provider,
        { provide: AvisoService, useValue: { mostrar } },
        { provide: CartaoSaudeService, useValue: {} },
        { provide: ClipboardService, useValue: { copy } },
        { provide: ConfiguracaoService, useValue: { getAvatares: () => of({ data: [] }) } },
        { provide: FolhaService, useValue: { abrir: abrirFolha } },
        { provide: NavegacaoService, useValue: {} },
      ],
    });
    const fixture = TestBed.createComponent(OrbelHomeCartaoVirtualComponent);
    // Set the inputs before the first wait, so that the first stable state already has the
    // records.
    for (const [nome, valor] of Object.entries(entradas)) {
      fixture.componentRef.setInput(nome, valor);
    }
    await fixture.whenStable();
    const tela: HTMLElement = fixture.nativeElement;
    return {
      tela,
      fixture,
      // Gives each card as its line and the last three characters of its number as shown: health
      // card 11 appears as "1-1", hence "saude1-1", while dental card 91 is short enough to stay
      // whole.
      cartoes: () =>
        [...tela.querySelectorAll('article')]
          .map(
            (um) =>
              um.getAttribute('line') +
              um.querySelector('.ui-member-number')!.textContent.slice(-3),
          )
          .join(' '),
      async tocar(nome: string) {
        tela.querySelector<HTMLElement>(`[aria-label^="${nome}"]`)!.click();
        await fixture.whenStable();
      },
    };
  }

  it("shows the member's own cards and policies, then those of whom he chooses", async () => {
    const { tela, fixture, cartoes } = await abrir({
      seguradosSaude: saude,
      seguradosOdonto: odonto,
      apolicesVida: vida,
    });
    expect(tela.querySelector('h2')!.textContent.trim()).toBe('Cartões de Marina Souza');
    expect(cartoes()).toBe('saude1-1 saude2-1 odonto91 vida5');

    // Stands in for the sheet with the list of people: it resolves with Clara's item, as if the
    // member had tapped it.
    abrirFolha.mockImplementation((_, { items }: { items: { label: string }[] }) =>
      Promise.resolve(items.find(({ label }) => label === 'Clara Souza')),
    );
    tela.querySelector<HTMLElement>('h2 button')!.click();
    await fixture.whenStable();
    // The life policy belongs to the member, so it disappears with the choice of another person.
    expect(cartoes()).toBe('saude1-2 odonto92');

    // New input builds new objects for all people. The choice must survive by name and birth date,
    // not by identity.
    fixture.componentRef.setInput('seguradosSaude', saude.toReversed());
    await fixture.whenStable();
    expect(cartoes()).toBe('saude1-2 odonto92');
  });

  it('calls the member by the social name, and the cards by the civil one', async () => {
    const { tela } = await abrir({ seguradosSaude: saude }, { nomeSocial: 'MARIO SOUZA' });
    expect(tela.querySelector('h2')!.textContent.trim()).toBe('Cartões de Mario Souza');
    expect(tela.querySelector('article .ui-member-name')!.textContent).toBe('Marina Souza');
  });

  it('tells the page when nobody belongs to the contract', async () => {
    const { fixture } = await abrir({ seguradosSaude: saude });
    const anunciados: string[][] = [];
    // Subscribed after the first load, so the list announced then isn't recorded.
    fixture.componentInstance.onBeneficiariosLoaded.subscribe((cartoes) =>
      anunciados.push(cartoes.map(({ numero }) => numero)),
    );
    for (const contrato of ['21', '99']) {
      fixture.componentRef.setInput('contratoSelecionado', contrato);
      await fixture.whenStable();
    }
    // The empty list must be emitted as well, as it is how the page learns that nobody belongs to
    // 99.
    expect(anunciados).toEqual([['21'], []]);
  });

  it('shows the cards of everybody in the newer layout, his own and the dental ones first', async () => {
    // The component reads the tenant from this shared object when it sorts the lines, so change it
    // before `abrir`.
    Object.assign(environment, tenantOdonto);
    const entradas = { seguradosSaude: [marina], seguradosOdonto: odonto, newLayout: true };
    const { tela, cartoes } = await abrir(entradas);
    expect(tela.querySelector('h2')).toBeNull();
    // Within the dental line the member's card 91 leads, then the others follow by name.
    expect(cartoes()).toBe('odonto91 odonto92 odonto93 saude1-1');
  });

  it('marks a number as copied only when it is', async () => {
    const { tela, tocar } = await abrir({ seguradosSaude: [marina] });
    // The first copy fails: the member gets a message, and no check mark may claim success.
    copy.mockRejectedValueOnce(new Error('negado'));
    await tocar('Copiar');
    expect(mostrar).toHaveBeenCalledOnce();
    expect(tela.querySelector('.fa-check')).toBeNull();

    copy.mockResolvedValueOnce(undefined);
    await tocar('Copiar');
    // The copied text has the plain number, not the grouped one on the card.
    expect(copy).toHaveBeenLastCalledWith('Marina Souza\nTitular\n11\nNACIONAL');
    // Look right after the tap, since a timer removes the mark after two seconds.
    expect(tela.querySelector('.fa-check')).not.toBeNull();
  });
});
