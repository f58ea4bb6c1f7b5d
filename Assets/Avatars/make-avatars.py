#!/usr/bin/env python3
"""Draws the avatars: python3 Assets/Avatars/make-avatars.py

Each avatar is a list of layers, from back to front. All people have the same shape of head, so that clothes and hair fit everybody. Qt's
SVG renderer doesn't support clipping or filters, so no part may extend beyond the round background.
"""
from math import cos, pi, sin
from pathlib import Path

INK = "#2b1c16"
IVORY, BRASS, TEAL, RUBY = "#fff6e3", "#e9b44c", "#12494a", "#c7384a"

SKINS = {  # face, shadows, cheeks
    "light": ("#f6cfae", "#e3aa84", "#ef9f86"),
    "warm": ("#e8b48a", "#cf9265", "#e08a6c"),
    "olive": ("#d79c6c", "#b97c4d", "#cf7a58"),
    "brown": ("#a86b43", "#874f2d", "#b45f44"),
    "blue": ("#5cc0e4", "#3192bd", "#e08ac8"),
}


def path(d, fill, more=""):
    return f'<path d="{d}" fill="{fill}" {more}/>'


def line(d, color=INK, width=4, more=""):
    return f'<path d="{d}" fill="none" stroke="{color}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round" {more}/>'


def circle(x, y, r, fill, more=""):
    return f'<circle cx="{x}" cy="{y}" r="{r}" fill="{fill}" {more}/>'


def ellipse(x, y, rx, ry, fill, more=""):
    return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="{fill}" {more}/>'


def box(x, y, width, height, r, fill):
    return f'<rect x="{x}" y="{y}" width="{width}" height="{height}" rx="{r}" fill="{fill}"/>'


def dots(color, *places):
    """Draws dots, such as snow or buttons, each given as (x, y, radius)."""
    return "".join(circle(x, y, r, color) for x, y, r in places)


def turned(angle, x, y, *parts):
    return f'<g transform="rotate({angle} {x} {y})">{"".join(parts)}</g>'


def background(color, glow, *more):
    return circle(128, 128, 124, color) + circle(128, 120, 94, glow, 'opacity="0.35"') + "".join(more)


def large(*parts):
    """Enlarges heads and hair, which are drawn at a smaller size."""
    return f'<g transform="translate(-23 -32) scale(1.18)">{"".join(parts)}</g>'


def shoulders(color):
    """Draws shoulders whose lower edge follows the round background."""
    return path("M34 209 C46 188 78 184 104 174 L152 174 C178 184 210 188 222 209 A124 124 0 0 1 34 209 Z", color)


def head(skin, ears=True):
    face, shadow, cheek = SKINS[skin]
    parts = [path("M110 150 L146 150 L148 178 C140 192 116 192 108 178 Z", shadow)]
    if ears:
        parts += [ellipse(83, 114, 9, 13, face), ellipse(173, 114, 9, 13, face), ellipse(84, 115, 4, 7, shadow), ellipse(172, 115, 4, 7, shadow)]
    parts += [
        path("M84 102 C84 70 104 56 128 56 C152 56 172 70 172 102 C172 140 152 166 128 166 C104 166 84 140 84 102 Z", face),
        circle(100, 131, 9, cheek, 'opacity="0.45"'),
        circle(156, 131, 9, cheek, 'opacity="0.45"'),
        line("M128 116 C124 124 123 129 129 130", shadow, 4),
    ]
    return "".join(parts)


def eyes(brow=INK, lashes=False, closed=False):
    parts = []
    for x, side in ((109, -1), (147, 1)):
        if closed:
            parts.append(line(f"M{x - 7} 111 Q{x} 104 {x + 7} 111", INK, 4))
        else:
            parts += [ellipse(x, 111, 5.5, 6.5, INK), circle(x + 2, 108.5, 1.8, "#ffffff")]
        if lashes:
            parts.append(line(f"M{x + side * 5} 106 L{x + side * 10} 102", INK, 3))
        parts.append(line(f"M{x - 9} {97 - side} Q{x} 91 {x + 9} {97 + side}", brow, 4 if lashes else 5))
    return "".join(parts)


def smile(color="#a8463e", open=False):
    if open:
        return path("M110 139 Q128 143 146 139 Q143 157 128 157 Q113 157 110 139 Z", "#7c2a2c") + path("M114 141 Q128 144 142 141 L141 146 Q128 149 115 146 Z", "#ffffff")
    return line("M113 141 Q128 154 143 141", color, 4)


def glasses(color):
    return (circle(109, 112, 15, "#ffffff", f'fill-opacity="0.18" stroke="{color}" stroke-width="4"')
            + circle(147, 112, 15, "#ffffff", f'fill-opacity="0.18" stroke="{color}" stroke-width="4"')
            + line("M124 110 Q128 106 132 110", color, 4) + line("M94 110 L85 107", color, 4) + line("M162 110 L171 107", color, 4))


def heart(x, y, size, fill):
    return (f'<path transform="translate({x} {y}) scale({size})" fill="{fill}" '
            'd="M0 8 C-14 -2 -10 -12 -4 -10 C-1 -9 0 -6 0 -5 C0 -6 1 -9 4 -10 C10 -12 14 -2 0 8 Z"/>')


def flower(x, y, size, petals, middle=BRASS):
    around = ((0, -1), (0.95, -0.31), (0.59, 0.81), (-0.59, 0.81), (-0.95, -0.31))
    return "".join(circle(x + dx * size, y + dy * size, size * 0.72, petals) for dx, dy in around) + circle(x, y, size * 0.6, middle)


DARK, BROWN, AUBURN, GREY = "#2c1d1a", "#4a2d20", "#8a4526", "#c9c4bb"

AVATARS = {
    "dariush": [
        background("#1c6a66", "#5fb3a3"), shoulders(IVORY),
        path("M98 177 L128 206 L158 177 L168 181 L134 220 L122 220 L88 181 Z", "#e7d7b4"),
        large(
            head("warm"),
            path("M84 108 C86 126 92 130 100 132 C112 126 144 126 156 132 C164 130 170 126 172 108 C174 146 154 172 128 172 C102 172 82 146 84 108 Z", DARK),
            smile(IVORY), eyes(),
            path("M82 104 C78 60 104 42 132 44 C162 44 180 64 174 104 C168 96 168 84 164 78 C148 84 120 82 104 74 C94 80 88 92 82 104 Z", DARK),
        ),
    ],
    "maryam": [
        background("#a86f1c", "#ffd98a"), shoulders("#155456"),
        large(
            path("M70 112 C66 62 96 38 128 38 C160 38 190 62 186 112 C186 146 180 168 172 186 L84 186 C76 168 70 146 70 112 Z", "#1c7a76"),
            head("light", ears=False), eyes(lashes=True), smile("#b8434a"),
            path("M84 98 C88 72 106 60 128 60 C150 60 168 72 172 98 C160 82 146 74 128 74 C110 74 96 82 84 98 Z", BROWN),
            path("M78 104 C80 66 104 50 128 50 C152 50 176 66 178 104 C170 78 152 64 128 64 C104 64 86 78 78 104 Z", "#1c7a76"),
            path("M80 118 C84 152 106 170 128 170 C150 170 172 152 176 118 C188 150 186 182 174 196 C146 210 110 210 82 196 C70 182 68 150 80 118 Z", "#23908a"),
            line("M92 170 C110 186 146 188 166 172", "#155456", 3), line("M96 186 C114 198 142 198 160 188", "#155456", 3),
        ),
    ],
    "bahram": [
        background("#85202f", "#e08a6c"), shoulders("#39424a"),
        path("M96 177 L128 214 L160 177 L150 172 L106 172 Z", IVORY),
        path("M128 192 L108 182 L108 204 Z M128 192 L148 182 L148 204 Z", BRASS), circle(128, 193, 5, "#a86f1c"),
        large(
            head("olive"), eyes("#a39d93"), glasses("#3a2405"), smile(),
            path("M128 131 C118 126 104 130 98 144 C108 146 120 144 128 138 C136 144 148 146 158 144 C152 130 138 126 128 131 Z", GREY),
            path("M80 112 C72 84 84 68 96 62 C92 76 90 96 86 108 Z M176 112 C184 84 172 68 160 62 C164 76 166 96 170 108 Z", GREY),
            path("M92 72 C96 52 116 46 134 48 C152 48 164 58 166 72 C150 60 112 58 92 72 Z", GREY),
        ),
    ],
    "shirin": [
        background("#c7384a", "#f6a08e"),
        large(path("M128 40 C84 38 66 74 70 112 C72 142 60 158 66 184 C84 196 172 196 190 184 C196 158 184 142 186 112 C190 74 172 38 128 40 Z", DARK)),
        shoulders(BRASS), path("M100 175 C108 198 148 198 156 175 L148 171 L108 171 Z", SKINS["warm"][0]),
        large(
            head("warm"), eyes(lashes=True), smile("#b8303c", open=True),
            path("M80 118 C72 70 96 44 132 46 C168 46 184 76 176 118 C172 96 164 82 150 70 C134 84 100 86 88 92 C84 100 82 108 80 118 Z", DARK),
            circle(82, 134, 5, BRASS), circle(174, 134, 5, BRASS),
        ),
    ],
    "karim": [
        background("#e9b44c", "#fff0c9"), shoulders(RUBY), path("M104 174 C108 190 148 190 152 174 L160 177 C156 202 100 202 96 177 Z", IVORY),
        large(
            head("brown"), eyes(), smile(open=True),
            *(circle(x, y, r, "#1d1412") for x, y, r in ((88, 84, 12), (94, 68, 13), (108, 57, 14), (127, 52, 15), (147, 56, 14), (161, 67, 13), (168, 83, 12), (118, 66, 12), (138, 66, 12))),
        ),
    ],
    "layla": [
        background("#2f7d77", "#a9e0cf"),
        large(*(circle(x, y, r, BROWN) for x, y, r in ((72, 128, 20), (66, 104, 22), (78, 82, 22), (100, 64, 20), (128, 56, 20), (156, 64, 20), (178, 82, 22), (190, 104, 22), (184, 128, 20), (78, 148, 16), (178, 148, 16)))),
        shoulders(IVORY), path("M98 176 C106 204 150 204 158 176 L148 171 L108 171 Z", SKINS["brown"][0]),
        large(
            head("brown"), eyes(lashes=True), smile("#7c2a2c"),
            *(circle(x, y, r, BROWN) for x, y, r in ((90, 82, 11), (104, 70, 13), (122, 65, 13), (141, 66, 13), (157, 74, 12), (168, 86, 10))),
            path("M76 84 C92 50 164 50 180 84 L174 92 C156 62 100 62 82 92 Z", RUBY),
            circle(83, 134, 6, BRASS), circle(173, 134, 6, BRASS),
        ),
    ],
    "farhad": [
        background("#123a3c", "#5a8f7f"), shoulders("#7a4b2a"), path("M104 174 L128 210 L152 174 L146 171 L110 171 Z", IVORY),
        line("M128 212 L128 250", "#4f2f1a", 4),
        large(
            head("light"), eyes(DARK), line("M118 146 Q128 152 138 146", "#a8463e", 4),
            path("M128 130 C116 124 100 132 88 126 C92 142 112 146 128 138 C144 146 164 142 168 126 C156 132 140 124 128 130 Z", DARK),
            path("M82 104 C80 92 82 84 86 78 L92 78 C90 88 88 98 82 104 Z M174 104 C176 92 174 84 170 78 L164 78 C166 88 168 98 174 104 Z", DARK),
            path("M80 82 C78 46 104 34 128 34 C152 34 178 46 176 82 C150 72 106 72 80 82 Z", "#c9a06a"),
            path("M78 84 C104 70 152 70 178 84 L176 94 C150 80 106 80 80 94 Z", "#a67a45"),
        ),
    ],
    "golnar": [
        background("#5a3d66", "#c79bd0"),
        large(circle(128, 49, 15, GREY), line("M118 44 Q128 37 138 44", "#a9a49b", 3)),
        shoulders("#c7384a"), path("M60 192 C86 204 106 190 128 216 C150 190 170 204 196 192 C178 182 160 178 150 173 L106 173 C96 178 78 182 60 192 Z", BRASS),
        large(
            head("olive"), eyes("#a39d93", lashes=True), glasses(RUBY), smile("#b8434a"),
            path("M80 114 C74 72 98 46 128 46 C158 46 182 72 176 114 C172 92 156 74 128 70 C100 74 84 92 80 114 Z", GREY),
            line("M128 52 C110 56 96 66 90 80", "#a9a49b", 3), line("M128 52 C146 56 160 66 166 80", "#a9a49b", 3),
        ),
    ],
    "summer": [
        background("#4fb3d9", "#fff0a8"), shoulders("#f2f7f5"),
        path("M104 174 L128 222 L152 174 L146 171 L110 171 Z", SKINS["warm"][0]), flower(70, 214, 9, "#ff8a5c"), flower(186, 212, 9, "#3fae7c"), flower(160, 234, 7, "#ff8a5c"), flower(98, 236, 7, "#3fae7c"),
        large(
            head("warm"), smile(open=True),
            path("M92 102 L126 102 C126 118 120 124 110 124 C98 124 92 116 92 102 Z M130 102 L164 102 C164 116 158 124 146 124 C136 124 130 118 130 102 Z", "#20282c"),
            line("M84 104 L172 104", "#20282c", 5), line("M99 108 L106 116", "#ffffff", 3, 'opacity="0.7"'), line("M137 108 L144 116", "#ffffff", 3, 'opacity="0.7"'),
            path("M82 108 C80 96 84 86 88 80 L94 80 C92 92 88 102 82 108 Z M174 108 C176 96 172 86 168 80 L162 80 C164 92 168 102 174 108 Z", AUBURN),
            path("M92 76 C92 46 108 38 128 38 C148 38 164 46 164 76 Z", "#f0cf8a"), path("M91 66 L165 66 L166 78 L90 78 Z", RUBY),
            ellipse(128, 80, 62, 10, "#e2b965"),
        ),
    ],
    "beach": [
        background("#ff9e6b", "#ffe0a3"),
        large(path("M82 80 C66 110 72 150 62 178 C84 194 172 194 194 178 C184 150 190 110 174 80 Z", AUBURN)),
        shoulders("#2f9fb0"), path("M92 178 C104 208 152 208 164 178 L148 171 L108 171 Z", SKINS["light"][0]),
        large(
            head("light"), eyes(AUBURN, lashes=True, closed=True), smile("#c7384a", open=True),
            path("M82 116 C78 98 82 84 90 76 L110 76 C98 86 90 100 82 116 Z M174 116 C178 98 174 84 166 76 L146 76 C158 86 166 100 174 116 Z", AUBURN),
            ellipse(128, 76, 72, 17, "#fff1cf"), path("M88 74 C88 42 108 36 128 36 C148 36 168 42 168 74 C150 82 106 82 88 74 Z", "#fff6e3"),
            path("M88 66 C106 74 150 74 168 66 L168 76 C150 84 106 84 88 76 Z", "#2f9fb0"), flower(158, 70, 8, RUBY),
        ),
    ],
    "valentine": [
        background("#e0607a", "#ffc7cf", heart(44, 92, 1.5, "#fff6e3"), heart(212, 88, 1.8, "#c7384a"), heart(36, 150, 1.1, "#c7384a"), heart(222, 144, 1.1, "#fff6e3")),
        large(path("M128 42 C86 42 70 74 72 108 C74 134 76 148 86 158 L170 158 C180 148 182 134 184 108 C186 74 170 42 128 42 Z", AUBURN)),
        shoulders("#85202f"), heart(128, 214, 1.8, BRASS), path("M102 175 C110 192 146 192 154 175 L148 171 L108 171 Z", SKINS["light"][0]),
        large(
            head("light", ears=False), eyes(AUBURN, lashes=True, closed=True), smile("#c7384a", open=True),
            path("M78 132 C70 78 96 46 128 46 C160 46 186 78 178 132 C172 120 172 102 168 92 C146 94 108 92 88 92 C84 102 84 120 78 132 Z", AUBURN),
            heart(166, 70, 1.3, RUBY),
        ),
    ],
    "halloween": [
        background("#3a2358", "#f08a2c", circle(45, 104, 21, "#ffd98a")),
        large(path("M84 84 C66 110 74 146 60 176 C84 190 172 190 196 176 C182 146 190 110 172 84 Z", "#d9602a")),
        shoulders("#231536"), path("M84 182 L104 174 L128 200 L152 174 L172 182 L128 222 Z", "#6b3fa0"),
        large(
            head("light"), eyes(DARK, lashes=True), smile("#6b3fa0", open=True),
            path("M82 118 C78 98 82 84 90 76 L112 76 C98 86 90 102 82 118 Z M174 118 C178 98 174 84 166 76 L144 76 C158 86 166 102 174 118 Z", "#d9602a"),
            path("M80 82 C84 60 104 54 114 42 C122 34 142 36 154 48 C146 48 143 50 146 54 C160 58 172 66 176 82 Z", "#2e1b47"),
            path("M82 76 L174 76 L167 64 L89 64 Z", "#f08a2c"),
            ellipse(128, 81, 66, 10, "#2e1b47"),
        ),
    ],
}


