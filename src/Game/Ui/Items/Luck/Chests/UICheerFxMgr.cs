/*
 * Keeps a count of hearts still owed, which PlayCheerFx raises and OnFrame pays off one at a time.
 */
namespace Quarnel;

/// <summary>Lets hearts rise one after the other, however many are cheered at once.</summary>
public sealed class UICheerFxMgr : Component
{
    public Node? cheerFxRoot;
    public float m_fxInterval = 0.2f;
    public string cheerFxName = "fx_ui_heart";
    double m_lastPlayTime;
    int m_fxCount;

    public void Init() => m_fxCount = 0;

    public void PlayCheerFx(int count) => m_fxCount += count;

    protected override void OnEnabled() => Init();

    protected override void OnFrame()
    {
        // Five cheers at an interval of 0.2 take at least 0.8 seconds, for a frame plays one heart
        // at most.
        if (m_fxCount < 1 || cheerFxRoot == null || Clock.RealNow - m_lastPlayTime < m_fxInterval) return;
        UIUtility.PlayUIFX(cheerFxName, null, cheerFxRoot);
        m_fxCount--;
        m_lastPlayTime = Clock.RealNow;
    }
}
