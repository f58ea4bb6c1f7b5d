#!/usr/bin/env python3
"""Draws the emblems of the three games, composed of parts of the cards, and the light effects of the table."""
import math
import re
from pathlib import Path

HERE = Path(__file__).parent
BRASS = ('<linearGradient id="brass" x1="0" y1="0" x2=".5" y2="1"><stop offset="0" stop-color="#ffe09a"/>'
         '<stop offset=".5" stop-color="#e9b44c"/><stop offset="1" stop-color="#a86f1c"/></linearGradient>')


def save(name, width, height, body):
    (HERE / f"{name}.svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}">\n{body}\n</svg>\n')


def polar(radius, turn, y=256):
    return f"{256 + radius * math.sin(turn * math.tau):.1f},{y - radius * math.cos(turn * math.tau):.1f}"


def star(points, outer, inner, y=254):
    return "M" + "L".join(polar(inner if i % 2 else outer, i / points / 2, y) for i in range(2 * points)) + "Z"


def piece(name, x, y, scale):
    drawing = re.sub(r"</?svg[^>]*>", "", (HERE.parent / "Cards" / f"{name}.svg").read_text()).strip()
    return f'<g transform="translate({x} {y}) scale({scale})">{drawing}</g>'


def card(angle, *pieces):
    return (f'<g transform="rotate({angle} 256 480)"><rect x="153" y="108" width="206" height="288" rx="20" fill="#fffaf0" '
            f'stroke="#0b2a2b" stroke-width="6"/>{"".join(pieces)}</g>')


def emblem(name, points, depth, ground, left, right, *front):
    save(name, 512, 512, "\n".join([
        f"<defs>{BRASS}</defs>",
        f'<path fill="#6d430f" d="{star(points, 248, 248 * depth, 262)}"/>',
        f'<path fill="url(#brass)" d="{star(points, 248, 248 * depth)}"/>',
        f'<path fill="{ground}" d="{star(points, 220, 220 * depth)}"/>',
        f'<path fill="none" stroke="#e9b44c" stroke-width="3" d="{star(points, 200, 200 * depth)}"/>',
        card(-22, piece(left, 166, 122, 0.62)), card(22, piece(right, 284, 122, 0.62)), card(0, *front)]))


def light(*stops):
    return ('<defs><radialGradient id="light" gradientUnits="userSpaceOnUse" cx="256" cy="256" r="256">'
            + "".join(f'<stop offset="{at}" stop-color="#ffd98a" stop-opacity="{opacity}"/>' for at, opacity in stops)
            + "</radialGradient></defs>")


emblem("logo", 8, 0.765, "#0f3d3f", "suit-spades", "suit-hearts", piece("picture-0", 157, 116, 0.9))
emblem("logo-ridad", 12, 0.84, "#85202f", "suit-clubs", "suit-spades",
       piece("number-19", 168, 126, 0.9), piece("suit-diamonds", 186, 222, 1.55))
emblem("logo-cassino", 16, 0.9, "#1f558a", "number-22", "suit-diamonds",
       piece("number-1", 168, 126, 0.9), piece("suit-spades", 186, 222, 1.5))

save("glow", 512, 512, light((0, 1), (0.35, 0.8), (0.7, 0.25), (1, 0)) + '<circle cx="256" cy="256" r="256" fill="url(#light)"/>')
rays = "".join(f"M256,256L{polar(256, i / 16)}L{polar(256, (i + 0.5) / 16)}Z" for i in range(16))
save("rays", 512, 512, light((0, 0.9), (0.45, 0.6), (1, 0)) + f'<path fill="url(#light)" d="{rays}"/>')
save("crown", 130, 96, f'<defs>{BRASS}</defs>'
     '<path fill="url(#brass)" stroke="#6d430f" stroke-width="3" stroke-linejoin="round" d="M22,80L10,28L42,52L65,14L88,52L120,28L108,80Z"/>'
     '<rect x="19" y="76" width="92" height="16" rx="7" fill="#e9b44c" stroke="#6d430f" stroke-width="3"/>'
     '<path fill="#c7384a" stroke="#fff6e3" stroke-width="2" d="M65,46L75,59L65,72L55,59Z"/>'
     + "".join(f'<circle cx="{x}" cy="{y}" r="8" fill="#fff6e3" stroke="#6d430f" stroke-width="2.5"/>' for x, y in [(10, 26), (65, 11), (120, 26)]))
