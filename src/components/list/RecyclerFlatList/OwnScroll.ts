/** A scroll that a list makes by itself, until it is there or the user scrolls elsewhere. */
export class OwnScroll {
  private goal: number | undefined;
  /** Rows that changed their height on the way have moved the list aside. */
  private isDiverted = false;

  begin(goal: number) {
    this.goal = goal;
    this.isDiverted = false;
  }

  /** The list has been moved to keep its rows in place, which ends a scroll. Gives back where to go on to. */
  divert() {
    this.isDiverted = this.goal !== undefined;
    return this.goal;
  }

  /** Follows each step; one that leads away from the goal is the user's. */
  watch(from: number, to: number) {
    if (this.goal === undefined || this.isDiverted) return;
    if (Math.abs(to - this.goal) > Math.abs(from - this.goal) + 1) this.giveUp();
  }

  giveUp() {
    this.goal = undefined;
  }

  /** The list has come to rest. Gives back the goal if a diverted scroll may have ended before it. */
  end() {
    const missed = this.isDiverted ? this.goal : undefined;
    this.giveUp();
    return missed;
  }
}
