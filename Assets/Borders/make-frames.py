#!/usr/bin/env python3
"""Draws the frames of the avatars: python3 Assets/Borders/make-frames.py

A frame is 320 wide around an avatar of 256.
"""
from math import cos, pi, sin
from pathlib import Path

MIDDLE = 160


def ring(radius, width, color):
    return f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="{radius}" fill="none" stroke="{color}" stroke-width="{width}"/>'


def metal(light, color, dark):
    """A ring with light from above, between dark edges."""
    return (f'<linearGradient id="metal" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{light}"/>'
            f'<stop offset="0.5" stop-color="{color}"/><stop offset="1" stop-color="{dark}"/></linearGradient>'
            + ring(135, 20, dark) + ring(135, 14, "url(#metal)") + ring(127, 2, light))


def around(shape, count, first=-90, radius=135):
    """The shape, drawn around 0,0 and pointing up, at equal distances on the ring."""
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


def laurel(color, edge):
    """Two branches that open at the top."""
    leaves = []
    for side in (-1, 1):
        for i in range(9):
            turn = 90 + side * (14 + i * 15)
            x, y = MIDDLE + 141 * cos(turn * pi / 180), MIDDLE + 141 * sin(turn * pi / 180)
            leaves.append(f'<g transform="translate({x:.1f} {y:.1f}) rotate({turn - side * 28:.0f})">{leaf(color, edge)}</g>')
    return "".join(leaves)


GOLD = ("#fff0b8", "#e9b44c", "#a86f1c")
STEEL = ("#f4f8fa", "#aebcc6", "#66757f")

FRAMES = {
    "league-bronze": metal("#f0b888", "#b87444", "#6f3f1f"),
    "league-silver": metal(*STEEL) + around(stud(STEEL[0], STEEL[2]), 4),
    "league-gold": metal(*GOLD) + around(leaf(GOLD[1], GOLD[2]), 16, radius=145) + around(stud(GOLD[0], GOLD[2]), 4),
    "league-diamond": metal("#e6fbff", "#7fd0e6", "#2d7d9a") + around(gem("#ffffff", "#9fe6f5", "#2d7d9a"), 8),
    "league-master": metal("#e2b6f2", "#8d4fb3", "#4b2168") + laurel("#e9b44c", "#7d4d10") + at(160, 24, 1.5, gem("#ffd0d6", "#c7384a", "#7d4d10")),
    "league-all-stars": metal(*GOLD) + ring(135, 6, "#c7384a") + around(star("#fff0b8", "#a86f1c"), 10) + at(160, 25, 1.45, star("#ffffff", "#a86f1c")),
    "league-bot": metal("#bfe9df", "#5a9a92", "#214f50") + around('<rect x="-8" y="-9" width="16" height="18" rx="4" fill="#5a9a92" stroke="#214f50" stroke-width="3"/>', 12, radius=145)
                  + ring(131, 6, "#214f50") + around('<circle r="4" fill="#ffd98a"/>', 24, radius=131),
    "border-tiles": metal("#2f9fb0", "#17707f", "#0b3b45") + around(tile("#fff6e3", "#e9b44c"), 16) ,
    "border-roses": metal("#7fc08a", "#3fae7c", "#1f6e4c") + around(leaf("#7fd6a0", "#1f6e4c"), 12, -75) + around(rose("#e0607a", "#85202f"), 12),
    "border-pearls": metal("#f9d9e2", "#d98ba3", "#8c2c4b") + around(stud("#ffffff", "#c9b8c0"), 24),
    "border-ivy": metal("#b98a4e", "#7a4b2a", "#3d2412") + around(leaf("#6cc24a", "#1f6e4c"), 20),
    "border-night": metal("#8fa0ff", "#37448d", "#11163a") + around(at(0, 0, 0.75, star("#fff6e3", "#37448d")), 12) + around('<circle r="3" fill="#ffd98a"/>', 12, -75),
    "border-rubies": metal(*GOLD) + around(gem("#ffd0d6", "#c7384a", "#5e1220"), 12) + around('<circle r="4" fill="#fff6e3"/>', 12, -75),
    "border-frost": metal("#ffffff", "#9fd8f0", "#3d7fae") + around(gem("#ffffff", "#9fe3ee", "#3d7fae"), 18, radius=140),
    "border-fire": around('<path d="M-15 6 C-16 -8 -4 -10 2 -22 C4 -10 18 -8 15 6 Z" fill="#f08a2c"/><path d="M-7 6 C-7 -2 0 -4 1 -11 C3 -4 9 -2 7 6 Z" fill="#ffe07a"/>', 26, radius=138) + ring(129, 9, "#a3202f"),
    "border-plus": metal("#d9b8ff", "#7a4fc0", "#2e1440") + around(tile("#ffd98a", "#a86f1c"), 8) + at(160, 26, 1.9, tile("#ffd98a", "#7d4d10")),
    "border-season": metal("#b6fff0", "#23a79e", "#0b3b45") + laurel("#d9b8ff", "#4b2168") + at(160, 25, 1.3, star("#6ff0d9", "#4b2168")),
}

if __name__ == "__main__":
    for name, shapes in FRAMES.items():
        svg = f'<svg xmlns="http://www.w3.org/2000/svg" width="320" height="320" viewBox="0 0 320 320">{shapes}</svg>\n'
        Path(__file__).with_name(f"{name}.svg").write_text(svg.replace("><", ">\n<"))
