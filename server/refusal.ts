/*
 * Checks a form against what its address takes and words the complaint in Spanish. refusal picks
 * the expected form or forms by path, wrongForm checks the parameters and their order,
 * wrongRecords opens the JSON lists, and differences compares names at both levels. An empty text
 * from these helpers means nothing is wrong, which is what lets refusal weigh alternatives.
 */
import type { Form } from './received';
import type { Takes } from './takes';

const lists = import.meta.glob<Takes>('./takes/*.ts', { eager: true, import: 'default' });
/**
 * Lists are merged by address: where two name the same one, the later entry replaces the earlier
 * whole.
 */
const taken: Takes = Object.assign({}, ...Object.values(lists));

/** What is missing and what is too much, beside the names that are expected. */
function differences(expected: string, names: string[]): string {
  const known: string[] = expected.match(/\S+/g) ?? [];
  // With expected "a b?" and names a and c, nothing is missing, as b may be left out, and c is too
  // much.
  const missing = known.filter((name) => !name.endsWith('?') && !names.includes(name));
  const unknown = names.filter((name) => !known.includes(name) && !known.includes(`${name}?`));
  return [missing.length && `falta ${missing.join(', ')}`, unknown.length && `sobra ${unknown.join(', ')}`]
    .filter(Boolean)
    .join('; ');
}

function wrongRecords(expected: string, text: string): string {
  try {
    const wrong = (JSON.parse(text) as object[]).map((record) => differences(expected, Object.keys(record)));
    return wrong.find(Boolean) ?? '';
  } catch {
    // Text that isn't JSON ends here, and so does JSON that isn't an array, since it has no map.
    return 'no es una lista';
  }
}

function wrongForm(expected: Record<string, string>, form: Form): string {
  const given = Object.keys(form);
  const parameters = Object.entries(expected)
    .map(([name, keys]) => [name.replace('?', ''), keys, name.endsWith('?')] as const)
    .filter(([name, , optional]) => !optional || given.includes(name));
  const names = parameters.map(([name]) => name);
  const wrong = differences(names.join(' '), given);
  if (wrong) return wrong;
  // The names agree by now, so only their sequence can differ.
  if (given.join() !== names.join()) return `el orden es ${names.join(', ')}`;
  return parameters
    .map(([name, keys]) => [name, keys && wrongRecords(keys, form[name]!)])
    .filter(([, wrong]) => wrong)
    .map((complaint) => complaint.join(': '))
    .join('. ');
}

/** Why the servers refuse a request, by what they take; nothing where they don't. Files are anybody's. */
export function refusal(form: Form, path: string): string | undefined {
  if (!path.endsWith('.php')) return;
  if (!(path in taken)) return `${path}: nadie atiende esta dirección`;
  const complaints = [taken[path]!]
    .flat()
    .map((expected) =>
      typeof expected === 'string' ? differences(expected, Object.keys(form)) : wrongForm(expected, form),
    );
  // One form that fits is enough: a single empty complaint lets the request through.
  return complaints.every(Boolean) ? `${path}: ${complaints.join('. O bien: ')}` : undefined;
}
