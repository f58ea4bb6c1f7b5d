#!/usr/bin/env python3
"""Draws the playing cards, the table and the background of the menu: python3 Assets/Cards/make-cards.py

The application composes a card of several images: card-face, number-N in the corner, suit-X below it, and in the middle suit-X again, or
picture-N for a Jack, Queen or King. The numbers are outlines of Noto Serif Bold (Debian packages python3-fonttools and fonts-noto-core).
"""
import math
import random
from dataclasses import dataclass, replace
from pathlib import Path

from fontTools.pens.svgPathPen import SVGPathPen
from fontTools.pens.transformPen import TransformPen
from fontTools.pens.boundsPen import BoundsPen
from fontTools.ttLib import TTFont

HERE = Path(__file__).parent
BLACK, RED, IVORY = "#1d2327", "#c8283c", "#fff6e3"


def write(name, width, height, *parts):
    body = "\n".join(parts)
    links = ' xmlns:xlink="http://www.w3.org/1999/xlink"' if "xlink:" in body else ""
    (HERE / name).parent.mkdir(exist_ok=True)
    (HERE / f"{name}.svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg"{links} width="{width}" height="{height}" '
        f'viewBox="0 0 {width} {height}">\n{body}\n</svg>\n')


def fill(colour, d, more=""):
    return f'<path fill="{colour}" d="{d}"{" " + more if more else ""}/>'


def line(colour, width, d, more=""):
    return (f'<path fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" '
            f'stroke-linejoin="round" d="{d}"{" " + more if more else ""}/>')


def dot(colour, x, y, r, more=""):
    return f'<circle fill="{colour}" cx="{x:g}" cy="{y:g}" r="{r:g}"{" " + more if more else ""}/>'


def group(transform, *parts):
    return f'<g transform="{transform}">' + "".join(parts) + "</g>"


def mirrored(*parts):
    """Returns the parts and their mirror image, for both sides of a figure."""
    return "".join(parts) + group("matrix(-1 0 0 1 220 0)", *parts)


def stops(*colours):
    """Returns the stops of a gradient, each given as (offset, colour) or (offset, colour, opacity)."""
    return "".join(f'<stop offset="{at}" stop-color="{colour}"'
                   + "".join(f' stop-opacity="{value}"' for value in opacity) + "/>"
                   for at, colour, *opacity in colours)


def polar(x, y, radius, angle):
    """Returns the point on a circle at this angle, in full turns clockwise from the top."""
    return x + radius * math.sin(2 * math.pi * angle), y - radius * math.cos(2 * math.pi * angle)


# Suits ------------------------------------------------------------------------------------------------

SUITS = {
    "clubs": "M50,4A21,21 0 0 1 65.5,39.2A21.5,21.5 0 1 1 54,66Q55,84 68,95H32Q45,84 46,66"
             "A21.5,21.5 0 1 1 34.5,39.2A21,21 0 0 1 50,4Z",
    "diamonds": "M50,3Q64,28 86,50Q64,72 50,97Q36,72 14,50Q36,28 50,3Z",
    "spades": "M50,4C57,24 92,39 92,63C92,77 82,84 72,84C63,84 57,79 54,72Q55,87 68,96H32Q45,87 46,72"
              "C43,79 37,84 28,84C18,84 8,77 8,63C8,39 43,24 50,4Z",
    "hearts": "M50,94C43,80 7,62 7,33C7,17 18,8 30,8C40,8 47,14 50,24C53,14 60,8 70,8C82,8 93,17 93,33"
              "C93,62 57,80 50,94Z",
}
INKS = {"clubs": BLACK, "diamonds": RED, "spades": BLACK, "hearts": RED}

# Suits cut from folded paper: the corners of the right half, and the colours on the light and the dark side of the fold.
CUT = {
    "clubs": ("50,3 64,7 73,20 70,33 61,43 78,38 92,47 97,63 90,78 76,83 62,78 55,69 58,84 69,96 50,96 50,64 59,54 50,44", "#1fae6e", "#0e7c4d"),
    "diamonds": ("50,2 89,50 50,98 50,68 64,50 50,32", "#ff9a2e", "#e86a10"),
    "spades": ("50,3 64,23 85,40 95,58 91,74 77,83 64,80 55,71 58,84 69,96 50,96 50,62 62,54 50,36", "#4a6be0", "#2b409f"),
    "hearts": ("50,25 58,12 73,6 88,12 95,27 92,45 74,70 50,95 50,67 66,47 60,38 50,45", "#ff4f7b", "#cf2450"),
}


def cut_out(name):
    half, light, dark = CUT[name]
    other = " ".join(f"{100 - int(x)},{y}" for x, y in (corner.split(",") for corner in half.split()))
    return f'<polygon fill="{light}" points="{other}"/><polygon fill="{dark}" points="{half}"/>'


def suit_sets():
    """Returns a function for each set of suits, which draws a suit."""
    four_colours = {**INKS, "clubs": "#1f7d4c", "diamonds": "#1f6fc0"}

    def shrunk(size, *parts):
        return group(f"translate({50 - 50 * size:g} {50 - 50 * size:g}) scale({size})", *parts)

    return {
        "": lambda name, d: fill(INKS[name], d),
        "Suits1/": lambda name, d: fill(four_colours[name], d),
        "Suits2/": lambda name, d: shrunk(.92, fill(INKS[name], d, 'stroke="#d9a032" stroke-width="7" stroke-linejoin="round"')) + shrunk(.3, fill("#e9b44c", d)),
        "Suits3/": lambda name, d: fill(INKS[name], d) + shrunk(.68, line(IVORY, 6, d)) + shrunk(.3, fill(IVORY, d)),
        "Suits4/": lambda name, d: cut_out(name),
    }


def suits():
    for folder, draw in suit_sets().items():
        for name, d in SUITS.items():
            write(f"{folder}suit-{name}", 100, 100, draw(name, d))


# Numbers and letters ----------------------------------------------------------------------------------

def lacquer(colour):
    """Draws a lacquered tile with a golden rim."""
    board = '<rect x="{0}" y="{0}" width="{1}" height="{1}" rx="{2}" fill="{3}"/>'
    return board.format(1, 98, 20, "#a86f1c") + board.format(2.5, 95, 18.5, "#f3c64f") + board.format(6, 88, 15, colour)


