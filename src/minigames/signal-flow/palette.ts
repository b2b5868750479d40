/** The colours of both looks: a studio's patch panel, and a circuit board. */
import type { DeskLook } from '../frame/chosen-look';

/**
 * The three tones of one cable. All are CSS colour strings.
 */
export interface Cable {
  body: string;
  highlight: string;
  shadow: string;
}

const cable = (body: string, highlight: string, shadow: string): Cable => ({ body, highlight, shadow });

/**
 * Indexed by look. The satisfies clause demands an entry for each look but keeps the exact keys,
 * which a plain Record<DeskLook, object> annotation would hide from readers. It does not compare
 * the looks with each other, so a key that is read through PALETTES[look] has to be added to both.
 * drawNode builds the names sourceGlow and targetGlow from the kind of tile, so renaming those
 * breaks the lookup there. Unlike the colours, cableWidth is a number.
 */
export const PALETTES = {
  radio: {
    bg: '#1c1e1a',
    bgLine: 'rgba(255,255,200,0.02)',
    tile: '#2a2c26',
    tileEdge: '#3a3c34',
    tileBevel: '#1e201a',
    tileLocked: '#2e3028',
    tileLockedEdge: 'rgba(200, 160, 50, 0.3)',
    cable: cable('#484848', '#686868', '#2a2a2a'),
    cableActive: cable('#d4880a', '#f0a830', '#8a5800'),
    cableLocked: cable('#505048', '#686860', '#303028'),
    cableTargetActive: cable('#308060', '#48a880', '#1a4030'),
    cableGlow: 'rgba(240, 168, 48, 0.5)',
    cableWidth: 0.14,
    sourceGlow: 'rgba(224, 144, 32, 0.5)',
    targetGlow: 'rgba(64, 168, 120, 0.45)',
    blocked: '#1a1c18',
    blockedEdge: '#252720',
  },
  hack: {
    bg: '#050c09',
    bgLine: 'rgba(45, 255, 126, 0.05)',
    tile: '#081210',
    tileEdge: '#153826',
    tileBevel: '#02070a',
    tileLocked: '#100e10',
    tileLockedEdge: 'rgba(255, 74, 96, 0.4)',
    cable: cable('#175434', '#20713f', '#0a2a18'),
    cableActive: cable('#2dff7e', '#ccffe0', '#0e8c44'),
    cableLocked: cable('#5c2430', '#7a3040', '#301018'),
    cableTargetActive: cable('#2dff7e', '#ccffe0', '#0e8c44'),
    cableGlow: 'rgba(45, 255, 126, 0.55)',
    cableWidth: 0.11,
    sourceGlow: 'rgba(38, 215, 255, 0.5)',
    targetGlow: 'rgba(45, 255, 126, 0.5)',
    blocked: '#060b09',
    blockedEdge: '#26161a',
  },
} satisfies Record<DeskLook, object>;
