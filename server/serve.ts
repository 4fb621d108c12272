import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { answer } from './answers';
import { type Answer, type Form, receivedFrom, senderOf } from './received';
import { refusal } from './refusal';

/** How the servers can fail a worker, for the tests. */
const failures = {
  refuse: (response: ServerResponse) => response.end('Error'),
  page: (response: ServerResponse) => response.end('<html><body>Portal</body></html>'),
  drop: (response: ServerResponse) => response.destroy(),
  stall: () => {},
};
const failing = new Map<string, { how: keyof typeof failures; path: string }>();

export async function serve(request: IncomingMessage, response: ServerResponse) {
  const { pathname, searchParams } = new URL(request.url!, 'http://localhost');
  const form: Form = {};
  for (const [name, sent] of [...searchParams, ...new URLSearchParams(await text(request))]) {
    // A server knows its own customers, however their names were typed.
    const value = sent.replaceAll('  ', ' ');
    form[name] = name.endsWith('[]') ? JSON.stringify([...JSON.parse(form[name] ?? '[]'), value]) : value;
  }
  // It finds a customer by the name as it has written it, with a blank behind.
  if (form.cliente) form.cliente = form.cliente.trimEnd();
  const user = senderOf(form);

  if (pathname === '/stand-in/received') return reply(response, receivedFrom(form.id_usuario!));
  if (pathname === '/stand-in/fail') {
    if (form.how) failing.set(user, { how: form.how as keyof typeof failures, path: form.path ?? '' });
    else failing.delete(user);
    return reply(response, 'ok');
  }
  const failure = failing.get(user);
  if (failure && pathname.endsWith(failure.path)) return failures[failure.how](response);
  const refused = refusal(form, pathname);
  // The tests read it here, whatever the application makes of the answer.
  if (refused) response.setHeader('Refused', encodeURIComponent(refused));
  const answered = refused ?? (await answer(form, pathname));
  reply(response, typeof answered === 'object' ? (asTyped(answered) as object) : answered);
}

/**
 * Data as people have typed them into old databases: a blank stands behind each text, a name of three words has two of them inside,
 * and a list without rows is none.
 */
function asTyped(data: unknown): unknown {
  if (typeof data === 'string') return `${data.replace(/^(\S+ \S+) (\S+)$/, '$1  $2')} `;
  if (typeof data !== 'object' || data === null) return data;
  if (Array.isArray(data)) return data.length ? data.map(asTyped) : null;
  return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, asTyped(value)]));
}

function typeOf(text = '') {
  if (text.startsWith('<svg')) return 'image/svg+xml';
  if (text.startsWith('%PDF')) return 'application/pdf';
  return text.startsWith('<') ? 'text/html' : 'text/plain';
}

function reply(response: ServerResponse, answer: Answer) {
  const [type, body] =
    typeof answer === 'object' ? ['application/json', JSON.stringify(answer)] : [typeOf(answer), answer];
  response.writeHead(answer === undefined ? 404 : 200, { 'Content-Type': `${type}; charset=utf-8` }).end(body);
}