JACK = ("M42,7H88V15L78,18V63C78,84 66,94 46,94C30,94 17,86 17,72C17,64 23,59 30,59C38,59 43,64 43,71"
        "C43,76 39,79 39,83C39,86 42,87 46,87C54,87 57,79 57,66V18L42,15Z")
PLAIN_JACK = "M57,7H79V62C79,84 67,95 47,95C34,95 24,90 17,81L30,67C35,73 40,76 46,76C54,76 57,71 57,61Z"
SLANTED_JACK = ("M48,7H94L92,15L82,18L73,63C69,84 55,94 35,94C19,94 8,86 10,72C12,64 19,59 26,59C34,59 38,64 37,71"
                "C36,76 31,79 30,83C30,86 33,87 36,87C44,87 49,79 52,66L61,18L47,15Z")


def numerals(folder, typeface, digits="0123456789", edge=None, on_lacquer=False, jack_letter=JACK):
    font = TTFont(f"/usr/share/fonts/truetype/noto/{typeface}.ttf")
    own_digits = str.maketrans("0123456789", digits)
    letters = font if ord("A") in font.getBestCmap() else TTFont("/usr/share/fonts/truetype/noto/NotoSerif-Bold.ttf")
    for number, text in enumerate(["A", *map(str, range(2, 11)), "J", "Q", "K"]):
        source = font if text.isdigit() else letters
        glyphs, names = source.getGlyphSet(), source.getBestCmap()
        # Places the glyphs side by side, and then fits them into the box. Narrowed glyphs get bolder lines.
        # The J and the tail of the Q are drawn here, because those of the font extend below the baseline.
        placed, end, bottom, top = [], 0, 0, 0
        for glyph in (glyphs[names[ord(character)]] for character in text.replace("Q", "O").translate(own_digits)):
            bounds = BoundsPen(glyphs)
            glyph.draw(bounds)
            left, low, right, high = bounds.bounds
            placed.append((glyph, end - left))
            end += right - left + 100
            bottom, top = min(low, bottom), max(high, top)
        width = end - 100
        bold = 5 if len(text) > 1 else 3
        tall = (90 - bold) / (top - bottom)
        wide = min(tall * 1.06, (98 - (10 if edge else bold)) / width)
        pen = SVGPathPen(glyphs, lambda value: f"{value:.1f}".removesuffix(".0"))
        for glyph, x in placed:
            place = (wide, 0, 0, -tall, 50 + (x - width / 2) * wide, 95 - bold / 2 + bottom * tall)
            glyph.draw(TransformPen(pen, place))
        d = pen.getCommands()
        if text == "Q":
            d += "M50,67C62,64 68,72 73,80Q80,90 92,86L93,91C84,99 72,98 65,89Q58,78 50,73Z"
        if text == "J":
            d = jack_letter
        for colour, first in ((BLACK, 0), (RED, 13)):
            if on_lacquer:
                parts = [lacquer("#c41a28" if colour == RED else "#2b1216"), group("translate(10 9) scale(.8 .82)", fill("#ffe694", d, 'stroke="#ffe694" stroke-width="4"'))]
            else:
                parts = [line(edge, 10, d)] if edge else []
                parts.append(fill(colour, d, f'stroke="{colour}" stroke-width="{bold}"'))
            write(f"{folder}number-{first + number}", 100, 100, *parts)


def ground(colour, top):
    """Fills the card below a line, which starts at the left edge at `top` and ends at the right edge."""
    return fill(colour, f"M2,{top}V396A22,22 0 0 1 276,418H24A22,22 0 0 1 2,396Z")


def fir(colour, x, y, size):
    return group(f"translate({x} {y}) scale({size})", fill(colour, "M0,-62L15,-38H8L22,-18H12L28,4H-28L-12,-18H-22L-8,-38H-15Z"),
                 fill("#ffffff", "M0,-62L10,-46Q4,-42 0,-47Q-5,-42 -10,-46ZM-13,-26L13,-26Q8,-20 2,-25Q-6,-19 -13,-26Z"))


def flake(x, y, r):
    arms = "".join("M{:.1f},{:.1f}L{:.1f},{:.1f}".format(*polar(x, y, r, i / 6), *polar(x, y, r, i / 6 + .5)) for i in range(3))
    twigs = "".join("M{:.1f},{:.1f}L{:.1f},{:.1f}L{:.1f},{:.1f}".format(*polar(x, y, r * .95, i / 6 - .06), *polar(x, y, r * .55, i / 6), *polar(x, y, r * .95, i / 6 + .06)) for i in range(6))
    return line("#ffffff", r / 7, arms + twigs)


def waves(y, count, height):
    return f"{y}" + f"q{148 / count:g},{-height} {296 / count:g},0" * count


