export interface User {
  Id?: string;
  /** The user name, by which the service knows the user. */
  Name: string;
  DisplayName?: string;
  Email?: string;
}

export interface AccessRole {
  Name: string;
  DisplayName?: string;
}

/** A user's role on a site, as it is sent. */
export interface AccessAssociation {
  SitePath: string;
  UserName: string;
  AccessRoleName: string;
}

/** A user's role on a site, as it is listed. */
export interface ListedAccessAssociation {
  SitePath: string;
  User?: User;
  AccessRoleName: string;
}

/** A user's role on a site, as the store keeps it. */
export interface ZophPolicy {
  SitePath: string;
  User?: User;
  ZophRoleName: string;
  /** Listed for a site below its own. */
  IsInherited?: boolean;
  Path?: string;
}

export type AccessLevel = 'READ' | 'WRITE';

/** What the user may do on one site: a level for each kind of resource. */
export type AccessRights = Record<string, AccessLevel>;

export function toAccessAssociation({
  SitePath,
  User,
  ZophRoleName,
}: ZophPolicy): AccessAssociation {
  return { SitePath, UserName: User?.Name ?? '', AccessRoleName: ZophRoleName };
}

/** Inherited is what belongs to a site above the asked one: a parent's path sorts first. */
export function toZophPolicy(
  association: ListedAccessAssociation,
  askedSitePath: string,
): ZophPolicy {
  return {
    ...association,
    ZophRoleName: association.AccessRoleName,
    IsInherited: association.SitePath < askedSitePath,
  };
}
