"""Photographs a scene that camera.js has written down: blender -b --python camera.py -- scene.json out

Writes what the camera saw as plain numbers: light, colour and direction of each surface, distance and mark.
"""
import json
import math
import sys

import bpy
import numpy
from mathutils import Euler, Matrix, Vector

scene_file, out = sys.argv[sys.argv.index("--") + 1 :]
with open(scene_file) as file:
    order = json.load(file)

bpy.ops.wm.read_factory_settings(use_empty=True)
scene = bpy.context.scene
looks = {}


def look(spec):
    """A surface: its colour, with a second one in spots or along the grain, and how it takes the light."""
    key = json.dumps(spec, sort_keys=True)
    if key in looks:
        return looks[key]
    material = looks[key] = bpy.data.materials.new("look")
    material.use_nodes = True
    nodes, join = material.node_tree.nodes, material.node_tree.links.new
    surface, output = nodes["Principled BSDF"], nodes["Material Output"]

    def node(kind, **values):
        made = nodes.new(f"ShaderNode{kind}")
        for name, value in values.items():
            made.inputs[name].default_value = value
        return made

    for name, value in {
        "Base Color": (*spec["colour"], 1),
        "Roughness": spec.get("rough", 0.6),
        "Metallic": spec.get("metal", 0),
        "Transmission": spec.get("clear", 0),
        "Sheen": spec.get("sheen", 0),
        "Clearcoat": spec.get("gloss", 0),
        "Emission": (*spec["colour"], 1),
        "Emission Strength": spec.get("glow", 0),
    }.items():
        surface.inputs[name].default_value = value
    if "picture" in spec:
        picture = node("TexImage")
        picture.image = bpy.data.images.load(spec["picture"], check_existing=True)
        picture.extension = "EXTEND"
        join(picture.outputs["Color"], surface.inputs["Base Color"])
        join(picture.outputs["Color"], surface.inputs["Emission"])
        join(picture.outputs["Alpha"], surface.inputs["Alpha"])
    if "other" in spec:
        # Each thing has a grain of its own, which goes by where it stands.
        place = node("TexCoord")
        where = node("ObjectInfo")
        apart = node("VectorMath")
        apart.operation = "MULTIPLY_ADD"
        apart.inputs[1].default_value = (7.3, 5.1, 9.7)
        join(where.outputs["Location"], apart.inputs[0])
        join(place.outputs["Object"], apart.inputs[2])
        stretch = node("Mapping", Scale=spec.get("grain", (1, 1, 1)))
        join(apart.outputs["Vector"], stretch.inputs["Vector"])
        noise = node("TexNoise", Scale=spec.get("size", 8), Detail=6, Roughness=0.65, Distortion=spec.get("swirl", 0))
        join(stretch.outputs["Vector"], noise.inputs["Vector"])
        ramp = node("MapRange")
        ramp.inputs["From Min"].default_value = 0.32
        ramp.inputs["From Max"].default_value = 0.68
        join(noise.outputs["Fac"], ramp.inputs["Value"])
        blend = nodes.new("ShaderNodeMixRGB")
        blend.inputs["Color1"].default_value = (*spec["colour"], 1)
        blend.inputs["Color2"].default_value = (*spec["other"], 1)
        join(ramp.outputs["Result"], blend.inputs["Fac"])
        join(blend.outputs["Color"], surface.inputs["Base Color"])
        if spec.get("bump"):
            bump = node("Bump", Strength=spec["bump"], Distance=0.01)
            join(noise.outputs["Fac"], bump.inputs["Height"])
            join(bump.outputs["Normal"], surface.inputs["Normal"])
    if spec.get("pane"):
        # A thin pane mirrors a little and lets the rest through, unbent.
        mirror, through, mixed, edge = node("BsdfGlossy", Roughness=0.05), node("BsdfTransparent"), node("MixShader"), node("Fresnel", IOR=1.4)
        through.inputs["Color"].default_value = (*spec["colour"], 1)
        join(edge.outputs["Fac"], mixed.inputs["Fac"])
        join(through.outputs["BSDF"], mixed.inputs[1])
        join(mirror.outputs["BSDF"], mixed.inputs[2])
        join(mixed.outputs["Shader"], output.inputs["Surface"])
    if spec.get("veil"):
        # Light that lies on things: it adds to what is below.
        shine, through, both = node("Emission", Color=(*spec["colour"], 1), Strength=spec["veil"]), node("BsdfTransparent"), node("AddShader")
        if "picture" in spec:
            join(picture.outputs["Color"], shine.inputs["Color"])
        join(shine.outputs["Emission"], both.inputs[0])
        join(through.outputs["BSDF"], both.inputs[1])
        join(both.outputs["Shader"], output.inputs["Surface"])
    return material


