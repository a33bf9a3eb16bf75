/*
 * Loads one rig 29 times and lays the figures out in four groups: one in front, eight in
 * movements, eight in looks and twelve far off. Open builds the ground and camera and starts Show,
 * which spreads the work over frames: first the resource manager and its bundles, then the
 * figures, then the spacing. Place's callback collects what has loaded in m_figures. Read IsEmpty
 * only once IsOver is true, since before that the list may still be filling.
 */
using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>A figure many times over: large for viewers, in each movement of a battle, in every look, and far away.</summary>
sealed class FigureStage : Component
{
    const int PLAYING_FRAMES = 14;      // the middle of most movements
    const string REASON = "FigureStage";

    static readonly string[] BUNDLES = ["design", "shaders", "char_shared", "fx_shared", "fxs", "chaos"];
    static readonly Vector4 RED = new(.8f, .2f, .15f, 1), BLUE = new(.45f, .6f, 1, 1);

    static readonly (string Move, Action<AnimatorProxy> Play)[] MOVES =
    [
        ("waits", _ => { }),
        ("goes", figure => { figure.SetBool("Move", true); figure.SetTrigger("MoveStart"); }),
        ("strikes", figure => figure.SetTrigger("AttackDefault")),
        ("uses his ability", figure => figure.SetTrigger("Ability01")),
        ("is stunned", figure => figure.SetBool("Stun", true)),
        ("flies", figure => figure.SetTrigger("Throw")),
        ("falls", figure => figure.SetTrigger("Die")),
        ("wins", figure => figure.SetTrigger("Victory")),
    ];

    /// <summary>
    /// Use picks the kind of model to load, Give changes the figure once it is loaded; the statue
    /// and the town figure differ by kind alone.
    /// </summary>
    static readonly (string Look, CharacterDef.LoadType Use, Action<Node> Give)[] LOOKS =
    [
        ("of the other side", CharacterDef.LoadType.Combat, figure => CharacterDef.SetDyeColor(figure, RED)),
        ("under a spell", CharacterDef.LoadType.Combat, figure => ColorModifier.Modify(figure, BLUE, figure, true, "")),
        ("pale", CharacterDef.LoadType.Combat, figure => Each(figure, renderer => CharacterDef.SetDesatura(renderer, 1))),
        ("crumbling", CharacterDef.LoadType.Combat, figure => Each(figure, renderer => CharacterDef.SetDecay(renderer, .5f))),
        ("shining", CharacterDef.LoadType.Combat, figure => Each(figure, renderer => CharacterDef.SetBrightness(renderer, .12f))),
        ("of stone", CharacterDef.LoadType.Statue, _ => { }),
        ("in town", CharacterDef.LoadType.City, _ => { }),
        ("being healed", CharacterDef.LoadType.Combat, figure => FXMgr.PlayFX("heal", figure, default, default)),
    ];

    readonly List<Node> m_figures = [];
    Camera m_camera = null!;

    public bool IsOver { get; private set; }
    public bool IsEmpty => m_figures.Count == 0;

    public void Open(string rig)
    {
        var meadow = new Node("Meadow", Node).Add<MeshRenderer>();
        (meadow.Mesh, meadow.Shared) = (Meadow.Make(), [new Material(new Shader(Shader.PLACE))]);
        m_camera = new Node("Camera", Node) { Tag = Camera.MAIN_TAG }.Add<Camera>();
        m_camera.FieldOfView = 30;
        Run(Show(rig));
    }

    IEnumerator<Wait> Show(string rig)
    {
        new Node("GameCore").Add<GameCore>();
        ResourceMgr.Create().UseBuiltinRes = true;
        ResourceMgr.Instance!.Init(15, 1, 5, 2, false, true, []);
        for (var i = 0; i < 4; i++) yield return Wait.Frame;
        ResourceMgr.Instance.BeginUpdate(null, null);
        // One bundle after the other: each is waited for before the next is asked for.
        foreach (var bundle in BUNDLES) yield return Wait.For(Run(ResourceMgr.LoadAssetBundle(bundle, REASON, ResourceMgr.GenerateRequesterId())));
        CharacterDef.Init();

        Place(rig, CharacterDef.LoadType.Viewer, new(3.5f, 0, 3.6f), _ => { });
        // The places suit figures of ordinary width: x runs from 2 down to -5.35 for the eight
        // movements, and MakeRoom stretches it later.
        foreach (var (i, (_, play)) in MOVES.Index()) Place(rig, CharacterDef.LoadType.Combat, new(2 - i * 1.05f, 0, 1), figure => play(new(figure)));
        foreach (var (i, (_, use, give)) in LOOKS.Index()) Place(rig, use, new(5.6f - i * 1.55f, 0, -4), give);
        for (var i = 0; i < 12; i++) Place(rig, CharacterDef.LoadType.Combat, new(13 - i * 2.3f, 0, -22), _ => { });
        while (!CharacterLoader.IsEmpty) yield return Wait.Frame;
        // Needs the bounds of loaded figures, so it comes after the loader has run empty.
        MakeRoom();
        for (var i = 0; i < PLAYING_FRAMES; i++) yield return Wait.Frame;
        IsOver = true;
    }

    void Place(string rig, CharacterDef.LoadType use, Vector3 at, Action<Node> then) => CharacterLoader.BeginLoad(rig, use, (figure, _, _) =>
    {
        // A figure that fails to load is left out; if all fail, IsEmpty stays true.
        if (figure == null) return;
        m_figures.Add(figure);
        figure.SetParent(Node, keepWorld: false);
        figure.LocalPosition = at;
        then(figure);
    });

    /// <summary>The wider a figure, the farther all stand apart and the farther off the camera is. Soldiers are as wide as a man.</summary>
    void MakeRoom()
    {
        // A figure 2.6 wide gives 2 and so doubles the distances; one of 1.3 or less gives 1.
        // DefaultIfEmpty puts a zero into an empty list, on which Max would throw.
        var width = MathF.Max(1, m_figures.Select(figure => (figure.GetDown<SkinRenderer>()?.Bounds.Size.X ?? 0) / 1.3f).DefaultIfEmpty().Max());
        foreach (var figure in m_figures)
        {
            var at = figure.LocalPosition * width;
            // The height is asked for at the stretched place, as the ground there may lie higher
            // or lower.
            figure.LocalPosition = at with { Y = Meadow.Height(at.X, at.Z) };
        }
        m_camera.Node.LocalPosition = new Vector3(0, 4.6f, 13) * width;
        m_camera.Node.LookAt(new(0, .7f * width, 0));
    }

    static void Each(Node figure, Action<Renderer> what)
    {
        foreach (var renderer in figure.GetAllDown<Renderer>()) what(renderer);
    }
}