def card_face():
    def inner(colour, inset, width):
        return f'<rect x="{inset}" y="{inset}" width="{300 - 2 * inset}" height="{420 - 2 * inset}" rx="{24 - inset}" fill="none" stroke="{colour}" stroke-width="{width}"/>'

    stars = "".join(fill("#cfe6f2", star(30 + 60 * x, 30 + 60 * y, 17)) for x in range(5) for y in range(7))
    blossoms = "".join(dot("#f9cfd8", *polar(x, y, 13, i / 5), 9) for x, y in ((250, 50), (196, 40), (256, 108), (46, 372), (44, 312)) for i in range(5))
    papers = {
        "": ("#fffdf6", "#fbf0da", "#cdb98f", []),
        "Paper1/": ("#fbfeff", "#e6f3f9", "#8fb6cc", [stars]),
        "Paper2/": ("#fffafa", "#fde8ec", "#dba3b1", [blossoms]),
        "Paper3/": ("#fff8dc", "#f3d995", "#a86f1c", [inner("#c9922e", 6, 5), inner("#fffdf0", 11, 2)]),
        "Paper4/": ("#c3e1f5", "#e8f5fd", "#6fa3c7", [flake(*place) for place in ((252, 52, 30), (172, 38, 18), (204, 104, 15), (268, 132, 17), (42, 196, 15), (54, 262, 22))]
                    + [ground("#cfe6f5", "352Q70,318 150,344T298,330"), fir("#8dbbd6", 40, 366, 1), fir("#a6cde3", 74, 362, .7), fir("#8dbbd6", 262, 366, .9), ground("#ffffff", "374Q60,344 130,368T298,362")]),
        "Paper5/": ("#fffdf2", "#d9f3f4", "#3f9fb0", [dot("#ffeab0", 240, 66, 40), dot("#ffdc82", 240, 66, 28), line("#8fb9c4", 4, "M138,52q9,-12 18,0q9,-12 18,0M172,92q7,-9 14,0q7,-9 14,0")]
                    + [ground(colour, waves(y, count, height)) for colour, y, count, height in (("#b5e6e8", 312, 4, 22), ("#8ad5dc", 346, 5, 20), ("#5cc0cf", 380, 6, 18))]),
    }
    for folder, (top, bottom, edge, ornament) in papers.items():
        write(f"{folder}card-face", 300, 420, f'<linearGradient id="paper" x1="0" y1="0" x2="0" y2="1">{stops((0, top), (1, bottom))}</linearGradient>',
              # Leaves a margin of 1 %. Without it, the edges of a rotated card would look jagged.
              group("translate(3 4.2) scale(.98)",
                    f'<rect x="1" y="1" width="298" height="418" rx="24" fill="url(#paper)" stroke="{edge}" stroke-width="2"/>', *ornament))


# Court figures ----------------------------------------------------------------------------------------

@dataclass(frozen=True)
class Look:
    """The colours of a suit's Jack, Queen and King. The fill "url(#m)" is the metal as a gradient."""

    suit: str
    robe: str
    deep: str
    light: str
    metal: str
    pale: str
    dark: str
    hair: str
    shine: str
    skin: str
    shade: str
    jewel: str


INK = "#2a1a17"
GOLD = ("#e9b44c", "#ffe7b0", "#a0661a")
SILVER = ("#b9c3d6", "#f6f9ff", "#66718c")
LOOKS = [
    Look("clubs", "#1c6a66", "#0d403f", "#48a89d", *GOLD, "#33201a", "#6b4331", "#f0c096", "#c98658", "#c7384a"),
    Look("diamonds", "#b3293c", "#701424", "#e2696a", *GOLD, "#2a1918", "#634034", "#f3c9a2", "#d08d63", "#1f8a7d"),
    Look("spades", "#37448d", "#1d2459", "#7483cf", *SILVER, "#20202f", "#4b4d6b", "#dca578", "#ae7046", "#c7384a"),
    Look("hearts", "#cf5278", "#8c2c4b", "#f5a3b7", *GOLD, "#5c2c19", "#9a5731", "#f7d2b1", "#da9874", "#1f8a7d"),
]


def shades(look):
    """Returns the gradients of a figure: m for the metal, and c for the cheeks."""
    return ('<defs><linearGradient id="m" x1="0" y1="0" x2="1" y2=".3">'
            + stops((0, look.metal), (.3, look.pale), (.62, look.metal), (1, look.dark)) + "</linearGradient>"
            '<radialGradient id="c" cx=".5" cy=".5" r=".5">' + stops((0, "#e0503f", .42), (1, "#e0503f", 0))
            + "</radialGradient></defs>")


def emblem(look, x, y, size):
    """Draws the suit on a medal."""
    return (dot(look.dark, x, y + 1.5, size * .84) + dot(look.metal, x, y, size * .82) + dot(IVORY, x, y, size * .68)
            + group(f"translate({x - size / 2:g} {y - size / 2:g}) scale({size / 100:g})",
                    fill(INKS[look.suit], SUITS[look.suit])))


def gem(colour, x, y, r, setting):
    return dot(setting, x, y, r + 2) + dot(colour, x, y, r) + dot("#fff", x - r * .3, y - r * .35, r * .3)


def beads(colour, r, count, start, bend, end):
    """Draws pearls along a quadratic curve."""
    steps = [i / (count - 1) for i in range(count)]
    return f'<g fill="{colour}">' + "".join(
        '<circle cx="{:.1f}" cy="{:.1f}" r="{:g}"/>'.format(
            *((1 - t) ** 2 * a + 2 * t * (1 - t) * b + t * t * c for a, b, c in zip(start, bend, end)), r)
        for t in steps) + "</g>"


def boteh(colour, x, y, size, turn=0):
    """Draws a boteh, the bent drop in Persian fabrics."""
    return group(f"translate({x} {y}) rotate({turn}) scale({size})",
                 fill(colour, "M4,-11C-1,-9 -8,-2 -7,5C-6,12 6,12 7,4C8,-2 1,-4 4,-11Z") + dot(IVORY, 0, 4, 2))


def plume(spine, width, count, colour, vein):
    """Draws an ostrich feather with round lobes along a cubic curve."""
    (ax, ay), (bx, by), (cx, cy), (dx, dy) = spine

    def edge(t, side, out=1.0):
        u = 1 - t
        x = u**3 * ax + 3 * u * u * t * bx + 3 * u * t * t * cx + t**3 * dx
        y = u**3 * ay + 3 * u * u * t * by + 3 * u * t * t * cy + t**3 * dy
        tx = u * u * (bx - ax) + 2 * u * t * (cx - bx) + t * t * (dx - cx)
        ty = u * u * (by - ay) + 2 * u * t * (cy - by) + t * t * (dy - cy)
        w = width * math.sin(math.pi * (.06 + .86 * t)) ** .7 * out * side / math.hypot(tx, ty)
        return f"{x - ty * w:.0f},{y + tx * w:.0f}"

    steps = [i / count for i in range(count + 1)]
    d, last = f"M{ax},{ay}", 0
    for side, order in ((1, steps[1:]), (-1, steps[-2::-1])):
        for t in order:
            d += f"Q{edge((t + last) / 2 + .25 / count, side, 1.3 if side > 0 else 1.55)} {edge(t, side, .95)}"
            last = t
    return fill(colour, d + "Z") + line(vein, 2.5, f"M{ax},{ay}C{bx},{by} {cx},{cy} {dx},{dy}")


def neck(look):
    return (fill(look.skin, "M88,160V214Q110,236 132,214V160Z")
            + fill(look.shade, "M88,172Q110,200 132,172V188Q112,214 88,192Z"))


