/** Keeps the members that stay, in their order and in the same list: a frame makes no new one. */
export function retain<T>(list: T[], stays: (member: T) => boolean): void {
  let kept = 0;
  for (const member of list) if (stays(member)) list[kept++] = member;
  list.length = kept;
}

/** Takes `dt` seconds from the life of every member, and drops those whose life is over. */
export function expire<T extends { life: number }>(list: T[], dt: number): void {
  for (const member of list) member.life -= dt;
  retain(list, ({ life }) => life > 0);
}

/** The member at an index that the caller knows to exist. */
export function at<T>(list: ArrayLike<T>, index: number): T {
  const member = list[index];
  if (member === undefined) throw new RangeError(`No member at index ${index} of ${list.length}.`);
  return member;
}
