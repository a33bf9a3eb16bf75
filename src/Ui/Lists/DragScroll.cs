namespace Quarnel.Ui;

/// <summary>Passes drags on its node to a scroll view, which code may exchange; without one it is the next above.</summary>
public class DragScroll : Component
{
    public ScrollView? View { get; set; }
}