def mesh(points, faces, smooth=True, corners=None):
    made = bpy.data.meshes.new("mesh")
    made.from_pydata(points, [], faces)
    if smooth:
        made.polygons.foreach_set("use_smooth", [True] * len(faces))
    if corners:
        layer = made.uv_layers.new()
        for polygon in made.polygons:
            for loop in polygon.loop_indices:
                layer.data[loop].uv = corners[made.loops[loop].vertex_index]
    return made


def grid(rows, closed=False):
    """A skin over rows of points; closed: each row is a ring."""
    wide = len(rows[0])
    faces = []
    for r in range(len(rows) - 1):
        for c in range(wide if closed else wide - 1):
            d = (c + 1) % wide
            faces.append((r * wide + c, r * wide + d, (r + 1) * wide + d, (r + 1) * wide + c))
    corners = [(c / (wide - 1), 1 - r / (len(rows) - 1)) for r in range(len(rows)) for c in range(wide)]
    return mesh([point for row in rows for point in row], faces, corners=corners)


def box(size):
    w, d, h = (value / 2 for value in size)
    points = [(x, y, z + h) for x in (-w, w) for y in (-d, d) for z in (-h, h)]
    return mesh(points, [(0, 1, 3, 2), (4, 6, 7, 5), (0, 4, 5, 1), (2, 3, 7, 6), (0, 2, 6, 4), (1, 5, 7, 3)], smooth=False)


def lathe(profile, sides=40):
    return grid([[(r * math.cos(a), r * math.sin(a), z) for a in (2 * math.pi * i / sides for i in range(sides))] for r, z in profile], True)


def ball(size):
    w, d, h = size
    ring = [(math.sin(math.pi * i / 20), -math.cos(math.pi * i / 20)) for i in range(21)]
    made = lathe([(max(r, 1e-4), z) for r, z in ring], 32)
    made.transform(Matrix.Diagonal((w, d, h, 1)))
    return made


def tube(points, radius, smooth=True, closed=False):
    curve = bpy.data.curves.new("tube", "CURVE")
    curve.dimensions = "3D"
    curve.use_fill_caps = True
    curve.bevel_depth = 1
    curve.bevel_resolution = 3
    curve.resolution_u = 8
    widths = radius if isinstance(radius, list) else [radius] * len(points)
    line = curve.splines.new("BEZIER" if smooth else "POLY")
    if smooth:
        line.bezier_points.add(len(points) - 1)
        for knot, at, width in zip(line.bezier_points, points, widths):
            knot.co, knot.radius = at, width
            knot.handle_left_type = knot.handle_right_type = "AUTO"
    else:
        line.points.add(len(points) - 1)
        for knot, at, width in zip(line.points, points, widths):
            knot.co, knot.radius = (*at, 1), width
    line.use_cyclic_u = closed
    return curve


def plate(outlines, depth, rounded=0):
    """A flat piece that stands upright, cut out along its outline; further outlines are holes."""
    curve = bpy.data.curves.new("plate", "CURVE")
    curve.dimensions = "2D"
    curve.fill_mode = "BOTH"
    curve.extrude = max(0, depth / 2 - rounded)
    curve.bevel_depth = rounded
    for outline in outlines:
        line = curve.splines.new("POLY")
        line.points.add(len(outline) - 1)
        for knot, (x, z) in zip(line.points, outline):
            knot.co = (x, z, 0, 1)
        line.use_cyclic_u = True
    return curve


