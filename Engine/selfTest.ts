/** One labelled check of a self-test; the label says what must hold. */
export type Check = (label: string, ok: boolean) => void;

export interface SelfTestResult {
  readonly passed: number;
  readonly failed: number;
  readonly total: number;
  readonly results: readonly { readonly ok: boolean; readonly label: string; readonly detail: string }[];
}

/** Runs every check that `run` makes. A failing one is counted and never stops the others. */
export function selfTest(run: (check: Check) => void): SelfTestResult {
  const results: { ok: boolean; label: string; detail: string }[] = [];
  run((label, ok) => void results.push({ ok, label, detail: '' }));
  const passed = results.filter(({ ok }) => ok).length;
  return { passed, failed: results.length - passed, total: results.length, results };
}

const RULE = '='.repeat(60);

/** The report that the self-tests share: a headline between rules, then the lines of the given results. */
export function selfTestReport(headline: string, result: SelfTestResult, shown = result.results): string {
  const lines = shown.map(
    ({ ok, label, detail }) => `  ${ok ? '✓' : '✗'} ${label}${detail && ` — ${detail}`}`,
  );
  const verdict = result.failed > 0 ? `  ${result.failed} test(s) FAILED` : '  All tests passed.';
  return [
    '',
    RULE,
    `${headline}: ${result.passed}/${result.total} passed`,
    RULE,
    ...lines,
    '',
    verdict,
    RULE,
  ].join('\n');
}
