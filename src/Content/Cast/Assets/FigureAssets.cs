using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>Makes of a figure what the game loads: models, bones, movements, and the template that ties them together.</summary>
/// <param name="isHollow">Nothing is carved; all else is as in the game, so that it fights the same battle.</param>
sealed class FigureAssets(Role role, Figure figure, bool isHollow)
{
    const float HOLLOW_HEIGHT = 1.8f;
    const float BATTLE_PIXELS = 320, FAR_PIXELS = 60;     // below these heights in the picture lighter models do
    const float BAKED_RATE = 20;        // poses a second; between them the graphics card blends

    public IEnumerable<EngineObject> Make()
    {
        var skeleton = ClipMaker.Skeleton(figure.Rig, role.Size);
        skeleton.Name = Named("bones");
        var clips = Moves.For(figure.Rig, role.Weapon, role.Slow).ToDictionary(m => m.Key, m => ClipMaker.Clip(m.Value, role.Size));
        return role.IsSoldier ? Soldier(skeleton, clips) : Hero(skeleton, clips);
    }

    string Named(string part) => $"{role.Asset}_{part}";

    /// <summary>Bent by bones. From afar a lighter model is drawn.</summary>
    IEnumerable<EngineObject> Hero(Skeleton skeleton, Dictionary<string, AnimationClip> clips)
    {
        foreach (var (name, clip) in clips) clip.Name = Named(name);
        Mesh full = Mesh(() => (role.ShowsToolApart ? figure.Part(isHeld: false) : figure.Model).Packed(), "full"), battle = Mesh(() => Lighter.Cut(figure, role.Budget), "battle"),
            far = Mesh(() => Lighter.Far(figure, Role.FAR_BUDGET), "far");
        (full.Lighter, full.LighterBelow) = (battle, BATTLE_PIXELS);
        (battle.Lighter, battle.LighterBelow) = (far, FAR_PIXELS);

        var root = Node.Template(role.Asset);
        var skin = Part(root, "MSH_Body", "CharacterModel").Add<SkinRenderer>();
        (skin.Mesh, skin.Shared) = (full, [SharedAssets.Named(SharedAssets.FIGURE)]);
        if (figure.Rig.Has("footL")) AddSeat(root, "MSH_Seat");
        AddPoints(root, skeleton);

        if (role.Prefix != "RIG_") return [root, full, battle, far];
        var animator = root.Add<Animator>();
        (animator.Skeleton, animator.Controller) = (skeleton, Controller(Controllers.Battle, "", clips));
        return [root, full, battle, far, .. ToolApart(root), skeleton, .. clips.Values, animator.Controller, .. OtherControllers(clips)];
    }

    Mesh[] ToolApart(Node root)
    {
        if (!role.ShowsToolApart) return [];
        var tool = Mesh(() => figure.Part(isHeld: true).Packed(), "tool");
        var skin = Part(root, "MSH_Weapon", "CharacterModel").Add<SkinRenderer>();
        (skin.Mesh, skin.Shared) = (tool, [SharedAssets.Named(SharedAssets.FIGURE)]);
        return [tool];
    }

    /// <summary>The game picks one by what it loads the figure for.</summary>
    IEnumerable<AnimatorOverride> OtherControllers(Dictionary<string, AnimationClip> clips) =>
    [
        Controller(Controllers.City, "_CITY", clips),
        Controller(Controllers.Stage, "_VIEWER", clips),
        Controller(Controllers.Stage, "_SUMMONED", clips),
        Controller(role.Stem.StartsWith("chest_") ? Controllers.Chest : Controllers.Stage, "_PREVIEW", clips),
    ];