def both(*parts):
    """Returns the parts and their mirror image."""
    return "".join(parts) + f'<g transform="matrix(-1 0 0 1 256 0)">{"".join(parts)}</g>'


# People, composed of hair, clothes and jewellery ----------------------------------------------------------

def short(hair):
    return path("M82 104 C78 60 104 42 132 44 C162 44 180 64 174 104 C168 96 168 84 164 78 C148 84 120 82 104 74 C94 80 88 92 82 104 Z", hair)


def sides(hair):
    return both(path("M82 108 C80 96 84 86 88 78 L95 78 C92 92 88 102 82 108 Z", hair))


def parted(hair):
    return path("M80 116 C72 72 98 46 128 46 C158 46 184 72 176 116 C172 92 152 80 128 68 C104 80 84 92 80 116 Z", hair)


def fringe(hair):
    return path("M78 132 C70 78 96 46 128 46 C160 46 186 78 178 132 C172 120 172 102 168 90 C146 93 108 93 88 90 C84 102 84 120 78 132 Z", hair)


def long(hair):
    return path("M128 42 C84 40 66 74 70 112 C72 142 60 158 66 184 C84 196 172 196 190 184 C196 158 184 142 186 112 C190 74 172 40 128 42 Z", hair)


def braids(hair):
    return both(*(ellipse(80 - i * 1.5, 128 + i * 15, 10 - i * 0.6, 10, hair) for i in range(5)), circle(73, 198, 5, RUBY))


def beard(hair, length=172):
    return path(f"M84 108 C86 126 92 130 100 132 C112 126 144 126 156 132 C164 130 170 126 172 108 C176 146 156 {length} 128 {length} C100 {length} 80 146 84 108 Z", hair) + smile("#a8463e" if hair in (WHITE, GREY) else IVORY)


def moustache(hair):
    return path("M128 130 C116 124 102 130 94 140 C106 146 118 142 128 138 C138 142 150 146 162 140 C154 130 140 124 128 130 Z", hair)


def lining(color):
    """Draws the inside of a scarf, behind the face."""
    return ellipse(128, 114, 52, 62, color)


def scarf(cloth, fold):
    return (path("M76 112 C70 62 98 44 128 44 C158 44 186 62 180 112 C172 80 152 68 128 68 C104 68 84 80 76 112 Z", cloth)
            + path("M76 104 C80 150 104 170 128 170 C152 170 176 150 180 104 C190 150 186 182 174 196 C146 210 110 210 82 196 C70 182 66 150 76 104 Z", cloth)
            + line("M92 172 C110 186 146 188 166 172", fold, 3) + line("M96 188 C114 198 142 198 160 188", fold, 3))


def turban(cloth, fold):
    return (path("M76 92 C62 52 100 34 128 34 C156 34 194 52 180 92 C160 84 142 78 128 72 C114 78 96 84 76 92 Z", cloth)
            + line("M78 74 C100 70 132 56 150 38 M128 72 C146 66 164 60 172 50 M128 72 C116 62 104 52 98 42", fold, 3) + circle(128, 68, 7, BRASS) + circle(128, 68, 4, RUBY))


def jewelled_crown():
    """Draws a crown of gold and velvet, for a head that is already enlarged."""
    return "".join([
        path("M76 72 C64 34 100 14 128 10 C156 14 192 34 180 72 Q128 54 76 72 Z", "#8f1a2c"), line("M100 62 C92 42 100 28 114 20 M156 62 C164 42 156 28 142 20", RUBY, 5),
        path("M72 80 L62 36 L84 52 L96 22 L112 46 L128 8 L144 46 L160 22 L172 52 L194 36 L184 80 Q128 60 72 80 Z", BRASS), path("M72 80 L62 36 L84 52 L96 22 L112 46 L128 8 V66 Q96 66 72 80 Z", "#ffd577"),
        path("M70 76 Q128 54 186 76 L183 95 Q128 74 73 95 Z", "#c98a2c"), line("M72 79 Q128 57 184 79 M75 92 Q128 71 181 92", "#ffe7a8", 3),
        dots(IVORY, (62, 35, 5), (96, 21, 5), (128, 11, 5.5), (160, 21, 5), (194, 35, 5), (82, 80, 3.5), (112, 71, 3.5), (144, 71, 3.5), (174, 80, 3.5)), dots("#2f9fd6", (97, 75, 5), (159, 75, 5)),
        dots(RUBY, (98, 50, 5), (158, 50, 5), (128, 69, 6.5)), ellipse(128, 44, 7, 10, "#1f9a64", 'stroke="#ffe7a8" stroke-width="3"'),
    ])


def cap(cloth, band):
    return path("M80 84 C78 48 104 38 128 38 C152 38 178 48 176 84 Z", cloth) + path("M78 78 C104 68 152 68 178 78 L177 92 C150 82 106 82 79 92 Z", band)


def earrings():
    return both(circle(82, 134, 5, BRASS))


def man(sky, glow, coat, skin, *dress, brow=DARK):
    return [background(sky, glow), shoulders(coat), path("M102 175 L128 212 L154 175 L146 171 L110 171 Z", IVORY), large(head(skin), eyes(brow), smile(), *dress)]


def woman(sky, glow, coat, skin, behind, *dress):
    return [background(sky, glow), large(behind), shoulders(coat), path("M100 175 C108 198 148 198 156 175 L148 171 L108 171 Z", SKINS[skin][0]),
            large(head(skin, ears=False), eyes(lashes=True), smile("#b8303c"), *dress)]


def fist(x, y, skin, turn=0):
    """Draws a fist. Draw the object that it holds first."""
    face, shadow, _ = SKINS[skin]
    return turned(turn, x, y, box(x - 17, y - 13, 34, 27, 12, face), line(f"M{x - 6} {y - 11} V{y + 1} M{x + 3} {y - 11} V{y + 1}", shadow, 3))


def rosebud(x, y, size, color="#d81f3f", dark="#8f0f2a"):
    return (f'<g transform="translate({x} {y}) scale({size})">' + circle(0, 0, 15.5, color)
            + line("M-9 -5 Q-2 -13 6 -8 Q11 -2 4 4 Q-3 6 -4 0 Q-2 -5 3 -3 M-13 2 Q-6 12 0 13 Q8 12 13 1", dark, 2.4) + "</g>")


