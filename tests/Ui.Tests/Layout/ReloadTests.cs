/*
 * Checks that a layout file saved while its screen is open changes that screen in place. A test
 * watches a temporary folder, shows "Reloaded", and then calls Save, which writes the new text and
 * runs the interface long enough for the change to be noticed. Watching has to start before the
 * save, and references taken from the screen beforehand must still hold after it.
 */
namespace Quarnel.Tests;

public sealed class ReloadTests : UiTest
{
    readonly string m_folder = Directory.CreateTempSubdirectory().FullName;
    int m_saved;

    [Fact]
    public void A_saved_layout_shows_at_once_and_the_screen_keeps_its_state()
    {
        Layouts.Watch(m_folder);
        var shown = Ui.Show<SummonsRow>("Reloaded");
        shown.label.Text = "set by code";
        var ofCode = new Node("of code", Ui.Find("box"));

        Save("""
            <dialog c="SummonsRow">
              <node name="new" size="50"/>
              <label f="label" text="first" size="500 50" pos="0 100"/>
              <node name="box"><label name="added" text="hello"/></node>
            </dialog>
            """);

        Assert.Equal(["new", "label", "box"], shown.Node.Children.Select(child => child.Name));
        // What code has set wins over the file's "first", while size and place come from the file.
        Assert.Equal(("set by code", 500, 32, 100), (shown.label.Text, shown.label.Width, shown.label.FontSize, shown.label.Node.LocalPosition.Y));
        Assert.Equal("hello", Ui.Text("added"));
        // A node added by code survives although the file does not know it; "old" came from the
        // layout and goes with it.
        Assert.True(Live.Exists(ofCode));
        Assert.DoesNotContain(Ui.Find("box").Children, child => child.Name == "old");
    }

    [Fact]
    public void A_mistake_is_told_and_the_screen_stays()
    {
        Layouts.Watch(m_folder);
        var shown = Ui.Show<SummonsRow>("Reloaded");

        Save("<dialog c='SummonsRow'><label f='label'></dialog>");

        Expect("Reloaded.ui.xml:1: The 'label' start tag");
        // A text that cannot be parsed leaves the objects on the screen untouched.
        Assert.True(shown.label.IsLive);
    }

    void Save(string text)
    {
        var path = Path.Combine(m_folder, "tests/Ui.Tests/Layout/Reloaded.ui.xml");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        // Sets the time by hand, one hour later per save, so two quick saves cannot carry the same
        // time and look unchanged.
        File.SetLastWriteTimeUtc(path, DateTime.UnixEpoch.AddHours(++m_saved));
        Ui.Run(1);
    }
}