def blob(chains, fine, soft=6):
    """A living shape: chains of balls, each with its radius, that have grown together."""
    points, faces = [], []
    for chain in chains:
        for (*one, r), (*other, q) in zip(chain, chain[1:] or chain):
            way = (Vector(other) - Vector(one)).length
            steps = max(1, round(way / (0.3 * min(r, q))))
            for i in range(steps + 1):
                t = i / steps
                at, radius = Vector(one).lerp(Vector(other), t), r + (q - r) * t
                first = len(points)
                for k in range(9):
                    a = math.pi * k / 8
                    for m in range(12):
                        b = 2 * math.pi * m / 12
                        ring = max(1e-4, math.sin(a)) * radius
                        points.append((at.x + ring * math.cos(b), at.y + ring * math.sin(b), at.z - math.cos(a) * radius))
                        if k:
                            n = first + k * 12
                            faces.append((n - 12 + m, n - 12 + (m + 1) % 12, n + (m + 1) % 12, n + m))
    lump = bpy.data.objects.new("lump", mesh(points, faces))
    scene.collection.objects.link(lump)
    skin = lump.modifiers.new("skin", "REMESH")
    skin.mode, skin.voxel_size, skin.use_smooth_shade = "VOXEL", fine, True
    polish = lump.modifiers.new("polish", "SMOOTH")
    polish.iterations, polish.factor = soft, 0.5
    grown = bpy.data.meshes.new_from_object(lump.evaluated_get(bpy.context.evaluated_depsgraph_get()))
    bpy.data.objects.remove(lump)
    return grown


def sheet(size):
    w, h = size[0] / 2, size[1] / 2
    return mesh([(-w, 0, -h), (w, 0, -h), (w, 0, h), (-w, 0, h)], [(0, 1, 2, 3)], False, [(0, 0), (1, 0), (1, 1), (0, 1)])


def build(part, above, mark):
    turn = part.get("turn", 0)
    angles = [math.radians(value) for value in (turn if isinstance(turn, list) else (0, 0, turn))]
    size = part.get("scale", 1)
    sizes = size if isinstance(size, list) else [size] * 3
    place = above @ Matrix.LocRotScale(Vector(part.get("at", (0, 0, 0))), Euler(angles), Vector(sizes))
    mark = part.get("mark", mark)
    if "parts" in part:
        for inner in part["parts"]:
            build(inner, place, mark)
        return
    kind = part["kind"]
    if kind == "lamp":
        light = bpy.data.lights.new("lamp", part.get("shape", "POINT"))
        light.energy = part["power"]
        light.color = part["colour"]
        if light.type == "AREA":
            light.shape = "RECTANGLE"
            light.size, light.size_y = part["size"]
        else:
            light.shadow_soft_size = part.get("soft", 0.05)
        if light.type == "SPOT":
            light.spot_size = math.radians(part["wide"])
            light.spot_blend = 0.6
        made = bpy.data.objects.new("lamp", light)
        made.visible_camera = False
        made.visible_glossy = part.get("mirrored", False)
    else:
        shape = {"box": box, "lathe": lathe, "ball": ball, "tube": tube, "plate": plate, "sheet": sheet, "grid": grid, "blob": blob, "mesh": mesh}[kind]
        made = bpy.data.objects.new(kind, shape(**part["shape"]))
        made.data.materials.append(look(part["look"]))
        if kind == "plate":
            place = place @ Matrix.Rotation(math.pi / 2, 4, "X")
        if part.get("rounded"):
            bevel = made.modifiers.new("bevel", "BEVEL")
            bevel.width, bevel.segments, bevel.limit_method = part["rounded"], 2, "ANGLE"
            made.data.use_auto_smooth = True
            made.data.polygons.foreach_set("use_smooth", [True] * len(made.data.polygons))
        if part.get("thick"):
            solid = made.modifiers.new("solid", "SOLIDIFY")
            solid.thickness = part["thick"]
            solid.offset = 0
        if part["look"].get("veil") or part.get("ghost"):
            # Only the camera sees it: it neither throws a shadow nor lights anything.
            made.visible_shadow = made.visible_diffuse = made.visible_glossy = False
    made.matrix_world = place
    made.pass_index = mark
    scene.collection.objects.link(made)


