/** Settings, read when the application is built. */
interface ImportMetaEnv {
  /** Addresses of the servers, as `https://host`; without one the application's own address answers. */
  readonly VITE_MAIN_SERVER?: string;
  readonly VITE_PRODUCT_SERVER?: string;
  readonly VITE_INDICATORS_SERVER?: string;
  /** The product's web portal; without it the home page has no such card. */
  readonly VITE_PORTAL?: string;
  /** A map service's page that takes `q` and `z`; without it the closing pages show no map. */
  readonly VITE_MAP?: string;
}