def face(look, turn, lady=False, brow=2.6, lips="#a5483c"):
    """Draws a face. `turn` moves the eyes, nose and mouth in the direction in which the figure looks."""
    skin, shade = look.skin, look.shade
    if lady:
        jaw = "M66,112C64,142 74,166 94,180Q110,190 126,180C146,166 156,142 154,112C152,66 68,66 66,112Z"
        side = "M154,112C156,142 146,166 126,180Q118,185 110,185C136,168 142,130 134,82C146,86 153,96 154,112Z"
    else:
        jaw = "M65,112C64,140 69,162 88,179Q110,192 132,179C151,162 156,140 155,112C152,66 68,66 65,112Z"
        side = "M155,112C156,140 151,162 132,179Q122,186 110,186C138,168 143,130 134,82C146,86 154,96 155,112Z"
    parts = [fill(skin, jaw), fill(shade, side, 'fill-opacity="0.4"')]
    parts += [dot("url(#c)", x + turn, 151, 14) for x in (82, 136)]
    for x, narrow in ((91 + turn, 1), (130 + turn, .92)):
        eye = (fill("#fffaf0", "M-13,2C-7,-7 7,-8 13,0C7,7 -6,7 -13,2Z") + dot(INK, turn * .3, -.4, 5.3)
               + dot("#fff", turn * .3 - 1.8, -2.4, 1.6) + line(INK, 3.2, "M-14,2C-8,-8 7,-9 14,-1"))
        if lady:
            eye += line(INK, 2.4, "M-13,1L-18,-3" if x < 110 else "M13,-1L18,-5")
            arch = "M-16,-12C-9,-21 7,-21 16,-13C7,-17 -7,-17 -16,-12Z"
        else:
            arch = "M-16,-11C-9,-21 7,-21 17,-12C7,-15 -7,-15 -16,-11Z"
        eye += (f'<path fill="{look.hair}" stroke="{look.hair}" stroke-width="{brow}" stroke-linejoin="round" '
                f'd="{arch}"/>')
        parts.append(group(f"translate({x} 129) scale({narrow} 1)", eye))
    middle = []
    middle.append(line(shade, 3, "M113,127Q116,142 119,149Q118,155 109,154"))
    if lady:
        middle.append(fill(lips, "M96,164Q105,161 110,164Q115,161 124,164Q110,180 96,164Z")
                      + line("#7c1a28", 1.6, "M95,163.5Q110,171 125,163.5"))
    else:
        middle.append(line(lips, 3.4, "M98,167Q110,172 122,166") + line(shade, 2.6, "M105,176Q110,178 116,176"))
    return "".join(parts) + group(f"translate({turn} 0)", *middle)


def rim(look, left):
    """Draws the metal hem, which is thinner at the shoulders."""
    right = 220 - left
    return "".join(fill(colour, f"M{right},258C{right - 24},{283 + low} 148,{296 + low} 110,{296 + low}"
                                f"C72,{296 + low} {left + 24},{283 + low} {left},258"
                                f"C{left + 26},{281 - high} 74,{294 - high} 110,{294 - high}"
                                f"C146,{294 - high} {right - 26},{281 - high} {right},258Z")
                   for colour, low, high in ((look.dark, 3, 5), (look.metal, 1.5, 3)))


def bust(look, left, top):
    """Draws the shoulders, which end in the shape of a medallion."""
    right = 220 - left
    side = f"C178,{top + 10} {right - 2},{top + 24} {right},258C{right - 24},283 148,296 110,296"
    return (fill(look.robe, f"M{left},258C{left + 2},{top + 24} 42,{top + 10} 84,{top}H136{side}"
                            f"C72,296 {left + 24},283 {left},258Z")
            + fill(look.deep, f"M136,{top}{side}C150,276 160,240 136,{top}Z", 'fill-opacity="0.5"') + rim(look, left))


def cap(look):
    """Draws the Jack's headgear above the metal band, which differs for each suit."""
    if look.suit == "clubs":  # a soft felt cap
        return (fill(look.robe, "M62,94C46,50 78,26 114,28C150,30 172,58 158,94Z")
                + fill(look.deep, "M158,94C172,58 150,30 114,28C140,42 148,66 142,94Z", 'fill-opacity="0.6"')
                + line(look.light, 3, "M82,74C80,52 92,38 108,34M104,70C104,54 110,42 120,36"))
    if look.suit == "diamonds":  # a turban
        return (fill("#3f66b0", "M56,94C42,66 58,42 88,44C104,34 130,36 140,44C168,42 178,70 164,94Z")
                + fill("#000000", "M164,94C178,70 168,42 140,44C156,58 156,74 148,94Z", 'fill-opacity="0.2"')
                + line(look.pale, 3, "M60,80C72,60 104,48 138,46M62,94C82,70 118,56 158,60"
                                     "M100,88C116,74 140,68 164,74M76,48C70,54 66,60 66,68"))
    if look.suit == "spades":  # a steel helmet
        return (fill("url(#m)", "M62,96C58,54 92,42 106,26L110,6L114,26C128,42 162,54 158,96Z")
                + line(look.dark, 2.5, "M110,32V72M92,46C82,56 80,66 80,78M128,46C138,56 140,66 140,78"))
    # a cap whose tip falls over
    return (fill(look.robe, "M62,94C50,60 60,24 92,14C114,6 134,16 132,30C130,40 118,38 118,44C146,50 166,66 158,94Z")
            + fill(look.deep, "M158,94C166,66 146,50 118,44C134,58 142,72 140,94Z", 'fill-opacity="0.6"')
            + line(look.light, 3, "M76,78C72,54 80,36 98,26M94,74C92,58 96,48 104,40"))