BLOND, WHITE = "#d9a94e", "#f4f1ea"
HEADPHONES = line("M78 108 C72 36 184 36 178 108", "#20282c", 8) + both(ellipse(79, 114, 11, 18, RUBY))
AVATARS |= {
    "student": man("#3d8fd6", "#bfe3ff", "#e9b44c", "light", short(AUBURN), glasses("#1f558a"), brow=AUBURN),
    "dj": man("#5a3d9a", "#d9a0ff", "#20282c", "brown", short("#1d1412"), HEADPHONES),
    "chef": man("#d9602a", "#ffd0a0", WHITE, "warm", sides(DARK), moustache(DARK), circle(101, 58, 18, WHITE), circle(128, 54, 20, WHITE), circle(155, 58, 18, WHITE),
                path("M88 62 L168 62 L170 86 Q128 76 86 86 Z", "#e6e0d2")),
    "captain": man("#17707f", "#9fe3ee", "#1d2459", "olive", beard(WHITE), cap(WHITE, "#1d2459"), circle(128, 58, 8, BRASS), brow="#a39d93"),
    "poet": man("#7a4b2a", "#f0cf8a", "#1f558a", "warm", beard(GREY, 192), turban("#2a9aa6", "#ffd98a"), brow="#a39d93") + [
        line("M196 222 Q198 180 210 150", "#3f9a5a", 6), path("M200 184 Q216 172 228 184 Q214 196 200 184 Z", "#4bb368"), rosebud(211, 142, 1.25), fist(197, 210, "warm", 6),
        turned(-8, 78, 196, box(52, 172, 56, 46, 3, "#fff6e3"), line("M60 186 Q67 180 74 186 T98 185 M60 197 Q70 191 80 197 T98 196 M60 208 Q67 202 74 208 T90 207", "#1f558a", 3.5), box(45, 166, 70, 11, 5.5, "#d9a45a")),
        fist(104, 212, "warm", 70),
    ],
    "merchant": man("#1f6e4c", "#a9e0cf", "#85202f", "olive", sides(DARK), moustache(DARK), path("M92 82 L100 40 L156 40 L164 82 Q128 74 92 82 Z", RUBY),
                    line("M128 40 Q166 40 170 70", INK, 3), circle(170, 74, 5, BRASS)),
    "wrestler": [
        background("#2a7f8f", "#ffe0a3"), shoulders(SKINS["warm"][0]), path("M106 172 H150 L146 186 Q128 196 110 186 Z", SKINS["warm"][1]),
        line("M122 200 Q98 190 74 198 M134 200 Q158 190 182 198 M128 214 V246 M72 226 Q100 238 124 228 M184 226 Q156 238 132 228", SKINS["warm"][1], 5),
        '<g transform="translate(-10 0)">', large(head("warm"), eyes(DARK), path("M84 100 C82 82 88 66 100 60 Q128 50 156 60 C168 66 174 82 172 100 L166 88 H90 Z", DARK), beard(DARK), line("M86 84 Q128 70 170 84", "#c7384a", 10)), "</g>",
        path("M194 198 C192 168 176 130 181 90 C184 60 196 44 209 44 C222 44 234 60 236 90 C236 128 218 168 214 198 Z", "#b9722f"), path("M200 194 C200 166 186 130 190 94 C192 70 198 56 207 52 C200 78 202 130 208 194 Z", "#e0a05a"),
        line("M183 88 Q209 98 234 88 M184 112 Q208 122 232 112", "#6b3a16", 6), circle(202, 211, 9, "#8a5220"), fist(203, 195, "warm", 4),
    ],
    "pilot": man("#6fb7e8", "#ffffff", "#7a4b2a", "light", path("M76 130 C66 60 100 42 128 42 C156 42 190 60 180 130 L170 130 C172 104 168 92 164 86 L92 86 C88 92 84 104 86 130 Z", "#6b4226"),
                 line("M80 74 L176 74", INK, 6), both(circle(110, 70, 14, "#bfe9f5", f'stroke="{BRASS}" stroke-width="5"'))),
    "shah": [
        background("#37448d", "#ffd98a", *(turned(turn, 128, 128, path("M128 128 L110 5.3 A124 124 0 0 1 146 5.3 Z", "#ffd98a", 'opacity="0.14"')) for turn in range(-120, 121, 30))),
        shoulders(RUBY), path("M104 172 C82 180 62 182 50 196 C66 222 98 238 128 240 C158 238 190 222 206 196 C194 182 174 180 152 172 Z", "#fffaf0"),
        both(*(path(f"M{x} {y} l4 10 l-4 5 l-4 -5 Z", INK) for x, y in ((64, 192), (84, 206), (106, 218), (86, 186)))),
        '<g transform="translate(0 12)">', large(both(path("M86 92 C70 96 70 112 76 118 C68 126 72 140 84 142 C92 140 94 128 90 118 Z", DARK)), head("olive", ears=False), eyes(DARK), beard(DARK, 190),
                                                 line("M100 153 q7 9 14 0 q7 9 14 0 q7 9 14 0 q7 9 14 0 M107 164 q7 9 14 0 q7 9 14 0 q7 9 14 0", "#5e3f33", 2.5)), "</g>",
        jewelled_crown(), line("M211 208 V88", "#a86f1c", 9), line("M209 206 V90", "#ffe7a8", 3), circle(211, 72, 15, RUBY, f'stroke="{BRASS}" stroke-width="5"'), fist(211, 196, "olive"),
    ],
    "hero": man("#85202f", "#ffd34d", "#66718c", "warm", beard(AUBURN, 184), cap("#b9c3d6", BRASS), both(path("M88 78 C68 77 62 68 68 54 C74 63 84 65 92 62 Z", IVORY)), brow=AUBURN),
    "santa": man("#14513a", "#bff0d0", RUBY, "light", beard(WHITE, 190), path("M82 78 C86 40 140 30 172 52 L186 84 L170 78 Z", RUBY), line("M84 82 Q128 68 172 82", WHITE, 15),
                 circle(188, 90, 10, WHITE), brow=GREY),
    "dervish": man("#c98a2c", "#fff0c9", "#33284a", "olive", sides(BROWN), beard(BROWN, 190), path("M90 84 L98 40 Q128 32 158 40 L166 84 Q128 74 90 84 Z", "#8a5a34"),
                   path("M90 84 L92 67 Q128 57 164 67 L166 84 Q128 74 90 84 Z", RUBY), line("M96 77 l7 -7 l8 5 l8 -7 l9 6 l9 -6 l8 7 l8 -5 l7 7", "#ffd98a", 3), brow=BROWN),
    "painter": woman("#e9b44c", "#fff6e3", "#3d8fd6", "light", long(AUBURN), fringe(AUBURN), turned(-12, 128, 56, ellipse(124, 56, 50, 17, RUBY), circle(124, 39, 4, RUBY))),
    "doctor": woman("#3fae7c", "#d9ffe9", WHITE, "warm", lining("#2c6fae"), scarf("#3d8fd6", "#1f558a"), glasses("#1f558a")),
    "nomad": woman("#d9602a", "#ffe0a3", "#1c7a76", "olive", "", braids(DARK), parted(DARK), cap(RUBY, BRASS), *(circle(x, 91 - 6 * (1 - abs(x - 128) / 44), 3.5, IVORY) for x in range(88, 170, 10))),
    "singer": woman("#3a2358", "#f08ad0", BRASS, "brown", circle(128, 93, 60, "#1d1412"), parted("#1d1412"), earrings(), smile(open=True)) + [
        line("M36 122 V88 L62 80 V114", "#ffd98a", 5), *(ellipse(x, y, 8, 6, "#ffd98a", f'transform="rotate(-20 {x} {y})"') for x, y in ((29, 123), (55, 115))),
        line("M170 168 L192 217", "#20282c", 17), turned(-24, 160, 150, ellipse(160, 148, 20, 22, "#b9c3d6"), line("M146 140 H174 M142 149 H178 M152 130 V164 M168 130 V164", "#7b8491", 2.5), box(140, 162, 40, 9, 4, "#e6ecf5")),
        line("M152 142 Q154 134 161 132", "#ffffff", 4), fist(185, 201, "brown", -24),
    ],
    "runner": woman("#2f9fb0", "#d9fbff", RUBY, "light", path("M160 56 C204 44 206 110 190 146 C186 116 184 90 166 80 Z", BLOND), parted(BLOND), line("M84 84 Q128 56 172 84", IVORY, 8)),
    "scholar": woman("#1f558a", "#bfe3ff", "#20282c", "olive", long(BROWN), parted(BROWN), glasses(BRASS), path("M92 56 L164 56 L166 76 Q128 66 90 76 Z", "#20282c"),
                     path("M128 34 L184 52 L128 66 L72 52 Z", "#39424a"), line("M176 52 L178 80", BRASS, 3)),
    "weaver": woman("#85202f", "#f6a08e", "#5a3d66", "warm", lining("#bf8429"), scarf(BRASS, "#a86f1c"), flower(100, 186, 5, RUBY, IVORY), flower(156, 186, 5, RUBY, IVORY), flower(128, 54, 5, RUBY, IVORY)),
    "queen": woman("#5a3d9a", "#ffd98a", "#8f1f4c", "warm", long(DARK), parted(DARK), both(circle(82, 132, 4, BRASS), circle(82, 141, 5.5, "#1f9a64", f'stroke="{BRASS}" stroke-width="2"'))) + [
        line("M98 178 Q128 214 158 178", BRASS, 4), *(circle(x, y, 5, IVORY) for x, y in ((102, 184), (112, 192), (144, 192), (154, 184))), circle(128, 199, 8, "#1f9a64", f'stroke="{BRASS}" stroke-width="4"'),
        '<g transform="translate(18 1) scale(0.86)">', jewelled_crown(), "</g>",
    ],
    "storyteller": woman("#1d2459", "#8fa0ff", "#8c2c4b", "olive", long("#1d1412"), parted("#1d1412"), earrings(), smile(open=True), line("M84 88 Q128 62 172 88", BRASS, 4), circle(128, 80, 6, "#2f9fb0", f'stroke="{BRASS}" stroke-width="3"')) + [
        path("M128 192 Q92 172 50 184 L56 226 Q96 218 128 238 Q160 218 200 226 L206 184 Q164 172 128 192 Z", "#1c7a76"),
        path("M128 190 Q94 168 56 178 L61 218 Q98 210 128 230 Q158 210 195 218 L200 178 Q162 168 128 190 Z", "#fff6e3"), path("M128 190 Q112 179 96 177 L99 213 Q115 218 128 230 Z", "#ecdcb8"), line("M128 191 V229", "#b98f4e", 4),
        both(line("M70 188 Q92 184 114 194 M72 198 Q94 194 114 204 M74 208 Q94 204 108 210", "#a08a6a", 3.5)), both(fist(62, 209, "olive", 70)),
    ],
    "spring": woman("#9bd3a5", "#ffffff", "#e0607a", "light", long(BROWN), parted(BROWN), *(flower(x, y, 7, c) for x, y, c in ((88, 76, IVORY), (105, 60, "#f3a0b4"), (128, 54, IVORY), (151, 60, "#f3a0b4"), (168, 76, IVORY)))),
    "winter": woman("#3b0d1f", "#e0343f", "#1f6e4c", "warm", long(DARK), parted(DARK), cap("#d92f45", "#1f6e4c"), *(ellipse(x, y, 2, 3.5, INK) for x, y in ((108, 58), (128, 50), (148, 58)))),
}


# Animals and others -----------------------------------------------------------------------------------------

def eye(x, y, size=9):
    return ellipse(x, y, size, size * 1.15, INK) + circle(x + 3, y - 4, size / 3, "#ffffff")


def beady(y=122, apart=26, size=9):
    return eye(128 - apart, y, size) + eye(128 + apart, y, size)


def snout(color, y=150, nose=INK):
    return (ellipse(128, y + 6, 30, 23, color) + path(f"M116 {y - 6} Q128 {y - 11} 140 {y - 6} Q135 {y + 6} 128 {y + 7} Q121 {y + 6} 116 {y - 6} Z", nose)
            + line(f"M128 {y + 6} V{y + 12} M112 {y + 14} Q121 {y + 21} 128 {y + 12} Q135 {y + 21} 144 {y + 14}", INK, 3.5))


def pointed(fur, inner):
    return both(path("M62 108 L62 42 L116 72 Z", fur), path("M72 92 L72 58 L100 74 Z", inner))


def rounded(fur, inner):
    return both(circle(76, 74, 23, fur), circle(77, 76, 12, inner))


def beast(sky, glow, coat, fur, behind, *face):
    return [background(sky, glow), shoulders(coat), behind, ellipse(128, 128, 72, 64, fur), *face]


def plume(turn, color, heart, reach):
    """Draws one feather of a fan. Its tip is `reach` away from the centre of the image."""
    angle = turn * pi / 180
    top = round(174 - 46 * cos(angle) - (reach ** 2 - (46 * sin(angle)) ** 2) ** 0.5)
    return turned(turn, 128, 174, path(f"M128 174 Q104 {top + 64} 108 {top + 26} Q110 {top + 6} 128 {top} Q146 {top + 6} 148 {top + 26} Q152 {top + 64} 128 174 Z", color), line(f"M128 170 V{top + 40}", BRASS, 2.5),
                  ellipse(128, top + 25, 12, 15, BRASS), ellipse(128, top + 27, 8, 10, heart), circle(128, top + 30, 3.5, IVORY))


WHISKERS = both(line("M92 152 L54 146 M92 160 L56 166", IVORY, 2.5))
STRIPES = both(path("M57 118 L84 126 L57 134 Z", INK), path("M62 146 L86 146 L68 160 Z", INK)) + line("M104 76 Q128 90 152 76 M113 92 Q128 102 143 92", INK, 6)
COLLAR = (line("M86 180 Q128 228 170 180", "#a86f1c", 19) + line("M86 180 Q128 228 170 180", BRASS, 15) + both(dots(RUBY, (108, 200, 4.5)), dots("#2f9fd6", (95, 190, 4)))
          + circle(128, 214, 16, "#a86f1c") + circle(128, 214, 14, "#ffe7a8") + circle(128, 214, 10, "#1f9a64") + line("M122 211 Q124 207 128 207", "#c9ffe6", 3))
