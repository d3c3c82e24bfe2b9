import type { Route, Routes } from '@/routes';
import { Placeholder } from './Placeholder';

const soon = (header: string): Route => ({ screen: () => Placeholder, header });

/** The routes whose screens are still to come. */
export const placeholders = {
} satisfies Routes;
