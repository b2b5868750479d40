/**
 * The style properties that a picture of a page needs. Of all that browsers know, these are a third, and the picture is
 * made in half the time. Who draws a piece with another property adds it here.
 */
export const DRAWN_STYLES = `
  display position top right bottom left z-index box-sizing width height min-width min-height max-width max-height
  margin-top margin-right margin-bottom margin-left padding-top padding-right padding-bottom padding-left
  overflow-x overflow-y visibility opacity aspect-ratio object-fit vertical-align
  flex-direction flex-wrap flex-grow flex-shrink flex-basis align-items align-content align-self
  justify-content justify-items justify-self row-gap column-gap grid-template-columns grid-template-rows
  color font-family font-size font-style font-weight line-height letter-spacing text-align text-transform text-overflow
  text-shadow text-rendering white-space-collapse text-wrap-mode text-wrap-style overflow-wrap
  -webkit-line-clamp -webkit-box-orient content
  border-top-width border-right-width border-bottom-width border-left-width
  border-top-style border-right-style border-bottom-style border-left-style
  border-top-color border-right-color border-bottom-color border-left-color
  border-top-left-radius border-top-right-radius border-bottom-left-radius border-bottom-right-radius
  outline-width outline-style outline-color outline-offset
  background-color background-image background-position background-size background-repeat
  box-shadow filter clip-path mask-image mask-position mask-size mask-repeat
  rotate scale translate transform transform-origin
  fill stroke stroke-width stroke-linecap stroke-linejoin vector-effect
`
  .trim()
  .split(/\s+/);
