/*
 * Shows one page at a time: a click on a tab calls Choose, which sets the state of all tabs and
 * pages anew, so pages needs an entry for each tab.
 */
namespace Quarnel.Ui.Testing;

/// <summary>Three tabs, each with its page.</summary>
public sealed class SampleTabs : Component
{
    public Node[] tabs = [];
    public Node[] pages = [];

    protected override void OnCreated()
    {
        for (var i = 0; i < tabs.Length; i++)
        {
            // The closures would share i and see its final value, so each takes a copy.
            var chosen = i;
            tabs[i].GetDown<Button>(inactiveToo: true)!.OnClick.Add(() => Choose(chosen));
        }
        Choose(0);
    }

    void Choose(int chosen)
    {
        for (var i = 0; i < tabs.Length; i++)
        {
            // Relies on the order of a tab's children: first the idle look, then the chosen one.
            var (off, on) = (tabs[i].Children[0], tabs[i].Children[1]);
            on.Active = i == chosen;
            off.Active = i != chosen;
            pages[i].Active = i == chosen;
        }
    }
}
