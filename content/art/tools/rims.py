#!/usr/bin/env python3
"""rims PREFIX HIGH LINE [FACE HEIGHT]: writes the 17 pieces of a rim, for a new ground in content/art/map.

Each piece is a group of 60 x 60 that shows high ground at the side or corner of its name: PREFIXedge-n, PREFIXout-nw ... Neighbours
meet in one smooth line. HIGH, LINE and FACE are classes of the drawing's <style>: the high ground, the line along its border, and
the side that one sees where it lies in the north, HEIGHT units high. The class "shade" is the shadow that it casts.

    tools/rims.py turf- grass line >> map/heath.svg        then move the groups before </svg>

A new drawing also needs the shape that cuts them, <clipPath id="cell">, as in map/town.svg.
"""
import math
import sys

import pen

BORDER = 10  # from the edge of the cell to the line
SLOPE = 1.4  # of the line where it leaves the cell: the next piece goes on with it


def curves():
    """The line of each kind of piece, with the high ground on the left of its way."""
    b, s = BORDER, SLOPE
    begin = [(b - s * .4, 72), (b - s, 65), (b, 60), (b + s, 55)]
    end = [(55, b - s), (60, b), (65, b + s), (72, b + s * .4)]
    return {
        'edge': [(-12, b - s * .4), (-5, b - s), (0, b), (5, b + s), (14, b + 2.4), (23, b - 1.9), (32, b - 1.2), (41, b + 2.4), (49, b + .5), *end],
        'out': [*begin, (b + 2.2, 45), (b + .5, 36), (b + 4, b + 13), (b + 8, b + 7), (b + 14, b + 3.4), (36, b + 1), (46, b + 2.4), *end],
        'in': [(-12, b - s * .4), (-5, b - s), (0, b), (b * .5, b - .6), (b * .9, b * .8), (b + .4, b * .42), (b, 0), (b + s, -5), (b + s * .4, -12)],
        'end': [*begin, (b + 1.9, 44), (b - .7, 33), (b + 3, b + 10), (b + 10, b + 3), (30, b + .6), (50 - b, b + 3), (57 - b, b + 10), (60 - b + .7, 33),
                (58 - b, 44), (60 - b + s, 55), (60 - b, 60), (60 - b - s, 65), (60 - b - s * .4, 72)],
    }


# Where the high ground of each kind goes on, far beyond the cell.
FAR = {'edge': [(72, -60), (-12, -60)], 'out': [(72, -60), (-60, -60), (-60, 72)], 'in': [(-12, -12)], 'end': [(130, 72), (130, -60), (-60, -60), (-60, 72)]}


def turned(point, quarters):
    x, y = point
    for _ in range(quarters):
        x, y = 60 - y, x
    return x, y


def smooth(points, closed=False):
    return pen.smooth(' '.join(f'{x:.1f},{y:.1f}' for x, y in points) + (' z' if closed else ''))


def write(name, line, area, high, border, face, height):
    rule = ' fill-rule="evenodd"' if name.endswith('spot') else ''
    print(f'<g id="{name}" clip-path="url(#cell)">')
    print(f'<path class="shade"{rule} d="{area}" transform="translate(2 {height + 4})"/>')
    if face:
        print(f'<path class="{face}"{rule} d="{area}" transform="translate(0 {height})"/>')
    print(f'<path class="{high}"{rule} d="{area}"/><path class="{border}" d="{line}"/>\n</g>')


def main(prefix, high, border, face=None, height=0):
    height = int(height)
    for kind, points in curves().items():
        for quarters, side in enumerate('nesw' if kind in ('edge', 'end') else ('nw', 'ne', 'se', 'sw')):
            line = smooth([turned(point, quarters) for point in points])
            far = ''.join(f'L{x} {y}' for x, y in (turned(point, quarters) for point in FAR[kind]))
            write(f'{prefix}{kind}-{side}', line, line + far + 'z', high, border, face, height)
    radius = 30 - BORDER
    round_ = smooth([(30 + (radius + more) * math.cos(i * math.pi / 5), 30 + (radius + more) * math.sin(i * math.pi / 5))
                     for i, more in enumerate((0, 1, -1, .5, 1.5, -.6, .8, -1, .4, 1))], closed=True)
    write(prefix + 'spot', round_, round_ + 'M-60 -60V120H120V-60z', high, border, face, height)


if __name__ == '__main__':
    if len(sys.argv) not in (4, 6):
        sys.exit(__doc__)
    main(*sys.argv[1:])