for part in order["parts"]:
    build(part, Matrix.Identity(4), 0)

world = scene.world = bpy.data.worlds.new("air")
world.use_nodes = True
sky = world.node_tree.nodes["Background"]
sky.inputs["Color"].default_value = (*order["air"], 1)

view = order["camera"]
width, height = order["size"]
lens = bpy.data.cameras.new("lens")
lens.sensor_fit = "HORIZONTAL"
lens.sensor_width = 36
lens.lens = view["focus"] / view["width"] * 36
lens.shift_x = 0.5 - view["middle"][0] / view["width"]
lens.shift_y = (view["middle"][1] - view["height"] / 2) / view["width"]
if view.get("sharp"):
    lens.dof.use_dof = True
    lens.dof.focus_distance = view["sharp"]
    lens.dof.aperture_fstop = view.get("stop", 2.8)
camera = scene.camera = bpy.data.objects.new("camera", lens)
camera.location = view["from"]
camera.rotation_euler = (math.pi / 2 - math.radians(view.get("down", 0)), 0, -math.radians(view.get("right", 0)))
scene.collection.objects.link(camera)

render = scene.render
render.engine = "CYCLES"
render.resolution_x, render.resolution_y = width, height
render.film_transparent = order.get("cutout", False)
render.threads_mode = "FIXED"
render.threads = order["threads"]
cycles = scene.cycles
cycles.samples = order["samples"]
cycles.use_adaptive_sampling = True
cycles.adaptive_threshold = 0.02
cycles.use_denoising = False
cycles.max_bounces = 7
cycles.diffuse_bounces = 3
cycles.glossy_bounces = 3
# Light that comes round two corners is guessed, which takes half the time.
cycles.use_fast_gi = order.get("fast", False)
cycles.ao_bounces_render = 2
cycles.transparent_max_bounces = 12
cycles.sample_clamp_indirect = 2.5
cycles.blur_glossy = 1
cycles.caustics_reflective = cycles.caustics_refractive = False
layer = scene.view_layers[0]
layer.use_pass_z = layer.use_pass_object_index = True
layer.cycles.denoising_store_passes = True

scene.use_nodes = True
tree = scene.node_tree
tree.nodes.clear()
shown = tree.nodes.new("CompositorNodeRLayers")
files = tree.nodes.new("CompositorNodeOutputFile")
files.base_path = out
files.format.file_format = "OPEN_EXR"
files.format.color_depth = "32"
files.file_slots.clear()
PASSES = {"light": "Image", "colour": "Denoising Albedo", "normal": "Denoising Normal", "depth": "Depth", "mark": "IndexOB"}
for name, source in PASSES.items():
    files.file_slots.new(name)
    tree.links.new(shown.outputs[source], files.inputs[name])
CHANNELS = {"light": 4, "colour": 3, "normal": 3, "depth": 1, "mark": 1}
seen = {name: numpy.zeros((height, width, channels), numpy.float32) for name, channels in CHANNELS.items()}
render.use_persistent_data = True
# Only what is asked for is followed: all, or some windows of it.
for left, top, right, bottom in order.get("windows") or [(0, 0, width, height)]:
    render.use_border = render.use_crop_to_border = True
    render.border_min_x, render.border_max_x = left / width, right / width
    render.border_min_y, render.border_max_y = 1 - bottom / height, 1 - top / height
    bpy.ops.render.render()
    for name, channels in CHANNELS.items():
        image = bpy.data.images.load(f"{out}/{name}0001.exr")
        image.colorspace_settings.name = "Non-Color"
        w, h = image.size
        pixels = numpy.empty(w * h * 4, numpy.float32)
        image.pixels.foreach_get(pixels)
        seen[name][top : top + h, left : left + w] = pixels.reshape(h, w, 4)[::-1, :, :channels]
        bpy.data.images.remove(image)
for name, pixels in seen.items():
    pixels.tofile(f"{out}/{name}")
