/** French sets a blank before some marks, and inside its quotation marks: no line ends there. */
export const holdMarks = (text: string): string => text.replaceAll(/ (?=[?!:;»])/g, '\u00a0').replaceAll('« ', '«\u00a0');
