using Quarnel.Engine;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>A meadow on which figures are loaded as the game loads them, and go through their shows again and again.</summary>
sealed class FigureStage : Component
{
    const float SHOW_SECONDS = 3.5f, TURN = -22;

    readonly List<(Node Figure, FigureShow Show)> m_figures = [];
    Camera m_camera = null!;

    public bool IsReady { get; private set; }
    public int Count => m_figures.Count;

    public void Open(IEnumerable<FigureShow> shows)
    {
        var meadow = new Node("Meadow", Node).Add<MeshRenderer>();
        meadow.Mesh = Meadow.Make();
        meadow.Shared = [new Material(new Shader(Shader.PLACE))];
        m_camera = new Node("Camera", Node) { Tag = Camera.MAIN_TAG, LocalPosition = new(0, 8, 22) }.Add<Camera>();
        m_camera.FieldOfView = 18;
        m_camera.Mask = ~(1 << Layers.Find("UI"));
        m_camera.Node.LookAt(new(0, 0, 2));
        Lighting.Current.Fog = false;
        Lighting.Current.Vignette = .3f;
        Run(Perform(shows));
    }

    IEnumerator<Wait> Perform(IEnumerable<FigureShow> shows)
    {
        var backstage = Node.Add<Backstage>();
        while (!backstage.IsReady) yield return Wait.Frame;
        foreach (var show in shows)
        {
            while (CharacterLoader.IsFull) yield return Wait.Frame;
            CharacterLoader.BeginLoad(show.Rig, show.Use, OnLoaded, show);
        }
        while (!CharacterLoader.IsEmpty) yield return Wait.Frame;

        var captions = Root.Make("Captions").Node;
        foreach (var (figure, show) in m_figures) Place(figure, show, captions);
        for (IsReady = true; ; )
        {
            foreach (var (figure, show) in m_figures) Begin(figure, show);
            yield return Wait.Seconds(SHOW_SECONDS);
        }
    }

    void OnLoaded(Node? figure, object? show, bool isPlaceholder)
    {
        if (figure != null) m_figures.Add((figure, (FigureShow)show!));
    }

    /// <summary>On a spot of its own, which brings a lampling and a giant to the same height.</summary>
    void Place(Node figure, FigureShow show, Node captions)
    {
        var sight = m_camera.RayAt(Root.ToPixels(show.Feet));
        var distance = -sight.Origin.Y / sight.Direction.Y;
        var spot = new Node(show.Caption, Node) { LocalPosition = sight.At(distance), LocalAngles = new(0, TURN, 0) };
        spot.LocalScale = new(show.Size / Root.ActiveHeight * 2 * m_camera.HalfHeightAt(distance) / Extent(figure));
        figure.SetParent(spot, keepWorld: false);

        var below = show.Feet.Y - 16 - show.Size * .14f;
        var label = new Node(show.Caption, captions) { Layer = Layers.Find("UI"), LocalPosition = new(show.Feet.X, below, 0) }.Add<Label>();
        label.Width = 600;
        label.Height = 60;
        label.FontSize = 16 + (int)(show.Size / 32);
        label.Text = show.Caption;
        label.Color = new(.98f, .93f, .8f, 1);
        label.Effect = Effect.Outline(new(.11f, .13f, .07f, 1), 2);
    }

    /// <summary>Of the mesh at rest: a soldier's bounds hold all that he ever does.</summary>
    static float Extent(Node figure)
    {
        var body = CharacterDef.ModelRenderers(figure)[0];
        var corners = ((body as SkinRenderer)?.Mesh ?? ((MeshRenderer)body).Mesh)!.Corners;
        var size = corners.Aggregate(Bounds.None, static (box, corner) => box.With(corner.Place)).Size * figure.LocalScale;
        return MathF.Max(size.Y, MathF.Max(size.X, size.Z * .8f));
    }

    /// <summary>Switched on anew a figure forgets what it was doing, as one out of the cache does.</summary>
    static void Begin(Node figure, FigureShow show)
    {
        figure.Active = false;
        figure.Active = true;
        show.Act?.Invoke(figure);
    }
}
