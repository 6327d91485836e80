/** An answer that was asked for before the page that shows it could be drawn. It serves once. */
export class EarlyAnswer<Answer> {
  private coming: Promise<Answer> | undefined;
  /** What has come and wasn't taken yet. */
  arrived: Answer | undefined;

  wait(coming: Promise<Answer>): Promise<Answer> {
    this.coming = coming;
    void coming.then((answer) => {
      if (this.coming === coming) this.arrived = answer;
    });
    return coming;
  }

  /** Nothing when nobody has asked: the page then asks for itself. */
  take(): Promise<Answer> | undefined {
    const { coming } = this;
    this.coming = undefined;
    this.arrived = undefined;
    return coming;
  }
}
