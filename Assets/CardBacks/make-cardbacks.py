#!/usr/bin/env python3
"""Draws the card backs: python3 Assets/CardBacks/make-cardbacks.py

A card back consists of a pattern of tiles and a medallion. It must look the same upside down.
"""
from math import atan2, cos, pi, sin
from pathlib import Path

IVORY, BRASS, BRASS_DARK = "#fff6e3", "#e9b44c", "#a86f1c"
TILE = 40


def at(x, y, shape, size=1.0, turn=0):
    return f'<g transform="translate({x} {y}) rotate({turn}) scale({size})">{shape}</g>'


def star(radius, inner, points, fill, more="", turn=0.0):
    corners = ((radius if i % 2 == 0 else inner, (i / points + turn) * pi) for i in range(2 * points))
    return f'<polygon points="{" ".join(f"{r * sin(a):.2f},{-r * cos(a):.2f}" for r, a in corners)}" fill="{fill}" {more}/>'


def petals(count, length, width, fill, more=""):
    petal = f'<path d="M0 0 C{width} {-length * 0.3:.1f} {width} {-length * 0.8:.1f} 0 {-length} C{-width} {-length * 0.8:.1f} {-width} {-length * 0.3:.1f} 0 0 Z" fill="{fill}" {more}/>'
    return "".join(f'<g transform="rotate({i * 360 / count:g})">{petal}</g>' for i in range(count))


def tiles(big, small):
    """Draws `big` in the middle of each tile, and `small` where four tiles meet."""
    return ("".join(at(40 + x * TILE, 40 + y * TILE, big) for y in range(6) for x in range(4))
            + "".join(at(20 + x * TILE, 20 + y * TILE, small) for y in range(1, 6) for x in range(1, 4)))


def medallion(color, emblem):
    lobes = ('<path d="M0 -78 C10 -64 22 -60 34 -46 C50 -40 56 -18 54 0 C56 18 50 40 34 46 C22 60 10 64 0 78 '
             'C-10 64 -22 60 -34 46 C-50 40 -56 18 -54 0 C-56 -18 -50 -40 -34 -46 C-22 -60 -10 -64 0 -78 Z" {}/>')
    return at(100, 140, lobes.format(f'fill="{color}" stroke="{BRASS_DARK}" stroke-width="8"')
              + lobes.format(f'fill="none" stroke="{BRASS}" stroke-width="4"')
              + f'<g transform="scale(0.84)">{lobes.format(f"""fill="none" stroke="{BRASS}" stroke-width="1.6" opacity="0.8" """)}</g>' + emblem)


def both_ways(shape):
    return shape + f'<g transform="rotate(180)">{shape}</g>'


def khatam(fill, heart):
    """Draws the eight-pointed star of Persian tiles."""
    return star(19.5, 14.9, 8, fill, f'stroke="{BRASS}" stroke-width="1.2"') + star(11, 8.4, 8, heart) + f'<circle r="3" fill="{BRASS}"/>'


def rose(color, heart):
    return petals(8, 16, 7, color) + petals(8, 9, 4, heart) + f'<circle r="3" fill="{BRASS}"/>'


RIPPLES = "".join(f'<circle r="{r}" fill="{fill}"/>' for r, fill in ((19.5, "#dcefe6"), (16.5, "#2f9fb0"), (12.5, "#dcefe6"), (9.5, "#2f9fb0"), (5, "#dcefe6")))


FISH = (f'<path d="M-6 -26 C14 -38 38 -26 42 -4 C30 2 6 0 -6 -12 L-20 -4 L-16 -19 L-22 -34 Z" fill="{BRASS}"/>'
        f'<path d="M6 -28 C10 -20 10 -14 6 -8 M16 -29 C20 -20 20 -12 15 -4" fill="none" stroke="{BRASS_DARK}" stroke-width="2.5"/><circle cx="31" cy="-15" r="3" fill="#12494a"/>')
SNOWFLAKE = "".join(f'<g transform="rotate({i * 60})"><path d="M0 0 L0 -42 M-10 -38 L0 -28 L10 -38 M-9 -24 L0 -15 L9 -24" fill="none" stroke="{IVORY}" '
                    'stroke-width="4" stroke-linecap="round"/></g>' for i in range(6))
POMEGRANATE = (f'<g transform="translate(0 -25) scale(1.2)"><path d="M-7 -16 L-9 -25 L-3 -21 L0 -27 L3 -21 L9 -25 L7 -16 Z" fill="{BRASS}"/>'
               '<circle r="18" fill="#e0343f"/><path d="M-11 2 C-9 -9 9 -9 11 2 C8 12 -8 12 -11 2 Z" fill="#fff0d8"/>'
               + "".join(f'<circle cx="{x}" cy="{y}" r="2.8" fill="#a3122a"/>' for x, y in ((-6, 1), (0, -3), (6, 1), (-3, 6), (3, 6))) + "</g>")
TULIP = ('<path d="M0 0 L0 -20 M0 -4 C12 -6 18 -16 18 -26 C8 -24 2 -16 0 -4 M0 -4 C-12 -6 -18 -16 -18 -26 C-8 -24 -2 -16 0 -4" fill="#3fae7c" stroke="#3fae7c" stroke-width="3"/>'
         '<path d="M0 -18 C-16 -22 -14 -42 -13 -52 L-5 -42 L0 -56 L5 -42 L13 -52 C14 -42 16 -22 0 -18 Z" fill="#e0607a"/><path d="M0 -20 C-6 -28 -5 -42 0 -50 C5 -42 6 -28 0 -20 Z" fill="#c7384a"/>')

BACKS = {  # background, pattern, medallion
    "stars": ("#0f3d40", tiles(khatam("#1f7d78", IVORY), star(7, 3, 4, BRASS)),
              medallion("#0b2a2b", star(42, 32, 8, "#1f7d78", f'stroke="{BRASS}" stroke-width="3"') + star(30, 23, 8, IVORY) + star(20, 15, 8, "#c7384a") + f'<circle r="7" fill="{BRASS}"/>')),
    "roses": ("#85202f", tiles(rose("#d9566a", IVORY), star(7, 3, 4, BRASS)),
              medallion("#5e1220", petals(8, 42, 17, "#c7384a", f'stroke="{BRASS}" stroke-width="1.5"') + petals(8, 28, 11, "#f3a0a6") + petals(8, 16, 6, IVORY) + f'<circle r="6" fill="{BRASS}"/>')),
    "waves": ("#17707f", tiles(RIPPLES, star(9, 4, 4, IVORY)), medallion("#12494a", both_ways(FISH))),
    "christmas": ("#14513a", tiles(star(15, 8.5, 8, "#2c8a5f") + '<circle r="3.5" fill="#c7384a"/>', f'<circle r="3" fill="{IVORY}"/>'), medallion("#a3202f", SNOWFLAKE)),
    "nowruz": ("#9bd3a5", tiles(petals(5, 15, 7, "#fffaf0") + petals(5, 8, 3, "#f3a0b4") + f'<circle r="3" fill="{BRASS}"/>', petals(4, 9, 4, "#3f9a6a")),
               medallion("#f7fbe9", both_ways(TULIP))),
}


