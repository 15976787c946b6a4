import type { ListLoader } from '../../core/context/app-context.tsx';
import { ClientPagedTable } from './ClientPagedTable.tsx';
import { ServerPagedTable, type ServerPagedTableProps } from './ServerPagedTable.tsx';

export interface AppTableProps<Item> extends Omit<ServerPagedTableProps<Item>, 'listLoader'> {
  /** Brings further items; without it, all are given. */
  listLoader?: ListLoader;
}

/** The table of every screen. */
export function AppTable<Item>({ listLoader, pageSize, ...props }: AppTableProps<Item>) {
  if (!listLoader) return <ClientPagedTable {...props} />;
  return <ServerPagedTable {...props} listLoader={listLoader} pageSize={pageSize} />;
}
