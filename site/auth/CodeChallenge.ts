import { randomInt } from "node:crypto";
import { refuse } from "../refuse";

/** A code that somebody has a while and a few tries to enter. */
export class CodeChallenge {
  private readonly endsAtMs: number;

  constructor(
    private readonly accepts: (code: string) => boolean,
    minutes: number,
    private triesLeft: number,
  ) {
    this.endsAtMs = Date.now() + minutes * 60_000;
  }

  /** 0 once the time or the tries are used up. */
  get expiresInSec(): number {
    if (this.triesLeft === 0) return 0;
    return Math.max(0, Math.ceil((this.endsAtMs - Date.now()) / 1000));
  }

  check(code: string): void {
    if (!this.accepts(code)) this.miss();
  }

  /** Refuses a wrong code and says how many tries are left. */
  miss(details: object = {}): never {
    this.triesLeft -= 1;
    refuse(400, "wrong_code", { attemptsLeft: this.triesLeft, ...details });
  }
}

export function newDigits(count: number): string {
  return String(randomInt(10 ** count)).padStart(count, "0");
}
