namespace Quarnel;

/// <summary>A boss who has to fall: his portrait, and the health that he has left.</summary>
public sealed class UICombatBoss : Component
{
    const float ALPHA_DEAD = 0.3f;

    public Picture icon = null!;
    public UIHPBar hpBar = null!;

    Army? m_boss;

    public void SetContent(Army boss)
    {
        m_boss = boss;
        UIUtility.SetTexture(icon, boss.Icon);
        hpBar.Clear();
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (m_boss.OrNone() is { } boss && hpBar.SetHP(boss.Health, boss.MaxHp, boss.ExtendHp, playAnimation: true))
            icon.Alpha = boss.IsAlive ? 1 : ALPHA_DEAD;
    }
}