def disc(radius, fill, more=""):
    return f'<circle r="{radius}" fill="{fill}" {more}/>'


def shape(d, fill, more=""):
    return f'<path d="{d}" fill="{fill}" {more}/>'


def pair(emblem, size=1.0):
    """Draws the emblem twice, the lower one upside down."""
    return both_ways(at(0, -27, emblem, size))


def lozenge(outer, inner):
    return star(19.5, 13.8, 4, outer) + star(11, 7.8, 4, inner)


def sunburst(rays, face):
    return star(46, 26, 16, rays) + disc(24, face, f'stroke="{BRASS_DARK}" stroke-width="2"') + star(15, 7, 8, rays)


def boteh(color, heart):
    return shape("M0 16 C-16 16 -16 -6 -2 -10 C4 -12 6 -15 4 -19 C18 -12 18 16 0 16 Z", color) + at(1, 5, disc(5, heart))


def suit(name, color):
    d = (Path(__file__).parent.parent / "Cards" / f"suit-{name}.svg").read_text().split(' d="')[1].split('"')[0]
    return f'<g transform="scale(0.3) translate(-50 -50)">{shape(d, color)}</g>'


SPARK = star(7, 3, 4, BRASS)
CYPRESS = (shape("M-2 14 H2 V25 H-2 Z", "#a8642f") + shape("M0 -27 C8 -14 14 6 9 14 Q5 20 0 20 Q-5 20 -9 14 C-14 6 -8 -14 0 -27 Z", "#3fae7c")
           + shape("M-4 -10 Q0 -6 4 -10 M-7 -2 Q0 4 7 -2 M-9 6 Q0 13 9 6", "none", 'stroke="#a9e6c4" stroke-width="2" stroke-linecap="round"'))
CROWN = shape("M-22 14 L-26 -14 L-11 -2 L0 -20 L11 -2 L26 -14 L22 14 Z", BRASS) + at(0, 5, disc(4, "#c7384a"))
ANCHOR = shape("M0 -12 V20 M-9 -5 H9 M-18 6 Q-14 20 0 20 Q14 20 18 6", "none", f'stroke="{IVORY}" stroke-width="5" stroke-linecap="round"') + at(0, -17, disc(5, "none", f'stroke="{IVORY}" stroke-width="3.5"'))
PUMPKIN = shape("M-2 -14 L0 -23 L6 -21 L3 -14 Z", "#3fae7c") + '<ellipse rx="22" ry="17" fill="#f08a2c"/>' + shape("M-13 -2 L-8 -9 L-3 -2 Z M13 -2 L8 -9 L3 -2 Z M-12 4 Q0 18 12 4 Q0 9 -12 4 Z", "#231536")
TEA = (shape("M-10 -23 C-10 -14 -6 -12 -6 -8 C-6 -3 -13 -2 -13 6 C-13 12 -9 16 -6 16 H6 C9 16 13 12 13 6 C13 -2 6 -3 6 -8 C6 -12 10 -14 10 -23 Z", "#fff6e3", 'opacity="0.5"')
       + shape("M-7.6 -17 C-7 -13 -4 -12 -4 -8 C-4 -2 -11 -1 -11 6 C-11 11 -8 14 -5 14 H5 C8 14 11 11 11 6 C11 -1 4 -2 4 -8 C4 -12 7 -13 7.6 -17 Z", "#f0692a") + '<ellipse cy="18" rx="21" ry="4" fill="#6fb7e8"/>'
       + f'<ellipse cy="17" rx="14" ry="2" fill="{IVORY}"/>')
BEE = (shape("M-3 -6 C-26 -24 -30 0 -6 4 Z M3 -6 C26 -24 30 0 6 4 Z", "#ffffff", 'stroke="#c98a12" stroke-width="1.5"') + '<ellipse cy="3" rx="10" ry="17" fill="#2b1c16"/>'
       + shape("M-9 -3 Q0 1 9 -3 L10 2 Q0 6 -10 2 Z M-10 7 Q0 11 10 7 L8 12 Q0 16 -8 12 Z", "#ffc928") + disc(7, "#2b1c16", 'cy="-15"') + shape("M-3 -20 L-8 -28 M3 -20 L8 -28", "none", 'stroke="#2b1c16" stroke-width="2" stroke-linecap="round"'))
WATERMELON = shape("M-32 -8 H32 C30 26 -30 26 -32 -8 Z", "#1f8a55") + shape("M-28 -8 H28 C26 20 -26 20 -28 -8 Z", "#fff0d8") + shape("M-25 -8 H25 C23 15 -23 15 -25 -8 Z", "#e0343f") + "".join(f'<ellipse cx="{x}" cy="{y}" rx="1.8" ry="3" fill="#2b1016"/>' for x, y in ((-14, -2), (0, -2), (14, -2), (-7, 5), (7, 5)))
CUP = shape("M-15 -20 H15 C15 0 8 6 3 7 V14 H11 V20 H-11 V14 H-3 V7 C-8 6 -15 0 -15 -20 Z", BRASS) + shape("M-15 -15 C-27 -15 -24 0 -11 0 M15 -15 C27 -15 24 0 11 0", "none", f'stroke="{BRASS}" stroke-width="3"')
MEDAL = (shape("M-14 -24 H-4 L5 -3 H-4 Z", "#c7384a") + shape("M14 -24 H4 L-5 -3 H4 Z", "#3d8fd6")
         + at(0, 8, disc(15, "#f6f9ff", 'stroke="#8d99b3" stroke-width="2.5"') + star(10, 4.5, 5, "#66718c")))
LEAF = shape("M0 9 C-8 3 -6 -5 0 -11 C6 -5 8 3 0 9 Z", BRASS)
LAUREL = "".join(at(round(27 * sin(turn), 1), round(-41 * cos(turn), 1), LEAF, 1, round(turn * 180 / pi + lean))
                 for side in (1, -1) for turn, lean in ((side * t, -side * 55) for t in (0.4, 0.85, 1.3, 1.75, 2.2, 2.65)))
RING = (disc(13, "none", f'cy="9" stroke="{BRASS}" stroke-width="4.5"') + '<ellipse cy="-10" rx="16" ry="12" fill="#2f5fd0" stroke="#ffd98a" stroke-width="3"/>'
        + shape("M-9 -13 C-6 -17 0 -18 4 -17", "none", f'stroke="{IVORY}" stroke-width="2.5" stroke-linecap="round"') + disc(1.6, BRASS, 'cx="6" cy="-8"') + disc(1.3, BRASS, 'cx="-4" cy="-6"'))
HEXAGON = star(19, 16.45, 6, "#d9962a") + star(13, 11.26, 6, "#ffd34d")

