namespace Quarnel;

/// <summary>One icon in the row over a unit, for all buffs that lie on one of its stats.</summary>
public sealed class UICombatBuffHUD : Component
{
    /// <summary>The sign first rises over the unit; then it takes its place in the row.</summary>
    const float REDRAW_DELAY = 0.75f;

    [ProcessWide("never changed")]
    static readonly UICombatBuffHUDItemSorter m_sortComparer = new(timepass: true);

    UICombatBuffIcon? m_iconCtrl;

    /// <summary>The latest of them.</summary>
    public UICombatBuffInfo? buffInfo { get; set; }
    public List<int> buffIdList { get; } = [];

    UICombatBuffIcon? Icon => m_iconCtrl ??= Node.Get<UICombatBuffIcon>();

    public static UICombatBuffHUD CreateBuffHUD(UICombatBuffInfo buff, Node root)
    {
        var node = Layouts.Make("hud_buff_item", root);
        node.Name = "buff_item_" + buff.buffStat;
        var item = node.Add<UICombatBuffHUD>();
        item.SetBuff(buff);
        return item;
    }

    /// <summary>Hides the icons whose buffs have ended, and puts the others in order.</summary>
    public static void FilterAndSortHUD(Node itemRoot)
    {
        var shown = new List<UICombatBuffHUD>();
        foreach (var child in itemRoot.Children)
        {
            if (child.Get<UICombatBuffHUD>() is not { } item) child.Active = false;
            else if (item.buffInfo is { } buff && !QUtility.IsNull(buff.owner) && buff.owner.ICO_Stats is { } stats)
            {
                child.Active = item.buffIdList.Exists(id => stats.IsBuffActive(id, buff.buffStat));
                if (child.Active) shown.Add(item);
            }
        }
        foreach (var item in shown.Order(m_sortComparer)) item.Node.SiblingIndex = itemRoot.Children.Count - 1;
    }

    public void SetBuff(UICombatBuffInfo info)
    {
        buffInfo = info;
        if (Icon is not { } icon) return;
        if (icon.GetStackCount() is "" or "0") icon.DisableSprite();
        Call(nameof(Delay), REDRAW_DELAY);
    }

    public void UpdateBuffStackCount(bool doAnimater)
    {
        Icon?.SetStackCount(buffIdList.Count);
        if (doAnimater) Icon?.Animate();
    }

    void Delay()
    {
        if (Icon is not { } icon || buffInfo is null) return;
        icon.SetIcon(buffInfo.icon);
        icon.IsBuff = !buffInfo.isDebuff;
        icon.EnableSprite();
        UpdateBuffStackCount(doAnimater: true);
    }
}
