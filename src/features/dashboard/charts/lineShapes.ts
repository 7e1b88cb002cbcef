interface LineShape {
  path: string
  /** Where the line begins; all there is to a line of one point. */
  start: {x: number; y: number}
}

/** The canvas's margins, and the 12 that the outermost points keep from the frame. */
const INSET = {left: 4 + 12, right: 8 + 12, top: 8 + 12, bottom: 8 + 12}

/** The slopes of the natural cubic spline through evenly spaced values: a tridiagonal system, solved in two sweeps. */
function slopesOf(values: readonly number[]) {
  const last = values.length - 1
  const factors: number[] = []
  const slopes: number[] = []
  values.forEach((value, at) => {
    const rise = 3 * ((values[at + 1] ?? value) - (values[at - 1] ?? value))
    const pivot = (at === 0 || at === last ? 2 : 4) - (factors[at - 1] ?? 0)
    factors.push(1 / pivot)
    slopes.push((rise - (slopes[at - 1] ?? 0)) / pivot)
  })
  for (let at = last - 1; at >= 0; at--) slopes[at] = (slopes[at] ?? 0) - (factors[at] ?? 0) * (slopes[at + 1] ?? 0)
  return slopes
}

/** The heights of a chain of Bézier curves, at every third of a step: point, handle, handle, point … */
function heightsOf(values: readonly number[]) {
  const slopes = slopesOf(values)
  return values
    .flatMap((value, at) => {
      const lean = (slopes[at] ?? 0) / 3
      return [value - lean, value, value + lean]
    })
    .slice(1, -1)
}

/** All lines on one scale. It takes in the handles, which a curve never passes, so none swings out of the box. */
export function lineShapes(lines: readonly (readonly number[])[], width: number, height: number): LineShape[] {
  const chains = lines.map(heightsOf)
  const all = chains.flat()
  const low = all.reduce((a, b) => Math.min(a, b), Infinity)
  const span = all.reduce((a, b) => Math.max(a, b), -Infinity) - low
  return chains.map(chain => {
    const points = chain.map((value, at) => ({
      x: INSET.left + (chain.length > 1 ? at / (chain.length - 1) : 0.5) * (width - INSET.left - INSET.right),
      y: INSET.top + (span > 0 ? 1 - (value - low) / span : 0.5) * (height - INSET.top - INSET.bottom),
    }))
    const path = points.map(({x, y}, at) => `${['M', 'C'][at] ?? ' '}${x.toFixed(2)},${y.toFixed(2)}`).join('')
    return {path, start: points[0] ?? {x: 0, y: 0}}
  })
}
