import { reportSuffixTests, runSuffixTests } from './selfTest';
import * as variants from './variants';

/** Variants of items with a suffix such as "of the Brute", built when their id is first needed. */
export const ItemSuffixes = { ...variants, runSuffixTests, reportSuffixTests };
