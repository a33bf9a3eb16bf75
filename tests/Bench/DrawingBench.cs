/*
 * Times the drawing of figures and of an interface of labels in a window that stays off the
 * screen. Run sets the driver's switches before it creates the window, as they are read once.
 * Picture builds each scene in a world of its own and returns its name with an action that steps
 * and draws one frame. All four scenes are built before Measure.Print gets the first.
 */
using Quarnel.Desktop;
using Quarnel.Tests;
using Quarnel.Ui;
using SDL;

namespace Quarnel.Bench;

/// <summary>The main thread's share of drawing. Where the driver draws in software it is told to draw nothing.</summary>
static class DrawingBench
{
    public static void Run()
    {
        SDL3.SDL_setenv_unsafe("GALLIUM_NOOP", "true", 1);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen");
        World.Enter(Faults.WatchedWorld());
        using var window = new Window("Bench", 1280, 720);
        Quality.Current.Take(2);
        // Filled by the build, which Picture runs at once, so the change finds it there.
        Node? moving = null;
        Measure.Print(
            Picture(window, "300 figures, with shadows and glow", () => PegScene.Open(300)),
            Picture(window, "3,000 figures", () => PegScene.Open(3000)),
            Picture(window, "an interface of 2,000 labels that rests", () => Labels()),
            Picture(window, "the same while it moves", () => moving = Labels(), () => moving!.LocalPosition = new(Clock.Frame % 10, 0, 0)));
    }

    static (string, Action) Picture(Window window, string name, Action build, Action? change = null)
    {
        var world = Faults.WatchedWorld();
        void Within(Action act)
        {
            var before = World.Enter(world);
            act();
            World.Enter(before);
        }

        Within(build);
        Action frame = () =>
        {
            // The change comes before the step, so that this same frame has to deal with it.
            change?.Invoke();
            world.Step(1 / 60f);
            window.Draw();
        };
        return (name, () => Within(frame));
    }

    static Node Labels()
    {
        var all = new Node("All", Root.Make("UI").Node) { Layer = Layers.Find("UI") };
        for (var i = 0; i < 2000; i++)
        {
            // Forty stand in a row: label 41 is in column 1 of row 1, at -1092, -614.
            var label = new Node("Label", all) { Layer = all.Layer, LocalPosition = new(i % 40 * 58 - 1150, i / 40 * 26 - 640, 0) }.Add<Label>();
            (label.Width, label.Height, label.FontSize, label.Text) = (56, 24, 20, $"{i}");
        }
        return all;
    }
}