def jack(look):
    """Draws a Jack: a soldier with a plumed cap, epaulettes and a sash."""
    metal, dark = look.metal, look.dark
    hair = mirrored(fill(look.hair, "M64,92Q54,118 64,142L72,146Q76,118 80,96Z"))
    ears = mirrored(fill(look.skin, "M68,126C56,118 52,132 58,144C62,152 68,152 70,148Z"),
                    line(look.shade, 2, "M62,132Q60,140 65,144"))
    epaulettes = mirrored(fill("url(#m)", "M10,256C8,232 28,216 62,211Q64,234 44,252Q26,264 10,256Z"),
                          line(dark, 2.5, "M22,238L16,258M33,230L28,260M45,224L42,253"))
    sash = fill(metal, "M66,210L84,205L164,281L146,290Z") + line(dark, 2, "M73,211L153,286")
    moustache = {"diamonds": "M114,161Q104,156 94,163Q104,166 114,162Q124,166 134,162Q124,156 114,161Z",
                 "spades": "M114,161C104,155 96,160 88,158C94,168 106,167 114,163"
                           "C122,167 134,167 140,157C132,160 124,155 114,161Z"}.get(look.suit)
    collar = (fill(look.deep, "M82,194Q110,222 138,194L146,212Q110,242 74,212Z")
              + line(metal, 4, "M82,195Q110,222 138,195"))
    shadow = fill(look.shade, "M66,104Q110,84 154,104V116Q110,96 66,116Z", 'fill-opacity="0.6"')
    band = (fill("url(#m)", "M55,86Q110,64 165,86L161,110Q110,88 59,110Z") + line(dark, 2.5, "M59,110Q110,88 161,110")
            + beads(dark, 2.6, 9, (64, 95), (110, 77), (156, 95)))
    feather = plume(((140, 86), (134, 18), (186, 2), (200, 62)), 17, 8, look.light, dark)
    return [shades(look), hair, ears, bust(look, 10, 206), epaulettes, sash, neck(look), face(look, 4),
            fill(look.hair, moustache) if moustache else "", collar, emblem(look, 115, 252, 28),
            shadow, cap(look), band, feather, gem(look.jewel, 140, 88, 8, dark)]


def diadem(look):
    """Draws the Queen's headdress above the pearls, which differs for each suit."""
    pale = look.pale
    if look.suit == "clubs":  # five rays
        return (fill("url(#m)", "M56,92C58,76 64,62 72,54L84,68L92,40L102,58L110,16L118,58L128,40L136,68L148,54"
                                "C156,62 162,76 164,92Q110,62 56,92Z")
                + mirrored(dot(pale, 92, 40, 4.5), dot(pale, 72, 54, 4)) + dot(pale, 110, 16, 6))
    if look.suit == "diamonds":  # one high peak
        return (fill("url(#m)", "M56,92C60,70 78,62 84,50Q96,42 98,26Q106,22 110,10Q114,22 122,26Q124,42 136,50"
                                "C142,62 160,70 164,92Q110,62 56,92Z") + gem(look.jewel, 110, 32, 5, look.dark))
    if look.suit == "spades":  # a silver cap with a drop
        return (fill("url(#m)", "M56,92C56,56 80,34 110,34C140,34 164,56 164,92Q110,62 56,92Z")
                + fill("url(#m)", "M110,4C113,16 122,20 122,28Q121,38 110,38Q99,38 98,28C98,20 107,16 110,4Z")
                + beads(pale, 4.2, 9, (58, 76), (110, -2), (162, 76)))
    blossom = "".join(dot(look.light, *polar(0, 0, 8, i / 5), 6.5) for i in range(5)) + dot(look.metal, 0, 0, 5)
    return fill("url(#m)", "M56,92Q110,62 164,92L158,72Q110,44 62,72Z") + "".join(
        group(f"translate({x} {y}) scale({size})", blossom)
        for x, y, size in ((72, 64, 1), (148, 64, 1), (90, 48, 1.1), (130, 48, 1.1), (110, 36, 1.35)))


def lock(look):
    """Draws the hair over the left shoulder: curled, braided or straight."""
    if look.suit == "diamonds":
        return (fill(look.hair, "M62,146Q80,164 74,178Q88,192 76,206Q90,222 76,236Q86,254 72,264Q56,268 54,252"
                                "Q42,240 52,226Q42,210 54,196Q46,180 58,168Z")
                + line(look.shine, 2.5, "M62,176Q72,184 64,196Q56,206 66,216Q74,226 64,236Q58,246 66,254"))
    if look.suit == "hearts":
        strand = (fill(look.hair, "M-13,-8Q0,-16 13,-8Q12,8 0,14Q-12,8 -13,-8Z")
                  + line(look.shine, 2.4, "M-8,-5Q2,-2 3,8M9,-6Q6,-2 3,0"))
        return ("".join(group(f"translate({x} {y})", strand)
                        for x, y in ((66, 172), (64, 190), (62, 208), (62, 226), (64, 244)))
                + dot(look.metal, 65, 257, 5) + fill(look.hair, "M60,260Q56,272 64,280Q74,274 70,260Z"))
    return (fill(look.hair, "M64,146C58,190 44,208 50,240C54,264 66,276 80,280C64,252 88,214 76,176Z")
            + line(look.shine, 2.5, "M66,180C64,214 54,226 62,258"))


def queen(look):
    """Draws a Queen: a lady with long hair, a veil and a headdress with jewels."""
    metal, dark, jewel = look.metal, look.dark, look.jewel
    veil = (fill(look.light, "M110,44C56,42 38,84 36,128C34,176 12,206 10,258C34,283 72,296 110,296"
                             "C148,296 186,283 210,258C208,206 186,176 184,128C182,84 164,42 110,44Z")
            + fill(look.deep, "M110,44C164,42 182,84 184,128C186,176 208,206 210,258C186,283 148,296 110,296Z",
                   'fill-opacity="0.25"')
            + mirrored(line(metal, 4, "M74,52C46,72 38,100 37,128C35,176 14,206 12,256")))
    hair = (fill(look.hair, "M110,56C64,52 50,90 50,130C50,172 28,200 30,244Q52,270 76,276L110,200"
                            "L144,276Q168,270 190,244C192,200 170,172 170,130C170,90 156,52 110,56Z")
            + mirrored(line(look.shine, 3, "M58,120C56,168 36,196 38,240M66,172C64,206 46,216 52,254")))
    dress = (fill(look.robe, "M58,276C52,240 62,218 86,206H134C158,218 168,240 162,276Q138,296 110,296Q82,296 58,276Z")
             + fill(look.skin, "M86,196H134Q128,240 110,246Q92,240 86,196Z")
             + line(metal, 6, "M85,205Q92,242 110,248Q128,242 135,205")
             + beads(IVORY, 3, 9, (90, 208), (110, 244), (130, 208)))
    fringe = fill(look.hair, "M60,130C54,90 84,74 110,82C136,74 166,90 160,130C154,106 136,100 110,90"
                             "C84,100 66,106 60,130Z")
    jewels = (line(dark, 2.5, "M56,93Q110,63 164,93") + beads(IVORY, 3.6, 13, (58, 98), (110, 70), (162, 98))
              + mirrored(gem(jewel, 82, 74, 4, dark)) + gem(jewel, 110, 64, 7, dark)
              + line(metal, 2, "M110,84V94") + gem(jewel, 110, 98, 4.5, metal)
              + mirrored(dot(metal, 61, 160, 4.5), dot(IVORY, 61, 169, 4.5), dot(jewel, 61, 177, 3)))
    turn = 4 if look.suit in ("diamonds", "spades") else -4
    return [shades(look), veil, hair, neck(look), dress, rim(look, 10), face(look, turn, True, 1.6, "#b92f40"),
            mirrored(lock(look)), fringe, diadem(look), jewels, emblem(look, 110, 270, 26)]


