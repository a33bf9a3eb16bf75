/*
 * Reports a click to the grid above it, then scrolls its frame to the middle. The grid comes
 * first, so its selection handler has run before the view starts to move.
 */
namespace Quarnel;

/// <summary>A frame of a <see cref="UISelectorGrid"/>, which comes to the middle of the view when it is clicked.</summary>
public sealed class UISelectorClick : GameButton
{
    public bool centerOnClick = true;

    public UISelectorClick() => button = "SelectorClick";

    public void SetFocus()
    {
        if (!centerOnClick) return;
        // A CenterOnChild above takes precedence. Otherwise a clipping panel with a ScrollView on
        // the same node is needed, or nothing moves.
        if (Node.GetUp<CenterOnChild>() is { } centring) centring.CenterOn(Node);
        else if (Node.GetUp<Panel>() is { Clips: true } panel && panel.Node.Get<ScrollView>() is { } view)
        {
            var place = panel.Node.PointToLocal(Node.Position);
            // The distance from the middle of the clip. A frame at x = 300 with the middle at 100
            // adds 200 to the offset, if the view moves horizontally.
            var away = new Vector2(place.X, place.Y) - panel.FinalClip.Centre;
            view.GlideTo(panel.ClipOffset + new Vector2(view.MovesHorizontally ? away.X : 0, view.MovesVertically ? away.Y : 0));
        }
    }

    protected override void OnClick()
    {
        base.OnClick();
        Node.GetUp<UISelectorGrid>()?.OnSelectorItemClick(Node);
        SetFocus();
    }
}
