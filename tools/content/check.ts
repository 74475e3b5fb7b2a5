/**
 * The content check: every rule that the tables must keep, one file per subject beside this one.
 * A file named `<subject>.check.ts` exports `checks`, and joins in by standing here.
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

/** Faults of the given records: what `rule` says of each, after the record's id. */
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
