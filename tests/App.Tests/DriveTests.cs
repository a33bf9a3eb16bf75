/*
 * Writes short scripts of steps, runs them with the drive command and checks the pictures or the
 * error that come out. Each test goes through Drive, which puts the steps into a file and hands
 * the command a PegStage, a scene of pegs with one sign to click. Scripts, pictures and the data
 * folder lie in a temporary folder that goes when the test ends.
 */
using Quarnel.Cli;
using Quarnel.Ui;
using SDL;
using SkiaSharp;

namespace Quarnel.Tests;

public sealed class DriveTests : IDisposable
{
    readonly string m_folder = Directory.CreateTempSubdirectory("quarnel-drive").FullName;

    public DriveTests()
    {
        // Both hints must be set before SDL opens video and audio. The override priority beats the
        // environment variables, so the tests need neither a display nor a sound device.
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen", SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy", SDL_HintPriority.SDL_HINT_OVERRIDE);
    }

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Fact]
    public void A_drag_turns_the_view_and_a_shot_shows_it()
    {
        var (before, after) = (Path.Combine(m_folder, "before.png"), Path.Combine(m_folder, "after.png"));
        // The click comes before the first shot, so the sign reads "Heard" in both pictures and
        // its new text does not count as movement.
        Drive($"""
            size 320 180        # small pictures are quick
            wait Sign
            click Sign
            shot "{before}"
            drag 160 90 80 20   # from there by so much
            shot "{after}"
            quit
            shout               # never reached
            """);
        using var first = SKBitmap.Decode(before);
        using var second = SKBitmap.Decode(after);
        Assert.Equal((320, 180), (first.Width, first.Height));
        // Pixels are paired by their place, and a difference in green of 12 or less is ignored. At
        // 320 x 180 at least 5760 of the 57600 must differ.
        var moved = first.Pixels.Zip(second.Pixels).Count(static pair => Math.Abs(pair.First.Green - pair.Second.Green) > 12);
        Assert.InRange(moved, first.Pixels.Length / 10, first.Pixels.Length);
    }

    /// <summary>
    /// One case is very wide, the other very tall. A black pixel in the top right corner would mean
    /// that the picture was not filled out to the new edge.
    /// </summary>
    [Theory]
    [InlineData(1400, 40)]
    [InlineData(40, 800)]
    public void A_shot_is_filled_where_the_window_has_grown(int width, int height)
    {
        var file = Path.Combine(m_folder, "grown.png");
        Drive($"size {width} {height}\nshot \"{file}\"");
        using var shot = SKBitmap.Decode(file);
        Assert.Equal((width, height), (shot.Width, shot.Height));
        Assert.NotEqual(SKColors.Black, shot.GetPixel(width - 1, 0));
    }

    [Theory]
    [InlineData("click Nobody 0.1", "steps.txt, line 2: click Nobody 0.1: after 0.1 seconds nothing of that name is on the screen.")]
    [InlineData("wait gone Sign 0.1", "steps.txt, line 2: wait gone Sign 0.1: after 0.1 seconds it is still there.")]
    [InlineData("wait dialog Options 0.1", "steps.txt, line 2: wait dialog Options 0.1: after 0.1 seconds the dialog is none.")]
    [InlineData("wait Nobody 0.1", "steps.txt, line 2: wait Nobody 0.1: after 0.1 seconds nothing of that name is on the screen.")]
    [InlineData("dance", "steps.txt, line 2: dance: there is no such step.")]
    public void A_step_that_fails_names_its_line_and_reason(string step, string reason) =>
        Assert.Equal(reason, Assert.Throws<DriveException>(() => Drive("size 64 36\n" + step)).Message);

    void Drive(string steps)
    {
        var file = Path.Combine(m_folder, "steps.txt");
        File.WriteAllText(file, steps);
        var options = Options.Read(["--data", Path.Combine(m_folder, "data")]);
        Assert.Equal(0, new DriveCommand(file) { Stage = new PegStage() }.Run(options));
    }

    sealed class PegStage : IStage
    {
        public FileStore Package { get; } = new MemoryFiles();

        public void Open(StartTimes times)
        {
            PegScene.Open(60);
            var sign = new Node("Sign", Root.Make("Signs").Node) { Layer = Layers.Find("UI"), LocalPosition = new(0, 590, 0) };
            var label = sign.Add<Label>();
            (label.Width, label.Height, label.Text, label.Touchable) = (1600, 90, "Soldiers", true);
            sign.Add<Button>().OnClick.Add(() => label.Text = "Heard");
        }

        public void Dispose() { }
    }
}