BACKS |= {
    "yalda": ("#3b0d1f", tiles('<circle r="15" fill="#1f6e4c"/><circle r="12.5" fill="#fff0d8"/><circle r="11" fill="#d92f45"/>'
                               + "".join(f'<ellipse cy="-6.5" rx="1.1" ry="2" fill="#2b1016" transform="rotate({i * 60})"/>' for i in range(6)), star(7, 3, 4, BRASS)),
              medallion("#240713", pair(WATERMELON))),
    "lapis": ("#16348a", tiles('<ellipse rx="15" ry="11" fill="#2f5fd0" stroke="#e9b44c" stroke-width="2"/>' + disc(1.5, BRASS, 'cx="5" cy="-3"') + disc(1.2, BRASS, 'cx="-6" cy="3"'), disc(3, "#9fe3ee")),
              medallion("#f7ecd0", pair(RING, 1.2))),
    "kilim": ("#7a2a1c", tiles(lozenge("#d9602a", IVORY), star(8, 5.6, 4, "#12494a")), medallion("#3d150e", star(46, 32, 4, "#d9602a") + star(32, 22, 4, IVORY) + star(18, 13, 4, "#12494a"))),
    "paisley": ("#4b2168", tiles(boteh("#c79bd0", BRASS), SPARK), medallion("#2e1440", pair(boteh(BRASS, "#c7384a"), 1.4))),
    "tea": ("#5b3a1e", tiles(petals(4, 17, 8, "#7f9a4a") + disc(3, IVORY), SPARK), medallion("#2f1c0c", pair(TEA, 1.15))),
    "honey": ("#a8640c", tiles(HEXAGON, disc(3, IVORY)), medallion("#fff0c4", pair(BEE, 1.15))),
    "clubs": ("#1f6e4c", tiles(suit("clubs", "#8fd6ac"), SPARK), medallion("#0f3d29", pair(suit("clubs", IVORY), 1.7))),
    "spades": ("#20282c", tiles(suit("spades", "#66718c"), SPARK), medallion("#0e1214", pair(suit("spades", BRASS), 1.7))),
    "cypress": ("#e8dcb8", tiles(at(0, 0, CYPRESS, 0.7), star(6, 3, 4, "#c7384a")), medallion("#14513a", pair(CYPRESS))),
    "halloween": ("#2e1b47", tiles(at(0, 0, PUMPKIN, 0.65), star(6, 2.5, 4, "#c79bd0")), medallion("#160b24", pair(PUMPKIN, 1.15))),
    "valentine": ("#f6c1cc", tiles(suit("hearts", "#e0607a"), disc(3, IVORY)), medallion("#a3202f", pair(suit("hearts", IVORY), 1.7))),
    "summer": ("#4fb3d9", tiles(disc(15, "#ffd34d") + petals(8, 12, 4, IVORY), disc(3, IVORY)), medallion("#1f558a", sunburst("#f0932b", "#ffd34d"))),
    "plus": ("#2e1440", tiles(star(17, 6, 4, BRASS), disc(3, "#c79bd0")), medallion("#5a3d9a", star(46, 14, 4, BRASS) + star(26, 8, 4, IVORY))),
    "anchor": ("#1f558a", tiles(disc(15, "none", f'stroke="{IVORY}" stroke-width="2"') + star(13, 4, 4, "#9fe3ee"), SPARK), medallion("#11294a", pair(ANCHOR, 1.1))),
    "orchard": ("#14513a", tiles(at(0, 14, POMEGRANATE, 0.5), petals(4, 8, 4, "#7fc08a")), medallion("#f7ecd0", both_ways(POMEGRANATE))),
    "bronze": ("#5b3418", tiles(lozenge("#b9733a", "#f0c096"), SPARK), medallion("#301a0a", pair(CUP))),
    "silver": ("#4a5468", tiles(star(17, 7, 5, "#b9c3d6"), disc(3, IVORY)), medallion("#262c39", pair(MEDAL, 1.15))),
    "gold": ("#8a5a10", tiles(disc(16, BRASS) + disc(12, "#fff0b8") + star(9, 4, 5, BRASS), SPARK), medallion("#3d2604", LAUREL + star(17, 9, 8, "#fff0b8"))),
}


def strewn(shapes, columns=(-60, -20, 20, 60), rows=(-100, -60, -20)):
    """Distributes the shapes in turn over the upper half of the card, and repeats them upside down in the lower half."""
    return at(100, 140, both_ways("".join(at(x, y, shapes[(i + j) % len(shapes)]) for j, y in enumerate(rows) for i, x in enumerate(columns))))


def dots(radius, fill, *places):
    return shape("".join(f"M{x - radius:g} {y}a{radius} {radius} 0 1 0 {2 * radius} 0a{radius} {radius} 0 1 0 {-2 * radius} 0" for x, y in places), fill)


def line(d, color, width=2):
    return shape(d, "none", f'stroke="{color}" stroke-width="{width}" stroke-linecap="round"')


def shield(color, other, edge=BRASS):
    outline = "M-15 -17 H15 V0 C15 10 8 16 0 20 C-8 16 -15 10 -15 0 Z"
    return (shape(outline, color) + shape("M0 -17 H15 V0 H0 Z M0 0 V20 C-8 16 -15 10 -15 0 Z", other) + shape(outline, "none", f'stroke="{edge}" stroke-width="2.5" stroke-linejoin="round"'))


def parcel(color, ribbon):
    bow = shape("M0 -12 C-16 -10 -15 -24 0 -12 C15 -24 16 -10 0 -12 Z", ribbon)
    return shape("M-13 -5 H13 V16 H-13 Z", color) + shape("M-13 -5 H13 V-2 H-13 Z", "#000", 'opacity="0.2"') + shape("M-15 -12 H15 V-5 H-15 Z", color) + shape("M-3 -12 H3 V16 H-3 Z", ribbon) + bow


def lantern(light, dark):
    return (line("M0 -20 V-14 M0 13 V20 M-3 13 V18 M3 13 V18", dark) + f'<ellipse rx="15" ry="11.5" fill="{light}"/>'
            + line("M0 -11 V11 M-5 -10 C-10 -5 -10 5 -5 10 M5 -10 C10 -5 10 5 5 10", dark, 1.6) + shape("M-7 -14 H7 V-10 H-7 Z M-7 10 H7 V14 H-7 Z", dark))


def hyacinth(color, light):
    florets = [(0, -15), (-5, -9), (5, -9), (0, -4), (-8, -3), (8, -3), (-4, 3), (4, 3), (0, 9)]
    notches = [f"{3.2 * sin((i + 0.5) * pi * 0.4):.1f} {-3.2 * cos((i + 0.5) * pi * 0.4):.1f}" for i in range(5)]
    floret = shape(f"M{notches[-1]}" + "".join(f"A2.6 2.6 0 1 1 {notch}" for notch in notches) + "Z", color, f'stroke="{light}" stroke-width="0.8"')
    leaves = shape("M0 21 C-5 16 -17 8 -16 -14 C-9 -6 -2 8 0 16 C2 8 9 -6 16 -14 C17 8 5 16 0 21 Z", "#3f9a5a")
    return leaves + "".join(at(x, y, floret) for x, y in florets) + dots(1.8, light, *florets)


