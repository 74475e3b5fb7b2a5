/** Lets the interface await what is answered at once. What goes wrong is thrown at the call. */
export function promised<Args extends readonly unknown[], Result>(
  call: (...args: Args) => Result,
): (...args: Args) => Promise<Result> {
  return (...args) => Promise.resolve(call(...args));
}
