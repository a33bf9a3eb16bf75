namespace Quarnel;

/// <summary>For those who make effects: plays some by name, one after the other, for ever.</summary>
public sealed class FXTester : Component
{
    public string[] fxs = [];
    /// <summary>Seconds for each effect, and between two.</summary>
    public float interval = 5, idle = 2;

    int m_index = -1, m_fxID;

    protected override void OnFirstFrame() => Call(nameof(Next), idle);

    protected override void OnDestroyed() => DestroyFX();

    void Next()
    {
        if (fxs.Length == 0) return;
        m_index = (m_index + 1) % fxs.Length;
        m_fxID = FXMgr.PlayFX(fxs[m_index], Node, default, default)?.Id ?? 0;
        Call(nameof(StopCurrent), interval);
    }

    void StopCurrent()
    {
        DestroyFX();
        Call(nameof(Next), idle);
    }

    void DestroyFX()
    {
        FXMgr.StopFX(m_fxID);
        m_fxID = 0;
    }
}