def crown(look):
    """Draws the King's crown, which differs for each suit."""
    robe, pale, dark = look.robe, look.pale, look.dark
    petals = mirrored(group("translate(76 79)", fill(robe, "M0,0C-13,-8 -13,-22 0,-34C13,-22 13,-8 0,0Z"),
                            dot(pale, 0, -15, 3.5)))
    if look.suit == "clubs":  # rounded leaves around a velvet dome
        return (fill(look.deep, "M70,50C74,4 146,4 150,50Z")
                + fill("url(#m)", "M56,96L50,34Q62,28 68,44Q74,22 86,38Q96,12 110,10Q124,12 134,38Q146,22 152,44"
                                  "Q158,28 170,34L164,96Q110,74 56,96Z") + petals)
    if look.suit == "diamonds":  # battlements and a globe
        return (dot("url(#m)", 110, 20, 17) + line(dark, 2, "M96,28Q110,36 124,28")
                + fill("url(#m)", "M56,96L52,36H64V46H74V26H86V36H98V46H122V36H134V26H146V46H156V36H168L164,96"
                                  "Q110,74 56,96Z") + petals)
    if look.suit == "spades":  # a fluted tower
        return (dot(dark, 110, 13, 12) + dot("url(#m)", 110, 13, 10.5) + fill(robe, "M62,40Q110,4 158,40Z")
                + fill("url(#m)", "M56,96L48,26L59,36L68,21L79,32L89,17L100,29L110,14L120,29L131,17L141,32L152,21"
                                  "L161,36L172,26L164,96Q110,74 56,96Z")
                + mirrored(line(dark, 2.2, "M60,48L65,76M74,44L77,71M88,41L90,67"))
                + line(robe, 7, "M59,83Q110,62 161,83"))
    # slender rays
    return (fill(robe, "M64,80C54,40 84,16 110,14C136,16 166,40 156,80Z")
            + fill("url(#m)", "M56,96L46,40C58,44 66,52 70,62C72,44 78,32 86,24C94,36 98,48 100,58C102,36 106,18 110,4"
                              "C114,18 118,36 120,58C122,48 126,36 134,24C142,32 148,44 150,62C154,52 162,44 174,40"
                              "L164,96Q110,74 56,96Z")
            + mirrored(dot(pale, 46, 39, 5), dot(pale, 86, 23, 5)) + dot(pale, 110, 6, 6))


def beard(look):
    outline = {"clubs": "C60,172 62,206 80,226Q96,246 110,250Q124,246 140,226C158,206 160,172",
               "diamonds": "C60,172 64,210 74,240Q92,252 110,252Q128,252 146,240C156,210 160,172",
               "spades": "C56,172 66,206 84,226Q98,246 110,262Q122,246 136,226C154,206 164,172",
               "hearts": "C58,170 60,196 76,214Q92,232 110,233Q128,232 144,214C160,196 162,170"}[look.suit]
    whole = fill(look.hair, f"M64,130{outline} 156,130C150,152 140,158 128,155Q110,146 92,155C80,158 70,152 64,130Z")
    if look.suit != "diamonds":
        return whole + mirrored(line(look.shine, 2.6, "M74,166C72,192 84,206 96,226M86,170C86,192 94,204 106,222"))
    curls = [(x, y) for y, first, count in ((190, 82, 5), (206, 89, 4), (222, 82, 5), (237, 89, 4))
             for x in range(first, first + 14 * count, 14)]
    return whole + line(look.shine, 2.6, "".join(f"M{x - 7},{y}Q{x},{y + 11} {x + 7},{y}" for x, y in curls))


def king(look):
    """Draws a King: a shah with a tall crown, a long beard and broad shoulders."""
    metal, dark = look.metal, look.dark
    mantle, seam = "url(#m)", dark
    if look.suit == "spades":  # the oldest King, with grey hair and a dark mantle
        look = replace(look, hair="#9aa2b5", shine="#dfe4ee")
        mantle, seam = look.deep, metal
    curls = mirrored(fill(look.hair, "M68,84C46,100 42,128 48,146C36,156 38,182 56,184C66,186 74,180 78,172L80,100Z"),
                     line(look.shine, 2.5, "M58,108Q52,130 58,148Q48,158 52,172"))
    collar = mirrored(fill(mantle, "M80,202L44,212Q54,256 88,292L110,296V250Z"),
                      line(seam, 2.5, "M53,214Q64,254 96,293"),
                      beads(IVORY, 3, 8, (62, 214), (70, 254), (98, 284)), boteh(look.light, 28, 246, 1.1, 16))
    shadow = fill(look.shade, "M65,92Q110,72 155,92V110Q110,90 65,110Z", 'fill-opacity="0.6"')
    mouth = fill("#a33f3a", "M98,167Q110,172 122,167Q118,178 110,178Q102,178 98,167Z")
    moustache = mirrored(fill(look.hair, "M110,159C100,151 88,157 70,164C80,176 100,174 110,165Z"),
                         line(look.shine, 2, "M82,166Q96,166 104,161"))
    band = line(dark, 2.5, "M56,97Q110,75 164,97") + beads(IVORY, 3.6, 13, (60, 90), (110, 70), (160, 90))
    return [shades(look), curls, bust(look, 6, 200), collar, face(look, 0, brow=3.4), shadow, beard(look), mouth,
            moustache, crown(look), band, gem(look.jewel, 110, 62, 8, dark), emblem(look, 110, 270, 26)]


