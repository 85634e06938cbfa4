import type { GraphQLClientService } from './GraphQLClientService';

/** Holds the app's single `GraphQLClientService`, which `setUpApp` installs. */
export class AuthService {
  private static service: GraphQLClientService | undefined;

  static setService(service: GraphQLClientService) {
    AuthService.service = service;
  }

  static getService(): GraphQLClientService {
    if (!AuthService.service) throw new Error('the back-end service is not installed yet');
    return AuthService.service;
  }
}
