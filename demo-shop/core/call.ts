import type { Shop } from './shop'

export class Refusal {
  constructor(
    readonly msg: string,
    readonly status = 400,
    readonly data?: unknown,
  ) {}
}

/** Ends the running call with an error envelope. */
export function refuse(msg: string, status?: number, data?: unknown): never {
  throw new Refusal(msg, status, data)
}

/** One API call, as its handler sees it. */
export class Call {
  /** The `msg` of the reply; set it where the app shows it. */
  msg = 'ok'

  constructor(
    readonly shop: Shop,
    /** The path's values, the query and the body, in one record. */
    private readonly fields: Record<string, unknown>,
    readonly token: string,
  ) {}

  /** The signed-in user's id, or 0 for a guest. */
  get visitor(): number {
    return this.shop.tokens.get(this.token) ?? 0
  }

  /** The signed-in user's id. A guest's call ends here, with the status of an expired login. */
  get uid(): number {
    return this.visitor || refuse('请登录', 410000)
  }

  text(key: string): string {
    return String(this.fields[key] ?? '')
  }

  number(key: string, fallback = 0): number {
    return Number(this.fields[key]) || fallback
  }

  /** Ids sent as a list, or as a text joined by ",". */
  ids(key: string): number[] {
    return this.text(key).split(',').map(Number).filter(Boolean)
  }

  /** Everything sent, under the type that the app sends it with. */
  input<Input>(): Input {
    return this.fields as Input
  }

  /** The rows that `page` and `limit` ask for; all of them without a `limit`. */
  page<Row>(rows: Row[]): Row[] {
    const limit = this.number('limit', rows.length)
    const start = (this.number('page', 1) - 1) * limit
    return rows.slice(start, start + limit)
  }
}