def blossom(x, y, size, petal, heart):
    return group(f"translate({x} {y}) scale({size})", "".join(dot(petal, *polar(0, 0, 7.5, i / 5), 6) for i in range(5)), dot(heart, 0, 0, 4.5))


def garland():
    """Draws flowers at the temple and along the hem."""
    leaves = mirrored(fill("#4fa84a", "M4,262Q20,248 34,276Q14,280 4,262ZM50,276Q66,270 76,292Q56,296 50,276Z")) + fill("#4fa84a", "M44,112Q30,98 46,88Q62,96 60,112ZM48,120Q46,136 60,138Q66,126 58,114Z")
    pink, white = ("#ff9fc0", "#ffe07a"), ("#fffafc", "#ff9a3c")
    return (leaves + mirrored(blossom(18, 264, .95, *white), blossom(42, 279, 1.1, *pink), blossom(69, 289, .95, *white)) + blossom(58, 101, 1.3, *pink) + blossom(57, 122, .8, *white))


def courts():
    spring = {
        "clubs": {"robe": "#63b85a", "deep": "#2f7d3f", "light": "#d8f0a0"},
        "diamonds": {"robe": "#ffb62e", "deep": "#d97a14", "light": "#fff0a8"},
        "spades": {"robe": "#9a7be0", "deep": "#5c3fae", "light": "#dccbff"},
        "hearts": {"robe": "#ff8fb5", "deep": "#d14d80", "light": "#ffe0ec"},
    }
    dresses = {
        "": lambda look: look,
        "Court1/": lambda look: replace(look, robe="#dfe9f2", deep="#7f9cc0", light="#c9dcf0", metal=SILVER[0], pale=SILVER[1], dark=SILVER[2], jewel="#3d8fd6"),
        "Court2/": lambda look: replace(look, robe="#2a2438", deep="#14101e", light=INKS[look.suit].replace(BLACK, "#8d6fd0"), metal=GOLD[0], pale=GOLD[1], dark=GOLD[2]),
        "Court3/": lambda look: replace(look, robe="#d9a032", deep="#8a5a10", light="#ffe7b0", metal="#f3cf7a", pale="#fffbe6", dark=GOLD[2], jewel="#c7384a"),
        "Court4/": lambda look: replace(look, **spring[look.suit]),
    }
    for folder, dress in dresses.items():
        flowers = [garland()] if folder == "Court4/" else []
        for suit, look in enumerate(LOOKS):
            for rank, figure in enumerate((jack, queen, king)):
                write(f"{folder}picture-{suit * 3 + rank}", 220, 300, *figure(dress(look)), *flowers)


# Ornaments, table and menu ----------------------------------------------------------------------------

def path(points, close="Z"):
    return "M" + "L".join(f"{x:.1f},{y:.1f}".replace(".0", "") for x, y in points) + close


def star(x, y, radius, points=8):
    """Draws a star of two crossed squares, or a similar star with more points."""
    inner = radius * math.cos(2 * math.pi / points) / math.cos(math.pi / points)
    return path([polar(x, y, inner if i % 2 else radius, i / 2 / points) for i in range(2 * points)])


def chords(x, y, radius, points, skip):
    """Draws a girih star: straight lines that connect points on a circle."""
    return [(polar(x, y, radius, i / points), polar(x, y, radius, (i + skip) / points)) for i in range(points)]


def rosette(x, y, size):
    return chords(x, y, size, 16, 6) + chords(x, y, size, 16, 4) + chords(x, y, size * .38, 8, 3)


def drawn(strokes):
    return "".join(path(stroke, "") for stroke in strokes)


def quarter(strokes):
    """Returns the parts of the lines that are to the right of and below the origin."""
    for axis in (0, 1):
        kept = []
        for start, end in strokes:
            if start[axis] > end[axis]:
                start, end = end, start
            if start[axis] < 0 < end[axis]:
                t = start[axis] / (start[axis] - end[axis])
                start = tuple(s + t * (e - s) for s, e in zip(start, end))
            if end[axis] > 1e-6:
                kept.append((start, end))
        strokes = kept
    return strokes


def lobes(x, y, radius, count, out=1.1):
    """Returns the outline of a circle with round lobes."""
    d = "M{:.0f},{:.0f}".format(*polar(x, y, radius, -.5 / count))
    for i in range(count):
        d += "Q{:.0f},{:.0f} {:.0f},{:.0f}".format(*polar(x, y, radius * out, i / count),
                                                   *polar(x, y, radius, (i + .5) / count))
    return d + "Z"


