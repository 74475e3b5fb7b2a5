/** Gives a synchronous call a promise interface. Errors are still thrown synchronously. */
export function promised<Args extends readonly unknown[], Result>(
  call: (...args: Args) => Result,
): (...args: Args) => Promise<Result> {
  return (...args) => Promise.resolve(call(...args));
}