MANE = "".join(circle(128 + 72 * sin(i * pi / 7), 124 - 68 * cos(i * pi / 7), 26, "#9a5220") for i in range(14))
SPOTS = both(*(circle(x, y, 4, INK) for x, y in ((74, 118), (84, 98), (104, 84), (120, 96), (72, 142), (120, 76))), line("M110 130 Q104 148 98 164", INK, 4))
BEAK = path("M114 136 Q128 128 142 136 L128 164 Z", BRASS)
AVATARS |= {
    "cat": beast("#e0607a", "#ffd0d6", "#1c7a76", "#aab2bd", pointed("#aab2bd", "#f3a0b4"), snout(WHITE, nose="#e0607a"), beady(), WHISKERS, line("M128 68 V86 M112 71 L115 86 M144 71 L141 86", "#7b8491", 6)),
    "fox": beast("#1f6e4c", "#a9e0cf", "#37448d", "#e8772e", pointed("#e8772e", INK), both(path("M57 132 C84 122 112 140 128 160 V192 C92 192 62 166 57 132 Z", IVORY)), snout(IVORY, 156), beady(120)),
    "bear": beast("#3d8fd6", "#d9f0ff", RUBY, "#8a5a34", rounded("#8a5a34", "#d9a877"), snout("#e6c39a"), beady()),
    "panda": beast("#7fc08a", "#ffffff", "#20282c", WHITE, rounded("#20282c", "#39424a"), both(turned(24, 100, 122, ellipse(100, 122, 17, 23, "#20282c")), circle(102, 120, 8, WHITE)), beady(120, 26, 5), snout("#ffffff", 154)),
    "rabbit": beast("#8d6fd0", "#f0e0ff", BRASS, WHITE, both(ellipse(100, 56, 17, 42, WHITE), ellipse(100, 56, 8, 30, "#f3a0b4")), snout("#ffffff", nose="#e0607a"), beady(), both(circle(84, 148, 11, "#f9c6cf"))),
    "dog": beast("#e9b44c", "#fff6e3", "#3d8fd6", "#d9a877", "", circle(154, 118, 22, "#a86b43"), snout(IVORY), beady(), path("M119 170 Q128 194 137 170 Z", "#e0607a"), both(path("M88 68 C50 62 36 120 50 152 C74 148 84 108 88 68 Z", "#7a4b2a"))),
    "wolf": beast("#1d2459", "#8fa0ff", "#39424a", "#7b8491", pointed("#7b8491", "#39424a"), both(path("M58 138 C80 104 112 104 128 146 V192 C92 192 64 168 58 138 Z", "#dfe4ee")), snout(WHITE, 154), beady(126), both(line("M88 108 L114 116", INK, 5))),
    "tiger": beast("#14513a", "#9bd3a5", "#7a1b3a", "#f0932b", rounded("#f0932b", IVORY) + COLLAR, both(path("M57 138 C62 170 88 190 120 192 C98 178 86 160 84 142 Z", IVORY), ellipse(102, 108, 12, 9, IVORY)),
                   STRIPES, snout(IVORY), beady(), WHISKERS),
    "cheetah": beast("#b9652a", "#ffe0a3", "#1c7a76", "#f0c36a", rounded("#f0c36a", INK), SPOTS, snout(IVORY), beady()),
    "lion": beast("#85202f", "#ffd34d", "#37448d", "#efb552", MANE + rounded("#efb552", "#c98636"), snout(IVORY), beady(), WHISKERS),
    "owl": beast("#2e1b47", "#c79bd0", "#6b4226", "#8a5a34", both(path("M62 104 L58 52 L110 72 Z", "#8a5a34")), both(circle(100, 122, 31, IVORY), circle(100, 122, 19, BRASS)), beady(122, 28, 11), BEAK),
    "penguin": beast("#6fb7e8", "#ffffff", RUBY, "#20282c", "", both(ellipse(104, 132, 34, 44, WHITE)), ellipse(128, 160, 46, 30, WHITE), beady(124, 24), path("M110 144 Q128 132 146 144 Q128 168 110 144 Z", "#f08a2c")),
    "frog": beast("#17707f", "#9fe3ee", BRASS, "#6cc24a", "", both(circle(92, 78, 26, "#6cc24a"), circle(92, 78, 17, WHITE), circle(80, 142, 10, "#f3a0a6"), circle(120, 122, 2.5, INK)), beady(78, 35), line("M90 146 Q128 180 166 146", INK, 5)),
    "falcon": [
        background("#2b4a9c", "#bfe3ff"), shoulders("#4a2d20"), path("M92 176 H164 L172 243.9 A124 124 0 0 1 84 243.9 Z", IVORY), line("M100 208 Q128 218 156 208 M97 226 Q128 237 159 226", "#b98449", 6),
        ellipse(128, 120, 68, 70, "#6b4226"), both(path("M128 126 C108 114 88 128 76 140 C78 164 100 190 128 192 Z", IVORY), path("M90 128 C80 146 80 160 90 176 C102 166 108 150 108 134 Z", "#6b4226"), circle(100, 120, 18, BRASS)),
        beady(121, 28, 12), both(line("M76 100 L114 112", INK, 7)), path("M110 140 Q128 122 146 140 Q144 166 128 182 Q112 166 110 140 Z", BRASS), path("M117 164 Q128 158 139 164 Q136 176 128 184 Q120 176 117 164 Z", INK),
    ],
    "simurgh": [
        background("#1d2459", "#ffd98a"), *(plume(turn, "#12606e", RUBY, 121) for turn in (-90, 90, -54, 54, -18, 18)), *(plume(turn, "#23a79e", "#1d2459", 112) for turn in (-72, 72, -36, 36, 0)),
        path("M90 108 C106 124 104 142 86 160 C62 182 56 212 66 235.4 A124 124 0 0 0 206 224.3 C204 190 176 172 156 152 C142 136 142 116 138 88 Z", "#f0802b"),
        path("M66 235.4 C56 212 62 182 86 160 C94 152 100 144 100 134 C126 150 138 190 124 252 A124 124 0 0 1 66 235.4 Z", "#ffc94a"),
        line("M88 176 q7 9 14 0 q7 9 14 0" + "".join(f" M74 {y}" + " q7 9 14 0" * 3 for y in (192, 208, 224)), "#e08a1e", 3.5),
        path("M140 178 C176 164 206 192 206 224.3 A124 124 0 0 1 134 251.8 C120 224 122 190 140 178 Z", RUBY), line("M138 190 q9 9 18 0 q9 9 18 0 q7 7 13 2", "#f0802b", 5),
        line("M152 206 Q178 206 194 228 M146 222 Q166 222 180 238 M144 238 Q154 238 160 244", "#ffd98a", 5), line("M102 142 Q124 152 148 142", BRASS, 9), dots("#23a79e", (112, 146, 4), (126, 148.5, 4.5), (140, 145, 4)),
        *(turned(turn, 122, 84, path("M122 84 Q112 54 112 40 Q112 26 122 16 Q132 26 132 40 Q132 54 122 84 Z", color), circle(122, 40, 5, heart)) for turn, color, heart in ((64, RUBY, IVORY), (40, "#ffc94a", RUBY), (16, RUBY, IVORY), (-8, "#ffc94a", RUBY))),
        path("M78 94 C54 90 40 104 42 136 C50 122 64 120 86 118 Z", "#ffe7a8"), line("M46 124 Q60 110 80 110", "#b8741f", 3.5), path("M42 136 C41 124 43 116 47 110 Q54 114 56 124 Q47 128 42 136 Z", "#3a2a3a"),
        circle(108, 96, 32, "#f0802b"), path("M78 104 C74 78 96 64 114 66 C130 70 140 86 128 92 C112 94 108 116 84 118 Z", "#ffc94a"),
        ellipse(100, 94, 13, 10, IVORY), eye(98, 94, 7), line("M82 90 Q94 76 112 88 Q120 94 130 88", INK, 4.5),
    ],
    "robot": [background("#2f7d77", "#bfe9df"), shoulders("#66718c"), line("M128 70 V44", "#b9c3d6", 6), circle(128, 40, 9, RUBY), both(ellipse(62, 126, 12, 22, BRASS)),
              box(64, 66, 128, 116, 30, "#b9c3d6"), box(78, 88, 100, 74, 22, "#20282c"),
              both(ellipse(106, 116, 9, 12, "#6ff0d9")), line("M110 140 Q128 153 146 140", "#6ff0d9", 5)],
    "alien": beast("#231536", "#8d4fb3", "#b9c3d6", "#8fdc7a", both(line("M104 72 L88 42", "#8fdc7a", 6), circle(86, 40, 9, BRASS)), beady(120, 30, 17), line("M114 162 Q128 172 142 162", INK, 4)),
    "ghost": [background("#3a2358", "#c79bd0"), path("M64 124 C64 30 192 30 192 124 V208 L171 192 L150 214 L128 194 L106 214 L85 192 L64 208 Z", WHITE), beady(112, 24, 10), ellipse(128, 148, 11, 14, INK), both(circle(88, 136, 10, "#f9c6cf"))],
    "genie": [
        background("#5a3d9a", "#ffd98a", dots("#ffe7a8", (40, 92, 4), (218, 96, 4), (58, 60, 3), (204, 58, 3))), path("M84 186 C92 206 62 196 58 214 C56 224 64 224 68 216 C78 206 150 222 172 186 Z", SKINS["blue"][1]),
        path("M104 148 C82 154 60 158 62 180 C64 202 100 208 128 206 C156 208 192 202 194 180 C196 158 174 154 152 148 Z", SKINS["blue"][0]),
        both(path("M104 148 C84 154 62 156 61 178 Q62 190 70 196 L110 200 C112 180 110 162 112 150 Z", RUBY), line("M111 152 Q112 176 110 198", "#ffd98a", 4)),
        '<g transform="translate(0 -20)">', head("blue"), eyes("#1c3466"), smile("#1c3466"), line("M128 134 Q116 128 106 134 Q98 138 95 130 M128 134 Q140 128 150 134 Q158 138 161 130", "#1c3466", 5),
        both(circle(82, 132, 6, "none", f'stroke="{BRASS}" stroke-width="4"')), turban("#ffc94a", "#c2303c"), "</g>", line("M92 150 Q128 172 164 150", BRASS, 8),
        *(line(arm, color, width) for arm in ("M186 172 Q192 200 162 198 L112 188", "M70 172 Q64 200 94 198 L148 186") for color, width in ((SKINS["blue"][1], 24), (SKINS["blue"][0], 19))),
        path("M44 212 Q60 210 70 220 Q96 208 140 210 Q180 210 186 226 Q176 240 140 244 H116 Q84 240 66 228 Q54 222 44 212 Z", BRASS), line("M182 216 Q206 208 202 222 Q198 232 178 232", BRASS, 6), line("M84 222 Q126 232 172 222", "#a86f1c", 4),
    ],
    "teapot": [background("#a86f1c", "#fff0c9"), circle(192, 136, 26, "none", f'stroke="{WHITE}" stroke-width="11"'), path("M72 160 C44 150 46 118 30 104 L50 100 C58 116 62 124 76 124 Z", WHITE),
               ellipse(128, 144, 66, 60, WHITE), path("M92 94 C98 64 158 64 164 94 Z", "#3d8fd6"), circle(128, 66, 9, BRASS), line("M78 176 Q128 204 178 176", "#3d8fd6", 7), beady(134, 22, 8), line("M116 156 Q128 167 140 156", INK, 4)],
    "pomegranate": [
        background("#1f6e4c", "#bff0d0"), path("M104 78 L94 38 L114 54 L128 30 L142 54 L162 38 L152 78 Z", "#c21f38"), circle(128, 142, 80, "#e0343f"), line("M66 122 Q74 92 98 78", "#ff9a94", 7),
        path("M56 146 Q92 124 128 140 Q164 124 200 146 Q196 206 128 216 Q60 206 56 146 Z", "#fff0cf"),
        *(path(f"M{x} {y - 11} C{x + 12} {y - 8} {x + 11} {y + 10} {x} {y + 11} C{x - 11} {y + 10} {x - 12} {y - 8} {x} {y - 11} Z", "#b8102c") + ellipse(x - 3, y - 3, 3, 4, "#ff8a94")
          for x, y in ((76, 155), (97, 150), (118, 158), (140, 157), (161, 150), (181, 155), (86, 175), (107, 173), (150, 173), (171, 175), (128, 180), (103, 195), (153, 195), (128, 202))),
        beady(112, 27, 9), both(circle(74, 128, 8, "#ff9a94")),
    ],
    "sun": [background("#3d8fd6", "#ffffff"), *(turned(i * 30, 128, 128, path("M112 66 L128 20 L144 66 Z", "#f0932b")) for i in range(12)), circle(128, 128, 70, "#ffd34d"),
            beady(), line("M90 104 Q108 92 128 108 Q148 92 166 104", INK, 5), both(circle(88, 146, 12, "#f6a05c")), line("M112 154 Q128 169 144 154", RUBY, 5)],
    "moon": [background("#1d2459", "#8fa0ff", circle(44, 96, 3, IVORY), circle(222, 76, 4, IVORY), circle(196, 196, 3, IVORY)), circle(128, 128, 74, "#f6efd2"), circle(172, 158, 11, "#e0d6ac"), circle(84, 160, 9, "#e0d6ac"),
             path("M60 92 C64 44 118 26 160 40 C196 52 214 84 212 128 L200 128 C198 112 192 104 186 100 Q124 68 60 92 Z", "#8d6fd0"), line("M64 94 Q124 62 188 96", "#d6c8fa", 17), circle(206, 132, 12, "#d6c8fa"),
             both(line("M92 124 Q103 135 114 124", INK, 5)), line("M116 156 Q128 166 140 156", INK, 4)],
}


# Avatars of battle passes, bundles and weekly offers, each with its own silhouette --------------------------

def knitted(wool, shade):
    """Draws a scarf for a neck that is hidden by the head."""
    return (path("M146 204 L180 199 L189 228 L156 238 Z", shade) + ellipse(128, 191, 69, 30, wool)
            + line("M82 192 L74 204 M102 206 L97 217 M154 206 L159 217 M174 192 L182 204 M162 226 L179 220", IVORY, 6))


def before(scenery, person):
    """Adds scenery between the background and the person."""
    return [person[0], scenery, *person[1:]]


def spade(x, y, size, fill):
    return turned(180, x, y, heart(x, y, size, fill), path(f"M{x - 4 * size} {y - 13 * size} H{x + 4 * size} L{x} {y} Z", fill))


def card(turn, suit, color):
    """Draws one card of a fan."""
    return turned(turn, 70, 230, box(50, 151, 40, 60, 7, "#cdbfa6"), box(52, 153, 36, 56, 5, "#ffffff"), suit(60, 164, 0.6, color), suit(71, 184, 1.2, color))


