#!/usr/bin/env python3
"""Draws the images of the tables, their medals and their frames: python3 Assets/Tables/make-tables.py

The image of a table is 400 × 170. It shows three cards on felt, and the one in the middle has the icon of the mode.
"""
from math import cos, pi, sin
from pathlib import Path

WIDTH, HEIGHT = 400, 170


def card(x, y, turn, inside):
    return (f'<g transform="translate({x} {y}) rotate({turn})"><rect x="-36" y="-48" width="76" height="104" rx="11" fill="#061516" fill-opacity="0.35"/>'
            f'<rect x="-38" y="-52" width="76" height="104" rx="11" fill="#fff6e3" stroke="#061516" stroke-opacity="0.3" stroke-width="2"/>{inside}</g>')


def back(color):
    lines = "".join(f'<path d="M0 {y} L24 {y + 20} M0 {y} L-24 {y + 20}"/>' for y in range(-44, 24, 16))
    return f'<rect x="-31" y="-45" width="62" height="90" rx="7" fill="{color}"/><g stroke="#fff6e3" stroke-opacity="0.35" stroke-width="3" fill="none">{lines}</g>'


def suit(name):
    """Returns a suit of the cards, at a smaller size and centred."""
    path = (Path(__file__).parent.parent / "Cards" / f"suit-{name}.svg").read_text().split("<path", 1)[1].split("</svg>")[0]
    return f'<g transform="translate(-23 -24) scale(0.46)"><path{path}</g>'


SIGNS = {
    "robot": '<rect x="-22" y="-12" width="44" height="34" rx="9"/><path d="M0 -12 V-24"/><path d="M-9 3 V4 M9 3 V4" stroke-width="9"/><path d="M-8 14 H8"/>',
    "arrows": '<path d="M-20 -18 L-2 0 L-20 18 M2 -18 L20 0 L2 18" stroke-width="9"/>',
    "crown": '<path d="M-24 14 L-28 -14 L-12 -2 L0 -22 L12 -2 L28 -14 L24 14 Z M-22 26 H22"/>',
    "flash": '<path d="M8 -32 L-18 6 H0 L-8 32 L18 -8 H0 Z" fill="{color}" stroke-width="4"/>',
    "friends": '<circle cx="-12" cy="-12" r="9"/><path d="M-27 20 Q-27 3 -12 3 Q3 3 3 20"/><circle cx="14" cy="-12" r="9"/><path d="M12 3 Q28 3 28 20"/>',
    "eye": '<path d="M-29 0 Q0 -32 29 0 Q0 32 -29 0 Z"/><circle r="8" fill="{color}"/>',
}


def sign(name, color):
    return f'<g fill="none" stroke="{color}" stroke-width="6" stroke-linecap="round" stroke-linejoin="round">{SIGNS[name].format(color=color)}</g>'


def tiles(color):
    """Draws the ornament of the wall behind the table."""
    shapes = "".join(f"M{x} {y - 10} L{x + 10} {y} L{x} {y + 10} L{x - 10} {y} Z " for y in range(20, 110, 30) for x in range(20 + y // 30 % 2 * 25, WIDTH - 10, 50))
    return f'<path d="{shapes}" fill="{color}" fill-opacity="0.14"/>'


def table(light, dark, name, sides=None):
    left, right = sides or (back(dark), back(dark))
    return (f'<linearGradient id="wall" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{light}"/><stop offset="1" stop-color="{dark}"/></linearGradient>'
            f'<path d="M0 170 V36 Q0 0 36 0 H364 Q400 0 400 36 V170 Z" fill="url(#wall)"/>{tiles("#ffffff")}'
            '<path d="M0 170 V128 Q200 70 400 128 V170 Z" fill="#a86f1c"/><path d="M0 170 V138 Q200 80 400 138 V170 Z" fill="#12494a"/>'
            '<g transform="translate(200 108) scale(0.88)">'
            + card(-64, 10, -14, left) + card(64, 10, 14, right) + card(0, 0, 0, sign(name, dark)) + "</g>")


def star(outer, inner, x=0, y=0):
    return " ".join(f"{x + r * sin(i * pi / 5):.1f},{y - r * cos(i * pi / 5):.1f}" for i, r in enumerate([outer, inner] * 5))


def medal():
    """Draws only the light and shadow of a medal. The application draws the colour below."""
    return ('<circle cx="32" cy="32" r="29.5" fill="none" stroke="#000000" stroke-opacity="0.35" stroke-width="5"/>'
            '<circle cx="32" cy="32" r="24" fill="none" stroke="#ffffff" stroke-opacity="0.45" stroke-width="2"/>'
            '<path d="M8 32 A24 24 0 0 1 56 32 Q32 22 8 32 Z" fill="#ffffff" fill-opacity="0.22"/>'
            f'<polygon points="{star(17, 7.5, 32, 34)}" fill="#000000" fill-opacity="0.35"/>'
            f'<polygon points="{star(17, 7.5, 32, 32)}" fill="#ffffff" fill-opacity="0.9"/>')


def frame(ornament):
    return f'<g fill="#fff6e3" stroke="#0b2a2b" stroke-width="2" stroke-linejoin="round">{ornament}</g>'


# Ornaments of the frame around a tile of 260 × 190, with extra space above
STUDS = "".join(f'<circle cx="{x}" cy="{y}" r="6"/>' for x in (11, 249) for y in (31, 199))
LEAVES = "".join(f'<path transform="translate({130 + side * (42 + 16 * i)} 22) rotate({side * 65})" d="M0 -12 C9 -5 9 5 0 12 C-9 5 -9 -5 0 -12 Z"/>'
                 for side in (-1, 1) for i in range(3))
CROWN = '<path d="M104 33 L99 7 L116 17 L130 2 L144 17 L161 7 L156 33 Z"/>'

PICTURES = {
    "Offline_Bg": (WIDTH, HEIGHT, table("#3f8f8a", "#174f50", "robot")),
    "Normal_Bg": (WIDTH, HEIGHT, table("#58b37c", "#1f6e4c", "arrows")),
    "Standard_Bg": (WIDTH, HEIGHT, table("#d9a040", "#8a5614", "crown")),
    "Turbo_Bg": (WIDTH, HEIGHT, table("#e0606a", "#85202f", "flash")),
    "Friends_Bg": (WIDTH, HEIGHT, table("#5a9fd0", "#22567d", "friends")),
    "Visible_Bg": (WIDTH, HEIGHT, table("#9a78c8", "#4d3178", "eye", (suit("hearts"), suit("spades")))),
    "medal": (64, 64, medal()),
    "BGIcon_Noramal": (260, 210, frame(STUDS)),
    "BGIcon_Legendary": (260, 210, frame(STUDS + LEAVES + CROWN)),
}

if __name__ == "__main__":
    for name, (width, height, shapes) in PICTURES.items():
        svg = f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}">{shapes}</svg>\n'
        Path(__file__).with_name(f"{name}.svg").write_text(svg.replace("><", ">\n<"))
