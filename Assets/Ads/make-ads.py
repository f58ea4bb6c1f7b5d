#!/usr/bin/env python3
"""Draws the example ads, the two banners that the local server provides, and the stars for ratings."""
from math import cos, pi, sin
from pathlib import Path

HERE = Path(__file__).parent
BRASS, BRASS_LIGHT, BRASS_DARK, IVORY = "#e9b44c", "#ffd98a", "#a86f1c", "#fff6e3"


def save(name, width, height, body):
    (HERE / f"{name}.svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}">{body}</svg>\n')


def fade(name, top, bottom):
    return (f'<defs><linearGradient id="{name}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{top}"/>'
            f'<stop offset="1" stop-color="{bottom}"/></linearGradient></defs>')


def star(x, y, radius, style, points=5, inner=0.48):
    corners = [(radius * (inner if i % 2 else 1), pi * i / points) for i in range(2 * points)]
    return f'<polygon points="{" ".join(f"{x + r * sin(a):.1f},{y - r * cos(a):.1f}" for r, a in corners)}" stroke-linejoin="round" {style}/>'


def medallion(top, bottom, inside):
    """Returns a round image of 600 × 600 in a brass ring with beads."""
    beads = "".join(f'<circle cx="{300 + 286 * sin(pi * i / 24):.1f}" cy="{300 + 286 * cos(pi * i / 24):.1f}" r="{6 - 3 * (i % 2)}"/>' for i in range(48))
    return (f'{fade("ground", top, bottom)}<circle cx="300" cy="300" r="264" fill="url(#ground)"/>{inside}'
            f'<circle cx="300" cy="300" r="264" fill="none" stroke="{BRASS}" stroke-width="10"/><g fill="{BRASS}">{beads}</g>')


def tea():
    glass = "M228 215 Q232 290 254 325 Q222 390 250 435 Q300 450 350 435 Q378 390 346 325 Q368 290 372 215Z"
    drink = "M237 252 Q243 297 261 325 Q231 388 255 428 Q300 441 345 428 Q369 388 339 325 Q357 297 363 252Z"
    steam = "".join(f'<path d="M{x} {y} q-20 -24 0 -46 t0 -46"/>' for x, y in ((264, 190), (300, 174), (336, 190)))
    sugar = "".join(f'<rect x="{x}" y="{y}" width="36" height="34" rx="7" fill="{IVORY}" stroke="#d9c49a" stroke-width="3"/>' for x, y in ((388, 408), (170, 410)))
    return medallion("#9a3442", "#5a1c2a",
        f'{fade("tea", "#f5a83a", "#a8360f")}<ellipse cx="300" cy="456" rx="168" ry="40" fill="{BRASS_DARK}"/>'
        f'<ellipse cx="300" cy="444" rx="176" ry="40" fill="#2f8f9a" stroke="{BRASS_LIGHT}" stroke-width="6"/><ellipse cx="300" cy="440" rx="96" ry="20" fill="#216b76"/>'
        f'<path d="{glass}" fill="{IVORY}" fill-opacity="0.3" stroke="{IVORY}" stroke-opacity="0.8" stroke-width="4"/><path d="{drink}" fill="url(#tea)"/>'
        f'<ellipse cx="300" cy="252" rx="63" ry="10" fill="#ffcf70"/><ellipse cx="300" cy="215" rx="72" ry="12" fill="none" stroke="{BRASS_LIGHT}" stroke-width="7"/>{sugar}'
        f'<g fill="none" stroke="{IVORY}" stroke-opacity="0.55" stroke-width="9" stroke-linecap="round">{steam}<path d="M270 350 Q256 386 268 412"/></g>')


def night():
    stars = "".join(star(x, y, r, f'fill="{IVORY}"', 4, 0.3) for x, y, r in
        ((160, 190, 20), (225, 110, 12), (110, 290, 11), (250, 250, 14), (480, 270, 16), (300, 80, 8), (420, 315, 9), (185, 320, 8)))
    return medallion("#1b2663", "#6a5aa8",
        f'{stars}<path d="M385 110 A82 82 0 1 0 455 228 A70 70 0 0 1 385 110Z" fill="{BRASS_LIGHT}"/>'
        '<path d="M56 400 L130 358 L185 398 L290 300 L380 392 L440 356 L544 400 A264 264 0 0 1 56 400Z" fill="#2c3277"/>'
        f'<path d="M290 300 L330 341 L306 334 L290 354 L274 333 L246 341Z" fill="{IVORY}"/>'
        '<path d="M83 450 Q190 405 300 460 T517 450 A264 264 0 0 1 83 450Z" fill="#171d4d"/>'
        f'<path d="M200 492 V456 L226 434 L252 456 V492Z" fill="#0c1133"/><rect x="218" y="460" width="16" height="20" rx="4" fill="{BRASS_LIGHT}"/>')


def fruit():
    seeds = "".join(f'<circle cx="{385 + r * sin(2 * pi * i / n):.1f}" cy="{385 + r * cos(2 * pi * i / n):.1f}" r="11"/>'
        for r, n in ((0, 1), (27, 6), (53, 12)) for i in range(n))
    return medallion("#2f8f72", "#15503f",
        f'{fade("skin", "#ef5a58", "#9c1f35")}<ellipse cx="300" cy="462" rx="170" ry="24" fill="#061516" fill-opacity="0.3"/>'
        '<path d="M350 230 Q380 130 470 150 Q450 240 350 230Z M180 240 Q110 220 112 160 Q185 165 180 240Z" fill="#8fd48a"/>'
        '<path d="M236 205 L220 138 L248 156 L266 124 L284 156 L312 138 L296 205Z" fill="#c7384a"/><ellipse cx="266" cy="325" rx="142" ry="134" fill="url(#skin)"/>'
        f'<path d="M160 305 Q170 245 225 224" fill="none" stroke="{IVORY}" stroke-opacity="0.5" stroke-width="14" stroke-linecap="round"/>'
        f'<circle cx="385" cy="385" r="80" fill="{IVORY}" stroke="#b02a3e" stroke-width="12"/><g fill="#c7243f">{seeds}</g>')


def card(x, y, turn, suit):
    shape = (HERE.parent / "Cards" / f"suit-{suit}.svg").read_text().split("<path", 1)[1].split("</svg>")[0].rstrip()
    return (f'<g transform="translate({x} {y}) rotate({turn})"><rect x="-146" y="-200" width="300" height="420" rx="32" fill="#061516" fill-opacity="0.35"/>'
            f'<rect x="-150" y="-210" width="300" height="420" rx="32" fill="{IVORY}"/><g transform="translate(-90 -90) scale(1.8)"><path{shape}</g>'
            f'<g transform="translate(-128 -186) scale(0.55)"><path{shape}</g></g>')


def banner(top, bottom, suits):
    rays = star(480, 680, 440, f'fill="{IVORY}" fill-opacity="0.1"', 16, 0.72)
    cards = "".join(card(480 + 190 * side, 670 + 44 * abs(side), 17 * side, suit) for side, suit in zip((-1, 1, 0), suits))
    stars = "".join(star(480 + 120 * i, 1240, 48, f'fill="{BRASS_LIGHT}"') for i in range(-2, 3))
    crown = f'<path d="M390 220 L370 110 L435 160 L480 90 L525 160 L590 110 L570 220Z" fill="{BRASS}" stroke="{BRASS_LIGHT}" stroke-width="10" stroke-linejoin="round"/>'
    return (f'{fade("ground", top, bottom)}<rect x="6" y="6" width="948" height="1388" rx="60" fill="url(#ground)" stroke="{BRASS}" stroke-width="12"/>'
            f'{rays}{crown}{cards}{stars}')


def icon(body):
    return f'<g fill="none" stroke="{IVORY}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round">{body}</g>'


for name, draw in (("tea", tea), ("night", night), ("fruit", fruit)):
    save(f"ad-{name}", 600, 600, draw())
save("banner-0", 960, 1400, banner("#a8323f", "#4a1220", ("clubs", "spades", "hearts")))
save("banner-1", 960, 1400, banner("#2f74b8", "#132a55", ("hearts", "diamonds", "spades")))
save("star-on", 96, 96, fade("gold", BRASS_LIGHT, BRASS) + star(48, 52, 44, f'fill="url(#gold)" stroke="{BRASS_DARK}" stroke-width="4"', inner=0.52))
save("star-off", 96, 96, star(48, 52, 44, 'fill="#0b2a2b" stroke="#5aa8a0" stroke-width="4"', inner=0.52))
save("icon-rate", 96, 96, icon(star(48, 51, 38, f'fill="{IVORY}" fill-opacity="0.25"')))
save("icon-mail", 96, 96, icon(f'<rect x="12" y="22" width="72" height="52" rx="9" fill="{IVORY}" fill-opacity="0.25"/><path d="M16 28 L48 52 L80 28"/>'))
save("ic_large_em_default", 600, 600, medallion("#1c6a66", "#0b2a2b",
    f'<g transform="translate(300 300) scale(0.7)">{card(-70, 0, -12, "spades")}{card(70, 0, 12, "hearts")}</g>'))
