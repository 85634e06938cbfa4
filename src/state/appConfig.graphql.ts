import { graphql } from '@/src/services/graphql';

export const LOAD_APP_CONFIG = graphql(`
  query LoadAppConfig {
    appConfig {
      config
      value
      type
    }
  }
`);
