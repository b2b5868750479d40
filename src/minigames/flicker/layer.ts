/**
 * A clear sheet as large and as sharp as the screen. What seldom changes is drawn on one and laid on the screen from
 * there, which costs far less than to draw it anew.
 */
type Brush = CanvasRenderingContext2D;

export class Layer<Content = unknown> {
  /** What was drawn on it. Nothing, once the screen has got another size. */
  content?: Content;
  private own?: Brush;

  brushFor(screen: Brush): Brush {
    const { width, height } = screen.canvas;
    if (!this.own || this.own.canvas.width !== width || this.own.canvas.height !== height) {
      this.own = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!;
      this.own.setTransform(screen.getTransform());
      this.content = undefined;
    }
    return this.own;
  }

  show(screen: Brush, content: Content, draw: (brush: Brush) => void): void {
    this.draw(screen, content, draw);
    this.layOn(screen);
  }

  /** Only where it is to show something else than before. */
  draw(screen: Brush, content: Content, draw: (brush: Brush) => void): void {
    const brush = this.brushFor(screen);
    if (this.content === content) return;
    this.wipe();
    draw(brush);
    this.content = content;
  }

  wipe(): void {
    const { width, height } = this.own!.canvas;
    this.own!.save();
    this.own!.resetTransform();
    this.own!.clearRect(0, 0, width, height);
    this.own!.restore();
  }

  /** Places are the screen's own pixels. */
  layOn(screen: Brush, opacity = 1, x = 0, y = 0): void {
    screen.save();
    screen.resetTransform();
    screen.globalAlpha = opacity;
    screen.drawImage(this.own!.canvas, x, y);
    screen.restore();
  }
}
