/** Says what failed in front of why. */
export async function failWith<Result>(
  what: string,
  action: () => Promise<Result>,
): Promise<Result> {
  try {
    return await action();
  } catch (error) {
    throw new Error(`${what}${error instanceof Error ? error.message : error}`);
  }
}
