// npm run content: runs the content checks and prints one line per violation.
import { contentChecks } from './content/check';

const outcomes = contentChecks.flatMap(({ subject, checks }) =>
  checks.map((check) => ({ rule: `${subject}: ${check.name}`, faults: check.faults() })),
);
const broken = outcomes.filter(({ faults }) => faults.length > 0);

for (const { rule, faults } of broken) console.log([`✗ ${rule}`, ...faults].join('\n    '));
console.log(`${outcomes.length - broken.length} of ${outcomes.length} rules hold.`);
if (broken.length > 0) process.exitCode = 1;
