/*
 * Renders contact sheets as PNG files, with one picture for each role of the roster or each view
 * of PlaceViews. The constructor enters a world of its own, opens a window and builds the content
 * that the pictures need. DrawCast and DrawPlaces only turn their items into scene actions. Draw
 * runs these one after another through the same world, camera and window, and empties the world
 * after each.
 */
using System.Numerics;
using Quarnel.Content;
using Quarnel.Desktop;
using Quarnel.Engine;
using SkiaSharp;

namespace Quarnel.Cli;

/// <summary>Pictures to judge the world by: the whole cast, or every place, as the game draws them.</summary>
sealed class WorldSheet : IDisposable
{
    readonly record struct Tile(int Width, int Height, int Columns);

    static readonly Tile PORTRAIT = new(300, 400, 12), VIEW = new(960, 540, 3);
    static readonly Vector4 STUDIO_WALL = new(.20f, .15f, .23f, 1);
    static readonly string[] BUNDLES = ["shaders", "char_*", "add_char_*", "scene_shared"];

    readonly World m_world = new(TimeProvider.System);
    readonly World? m_before;
    readonly Window m_window;
    readonly Camera m_camera;

    public WorldSheet(string dataFolder)
    {
        m_before = World.Enter(m_world);
        Display.DoWithout();
        m_window = new("Quarnel", VIEW.Width, VIEW.Height);
        Quality.Current.Samples = 4;
        m_camera = new Node("Camera").Add<Camera>();
        var builder = new ContentBuilder(Path.Combine(dataFolder, "content"), ContentPlan.All);
        builder.Build();
        // The bundles keep the order of the patterns, and the source below takes the first that
        // holds the asset. A name held by two of them therefore comes from the earlier pattern.
        var bundles = BUNDLES.SelectMany(name => Directory.GetFiles(builder.BundleFolder, name + ".ab"))
            .Select(file => new Bundle(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file))).ToList();
        BuiltIn.AddSource((name, type) => bundles.Select(bundle => bundle.Load(name, type)).FirstOrDefault(found => found is not null));
    }

    public void DrawCast(string path) => Draw(path, PORTRAIT, Roster.All.Select(role => (Action)(() =>
    {
        Show(role.Asset, yaw: -17).Get<Animator>()?.Evaluate(0.2f);
        m_camera.Light = Lighting.Studio(Paint.Hex(role.Element));
        m_camera.Clear = ClearMode.Colour;
        m_camera.Background = STUDIO_WALL;
        // Measures every renderer in the world, not only this role's, so it relies on Clear having
        // removed the figure before.
        var box = Bounds.None;
        foreach (var renderer in Renderer.All) box = box.With(renderer.Bounds);
        // The width is turned into the height it needs in a 300 by 400 tile: a box 3 wide and 2
        // tall counts as 4, which puts the camera 9.6 away.
        var far = MathF.Max(box.Size.Y, box.Size.X * PORTRAIT.Height / PORTRAIT.Width) * 2.4f;
        Look(box.Centre + new Vector3(0, far * .12f, far), box.Centre, 26);
    })));

    public void DrawPlaces(string path) => Draw(path, VIEW, PlaceViews.All.Select(view => (Action)(() =>
    {
        foreach (var name in view.Models) Show(name.Asset, name.At, name.Yaw);
        var camera = m_camera.Node;
        camera.Position = view.Eye;
        camera.Rotation = view.Turn;
        m_camera.FieldOfView = view.FieldOfView;
    })));

    void Draw(string path, Tile tile, IEnumerable<Action> scenes)
    {
        var all = scenes.ToList();
        // Rounds the rows up, so 25 pictures in 12 columns get (25 + 11) / 12 = 3 rows.
        using var sheet = new SKBitmap(tile.Width * tile.Columns, (all.Count + tile.Columns - 1) / tile.Columns * tile.Height);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(new SKColor(0x33, 0x26, 0x3A));
        foreach (var (i, scene) in all.Index())
        {
            scene();
            // The step comes after the scene is set up and before it is painted, so the picture
            // shows the world one thirtieth of a second on.
            m_world.Step(1 / 30f);
            var pixels = m_window.Drawing.Paint(m_camera, tile.Width, tile.Height);
            using var picture = SKImage.FromPixelCopy(new(tile.Width, tile.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
            canvas.DrawImage(picture, i % tile.Columns * tile.Width, i / tile.Columns * tile.Height, SKSamplingOptions.Default);
            Clear();
        }
        using var file = File.Create(path);
        sheet.Encode(file, SKEncodedImageFormat.Png, 90);
    }

    static Node Show(string name, Vector3 at = default, float yaw = 0)
    {
        // Copies the template, so that placing the copy and destroying it after the picture leaves
        // the loaded asset for the next Show.
        var template = (Node?)Assets.Find(name, typeof(Node)) ?? throw new InvalidOperationException($"No bundle holds {name}.");
        var shown = template.Copy();
        shown.LocalPosition = at;
        shown.LocalRotation = Quaternion.CreateFromYawPitchRoll(yaw * MathF.PI / 180, 0, 0);
        return shown;
    }

    void Look(Vector3 eye, Vector3 at, float fieldOfView)
    {
        // With no turn the camera looks along +Z, and a positive pitch tips it down, hence the
        // minus before Asin. The two points must differ, or the direction has no length to
        // normalize.
        var ahead = Vector3.Normalize(at - eye);
        m_camera.FieldOfView = fieldOfView;
        m_camera.Node.Position = eye;
        m_camera.Node.Rotation = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(ahead.X, ahead.Z), -MathF.Asin(ahead.Y), 0);
    }

    void Clear()
    {
        // The camera's node stays, as all pictures share it. ToList takes a copy first, because
        // destroying nodes changes the children being walked.
        foreach (var node in m_world.Root.Children.Where(node => node != m_camera.Node).ToList()) Node.DestroyNow(node);
    }

    public void Dispose()
    {
        // The window goes while its world is still entered; only after that world is closed does
        // the one from before the constructor become current again.
        m_window.Dispose();
        m_world.Close();
        World.Enter(m_before);
    }
}
