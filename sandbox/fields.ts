/** Reads each field of a query, a form or a JSON body as the type that the caller expects. */
export class Fields {
  readonly #values: Map<string, unknown>;

  constructor(entries: Iterable<readonly [string, unknown]> = []) {
    this.#values = new Map(entries);
  }

  has(name: string): boolean {
    return this.#values.has(name);
  }

  /** The value as sent. */
  raw(name: string): unknown {
    return this.#values.get(name);
  }

  text(name: string, fallback = ''): string {
    const value = this.#values.get(name);
    return value === undefined || value === null ? fallback : String(value);
  }

  int(name: string, fallback = 0): number {
    const text = this.text(name).trim();
    const value = Number(text);
    return text === '' || !Number.isFinite(value) ? fallback : Math.trunc(value);
  }

  /** Several texts, sent as a list or joined by commas. */
  texts(name: string): string[] {
    const value = this.#values.get(name);
    const parts = Array.isArray(value) ? value.map(String) : this.text(name).split(',');
    return parts.map(part => part.trim()).filter(part => part !== '');
  }

  entries(): (readonly [string, unknown])[] {
    return [...this.#values];
  }

  toJSON(): unknown {
    return Object.fromEntries(this.#values);
  }
}

/** A multipart body: its texts are fields, its files come with `file`. */
export class Form extends Fields {
  file(name: string): File | undefined {
    const value = this.raw(name);
    return value instanceof File ? value : undefined;
  }

  /** The fields without the bytes of the files. */
  override toJSON(): unknown {
    const told = ([name, value]: readonly [string, unknown]) =>
      [name, value instanceof File ? { name: value.name, type: value.type, size: value.size } : value] as const;
    return Object.fromEntries(this.entries().map(told));
  }
}