AVATARS |= {
    "reindeer": [
        background("#b3243a", "#ffb9a8", dots(IVORY, (30, 112, 4), (48, 66, 3), (128, 26, 4), (208, 66, 3), (226, 116, 4), (42, 160, 3), (214, 158, 3))),
        both(line("M108 84 C102 62 84 60 68 34 M88 58 C74 62 58 56 50 44 M96 64 C98 50 94 42 90 32", "#f3d08a", 10)),
        shoulders("#7a4b2a"), both(turned(-24, 70, 104, ellipse(62, 104, 24, 12, "#9a5f35"), ellipse(62, 105, 14, 6, "#e6b98a"))),
        knitted("#1f9a64", "#17714a"),
        path("M128 70 C164 70 186 92 184 120 C182 142 170 150 168 168 C166 192 148 202 128 202 C108 202 90 192 88 168 C86 150 74 142 72 120 C70 92 92 70 128 70 Z", "#9a5f35"),
        path("M112 74 Q118 92 128 96 Q138 92 144 74 Q128 66 112 74 Z", "#7a4b2a"),
        ellipse(128, 172, 36, 27, "#f0cfa2"), line("M112 182 Q128 196 144 182", INK, 4), beady(122, 29, 10),
        circle(128, 160, 17, "#f0283c"), ellipse(122, 153, 5, 4, "#ffc2bd"),
    ],
    "dragon": [
        background("#0f6f62", "#ffe39a"),
        both(*(turned(turn, 128, 132, path("M108 70 Q112 36 128 22 Q144 36 148 70 Z", color)) for turn, color in ((108, "#f0932b"), (84, BRASS), (60, "#f0932b"))), ellipse(92, 130, 45, 50, "#f0932b")),
        both(line("M102 84 C98 62 84 52 84 30 M90 56 C78 56 68 50 64 40", "#ffd34d", 11)),
        path("M78 200 C84 176 172 176 178 200 L186 237.6 A124 124 0 0 1 70 237.6 Z", "#c21f30"), line("M98 212 Q128 222 158 212 M96 228 Q128 238 160 228", "#ffd34d", 7),
        path("M128 66 C168 66 192 90 188 120 C186 138 178 146 178 164 C176 190 152 202 128 202 C104 202 80 190 78 164 C78 146 70 138 68 120 C64 90 88 66 128 66 Z", "#e0343f"),
        path("M128 70 L138 88 L128 106 L118 88 Z", "#ffd34d"),
        both(ellipse(98, 120, 17, 16, IVORY), path("M72 108 C78 88 104 86 120 108 C104 102 90 102 72 108 Z", "#ffd34d")), beady(121, 27, 8),
        ellipse(128, 168, 47, 26, "#ff7a4f"), both(circle(110, 150, 13, "#ff7a4f"), ellipse(110, 151, 5, 4, "#8c1626")),
        line("M92 172 Q110 186 128 178 Q146 186 164 172", "#8c1626", 5), both(path("M102 179 L114 181 L107 192 Z", IVORY), line("M86 172 C58 176 74 214 46 204", "#ffd34d", 6)),
    ],
    "goldfish": [
        background("#0f8fa8", "#8fe6ea", path("M36.8 44 A124 124 0 0 1 219.2 44 Z", "#d3f6f4"), ellipse(128, 44, 91.2, 11, "#6fd3de"),
                   line("M66 222 C58 210 74 202 64 188 M84 222 C76 210 92 206 86 194", "#2fa36b", 7), path("M48 223 Q128 190 208 223 A124 124 0 0 1 48 223 Z", "#f3d08a")),
        path("M150 130 C170 96 196 60 222 66 C216 90 220 104 206 124 C226 140 232 168 220 190 C190 192 166 162 150 140 Z", "#ff9f3d"),
        line("M166 126 Q190 96 210 82 M168 134 Q194 134 204 128 M166 142 Q190 166 212 176", "#f0702b", 4),
        path("M78 100 C92 58 132 56 158 76 C150 88 152 98 156 112 Z", "#ff9f3d"), path("M112 170 C116 194 132 206 150 204 C146 190 148 178 150 164 Z", "#ff9f3d"),
        path("M30 138 C40 96 88 80 124 90 C152 98 164 118 170 134 C162 156 142 178 108 182 C70 186 38 168 30 138 Z", "#f5702b"),
        *(line(f"M{x} {y} q10 9 0 18", "#ffb057", 4) for x, y in ((112, 104), (130, 108), (121, 126), (139, 128), (112, 146), (130, 146))),
        path("M36 152 C60 164 110 166 150 160 C138 174 124 180 108 182 C76 186 48 174 36 152 Z", "#ffc861"),
        circle(74, 124, 17, "#ffffff"), eye(71, 125, 10), line("M40 150 Q52 160 62 152", INK, 4), circle(86, 148, 8, "#ff9a94"),
        *(circle(x, y, r, "none", 'stroke="#e9ffff" stroke-width="4"') for x, y, r in ((42, 96, 8), (58, 74, 5.5), (46, 64, 3))),
    ],
    "paperhat": [
        background("#a4c93a", "#f7ffd0"), path("M48 222.7 C56 196 82 188 104 182 L152 182 C174 188 200 196 208 222.7 A124 124 0 0 1 48 222.7 Z", IVORY),
        path("M90 212 H166 L172 243.9 A124 124 0 0 1 84 243.9 Z", RUBY), both(line("M84 190 L97 216", RUBY, 11), circle(98, 219, 5, BRASS)),
        path("M110 168 H146 V184 Q128 198 110 184 Z", SKINS["warm"][1]),
        both(circle(62, 134, 15, SKINS["warm"][0]), circle(63, 135, 8, SKINS["warm"][1])),
        path("M128 62 C172 62 194 92 192 126 C190 162 160 184 128 184 C96 184 66 162 64 126 C62 92 84 62 128 62 Z", SKINS["warm"][0]),
        both(circle(84, 148, 13, SKINS["warm"][2], 'opacity="0.5"'), dots("#b97c4d", (80, 143, 2.2), (88, 147, 2.2), (80, 152, 2.2)), line("M90 107 Q101 100 112 106", BROWN, 5)),
        beady(126, 27, 9), line("M122 142 Q128 147 134 142", SKINS["warm"][1], 4), path("M104 152 Q128 158 152 152 Q148 176 128 176 Q108 176 104 152 Z", "#7c2a2c"),
        path("M112 154 Q128 157 144 154 L143 161 Q128 164 113 161 Z", "#ffffff"), line("M128 155 V162", "#7c2a2c", 3),
        path("M64 122 C60 92 78 78 96 74 L164 74 C180 80 196 94 192 122 C184 112 182 104 180 98 L160 104 L150 96 L132 106 L116 96 L98 106 L80 98 C76 106 72 114 64 122 Z", BROWN),
        path("M72 84 L128 14 L184 84 Z", "#ffffff"), path("M128 14 L184 84 H128 Z", "#e4e8ea"),
        path("M40 92 L74 62 Q128 80 182 62 L216 92 Q128 112 40 92 Z", "#f7f7f2"), line("M76 76 Q128 90 180 76 M66 87 Q128 100 190 87", "#b4bdc2", 3.5, 'stroke-dasharray="16 8"'),
    ],
    "flamingo": [
        background("#16a3a0", "#d8fff0", path("M196 214 C172 170 186 122 222 104 C238 140 230 184 196 214 Z M66 224 C30 208 20 178 26 146 C56 156 74 186 66 224 Z", "#0f7f80"),
                   line("M202 196 Q204 150 218 122 M60 208 Q52 180 36 162", "#16a3a0", 4)),
        path("M70 237.6 C70 196 112 178 152 184 C186 188 206 200 220 211.1 A124 124 0 0 1 70 237.6 Z", "#ff86a8"), path("M134 222 C136 196 176 186 218 213.2 A124 124 0 0 1 168 245.4 C150 246 132 238 134 222 Z", "#f0608c"),
        line("M118 76 C180 54 190 112 152 134 C118 154 104 176 122 216", "#ff86a8", 29), ellipse(112, 82, 33, 27, "#ff86a8"),
        path("M98 57 C66 62 46 84 44 112 C44 124 50 130 56 128 C62 114 74 108 98 107 Q84 82 98 57 Z", "#ffe3d2"), path("M46 98 C42 112 44 132 56 130 C60 118 66 112 74 108 Z", INK),
        circle(108, 78, 9, "#ffffff"), circle(106, 79, 5.5, INK), circle(108, 77, 2, "#ffffff"),
        line("M152 212 Q170 222 194 212 M150 228 Q164 236 180 230", "#ff9fba", 6),
    ],
    "climber": before(
        path("M4.6 140 L50 62 L128 170 L208 50 L251.4 140 A124 124 0 0 1 222 209.4 L34 209.4 A124 124 0 0 1 4.6 140 Z", "#54719f")
        + path("M50 62 L79 102 L66 97 L54 112 L42 98 L29 98 Z M208 50 L231 98 L216 90 L202 106 L190 92 L178 95 Z", "#ffffff")
        + line("M202 210 L222 116", "#b9783e", 9) + path("M196 104 C214 98 232 104 240 122 C228 116 212 116 198 120 Z", "#dfe4ee"),
        woman("#8ed3f5", "#ffffff", "#ffc02e", "warm", "", parted(BROWN), path("M78 90 C74 50 104 38 128 38 C152 38 182 50 178 90 Q128 74 78 90 Z", "#e5383b"),
              line("M111 46 Q104 56 102 66 M145 46 Q152 56 154 66", WHITE, 5), line("M79 87 Q128 71 177 87", "#8c1626", 6), circle(128, 76, 11, "#39424a"), circle(128, 76, 6.5, "#fffbe0"))
        + [both(path("M78 186 L93 180 L98 248.3 A124 124 0 0 1 80 242.3 Z", "#1f8a7c"), line("M84 214 H95", WHITE, 5)), *(ellipse(70 - i, 132 + i * 17, 13, 12, BROWN) for i in range(5)), line("M58 207 H74", "#2fb3a0", 7)]),
    "musician": [
        background("#c4b0ee", "#ffffff"), large(both(dots("#55515c", (88, 86, 16), (82, 108, 17), (78, 130, 17), (80, 152, 18), (96, 166, 18)))), shoulders("#1c7a76"),
        path("M102 175 L128 206 L154 175 L146 171 L110 171 Z", IVORY),
        large(head("olive", ears=False), eyes("#55515c", closed=True), smile(), moustache("#55515c"),
              path("M80 112 C74 70 98 46 130 46 C160 46 182 70 176 112 C172 88 162 72 142 70 C116 68 90 78 80 112 Z", "#55515c"), line("M96 70 Q112 54 134 54 M154 58 Q166 66 170 80", "#8b8792", 4)),
        line("M92 206 L222 76", "#7a4b2a", 12), line("M96 202 L216 82", "#d9a05a", 4), line("M194 86 L212 104 M206 74 L224 92", "#4a2d20", 6),
        turned(45, 92, 204, ellipse(92, 200, 29, 36, "#8a4a22"), ellipse(92, 200, 22, 29, "#efbb78"), line("M84 216 H100", "#7a4b2a", 4)), line("M198 202 Q216 176 196 130", "#1c7a76", 27), fist(187, 111, "olive", 45),
    ],
    "bee": [
        background("#6f5bd0", "#efe6ff", path("M48 223 Q128 194 208 223 A124 124 0 0 1 48 223 Z", "#43a564")),
        flower(60, 202, 13, "#ff8fb0"), flower(200, 198, 12, "#ffffff"), flower(172, 226, 9, "#ff8fb0"), flower(92, 228, 9, "#ffffff"),
        both(turned(32, 66, 84, ellipse(63, 81, 39, 27, "#e6f8ff"), line("M42 81 H76", "#a9d8ee", 4)), line("M110 70 Q104 44 86 40", INK, 6), circle(84, 40, 8, INK)), path("M120 184 L128 206 L136 184 Z", INK),
        ellipse(128, 126, 66, 62, "#ffc928"),
        path("M67.1 150 Q128 166 188.9 150 A66 62 0 0 1 180.1 164 Q128 182 75.9 164 A66 62 0 0 1 67.1 150 Z M86.2 174 Q128 190 169.8 174 A66 62 0 0 1 86.2 174 Z", INK),
        beady(114, 27, 10), both(circle(84, 133, 10, "#ff9a6b")), line("M114 132 Q128 146 142 132", INK, 5),
    ],
    "duck": [
        background("#54799c", "#cfe6f5", line("M40 84 L34 102 M66 46 L60 64 M196 44 L190 62 M224 92 L218 110 M38 150 L32 168 M226 150 L220 168 M128 12 L124 24", "#dff3ff", 5)),
        shoulders("#f7b718"), circle(128, 128, 60, WHITE), line("M128 196 V246", "#c98a0c", 4), dots("#fff6e3", (142, 206, 5), (142, 228, 5)),
        path("M80 148 C92 130 112 136 128 136 C144 136 164 130 176 148 C180 164 156 176 128 176 C100 176 76 164 80 148 Z", "#f0702b"), line("M84 154 Q128 170 172 154", "#b8450f", 4), both(ellipse(116, 145, 4, 2.5, "#b8450f")),
        beady(116, 26, 9), both(circle(82, 132, 9, "#f9c6cf")),
        path("M72 98 C70 46 102 30 128 30 C154 30 186 46 184 98 Z", "#ffd034"), line("M128 32 V80 M98 40 Q90 58 90 80 M158 40 Q166 58 166 80", "#e09e10", 4),
        path("M36 118 C54 78 202 78 220 118 C214 126 200 118 186 110 C160 96 96 96 70 110 C56 118 42 126 36 118 Z", "#f7b718"),
    ],
    "camel": [
        background("#43307c", "#f08ab0", circle(92, 70, 27, "#ffd98a")), path("M14 176 C60 150 96 178 140 170 C180 162 214 156 242 176 A124 124 0 0 1 14 176 Z", "#b9527a"),
        turned(-35, 132, 62, ellipse(132, 62, 9, 16, "#b98449")),
        path("M34 209.4 C36 156 46 118 72 118 C96 118 98 166 116 168 C132 168 132 124 126 96 C120 64 144 48 172 56 C202 63 229 80 231 102 C232 118 219 126 203 125 C190 124 182 130 179 140 C176 162 194 200 178 241.5 A124 124 0 0 1 34 209.4 Z", "#ecbf7f"),
        dots("#8a5a34", (142, 58, 10), (155, 51, 11), (170, 52, 9)),
        line("M198 68 Q190 96 196 124 M192 98 L130 106", RUBY, 7), line("M131 146 Q154 162 178 146", RUBY, 11), circle(154, 166, 10, BRASS),
        ellipse(170, 84, 9, 10, INK), path("M157 84 C157 68 183 68 183 84 Z", "#cf9d5f"), line("M155 84 H184", INK, 4.5), line("M228 110 Q214 118 204 110 M219 92 L223 95", INK, 4.5),
        path("M46 148 C50 128 58 115 72 115 C88 115 94 128 99 150 L110 206 Q78 222 39 206 Z", RUBY), line("M44 160 Q72 172 100 160 M41 192 Q76 206 107 192", "#ffd34d", 6), path("M73 170 L84 183 L73 196 L62 183 Z", "#2fb3a0"),
    ],
    "jester": man("#0e5f58", "#7fe0c0", "#d6336c", "light", sides(AUBURN), path("M101 122 L106 131 L101 140 L96 131 Z", "#6a45b8"), brow=AUBURN) + [
        path("M128 200 L160 177 C178 184 210 188 222 209 A124 124 0 0 1 128 252 Z", "#6a45b8"), both(path("M128 176 L104 174 L76 184 L88 214 L108 196 L128 222 Z", "#ffd34d")),
        path("M128 34 C92 18 42 38 26 94 C44 80 60 82 72 92 Q98 72 128 74 Z", "#d6336c"), path("M128 34 C164 18 214 38 230 94 C212 80 196 82 184 92 Q158 72 128 74 Z", "#6a45b8"),
        path("M98 56 Q108 18 128 18 Q148 18 158 56 Q146 76 128 76 Q110 76 98 56 Z", "#ffd34d"),
        *(circle(x, y, 10, BRASS) + line(f"M{x} {y + 2} V{y + 7}", "#8a5a1c", 3) for x, y in ((27, 99), (229, 99), (128, 18), (88, 216), (168, 216), (128, 224))),
    ],
    "astronomer": before(dots("#ffe9a3", (40, 84, 4), (62, 48, 3), (96, 20, 3), (232, 118, 4), (176, 24, 3), (26, 132, 3)), [
        *man("#141b4d", "#6f7fe0", "#3346b8", "brown", both(dots(WHITE, (86, 82, 10), (81, 95, 9), (92, 71, 8))), moustache(WHITE), brow=WHITE),
        dots("#ffe9a3", (70, 206, 4), (92, 226, 3), (160, 232, 4)), line("M200 200 Q216 160 192 106", "#3346b8", 28),
        turned(-35, 150, 100, box(140, 89, 24, 22, 4, "#6b3f1a"), box(160, 85, 32, 30, 4, "#ffd98a"), box(188, 80, 38, 40, 4, BRASS), box(184, 78, 8, 44, 4, "#a8742a"), box(224, 77, 9, 46, 4, "#a8742a")), fist(184, 84, "brown", 55),
    ]),
    "calligrapher": before(
        large(circle(169, 63, 19.5, DARK)) + line("M161 23 L198 67", RUBY, 6), [
        *woman("#f0dfba", "#ffffff", "#2b3f8f", "warm", "", parted(DARK)),
        turned(-10, 86, 200, box(53, 176, 66, 48, 4, "#17a3a3"), box(58, 181, 56, 38, 2, "#fff6e3"),
               path("M64 187 C64 205 76 206 88 206 C101 206 110 203 107 186 C104 196 98 197 88 197 C77 197 69 197 64 187 Z M85 207 L91 212 L85 217 L79 212 Z", INK)), fist(117, 214, "warm", 80),
        line("M186 212 L194 188", "#2b3f8f", 28), line("M178 228 L216 112", "#b9783e", 10), path("M210 114 L222 118 L224 92 Z", INK), fist(194, 180, "warm", 20),
    ]),
    "detective": man("#34436b", "#a9c4ff", "#c79a5b", "light", sides(BROWN), brow=BROWN) + [
        both(path("M104 170 L128 214 L92 226 L66 178 Z", "#dcb577")),
        path("M76 72 C78 26 106 22 128 30 C150 22 178 26 180 72 Z", "#6b4a36"), path("M75 58 Q128 46 181 58 L183 74 Q128 60 73 74 Z", INK), path("M34 80 C70 56 186 56 222 80 C196 88 176 74 128 74 C80 74 60 88 34 80 Z", "#7d5840"),
        line("M174 130 L204 172", "#7a4b2a", 12), circle(152, 102, 34, SKINS["light"][0], f'stroke="{BRASS}" stroke-width="8"'), ellipse(152, 104, 13, 16, INK), circle(157, 97, 5, "#ffffff"), line("M132 80 Q152 70 172 80", BROWN, 7),
        line("M186 214 L200 186", "#c79a5b", 28), fist(200, 170, "light", 55),
    ],
    "hedgehog": [
        background("#d9542b", "#ffe08a"), shoulders("#6b4430"),
        *(turned(turn, 128, 126, path("M96 66 L128 18 L160 66 Z", "#4a2d20")) for turn in range(-125, 126, 25)), circle(128, 126, 72, "#4a2d20"),
        *(turned(turn, 128, 126, line("M128 44 V58", "#b98a62", 5)) for turn in range(-100, 101, 25)),
        knitted("#2fa3b5", "#1f7f8f"),
        both(circle(80, 98, 14, "#c98f63")), path("M128 104 C150 78 188 98 182 140 C178 174 154 188 128 188 C102 188 78 174 74 140 C68 98 106 78 128 104 Z", "#f6dcb4"),
        beady(130, 27, 10), ellipse(128, 150, 14, 11, INK), circle(123, 146, 3.5, "#ffffff"), line("M112 166 Q128 178 144 166", INK, 4), both(circle(90, 153, 10, "#f0a080")),
    ],
    "elephant": [
        background("#ffc22e", "#fff3b8"), shoulders("#5b7c9c"),
        both(turned(12, 56, 112, ellipse(58, 112, 44, 58, "#7ea2c0"), ellipse(62, 114, 29, 42, "#f2a9b5"))), ellipse(128, 112, 58, 62, "#93b6d1"), ellipse(128, 158, 28, 26, "#93b6d1"),
        both(path("M98 156 Q92 186 108 192 Q112 176 112 158 Z", IVORY)), line("M128 128 C124 206 156 226 178 196", "#93b6d1", 32), line("M113 146 H141 M113 162 H141 M118 178 H144", "#6f95b4", 4),
        beady(106, 30, 9), both(line("M86 88 Q96 80 106 86", "#5b7c9c", 5), circle(88, 126, 10, "#f2a9b5")), line("M182 186 Q196 176 198 158", "#2f8f4e", 5), flower(198, 150, 11, "#ffffff"),
    ],
    "astronaut": [
        background("#17152f", "#5a54b8", dots(IVORY, (20, 84, 3), (46, 46, 4), (216, 52, 3), (238, 134, 3), (16, 142, 3))), shoulders(WHITE), circle(128, 106, 84, "#2a3f8f"), ellipse(128, 186, 46, 17, "#b9c3d6"),
        head("brown", ears=False), eyes(lashes=True), smile("#7c2a2c"), both(dots("#1d1412", (86, 94, 11), (88, 78, 13), (101, 64, 14), (119, 57, 14))),
        circle(128, 106, 85, "none", f'stroke="{WHITE}" stroke-width="15"'), line("M64 84 Q76 56 102 44", "#ffffff", 8, 'opacity="0.85"'), both(box(30, 88, 20, 42, 8, RUBY)),
        path("M72 184 Q128 204 184 184 L188 200 Q128 222 68 200 Z", "#f0932b"), box(102, 222, 52, 22, 5, "#b9c3d6"), dots(RUBY, (114, 233, 4)), dots("#2f9fb0", (128, 233, 4)), dots(BRASS, (142, 233, 4)),
    ],
    "turtle": [
        background("#b4ead0", "#ffffff"), path("M34 209.4 Q128 184 222 209.4 A124 124 0 0 1 34 209.4 Z", "#f2cf7e"),
        ellipse(62, 202, 22, 18, "#4f9e50"), ellipse(142, 204, 24, 19, "#4f9e50"), line("M134 182 C176 192 182 160 182 112", "#76c46a", 38), ellipse(188, 92, 42, 37, "#76c46a"),
        path("M22 182 C16 34 172 34 166 182 Q94 204 22 182 Z", "#b5502f"),
        path("M94 88 L122 106 L118 142 L94 154 L70 142 L66 106 Z M56 108 L60 144 L32 158 C32 138 40 120 56 108 Z M132 108 L128 144 L156 158 C156 138 148 120 132 108 Z", "#f0994a"),
        path("M66 92 L88 78 L78 75 Q68 80 60 90 Z M122 92 L100 78 L110 75 Q120 80 128 90 Z M66 154 L88 166 V182 L54 178 Z M122 154 L100 166 V182 L134 178 Z", "#f0994a"),
        line("M24 180 Q94 202 164 180", "#ffd98a", 13), eye(196, 86), line("M200 108 Q214 114 222 102", INK, 5), circle(182, 106, 8, "#f5a08a"),
    ],
    "skater": woman("#ff5f7e", "#ffd9b0", "#2a2440", "light",
                    path("M128 42 C86 42 70 74 72 108 C74 134 64 152 80 162 Q128 168 176 162 C192 152 182 134 184 108 C186 74 170 42 128 42 Z", "#1fb5ad"), parted("#1fb5ad"), cap("#6a45b8", "#8d6be0"),
                    turned(-20, 102, 132, box(91, 127, 22, 10, 5, "#fff0d0"), dots("#d9a877", (100, 132, 1.5), (104, 132, 1.5)))) + [
        both(line("M101 176 Q110 182 105 190", "#ffd034", 4), path("M90 184 H116 V221 H62 C60 204 82 208 90 200 Z", WHITE), line("M94 194 H106 M92 203 H104", "#ff5f7e", 4),
             line("M65 222 H114", "#ff5f7e", 6), dots("#ffd034", (75, 231, 8), (105, 231, 8)), dots(INK, (75, 231, 2.5), (105, 231, 2.5))),
    ],
    "magician": man("#b3246f", "#ffc2e0", "#241a33", "warm", sides(DARK), path("M128 132 C114 124 102 142 88 130 C88 150 116 150 128 139 C140 150 168 150 168 130 C154 142 142 124 128 132 Z", DARK)) + [
        path("M78 18 Q128 4 178 18 L175 66 H81 Z", "#241a33"), path("M79 44 Q128 54 177 44 L175 66 H81 Z", "#ffc22e"), ellipse(128, 66, 76, 8, "#241a33"),
        path("M128 192 L102 178 V206 Z M128 192 L154 178 V206 Z", "#ffc22e"), circle(128, 192, 6, "#c98a12"), card(-20, spade, INK), card(4, heart, RUBY), card(28, spade, INK), fist(74, 216, "warm", -6),
    ],
    "parrot": [
        background("#2f8f4e", "#d3f58a"), path("M196 214 C172 170 186 122 222 104 C238 140 230 184 196 214 Z", "#1f6e3a"),
        path("M84 243.9 C70 200 84 170 84 130 C84 62 116 38 148 40 C200 44 204 120 202 160 C201 190 212 204 222 209.4 A124 124 0 0 1 84 243.9 Z", "#1f7fd6"),
        path("M84 243.9 C70 200 83 170 84 134 C124 146 156 180 150 250 A124 124 0 0 1 84 243.9 Z", "#ffc22e"), path("M82 110 C82 60 115 37 148 39 C130 50 114 66 108 90 Z", "#58c46a"),
        path("M92 86 C122 66 156 82 154 114 C152 144 116 152 92 142 Z", WHITE), line("M106 128 Q122 134 138 124 M110 138 Q122 142 134 136", "#20282c", 3),
        path("M104 74 C52 68 28 104 38 154 C56 140 60 132 96 140 Q112 106 104 74 Z", "#2b2b33"), path("M64 138 Q82 130 96 140 Q92 162 76 160 Q64 154 64 138 Z", "#15151b"),
        circle(126, 104, 13, "#ffc22e"), eye(125, 104, 7), line("M168 176 Q184 196 182 222 M188 168 Q200 184 204 204", "#155fa6", 6),
    ],
    "cactus": [
        background("#f7a8c0", "#fff0f4"), line("M84 152 H54 V112 M172 138 H202 V92", "#3c9a57", 28),
        box(80, 44, 96, 170, 48, "#4bb368"), line("M104 66 V78 M152 66 V78 M96 160 V170 M160 160 V170 M128 164 V174 M54 118 V126 M202 98 V106", "#2a7a43", 5),
        path("M80 200 H176 L166 246 A124 124 0 0 1 90 246 Z", "#c9582a"), box(70, 184, 116, 22, 6, "#e9753d"), flower(128, 40, 15, "#ff4f81"),
        beady(112, 23, 9), line("M114 130 Q128 146 142 130", INK, 5), both(circle(94, 132, 10, "#ff9aa8")),
    ],
    "baker": woman("#f59a3c", "#fff0c9", "#2f7fc4", "light", "", parted(AUBURN), dots("#ffffff", (154, 128, 5), (161, 133, 4), (152, 136, 3)),
                   path("M78 92 C72 50 102 40 128 40 C154 40 184 50 178 92 Q128 62 78 92 Z", RUBY), dots(IVORY, (92, 74, 4), (109, 64, 4), (147, 64, 4), (164, 74, 4)),
                   path("M128 49 C106 30 90 36 98 54 Q112 58 128 49 C150 30 166 36 158 54 Q144 58 128 49 Z", "#a3202f")) + [
        path("M84 186 L98 182 L104 206 H152 L158 182 L172 186 L172 243.9 A124 124 0 0 1 84 243.9 Z", WHITE),
        turned(-6, 128, 202, box(44, 176, 168, 50, 25, "#b9682a"), box(48, 178, 160, 42, 21, "#f0b45e"), line("M66 190 H190 M62 200 H194 M66 210 H190", "#cf8a3f", 4),
               dots("#fff6e3", *((x, 185 + x % 4 * 10, 2) for x in range(70, 190, 9)))), both(fist(92, 226, "light")),
    ],
    "hoopoe": [
        background("#1c4f9c", "#8fdcf0"),
        *(turned(turn, 118, 116, ellipse(118, 56, 16, 46, "#e98a45" if turn % 32 else "#f7a862"), ellipse(118, 24, 10, 13, INK)) for turn in range(-32, 81, 16)),
        path("M70 237.6 C70 190 84 160 84 130 L158 120 C170 160 214 180 222 209.4 A124 124 0 0 1 70 237.6 Z", "#f7b574"),
        path("M150 250 C134 214 146 184 176 186 C196 188 212 200 222 209.4 A124 124 0 0 1 150 250 Z", INK), line("M160 206 Q184 202 206 216 M160 226 Q176 222 190 230", IVORY, 8),
        circle(118, 118, 46, "#f7b574"), path("M80 108 Q44 112 20 150 Q50 130 82 128 Z", INK), eye(104, 110), circle(114, 132, 9, "#ee8a5c"),
    ],
    "postman": man("#d8403a", "#ffd0b0", "#24477f", "light", sides("#c9622c"), smile(open=True),
                   path("M78 72 C62 58 74 42 96 40 Q128 32 160 40 C182 42 194 58 178 72 Q128 56 78 72 Z", "#2f5fa8"), path("M79 70 Q128 54 177 70 L177 83 Q128 67 79 83 Z", "#ffc22e"),
                   path("M82 82 Q128 66 174 82 Q170 94 128 87 Q86 94 82 82 Z", "#16294d"), brow="#c9622c") + [
        line("M174 187 L136 222", "#a8642f", 12),
        turned(10, 108, 204, box(66, 178, 84, 54, 4, "#fff6e3"), line("M70 182 L108 210 L146 182", "#d8c79c", 4), heart(108, 208, 1.1, RUBY)), fist(72, 216, "light", -70),
    ],
}


