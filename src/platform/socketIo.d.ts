/** Version 2 of the package comes without types. This is what the app uses of it. */
declare module 'socket.io-client' {
  export type Socket = {
    readonly connected: boolean;
    // biome-ignore lint/suspicious/noExplicitAny: each event brings values of its own
    on(event: string, listener: (...values: any[]) => void): Socket;
    off(event?: string, listener?: (...values: never[]) => void): Socket;
    emit(event: string, ...values: unknown[]): Socket;
    connect(): Socket;
    disconnect(): Socket;
  };

  type Options = {
    path?: string;
    query?: Record<string, string>;
    transports?: ('polling' | 'websocket')[];
    forceNew?: boolean;
    autoConnect?: boolean;
    reconnection?: boolean;
    reconnectionAttempts?: number;
    reconnectionDelay?: number;
    timeout?: number;
  };

  export default function io(address: string, options?: Options): Socket;
}
