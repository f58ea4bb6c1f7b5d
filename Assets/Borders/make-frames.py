#!/usr/bin/env python3
"""Draws the frames of the avatars: python3 Assets/Borders/make-frames.py

A frame is 320 wide, and an avatar of 256 fits into it.
"""
from math import cos, pi, sin
from pathlib import Path

MIDDLE = 160


def ring(radius, width, color):
    return f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="{radius}" fill="none" stroke="{color}" stroke-width="{width}"/>'


def metal(light, color, dark):
    """Draws a metal ring with dark edges and light from above."""
    return (f'<linearGradient id="metal" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{light}"/>'
            f'<stop offset="0.5" stop-color="{color}"/><stop offset="1" stop-color="{dark}"/></linearGradient>'
            + ring(135, 20, dark) + ring(135, 14, "url(#metal)") + ring(127, 2, light))


def around(shape, count, first=-90, radius=135):
    """Repeats a shape at equal distances on the ring. Its origin is its centre, and it must point up."""
    turns = [first + i * 360 / count for i in range(count)]
    return "".join(f'<g transform="translate({MIDDLE + radius * cos(t * pi / 180):.1f} {MIDDLE + radius * sin(t * pi / 180):.1f}) rotate({t + 90:g})">{shape}</g>'
                   for t in turns)


def at(x, y, size, shape):
    return f'<g transform="translate({x} {y}) scale({size})">{shape}</g>'


def stud(light, dark):
    return f'<circle r="9" fill="{dark}"/><circle r="6" fill="{light}"/>'


def gem(light, color, dark):
    return (f'<path d="M0 -16 L13 -4 L0 16 L-13 -4 Z" fill="{dark}"/><path d="M0 -12 L9 -3 L0 12 Z" fill="{color}"/>'
            f'<path d="M0 -12 L-9 -3 L0 12 Z" fill="{light}"/>')


def star(color, edge):
    points = " ".join(f"{r * sin(i * pi / 5):.1f},{-r * cos(i * pi / 5):.1f}" for i, r in enumerate([18, 8] * 5))
    return f'<polygon points="{points}" fill="{color}" stroke="{edge}" stroke-width="3" stroke-linejoin="round"/>'


def leaf(color, edge):
    return f'<path d="M0 -13 C9 -6 9 6 0 13 C-9 6 -9 -6 0 -13 Z" fill="{color}" stroke="{edge}" stroke-width="2"/>'


def rose(color, dark):
    petals = "".join(f'<circle cx="{7 * sin(i * pi * 0.4):.1f}" cy="{-7 * cos(i * pi * 0.4):.1f}" r="6.5" fill="{color}"/>' for i in range(5))
    return petals + f'<circle r="5" fill="{dark}"/>'


def tile(color, edge):
    return f'<path d="M0 -12 L4 -4 L12 0 L4 4 L0 12 L-4 4 L-12 0 L-4 -4 Z" fill="{color}" stroke="{edge}" stroke-width="2"/>'


def khatam(color, edge, heart):
    """Draws the eight-pointed star of Persian tiles, which consists of two squares."""
    def squares(half, more):
        return "".join(f'<path d="M{-half} {-half} H{half} V{half} H{-half} Z" transform="rotate({turn})" {more}/>' for turn in (0, 45))
    return squares(14, f'fill="{edge}"') + squares(11.5, f'fill="{color}"') + squares(5, f'fill="{heart}"')



def laurel(color, edge):
    """Draws two branches with a gap at the top."""
    leaves = []
    for side in (-1, 1):
        for i in range(9):
            turn = 90 + side * (14 + i * 15)
            x, y = MIDDLE + 141 * cos(turn * pi / 180), MIDDLE + 141 * sin(turn * pi / 180)
            leaves.append(f'<g transform="translate({x:.1f} {y:.1f}) rotate({turn - side * 28:.0f})">{leaf(color, edge)}</g>')
    return "".join(leaves)


GOLD = ("#fff0b8", "#e9b44c", "#a86f1c")
STEEL = ("#f4f8fa", "#aebcc6", "#66757f")


def shape(d, fill, more=""):
    return f'<path d="{d}" fill="{fill}" {more}/>'


def line(d, color, width=2):
    return shape(d, "none", f'stroke="{color}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"')