def table():
    """Draws the table's cloth like a carpet: with stars and cartouches at the border, and a plain middle."""
    step, inset, right, bottom = 110, 45, 1035, 2355
    fibres = random.Random(7)
    nap = "".join(f"M{fibres.randrange(270)},{fibres.randrange(300)}l{fibres.randint(-5, 5)},{fibres.randint(-5, 5)}"
                  for _ in range(800))
    stars = [(inset + step * i, y) for i in range(10) for y in (inset, bottom)]
    stars += [(x, inset + step * i) for i in range(1, 21) for x in (inset, right)]
    frames = [f'x="{inset + step * i}" y="{y}"' for i in range(9) for y in (inset, bottom)]
    upright = [f'x="{inset + step * i}" y="{-x}"' for i in range(21) for x in (inset, right)]
    corner = drawn(quarter(rosette(0, 0, 250)))
    corners = "".join(f'<use xlink:href="#corner" transform="matrix({a} 0 0 {b} {x} {y})"/>'
                      for a, b, x, y in ((1, 1, 70, 70), (-1, 1, 1010, 70), (1, -1, 70, 2330), (-1, -1, 1010, 2330)))
    write("../Scenery/table", 1080, 2400,
          '<defs><radialGradient id="felt" gradientUnits="userSpaceOnUse" cx="540" cy="1150" r="1350">'
          + stops((0, "#1b6360"), (.25, "#175755"), (.55, "#12494a"), (1, "#0b2a2b")) + "</radialGradient>",
          f'<path id="nap" d="{nap}"/>', f'<path id="star" d="{star(0, 0, 17)}"/>',
          '<path id="frame" d="M22,0L33,-11H77L88,0L77,11H33ZM49,0L55,-5L61,0L55,5Z"/>',
          f'<path id="corner" d="{corner}"/></defs>',
          '<rect width="1080" height="2400" fill="url(#felt)"/>',
          '<g fill="none" stroke="#d8fff4" stroke-opacity="0.04" stroke-width="1.5">',
          *(f'<use xlink:href="#nap" x="{x}" y="{y}"/>' for x in range(0, 1080, 270) for y in range(0, 2400, 300)),
          "</g>",
          '<g fill="none" stroke="#e9b44c" stroke-width="2"><g stroke-opacity="0.07">',
          f'<path d="{drawn(rosette(540, 1200, 330))}{lobes(540, 1200, 335, 16)}{lobes(540, 1200, 352, 16)}"/></g>',
          f'<g stroke-opacity="0.14">{corners}</g></g>',
          '<rect x="45" y="45" width="990" height="2310" fill="none" stroke="#071d1e" stroke-opacity="0.45" '
          'stroke-width="46"/>',
          '<g fill="none" stroke="#e9b44c" stroke-opacity="0.5" stroke-width="2">'
          '<rect x="21" y="21" width="1038" height="2358"/><rect x="69" y="69" width="942" height="2262"/>',
          '<g stroke-opacity="0.35" stroke-width="1.6">', "".join(f'<use xlink:href="#frame" {at}/>' for at in frames),
          '<g transform="rotate(90)">', "".join(f'<use xlink:href="#frame" {at}/>' for at in upright), "</g></g></g>",
          '<g fill="#e9b44c" fill-opacity="0.5">',
          "".join(f'<use xlink:href="#star" x="{x}" y="{y}"/>' for x, y in stars), "</g>")


def menu():
    """Draws the background of the menu: a night with a mountain, behind a Persian arch in a wall of star tiles."""
    tiles = "".join(f'<use xlink:href="#tile" x="{x}" y="{y}"/>'
                    for x in range(0, 1081, 120) for y in range(0, 2401, 120) if x in (0, 1080) or y < 600)
    arch = ("M{0},2400V{1}C{0},{2} 160,{3} 300,{4}C410,{5} 500,{6} 540,{7}"
            "C580,{6} 670,{5} 780,{4}C920,{3} {8},{2} {8},{1}V2400")
    inner = arch.format(70, 760, 560, 430, 335, 262, 180, 80, 1010)
    outer = arch.format(48, 750, 540, 405, 308, 238, 150, 38, 1032)
    night = random.Random(5)
    lights = "".join(dot(IVORY, night.randrange(110, 970), night.randrange(640, 1850),
                         night.choice((1.5, 2, 2.5, 3)), f'fill-opacity="{night.choice((.2, .3, .5))}"')
                     for _ in range(70))
    mountain = "M70,2374C210,2332 330,2252 420,2164C470,2116 500,2072 530,2046L552,2042L572,2050C604,2100 650,2158 712,2216C800,2290 900,2328 1010,2352V2400H70Z"
    snow = ("M530,2046L552,2042L572,2050C590,2078 612,2108 638,2140L616,2130L606,2154L586,2126L572,2166L552,2130L534,2156"
            "L520,2124L496,2144L478,2136L462,2146L474,2112C498,2084 514,2061 530,2046Z")
    hills = "M70,2400V2232C150,2196 230,2196 320,2236S500,2290 620,2262S860,2180 1010,2226V2400Z"
    house, windows = "M596,2282V2240H586V2228H690V2240H680V2282Z", "M612,2250H628V2268H612ZM648,2250H664V2268H648Z"
    trees = "".join(f"M{x},2400C{x - w},2340 {x - w},2250 {x},{y}C{x + w},2250 {x + w},2340 {x},2400Z"
                    for x, y, w in ((112, 2110, 32), (274, 2150, 30), (806, 2150, 30), (962, 2090, 34)))
    write("../Scenery/menu", 1080, 2400,
          '<defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">'
          + stops((0, "#0b2a34"), (.45, "#0f3d42"), (.85, "#1a5f5d"), (1, "#12494a")) + "</linearGradient>"
          '<radialGradient id="glow" cx=".5" cy=".5" r=".5">' + stops((0, "#2f8f86", .45), (1, "#2f8f86", 0))
          + f'</radialGradient><path id="tile" d="{star(0, 0, 60)}"/></defs>',
          '<rect width="1080" height="2400" fill="#0a2729"/>', f'<g fill="#0e3436">{tiles}</g>',
          fill("#082021", outer + "Z"), fill("url(#sky)", inner + "Z"),
          dot("url(#glow)", 540, 430, 300), lights,
          line("#e9b44c", 2, drawn(rosette(540, 430, 240)), 'stroke-opacity="0.13"'),
          fill("#15514f", mountain), fill("#5fa7a0", snow, 'fill-opacity="0.28"'), fill("#124746", hills),
          fill("#0e3839", house), fill("#e9b44c", windows, 'fill-opacity="0.75"'), fill("#0f3f40", trees),
          line("#e9b44c", 3, inner, 'stroke-opacity="0.5"'), line("#e9b44c", 2, outer, 'stroke-opacity="0.3"'))


if __name__ == "__main__":
    suits()
    numerals("", "NotoSerif-Bold")
    numerals("Numbers1/", "NotoSans-Bold", jack_letter=PLAIN_JACK)
    numerals("Numbers2/", "NotoSansArabic-Bold", "۰۱۲۳۴۵۶۷۸۹")
    numerals("Numbers3/", "NotoSerif-BoldItalic", edge="#e9b44c", jack_letter=SLANTED_JACK)
    numerals("Numbers4/", "NotoSerif-Bold", on_lacquer=True)
    card_face()
    courts()
    table()
    menu()