def kite(color, other, tail=IVORY):
    return (line("M0 5 C8 10 -8 13 0 21", tail, 1.6) + shape("M0 -20 L12 -8 L0 6 L-12 -8 Z", color) + shape("M0 -20 V-8 H12 Z M0 6 V-8 H-12 Z", other)
            + shape("M0 12.5 L-6 10 V16 Z M0 12.5 L6 9 V15 Z", color))


def ice(color, dip):
    return (shape("M-2.5 8 H2.5 V19 Q0 21 -2.5 19 Z", "#d9a25a") + shape("M-10 10 V-9 C-10 -22 10 -22 10 -9 V10 Q10 12 8 12 H-8 Q-10 12 -10 10 Z", color)
            + shape("M-10 -2 V-9 C-10 -22 10 -22 10 -9 V0 Q7 5 4 0 Q1 -5 -2 0 Q-5 5 -10 -2 Z", dip) + line("M-5 -9 Q-5 -14 -1 -15", IVORY))


STONES = "".join(f"M16 {y} H184 " + "".join(f"M{x} {y} v20 " for x in range(30 + y % 40, 184, 40) if y < 260) for y in range(20, 280, 20))
BANDS = "".join(shape(f"M{100 - w} 17 H{100 + w} V{140 - w} H183 V{140 + w} H{100 + w} V263 H{100 - w} V{140 + w} H17 V{140 - w} H{100 - w} Z", color) for w, color in ((14, BRASS), (11, "#d3263f")))
BOW_EDGE = 'stroke="#8c1226" stroke-width="2" stroke-linejoin="round"'
BOW = (both_ways(shape("M0 0 L16 58 L30 46 L46 50 Z", "#b81c32", BOW_EDGE)) + both_ways(shape("M0 0 C14 -36 66 -42 64 -4 C66 34 18 30 0 0 Z", "#ea4a5c", BOW_EDGE) + shape("M14 -1 C26 -18 50 -20 50 -4 C50 14 28 14 14 -1 Z", "#8c1226"))
       + shape("M-13 -14 H13 V14 H-13 Z", "#ea4a5c", BOW_EDGE) + line("M-5 -8 V8 M5 -8 V8", "#b81c32"))

BACKS |= {
    "shields": ("#a9a39c", line(STONES, "#8a847f") + strewn([at(0, 0, shield("#a3202f", BRASS, IVORY), 0.84), at(0, 0, shield("#1f3f8a", "#e6ecf5", IVORY), 0.84)]), medallion("#5e1220", pair(shield("#1f3f8a", "#1f3f8a") + at(0, -1, CROWN, 0.4), 1.35))),
    "gifts": ("#e3f1f8", strewn([at(0, 0, parcel(*colors), 0.85) for colors in (("#1f8a5c", "#ffe07a"), ("#3d6fc4", IVORY), ("#8d4fb3", "#ffb3c0"))], (-66, -33, 33, 66), (-98, -64, -30)), BANDS + at(100, 140, BOW)),
    "lanterns": ("#b8141f", strewn([lantern("#ffcf4a", "#7a0c14")]) + strewn([SPARK], (-40, 0, 40), (-80, -40)), medallion("#3a060c", pair(lantern("#e8303a", "#ffcf4a"), 1.32))),
    "hyacinths": ("#d6c6f0", strewn([hyacinth("#6a4bc4", "#d6c6f0"), hyacinth("#e0609a", "#ffe3ef"), hyacinth("#ffffff", "#b79ae8")]), medallion("#fbf6ff", pair(hyacinth("#6a4bc4", "#d6c6f0"), 1.5))),
    "kites": ("#ffd23f", strewn([kite("#e23d4f", "#ffffff", "#8a5a10"), kite("#2f8fd6", "#9fe3ee", "#8a5a10"), kite("#2fa86a", "#d6f58a", "#8a5a10")]), medallion("#2f8fd6", pair(kite("#e23d4f", "#ffd23f"), 1.3))),
    "ices": ("#ff9673", strewn([ice("#fff6e3", "#d93a6a"), ice("#ffe07a", "#6b3a24"), ice("#c9f5ea", "#1fa8a0")]), medallion("#c9f5ea", pair(ice("#ffb3c8", "#d93a6a"), 1.5))),
}


def note(color, stem, *heads):
    return line(stem, color, 2.6) + "".join(at(x, y, f'<ellipse rx="5" ry="3.7" fill="{color}"/>', turn=-20) for x, y in heads)


def umbrella(color, other, size=1.0):
    """Draws an umbrella from above."""
    rim = [(18 * sin(i * pi / 4), -18 * cos(i * pi / 4)) for i in range(9)]
    panels = [f"M0 0 L{a:.1f} {b:.1f} Q{(a + c) * 0.45:.1f} {(b + d) * 0.45:.1f} {c:.1f} {d:.1f} Z" for (a, b), (c, d) in zip(rim, rim[1:])]
    return at(0, 0, shape(" ".join(panels[::2]), color) + shape(" ".join(panels[1::2]), other) + disc(2.4, BRASS), size)


def camel(coat, rug):
    return (shape("M-15 -4 C-13 -8 -9 -7 -7 -11 C-5 -16 1 -16 3 -11 C5 -7 8 -5 10 -8 L11 -16 C11 -20 15 -20 19 -17 L20 -14 L15 -13.5 C15 -6 14 1 9 3 L10 17 H7 L5 5 L4 17 H1 L1 5 H-7 L-7 17 H-10 L-10 5 L-13 17 H-16 L-13 3 C-16 1 -16 -2 -15 -4 Z", coat)
            + shape("M-8 -10 C-5 -16 1 -16 4 -10 V0 H-8 Z", rug) + line("M-8 0 H4 M-8 -5 H4", BRASS, 1.8))


def sole(color):
    return shape("M-1 -17 C7 -18 8 -8 6 -1 L5 4 H-4 C-5 -3 -9 -16 -1 -17 Z M-4 7 H5 C6 12 5 17 1 17 C-3 17 -4 12 -4 7 Z", color)


def letter(name, ink):
    """Draws a Persian letter as if written with a reed pen."""
    strokes = {
        "ye": "M34 -36 C26 -52 2 -48 6 -30 C10 -14 36 -16 36 2 C36 24 4 32 -14 28 C-40 22 -42 -6 -30 -24 L-38 -12 C-50 6 -48 34 -22 40 C-4 44 28 36 28 14 C28 -4 2 -2 -2 -18 C-6 -36 18 -40 26 -24 Z",
        "waw": "M-31 47 C4 40 38 18 37 -22 C35 -48 8 -52 -3 -28 C-14 -2 0 5 25 2 C14 24 -8 34 -32 42 Z M6 -9 C4 -18 10 -28 18 -22 C24 -17 25 -10 25 -8 Q14 -6 6 -9 Z",
        "dal": "M4 -42 L22 -26 C30 -10 34 4 26 18 C16 34 -8 42 -34 42 L-35 38 C-12 34 8 24 12 8 C14 -6 2 -16 -10 -26 Z",
    }
    return shape(strokes[name], ink, f'fill-rule="evenodd" stroke="{ink}" stroke-width="2"')


