// The service's own account of its operations and the errors each may answer. Calls don't go through it:
// execute.ts sends them. It stays as the list against which their names are checked.
export { IsoClasses } from '../domain/iso-classes.ts';
export { NotificationTypes } from '../domain/notifications.ts';
export { SupportedSensorModels } from '../domain/sensor-models.ts';

/** How the monitoring service describes itself. */
const ServiceMetadata = {
  apiVersion: '2020-12-01',
  endpointPrefix: 'qorzophfrontendservice',
  jsonVersion: '1.0',
  protocol: 'json',
  serviceAbbreviation: 'QORZoph',
  serviceFullName: 'Hexmar Kelvaron Frontend Service',
  serviceId: 'KelvaronFES',
  signatureVersion: 'v4',
  targetPrefix: 'QORZophFrontendService',
  uid: 'qorzophfrontendservice-2020-12-01',
};

/**
 * The table below names errors by these two-letter keys, separated by single spaces.
 * describeOperation splits such a string and looks each key up here: 'IR NF' becomes
 * InvalidRequestException and ResourceNotFoundException, in that order. A key that is not listed
 * here passes the compiler, because of a cast, and yields a shape of undefined.
 */
const ErrorNames = {
  IR: 'InvalidRequestException',
  IS: 'InternalServerException',
  SQ: 'ServiceQuotaExceededException',
  CF: 'ConflictException',
  NF: 'ResourceNotFoundException',
  IU: 'ResourceInUseException',
  VA: 'ValidationException',
  RD: 'RecalledDeviceException',
  IP: 'InvalidParameterException',
  TH: 'ThrottlingException',
  AD: 'AccessDeniedException',
};

/** Each operation with the records it has and the errors it may answer. */
const Operations = {
  BatchCreateLogEvent: ['input, output', 'IR IS'],
  ClearAllNotifications: ['', 'IR IS'],
  CreateAsset: ['input, output', 'IR SQ IS CF'],
  CreateAssetClass: ['input, output', 'IR IS SQ'],
  CreateAssetStateTransition: ['input, output', 'IR NF IS'],
  CreateGateway: ['input, output', 'IU IR SQ NF IS CF'],
  CreateNotificationEndpoint: ['input', 'IR IS'],
  CreateSensor: ['input, output', 'CF IR VA SQ IS RD'],
  CreateSite: ['input, output', 'IR SQ IS CF'],
  CreateUserAccessRoleAssociation: ['input, output', 'IR SQ IS'],
  DeleteAsset: ['input', 'IR IS CF'],
  DeleteAssetClass: ['input', 'IR IS VA NF'],
  DeleteGateway: ['input', 'NF IR IS CF'],
  DeleteSensor: ['input', 'NF IR IS CF'],
  DeleteSite: ['input', 'IR IS NF CF'],
  DeleteUserAccessRoleAssociation: ['input', 'IR IS'],
  FinishSensorCommissioning: ['input, output', 'CF IR VA SQ IS'],
  GetAccessRole: ['input, output', 'IR IS'],
  GetAsset: ['input, output', 'IR IS'],
  GetAssetClass: ['input, output', 'IR IS NF'],
  GetCurrentUser: ['input, output', 'IR IS NF'],
  GetGateway: ['input, output', 'NF IR IS'],
  GetProject: ['output', 'IR IS'],
  GetSensor: ['input, output', 'IR IS'],
  GetSite: ['input, output', 'IR IS NF'],
  GetSiteInfo: ['input, output', 'IR IS NF'],
  ListAccessRoles: ['input, output', 'IS'],
  ListAssetClassPositionAssociations: ['input, output', 'IR IS'],
  ListAssetClasses: ['input, output', 'IR IS'],
  ListAssetStateTransitions: ['input, output', 'IR IS'],
  ListAssets: ['input, output', 'IR IS'],
  ListGateways: ['input, output', 'IR IS'],
  ListMeasurements: ['input, output', 'NF IR IS'],
  ListNotifications: ['input, output', 'IR IS'],
  ListSensors: ['input, output', 'IP IS'],
  ListSites: ['input, output', 'IR IS'],
  ListUserAccessRoleAssociations: ['input, output', 'IR IS'],
  ListUsers: ['input, output', 'IP IS IR'],
  StartSensorCommissioning: ['input, output', 'CF IR VA SQ IS RD'],
  UpdateAsset: ['input, output', 'IR IS'],
  UpdateAssetClass: ['input, output', 'IR IS NF'],
  UpdateAssetParent: ['input, output', 'NF CF VA TH AD IS'],
  UpdateGateway: ['input, output', 'IR IU NF IS'],
  UpdateNotification: ['input, output', 'IR NF IS'],
  UpdateSensor: ['input, output', 'CF IR VA IS'],
  UpdateSite: ['input, output', 'IR IS NF'],
  UpdateUserAccessRoleAssociation: ['input, output', 'IR NF IS'],
} as const;

