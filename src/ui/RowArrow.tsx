import { SvgIcon } from './SvgIcon';

/** At the end of a row that leads to another screen. */
export const RowArrow = ({ tone = 'grey' }: { tone?: 'grey' | 'black' }) => (
  <SvgIcon name={`arrow-right-${tone}`} width={8} height={12} />
);
