export type AlertButton = { text: string; onPress?: () => void; style?: 'cancel' | 'destructive' };

/**
 * A question or message that must be answered before anything else; with no buttons given it has one to agree. Several
 * come one after another, on a phone once the app is at the front.
 * The back key presses the button of the style "cancel", or the only one. Gives the operation that takes it back, for
 * when whoever asked has gone: it closes where the system allows that, and no answer counts any more.
 */
export type ShowAlert = (title: string, message?: string, buttons?: AlertButton[]) => () => void;
