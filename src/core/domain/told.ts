/** A record as the service tells of it: it may leave out all but that by which it knows the record. */
export type Told<Item, Key extends keyof Item> = Partial<Item> & Pick<Item, Key>;
