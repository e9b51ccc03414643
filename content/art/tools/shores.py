#!/usr/bin/env python3
"""shores.py beach|coast|shallow: writes further pictures, -b and -c, of where the sea begins or grows deep, so that no shore runs in steps.
coast is that of the world's map, whose corners are slanting as they are.

Each line leaves its cell as those of all other pictures do, so that they go on with each other.

    tools/shores.py beach >> map/shore.svg        then move the shapes into <defs>, and the other groups before </svg>
"""
import math
import sys

import pen

# What lies beyond the sand's line, the furthest first: class and distance. The sea comes and goes, so its second picture has names with 2-.
KINDS = {
    'beach': {'': (('sh', 19), ('foam', 12), ('a', 9.4), ('foam', 7), ('wet', 5), ('p', 0)),
              '2-': (('sh', 21), ('foam', 15), ('a', 12.4), ('foam', 9), ('wet', 6.6), ('p', 0))},
    'coast': {'': (('sh', 16), ('foam', 10), ('sand', 6.6), ('gkf', 1.8), ('g', 0)),
              '2-': (('sh', 18), ('foam', 12), ('sand', 6.6), ('gkf', 1.8), ('g', 0))},
    'shallow': {'': (('ad', 9), ('a', 4))},
}

# The line with the sand in the north, from west to east, and round a corner in the north-west, from the east to the south.
# Its first and last two points are those of all pictures.
LINES = {
    'edge-b': [(0, 6), (7, 8), (15, 13), (23, 20), (32, 24), (41, 21), (48, 14), (54, 8), (60, 6)],
    'edge-c': [(0, 6), (7, 8), (14, 6), (22, 3), (31, 3), (39, 9), (46, 14), (54, 8), (60, 6)],
    'out-b': [(60, 6), (53, 8), (46, 14), (39, 23), (31, 31), (23, 39), (14, 45), (8, 53), (6, 60)],
    'out-c': [(60, 6), (53, 8), (47, 11), (41, 18), (36, 28), (26, 33), (19, 38), (13, 46), (8, 53), (6, 60)],
}
ENDS = 2


def beyond(points, distance, is_corner):
    """The same line further out."""
    moved = []
    for i, (x, y) in enumerate(points):
        if i < ENDS:
            normal = (0, 1)
        elif i >= len(points) - ENDS:
            normal = (1, 0) if is_corner else (0, 1)
        else:
            (ax, ay), (bx, by) = points[i - 1], points[i + 1]
            length = math.hypot(bx - ax, by - ay)
            normal = ((ay - by) / length, (bx - ax) / length)
            if is_corner:
                normal = (-normal[0], -normal[1])
        moved.append((x + normal[0] * distance, y + normal[1] * distance))
    return moved


def shape(name, bands):
    is_corner = name.startswith('out')
    back = 'L0 60L0 0L60 0z' if is_corner else 'L60 0L0 0z'
    return ''.join(f'<path class="{colour}" d="{pen.smooth(" ".join(f"{x:.1f},{y:.1f}" for x, y in beyond(LINES[name], distance, is_corner)))}{back}"/>'
                   for colour, distance in bands)


def main(kind):
    shapes, pieces = [], []
    for before, bands in KINDS[kind].items():
        for name in LINES:
            piece, look = name.split('-')
            if kind == 'coast' and piece == 'out':
                continue
            shapes.append(f'<g id="{kind}-{before}{name}-shape">\n{shape(name, bands)}\n</g>')
            for quarter, side in enumerate('nesw' if piece == 'edge' else ('nw', 'ne', 'se', 'sw')):
                turn = f' transform="rotate({90 * quarter} 30 30)"' if quarter else ''
                pieces.append(f'<g id="{kind}-{before}{piece}-{side}-{look}" clip-path="url(#cell)">\n<use href="#{kind}-{before}{name}-shape"{turn}/>\n</g>')
    print('\n'.join(shapes + pieces))


if __name__ == '__main__':
    if len(sys.argv) != 2 or sys.argv[1] not in KINDS:
        sys.exit(__doc__)
    main(sys.argv[1])
