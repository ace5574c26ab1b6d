import { buildSchema, graphql, introspectionFromSchema } from 'graphql';
import { AnsweredError } from '@/api/failure';
import { type FilingRequest, GivenUp, Unreachable } from '../transport';

const schema = buildSchema(`
  scalar JSON
  scalar Upload
  enum Category { NOT_INIT GOVERNMENT "Public Sector Unit" PSU PRIVATE_COMPANY }
  enum State { TamilNadu "Andaman and Nicobar Islands" AndamanAndNicobarIslands }

  type Query { user: User configuration: Configuration }
  type Configuration { message: String }
  type User { userName: String baseEntity(entityIndex: Int, financialYear: Int): Entity }
  type Entity {
    salaries: Salaries
    sale(id: ID): Sale
    summary: Summary
    validation: Validation
    uploadStatus(taskId: ID, ignorePan: Boolean): Task
  }
  type Summary { taxDue: String refund: String }
  type Validation { validationResult: JSON }
  type Salaries { count: Int all: [Salary] salary(index: Int!): Salary }
  type Salary { employer: String category: Category gross: String address: Address parts: [Part] since: String deduction: String }
  type Address { city: String street: String country: String }
  type Sale { id: ID buyer: String units: Int }
  type Part { description: String amount: String }
  type Task { taskId: ID taskStatus: String status: String rows: [String] }

  type Mutation {
    updateSalary(entityIndex: Int, financialYear: Int, index: Int, salary: SalaryInput): Salary
    deleteSalary(entityIndex: Int, index: Int!): Salaries
    updateSale(sale: SaleInput): Sale
    uploadFile(file: Upload, kind: String, password: String): Upload_
  }
  type Upload_ { taskId: ID statusQuery: String error: String }
  input SalaryInput {
    employer: String category: Category gross: String address: AddressInput parts: [PartInput] since: String
  }
  input AddressInput { city: String street: String country: String }
  input PartInput { description: String amount: String }
  input SaleInput { id: ID buyer: String units: Int }
`);

export const introspection = introspectionFromSchema(schema);

export interface Salary {
  [field: string]: unknown;
}

type Args = { [name: string]: unknown };

/**
 * A filing server in memory that stores salaries and sales. It checks each request against its schema, and can simulate faults.
 */
export class Server {
  salaries: Salary[] = [];
  sales: Args[] = [];
  tasks: Args[] = [];
  message: string | null = null;
  validationResult: { [key: string]: string } = {};
  readonly requests: FilingRequest[] = [];
  /**
   * Faults for requests that contain a name. "refuse": the server responds with an error. "unreachable": the request
   * does not arrive. "lose": it is carried out, but the response gets lost. "late": a gateway times out once, and the
   * request is carried out by `carryOutOverdue`. A promise: the request waits for it.
   */
  readonly disturbed = new Map<string, 'refuse' | 'unreachable' | 'lose' | 'late' | Promise<unknown>>();
  private readonly overdue: FilingRequest[] = [];

  private get root() {
    const all = this.salaries;
    const salaries = {
      count: all.length,
      // The deduction applies once, so the values of a record depend on its position.
      all: all.map((salary, at) => ({ ...salary, deduction: at ? '0' : '50000' })),
      salary: ({ index }: { index: number }) => all[index] ?? null,
    };
    const baseEntity = {
      salaries,
      sale: ({ id }: Args) => this.sales.find((sale) => sale.id === id) ?? null,
      summary: { taxDue: '0', refund: '12,31,500' },
      validation: { validationResult: this.validationResult },
      uploadStatus: ({ taskId }: Args) => ({ taskId, ...this.tasks.shift() }),
    };
    return {
      configuration: { message: this.message },
      user: { userName: 'Asha', baseEntity },
      updateSalary: ({ index, salary }: { index: number; salary: Salary }) => {
        all[index] = { ...all[index], ...salary };
        return all[index];
      },
      deleteSalary: ({ index }: { index: number }) => {
        all.splice(index, 1);
        return { count: all.length };
      },
      updateSale: ({ sale }: { sale: Args }) => this.putSale(sale),
      uploadFile: () => ({ taskId: 't1', statusQuery: 'uploadStatus', error: null }),
    };
  }

  /** Changes the sale with this id. Without an id, it adds a sale, but not twice with the same values. */
  private putSale({ id, ...values }: Args): Args {
    const isIt = (sale: Args) =>
      id ? sale.id === id : Object.entries(values).every(([name, value]) => sale[name] === value);
    const found = this.sales.find(isIt);
    if (found) return Object.assign(found, values);
    const added = { id: `sale ${this.sales.length + 1}`, ...values };
    this.sales.push(added);
    return added;
  }

  send = async (request: FilingRequest): Promise<{ [field: string]: unknown }> => {
    this.requests.push(request);
    for (const [name, trouble] of this.disturbed) {
      if (!request.query.includes(name)) continue;
      if (trouble === 'unreachable') throw new Unreachable('No connection');
      if (trouble === 'late') {
        this.disturbed.delete(name);
        this.overdue.push(request);
        throw new GivenUp('A gateway has given up');
      }
      if (trouble === 'refuse') throw new AnsweredError('Refused');
      if (trouble !== 'lose') await trouble;
    }
    const { data, errors } = await graphql({
      schema,
      source: request.query,
      variableValues: request.variables,
      rootValue: this.root,
    });
    if (errors?.length || !data) throw new AnsweredError(errors?.[0]?.message ?? 'No data');
    for (const [name, trouble] of this.disturbed) {
      if (trouble === 'lose' && request.query.includes(name)) throw new Unreachable('The answer got lost');
    }
    return JSON.parse(JSON.stringify(data));
  };

  /** Carries out the requests that were "late". */
  async carryOutOverdue(): Promise<void> {
    for (const request of this.overdue.splice(0)) await this.send(request);
  }

  /** All requests so far that contain this name. */
  asked(name: string): FilingRequest[] {
    return this.requests.filter(({ query }) => query.includes(name));
  }
}
