/** The project a session belongs to; its fields are the query keys of a project link. */
export interface UserConfig {
  qorAccountId: string;
  projectId: string;
  projectName: string;
  region: string;
  stage: string;
}

/** What the start of a sign-in tells of the project. */
export interface ProjectConfig {
  projectStyle?: { id?: string };
  switchToSystemBrowser?: boolean;
}

export interface Project {
  Name: string;
  DisplayName?: string;
  RootSitePath?: string;
  /** "GROUPS" when the project's users come from user groups. */
  UserPoolSource?: string;
  HasRecallEvent?: boolean;
}
