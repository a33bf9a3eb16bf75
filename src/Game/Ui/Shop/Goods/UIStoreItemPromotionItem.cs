/*
 * Fills one row of a package's contents from its item: name with count and remark, picture and
 * frame. It keeps the item in m_info, from which a held press shows a tip and a click opens a
 * hero's preview. Rows with centerPosition also fit their label's width when enabled.
 */
namespace Quarnel;

/// <summary>One line of a package's contents.</summary>
public sealed class UIStoreItemPromotionItem : Component
{
    static readonly Vector3 TIP_PLACE = new(-110, 100, 0);

    public Label? labelName;
    public Node? icon, resIcon;
    public Sprite? heroFrame, stoneTag;
    public bool centerPosition;
    public int lockLabelWeight = 450;

    UIPackageItemInfo? m_info;

    /// <summary>
    /// A count of 1 gives the bare name; 20 gives the coloured number, a no-break space that keeps
    /// it beside the name, and the name in white.
    /// </summary>
    public static string GetItemNameStr(string? locName, int count) => count < 2
        ? UIUtility.GetLocal(locName)
        : $"[FDA73BFF]{UIUtility.NumFormat(count)}\u00A0[FFFFFFFF]{UIUtility.GetLocal(locName)}";

    public void SetInfo(UIPackageItemInfo item)
    {
        m_info = item;
        // overTimeStr wins over shareStr; with neither, no trailing space is added.
        var remark = string.IsNullOrEmpty(item.overTimeStr) ? item.shareStr : item.overTimeStr;
        labelName.Write(GetItemNameStr(item.name, item.count) + (string.IsNullOrEmpty(remark) ? "" : " [FFFFFFFF]" + remark));
        SetIcon(item);
        SetFrame(item);
        if (Node.Get<Table>() is { } table)
        {
            table.Enabled = true;
            table.Reposition();
        }
        // GetOrAdd lets the row be filled again without a second Trigger.
        Node.GetOrAdd<Trigger>().WhileHeld(InitPress, ReleasePress);
    }

    public void InitPress()
    {
        if (m_info is { itemId.Length: > 0 } && SnapshotUtility.GetRewardDetail(m_info.itemId) is { } detail)
            GameUI.Common?.ShowItemTips(TIP_PLACE, detail);
    }

    public static void ReleasePress() => GameUI.Common?.HideToolTips(null);

    public void Reposition()
    {
        if (labelName == null) return;
        // At a limit of 450, a label of 500 is shrunk to 450 and one of 300 stays free. OnEnabled
        // sets ResizeFree beforehand, so that the text's own width is measured.
        var isTooWide = labelName.Width > lockLabelWeight;
        labelName.Overflow = isTooWide ? Overflow.Shrink : Overflow.ResizeFree;
        if (isTooWide) labelName.Width = lockLabelWeight;
        UIUtility.RepositionResLabel(labelName, resIcon is { ActiveInScene: true } ? resIcon : icon);
    }

    public void HandleOnBtnItemClick()
    {
        if (m_info is { itemType: UIItemType.Hero, id: { } heroId }) GameUI.OpenHeroPreviewDialog(heroId, m_info.heroStar);
    }

    protected override void OnCreated() => Node.Get<Button>()?.OnClick.Add(HandleOnBtnItemClick);

    protected override void OnEnabled()
    {
        if (!centerPosition) return;
        labelName?.Overflow = Overflow.ResizeFree;
        Call(nameof(Reposition));
    }

    void SetIcon(UIPackageItemInfo item)
    {
        var isPlain = item.itemType is not (UIItemType.Resource or UIItemType.Common);
        // The portrait is written into the item itself, so it outlasts this row. An unknown hero
        // leaves the given icon.
        if (item.itemType == UIItemType.Stone && HeroMgr.GetDef(item.id) is { } hero) item.icon = hero.portrait;
        icon.Show(isPlain);
        resIcon.Show(!isPlain);
        UIUtility.SetImage(isPlain ? icon : resIcon, item.icon);
    }

    void SetFrame(UIPackageItemInfo item)
    {
        var isStone = item.itemType == UIItemType.Stone;
        stoneTag.Show(isStone);
        heroFrame.Show(isStone || item.itemType == UIItemType.Hero);
        // A hero is found by itemId, while a stone's itemId is first turned into its unit's id. An
        // unknown one leaves the frame's look as it was.
        if (item.itemType == UIItemType.Hero && HeroMgr.GetDef(item.itemId) is { } hero)
            UIUtility.SetRarityFrame(heroFrame?.Node, hero.rarity, hero.unitClass);
        else if (isStone && HeroMgr.GetDef(ItemMgr.GetUnitIdByStone(item.itemId ?? "")) is { } owner)
            UIUtility.SetRarityFrame(heroFrame?.Node, owner.rarity, HeroRarityDef.FrameType.Shard);
    }
}
