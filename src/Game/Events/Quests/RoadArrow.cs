namespace Quarnel;

/// <summary>Points at the way out of the town, until the player goes there or some seconds have passed.</summary>
public sealed class RoadArrow : Component
{
    const string GATE = "ManorEnterCampaign";

    sealed class Shared { public RoadArrow? Shown; }
    static Shared S => World.State<Shared>();

    float m_secondsLeft = 5;

    public static void Show()
    {
        if (ClientControl.Instance?.GameMode != GameMode.GAMEMODE_MANOR || S.Shown != null) return;
        if (ButtonMgr.Instance.GetButton(GATE).OrNone() is not { } button || button.Node.Get<Widget>() is not { Touchable: true }) return;
        var bounds = button.Bounds;
        if (bounds.Size == Vector3.Zero) return;
        var offset = (bounds.Size.X + bounds.Size.Y) * 0.25f;
        S.Shown = GameUI.CreateArrow(bounds.Centre, button.indicatorArrowDirection, offset)?.Node.Add<RoadArrow>();
    }

    protected override void OnCreated() => ButtonMgr.Instance.AddButtonListener(HandleButton);

    protected override void OnFrame()
    {
        m_secondsLeft -= Clock.Delta;
        if (m_secondsLeft <= 0) Node.Destroy(Node);
    }

    protected override void OnDestroyed() => ButtonMgr.Instance.RemoveButtonListener(HandleButton);

    void HandleButton(string button)
    {
        if (button == GATE) Node.Destroy(Node);
    }
}
