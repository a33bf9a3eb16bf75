using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>Widgets in a small interface, touched as by a player.</summary>
public abstract class WidgetTest : WorldTest
{
    protected WidgetTest()
    {
        TestFonts.Add();
        Layouts.Use(typeof(GameUI).Assembly);
        Ui = new();
    }

    protected UiHost Ui { get; }

    /// <summary>A node with a widget, to be touched or measured.</summary>
    protected Node Box(string name, int width = 100, int height = 100, Node? parent = null)
    {
        var node = new Node(name, parent ?? Ui.Root.Node) { Layer = Ui.Root.Node.Layer };
        var widget = node.Add<Widget>();
        (widget.Width, widget.Height, widget.Touchable) = (width, height, true);
        return node;
    }

    protected Button Button(string name, Node? parent = null) => Box(name, parent: parent).Add<Button>();
}

/// <summary>Takes note of the messages that come up from below.</summary>
public sealed class Listener : Component, ITabListener, ITileHost, IItemPicker
{
    public List<string> Heard { get; } = [];

    public void OnTabFilterChanged(string filter) => Heard.Add($"tab {filter}");
    public void OnTabLockClick(string filter) => Heard.Add($"locked {filter}");
    public void OnItemClicked(string id) => Heard.Add($"clicked {id}");
    public void OnItemPress(IUIRewardItem item) => Heard.Add("pressed");
    public void OnItemRelease(IUIRewardItem item) => Heard.Add("released");
}