KNITTING = """
#####################
.#.#.#.#.#.#.#.#.#.#.
.....................
..o...o...o...o...o..
.ooo.ooo.ooo.ooo.ooo.
..o...o...o...o...o..
.....................
.#.#.#.#.#.#.#.#.#.#.
.....................
......#.......#......
..o...##.....##...o..
.ooo..###...###..ooo.
..o...####.####...o..
..####.###.###.####..
...####.##.##.####...
....####.#.#.####....
.....####...####.....
""".split()


def stitches(kind):
    return "".join(f"M{x * 7.9 - 82.95:.1f} {y * 7.2 - 123.4:.1f}l3.9 2.4 3.9 -2.4v5.8l-3.9 2.4 -3.9 -2.4z" for y, row in enumerate(KNITTING) for x, stitch in enumerate(row) if stitch == kind)


STAVES = "".join(f"M17 {y + i * 5} H183" for y in range(30, 260, 40) for i in range(5))
SETAR = (line("M0 24 V-50", "#b56a30", 5) + line("M-5 -44 H5 M-5 -37 H5", IVORY, 2) + shape("M0 10 C4 16 16 24 16 36 C16 46 8 51 0 51 C-8 51 -16 46 -16 36 C-16 24 -4 16 0 10 Z", "#e58a3c", 'stroke="#7a3f1c" stroke-width="2"')
         + line("M-1.2 -48 V44 M1.2 -48 V44", IVORY, 0.9) + line("M-5 44 H5", "#4a2410", 2.5))
RAIN = both_ways("".join(line(f"M{x} {y} l-3 8", "#d9f0ff", 2) for x, y in ((-42, -84), (-2, -84), (38, -84), (-78, -64), (78, -44), (-42, -44), (42, -44), (-78, -24), (78, -4))))
DUNES = both_ways("".join(shape(f"M-83 {y} C-50 {y - 18} -30 {y + 8} 5 {y - 4} S60 {y - 14} 83 {y} V0 H-83 Z", color) for y, color in ((-84, "#f2a95a"), (-46, "#e38b3c"), (-8, "#cc6c28"))))
MASK = (shape("M-21 -20 Q0 -10 21 -20 C25 4 15 22 0 25 C-15 22 -25 4 -21 -20 Z", IVORY) + shape("M0 -15 Q11 -15 21 -20 C25 4 15 22 0 25 Z", BRASS)
        + shape("M-15 -4 Q-9 -12 -3 -4 Q-9 -7 -15 -4 Z M15 -4 Q9 -12 3 -4 Q9 -7 15 -4 Z M-13 5 Q0 11 13 5 Q9 18 0 18 Q-9 18 -13 5 Z", "#241a3a"))
LENS = line("M-9 -15 L-27 9", "#4a3a22", 9) + line("M-13 -10 L-24 5", "#8a6a3a", 3) + at(6, -29, disc(20, "#cfe8ee", f'stroke="{BRASS_DARK}" stroke-width="5"') + line("M-9 8 C-13 -14 13 -14 9 8 M-4 10 C-8 -6 8 -6 4 10 M0 11 V2", "#7a4b2a", 2))
STEPS = at(-10, 9, sole("#4a3a22")) + f'<g transform="translate(10 -9) scale(-1 1)">{sole("#4a3a22")}</g>'
TWEED = "".join(f"M{x} 17 V263" for x in range(20, 184, 20)) + "".join(f"M17 {y} H183" for y in range(20, 264, 20))

BACKS |= {
    "music": ("#8f1f5c", line(STAVES, "#c9689a", 1) + strewn([note("#ffd873", "M-7 11 V-13 L9 -17 V7 M-7 -11 L9 -15 M-7 -9 L9 -13", (-10.5, 11), (5.5, 7)), note(IVORY, "M0 11 V-14 C2 -7 10 -8 7 2", (-3.5, 11))]), medallion("#3d0a28", both_ways(at(-15, 0, SETAR)))),
    "umbrellas": ("#5f8aa8", at(100, 140, RAIN) + strewn([umbrella("#ffd23f", "#fff6e3"), umbrella("#e23d4f", "#ffb3a8"), umbrella("#1f3f6e", "#9fd8f0")]), medallion("#1f3f6e", umbrella("#ffd23f", "#f08a2c", 2.3))),
    "caravan": ("#f9cf86", at(100, 140, DUNES) + strewn([at(-1, 0, camel("#5b2a12", rug), 0.88) for rug in ("#c7384a", "#12717a")]), medallion("#232a5c", pair(camel("#f2c27a", "#c7384a"), 1.3) + both_ways(at(32, -4, SPARK) + at(-25, -32, SPARK, 0.7)))),
    "harlequin": ("#241a3a", strewn([shape("M0 -30.75 L20.75 0 L0 30.75 L-20.75 0 Z", color) for color in ("#e8447a", "#2fb6a8")], (-62.25, -20.75, 20.75, 62.25), (-92.25, -30.75))
                  + strewn([disc(3, BRASS)], (-41.5, 0, 41.5), (-92.25, -30.75)) + strewn([disc(3, BRASS)], (-62.25, -20.75, 20.75, 62.25), (-61.5, 0)), medallion("#5a1a4a", pair(MASK, 1.05))),
    "ink": ("#f6ecd6", strewn([at(0, 0, letter(name, "#1c2748"), 0.34) for name in ("ye", "dal", "waw")]) + strewn([star(4, 2.8, 4, "#c7384a")], (-40, 0, 40), (-80, -40)), medallion("#1c2748", pair(letter("ye", BRASS), 0.6))),
    "footprints": ("#8f9160", line(TWEED, "#a5a778", 2) + strewn([at(0, 0, STEPS, 0.72, 20)]), medallion("#f4ecd4", both_ways(LENS))),
    "knitted": ("#e2cfae", at(100, 140, both_ways("".join(shape(stitches(kind), color) for kind, color in ((".", "#fffaf0"), ("#", "#c2303c"), ("o", "#1f6e4c"))))), ""),
}


def half(*parts):
    """Draws the parts in the upper half of the card, and upside down in the lower half."""
    return at(100, 140, both_ways("".join(parts)))


def mirrored(*parts):
    """Returns the parts and their mirror image."""
    return "".join(parts) + f'<g transform="scale(-1 1)">{"".join(parts)}</g>'