# Avatars of the festivals -----------------------------------------------------------------------------------

def lobes(color, shade):
    """Draws the lobes of a pumpkin."""
    return (both(ellipse(74, 148, 42, 58, shade), ellipse(98, 148, 40, 64, color)) + ellipse(128, 150, 31, 67, "#ffa63f")
            + both(line("M101 92 Q82 146 102 204", shade, 4)))


def bandage(*lines):
    return "".join(line(d, "#b9ab8c", 3.5) for d in lines)


def lovebird(coat, wing, face):
    """Draws the left one of two lovebirds that lean on each other."""
    return (path("M62 186 L50 220 L70 222 L86 198 Z", wing) + path("M60 130 C62 90 92 66 116 76 C134 84 138 110 132 134 C136 170 122 204 92 206 C62 206 54 168 60 130 Z", coat)
            + path("M80 106 C80 84 98 70 116 76 C134 84 138 110 130 130 C112 138 82 130 80 106 Z", face) + path("M58 140 C74 130 100 148 98 186 C80 196 58 180 58 140 Z", wing)
            + path("M114 104 C126 100 134 108 132 124 C124 126 114 120 114 104 Z", "#fff0d0") + circle(101, 102, 9, "#ffffff") + eye(101, 102, 6) + line("M84 206 V214 M98 206 V214", "#e08a3a", 5))


