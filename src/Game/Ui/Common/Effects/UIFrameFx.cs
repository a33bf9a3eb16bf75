/*
 * Shows one of several effect nodes, with the rank as the index into colorRankFxTran. SetColorRank
 * picks the node, and the events of the base class hide it and bring it back. With displayInScroll
 * set, OnFrame also checks whether the item is in sight; m_maskByDialog stops that check while a
 * dialog or a tip has hidden the effect.
 */
namespace Quarnel;

/// <summary>The effect round an item's frame, by the colour of its rank. In a list it shows only while the item lies in sight.</summary>
public sealed class UIFrameFx : UIFxRootBase
{
    const float UPDATE_INTERVAL_TIME = 1;

    public Node?[] colorRankFxTran = [];
    public Node? boxTarget;
    public bool displayInScroll;

    int m_colorRank;
    bool m_displayFx, m_noFxToShow, m_maskByDialog;
    float m_timer;

    public void SetColorRank(int colorRank)
    {
        HideColorRankFx();
        m_colorRank = colorRank;
        // Ranks count from 0: with four nodes, 3 shows the last one, while 4 or -1 shows none.
        var effect = colorRank >= 0 && colorRank < colorRankFxTran.Length ? colorRankFxTran[colorRank].OrNone() : null;
        effect.Show(true);
        (m_noFxToShow, m_displayFx) = (effect is null, true);
    }

    public void HideColorRankFx()
    {
        foreach (var effect in colorRankFxTran) if (effect != null) effect.Active = false;
        m_displayFx = false;
    }

    protected override void InitWhenEnable() => (m_timer, m_maskByDialog) = (0, false);

    protected override void HideFx()
    {
        if (!IsLive) return;
        m_maskByDialog = true;
        HideColorRankFx();
    }

    protected override void RevertFx()
    {
        if (!IsLive || m_colorRank <= 0 || GameUI.IsAnyDialogOpened) return;
        m_maskByDialog = false;
        SetColorRank(m_colorRank);
    }

    protected override void OnFrame()
    {
        if (m_noFxToShow || !displayInScroll || m_maskByDialog) return;
        // The timer starts at 0 on enabling, so the first frame checks at once and later checks
        // come about a second apart.
        m_timer -= Clock.Delta;
        if (m_timer > 0) return;
        m_timer = UPDATE_INTERVAL_TIME;
        // Hiding keeps m_colorRank, so the same effect can return once the item is in sight again.
        if (!IsInSight()) HideColorRankFx();
        else if (!m_displayFx) SetColorRank(m_colorRank);
    }

    /// <summary>
    /// Without a UIFxMaskHelper above, or a Widget beside it, the item counts as in sight.
    /// </summary>
    bool IsInSight() => Node.GetUp<UIFxMaskHelper>(inactiveToo: true)?.Node.Get<Widget>() is not { } sight || sight.Holds(Node.Position);
}

/// <summary>Marks what a list shows of itself.</summary>
public sealed class UIFxMaskHelper : Component;