THRONE = (shape("M-54 -7 H54 V0 H-54 Z", "#2fa39a") + shape("M-46 -14 H46 V-7 H-46 Z", "#6ff0d9") + mirrored(line("M33 -18 V-24", BRASS, 10), line("M41 -40 V-58", BRASS, 8), line("M33 -62 H46", "#ffe7a8", 9), line("M31 -42 V-94", BRASS, 9), at(31, -99, disc(8, "#ffe7a8")))
          + shape("M-31 -38 V-86 Q-16 -88 -14 -102 Q-6 -104 0 -115 Q6 -104 14 -102 Q16 -88 31 -86 V-38 Z", BRASS) + shape("M-22 -42 V-77 Q-8 -80 0 -94 Q8 -80 22 -77 V-42 Z", "#d3265a")
          + dots(2.6, "#ffe7b0", (0, -80), (-11, -68), (11, -68), (0, -59)) + at(0, -101, disc(4.5, "#6ff0d9")) + shape("M-38 -44 Q0 -58 38 -44 V-34 H-38 Z", "#ff6f91") + shape("M-44 -36 H44 V-23 H-44 Z", BRASS) + "".join(at(x, -29.5, disc(3.4, "#6ff0d9")) for x in (-28, 0, 28)))
SCEPTRE = (line("M-67 -78 V88", BRASS, 6) + line("M-68 -76 V86", "#ffe7a8", 1.6) + at(-67, 94, disc(7, "#d3265a", f'stroke="{BRASS}" stroke-width="3"')) + line("M-75 -72 H-59 M-73 0 H-61 M-73 8 H-61", "#ffe7a8", 5)
           + at(-67, -90, disc(12.5, "#6ff0d9", f'stroke="{BRASS}" stroke-width="3.5"') + line("M-12 0 Q0 6 12 0", BRASS, 3) + at(0, -17, CROWN, 0.42)))
BROOM = (line("M0 -112 V8", "#6b3416", 10) + line("M-1.5 -110 V6", "#d9985a", 3.5) + shape("M-12 8 Q0 -2 12 8 C16 30 26 60 31 92 Q16 102 0 98 Q-16 102 -31 92 C-26 60 -16 30 -12 8 Z", "#ffc93c", 'stroke="#a8680c" stroke-width="2.5"')
         + line("M0 34 V94 M-7 34 L-14 94 M7 34 L14 94 M-12 40 L-23 88 M12 40 L23 88", "#c98a12", 2.4) + line("M-13 16 Q0 22 13 16 M-16 27 Q0 34 16 27", "#d3263f", 6))
SWEPT = [at(0, 0, shape("M-9 -13 H9 V13 H-9 Z", "#fffaf0", 'stroke="#0b4a44" stroke-width="1.5" stroke-linejoin="round"') + at(0, 0, suit(name, color), 0.62), 1, turn) for name, color, turn in (("hearts", "#c7384a", 20), ("spades", "#20282c", -28), ("diamonds", "#c7384a", 40), ("clubs", "#20282c", -10))]
SACK = (at(-17, -88, parcel("#1f9a64", "#ffe07a"), 1.25, -12) + line("M22 -74 V-101 Q22 -113 33 -113 Q43 -112 42 -101", IVORY, 8) + line("M22 -78 L23 -77 M22 -90 L23 -89 M22 -102 L23 -101 M33 -113 L34 -112 M42 -102 L42 -101", "#e23d4f", 7)
        + at(8, -90, disc(13, "#d9a05a") + mirrored(at(10, -10, disc(5, "#d9a05a")), dots(1.8, "#2b1c16", (5, -2)))+ disc(2.2, "#2b1c16", 'cy="3"'))
        + shape("M-36 -68 C-66 -44 -66 -14 -48 -5 Q0 4 48 -5 C66 -14 66 -44 36 -68 Z", "#d3263f", 'stroke="#8c1226" stroke-width="2"') + shape("M36 -68 C66 -44 66 -14 48 -5 Q30 0 12 0 C40 -14 40 -48 24 -68 Z", "#a81a30")
        + line("M-33 -72 H33", IVORY, 15) + line("M-26 -56 Q-36 -46 -38 -34", "#ff8a94", 4) + at(-4, -32, star(17, 7.6, 5, "#ffd34d")))

BACKS |= {
    "season": ("#2e1a52", half(THRONE, SCEPTRE), ""),
    "sweep": ("#1a8577", half(*(at(x, y, SWEPT[i]) for i, (x, y) in enumerate(((-60, -98), (-6, -74), (-62, -46), (-7, -18))))) + half(at(-36, 6, BROOM, 1, 7)), ""),
    "carnival": ("#2456b0", half(dots(3, "#fff", (-70, -100), (-50, -112), (-66, -66), (66, -108), (72, -78), (56, -58), (-74, -38), (74, -44), (0, -117)), shape("M-83 -14 Q-40 -24 0 -14 T83 -14 V0 H-83 Z", "#fff"), at(0, -6, SACK, 0.96)), ""),
}


def corners(count, radius, stretch, turn=0.0):
    """Returns the corners of a polygon whose height is `stretch` times its width."""
    return [(radius * sin((i + turn) * 2 * pi / count), -radius * stretch * cos((i + turn) * 2 * pi / count)) for i in range(count)]


