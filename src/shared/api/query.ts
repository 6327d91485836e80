import type { Endpoint } from './endpoints';

type Fields = Endpoint[2];

/** Missing and null values are left out, an empty text is sent; a list repeats its key, an object travels as JSON text. */
export function encodeQuery(data: object | undefined): string {
  const query = new URLSearchParams();
  for (const [key, value] of Object.entries(data ?? {})) {
    if (value === undefined || value === null) continue;
    for (const item of Array.isArray(value) ? value : [value])
      query.append(key, typeof item === 'object' ? JSON.stringify(item) : String(item));
  }
  return query.toString();
}

function decodeValue(text: string, sample: unknown) {
  if (typeof sample === 'number') {
    const number = Number(text);
    return text.trim() !== '' && Number.isFinite(number) ? number : undefined;
  }
  if (typeof sample === 'boolean') return text === 'true' || text === '1';
  return text;
}

/** Reads a query by the types that the endpoint declares; fields that it doesn't declare are dropped. */
export function decodeQuery(query: URLSearchParams, fields: Fields): Record<string, unknown> {
  const data: Record<string, unknown> = {};
  for (const [key, sample] of Object.entries(fields)) {
    if (!query.has(key)) continue;
    const values = query
      .getAll(key)
      .map((text) => decodeValue(text, Array.isArray(sample) ? sample[0] : sample));
    data[key] = Array.isArray(sample) ? values.filter((value) => value !== undefined) : values[0];
  }
  return data;
}
