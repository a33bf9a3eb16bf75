/*
 * Moves one sprite between its place on the tree and either the centre or its outside place.
 * GameScreenLuckTree sets the mark by SetPlayCenter; PlayToBack and PlayFlyIn then read it to
 * choose the far end of the flight.
 */
namespace Quarnel;

/// <summary>A sprite on the tree's screen. The chosen one flies to the centre, the others out of sight.</summary>
public sealed class UILuckTreeSprite : UIFlyItemPosition
{
    public LuckSpriteType LuckSpriteType;
    public Button btnTarget = null!;
    public Vector3 CenterPos;
    public Node?[] showThings = [];
    bool m_playCenter;

    public void SetPlayCenter(bool isCentred, Node centre)
    {
        if (isCentred) CenterPos = centre.LocalPosition;
        m_playCenter = isCentred;
    }

    public override void PlayFlyIn()
    {
        foreach (var thing in showThings) thing.Show(true);
        Play(m_playCenter ? CenterPos : OutsidePos, NormalPos);
    }

    public override void PlayToBack()
    {
        foreach (var thing in showThings) thing.Show(false);
        Play(NormalPos, m_playCenter ? CenterPos : OutsidePos);
    }

    protected override void OnCreated()
    {
        btnTarget.OnClick.Add(Choose);
        GameButton.ScriptSetup(btnTarget.Node, $"SelectSpirit_{LuckSpriteType}");
    }

    void Choose()
    {
        ButtonMgr.CheckGameButton(btnTarget.Node);
        // A sprite already marked for the centre ignores further taps until the mark is cleared.
        if (!m_playCenter) Node.GetUp<GameScreenLuckTree>()?.HandleSpriteTypeSelect(LuckSpriteType);
    }
}
