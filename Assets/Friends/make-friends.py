#!/usr/bin/env python3
"""Draws the images for the windows about friends, and saves them beside this script. Each has two players, and a symbol for the topic."""
from pathlib import Path

IVORY, NIGHT, HAIR = "#fff6e3", "#0b2a2b", "#3b2418"
BRASS, JADE = ("#ffd98a", "#e0a13a", "#a86f1c"), ("#5fd39d", "#2f9968", "#1f6e4c")
RUBY, SAPPHIRE = ("#e85a6b", "#b52f41", "#85202f"), ("#6cb6f0", "#3480c4", "#1f558a")
PAINTS = {"brass": BRASS, "jade": JADE, "ruby": RUBY, "sapphire": SAPPHIRE}


def paint(name):
    return f'fill="url(#{name})" stroke="{PAINTS[name][2]}" stroke-width="2" stroke-linejoin="round"'


def player(x, y, size, coat, skin, hair_behind=""):
    return f'''<g transform="translate({x},{y}) scale({size})">{hair_behind}
<path {paint(coat)} d="M-29,52Q-29,20 0,20Q29,20 29,52Q0,60 -29,52Z"/><path fill="{IVORY}" d="M-9,21L0,34L9,21Z"/>
<circle r="19" cy="3" fill="{skin}"/><path fill="{HAIR}" d="M-20,4Q-22,-19 0,-19Q22,-19 20,4Q15,-2 11,-9Q-4,-2 -15,-5Z"/>
<g fill="{HAIR}"><circle cx="-7" cy="4" r="2.1"/><circle cx="7" cy="4" r="2.1"/></g>
<path fill="none" stroke="#85202f" stroke-width="2" stroke-linecap="round" d="M-5.5,12Q0,16.5 5.5,12"/></g>'''


def card(x, y, angle, suit):
    return (f'<g transform="translate({x},{y}) rotate({angle})"><rect x="-14" y="-20" width="28" height="40" rx="4" '
            f'fill="{IVORY}" stroke="#c9b78f" stroke-width="1.4"/>{suit}</g>')


def mark(colour, lines):
    return (f'<g transform="translate(80,94)"><circle r="22" fill="{IVORY}"/><circle r="19" {paint(colour)}/>'
            f'<g fill="none" stroke="{IVORY}" stroke-width="4.6" stroke-linecap="round" stroke-linejoin="round">{lines}</g></g>')


HEART = '<path fill="#c7384a" d="M0,9Q-9,1 -9,-4A4.7,4.7 0 0 1 0,-5A4.7,4.7 0 0 1 9,-4Q9,1 0,9Z"/>'
SPADE = f'<path fill="{NIGHT}" d="M0,-10Q9,-2 9,2A4.5,4.5 0 0 1 1,4L3,10H-3L-1,4A4.5,4.5 0 0 1 -9,2Q-9,-2 0,-10Z"/>'
MARKS = {
    "": "",
    "-add": mark("jade", '<path d="M0,-9V9M-9,0H9"/>'),
    "-remove": mark("ruby", '<path d="M-9,0H9"/>'),
    "-block": mark("ruby", '<g stroke-width="3.8"><circle r="10.5"/><path d="M-7,-7L7,7"/></g>'),
    "-declined": mark("ruby", '<path d="M-7,-7L7,7M7,-7L-7,7"/>'),
    "-busy": mark("sapphire", '<path d="M-1,-10V1L7,6"/>'),
    "-play": card(69, 94, -14, SPADE) + card(91, 94, 14, HEART),
}
DEFINITIONS = "".join(
    f'<linearGradient id="{name}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{light}"/>'
    f'<stop offset="1" stop-color="{dark}"/></linearGradient>' for name, (light, dark, _) in PAINTS.items()
) + (f'<radialGradient id="glow" gradientUnits="userSpaceOnUse" cx="80" cy="58" r="58">'
     f'<stop offset="0" stop-color="{IVORY}" stop-opacity="0.3"/>'
     f'<stop offset="1" stop-color="{IVORY}" stop-opacity="0"/></radialGradient>')
LONG_HAIR = f'<path fill="{HAIR}" d="M-20,-2Q-29,24 -20,30H20Q29,24 20,-2Z"/>'
PAIR = ('<circle cx="80" cy="58" r="58" fill="url(#glow)"/>'
        + player(108, 36, 1.1, "sapphire", "#d9a06f") + player(52, 36, 1.1, "brass", "#f5c9a0", LONG_HAIR))

for name, sign in MARKS.items():
    Path(__file__).with_name(f"friends{name}.svg").write_text(
        '<svg xmlns="http://www.w3.org/2000/svg" width="160" height="120" viewBox="0 0 160 120">\n'
        f"<defs>{DEFINITIONS}</defs>\n{PAIR}\n{sign}\n</svg>\n")
