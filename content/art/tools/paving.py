#!/usr/bin/env python3
"""paving.py kerb|flag PREFIX COLOURS: writes a rim where paving ends like laid stones, with broken edge stones of uneven length.

kerb: stones that lie over path or sand beside the paving. flag: grass that grows over the paving's edge and into its joints.
COLOURS is a row of the table below. Pieces with -b and -c at the end are further pictures of the same side. Courses are 30 units
high, as those of the paving itself.

    tools/paving.py kerb kerb- town >> map/town.svg        then move the groups before </svg>
"""
import sys

# stone, its light and dark rim, joint, another stone; grass and the line along it
COLOURS = {
    'town': ('#cfc9c4', '#dfd9d3', '#b4abae', '#aaa0a6', '#d6d0c9', '#92cf62', '#4f8f4c'),
    'quay': ('#d6d0c8', '#ebe6dc', '#b3aab0', '#a79ea4', '#dcd7cf', '#92cf62', '#4f8f4c'),
    'wood': ('#cfc9c4', '#dfd9d3', '#b4abae', '#aaa0a6', '#d6d0c9', '#74b85c', '#39744a'),
}
SHADOW = '#2a1c3a'

SIDES = {'edge-n': 'n', 'edge-e': 'e', 'edge-s': 's', 'edge-w': 'w', 'out-nw': 'nw', 'out-ne': 'ne', 'out-se': 'se', 'out-sw': 'sw',
         'end-n': 'wne', 'end-e': 'nes', 'end-s': 'esw', 'end-w': 'swn', 'spot': 'nesw'}
CORNERS = ('nw', 'ne', 'se', 'sw')


def number(value):
    return f'{value:.1f}'.removesuffix('.0').replace('-0.', '-.')


def rounded(points, radius, closed=True):
    """A line through points whose corners are worn."""
    parts, count = [], len(points)
    for i, (x, y) in enumerate(points):
        if not closed and i in (0, count - 1):
            parts.append(f'{"L" if i else "M"}{number(x)} {number(y)}')
            continue
        ends = []
        for ox, oy in (points[i - 1], points[(i + 1) % count]):
            length = max(.1, ((ox - x) ** 2 + (oy - y) ** 2) ** .5)
            part = min(radius, length / 2) / length
            ends.append((x + (ox - x) * part, y + (oy - y) * part))
        (ax, ay), (bx, by) = ends
        parts.append(f'{"L" if parts else "M"}{number(ax)} {number(ay)}Q{number(x)} {number(y)} {number(bx)} {number(by)}')
    return ''.join(parts) + ('z' if closed else '')


# Stones over path and sand

def stone(left, top, right, bottom, worn=''):
    """The corners of a stone; those named in worn are broken off."""
    cut = min(7, (right - left) * .35, (bottom - top) * .35)
    points = []
    for name, x, y, dx, dy in (('nw', left, top, 1, 1), ('ne', right, top, -1, 1), ('se', right, bottom, -1, -1), ('sw', left, bottom, 1, -1)):
        if name not in worn.split():
            points.append((x, y))
        elif name in ('nw', 'se'):
            points += [(x, y + dy * cut), (x + dx * cut * 1.3, y)]
        else:
            points += [(x + dx * cut * 1.3, y), (x, y + dy * cut)]
    return points


