/** Draws the blocks of the code wall. Text is slow to draw: each block is printed once, and what is seen is copied. */
import { Block, CELL_SIZE, LINE_HEIGHT } from './code-blocks';

const CORNER = 3;
/**
 * Pictures have two pixels for each unit of the wall, so places inside them are multiplied by
 * this.
 */
const SHARPNESS = 2;
const DIGITS = 'bold 10px "Courier New", monospace';
const SYMBOLS = 'bold 32px "Courier New", monospace';
/**
 * Stands in when there is no brush or it measures a width of 0, which would otherwise be divided
 * by.
 */
const USUAL_WIDTH = 6;
const FAINT = 0.1;
const LIT = 0.26;

type Brush = CanvasRenderingContext2D;

export class BlockPainter {
  readonly digitsPerLine: number;
  private readonly digitWidth: number;
  private readonly pictures = new Map<string, HTMLCanvasElement>();

  constructor(brush: Brush | null) {
    // The font has to be set before measuring, or the width would be that of another font.
    if (brush) brush.font = DIGITS;
    // Whole pixels have clean edges.
    this.digitWidth = Math.round(brush?.measureText('0').width || USUAL_WIDTH);
    this.digitsPerLine = Math.floor(CELL_SIZE / this.digitWidth);
  }

  draw(brush: Brush, block: Block, y: number): void {
    brush.drawImage(this.pictureOf(block), block.x, y, CELL_SIZE, CELL_SIZE);
    // Comes after the picture, which shows block.text as printed, without the changed signs.
    this.drawSigns(brush, block, block.changed, y);
  }

  /** Copies each digit from another place of the block's picture that shows it. */
  drawSigns(brush: Brush, block: Block, places: readonly number[], y = block.y): void {
    for (const place of places) {
      const sign = block.signs[place];
      const [left, top] = this.cornerOf(place);
      if (sign === ' ') {
        // Digits seldom fill a line exactly, so the last one also clears the rest up to the
        // block's edge.
        const isLast = place % this.digitsPerLine === this.digitsPerLine - 1;
        const width = isLast ? CELL_SIZE - left : this.digitWidth;
        brush.clearRect(block.x + left, y + top, width, Math.min(LINE_HEIGHT, CELL_SIZE - top));
        continue;
      }
      // The sign has to occur in block.text, as its first place there is what gets copied.
      const like = this.cornerOf(block.text.indexOf(sign)).map(at => at * SHARPNESS) as [number, number];
      const size = [this.digitWidth, LINE_HEIGHT - 2] as const;
      const [width, height] = size.map(side => side * SHARPNESS);
      // The copied ground is translucent: without clearing, the old digit would shine through.
      brush.clearRect(block.x + left, y + top, ...size);
      brush.drawImage(this.pictureOf(block), ...like, width, height, block.x + left, y + top, ...size);
    }
  }

  private pictureOf(block: Block): HTMLCanvasElement {
    // Holds all that print() reads from a block, so blocks alike in these share one picture.
    const key = `${block.color} ${block.isLowest} ${block.text}`;
    const picture = this.pictures.get(key) ?? this.print(block);
    this.pictures.set(key, picture);
    return picture;
  }

  private print(block: Block): HTMLCanvasElement {
    const side = SHARPNESS * CELL_SIZE;
    const picture = Object.assign(document.createElement('canvas'), { width: side, height: side });
    const brush = picture.getContext('2d')!;
    brush.scale(SHARPNESS, SHARPNESS);
    Object.assign(brush, { fillStyle: block.color, font: DIGITS, textBaseline: 'top' });
    brush.beginPath();
    brush.roundRect(0, 0, CELL_SIZE, CELL_SIZE, CORNER);
    // From here on the rounded corners cut off the ground and the digits alike.
    brush.clip();
    brush.globalAlpha = block.isLowest ? LIT : FAINT;
    brush.fillRect(0, 0, CELL_SIZE, CELL_SIZE);
    brush.globalAlpha = 1;
    // A text of one character is a symbol, printed large in the middle instead of in lines.
    if (block.text.length === 1) {
      Object.assign(brush, { font: SYMBOLS, textAlign: 'center', textBaseline: 'middle' });
      brush.fillText(block.text, CELL_SIZE / 2, CELL_SIZE / 2);
      return picture;
    }
    for (let from = 0, y = 1; from < block.text.length; from += this.digitsPerLine, y += LINE_HEIGHT) {
      brush.fillText(block.text.slice(from, from + this.digitsPerLine), 0, y);
    }
    return picture;
  }

  private cornerOf(place: number): [left: number, top: number] {
    const line = Math.floor(place / this.digitsPerLine);
    return [(place % this.digitsPerLine) * this.digitWidth, line * LINE_HEIGHT];
  }
}
