/*
 * Draws health and an extra amount as two fills on one scale, and changes colour after the first
 * values; SetTroopHp does this and returns early when nothing changed.
 */
namespace Quarnel;

/// <summary>The banner over a unit, filled as far as its health goes.</summary>
public sealed class UITroopFlag : Component
{
    public Sprite iconFlag = null!;
    public Sprite? iconFlagExtend;
    public Vector4 normalColor = Vector4.One, hurtColor = Vector4.One;
    public List<Node> frameThings = [], flagThings = [];
    public string troopFlagStr = "Banner_Troops_Base", troopFlagFrameStr = "Banner_Troops_Frame";
    public string heroFlagStr = "Banner_Hero_Base", heroFlagFrameStr = "Banner_Hero_Frame";

    int m_current, m_max, m_extend;
    bool m_isHurt;

    /// <returns>Whether anything changed.</returns>
    public bool SetTroopHp(int current, int max, int extend)
    {
        if (current == m_current && max == m_max && extend == m_extend) return false;
        // Tested before the fields are overwritten: the first values keep normalColor, while a
        // later change, up or down, brings hurtColor.
        var hasShownValues = m_current > 0 || m_max > 0 || m_extend > 0;
        UpdateHurtVisible(hasShownValues, force: false);
        // Both fills share this total: 600 of 800 with 200 extra gives 0.6 for the flag and 0.8
        // for the extension. The lower limit of 1 avoids a division by zero.
        float total = Math.Max(1, max + extend);
        if (max >= 1) iconFlag.FillAmount = current / total;
        UpdateExtendVisible(extend > 0);
        iconFlagExtend?.FillAmount = (current + extend) / total;
        m_current = current;
        m_max = max;
        m_extend = extend;
        return true;
    }

    public void UpdateHurtVisible(bool value, bool force)
    {
        if (!force && value == m_isHurt) return;
        m_isHurt = value;
        iconFlag.Color = value ? hurtColor : normalColor;
        // The extension takes over the flag's alpha, which the new colour may have changed.
        iconFlagExtend?.Alpha = iconFlag.Alpha;
    }

    public void UpdateExtendVisible(bool visible) => iconFlagExtend.Show(visible);

    public void SetTroopFlagStr(bool isHero)
    {
        foreach (var frame in frameThings) UIUtility.SetImage(frame, isHero ? heroFlagFrameStr : troopFlagFrameStr);
        foreach (var flag in flagThings) UIUtility.SetImage(flag, isHero ? heroFlagStr : troopFlagStr);
    }
}