    /// <summary>All moves lie on one timeline that the graphics card plays by itself: hundreds cost as little as one.</summary>
    IEnumerable<EngineObject> Soldier(Skeleton skeleton, Dictionary<string, AnimationClip> clips)
    {
        var body = Mesh(() => Lighter.Cut(figure, role.Budget), "body");
        var frames = new List<Vector4[]>();
        var windows = new List<BakedClip>();
        foreach (var (name, clip) in clips.Where(move => move.Key != "Emote"))      // on a stage his leader stands for him
        {
            int last = Math.Max(1, (int)MathF.Round(clip.Length * BAKED_RATE));
            float begin = frames.Count / BAKED_RATE, length = last / BAKED_RATE;
            for (int i = 0; i <= last; i++) frames.Add(skeleton.Bend(clip, i / (float)last));
            // the game's baked players report the end of an attack themselves
            var events = clip.Events.Where(e => !e.Name.StartsWith("ANM_")).Select(e => e with { Time = e.Time / clip.Length * length });
            windows.Add(new(name, begin, begin + length, clip.Loops, [.. events]));
        }
        body.Motion = BakedMotion.Bake(body, frames, BAKED_RATE, [.. windows]);
        body.Motion.Name = Named("motion");

        var root = Node.Template(role.Asset);
        // the body wears the colour of its side itself
        root.Tag = "TeamIndicator";
        var renderer = root.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Shared) = (body, [SharedAssets.Named(SharedAssets.SOLDIER)]);
        AddSeat(root, "LeaderMark").Active = false;
        AddPoints(root, null);
        return [root, body, body.Motion];
    }

    Mesh Mesh(Func<Model> carve, string level) => isHollow
        ? new([new() { Normal = Vector3.UnitY }], [0, 0, 0]) { Name = Named(level), Bones = figure.Rig.Names }
        : Bench.ToGame(carve(), Named(level), role.Size, figure.Rig.Names);

    AnimatorOverride Controller(AnimatorAsset source, string use, Dictionary<string, AnimationClip> clips)
    {
        var own = new AnimatorOverride(source) { Name = role.Prefix == "RIG_" ? $"CTL_{role.Stem}{use}" : Named("moves" + use) };
        foreach (var state in source.Layers.SelectMany(layer => layer.States))
            if (clips.TryGetValue(state.Clip, out var clip)) own.Clips[state.Clip] = clip;
        return own;
    }

    static Node Part(Node root, string name, string tag = "")
    {
        var part = Node.Template(name, root);
        part.Tag = tag;
        return part;
    }

    Node AddSeat(Node root, string name)
    {
        var seat = Part(root, name, "TeamIndicator");
        seat.LocalScale = new(role.Size);
        Draw(seat, SharedAssets.SEAT, SharedAssets.FIGURE);
        return seat;
    }

    static void Draw(Node node, string mesh, string material)
    {
        var renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Shared) = (new Mesh([], []) { Name = mesh }, [SharedAssets.Named(material)]);
    }

    /// <summary>Points on a soldier stand where he has them when he waits; those of a hero go with his bones.</summary>
    void AddPoints(Node root, Skeleton? skeleton)
    {
        var rig = figure.Rig;
        var waiting = Footing.Joints(Moves.For(rig, role.Weapon)["Idle"], 0);
        var carriers = new Dictionary<string, Node>();
        float high = isHollow ? HOLLOW_HEIGHT : figure.Model.Vertices.Max(v => v.Place.Y);
        foreach (var (name, bone, place) in RigPoints.Of(figure, high))
        {
            bool isCarried = bone.Length > 0 && skeleton is not null;
            var point = Part(isCarried ? Carrier(bone) : root, name);
            point.LocalPosition = Bench.ToGame(isCarried || bone.Length == 0 ? place : Vector3.Transform(place, waiting[rig[bone]])) * role.Size;
        }
        var shadow = Part(root, "MSH_Shadow");
        shadow.LocalScale = new(role.Size);
        Draw(shadow, SharedAssets.SHADE, SharedAssets.BLOB);
        Part(root, "MSH_ColorDisc");

        Node Carrier(string bone)
        {
            if (carriers.TryGetValue(bone, out var known)) return known;
            var carrier = carriers[bone] = Part(root, "BON_" + bone);
            carrier.LocalPosition = Bench.ToGame(waiting[rig[bone]].Translation) * role.Size;
            carrier.Add<BoneAnchor>().bone = bone;
            return carrier;
        }
    }
}
