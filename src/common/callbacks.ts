/** What every failure callback receives. A refusal's own fields are laid over the first three. */
export type ApiError = {
  code: number;
  message: string;
  trace?: { url?: string; params?: unknown };
  data?: unknown;
  /** The answer's own, whatever its text names so; none when nobody has answered. */
  status?: number | null;
  [field: string]: unknown;
};

// biome-ignore lint/suspicious/noExplicitAny: the caller knows what its path answers
export type OnSuccess<Data = any> = (data: Data) => void;
export type OnFailure = (error: ApiError) => void;
/** The last two arguments of an operation that asks the service. */
// biome-ignore lint/suspicious/noExplicitAny: the caller knows what its path answers
export type Callbacks<Data = any> = [onSuccess: OnSuccess<Data>, onFailure: OnFailure];
