/*
 * Switches a highlight by asking ResourcesAvailable at a fixed pace instead of in every frame; the
 * derived classes answer from LuckTreeMgr, the base with false.
 */
namespace Quarnel;

/// <summary>Lights up while a sprite has something to give.</summary>
public class UILuckyTreeOrbHighlightBase : Component
{
    public Node? highlight;
    public float k_updateTime = 1;
    float m_updateTimer;

    protected virtual bool ResourcesAvailable() => false;

    protected override void OnCreated() => highlight.Show(false);

    /// <summary>
    /// With the timer at 0, the first frame after enabling checks at once and does not wait out
    /// k_updateTime.
    /// </summary>
    protected override void OnEnabled() => m_updateTimer = 0;

    protected override void OnFrame()
    {
        m_updateTimer -= Clock.Delta;
        if (m_updateTimer > 0) return;
        m_updateTimer = k_updateTime;
        highlight.Show(ResourcesAvailable());
    }
}

public sealed class UILuckyTreeOrbHighlightEssence : UILuckyTreeOrbHighlightBase
{
    protected override bool ResourcesAvailable() => LuckTreeMgr.Instance.NoticeLegendary;
}

public sealed class UILuckyTreeOrbHighlightFortune : UILuckyTreeOrbHighlightBase
{
    protected override bool ResourcesAvailable() => LuckTreeMgr.Instance.NoticeFortuneteller;
}
