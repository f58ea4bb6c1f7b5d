#!/usr/bin/env python3
"""Draws the products of the shop and the icons of the menu: python3 Assets/Shop/make-shop.py

The image of a product is 320 × 260, with the ground at y = 226. An icon is 128 × 128. The origin of each object is the middle of its lower
edge, and `at` moves it to its place.
"""
import sys
from math import cos, pi, sin
from pathlib import Path

sys.dont_write_bytecode = True
sys.path.insert(0, str(Path(__file__).parent.parent))
from things import *


def face(mouth):
    return ('<g stroke="#3a2405" stroke-width="5" stroke-linecap="round" fill="none">'
            f'<path d="M-38,-66L-16,-74M38,-66L16,-74"/><path d="{mouth}"/></g>'
            '<circle cx="-24" cy="-54" r="7" fill="#3a2405"/><circle cx="24" cy="-54" r="7" fill="#3a2405"/>'
            '<path d="M32,-44Q44,-26 33,-23Q22,-26 32,-44Z" fill="#8fd3ff"/>')


def save(name, width, height, inside):
    write(Path(__file__).parent / f"{name}.svg", width, height, inside)


def glow(color):
    return (f'<radialGradient id="glow" gradientUnits="userSpaceOnUse" cx="160" cy="130" r="130"><stop offset="0" stop-color="{color}" stop-opacity="0.55"/><stop offset="1" stop-color="{color}" stop-opacity="0"/>'
            '</radialGradient><circle cx="160" cy="130" r="130" fill="url(#glow)"/>')


def pack(name, inside, light, sparks, shadow=110):
    places = ((66, 92, 13), (258, 70, 16), (228, 26, 9), (40, 40, 10), (290, 128, 9), (100, 22, 8))
    save(name, 320, 260, (glow(light) if light else "") + f'<ellipse cx="160" cy="230" rx="{shadow}" ry="15" fill="#031011" fill-opacity="0.35"/>' +
         at(160, 226, inside) + "".join(spark(*place) for place in places[:sparks]))


COINS = [
    stack(-26, -10, 4, 1.3) + coin(36, -38, 1.3, 12),
    stack(0, -22, 9, 1.15) + stack(-58, -8, 5, 1.15) + stack(60, -10, 6, 1.15) + coin(8, -28, 1.1, -10),
    sack("linen", heap(coin, 84, 2, 0.66), coin(0, -46, 0.9)) + stack(-86, 2, 3, 0.9) + coin(82, -18, 0.75, 20),
    at(-56, -12, sack("sapphire", heap(coin, 84, 2, 0.66), ""), 0.85) + at(34, 0, sack("ruby", heap(coin, 84, 3, 0.66), coin(0, -46, 0.9)), 1.05)
    + stack(-82, 4, 4, 0.9) + stack(112, 4, 2, 0.8),
    chest("wood", heap(coin, 170, 3, 0.72)) + stack(-110, 4, 4, 0.8) + coin(108, -16, 0.7, 20),
    stack(-118, -14, 11, 0.85) + stack(118, -14, 9, 0.85) + at(0, -4, chest("ruby", heap(coin, 176, 4, 0.72) + at(22, -66, crown("gold"), 0.7, 14)), 1.06)
    + at(-96, -6, heap(coin, 96, 2, 0.62)) + at(96, -6, heap(coin, 96, 2, 0.62)),
]
GEMS = [
    gem(0, -66, 1.65),
    gem(-58, -42, 1.1, -24) + gem(58, -42, 1.1, 24) + gem(0, -70, 1.7),
    sack("violet", heap(gem, 92, 2, 0.62), gem(0, -48, 0.7)) + gem(-88, -16, 0.6, -30) + gem(86, -16, 0.55, 24),
    at(0, 0, bowl(heap(gem, 170, 4, 0.74)), 1.08) + gem(-92, -12, 0.5, -30) + gem(88, -12, 0.55, 30),
    chest("violet", heap(gem, 172, 4, 0.68)) + at(-104, -12, heap(gem, 70, 2, 0.55)) + at(104, -12, heap(gem, 70, 2, 0.55)),
]


def gifts(papers, tag):
    a, b, c = papers
    return [gift(0, 0, a, 1.2, tag),
            gift(-58, -6, b, 0.9) + gift(36, 0, a, 1.15, tag),
            gift(-84, -4, b, 0.85) + gift(86, -4, c, 0.95) + gift(0, 0, a, 1.35, tag) + gift(-74, 8, c, 0.45) + gift(82, 8, b, 0.4)]


for size, drawn in enumerate(COINS):
    pack(f"pack-coins-{size}", drawn, "#ffd98a", size + 1, 84 + 13 * size)
for size, drawn in enumerate(GEMS):
    pack(f"pack-gems-{size}", drawn, "#7fe6b9", size + 2, 56 + 22 * size)
