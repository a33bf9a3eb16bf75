/*
 * Times DrawList.Compose on a crowded screen, from a frame where nothing changed to one where all
 * sprites and labels are marked as changed. Run enters a World of its own, builds the widgets
 * there and hands Measure closures that each make one kind of change and then compose. The
 * closures share one counter, so successive calls bring new values. The World from before is
 * entered again at the end.
 */
using System.Numerics;
using Quarnel.Tests;
using Quarnel.Ui;

namespace Quarnel.Bench;

/// <summary>The main thread's share of a full screen: 2,000 sprites and 3,000 letters in 24 scrolling lists.</summary>
static class InterfaceBench
{
    const int LISTS = 24, SPRITES = 2000, LABELS = 150;

    public static void Run()
    {
        var before = World.Enter(Faults.WatchedWorld());
        Screen.Resize(1920, 1080);
        TestFonts.Add();
        var (lists, sprites, labels) = MakeScreen();
        var turn = 0;
        Measure.Print(
            ("steady frame", () => DrawList.Compose()),
            ("one sprite moves", () => { sprites[5].Node.LocalPosition = new(++turn % 50, 0, 0); DrawList.Compose(); }),
            ("all lists scroll", () => { Scroll(lists, ++turn % 2 * 2 - 1); DrawList.Compose(); }),
            ("everything is painted anew", () => { foreach (var widget in sprites.Concat<Widget>(labels)) widget.MarkChanged(); DrawList.Compose(); }),
            ("new texts of 20 letters, each", () => { labels[turn % LABELS].Text = $"Text number {++turn:000000000}"; DrawList.Compose(); }));
        Console.WriteLine($"  {DrawList.Current.Quads} quads in {DrawList.Current.Runs.Length} draw call(s)");
        World.Enter(before);
    }

    static (Panel[] Lists, Sprite[] Sprites, Label[] Labels) MakeScreen()
    {
        var root = Root.Make("UI");
        var atlas = new Atlas(new Texture(64, 64));
        atlas.Add(new("icon", 0, 0, 64, 64));
        Panel[] lists = [.. Enumerable.Range(0, LISTS).Select(i => Make<Panel>(root.Node, i % 6 * 390 - 975, i / 6 * 320 - 480, 380, 300))];
        foreach (var list in lists) list.Clips = true;
        // Each list gets 83 or 84 sprites, in nine columns and up to ten rows. Sprite 240 falls to
        // list 0 as its number 10 (240 / 24), hence column 1 and row 1, at (-120, -98).
        Sprite[] sprites = [.. Enumerable.Range(0, SPRITES).Select(i => Make<Sprite>(lists[i % LISTS].Node, i / LISTS % 9 * 40 - 160, i / LISTS / 9 * 28 - 126, 36, 26))];
        foreach (var sprite in sprites) (sprite.Atlas, sprite.SpriteName) = (atlas, "icon");
        Label[] labels = [.. Enumerable.Range(0, LABELS).Select(i => Make<Label>(lists[i % LISTS].Node, 0, i / LISTS * 40 - 120, 360, 30))];
        for (var i = 0; i < LABELS; i++) (labels[i].Depth, labels[i].Text) = (1, $"Twenty-letter text {i:000}");
        return (lists, sprites, labels);
    }

    static T Make<T>(Node parent, float x, float y, int width, int height) where T : Widget, new()
    {
        var made = new Node(typeof(T).Name, parent) { LocalPosition = new(x, y, 0) }.Add<T>();
        (made.Width, made.Height) = (width, height);
        return made;
    }

    static void Scroll(Panel[] lists, int way)
    {
        foreach (var list in lists)
        {
            // The list and its clip offset move by opposite amounts, so the window keeps its place
            // while the content passes through it.
            list.Node.LocalPosition += new Vector3(0, way, 0);
            list.ClipOffset -= new Vector2(0, way);
        }
    }
}