def by_turns(shapes, count, first=-90, radius=135):
    return "".join(around(shape, count // len(shapes), first + i * 360 / count, radius) for i, shape in enumerate(shapes))


def bauble(light, color, dark):
    return shape("M-5 -19 H5 V-11 H-5 Z", GOLD[1]) + f'<circle r="15" fill="{dark}"/><circle r="12.5" fill="{color}"/><ellipse cx="-4" cy="-5" rx="5" ry="4" fill="{light}"/>'


def blossom(petal, heart, size=1.0):
    leaves = "".join(f'<g transform="rotate({i * 72})">{shape("M0 0 C-13 -6 -10 -20 -3 -19 L0 -16 L3 -19 C10 -20 13 -6 0 0 Z", petal, f"""stroke="{heart}" stroke-width="1.2" """)}</g>' for i in range(5))
    return at(0, 0, size, leaves + f'<circle r="5" fill="{heart}"/><circle r="2.4" fill="#ffe07a"/>')


def crayon(light, color, dark):
    return (shape("M-12 14 V-8 L-4 -21 H4 L12 -8 V14 Z", dark) + shape("M-10 13 V-7 H10 V13 Z", color) + shape("M-10 13 V-7 H-4 V13 Z", light)
            + shape("M-8 -10 L-3 -19 H3 L8 -10 Z", light) + line("M-10 -3 H10 M-10 8 H10", dark, 2))


SWORD = (shape("M-22 -7.5 H38 L51 0 L38 7.5 H-22 Z", "#eef3fa", 'stroke="#3a3550" stroke-width="2"') + line("M-20 0 H38", "#9aa6bd", 2)
         + line("M-24 -12 V12 M-26 0 H-40", "#7d4d10", 8) + line("M-24 -12 V12 M-26 0 H-40", GOLD[1], 4.5) + '<circle cx="-43" r="5" fill="#c7384a" stroke="#7d4d10" stroke-width="2"/>')
FIR = line("M8 0 L-9 -17 M8 0 L-7 14", "#23805a", 4.5) + line("M8 0 L-2 -18 M8 0 L-1 12 M8 0 L-8 -3", "#4fc48c", 3)
BOW = (shape("M0 4 L-16 26 L-6 24 L-2 30 L0 8 L2 30 L6 24 L16 26 Z", "#a3202f") + shape("M0 0 C-10 -18 -32 -18 -30 0 C-32 16 -10 14 0 0 C10 14 32 16 30 0 C32 -18 10 -18 0 0 Z", "#e23d4f", 'stroke="#85202f" stroke-width="2"')
       + '<circle r="6" fill="#ffe07a" stroke="#85202f" stroke-width="2"/>')
CLOUD = (shape("M-36 10 C-46 8 -44 -6 -33 -5 C-34 -16 -19 -19 -14 -10 C-9 -25 14 -24 14 -9 C21 -17 34 -12 32 -2 C42 -4 46 8 36 10 Z", GOLD[1], 'stroke="#7a0c14" stroke-width="2.5"')
         + line("M-26 3 C-30 -4 -20 -8 -18 -1 C-18 4 -24 3 -23 0 M4 3 C12 -2 8 -15 -1 -13 C-9 -11 -6 -1 0 -4 M24 4 C30 0 26 -8 21 -5 C18 -2 21 1 23 -1", "#a8141f", 2.4))
SHELL = (shape("M-6 13 L-9 17 H9 L6 13 C20 6 19 -8 14 -13 Q10 -18 6 -15 Q0 -20 -6 -15 Q-10 -18 -14 -13 C-19 -8 -20 6 -6 13 Z", "#ff9673", 'stroke="#b5482f" stroke-width="2"')
         + line("M0 12 V-14 M-3 12 L-8 -12 M3 12 L8 -12 M-5 11 L-14 -5 M5 11 L14 -5", "#fff0dc", 2))


def mountains(light, dark, *ridge):
    """Draws mountains and the ground below. `ridge` has valleys and peaks in turn, from the left edge of the frame to the right."""
    x, y = ridge[0]
    drawn = shape(f"M{x} {y} L" + " ".join(f"{px} {py}" for px, py in ridge[1:]) + f" A146 146 0 0 1 {x} {y} Z", light, 'stroke="#22344f" stroke-width="2.5" stroke-linejoin="round"')
    for (ax, ay), (px, py), (bx, by) in zip(ridge[::2], ridge[1::2], ridge[2::2]):
        left, right, low = (ax - px) * 0.45, (bx - px) * 0.45, py + (min(ay, by) - py) * 0.45
        drawn += shape(f"M{px} {py} L{bx} {by} L{px + right * 0.6:g} {(py + by) / 2 + 6:g} L{px - 3} {low + 4:g} Z", dark)
        drawn += shape(f"M{px} {py} L{px + right:g} {py + (by - py) * 0.45:g} L{px + right * 0.4:g} {low - 3:g} L{px} {low + 5:g} L{px + left * 0.4:g} {low - 2:g} L{px + left:g} {py + (ay - py) * 0.45:g} Z", "#ffffff")
    return at(MIDDLE, MIDDLE, 1, drawn)


def cell(light, color):
    hexagon = "M0 -15 L13 -7.5 V7.5 L0 15 L-13 7.5 V-7.5 Z"
    return shape(hexagon, color, 'stroke="#7d4d10" stroke-width="3" stroke-linejoin="round"') + line("M-8 -4 L0 -9 L5 -6", light, 3)


def planet(radius, light, color, belt):
    return f'<circle r="{radius}" fill="{color}" stroke="#120f2e" stroke-width="2"/>' + at(0, 0, radius / 10, line("M-8 3 Q0 7 8 3", belt, 3) + '<ellipse cx="-3" cy="-4" rx="3.5" ry="2.5" fill="' + light + '"/>')


BEE = (shape("M-3 -5 C-16 -26 -28 -12 -3 -3 Z M3 -5 C16 -26 28 -12 3 -3 Z", "#e6f7ff", 'stroke="#2b1a0c" stroke-width="2"') + '<ellipse cy="3" rx="10" ry="13" fill="#ffd23f" stroke="#2b1a0c" stroke-width="2.5"/>'
       + line("M-8 1 H8 M-8 8 H8", "#2b1a0c", 4) + '<circle cy="-9" r="7" fill="#2b1a0c"/><circle cx="-3" cy="-10" r="1.8" fill="#ffffff"/><circle cx="3" cy="-10" r="1.8" fill="#ffffff"/>')
SATURN = planet(15, "#fff0c4", "#f0a94a", "#c4722a") + line("M-15 4 C-30 12 -22 16 0 9 C22 2 32 -10 15 -5", "#ffe7b0", 4)
COMET = shape("M4 -7 C-18 -9 -30 -4 -44 6 C-30 2 -14 6 4 7 Z", "#7fd0ff") + shape("M4 -4 C-12 -4 -20 -1 -30 4 C-20 2 -8 4 4 4 Z", "#e6fbff") + '<circle cx="4" r="8" fill="#ffffff" stroke="#7fd0ff" stroke-width="2"/>'
PUFF = shape("M-26 9 C-36 8 -33 -5 -23 -4 C-22 -16 -5 -17 -1 -8 C6 -15 20 -11 19 -2 C30 -3 32 9 23 9 Z", "#ffffff", 'stroke="#7fb0d6" stroke-width="2"')
FIR_TREE = shape("M0 -24 L9 -10 H5 L12 2 H-12 L-5 -10 H-9 Z", "#1f6e5c", 'stroke="#123f3a" stroke-width="1.5" stroke-linejoin="round"')
FLAG = line("M0 2 V-16", "#3d2412", 3) + shape("M1 -17 L18 -11 L1 -5 Z", "#e23d4f", 'stroke="#85202f" stroke-width="1.5"')
FLAME = (shape("M-15 12 C-22 -2 -12 -8 -11 -20 Q-5 -15 -4 -9 C-1 -15 3 -20 1 -30 C10 -24 10 -15 9 -8 Q13 -10 13 -16 C20 -6 20 4 15 12 Z", "#e8402a", 'stroke="#6b0a14" stroke-width="2" stroke-linejoin="round"')
         + shape("M-11 12 C-15 2 -8 -4 -7 -11 Q-3 -6 -2 -2 C2 -8 4 -12 3 -19 C9 -11 6 -5 8 0 Q11 -2 11 -5 C15 3 14 8 11 12 Z", "#ff9a2c") + shape("M-6 12 C-9 4 -2 1 1 -8 C3 -1 10 4 6 12 Z", "#ffe98a"))

FRAMES = {
    "league-bronze": metal("#f0b888", "#b87444", "#6f3f1f"),
    "league-silver": metal(*STEEL) + around(stud(STEEL[0], STEEL[2]), 4),
    "league-gold": metal(*GOLD) + around(leaf(GOLD[1], GOLD[2]), 16, radius=145) + around(stud(GOLD[0], GOLD[2]), 4),
    "league-diamond": metal("#e6fbff", "#7fd0e6", "#2d7d9a") + around(gem("#ffffff", "#9fe6f5", "#2d7d9a"), 8),
    "league-master": metal("#e2b6f2", "#8d4fb3", "#4b2168") + laurel("#e9b44c", "#7d4d10") + at(160, 24, 1.5, gem("#ffd0d6", "#c7384a", "#7d4d10")),
    "league-all-stars": metal(*GOLD) + ring(135, 6, "#c7384a") + around(star("#fff0b8", "#a86f1c"), 10) + at(160, 25, 1.45, star("#ffffff", "#a86f1c")),
    "league-bot": metal("#bfe9df", "#5a9a92", "#214f50") + around('<rect x="-8" y="-9" width="16" height="18" rx="4" fill="#5a9a92" stroke="#214f50" stroke-width="3"/>', 12, radius=145)
                  + ring(131, 6, "#214f50") + around('<circle r="4" fill="#ffd98a"/>', 24, radius=131),
    "border-tiles": ring(137, 30, GOLD[1]) + ring(137, 25, "#123f8a") + around(at(0, 0, 0.62, tile("#fff6e3", "#fff6e3")), 16, -78.75, 137) + around(khatam("#12b0bd", "#fff6e3", "#123f8a"), 16, radius=138),
    "border-roses": metal("#7fc08a", "#3fae7c", "#1f6e4c") + around(leaf("#7fd6a0", "#1f6e4c"), 12, -75) + around(rose("#e0607a", "#85202f"), 12),
    "border-pearls": metal("#f9d9e2", "#d98ba3", "#8c2c4b") + around(stud("#ffffff", "#c9b8c0"), 24),
    "border-ivy": metal("#b98a4e", "#7a4b2a", "#3d2412") + around(leaf("#6cc24a", "#1f6e4c"), 20),
    "border-night": metal("#8fa0ff", "#37448d", "#11163a") + around(at(0, 0, 0.75, star("#fff6e3", "#37448d")), 12) + around('<circle r="3" fill="#ffd98a"/>', 12, -75),
    "border-rubies": metal(*GOLD) + around(gem("#ffd0d6", "#c7384a", "#5e1220"), 12) + around('<circle r="4" fill="#fff6e3"/>', 12, -75),
    "border-frost": metal("#ffffff", "#9fd8f0", "#3d7fae") + around(gem("#ffffff", "#9fe3ee", "#3d7fae"), 18, radius=140),
    "border-fire": ring(135, 13, "#6b0a14") + around(f'<g transform="scale(1 0.56)">{FLAME}</g>', 16, -78.75, 136) + around(f'<g transform="scale(1.15 0.7)">{FLAME}</g>', 16, radius=137) + ring(130, 9, GOLD[2]) + ring(130, 6, GOLD[0])
                   + around('<circle r="11" fill="#a86f1c"/><circle r="9.5" fill="#ffe7a8"/><circle r="7" fill="#d3123a"/><circle cx="-2" cy="-2" r="2.2" fill="#ffd0d6"/>', 8, -67.5, 136),
    "border-plus": metal("#d9b8ff", "#7a4fc0", "#2e1440") + around(tile("#ffd98a", "#a86f1c"), 8) + at(160, 26, 1.9, tile("#ffd98a", "#7d4d10")),
    "border-season": metal("#b6fff0", "#23a79e", "#0b3b45") + laurel("#d9b8ff", "#4b2168") + at(160, 25, 1.3, star("#6ff0d9", "#4b2168")),
    "border-swords": metal("#8a72c8", "#43307a", "#1d1638") + around(SWORD, 8, radius=136),
    "border-baubles": ring(134, 18, "#14513a") + around(FIR, 40) + by_turns([bauble("#ffd0d6", "#e23d4f", "#85202f"), bauble("#ffffff", "#ffd34d", "#a86f1c"), bauble("#ffffff", "#7cc3ee", "#1f558a")], 12, -75) + at(160, 22, 1.1, BOW),
    "border-clouds": metal("#ff7a6a", "#c8202c", "#6b0a14") + around(CLOUD, 8, radius=137),
    "border-blossoms": ring(132.5, 15, "#4a2c1c") + ring(132.5, 9, "#8a5a3a") + around(leaf("#8fd65a", "#3f8a3a"), 9, -66, 144) + around(blossom("#ffb3cf", "#c7387a", 0.75), 9, -73, 133) + around(blossom("#fff4f8", "#e0609a", 1.2), 9),
    "border-crayons": by_turns([crayon(*colors) for colors in (("#ff9a90", "#e23d4f", "#8c1226"), ("#ffc98a", "#f5862e", "#9a4a10"), ("#fff0a0", "#ffd23f", "#a8780c"), ("#b0eba0", "#3fae5c", "#1a6335"),
                                                               ("#a8e6ff", "#2f9fe0", "#145a8a"), ("#d9b8ff", "#8a4fd0", "#4b2180"))], 30, radius=138) + ring(126, 5, "#fff6e3"),
    "border-shells": metal("#fff6dc", "#f0d49a", "#b98f4e") + around(star("#2fb6b0", "#0b6a70"), 8, -67.5) + around(SHELL, 8, radius=138) + around('<circle r="4" fill="#ffffff" stroke="#b98f4e" stroke-width="1.5"/>', 16, -78.75),
    "border-peaks": metal("#7fc0ee", "#bfe3f7", "#ffb38a") + ring(146, 2.5, "#22344f") + "".join(around(PUFF, 1, turn, 137) for turn in (-132, -42, -176))
                    + mountains("#a9c4e8", "#86a5d4", (-120, 83), (-90, 62), (-40, 116), (44, 80), (66, 106), (94, 60), (121, 82))
                    + mountains("#5f86bd", "#3d5f94", (-104, 102), (-64, 88), (-48, 110), (-6, 77), (34, 116), (66, 97), (104, 102)) + at(154, 238, 0.9, FLAG)
                    + at(MIDDLE, MIDDLE, 1, shape("M-98 108 Q-40 100 0 122 Q50 104 100 106 A146 146 0 0 1 -98 108 Z", "#f4fbff", 'stroke="#22344f" stroke-width="2.5"') + "".join(at(x, y, 1, FIR_TREE) for x, y in ((-66, 122), (-50, 128), (48, 126), (66, 121)))),
    "border-honeycomb": ring(134, 20, "#7d4d10") + by_turns([cell("#fff6c4", "#ffc93c"), cell("#ffe08a", "#f0a020"), cell("#ffd98a", "#c97812")], 33, radius=138) + at(160, 24, 1.15, BEE) + at(262, 252, 0.8, BEE) + at(52, 240, 0.8, BEE),
    "border-orbits": ring(136, 24, "#231a5e") + ring(147, 1.5, "#8fa0ff") + ring(136, 1.5, "#8fa0ff") + ring(126, 2.5, "#8fa0ff")
                     + around('<circle r="1.8" fill="#fff6e3"/>', 18, -84, 141) + around('<circle r="1.3" fill="#fff6e3"/>', 14, -70, 131)
                     + "".join(around(at(0, 0, 1.25, shape), 1, turn, radius) for shape, turn, radius in (
                         (SATURN, -52, 137), (planet(11, "#d9f5ff", "#3d9fe0", "#4fc48c"), 8, 139), (planet(6, "#ffffff", "#c9c3d6", "#8f8aa6"), 24, 130), (planet(13, "#ffc0a8", "#e0523a", "#9a2a20"), 72, 137),
                         (planet(8, "#d6fff0", "#3fc4a8", "#1f8a7a"), 122, 140), (planet(14, "#ead6ff", "#9a5fe0", "#ffb3d9"), 176, 137), (planet(5, "#ffffff", "#ffd34d", "#c98a2c"), 198, 131), (COMET, 244, 138))),
}

if __name__ == "__main__":
    for name, shapes in FRAMES.items():
        svg = f'<svg xmlns="http://www.w3.org/2000/svg" width="320" height="320" viewBox="0 0 320 320">{shapes}</svg>\n'
        Path(__file__).with_name(f"{name}.svg").write_text(svg.replace("><", ">\n<"))
