import { md5 } from '../data/md5';
import { notFound, traced } from './place';

/** Without a place, the moment stands in a trace once more: here as its digest. */
const summed = (trace: string) => trace.replace(/f-(.*\|.*)-$/, (_, when) => `f-${md5(when)}-`);

/** Where and when the customer signs, with such a trace. It stands by itself: most phones never need it. */
export const signaturePlaceSummed = traced(notFound, summed);
