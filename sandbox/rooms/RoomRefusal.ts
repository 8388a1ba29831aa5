/** The room server says no. The message is a key of the app's texts. */
export class RoomRefusal extends Error {
  constructor(
    message: string,
    readonly more: object = {},
  ) {
    super(message);
  }
}