def polygons(color, *polygons):
    return shape("".join("M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in polygon) + "Z" for polygon in polygons), color)


def rays(count, color):
    """Draws rays from the middle of the card to its frame. Each is a separate path, because Qt is slow with a path that touches itself."""
    def end(turn):
        x, y = sin(turn * 2 * pi / count), -cos(turn * 2 * pi / count)
        length = 1 / max(abs(x) / 83, abs(y) / 123)
        return x * length, y * length
    return at(100, 140, "".join(polygons(color, [(0, 0), end(i), end(i + 0.5)]) for i in range(count)))


def brilliant(radius, stretch):
    """Draws a cut diamond from above. The colours repeat after three of the twelve facets, so it looks the same upside down."""
    table, middle, girdle = corners(12, radius * 0.5, stretch), corners(12, radius * 0.74, stretch, 0.5), corners(24, radius, stretch)
    facets = ""
    for i, (inner, crown, left, right) in enumerate((("#bfeefc", "#8fdcf7", "#2f6fc0", "#7cc8f0"), ("#5fb6e8", "#ffffff", "#7cc8f0", "#d3f5ff"), ("#e9fbff", "#3d8fd6", "#d3f5ff", "#2f6fc0"))):
        places = range(i, 12, 3)
        facets += (polygons(inner, *([table[j], middle[j], table[(j + 1) % 12]] for j in places)) + polygons(crown, *([table[j], middle[j], girdle[2 * j], middle[j - 1]] for j in places))
                   + polygons(left, *([middle[j], girdle[2 * j], girdle[2 * j + 1]] for j in places)) + polygons(right, *([middle[j], girdle[2 * j + 1], girdle[(2 * j + 2) % 24]] for j in places)))
    return facets + polygons("#e3f9ff", table) + both_ways(polygons("#ffffff", [table[10], table[11], table[0], table[1], (0, 0)]))


def stone(color, light, radius):
    return disc(radius, color, 'stroke="#ffe7a8" stroke-width="1.6"') + disc(round(radius * 0.3, 1), light, f'cx="{-radius * 0.3:.1f}" cy="{-radius * 0.3:.1f}"')


def constellation(*places):
    return line("M" + "L".join(f"{x} {y}" for x, y in places), "#5a68c4", 1.4) + "".join(at(x, y, star(5.5, 2.2, 4, IVORY)) for x, y in places)


def full_rose(color, dark, light):
    return (disc(13, color, f'stroke="{dark}" stroke-width="1.2"') + line("M-11 -4 Q-4 -13 7 -9 M10 -5 Q14 4 6 10 M-11 3 Q-6 12 3 12", light, 2.2)
            + line("M-6 0 Q-5 -7 2 -6 Q8 -3 5 3 Q0 7 -3 2 Q-2 -2 2 -1", dark, 2))


SETTING = (f'<ellipse rx="70" ry="83" fill="#0b1f4c" stroke="{BRASS}" stroke-width="3"/>'
           + "".join(at(round(x, 1), round(y, 1), disc(6.2, BRASS) + star(5, 4.6, 8, "#5fb6e8") + disc(2.9, "#f4fdff")) for x, y in corners(28, 62, 1.2)))
CLOUD = shape("M-24 12 C-34 12 -34 0 -24 0 C-24 -9 -12 -12 -7 -5 C-2 -14 14 -12 14 -1 C25 -3 27 12 16 12 Z", "#c3ccff")
MOON = (disc(50, "#2b3373") + disc(42, "#3f4a92") + disc(34, "#fff1c9") + both_ways(dots(6, "#ecd79c", (-10, -14)) + dots(4, "#ecd79c", (9, -20), (-22, 2)) + dots(2.5, "#ecd79c", (3, -8), (20, -9)))
        + both_ways(at(20, 25, CLOUD, 0.9) + at(0, 58, SPARK)))
SKY = (constellation((-73, -74), (-62, -86), (-50, -94), (-38, -100), (-32, -114), (-8, -108), (-12, -92), (-38, -100)) + constellation((22, -90), (32, -106), (46, -96), (60, -110), (72, -92)) + at(-70, -106, SPARK, 0.9) + at(66, -60, SPARK, 1.1)
       + at(-66, -30, SPARK, 0.8) + dots(1.5, "#8fa0ff", (-54, -112), (-24, -84), (8, -112), (44, -78), (74, -76), (-52, -72), (-74, -52), (56, -72), (-76, -16), (72, -30), (62, -14), (-60, -54)))
LEAF = shape("M0 0 Q10 -9 22 -2 Q12 8 0 0 Z", "#2a8f5c") + line("M3 0 Q11 -3 17 -2", "#7fd0a0", 1.2)
BUD = line("M0 0 Q4 14 -4 26", "#2a8f5c", 2) + shape("M0 2 C-8 0 -8 -10 0 -14 C8 -10 8 0 0 2 Z", "#ff7fa0") + shape("M0 3 C-6 2 -7 -3 -6 -6 Q0 -2 6 -6 C7 -3 6 2 0 3 Z", "#2a8f5c")
BOUQUET = (mirrored(at(52, -98, BUD, 1, 20), *(at(x, y, LEAF, size, turn) for x, y, size, turn in ((34, -74, 1.4, 12), (36, -90, 1.2, -14), (20, -104, 1, -50), (14, -68, 1.3, 20))))
           + "".join(at(x, y, full_rose(*colors), size) for places, colors, size in ((((-16, -102), (16, -102)), ("#ff9db4", "#c93a62", "#ffe3ea"), 1), (((-29, -80), (29, -80)), ("#e8304f", "#8f0f2a", "#ff8fa0"), 1.1), (((0, -83),), ("#fffaf0", "#d98a5a", "#ffffff"), 1.2))
                     for x, y in places))
VASE = (mirrored(line("M14 -56 C38 -66 46 -40 30 -34", "#0b4f8a", 4)) + shape("M-11 -66 H11 C11 -56 15 -53 23 -48 C38 -38 35 -22 16 -14 H-16 C-35 -22 -38 -38 -23 -48 C-15 -53 -11 -56 -11 -66 Z", "#12b3b8", 'stroke="#0b4f8a" stroke-width="2"')
        + line("M-19 -43 C-27 -38 -27 -28 -18 -22", "#a9f5ee", 3.5) + line("M-13 -66 H13 M-17 -13 H17", BRASS, 5) + line("M-12 -55 H12", IVORY) + at(0, -33, petals(6, 12, 5, IVORY) + disc(3.5, BRASS)) + mirrored(at(20, -33, petals(4, 5, 2.6, IVORY))))
SHELF = shape("M-83 -9 H83 V9 H-83 Z", "#0b4f8a") + "".join(at(x, 0, star(7.5, 5.7, 8, "#12b3b8") + disc(2.4, IVORY)) for x in range(-72, 73, 18)) + line("M-83 -9 H83 M-83 9 H83", BRASS, 2.5)
TASSEL = line("M0 0 V5", BRASS, 3) + shape("M-4.5 5 H4.5 L6.5 18 H-6.5 Z", BRASS, 'stroke="#a86f1c" stroke-width="1"') + line("M-2 9 L-3 17 M2 9 L3 17", "#a86f1c", 1)
CUSHION = (mirrored(at(60, -15, TASSEL, 0.9, -72), at(60, -45, TASSEL, 0.9, -108))
           + shape("M-62 -47 C-48 -47 -40 -55 0 -55 C40 -55 48 -47 62 -47 C56 -37 56 -23 62 -13 C46 -13 40 -8 0 -8 C-40 -8 -46 -13 -62 -13 C-56 -23 -56 -37 -62 -47 Z", "#c2244a", f'stroke="{BRASS}" stroke-width="3" stroke-linejoin="round"')
           + shape("M-60 -14 C-46 -14 -40 -9.5 0 -9.5 C40 -9.5 46 -14 60 -14 Q58 -17 57.5 -20 Q0 -14 -57.5 -20 Q-58 -17 -60 -14 Z", "#8f1436")
           + mirrored(line("M44 -24 C34 -24 34 -36 44 -38 C52 -39 53 -29 46 -29", "#ffd577", 2.2), line("M22 -24 Q30 -26 34 -32 M4 -22 Q14 -22 20 -27", "#8f1436")))
LILY = shape("M0 6 C-2 0 -9 -1 -9 -8 C-9 -12 -4 -13 -3 -9 C-4 -15 -2 -18 0 -22 C2 -18 4 -15 3 -9 C4 -13 9 -12 9 -8 C9 -1 2 0 0 6 Z", "#ffd577", 'stroke="#a86f1c" stroke-width="1.2"')
JEWELLED_CROWN = (shape("M-34 -56 C-48 -88 -22 -103 0 -103 C22 -103 48 -88 34 -56 Z", "#6a1030")
                  + "".join(line("M-35 -58 C-48 -86 -24 -102 0 -102 C24 -102 48 -86 35 -58 M0 -60 V-102", color, width) for color, width in (("#a86f1c", 8.5), ("#ffd577", 5.5)))
                  + mirrored(dots(2, IVORY, (39, -72), (37, -81), (31, -89.5), (22, -96), (11, -100))) + "".join(at(x, y, LILY, size) for x, y, size in ((-35, -61, 0.85), (35, -61, 0.85), (-18, -58, 0.95), (18, -58, 0.95), (0, -56, 1.15)))
                  + at(0, -108, stone("#d3265a", "#ffc0d0", 6.5)) + shape("M-42 -62 Q0 -46 42 -62 L40 -46 Q0 -31 -40 -46 Z", BRASS, 'stroke="#a86f1c" stroke-width="1.5"') + line("M-40 -59 Q0 -43 40 -59 M-38.5 -48 Q0 -33.5 38.5 -48", "#ffe7a8", 1.8)
                  + at(0, -46, stone("#1f9a64", "#c9ffe6", 5.5)) + mirrored(at(15, -48, stone("#d3265a", "#ffc0d0", 4)), at(29, -51.5, stone("#2f7fd6", "#cfe8ff", 4)), dots(1.7, IVORY, (22.5, -49.5), (7.8, -46.6), (35.5, -54))))
RIBBON = shape("M-83 -5 H83 V5 H-83 Z", BRASS) + "".join(at(x, 0, stone("#d3265a" if x % 36 else "#1f9a64", "#ffffff", 3.4)) for x in range(-72, 73, 18))

def around(count, radius, stretch, emblem, size, turn=0.0):
    """Repeats an emblem on an ellipse, pointing outwards."""
    return "".join(at(round(x, 1), round(y, 1), emblem, size, round(atan2(x, -y) * 180 / pi)) for x, y in corners(count, radius, stretch, turn))


def gemstone(radius, stretch, tints, table):
    """Draws a gem with eight facets, in a golden setting with pearls."""
    rim, middle = corners(8, radius, stretch, 0.5), corners(8, radius * 0.55, stretch, 0.5)
    return (f'<ellipse rx="{radius + 9}" ry="{radius * stretch + 9:g}" fill="{BRASS}" stroke="{BRASS_DARK}" stroke-width="2"/>' + "".join(at(round(x, 1), round(y, 1), disc(2.4, IVORY)) for x, y in corners(20, radius + 4.5, (radius * stretch + 4.5) / (radius + 4.5)))
            + "".join(polygons(tints[i % 4], [rim[i], rim[(i + 1) % 8], middle[(i + 1) % 8], middle[i]]) for i in range(8)) + polygons(table, middle))


PLUME = (shape("M0 -25 C20 -22 21 4 0 44 C-21 4 -20 -22 0 -25 Z", "#14847f", 'stroke="#062c38" stroke-width="1.6"') + shape("M-11 -4 L0 13 L11 -4 L10 1 L0 17 L-10 1 Z M-9 6 L0 22 L9 6 L8 11 L0 27 L-8 11 Z", "#3fd0b4") + line("M0 -4 V40", BRASS, 1.8)
         + at(0, -9, disc(11.5, BRASS) + disc(9, "#12a08f") + disc(6.2, "#1b2a8a") + disc(2.4, "#8fe8ff", 'cy="-2"')))
TONGUE = (shape("M0 30 C-20 26 -22 6 -13 -6 Q-11 2 -7 3 C-10 -14 2 -20 -2 -38 C14 -28 14 -12 10 -2 Q14 -4 14 -12 C24 4 20 26 0 30 Z", "#d9321e", 'stroke="#5a0f0a" stroke-width="1.6"')
          + shape("M0 30 C-14 26 -16 12 -9 2 Q-7 9 -3 9 C-5 -4 4 -10 2 -22 C11 -12 9 -2 7 6 Q11 4 12 -1 C17 12 14 26 0 30 Z", "#ff8f24") + shape("M0 28 C-9 24 -8 14 -1 8 Q1 2 2 -4 C9 6 12 20 0 28 Z", "#ffe27a"))

BACKS |= {
    "peacock": ("#082c3a", at(100, 140, around(20, 60, 1.6, PLUME, 0.84) + around(16, 45, 1.55, PLUME, 0.82, 0.5) + around(12, 30, 1.5, PLUME, 0.78) + gemstone(14, 1.3, ("#3f6fe0", "#8fb8ff", "#2a49b8", "#5f8cf0"), "#b8d4ff")), ""),
    "flame": ("#3a0a0c", rays(32, "#5e1412") + half(dots(2, "#ffb84a", (-70, -104), (-52, -114), (58, -112), (73, -92), (-76, -72), (76, -56), (-30, -116), (24, -116))) + at(100, 140, around(16, 47, 1.5, TONGUE, 0.92) + around(12, 35, 1.4, TONGUE, 0.9, 0.5) + gemstone(24, 1.3, ("#e0203f", "#ff7a8a", "#a30f2c", "#f0445c"), "#ffb0ba")), ""),
    "night": ("#11163a", half(SKY), medallion("#1d2459", MOON)),
    "turquoise": ("#bdeee6", half(mirrored(*(at(x, y, petals(4, 7, 3.4, "#e9fffa") + disc(1.6, BRASS)) for x, y in ((72, -106), (72, -62), (54, -44), (72, -26), (36, -112)))), BOUQUET, VASE) + at(100, 140, SHELF), ""),
    "diamond": ("#123070", rays(32, "#1f55a8"), half(mirrored(at(66, -102, star(15, 4, 4, "#e9fbff")))) + at(100, 140, SETTING + brilliant(52, 1.22))),
    "royal": ("#1c0f2e", rays(40, "#2c1846") + half(disc(46, "#4a2568", 'cy="-72"'), mirrored(at(66, -104, SPARK, 1.3), at(70, -72, SPARK, 0.8), at(52, -92, SPARK, 0.6)), CUSHION, JEWELLED_CROWN) + at(100, 140, RIBBON), ""),
}


def card(field, pattern, middle):
    frame = '<rect x="{0}" y="{0}" width="{1}" height="{2}" rx="{3}" {4}/>'
    # Leaves a margin of 1 %, as `card_face` in make-cards.py does.
    return ('<g transform="translate(2 2.8) scale(.98)">' + frame.format(1, 198, 278, 16, f'fill="{IVORY}" stroke="#cdbb93" stroke-width="2"')
            + frame.format(11, 178, 258, 9, f'fill="{field}" stroke="{BRASS_DARK}" stroke-width="2"')
            + pattern + frame.format(15.5, 169, 249, 6, f'fill="none" stroke="{BRASS}" stroke-width="3"') + middle + "</g>")


if __name__ == "__main__":
    for name, parts in BACKS.items():
        svg = f'<svg xmlns="http://www.w3.org/2000/svg" width="200" height="280" viewBox="0 0 200 280">{card(*parts)}</svg>\n'
        Path(__file__).with_name(f"card-back-{name}.svg").write_text(svg.replace("><", ">\n<"))
