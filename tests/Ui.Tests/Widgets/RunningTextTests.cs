/*
 * Tests things that change while they are shown: the typewriter, the floating texts of HudText and
 * a viewport that films into a part of the canvas. Each test sets one up, runs frames of a tenth
 * of a second with Step and reads its state. The viewport test also looks into the DrawList, to
 * see whether the camera is drawn at all.
 */
namespace Quarnel.Tests;

public sealed class RunningTextTests : WidgetTest
{
    [Fact]
    public void A_typewriter_shows_letter_by_letter_also_while_the_game_rests()
    {
        var label = Make<Label>(0, 0, 900, 50);
        label.Text = "[ff0000]Twelve chars";
        var writer = label.Node.Add<Typewriter>();
        writer.CharsPerSecond = 20;
        var ends = 0;
        writer.OnFinished.Add(() => ends++);
        Clock.Scale = 0;
        Step(3);
        // Three steps at 20 characters a second show 6 of the 12; the colour code does not count
        // as characters, and the halted game clock does not matter.
        Assert.Equal((6, 0, true), (label.ShownCharacters, ends, writer.IsActive));
        Step(3);
        // A finished label has no limit, which int.MaxValue stands for, and not the count of its
        // characters.
        Assert.Equal((int.MaxValue, 1), (label.ShownCharacters, ends));
        writer.Restart();
        Assert.Equal(0, label.ShownCharacters);
        writer.Finish();
        // A second Finish changes nothing and must not call the handlers again.
        writer.Finish();
        Assert.Equal((int.MaxValue, 2), (label.ShownCharacters, ends));
    }

    /// <summary>
    /// Opens the protected counter and list of HudText to the test, and shows no images.
    /// </summary>
    sealed class Numbers : HudText
    {
        public int Made => Counter;
        public IReadOnlyList<HudEntry> Shown => Live;
        protected override void ShowImage(Widget on, string name) { }
    }

    [Fact]
    public void Floating_texts_stack_rise_and_are_used_again()
    {
        var texts = new Node("Texts", Root.Node).Add<Numbers>();
        texts.Add(12.6f, Vector4.One, 0.5f, "", "", false);
        texts.Add(-3, Vector4.One, 0.5f, "", "", false);
        texts.Add("Miss", Vector4.One, 0.5f, "", "strong", false);
        // Numbers are rounded and get their sign, so 12.6 becomes +13, and the style "strong"
        // wraps the text in bold codes.
        Assert.Equal(["+13", "-3", "[b]Miss[/b]"], texts.Shown.Select(entry => entry.Label.Text));
        Step(4);
        // Older texts give way upwards, so the first stands at least one label's height above the
        // second.
        Assert.True(texts.Shown[0].Offset >= texts.Shown[1].Offset + texts.Shown[1].Label.Height);
        Step(20);
        Assert.False(texts.IsVisible);
        texts.Add(1, Vector4.One, 0.5f, "", "", false);
        // The fourth text takes a label that has run out, so the counter stays at 3.
        Assert.Equal((3, 1), (texts.Made, texts.Shown.Count));
    }

    [Fact]
    public void A_viewport_films_between_its_markers()
    {
        var place = Make<View3D>(600, 0, 600, 675);
        var (first, last) = (new Node("TopLeft", place.Node) { LocalPosition = new(-300, 337.5f, 0) }, new Node("BottomRight", place.Node) { LocalPosition = new(300, -337.5f, 0) });
        var camera = new Node("Stage").Add<Camera>();
        var viewport = camera.Node.Add<Viewport>();
        (viewport.TopLeft, viewport.BottomRight, viewport.FullSize) = (first, last, 0.4f);
        Step();
        // The markers span 300 to 900 across and -337.5 to 337.5 upwards. As shares of the canvas
        // that is 1500 / 2400 = 0.625 from the left, 337.5 / 1350 = 0.25 from below, 600 / 2400
        // wide and 675 / 1350 high.
        Assert.Equal(new Vector4(0.625f, 0.25f, 0.25f, 0.5f), camera.Area, static (a, b) => Vector4.Distance(a, b) < 0.001f);
        // FullSize is meant for the full height, so half the height gets half of 0.4.
        Assert.Equal(0.2f, camera.OrthoSize, 0.001f);
        DrawList.Compose();
        Assert.Same(camera, DrawList.Current.Runs[0].View);
        // With one marker inactive there is no area to film, so the camera goes off and its run
        // leaves the list.
        first.Active = false;
        Step();
        Assert.False(camera.Enabled);
        Assert.Equal(0, DrawList.Compose().Runs.Length);
    }
}
