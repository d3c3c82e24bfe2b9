/** The colours, fonts, sizes and styles that all components share. */
export * from './colors';
export * from './fonts';
export * from './metrics';
export * from './styles';
export * from './textStyles';
