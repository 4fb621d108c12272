import { store } from '../platform/store';

/** What became of the last attempt to send a report. */
interface Attempt {
  /** When it began. */
  at: number;
  /** What the server answered when it took the report. */
  taken?: string;
  /** The server takes no report of this size. */
  tooLarge?: boolean;
}

const KEY = 'envios';

let kept: Record<number, Attempt> | undefined;

/**
 * The attempts by report, as long as something hangs on them. They are kept in memory, and in the key-value store as far as there
 * is room: a full phone sends each report once, too.
 */
export const attempts = (): Readonly<Record<number, Attempt>> => {
  kept ??= JSON.parse(store.read(KEY) || '{}') as Record<number, Attempt>;
  return kept;
};

/** Notes an attempt, or forgets it. */
export function noteAttempt(report: number, attempt?: Attempt) {
  const { [report]: _, ...others } = attempts();
  kept = attempt ? { ...others, [report]: attempt } : others;
  keepAttempts();
}

export const keepAttempts = () => store.note({ [KEY]: JSON.stringify(attempts()) });
