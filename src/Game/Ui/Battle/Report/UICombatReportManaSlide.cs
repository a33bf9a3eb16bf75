/*
 * Shows a number and moves it from one marker to another, or puts it at its end at once.
 */
namespace Quarnel;

/// <summary>An amount of mana that slides to its place.</summary>
public sealed class UICombatReportManaSlide : Component
{
    public Node root = null!, from = null!, to = null!;
    public Label manaLabel = null!;

    public void Slide(int value, bool play)
    {
        root.Active = true;
        var tween = root.GetOrAdd<TweenPosition>();
        tween.From = from.LocalPosition;
        tween.To = to.LocalPosition;
        tween.Play();
        tween.Reset();
        tween.Enabled = play;
        // A disabled tween moves nothing, so the end position is set by hand.
        if (!play) root.LocalPosition = to.LocalPosition;
        manaLabel.Text = value.ToString();
    }

    public void Hide() => root.Active = false;
}
