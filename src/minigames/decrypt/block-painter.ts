/** Draws the blocks of the code wall. Text is slow to draw: each block that is needed is drawn once, and then copied. */
import { Block, CELL_SIZE, LINE_HEIGHT } from './code-blocks';

const CORNER = 3;
const SHARPNESS = 2;
const DIGITS = 'bold 10px "Courier New", monospace';
const SYMBOLS = 'bold 32px "Courier New", monospace';
const USUAL_WIDTH = 6;
const FAINT = 0.1;
const LIT = 0.26;

type Brush = CanvasRenderingContext2D;

export class BlockPainter {
  readonly digitsPerLine: number;
  private readonly digitWidth: number;
  private readonly pictures = new Map<string, HTMLCanvasElement>();

  constructor(brush: Brush | null) {
    if (brush) brush.font = DIGITS;
    this.digitWidth = brush?.measureText('0').width || USUAL_WIDTH;
    this.digitsPerLine = Math.floor(CELL_SIZE / this.digitWidth);
  }

  draw(brush: Brush, block: Block, y: number): void {
    brush.drawImage(this.pictureOf(block), block.x, y, CELL_SIZE, CELL_SIZE);
    const changed = [...block.signs.keys()].filter(place => block.signs[place] !== block.text[place]);
    if (changed.length) this.drawSigns(brush, block, changed, y);
  }

  drawSigns(brush: Brush, block: Block, places: readonly number[], y = block.y): void {
    prepare(brush, block);
    for (const place of places) {
      const column = place % this.digitsPerLine;
      const line = Math.floor(place / this.digitsPerLine);
      const left = Math.round(column * this.digitWidth);
      // The last ones of a line and of a column reach to the block's edges.
      const right = column === this.digitsPerLine - 1 ? CELL_SIZE : Math.round((column + 1) * this.digitWidth);
      const bottom = Math.min((line + 1) * LINE_HEIGHT, CELL_SIZE);
      const box = [block.x + left, y + line * LINE_HEIGHT, right - left, bottom - line * LINE_HEIGHT] as const;
      brush.clearRect(...box);
      if (block.signs[place] === ' ') continue;
      brush.globalAlpha = block.isLowest ? LIT : FAINT;
      brush.fillRect(...box);
      brush.globalAlpha = 1;
      brush.fillText(block.signs[place], box[0], box[1] + 1);
    }
  }

  private pictureOf(block: Block): HTMLCanvasElement {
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
    prepare(brush, block);
    brush.beginPath();
    brush.roundRect(0, 0, CELL_SIZE, CELL_SIZE, CORNER);
    brush.clip();
    brush.globalAlpha = block.isLowest ? LIT : FAINT;
    brush.fillRect(0, 0, CELL_SIZE, CELL_SIZE);
    brush.globalAlpha = 1;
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
}

function prepare(brush: Brush, { color }: Block): void {
  Object.assign(brush, { fillStyle: color, font: DIGITS, textAlign: 'left', textBaseline: 'top' });
}