SKINS["pale"] = ("#e3ead9", "#b4c2ae", "#d99aa0")
AVATARS |= {
    "pumpkin": [
        background("#4b2a8a", "#c98aff", dots("#ffe08a", (44, 70, 3), (70, 40, 4), (204, 58, 3), (222, 92, 4))), path("M30 204 Q128 176 226 204 A124 124 0 0 1 30 204 Z", "#2a1654"),
        path("M116 92 C118 70 112 56 98 46 L116 36 C134 48 142 68 142 92 Z", "#5aa544"), line("M140 78 C160 58 176 82 190 66 C198 56 186 48 182 58", "#5aa544", 6),
        lobes("#ff8f24", "#d9640f"),
        both(path("M76 140 L98 108 L114 140 Q95 148 76 140 Z", "#4a1508"), path("M86 139 L98 121 L107 139 Q96 143 86 139 Z", "#ffe45c")), path("M121 152 L128 140 L135 152 Z", "#4a1508"),
        path("M66 156 Q128 178 190 156 Q182 200 128 202 Q74 200 66 156 Z", "#4a1508"), path("M80 170 Q128 184 176 170 Q166 192 128 193 Q90 192 80 170 Z", "#ffe45c"),
        both(path("M94 164 L114 168 L112 182 L98 179 Z", "#ff8f24")), path("M120 203 L121 188 H137 L138 203 Z", "#ff9a30"),
    ],
    "bat": [
        background("#16305c", "#5f8ad0"), circle(128, 116, 92, "#ffe9a6"), dots("#f3d480", (78, 70, 12), (176, 60, 8), (190, 168, 11), (66, 172, 7)),
        both(path("M104 138 C88 104 60 84 22 84 C30 96 30 110 24 124 C38 122 48 128 52 142 C64 134 76 138 82 154 C90 148 98 150 106 160 Z", "#4a2f9a"), line("M100 136 C80 112 56 96 28 88 M98 140 C80 126 66 124 54 138 M100 146 C92 142 88 144 84 150", "#7a5cd0", 4)),
        both(path("M84 100 L78 44 L120 76 Z", "#5b3db0"), path("M92 90 L88 62 L108 76 Z", "#f3a0c4")),
        both(line("M112 214 V226 M112 220 L104 228", "#4a2f9a", 6)), ellipse(128, 184, 37, 38, "#5b3db0"), ellipse(128, 190, 24, 26, "#9a7ee6"),
        ellipse(128, 124, 54, 50, "#5b3db0"), both(circle(106, 118, 17, "#ffffff"), circle(90, 142, 9, "#f07ab0", 'opacity="0.7"')), beady(120, 19, 9),
        path("M106 144 Q128 152 150 144 Q144 166 128 166 Q112 166 106 144 Z", "#2a1238"), both(path("M112 146 L122 148 L116 159 Z", "#ffffff")),
    ],
    "mummy": [
        background("#1f8a78", "#b8f5d0"), path("M34 209 C46 188 78 184 104 174 L152 174 C178 184 210 188 222 209 A124 124 0 0 1 34 209 Z", "#e9dfc4"),
        bandage("M56 200 Q120 226 196 192", "M52 216 Q120 238 212 204", "M96 244 Q160 240 210 216", "M76 192 Q120 206 150 180"),
        path("M108 150 H148 V186 Q128 196 108 186 Z", "#cfc3a2"),
        path("M128 36 C176 36 192 72 190 112 C188 156 160 182 128 182 C96 182 68 156 66 112 C64 72 80 36 128 36 Z", "#f5eedb"),
        path("M67 100 Q128 82 189 96 L190 122 Q178 138 128 134 Q82 134 67 124 Z", "#33241f"), both(circle(101, 112, 15, "#ffe45c")), beady(112, 27, 8),
        bandage("M84 56 Q130 72 176 62", "M70 82 Q116 92 186 70", "M100 40 Q140 50 162 44", "M70 136 Q120 160 188 128", "M78 152 Q130 172 180 148", "M98 174 Q136 180 164 164", "M72 88 L104 58"),
        line("M116 154 Q130 164 144 153", INK, 5), path("M182 74 C206 66 214 88 236 78 L234 96 C214 104 202 84 186 94 Z", "#f5eedb"), line("M194 80 Q206 80 214 90", "#b9ab8c", 3),
    ],
    "vampire": [
        background("#a3152f", "#ff9a5c", circle(190, 66, 25, "#ffe9a6")), path("M48 222 C34 172 40 128 62 102 C72 140 92 168 128 176 C164 168 184 140 194 102 C216 128 222 172 208 222 Z", "#1c1530"),
        both(path("M60 204 C50 172 54 142 66 122 C76 152 96 172 122 180 L118 214 Z", "#e0283f")), path("M40 215 C60 192 84 190 104 186 L152 186 C172 190 196 192 216 215 A124 124 0 0 1 40 215 Z", "#1c1530"),
        path("M104 180 L128 246 L152 180 Z", "#ffffff"), path("M128 196 L100 182 V212 Z M128 196 L156 182 V212 Z", "#e0283f"), circle(128, 197, 7, BRASS),
        large(path("M82 108 L68 92 L86 128 Z M174 108 L188 92 L170 128 Z", SKINS["pale"][0]), head("pale", ears=False), eyes("#17121f"),
              path("M110 138 Q128 146 146 138 Q142 154 128 154 Q114 154 110 138 Z", "#5e0f22"), both(path("M114 140 L122 142 L118 151 Z", "#ffffff")),
              path("M82 108 C74 62 100 42 128 42 C156 42 182 62 174 108 C170 92 166 84 158 78 C146 72 136 76 128 92 C120 76 110 72 98 78 C90 84 86 92 82 108 Z", "#17121f"), line("M104 60 Q112 52 124 50", "#5a5470", 4)),
    ],
    "spider": [
        background("#f07a1e", "#ffd873"), line("M128 7 V70 M128 128 L18 81 M128 128 L238 81 M128 128 L46 40 M128 128 L210 40 M128 128 L12 159 M128 128 L244 159 M128 128 L64 228 M128 128 L192 228", "#fff3d0", 3.5),
        line("M66 58 Q98 62 128 36 Q158 62 190 58 Q186 90 216 92 Q198 124 222 154 Q188 168 180 208 Q154 196 128 222 Q102 196 76 208 Q68 168 34 154 Q58 124 40 92 Q70 90 66 58", "#fff3d0", 3.5),
        both(line("M92 128 Q58 88 40 116 M88 142 Q46 122 30 152 M90 158 Q54 156 46 188 M98 172 Q74 184 78 214", "#2a1c44", 9)),
        ellipse(128, 142, 54, 52, "#3a2860"), line("M96 112 Q106 100 120 98", "#7a62b8", 6), both(circle(107, 136, 19, "#ffffff")), beady(138, 19, 10),
        path("M108 164 Q128 174 148 164 Q144 182 128 182 Q112 182 108 164 Z", "#170d28"), both(path("M114 166 L122 168 L117 177 Z", "#ffffff")),
        path("M84 100 Q128 82 172 100 Q128 112 84 100 Z", "#7a2fb0"), path("M102 96 L122 50 Q140 44 150 54 L140 60 L154 96 Q128 104 102 96 Z", "#7a2fb0"), path("M104 92 L108 82 Q128 88 149 82 L153 93 Q128 101 104 92 Z", "#8fe04a"),
    ],
    "teddy": [
        background("#ff9db4", "#fff3f5", heart(42, 84, 1.3, "#e8395a"), heart(214, 84, 1.5, "#ffffff"), heart(224, 134, 1, "#e8395a")),
        path("M62 233 C54 190 76 168 128 168 C180 168 202 190 194 233 A124 124 0 0 1 62 233 Z", "#d99a56"),
        both(circle(82, 54, 23, "#d99a56"), circle(83, 56, 12, "#ffdcae")), ellipse(128, 96, 64, 56, "#e6ab68"), line("M128 42 V62", "#b87838", 3, 'stroke-dasharray="4 7"'),
        ellipse(128, 118, 27, 21, "#ffe9cc"), ellipse(128, 108, 10, 7.5, INK), line("M128 115 V121 M116 123 Q128 133 140 123", INK, 4), beady(92, 28, 8), both(circle(82, 114, 10, "#ff8a8a", 'opacity="0.7"')),
        heart(128, 196, 5.2, "#c21738"), heart(128, 194, 4.7, "#f0304f"), line("M92 168 Q96 154 110 156", "#ffb3c0", 7),
        both(turned(-38, 82, 192, ellipse(82, 192, 18, 31, "#e6ab68"), line("M74 214 V220 M82 215 V222 M90 214 V220", "#b87838", 3.5))),
    ],
    "lovebirds": [
        background("#7fc4ea", "#ffffff", heart(128, 42, 2.2, "#f0304f"), heart(74, 38, 1, "#ff9db4"), heart(184, 40, 1, "#ff9db4")), line("M31 190 Q128 214 225 188", "#8a5a34", 12), path("M40 196 C40 178 56 172 66 178 C64 192 54 200 40 196 Z", "#5aa544"),
        *(f'<g transform="{place}">{bird}</g>' for place, bird in (("", lovebird("#35b267", "#1f8a4c", "#ff7a4a")), ("matrix(-1 0 0 1 256 0)", lovebird("#ffd23f", "#e0a21a", "#f0523a")))),
    ],
    "suitor": [
        background("#8f1f4c", "#ff9db4", heart(40, 96, 1.2, "#ffc7cf"), heart(218, 92, 1.5, "#ffc7cf"), heart(196, 50, 0.9, "#ff6f88")), shoulders("#2b3560"),
        path("M98 177 L128 226 L158 177 L146 171 L110 171 Z", "#ffffff"), path("M128 192 L104 180 V205 Z M128 192 L152 180 V205 Z", "#f0304f"), circle(128, 192, 6, "#a3152f"),
        large(head("warm"), eyes(DARK), smile(open=True), sides(DARK),
              path("M80 92 C74 56 100 40 124 44 C146 30 180 48 176 90 C170 78 160 72 148 72 C126 76 104 72 92 76 C86 80 84 86 80 92 Z", DARK), line("M104 58 Q124 48 146 54", "#5a4038", 4)),
        path("M150 190 H226 L196 228 L178 240 Z", "#fff6e3"), path("M188 190 H226 L196 228 Z", "#ecdcc0"), *(ellipse(x, y, 14, 8, "#3f9a5a", f'transform="rotate({turn} {x} {y})"') for x, y, turn in ((152, 172, 40), (224, 172, -40), (188, 134, 90))),
        rosebud(168, 182, 1.12), rosebud(208, 182, 1.12), rosebud(172, 154, 1.12, "#ff6f88", "#c21f48"), rosebud(205, 154, 1.12), rosebud(188, 172, 1.2, "#ff6f88", "#c21f48"), fist(184, 220, "warm", 8),
    ],
    "sweetheart": [
        background("#f0304f", "#ffb0bc"), shoulders("#8f1f4c"),
        large(lining("#6b1238"), head("light", ears=False), smile("#c21f48", open=True), path("M82 104 C82 72 104 58 128 58 C152 58 174 72 174 104 C166 86 148 80 122 72 C108 78 92 84 82 104 Z", BROWN), scarf("#a8285a", "#6b1238"), both(line("M101 95 Q110 88 120 92", BROWN, 4.5)), line("M122 112 Q128 108 134 112 M92 106 L82 102 M164 106 L174 102", "#a3152f", 4.5),
              *(heart(x, 114, 1.75, "#a3152f") + heart(x, 113.5, 1.35, "#ff5f7e") + line(f"M{x - 10} 107 L{x - 6} 103", "#ffffff", 3) for x in (107, 149)),
              *(heart(x, y, size, "#ffb0c4") for x, y, size in ((128, 57, 0.7), (98, 68, 0.55), (158, 68, 0.55), (78, 150, 0.55), (178, 150, 0.55), (104, 190, 0.6), (152, 190, 0.6)))),
    ],
    "rose": [
        background("#ffd1dc", "#ffffff", heart(46, 76, 1.3, "#ff6f88"), heart(212, 72, 1.6, "#ff6f88"), heart(182, 42, 0.8, "#f0304f")), line("M128 180 V242", "#3f9a5a", 13),
        both(path("M122 238 C96 240 62 228 52 194 C86 186 116 204 122 238 Z", "#4bb368"), line("M114 230 Q92 206 68 202", "#2a7a43", 4)),
        both(path("M128 196 C84 200 52 172 54 124 C56 104 70 92 86 92 Z", "#b3122f"), path("M128 192 C88 188 62 150 72 104 C78 82 98 74 112 78 Z", "#d81f3f")),
        path("M76 96 C82 52 174 52 180 96 C178 112 160 118 128 118 C96 118 78 112 76 96 Z", "#8f0f2a"), path("M92 92 C96 62 160 62 164 92 C158 106 98 106 92 92 Z", "#d81f3f"), line("M108 92 C112 74 148 76 146 92 C142 102 122 100 124 90", "#8f0f2a", 5),
        path("M72 102 C92 120 164 120 184 102 C194 146 170 192 128 194 C86 192 62 146 72 102 Z", "#f0304f"), line("M78 110 Q128 132 178 110", "#ff7a90", 5),
        beady(148, 22, 9), both(circle(88, 162, 9, "#ff9aa8")), line("M116 164 Q128 177 140 164", INK, 5),
    ],
    "icecream": [
        background("#16a8b8", "#c9fff4", dots("#ffffff", (36, 110, 4), (56, 58, 5), (206, 50, 4), (224, 112, 5), (200, 190, 4), (52, 186, 4))),
        path("M82 150 L128 246 L174 150 Z", "#e6a04a"), line("M96 154 L142 214 M118 154 L152 194 M160 154 L114 214 M138 154 L104 194", "#b8702a", 4),
        circle(128, 68, 41, "#fff0c4"), line("M104 58 L110 50 M140 44 L148 50 M124 60 L130 54", "#4bb368", 6), circle(150, 32, 13, "#e0283f"), line("M152 22 Q156 13 166 15", "#5aa544", 4),
        path("M72 128 C68 84 98 74 128 74 C158 74 188 84 184 128 C190 146 176 158 166 150 C160 166 144 166 140 154 C134 172 114 170 112 154 C106 164 92 162 90 150 C78 158 66 146 72 128 Z", "#ff7fa8"), line("M86 112 Q90 94 106 88", "#ffc2d6", 7),
        beady(118, 22, 9), both(circle(90, 134, 9, "#ffb0c8")), path("M114 134 Q128 140 142 134 Q139 150 128 150 Q117 150 114 134 Z", "#7c2a2c"),
    ],
    "crab": [
        background("#5ecbe8", "#e6fbff", path("M8.8 162 Q40 152 70 162 T130 162 T190 162 T247.2 162 A124 124 0 0 1 9.6 162 Z", "#1f9fc8"), path("M24 196 Q128 168 232 196 A124 124 0 0 1 24 196 Z", "#ffe0a0"), dots("#e0b468", (66, 218, 3), (98, 236, 3), (168, 232, 3), (196, 212, 3))),
        both(line("M84 170 Q56 164 44 184 M90 182 Q64 182 56 204 M98 192 Q78 198 76 218", "#c9301f", 9), line("M80 148 Q44 146 48 108", "#e8452f", 14),
             path("M50 112 C20 108 14 70 38 46 C40 62 46 70 54 74 C56 62 62 54 74 52 C88 82 76 110 50 112 Z", "#f0553a"), line("M28 84 Q30 70 36 64", "#ff9a7a", 5), line("M106 122 V92", "#e8452f", 8), circle(106, 84, 17, "#ffffff")),
        ellipse(128, 156, 62, 43, "#f0553a"), dots("#ff9a7a", (92, 134, 5), (106, 126, 4), (164, 134, 5), (150, 126, 4)), beady(84, 21, 9), both(circle(90, 160, 10, "#ff9a7a")),
        path("M104 158 Q128 168 152 158 Q148 184 128 184 Q108 184 104 158 Z", "#7c1a12"), path("M112 162 Q128 167 144 162 L143 168 Q128 172 113 168 Z", "#ffffff"),
    ],
    "diver": [
        background("#0f6fb8", "#6fd6f0", "".join(circle(x, y, r, "none", 'stroke="#d9f8ff" stroke-width="4"') for x, y, r in ((36, 116, 8), (48, 88, 5), (34, 150, 5)))),
        path("M20 172 L34 182 C46 166 66 168 74 181 C66 194 46 196 34 184 L22 196 Z", "#ffc22e"), circle(62, 179, 3, INK),
        shoulders("#1c2430"), path("M98 178 Q128 196 158 178 L160 190 Q128 208 96 190 Z", "#ffc22e"), line("M128 200 V248", "#ffc22e", 5),
        large(head("warm", ears=False), sides(DARK), path("M82 92 C74 60 92 50 96 36 C106 46 114 40 122 30 C128 42 138 42 148 32 C150 46 164 46 172 44 C168 58 180 70 174 92 Q128 66 82 92 Z", DARK),
              path("M80 94 Q128 80 176 94 L178 106 H78 Z", "#20282c"), path("M90 88 Q128 80 166 88 Q176 92 174 110 Q170 130 150 130 Q138 130 134 122 Q128 116 122 122 Q118 130 106 130 Q86 130 82 110 Q80 92 90 88 Z", "#ffc22e"),
              path("M94 94 Q128 87 162 94 Q168 98 166 110 Q162 123 150 123 Q141 123 138 115 Q128 106 118 115 Q115 123 106 123 Q94 123 90 110 Q88 98 94 94 Z", "#bff0ff"), beady(108, 19, 6), line("M98 102 L104 96", "#ffffff", 4)),
        line("M134 146 H172 Q208 146 208 112 V44", "#ff5f3a", 14), line("M208 44 V56", "#fff6e3", 14), box(106, 135, 44, 22, 11, "#c9401f"),
    ],
    "dolphin": [
        background("#ff9a4a", "#ffe9a6"), circle(72, 82, 30, "#fff3c4"), path("M9.3 164 Q40 150 70 164 T130 164 T190 164 T246.7 164 A124 124 0 0 1 9.6 166 Z", "#1f9fc8"),
        path("M62 214 C40 150 66 86 126 72 C150 66 176 74 190 92 C204 94 218 100 220 108 C214 118 198 120 186 118 C170 138 146 150 138 178 C134 196 136 206 142 216 Z", "#3f7fd0"),
        path("M92 84 C84 62 68 52 48 54 C58 70 58 92 62 118 Z", "#2f66b0"), path("M220 108 C214 118 198 120 186 118 C170 138 146 150 138 178 C134 196 136 206 142 216 H104 C98 176 118 134 168 112 Q196 112 220 108 Z", "#e6f6ff"),
        path("M112 138 C126 150 130 172 118 194 C102 186 92 166 94 146 Z", "#2f66b0"), eye(160, 96, 8), line("M184 114 Q176 118 170 112", "#1c3f78", 4), circle(150, 116, 8, "#ff9aa8", 'opacity="0.8"'),
        circle(205, 68, 24, "#ffffff"), path("M205 44 C190 53 188 79 199 91.2 A24 24 0 0 1 205 44 Z M205 44 C222 53 226 72 222 85 A24 24 0 0 0 205 44 Z", "#f0304f"),
        path("M24.3 196 Q54 178 84 196 T144 196 T204 196 Q220 188 231.7 196 A124 124 0 0 1 24 196 Z", "#5ecbe8"), line("M52 184 q6 -14 -2 -22 M150 184 q0 -12 12 -16", "#ffffff", 5),
    ],
    "pineapple": [
        background("#ff5f8f", "#ffe3a8"), *(turned(turn, 128, 86, path(f"M{128 - w} 90 Q{128 - w} 46 128 {top} Q{128 + w} 46 {128 + w} 90 Z", color))
                                            for turn, w, top, color in ((-58, 12, 26, "#2a8a4e"), (58, 12, 26, "#2a8a4e"), (-30, 14, 14, "#4bb368"), (30, 14, 14, "#4bb368"), (0, 15, 8, "#2a8a4e"))),
        ellipse(128, 158, 62, 76, "#ffc22e"), line("M88 110 L176 196 M73 132 L158 216 M71 168 L130 228 M112 88 L186 162 M168 110 L80 196 M183 132 L98 216 M185 168 L126 228 M144 88 L70 162", "#e0921a", 4),
        path("M68 124 Q128 112 188 124 L186 134 Q180 162 154 160 Q136 158 132 138 H124 Q120 158 102 160 Q76 162 70 134 Z", "#20282c"), both(line("M86 132 L98 144", "#ffffff", 5, 'opacity="0.75"')),
        path("M102 174 Q128 184 154 174 Q150 202 128 202 Q106 202 102 174 Z", "#7c2a2c"), path("M109 178 Q128 184 147 178 L146 185 Q128 190 110 185 Z", "#ffffff"),
    ],
}

if __name__ == "__main__":
    for name, layers in AVATARS.items():
        svg = f'<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256">{"".join(layers)}</svg>\n'
        Path(__file__).with_name(f"avatar-{name}.svg").write_text(svg.replace("><", ">\n<"))