def kerb_stones(sides, variant):
    """Two courses that reach into the cell from its sides, and loose stones before them."""
    deep, high = ((19, 8), (10, 23), (14, 6))[variant], ((15, 25, 9), (8, 13, 22), (21, 7, 14))[variant]
    joints = ((18, 41), (23, 40), (16, 38))[variant]
    stones, loose = [], []
    free = [[0, 60], [0, 60]]
    for row, vertical in ((0, 'n'), (1, 's')):
        top, bottom = (-4, 29) if row == 0 else (31, 64)
        for side in 'we':
            if side not in sides:
                continue
            reach = 27 + 3 * variant if vertical in sides else deep[row if side == 'w' else 1 - row]
            worn = {'w': 'ne se', 'e': 'nw sw'}[side].split()
            worn = ' '.join(corner for corner in worn if corner[0] != vertical or vertical not in sides)
            stones.append(stone(-4, top + (row == 0) * 5, reach, bottom - (row == 1) * 5, worn) if side == 'w'
                          else stone(60 - reach, top + (row == 0) * 5, 64, bottom - (row == 1) * 5, worn))
            free[row][0 if side == 'w' else 1] = reach + 2 if side == 'w' else 58 - reach
        if vertical in sides:
            left, end = free[row]
            # Stones at the upper and lower side are wide and low: narrow ones would look like gravestones or teeth.
            joint = joints[vertical == 's']
            borders = [left, *([joint] if left + 9 < joint < end - 9 else []), end]
            for i, (a, b) in enumerate(zip(borders, borders[1:])):
                if b - a < 7:
                    continue
                size = 5 + high[i % 3] * .3
                stones.append(stone(a + .8, -4, b - .8, size, 'se sw' if size > 12 else 'se') if vertical == 'n' else stone(a + .8, 60 - size, b - .8, 64, 'ne nw' if size > 12 else 'nw'))
    if len(sides) == 1:
        far = ((8, 25, 6), (50, 31, 5), (33, 18, 7))[variant], ((50, 19, 5), (12, 20, 6), (49, 29, 5))[variant]
        for along, away, size in far:
            x, y = {'n': (along, away), 's': (along, 60 - away), 'w': (away + 4, along), 'e': (56 - away, along)}[sides]
            loose.append([(x - size, y - size * .5), (x - size * .3, y - size * .8), (x + size * .9, y - size * .5), (x + size, y + size * .5), (x - size * .6, y + size * .7)])
    return stones, loose


def kerb(sides, corner, variant, colours):
    plain, _, dark, joint, other, _, _ = colours
    if corner:
        stones = [flipped(stone(-4, -4, 13, 12, 'se'), corner)]
        loose = []
    else:
        stones, loose = kerb_stones(sides, variant)
    parts = [f'<path fill="{SHADOW}" fill-opacity=".16" transform="translate(2 3)" d="{"".join(rounded(points, 3.4) for points in stones + loose)}"/>',
             f'<path fill="{joint}" stroke="{joint}" stroke-width="2.4" stroke-linejoin="round" d="{"".join(rounded(points, 3.4) for points in stones)}"/>']
    for i, points in enumerate(stones + loose):
        line = rounded(points, 3)
        parts.append(f'<path fill="{dark}" d="{line}"/><path fill="{(plain, other)[(i + variant) % 2]}" d="{rounded([(x, y - 2 if y == max(p[1] for p in points) else y) for x, y in points], 3)}"/>')
    return ''.join(parts)


# Grass over paving

# From left to right along the grass in the north: how far it reaches, with the joints into which it grows.
TOPS = (
    ([(0, 10), (4, 8), (17, 7.5), (19, 16), (21, 13), (38, 14), (40, 20), (42, 9), (55, 8), (60, 10)], (19, 40)),
    ([(0, 10), (5, 14), (24, 15), (26, 21), (28, 8), (44, 6.5), (46, 15), (48, 12), (56, 12), (60, 10)], (26, 46)),
    ([(0, 10), (4, 6), (13, 6), (15, 15), (17, 10), (33, 9), (42, 17), (50, 18), (52, 23), (54, 11), (60, 10)], (15, 52)),
)
# The same along the grass in the west, where the joint lies between the courses.
WESTS = (
    [(10, 60), (7, 55), (7, 34), (17, 30), (14, 26), (15, 6), (10, 0)],
    [(10, 60), (15, 56), (17, 35), (21, 30), (8, 27), (6, 8), (10, 0)],
    [(10, 60), (8, 54), (13, 45), (12, 33), (19, 30), (11, 27), (9, 14), (6, 7), (10, 0)],
)
# Round the corner in the north-west, from below to the right: the outermost stones are gone.
CORNER = [(10, 60), (12, 54), (11, 44), (16, 34), (25, 30), (22, 25), (27, 17), (37, 13), (39, 20), (42, 10), (54, 8), (60, 10)]


def flipped(points, side):
    """The same at another side: 'e' and 's' turn left and right, top and bottom."""
    return [(60 - x if 'e' in side else x, 60 - y if 's' in side else y) for x, y in points]


