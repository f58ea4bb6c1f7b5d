#!/usr/bin/env python3
"""Draws the emblems of the leagues, the star for the level, and the icons of bonuses and boosts. All are 128 × 128."""
from math import cos, pi, sin
from pathlib import Path

# The light, medium and dark colour of each metal, and the enamel in a shield of this metal
METALS = {
    "bronze": ("#ffd3ab", "#dc8f52", "#8f4c22", "#5a2c12"),
    "silver": ("#ffffff", "#cddbe2", "#7f95a3", "#3b4f5c"),
    "gold": ("#ffefbd", "#efbb50", "#b3741d", "#6b420c"),
    "diamond": ("#e2f8ff", "#62c8f5", "#2673b3", "#14406e"),
    "master": ("#e0c9ff", "#a67be8", "#5c35a0", "#331a5e"),
    "allstars": ("#ffb9be", "#e0505f", "#8d1f30", "#5c101d"),
    "jade": ("#b9f7da", "#3fae7c", "#1a6345", "#0f4530"),
}
SHIELD = "M0,-42Q16,-33 36,-33V2Q36,32 0,50Q-36,32 -36,2V-33Q-16,-33 0,-42Z"


def at(x, y, inside, scale=1, turn=0):
    return f'<g transform="translate({x:.1f} {y:.1f}) rotate({turn:g}) scale({scale})">{inside}</g>'


def both_sides(shape):
    return f'{shape}<g transform="scale(-1 1)">{shape}</g>'


def shape(outline, metal, edge=2):
    return f'<path d="{outline}" fill="url(#{metal})" stroke="{METALS[metal][3]}" stroke-width="{edge}" stroke-linejoin="round"/>'


def star(points, outer, inner, metal, edge=2):
    corners = [((inner if i % 2 else outer), pi * i / points) for i in range(2 * points)]
    return shape("M" + "L".join(f"{r * sin(a):.1f},{-r * cos(a):.1f}" for r, a in corners) + "Z", metal, edge)


def spark(x, y, size):
    return at(x, y, '<path fill="#fffbe8" d="M0,-10Q1,-1 10,0Q1,1 0,10Q-1,1 -10,0Q-1,-1 0,-10Z"/>', size / 10)


def shield(metal, enamel=None):
    gloss = '<path d="M0,-42Q-16,-33 -36,-33V2Q-36,32 0,50Z" fill="#fff" fill-opacity="0.1"/>'
    return shape(SHIELD, metal) + at(0, 0.5, f'<path d="{SHIELD}" fill="{METALS[enamel or metal][3]}"/>' + gloss, 0.8)


def wings(metal, feathers):
    feather = shape("M0,0Q10,-13 34,-9Q26,9 0,7Z", metal, 1.5)
    return both_sides("".join(at(29 - i * 2.5, -14 + i * 12, feather, 1.04 - i * 0.07, -30 + i * 13) for i in reversed(range(feathers))))


def emblem(rank, metal):
    """Draws the emblem of a league. Higher leagues have more feathers and a richer crest."""
    crown = shape("M-18,8L-23,-12L-10,-3L0,-17L10,-3L23,-12L18,8Z", "gold")
    crests = ["", "", star(5, 14, 6.5, "gold"), shape("M-8,-11H8L15,-3L0,13L-15,-3Z", "diamond"), crown,
              both_sides(at(22, 6, star(5, 11, 5, "gold"), 1, 16)) + star(5, 17, 8, "gold")]
    trim = "gold" if metal == "allstars" else metal
    return at(64, 66, wings(metal, [0, 2, 3, 4, 5, 5][rank]) + shield(trim, metal) + at(0, -44, crests[rank]))


def chevron(metal):
    return shape("M0,-24L40,8V30L0,0L-40,30V8Z", metal, 3)


def coin():
    return '<circle r="42" fill="url(#gold)" stroke="#6b420c" stroke-width="2"/><circle r="32" fill="#c98a2c"/>' + star(8, 25, 18, "gold", 1)


def rocket(metal):
    flame = '<path d="M-12,26Q-15,46 0,64Q15,46 12,26Z" fill="#f2843c"/><path d="M-6,26Q-8,40 0,51Q8,40 6,26Z" fill="#ffe9a0"/>'
    return (flame + both_sides(shape("M14,2Q34,14 31,38L12,26Z", metal)) + shape("M0,-58Q32,-24 14,30H-14Q-32,-24 0,-58Z", "silver")
            + shape("M0,-58Q11,-46 16,-32H-16Q-11,-46 0,-58Z", metal)
            + f'<circle cy="-10" r="11" fill="url(#diamond)" stroke="{METALS[metal][2]}" stroke-width="4"/>')


def save(name, drawing):
    used = "".join(f'<linearGradient id="{metal}" x1="0" y1="0" x2="0.4" y2="1"><stop offset="0" stop-color="{light}"/>'
                   f'<stop offset="0.5" stop-color="{middle}"/><stop offset="1" stop-color="{dark}"/></linearGradient>'
                   for metal, (light, middle, dark, _) in METALS.items() if f"url(#{metal})" in drawing)
    Path(__file__).with_name(name + ".svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 0 128 128">{used}{drawing}</svg>\n')


for rank, league in enumerate(list(METALS)[:6]):
    save(f"emblem-{league}", emblem(rank, league))
save("level", at(64, 64, star(8, 60, 46, "diamond", 3) + '<circle r="37" fill="#14406e" stroke="#e2f8ff" stroke-width="2.5"/>'))

save("bonus-double", at(64, 84, chevron("jade"), 1.15) + at(64, 42, chevron("gold"), 1.15) + spark(110, 20, 12) + spark(18, 24, 8))
save("bonus-shield", at(64, 59, shield("silver", "diamond") + star(5, 21, 9.5, "gold", 1), 1.25))
save("bonus-half-fee", at(64, 66, coin() + '<path d="M0,-43A43,43 0 0 1 0,43Z" fill="#0b2a2b" fill-opacity="0.7"/>'
                          '<path d="M6,54A54,54 0 0 0 22,-49" fill="none" stroke="#55cf9c" stroke-width="9" stroke-linecap="round"/>'
                          '<path d="M2,-55L32,-63L22,-34Z" fill="#55cf9c"/>'))

save("boost-1", at(64, 64, rocket("master"), 1.1, 40) + spark(24, 28, 10))
save("boost-7", at(40, 52, rocket("jade"), 0.66, 40) + at(72, 70, rocket("master"), 0.98, 40) + spark(108, 106, 10))
save("boost-30", at(34, 42, rocket("jade"), 0.58, 40) + at(92, 94, rocket("allstars"), 0.58, 40) + at(64, 64, rocket("gold"), 1.08, 40)
     + spark(68, 12, 9) + spark(118, 56, 7))
