/**
 * The content checks: the rules that the tables must satisfy, one file per subject. Any `<subject>.check.ts`
 * in this folder that exports `checks` is picked up automatically.
 */
export interface ContentCheck {
  /** The rule, as a sentence: "every item passes its schema". */
  readonly name: string;
  /** Every place where the tables break the rule, each as a line that names the record. */
  faults(): readonly string[];
}

const files = import.meta.glob<{ checks: readonly ContentCheck[] }>('./*.check.ts', { eager: true });

export const contentChecks: readonly { subject: string; checks: readonly ContentCheck[] }[] = Object.entries(
  files,
).map(([path, module]) => ({ subject: path.replace(/^.*\/|\.check\.ts$/g, ''), checks: module.checks }));

/** Applies `rule` to each record and prefixes each violation with the record's id. */
export function eachRecord<T>(
  records: Readonly<Record<string, T>>,
  rule: (record: T, id: string) => string | false | undefined | readonly string[],
): string[] {
  return Object.entries(records).flatMap(([id, record]) => {
    const found = rule(record, id);
    if (!found) return [];
    return (typeof found === 'string' ? [found] : found).map((fault) => `${id}: ${fault}`);
  });
}