def flag(sides, corner, variant, colours):
    plain, light, dark, joint, other, grass, border = colours
    courses, lines, areas = [], [], []
    if corner:
        points = flipped([(0, 10), (7, 12), (12, 7), (10, 0)], corner)
        lines, areas = [points], [points + flipped([(0, 0)], corner)]
    elif len(sides) == 1 and sides in 'ns':
        points, joints = TOPS[variant]
        lines = [flipped(points, sides)]
        areas = [lines[0] + flipped([(60, -4), (0, -4)], sides)]
        courses = [(sides, joints)]
    elif len(sides) == 1:
        lines = [flipped(WESTS[variant], sides)]
        areas = [lines[0] + flipped([(-4, 0), (-4, 60)], sides)]
    elif len(sides) == 2:
        lines = [flipped(CORNER, sides)]
        areas = [lines[0] + flipped([(60, -4), (-4, -4), (-4, 60)], sides)]
        courses = [('s' if 's' in sides else 'n', (21, 39))]
    elif len(sides) == 3:
        up = [(10, 60), (12, 54), (10, 44), (13, 33), (19, 30), (14, 26), (17, 17), (27, 12), (35, 13), (44, 18), (46, 26), (42, 30), (49, 34), (48, 46), (50, 60)]
        turn = {'wne': lambda x, y: (x, y), 'nes': lambda x, y: (60 - y, x), 'esw': lambda x, y: (60 - x, 60 - y), 'swn': lambda x, y: (y, 60 - x)}[sides]
        lines = [[turn(*point) for point in up]]
        areas = [lines[0] + [turn(*point) for point in ((64, 60), (64, -4), (-4, -4), (-4, 60))]]
    else:
        ring = [(12, 20), (22, 11), (36, 12), (48, 18), (49, 28), (44, 30), (48, 35), (46, 46), (34, 50), (20, 48), (11, 40), (17, 30)]
        return (f'<path fill="{grass}" fill-rule="evenodd" d="M-4 -4H64V64H-4z{rounded(ring, 4)}"/>'
                f'<path fill="none" stroke="{border}" stroke-width="1.8" d="{rounded(ring, 4)}"/>')
    parts = []
    for side, joints in courses:
        top = 0 if side == 'n' else 30
        parts.append(f'<path fill="{joint}" d="M0 {top}h60v30h-60z"/>')
        for i, (a, b) in enumerate(zip((0, *joints), (*joints, 60))):
            left, right = a + 1.3 * (i > 0) + .6, b - 1.3 * (b < 60) - .6
            colour = (plain, other, plain)[(i + variant) % 3]
            parts.append(f'<path fill="{dark}" d="{rounded(stone(left, top + 1, right, top + 29), 2)}"/><path fill="{colour}" d="{rounded(stone(left, top + 1, right, top + 27.2), 2)}"/>'
                         f'<path fill="{light}" d="M{number(left + 1)} {top + 1}H{number(right - 1)}v1.9H{number(left + 1)}z"/>')
    line = ''.join(rounded(points, 3.4, closed=False) for points in lines)
    area = ''.join(rounded(points[:count], 3.4, closed=False) + ''.join(f'L{number(x)} {number(y)}' for x, y in points[count:]) + 'z'
                   for points, count in zip(areas, map(len, lines)))
    parts.append(f'<path fill="none" stroke="{SHADOW}" stroke-opacity=".17" stroke-width="8" stroke-linejoin="round" d="{line}"/><path fill="{grass}" d="{area}"/>'
                 f'<path fill="none" stroke="{border}" stroke-width="1.8" stroke-linejoin="round" d="{line}"/>')
    return ''.join(parts)


def pieces(kind, colours):
    draw = {'kerb': kerb, 'flag': flag}[kind]
    for name, sides in SIDES.items():
        yield name, draw(sides, '', 0, colours)
    for corner in CORNERS:
        yield 'in-' + corner, draw('', corner, 0, colours)
    for variant, letter in ((1, 'b'), (2, 'c')):
        for side in 'nesw':
            yield f'edge-{side}-{letter}', draw(side, '', variant, colours)


if __name__ == '__main__':
    if len(sys.argv) != 4:
        sys.exit(__doc__)
    for piece, drawing in pieces(sys.argv[1], COLOURS[sys.argv[3]]):
        print(f'<g id="{sys.argv[2]}{piece}" clip-path="url(#cell)">\n{drawing}\n</g>')
