namespace Quarnel;

/// <summary>A screen that shows what the buff under the finger does.</summary>
public interface IWarBuffHost
{
    void OnBuffItemPress(UIAllianceWarNodeBuffInfoItem? item);
    void OnBuffItemRelease();
}

/// <summary>How well a place is fortified. Whoever holds it asks the screen for a tip.</summary>
public sealed class UIAllianceWarNodeBuffInfoItem : Component
{
    public Picture? icon;
    public Label? lv;

    /// <summary>When the shown level was read.</summary>
    public long precalBuffTime;
    public string m_nodeId = "";

    /// <summary>It stands for the price on a place, and has no level.</summary>
    public bool bounty;

    public void SetContent(AbilityInfo? info, string nodeId, long precalTime)
    {
        if (info is null) return;
        precalBuffTime = precalTime;
        m_nodeId = nodeId;
        if (AbilityData.GetAbilityData(info.ability) is not { } design) return;
        UIUtility.SetTexture(icon, design.Icon, "missing_texture");
        SetBuffLevel(info.level);
    }

    public void SetBuffLevel(int level) => lv.Write(UIUtility.Format(UIUtility.GetLocal("HISTORY/LEVEL_PREFIX"), level));

    protected override void OnCreated() => Node.GetOrAdd<Trigger>().WhileHeld(OnPress, OnRelease);

    void OnPress() => Node.GetUp<IWarBuffHost>()?.OnBuffItemPress(this);

    void OnRelease() => Node.GetUp<IWarBuffHost>(inactiveToo: true)?.OnBuffItemRelease();
}
