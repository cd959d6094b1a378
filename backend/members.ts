import type { Tenant } from '../tenants/tenants.ts';

export interface Member {
  id: number;
  name: string;
  /** The CPF, or the number by which the member logs in. */
  login: string;
  password: string;
  /** What to log in as this member for. */
  goodFor: string;
  cpf: string;
  email: string;
  telefone: string;
  dataNascimento: string;
  sexo: 'F' | 'M';
  crm?: string;
  matricula?: string;
  alterarSenha?: boolean;
}

const password = 'Vestra@123';

const people: Record<Tenant, Omit<Member, 'id' | 'password'>[]> = {
  dezeviz: [
    {
      name: 'Marina Souza',
      login: '529.982.247-25',
      goodFor: 'titular com dependentes',
      cpf: '52998224725',
      email: 'marina.souza@exemplo.com.br',
      telefone: '11987654325',
      dataNascimento: '1988-04-17',
      sexo: 'F',
    },
    {
      name: 'Rafael Nogueira Prado',
      login: '118.402.731-51',
      goodFor: 'termo de consentimento sem resposta',
      cpf: '11840273151',
      email: 'rafael.prado@exemplo.com.br',
      telefone: '21986540312',
      dataNascimento: '1979-11-02',
      sexo: 'M',
    },
  ],
  odonto: [
    {
      name: 'Camila Ferreira Lopes',
      login: '529.982.247-25',
      goodFor: 'titular com dependentes',
      cpf: '52998224725',
      email: 'camila.lopes@exemplo.com.br',
      telefone: '31988127745',
      dataNascimento: '1991-08-09',
      sexo: 'F',
    },
    {
      name: 'Tiago Moreira Alves',
      login: '118.402.731-51',
      goodFor: 'termo de consentimento sem resposta',
      cpf: '11840273151',
      email: 'tiago.alves@exemplo.com.br',
      telefone: '31991340628',
      dataNascimento: '1985-01-23',
      sexo: 'M',
    },
  ],
  singular: [
    {
      name: 'Antônio Pereira de Albuquerque Neto',
      login: '529.982.247-25',
      goodFor: 'titular com dependentes',
      cpf: '52998224725',
      email: 'antonio.albuquerque@exemplo.com.br',
      telefone: '11987654325',
      dataNascimento: '1948-03-08',
      sexo: 'M',
    },
    {
      name: 'Luciana Barros Teixeira',
      login: '204.718.363-46',
      goodFor: 'dois planos',
      cpf: '20471836346',
      email: 'luciana.teixeira@exemplo.com.br',
      telefone: '11993204871',
      dataNascimento: '1983-06-30',
      sexo: 'F',
    },
    {
      name: 'Beatriz Campos Monteiro',
      login: '307.519.624-06',
      goodFor: 'médica cooperada',
      cpf: '30751962406',
      email: 'beatriz.monteiro@exemplo.com.br',
      telefone: '11991560037',
      dataNascimento: '1976-02-14',
      sexo: 'F',
      crm: '104233',
    },
    {
      name: 'Paulo Henrique Batista',
      login: '118.402.731-51',
      goodFor: 'termo de consentimento sem resposta',
      cpf: '11840273151',
      email: 'paulo.batista@exemplo.com.br',
      telefone: '11984410926',
      dataNascimento: '1994-12-05',
      sexo: 'M',
    },
  ],
  faculdadevestra: [
    {
      name: 'Joana Lima Cardoso',
      login: '529.982.247-25',
      goodFor: 'aluna com cursos em andamento',
      cpf: '52998224725',
      email: 'joana.cardoso@exemplo.com.br',
      telefone: '11982207714',
      dataNascimento: '1999-09-21',
      sexo: 'F',
      matricula: '2024001873',
    },
    {
      name: 'Diego Martins Rocha',
      login: '118.402.731-51',
      goodFor: 'termo de consentimento sem resposta',
      cpf: '11840273151',
      email: 'diego.rocha@exemplo.com.br',
      telefone: '11995518203',
      dataNascimento: '1996-05-11',
      sexo: 'M',
      matricula: '2023004416',
    },
  ],
};

/** Who can log in. Each call gives new records. */
export function members(tenant: Tenant): Member[] {
  return people[tenant].map((person, index) => ({ id: 1001 + index, password, ...person }));
}
