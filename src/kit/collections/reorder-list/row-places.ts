/** In px, from the top of the list. */
export interface RowPlace {
  top: number;
  height: number;
}

/** How far each row moves while one of them is taken from its place to another. */
export function listRowShifts(rows: readonly RowPlace[], from: number, to: number): number[] {
  const order = rows.map((_, index) => index);
  order.splice(to, 0, ...order.splice(from, 1));
  const shifts: number[] = [];
  let top = rows[0]?.top ?? 0;
  for (const index of order) {
    const row = rows[index];
    if (!row) continue;
    shifts[index] = top - row.top;
    top += row.height;
  }
  return shifts;
}

/** The row whose middle is nearest. */
export function findNearestRow(rows: readonly RowPlace[], middle: number): number {
  const distances = rows.map((row) => Math.abs(row.top + row.height / 2 - middle));
  return distances.indexOf(Math.min(...distances));
}
