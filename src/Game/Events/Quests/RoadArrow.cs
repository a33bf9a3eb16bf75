/*
 * Shows one arrow at a time beside the gate button, in manor mode only. Show attaches this
 * component to the arrow's node, and destroying that node ends both. The countdown, a press of the
 * gate, or the gate becoming unavailable triggers that.
 */
namespace Quarnel;

/// <summary>Points at the way out of the town, until the player goes there or elsewhere, or some seconds have passed.</summary>
public sealed class RoadArrow : Component
{
    const string GATE = "ManorEnterCampaign";

    sealed class Shared { public RoadArrow? Shown; }
    static Shared S => World.State<Shared>();

    float m_secondsLeft = 5;

    static GameButton? Gate =>
        ButtonMgr.Instance.GetButton(GATE) is { } button && TutorialUtility.IsPressable(button) && !GameUI.IsAnyDialogOpened ? button : null;

    public static void Show()
    {
        if (ClientControl.Instance?.GameMode != GameMode.GAMEMODE_MANOR || S.Shown != null || Gate is not { } gate) return;
        var bounds = gate.Bounds;
        // A quarter of width plus height: a 200 by 80 button gives an offset of 70.
        var offset = (bounds.Size.X + bounds.Size.Y) * 0.25f;
        S.Shown = GameUI.CreateArrow(bounds.Centre, gate.indicatorArrowDirection, offset)?.Node.Add<RoadArrow>();
    }

    protected override void OnCreated() => ButtonMgr.Instance.AddButtonListener(HandleButton);

    protected override void OnFrame()
    {
        m_secondsLeft -= Clock.Delta;
        if (m_secondsLeft <= 0 || Gate is null) Node.Destroy(Node);
    }

    /// <summary>
    /// Pairs with OnCreated, so the listener does not outlive the arrow.
    /// </summary>
    protected override void OnDestroyed() => ButtonMgr.Instance.RemoveButtonListener(HandleButton);

    void HandleButton(string button)
    {
        if (button == GATE) Node.Destroy(Node);
    }
}
