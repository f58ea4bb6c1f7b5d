#!/usr/bin/env python3
"""Draws the loot box, the envelope, and the icons of daily rewards and challenges: python3 Assets/Dailies/make-dailies.py

The box has three layers of 560 × 440, which fit on top of each other. An icon is 128 × 128.
"""
from math import cos, pi, sin
from pathlib import Path

GRADIENTS = {
    "gold": ("#ffefbd", "#efbb50", "#b3741d"),
    "lapis": ("#4f9ff0", "#2a62b8", "#16336e"),
    "ruby": ("#f2707a", "#c7384a", "#7a1b2a"),
    "jade": ("#86e7bb", "#3fae7c", "#1a6345"),
    "paper": ("#fffaf0", "#f7e6c0", "#dfc28c"),
}


def save(name, width, height, inside):
    used = "".join(f'<linearGradient id="{key}" x1="0" y1="0" x2="0.45" y2="1">' +
                   "".join(f'<stop offset="{i / 2}" stop-color="{color}"/>' for i, color in enumerate(colors)) + "</linearGradient>"
                   for key, colors in GRADIENTS.items() if f"#{key})" in inside)
    (Path(__file__).parent / f"{name}.svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}">{used}{inside}</svg>\n')


def at(x, y, inside, scale=1, turn=0):
    return f'<g transform="translate({x:.1f} {y:.1f}) rotate({turn}) scale({scale})">{inside}</g>'


def star(points, outer, inner, fill):
    corners = [((inner if i % 2 else outer), pi * i / points) for i in range(2 * points)]
    return f'<path fill="{fill}" d="M' + "L".join(f"{r * sin(a):.1f},{-r * cos(a):.1f}" for r, a in corners) + 'Z"/>'


def tile(size):
    return star(8, size, size * 0.76, "url(#gold)") + star(8, size * 0.8, size * 0.6, "#37c7c0") + star(8, size * 0.42, size * 0.24, "#fff6e3")


def band(x, y, width, height):
    return f'<rect x="{x}" y="{y}" width="{width}" height="{height}" rx="8" fill="url(#gold)" stroke="#7c4d12" stroke-width="3"/>'


def rivets(xs, ys):
    return "".join(f'<circle cx="{x}" cy="{y}" r="5" fill="#7c4d12"/><circle cx="{x - 1}" cy="{y - 1}" r="3" fill="#fff0c4"/>' for x in xs for y in ys)


BODY = ('<ellipse cx="280" cy="412" rx="250" ry="24" fill="#031011" fill-opacity="0.4"/>'
        '<rect x="70" y="212" width="420" height="14" fill="#fff3c4"/><rect x="62" y="222" width="436" height="180" rx="14" fill="url(#lapis)"/>'
        '<rect x="62" y="240" width="436" height="22" fill="#000" fill-opacity="0.2"/>' + at(178, 322, tile(44)) + at(382, 322, tile(44))
        + band(78, 222, 42, 180) + band(440, 222, 42, 180) + rivets((99, 461), (280, 316, 352)) + band(48, 216, 464, 32) + band(48, 382, 464, 32)
        + '<path d="M234,226H326V300Q326,338 280,358Q234,338 234,300Z" fill="url(#gold)" stroke="#7c4d12" stroke-width="4"/>'
        '<circle cx="280" cy="282" r="15" fill="#3a2405"/><path d="M280,282L292,324H268Z" fill="#3a2405"/>')
LID = ('<path d="M62,200V150Q62,40 180,40H380Q498,40 498,150V200Z" fill="url(#lapis)"/>'
       '<path d="M150,66Q166,58 190,58H370Q394,58 410,66Q280,92 150,66Z" fill="#fff" fill-opacity="0.28"/>'
       + "".join(at(x, 0, f'<g transform="scale({side} 1)"><path d="M-202,200V146Q-202,56 -128,36H-84Q-160,62 -160,150V200Z" fill="url(#gold)" '
                    'stroke="#7c4d12" stroke-width="3"/></g>') for x, side in ((280, 1), (280, -1)))
       + rivets((99, 461), (158,)) + at(280, 118, tile(62)) + at(178, 136, tile(26)) + at(382, 136, tile(26)) + band(48, 186, 464, 32)
       + '<rect x="254" y="186" width="52" height="58" rx="14" fill="url(#gold)" stroke="#7c4d12" stroke-width="3"/><circle cx="280" cy="216" r="14" fill="url(#ruby)"/>')
INSIDE = ('<linearGradient id="beam" x1="0" y1="1" x2="0" y2="0"><stop offset="0" stop-color="#fff3c4" stop-opacity="0.9"/>'
          '<stop offset="1" stop-color="#ffd98a" stop-opacity="0"/></linearGradient>'
          '<path d="M52,222L96,170H464L508,222Z" fill="url(#gold)" stroke="#7c4d12" stroke-width="3"/><path d="M82,220L110,182H450L478,220Z" fill="#fff3c4"/>'
          '<path d="M82,220L0,0H560L478,220Z" fill="url(#beam)"/>')
save("box-body", 560, 440, BODY)
save("box-lid", 560, 440, LID)
save("box-inside", 560, 440, INSIDE)
save("sign-box", 128, 128, at(-8.8, 4, BODY + LID, 0.26))

save("rays", 400, 400,
     '<radialGradient id="light" gradientUnits="userSpaceOnUse" cx="200" cy="200" r="200"><stop offset="0" stop-color="#ffe9b0" stop-opacity="0.8"/>'
     '<stop offset="1" stop-color="#ffd98a" stop-opacity="0"/></radialGradient><circle cx="200" cy="200" r="200" fill="url(#light)" fill-opacity="0.45"/>'
     '<path fill="url(#light)" d="' + "".join(
         "M200,200" + "".join(f"L{200 + 200 * cos(a):.1f},{200 + 200 * sin(a):.1f}" for a in (i * pi / 6, i * pi / 6 + 0.22)) + "Z" for i in range(12)) + '"/>')

EDGE = 'stroke="#e9b44c" stroke-width="7" stroke-linejoin="round"'
POCKET = (f'<path d="M20,170L250,340L480,170V460H20Z" fill="url(#ruby)" {EDGE}/><path d="M20,460L200,303M480,460L300,303" {EDGE}/>'
          + at(72, 320, tile(24)) + at(428, 320, tile(24)))
CLOSED = (POCKET + f'<path d="M20,170H480L250,360Z" fill="#000" fill-opacity="0.25"/><path d="M20,170H480L250,340Z" fill="url(#ruby)" {EDGE}/>'
          + at(250, 326, star(16, 66, 58, "#7c4d12") + at(0, -3, star(16, 66, 58, "url(#gold)") + tile(46))))
save("envelope-closed", 500, 480, CLOSED)
save("envelope-open", 500, 480, f'<path d="M20,170L250,14L480,170V400H20Z" fill="#85202f" {EDGE}/><path d="M66,170L250,48L434,170Z" fill="url(#gold)" fill-opacity="0.35"/>'
     '<rect x="70" y="130" width="360" height="240" rx="16" fill="url(#paper)"/>' + at(250, 214, tile(52)) + POCKET)
save("sign-envelope", 128, 128, at(64, 64, at(-250, -315, CLOSED), 0.235, -10))

save("sign-challenge", 128, 128, '<circle cx="60" cy="68" r="55" fill="url(#gold)"/>' +
     "".join(f'<circle cx="60" cy="68" r="{r}" fill="url(#{fill})"/>' for r, fill in ((49, "ruby"), (37, "paper"), (25, "ruby"), (12, "gold")))
     + '<path d="M60,68L92,88" stroke="#000" stroke-opacity="0.2" stroke-width="5" stroke-linecap="round"/>'
     + at(60, 68, '<path d="M0,0H72" stroke="#51260f" stroke-width="6" stroke-linecap="round"/>'
          '<path d="M48,0L60,-13H80L70,0L80,13H60Z" fill="url(#jade)" stroke="#0b2a2b" stroke-width="2" stroke-linejoin="round"/>', 1, -45))
save("sign-done", 128, 128, at(64, 64, star(14, 62, 54, "url(#gold)") + '<circle r="45" fill="url(#jade)"/>'
     '<path d="M-22,2L-7,18L23,-17" fill="none" stroke="#fff6e3" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"/>'))
save("sign-reward", 128, 128, '<rect x="20" y="58" width="88" height="60" rx="7" fill="url(#jade)"/><rect x="20" y="62" width="88" height="9" fill="#000" fill-opacity="0.2"/>'
     '<rect x="12" y="40" width="104" height="24" rx="7" fill="url(#jade)"/><rect x="54" y="40" width="20" height="78" fill="url(#gold)"/>'
     '<path d="M64,40C40,42 24,28 34,16C46,6 60,22 64,40C68,22 82,6 94,16C104,28 88,42 64,40Z" fill="#a86f1c" stroke="#f6cf74" stroke-width="7" stroke-linejoin="round"/>'
     '<circle cx="64" cy="39" r="9" fill="url(#gold)"/>')