for size, metal in enumerate(("copper", "silver", "gold")):
    pack(f"pack-plus-{size}", badge(metal, size + 2), "#c9a6ff", 2 * size + 2, 60)
for size, drawn in enumerate(gifts(("ruby", "violet", "sapphire"), at(0, -18, '<circle cy="-20" r="25" fill="#452679"/>' + at(0, -7, crown("gold"), 0.36)))):
    pack(f"pack-gifts-{size}", drawn, "#ffb0b8", 2 * size + 2, 84 + 30 * size)
for size, drawn in enumerate(gifts(("sapphire", "jade", "violet"), gem(0, -38, 0.62))):
    pack(f"pack-gem-gifts-{size}", drawn, "#9fd4ff", 2 * size + 2, 84 + 30 * size)
pack("sad-purse-0", at(0, 0, sack("linen", "", face("M-18,-20Q0,-38 18,-20")), 1.35), None, 0)
pack("sad-purse-1", at(0, 0, sack("sapphire", "", face("M-20,-24Q-10,-34 0,-25Q10,-16 20,-26")), 1.35, -5), None, 0)

awning = "".join(f'<path d="M{22 + i * 16.8:.1f},18h16.8L{32 + i * 21.3:.1f},52a10.6,10 0 0 1 -21.3,0Z" fill="{"#fff6e3" if i % 2 else "#c7384a"}"/>' for i in range(5))
save("sign-shop", 128, 128, '<path d="M24,54V96M104,54V96" stroke="#a8622f" stroke-width="8"/>' + coin(50, 80, 0.5) + gem(80, 79, 0.42)
     + '<rect x="14" y="88" width="100" height="28" rx="5" fill="url(#wood)"/><rect x="10" y="86" width="108" height="8" rx="4" fill="url(#gold)"/>' + awning)
save("sign-home", 128, 128, '<rect x="84" y="18" width="16" height="34" rx="3" fill="url(#wood)"/><path d="M24,116V60L64,24L104,60V116Z" fill="url(#linen)"/>'
     '<path d="M13,64L64,18L115,64" fill="none" stroke="#d9495a" stroke-width="15" stroke-linecap="round" stroke-linejoin="round"/>'
     '<path d="M50,116V92a14,14 0 0 1 28,0V116Z" fill="url(#wood)"/><circle cx="64" cy="58" r="10" fill="url(#sapphire)" stroke="#fff6e3" stroke-width="3"/>')


def card(fill, emblem):
    return f'<rect x="-30" y="-88" width="60" height="88" rx="9" fill="{fill}" stroke="#fff6e3" stroke-width="5"/>' + at(0, -44, emblem)


def person(cloth, skin, hair):
    return (f'<path d="M-36,0Q-36,-42 0,-42Q36,-42 36,0Z" fill="url(#{cloth})"/><circle cy="-62" r="23" fill="{skin}"/>'
            f'<path d="M-24,-60A24,26 0 1 1 24,-60Q18,-74 4,-76Q-14,-66 -24,-60Z" fill="{hair}"/>')


save("sign-collection", 128, 128, at(58, 110, card("url(#sapphire)", star(8, 17, 10, "#fff6e3")), 1, -16)
     + at(72, 114, card("url(#ruby)", star(8, 21, 13, "url(#gold)")), 1, 13))
save("sign-friends", 128, 128, at(86, 108, person("violet", "#e0a878", "#b3741d"), 0.98) + at(46, 116, person("jade", "#f6cfa6", "#8f4c22"), 1.08))
save("sign-plus", 128, 128, at(64, 122, badge("gold", 0), 0.58))
save("sign-bundle", 128, 128, at(64, 118, chest("violet", heap(coin, 170, 2, 0.8) + gem(0, -40, 0.8)), 0.6))
save("sign-weekly", 128, 128, '<rect x="14" y="20" width="100" height="96" rx="14" fill="#fff6e3"/><path d="M14,48V34Q14,20 28,20H100Q114,20 114,34V48Z" fill="url(#ruby)"/>'
     '<path d="M40,12V30M88,12V30" stroke="#e9b44c" stroke-width="9" stroke-linecap="round"/>' + at(64, 84, star(5, 29, 13, "url(#gold)")))
save("sign-video", 128, 128, '<rect x="8" y="22" width="104" height="78" rx="18" fill="url(#ruby)" stroke="#fff6e3" stroke-width="5"/>'
     '<path d="M48,44L78,61L48,78Z" fill="#fff6e3" stroke="#fff6e3" stroke-width="6" stroke-linejoin="round"/>' + coin(100, 96, 0.78))
save("sign-bonus", 128, 128, '<path d="M88,8L120,48H101V104H75V48H56Z" fill="url(#jade)"/>' + stack(42, 104, 4) + coin(80, 96, 0.8))