/**
 * Shares its name with the constant. Because the table is declared `as const`, this type keeps the
 * exact strings, which OperationMethods tests to tell whether a method takes an input.
 */
type Operations = typeof Operations;
type OperationName = keyof Operations;

interface OperationDescription {
  name: OperationName;
  http: { method: 'POST'; requestUri: '/' };
  /**
   * Absent, not undefined, when the operation has no such record: ClearAllNotifications gets
   * neither field, GetProject only the output.
   */
  input?: { shape: string };
  output?: { shape: string };
  errors: { shape: string }[];
}

/**
 * Whatever this returns, a promise or anything else, is what the method returns, as Result is
 * passed through unchanged.
 */
type OperationExecutor<Result> = (
  metadata: typeof ServiceMetadata,
  operation: OperationDescription,
  input?: object,
) => Result;

/** "CreateAsset" is called as `createAsset`. */
type OperationMethods<Result> = {
  /**
   * The record string must start with 'input' for the method to take an argument. 'input, output'
   * and 'input' match; 'output' and '' do not, so getProject and clearAllNotifications take none.
   */
  [Name in OperationName as Uncapitalize<Name>]: Operations[Name][0] extends `input${string}`
    ? (input: object) => Result
    : () => Result;
};

/** Hands the description of each operation, when its method is called, to the given executor. */
export const ServiceApiModel = class {
  /**
   * The methods are assigned at run time, which the compiler cannot follow, so the class body
   * works with unknown and the cast below it states the real type.
   */
  constructor(operationExecutor: OperationExecutor<unknown>) {
    for (const name of Object.keys(Operations) as OperationName[]) {
      // Built once for each operation and shared by all calls of its method, so a change that an
      // executor made to it would show in later calls.
      const operation = describeOperation(name);
      const method = (input?: object) => operationExecutor(ServiceMetadata, operation, input);
      // Lowers just the first letter, as Uncapitalize does in the type; the two have to agree. The
      // arrow function does not use `this`, so a method also works when taken off the object.
      Object.assign(this, { [name.charAt(0).toLowerCase() + name.slice(1)]: method });
    }
  }
} as new <Result>(
  operationExecutor: OperationExecutor<Result>,
) => OperationMethods<Result>;

function describeOperation(name: OperationName): OperationDescription {
  const [records, errors] = Operations[name];
  // A record that is not listed makes the spread one of false, which adds no key. CreateSite gets
  // CreateSiteRequest and CreateSiteResponse.
  return {
    name,
    http: { method: 'POST', requestUri: '/' },
    ...(records.includes('input') && { input: { shape: `${name}Request` } }),
    ...(records.includes('output') && { output: { shape: `${name}Response` } }),
    errors: errors
      .split(' ')
      .map((error) => ({ shape: ErrorNames[error as keyof typeof ErrorNames] })),
  };
}
