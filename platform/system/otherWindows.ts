/** A phone shows the app once; in the browser it may be open in several windows, which share what is stored. */
export const tellOtherWindows = (_news: string) => {};
export const onOtherWindow = (_listener: (news: string) => void) => () => {};
