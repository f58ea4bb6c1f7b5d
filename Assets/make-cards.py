#!/usr/bin/env python3
"""Draws the pieces of the playing cards. Run it after a change; the pictures it writes are kept.

A card is composed by the game: card-face, number-N in the corner with suit-X below it, and in the middle
suit-X again or, for Jack, Queen and King, picture-N. The numerals are outlines of Noto Serif Bold
(Debian: python3-fonttools, fonts-noto-core).
"""
import math
from pathlib import Path

from fontTools.pens.svgPathPen import SVGPathPen
from fontTools.pens.transformPen import TransformPen
from fontTools.pens.boundsPen import BoundsPen
from fontTools.ttLib import TTFont

HERE = Path(__file__).parent
BLACK, RED, IVORY = "#1d2327", "#c8283c", "#fff6e3"


def write(name, width, height, *parts):
    body = "\n".join(parts)
    (HERE / f"{name}.svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="{width}" height="{height}" '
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
    """The parts and their mirror image, for what both sides of a figure have."""
    return "".join(parts) + group("matrix(-1 0 0 1 220 0)", *parts)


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


def suits():
    for name, d in SUITS.items():
        write(f"suit-{name}", 100, 100, fill(RED if name in ("diamonds", "hearts") else BLACK, d))


# Numerals ---------------------------------------------------------------------------------------------

def numerals():
    font = TTFont("/usr/share/fonts/truetype/noto/NotoSerif-Bold.ttf")
    glyphs, names = font.getGlyphSet(), font.getBestCmap()
    for number, text in enumerate(["A", *map(str, range(2, 11)), "J", "Q", "K"]):
        bounds, offset, advances = None, 0, []
        for character in text:
            glyph = glyphs[names[ord(character)]]
            pen = BoundsPen(glyphs)
            glyph.draw(pen)
            left, bottom, right, top = pen.bounds
            advances.append(offset - left)
            offset += right - left + 24
            bounds = (min(bottom, bounds[0]), max(top, bounds[1])) if bounds else (bottom, top)
        width, height = offset - 24, bounds[1] - bounds[0]
        tall = 88 / height
        wide = min(tall, 94 / width)
        pen = SVGPathPen(glyphs, lambda value: f"{value:.1f}".rstrip("0").rstrip("."))
        for character, x in zip(text, advances):
            place = (wide, 0, 0, -tall, 50 + (x - width / 2) * wide, 94 + bounds[0] * tall)
            glyphs[names[ord(character)]].draw(TransformPen(pen, place))
        for colour, first in ((BLACK, 0), (RED, 13)):
            write(f"number-{first + number}", 100, 100, fill(colour, pen.getCommands()))


def card_face():
    write("card-face", 300, 420,
          '<linearGradient id="paper" x1="0" y1="0" x2="0" y2="1">'
          '<stop offset="0" stop-color="#fffdf6"/><stop offset="1" stop-color="#fbf0da"/></linearGradient>',
          '<rect x="1" y="1" width="298" height="418" rx="24" fill="url(#paper)" stroke="#cdb98f" '
          'stroke-width="2"/>')


# Court figures ----------------------------------------------------------------------------------------

class Look:
    """The colours of a suit's court."""

    def __init__(self, suit, robe, deep, light, metal, hair, skin, accent):
        self.suit = suit
        self.robe, self.deep, self.light = robe, deep, light
        self.metal, self.metal_light, self.metal_dark = metal
        self.hair, self.hair_light = hair
        self.skin, self.skin_dark = skin
        self.accent = accent
        self.ink = "#2a1a17"


GOLD = ("#e9b44c", "#ffe09a", "#a86f1c")
SILVER = ("#c9d1de", "#f6f9ff", "#77829a")
LOOKS = [
    Look("clubs", "#1c6a66", "#0f4543", "#3f9f95", GOLD, ("#3b241c", "#6b4331"), ("#f0c096", "#cf8d5f"), "#c7384a"),
    Look("diamonds", "#b02a3c", "#741626", "#dc6062", GOLD, ("#2c1a18", "#5d3a2e"), ("#f3c9a2", "#d5946a"), "#1c6a66"),
    Look("spades", "#36438a", "#1f2760", "#6a79c4", SILVER, ("#1f1d2b", "#474763"), ("#dda679", "#b3744a"), "#c7384a"),
    Look("hearts", "#cf5578", "#93304f", "#f09ab0", GOLD, ("#5a2c1a", "#94512f"), ("#f6d0ae", "#dc9a76"), "#1c6a66"),
]


def emblem(look, x, y, size):
    colour = RED if look.suit in ("diamonds", "hearts") else BLACK
    scale = size / 100
    return (dot(look.metal_dark, x, y + 1.5, size * .86) + dot(look.metal, x, y, size * .84)
            + dot(IVORY, x, y, size * .7)
            + group(f"translate({x - size / 2:g} {y - size / 2:g}) scale({scale:g})", fill(colour, SUITS[look.suit])))


def head(look, turn, lady=False):
    """Neck and face. The features are moved by `turn` towards where the figure looks."""
    skin, dark, ink = look.skin, look.skin_dark, look.ink
    jaw = ("M66,112C64,142 74,166 94,180Q110,190 126,180C146,166 156,142 154,112C152,84 68,84 66,112Z" if lady else
           "M65,112C64,140 69,162 88,179Q110,192 132,179C151,162 156,140 155,112C152,84 68,84 65,112Z")
    side = ("M154,112C156,142 146,166 126,180Q118,185 110,185C134,170 142,140 140,104Z" if lady else
            "M155,112C156,140 151,162 132,179Q122,186 110,186C136,170 143,140 141,104Z")
    eyes = ""
    for x, narrow in ((91 + turn, 1), (130 + turn, .9)):
        lid = "M-13,2C-8,-7 6,-8 13,-1"
        eye = (fill("#fffaf0", "M-12,1C-7,-6 6,-7 12,0C6,6 -6,6 -12,1Z") + dot(ink, turn * .35, -.6, 4.9)
               + dot("#fff", turn * .35 - 1.6, -2.4, 1.4) + line(ink, 3.2 if lady else 2.8, lid))
        if lady:
            eye += line(ink, 2.4, "M-12,1.5L-17,-2" if x < 110 else "M12,-.5L17,-4")
        eyes += group(f"translate({x} 128) scale({narrow} 1)", eye)
        brow = "M-15,-11C-9,-20 6,-20 15,-12C6,-16 -7,-16 -15,-11Z" if lady else "M-16,-11C-9,-21 7,-21 16,-12C7,-15 -7,-15 -16,-11Z"
        eyes += group(f"translate({x} 128) scale({narrow} 1)",
                      f'<path fill="{look.hair}" stroke="{look.hair}" stroke-width="{1.5 if lady else 2.6}" stroke-linejoin="round" d="{brow}"/>')
    nose = line(dark, 3, f"M{113 + turn},126Q{116 + turn},142 {119 + turn},149Q{118 + turn},155 {109 + turn},154")
    if lady:
        mouth = (fill("#b8323f", f"M{98 + turn},165Q{106 + turn},160 {110 + turn},162.500Q{114 + turn},160 {122 + turn},165Q{110 + turn},176 {98 + turn},165Z".replace(".500", ".5"))
                 + line("#8a1f2d", 1.4, f"M{98 + turn},165Q{110 + turn},168 {122 + turn},165"))
    else:
        mouth = (line("#9c4a3a", 3.2, f"M{98 + turn},166Q{110 + turn},171 {122 + turn},165")
                 + line(dark, 2.6, f"M{105 + turn},175Q{110 + turn},177 {116 + turn},175"))
    cheeks = "".join(dot("#e0604f", x + turn, 151, 11, 'fill-opacity="0.22"') for x in (80, 138))
    neck = (fill(skin, "M88,160V214Q110,232 132,214V160Z")
            + fill(dark, "M88,172Q110,200 132,172V186Q112,214 88,190Z"))
    return neck + fill(skin, jaw) + fill(dark, side, 'fill-opacity="0.45"') + cheeks + eyes + nose + mouth


def plume(spine, width, count, colour, vein):
    """An ostrich feather along a cubic curve, its edge of soft lobes."""
    (ax, ay), (bx, by), (cx, cy), (dx, dy) = spine

    def at(t):
        u = 1 - t
        x = u**3 * ax + 3 * u * u * t * bx + 3 * u * t * t * cx + t**3 * dx
        y = u**3 * ay + 3 * u * u * t * by + 3 * u * t * t * cy + t**3 * dy
        tx = u * u * (bx - ax) + 2 * u * t * (cx - bx) + t * t * (dx - cx)
        ty = u * u * (by - ay) + 2 * u * t * (cy - by) + t * t * (dy - cy)
        return x, y, tx / math.hypot(tx, ty), ty / math.hypot(tx, ty)

    def edge(t, side, out=1.0):
        x, y, tx, ty = at(t)
        w = width * math.sin(math.pi * min(1, .12 + .86 * t) ** .8) ** .6 * out * side
        return f"{x - ty * w:.0f},{y + tx * w:.0f}"

    steps = [i / count for i in range(count + 1)]
    d = f"M{edge(0, 1, .5)}"
    for side, order in ((1, steps[1:]), (-1, steps[::-1][1:])):
        last = 0 if side == 1 else 1
        for t in order:
            d += f"Q{edge((last + t) / 2 + side * .02, side, 1.35)} {edge(t, side)}"
            last = t
    spineline = f"M{ax},{ay}C{bx},{by} {cx},{cy} {dx},{dy}"
    return fill(colour, d + "Z") + line(vein, 2.5, spineline)


BUST = "M12,262C14,228 40,214 82,204H138C180,214 206,228 208,262C184,288 148,298 110,298C72,298 36,288 12,262Z"


def jack(look):
    metal, pale, dark = look.metal, look.metal_light, look.metal_dark
    feather = plume(((88, 72), (92, 10), (150, -6), (196, 40)), 17, 9, IVORY if look.suit != "clubs" else "#f7e3c0", dark)
    hair = fill(look.hair, "M62,96C50,118 52,146 58,160Q70,176 80,160V96ZM158,96C170,118 168,146 162,160Q150,176 140,160V96Z")
    coat = (fill(look.robe, BUST) + fill(look.deep, "M138,204C180,214 206,228 208,262C184,288 148,298 110,298C150,280 160,240 138,204Z", 'fill-opacity="0.55"')
            + mirrored(fill(metal, "M12,262C14,236 30,222 56,214Q60,238 40,264Q24,270 12,262Z")
                       + line(dark, 2.5, "M24,236Q40,240 44,256M18,248Q30,250 34,264"))
            + "".join(line(metal, 5, f"M{84 - i * 2},{232 + i * 18}H{136 + i * 2}") + dot(pale, 110, 232 + i * 18, 4.500) for i in range(0)))
    sash = (fill(metal, "M60,212L78,206L172,282L152,290Z") + line(dark, 2, "M66,212L158,287"))
    collar = fill(look.deep, "M82,196Q110,224 138,196L144,214Q110,240 76,214Z") + line(metal, 4, "M82,197Q110,224 138,197")
    cap = (fill(look.robe, "M62,92C56,56 76,34 112,32C148,32 166,54 158,92Z")
           + fill(look.deep, "M158,92C166,54 148,32 112,32C136,44 144,66 140,92Z", 'fill-opacity="0.6"')
           + fill(metal, "M56,84Q110,64 164,84L160,108Q110,88 60,108Z")
           + line(dark, 2.5, "M60,107Q110,87 160,107") + line(pale, 2.5, "M58,86Q110,66 162,86"))
    return [feather, hair, coat, sash, head(look, 4), collar, emblem(look, 118, 248, 26), cap,
            dot(dark, 88, 80, 10), dot(look.accent, 88, 79, 8), dot("#fff", 85, 76, 2)]


def queen(look):
    metal, pale, dark = look.metal, look.metal_light, look.metal_dark
    hair = (fill(look.hair, "M110,50C58,48 46,92 46,130C46,170 20,190 22,228C24,262 44,276 64,272L110,200L156,272C176,276 196,262 198,228"
                            "C200,190 174,170 174,130C174,92 162,48 110,50Z")
            + mirrored(line(look.hair_light, 3, "M58,110C52,160 34,190 36,232M66,150C60,190 46,206 50,250M62,180C60,210 58,230 62,262")))
    dress = (fill(look.robe, "M52,262C50,232 62,216 84,206H136C158,216 170,232 168,262C150,292 130,298 110,298C90,298 70,292 52,262Z")
             + fill(look.skin, "M86,204L110,246L134,204Z") + line(metal, 6, "M86,205L110,247L134,205"))
    locks = mirrored(fill(look.hair, "M62,150C56,190 38,206 44,240C48,268 66,280 78,274C60,250 86,214 76,180Z")
                     + line(look.hair_light, 2.5, "M64,180C62,214 50,224 58,256"))
    fringe = fill(look.hair, "M62,124C60,90 84,76 110,84C136,76 160,90 158,124C152,104 134,98 110,90C86,98 68,104 62,124Z")
    tiara = (fill(metal, "M58,88C60,74 66,62 74,54L84,66L92,40L102,58L110,18L118,58L128,40L136,66L146,54C154,62 160,74 162,88Q110,62 58,88Z")
             + line(dark, 3, "M58,89Q110,63 162,89") + dot(look.accent, 110, 52, 7) + mirrored(dot(pale, 92, 41, 4.5) + dot(pale, 74, 54, 4) + dot(look.accent, 84, 70, 4))
             + dot(pale, 110, 18, 6))
    pearls = "".join(dot(IVORY, 110 + x * 8, 94 - abs(x) ** 2 * -.45 , 3.4) for x in range(-5, 6)) + dot(look.accent, 110, 104, 5)
    ear = mirrored(dot(metal, 62, 158, 5) + dot(IVORY, 62, 168, 4.5))
    return [hair, dress, head(look, -4, True), locks, fringe, pearls, tiara, ear, emblem(look, 110, 262, 24)]


def king(look):
    metal, pale, dark = look.metal, look.metal_light, look.metal_dark
    robe = (fill(look.robe, "M4,262C6,222 40,208 82,200H138C180,208 214,222 216,262C190,290 150,298 110,298C70,298 30,290 4,262Z")
            + mirrored(fill(metal, "M78,202L46,212Q58,256 92,296L110,298V250Z") + line(dark, 2.5, "M54,214Q66,254 100,294")))
    hair = mirrored(fill(look.hair, "M66,96C48,104 42,130 46,156C40,170 44,186 60,186L80,170V100Z"))
    beard = (fill(look.hair, "M64,132C62,170 66,206 82,226Q98,248 110,252Q122,248 138,226C154,206 158,170 156,132C150,152 140,156 128,154Q110,146 92,154C80,156 70,152 64,132Z")
             + mirrored(line(look.hair_light, 2.5, "M76,164C76,194 86,214 100,234M88,164C88,190 94,206 106,222")))
    mouth = fill("#a33f3a", "M98,166Q110,162 122,166Q110,176 98,166Z")
    tache = mirrored(fill(look.hair, "M110,158C100,152 88,156 78,170Q94,172 110,163Z"))
    crown = (fill(look.robe, "M64,92C60,50 80,14 110,10C140,14 160,50 156,92Z")
             + fill(metal, "M56,96L48,34L68,52L78,20L94,46L110,6L126,46L142,20L152,52L172,34L164,96Q110,74 56,96Z")
             + line(dark, 3, "M56,97Q110,75 164,97") + line(dark, 2.5, "M54,80Q110,58 166,80")
             + dot(look.accent, 110, 54, 8) + mirrored(dot(look.accent, 78, 56, 5) + dot(pale, 48, 33, 5) + dot(pale, 78, 20, 5)) + dot(pale, 110, 7, 6))
    return [hair, robe, head(look, 0), beard, mouth, tache, crown, emblem(look, 110, 272, 24)]


def courts():
    for suit, look in enumerate(LOOKS):
        for rank, figure in enumerate((jack, queen, king)):
            write(f"picture-{suit * 3 + rank}", 220, 300, *figure(look))


# Ornament, table, menu and logo -----------------------------------------------------------------------

def ring(x, y, radius, points, turn=0.0):
    """Points on a circle, the first at the top."""
    return [(x + radius * math.sin(2 * math.pi * (i / points) + turn),
             y - radius * math.cos(2 * math.pi * (i / points) + turn)) for i in range(points)]


def polygon(points):
    return "M" + "L".join(f"{x:.1f},{y:.1f}".replace(".0", "") for x, y in points) + "Z"


def star(x, y, radius, points, skip, turn=0.0):
    """The outline of the star polygon {points/skip}."""
    inner = radius * math.cos(math.pi * skip / points) / math.cos(math.pi * (skip - 1) / points)
    corners = zip(ring(x, y, radius, points, turn), ring(x, y, inner, points, turn + math.pi / points))
    return polygon([corner for pair in corners for corner in pair])


def chords(x, y, radius, points, skip):
    """The star polygon {points/skip} with all its crossing lines."""
    corners = ring(x, y, radius, points)
    return "".join("M{:.0f},{:.0f}L{:.0f},{:.0f}".format(*corners[i], *corners[(i + skip) % points])
                   for i in range(points))


def rosette(x, y, radius):
    return (chords(x, y, radius, 16, 6) + star(x, y, radius * .84, 16, 5, math.pi / 16)
            + star(x, y, radius * .38, 16, 4))


def stops(*colours):
    return "".join(f'<stop offset="{at}" stop-color="{colour}"{more}/>' for at, colour, more in
                   ((*c, "") if len(c) == 2 else (c[0], c[1], f' stop-opacity="{c[2]}"') for c in colours))


def table():
    step, inset = 40, 40
    unit = (f'<g id="s"><path d="{star(0, 0, 19, 8, 2)}"/></g>')
    places = ([(inset + i * step, y) for i in range(26) for y in (inset, 2400 - inset)]
              + [(x, inset + i * step) for i in range(1, 58) for x in (inset, 1080 - inset)])
    band = "".join(f'<use xlink:href="#s" x="{x}" y="{y}"/>' for x, y in places)
    write("table", 1080, 2400,
          '<defs><radialGradient id="felt" gradientUnits="userSpaceOnUse" cx="540" cy="1130" r="1300">'
          + stops((0, "#1a5f5d"), (.45, "#12494a"), (1, "#0b2a2b")) + f'</radialGradient>{unit}</defs>',
          '<rect width="1080" height="2400" fill="url(#felt)"/>',
          line("#e9b44c", 2, rosette(540, 1200, 330), 'stroke-opacity="0.05"'),
          '<rect x="20" y="20" width="1040" height="2360" rx="4" fill="none" stroke="#082021" stroke-opacity="0.35" stroke-width="44"/>'.replace('x="20" y="20" width="1040" height="2360"', 'x="40" y="40" width="1000" height="2320"'),
          f'<g fill="#e9b44c" fill-opacity="0.22" stroke="#e9b44c" stroke-opacity="0.4" stroke-width="1.5">{band}</g>',
          '<g fill="none" stroke="#e9b44c" stroke-opacity="0.45" stroke-width="2"><rect x="18" y="18" width="1044" height="2364" rx="6"/>'
          '<rect x="62" y="62" width="956" height="2276" rx="2"/></g>')


def menu():
    arch = "M110,2400V900C110,560 330,420 540,210C750,420 970,560 970,900V2400"
    write("menu", 1080, 2400,
          '<defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">'
          + stops((0, "#0a2830"), (.5, "#12494a"), (1, "#0b2a2b")) + '</linearGradient></defs>',
          '<rect width="1080" height="2400" fill="#0b2a2b"/>', fill("url(#sky)", arch + "Z"),
          line("#e9b44c", 3, arch, 'stroke-opacity="0.3"'),
          line("#e9b44c", 2, rosette(540, 1250, 380), 'stroke-opacity="0.06"'))


def logo():
    def card(turn, *parts):
        return group(f"rotate({turn} 256 470) translate(166 126)",
                     '<rect width="180" height="252" rx="18" fill="#fffaf0" stroke="#0b2a2b" stroke-width="5"/>', *parts)

    def corner(suit):
        return group("translate(14 14) scale(.46)", fill(RED if suit in ("diamonds", "hearts") else BLACK, SUITS[suit]))
    write("logo", 512, 512,
          '<defs><linearGradient id="brass" x1="0" y1="0" x2=".5" y2="1">'
          + stops((0, "#ffe09a"), (.5, "#e9b44c"), (1, "#a86f1c")) + '</linearGradient></defs>',
          fill("#7c4d12", star(256, 262, 248, 8, 2)), fill("url(#brass)", star(256, 256, 248, 8, 2)),
          fill("#12494a", star(256, 256, 214, 8, 2)), line("#e9b44c", 2, rosette(256, 256, 190), 'stroke-opacity="0.5"'),
          card(-24, corner("spades")), card(24, corner("hearts")),
          card(0, group("translate(10 20) scale(.73)", *jack(LOOKS[1]))))


if __name__ == "__main__":
    suits()
    numerals()
    card_face()
    courts()
    table()
    menu()
    logo()
