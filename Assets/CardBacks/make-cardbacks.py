#!/usr/bin/env python3
"""Draws the card backs: python3 Assets/make-cardbacks.py

A field of tiles under a medallion. They look the same upside down, as backs must.
"""
from math import cos, pi, sin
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
    """`big` in the middle of every tile, `small` where four of them meet."""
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
    """The eight-pointed star of Persian tiles."""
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

BACKS = {  # the field, its tiles, the medallion
    "stars": ("#0f3d40", tiles(khatam("#1f7d78", IVORY), star(7, 3, 4, BRASS)),
              medallion("#0b2a2b", star(42, 32, 8, "#1f7d78", f'stroke="{BRASS}" stroke-width="3"') + star(30, 23, 8, IVORY) + star(20, 15, 8, "#c7384a") + f'<circle r="7" fill="{BRASS}"/>')),
    "roses": ("#85202f", tiles(rose("#d9566a", IVORY), star(7, 3, 4, BRASS)),
              medallion("#5e1220", petals(8, 42, 17, "#c7384a", f'stroke="{BRASS}" stroke-width="1.5"') + petals(8, 28, 11, "#f3a0a6") + petals(8, 16, 6, IVORY) + f'<circle r="6" fill="{BRASS}"/>')),
    "waves": ("#17707f", tiles(RIPPLES, star(9, 4, 4, IVORY)), medallion("#12494a", both_ways(FISH))),
    "christmas": ("#14513a", tiles(star(15, 6, 6, "#2c8a5f") + '<circle r="3.5" fill="#c7384a"/>', f'<circle r="3" fill="{IVORY}"/>'), medallion("#a3202f", SNOWFLAKE)),
    "yalda": ("#3b0d1f", tiles('<circle r="15" fill="#1f6e4c"/><circle r="12.5" fill="#fff0d8"/><circle r="11" fill="#d92f45"/>'
                               + "".join(f'<ellipse cy="-6.5" rx="1.1" ry="2" fill="#2b1016" transform="rotate({i * 60})"/>' for i in range(6)), star(7, 3, 4, BRASS)),
              medallion("#240713", both_ways(POMEGRANATE))),
    "nowruz": ("#9bd3a5", tiles(petals(5, 15, 7, "#fffaf0") + petals(5, 8, 3, "#f3a0b4") + f'<circle r="3" fill="{BRASS}"/>', petals(4, 9, 4, "#3f9a6a")),
               medallion("#f7fbe9", both_ways(TULIP))),
}


def card(field, pattern, middle):
    frame = '<rect x="{0}" y="{0}" width="{1}" height="{2}" rx="{3}" {4}/>'
    return (frame.format(1, 198, 278, 16, f'fill="{IVORY}" stroke="#cdbb93" stroke-width="2"')
            + frame.format(11, 178, 258, 9, f'fill="{field}" stroke="{BRASS_DARK}" stroke-width="2"')
            + pattern + frame.format(15.5, 169, 249, 6, f'fill="none" stroke="{BRASS}" stroke-width="3"') + middle)


if __name__ == "__main__":
    for name, parts in BACKS.items():
        svg = f'<svg xmlns="http://www.w3.org/2000/svg" width="200" height="280" viewBox="0 0 200 280">{card(*parts)}</svg>\n'
        Path(__file__).with_name(f"card-back-{name}.svg").write_text(svg.replace("><", ">\n<"))
