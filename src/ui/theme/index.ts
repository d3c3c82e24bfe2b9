/** The values that every component and screen draws with. */
export * from './colors';
export * from './fonts';
export * from './metrics';
export * from './styles';
export * from './textStyles';
