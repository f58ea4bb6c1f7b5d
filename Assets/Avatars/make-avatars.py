#!/usr/bin/env python3
"""Draws the avatars: python3 Assets/make-avatars.py

Each is a list of layers from back to front, made of parts that all share one head. Qt's renderer knows
neither clipping nor filters, so every part ends inside the round picture by itself.
"""
from pathlib import Path

INK = "#2b1c16"
IVORY, BRASS, TEAL, RUBY = "#fff6e3", "#e9b44c", "#12494a", "#c7384a"

SKINS = {  # the face, its shadows, the cheeks
    "light": ("#f6cfae", "#e3aa84", "#ef9f86"),
    "warm": ("#e8b48a", "#cf9265", "#e08a6c"),
    "olive": ("#d79c6c", "#b97c4d", "#cf7a58"),
    "brown": ("#a86b43", "#874f2d", "#b45f44"),
}


def path(d, fill, more=""):
    return f'<path d="{d}" fill="{fill}" {more}/>'


def line(d, color=INK, width=4, more=""):
    return f'<path d="{d}" fill="none" stroke="{color}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round" {more}/>'


def circle(x, y, r, fill, more=""):
    return f'<circle cx="{x}" cy="{y}" r="{r}" fill="{fill}" {more}/>'


def ellipse(x, y, rx, ry, fill, more=""):
    return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="{fill}" {more}/>'


def background(color, glow, *more):
    return circle(128, 128, 124, color) + circle(128, 120, 94, glow, 'opacity="0.35"') + "".join(more)


def large(*parts):
    """Heads and hair are drawn smaller than they are shown."""
    return f'<g transform="translate(-23 -32) scale(1.18)">{"".join(parts)}</g>'


def shoulders(color):
    """The lower edge follows the round picture."""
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
        large(circle(128, 46, 17, GREY), line("M117 40 Q128 32 139 40", "#a9a49b", 3)),
        shoulders("#c7384a"), path("M60 192 C86 204 106 190 128 216 C150 190 170 204 196 192 C178 182 160 178 150 173 L106 173 C96 178 78 182 60 192 Z", BRASS),
        large(
            head("olive"), eyes("#a39d93", lashes=True), glasses(RUBY), smile("#b8434a"),
            path("M80 114 C74 72 98 46 128 46 C158 46 182 72 176 114 C172 92 156 74 128 70 C100 74 84 92 80 114 Z", GREY),
            line("M128 52 C110 56 96 66 90 80", "#a9a49b", 3), line("M128 52 C146 56 160 66 166 80", "#a9a49b", 3),
        ),
    ],
    "summer": [
        background("#4fb3d9", "#fff0a8", circle(40, 104, 14, "#ffd34d")), shoulders("#f2f7f5"),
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
        background("#3a2358", "#f08a2c", circle(42, 100, 13, "#ffd98a")),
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

if __name__ == "__main__":
    for name, layers in AVATARS.items():
        svg = f'<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256">{"".join(layers)}</svg>\n'
        Path(__file__).with_name(f"avatar-{name}.svg").write_text(svg.replace("><", ">\n<"))
