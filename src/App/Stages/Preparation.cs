using Quarnel.Content;
using Quarnel.Engine;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>Tells how far the building of the content is, and goes when the game can begin.</summary>
sealed class Preparation : Component
{
    ContentBuilder m_builder = null!;
    Task m_build = Task.CompletedTask;
    Action m_begin = () => { };
    Label m_label = null!;

    public static void Open(ContentBuilder builder, Task build, Action begin)
    {
        var root = Root.Make("Preparation").Node;
        var view = root.Add<Preparation>();
        (view.m_builder, view.m_build, view.m_begin) = (builder, build, begin);
        var label = view.m_label = new Node("Text", root) { Layer = root.Layer }.Add<Label>();
        (label.Width, label.Height, label.FontSize) = (2000, 300, 56);
        label.Color = new(.96f, .89f, .72f, 1);
    }

    protected override void OnFrame()
    {
        var progress = m_builder.Progress;
        if (m_build.Exception is { } fault) m_label.Text = $"The town could not be built.\n{fault.GetBaseException().Message}";
        else if (!progress.IsPlayable) m_label.Text = $"Quarnel is being built, once.\n{progress.Share:P0}";
        else
        {
            Node.Destroy(Node);
            m_begin();
        }
    }
}
