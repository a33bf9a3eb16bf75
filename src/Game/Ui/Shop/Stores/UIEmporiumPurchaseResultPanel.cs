namespace Quarnel;

/// <summary>Lists a purchase line by line, each counting up from what the player had.</summary>
public sealed class UIEmporiumPurchaseResultPanel : Component, IGameDialog<UIGameThingGainsSnapshot>
{
    const float FIRST_PAUSE = 1.5f, LINE_PAUSE = 0.5f, CLOSING_SECONDS = 1;

    public Template? resourceItemNormal, resourceItemCapacity, inventoryItem, stoneItem, runeItem;
    public Button? btnClose;
    public Table resourceRoot = null!;
    public Label titleValue = null!;
    public Label? descValue;
    public Panel? targetPanel;
    public string soundStr = "", effectName = "";
    bool m_closed;
    List<UIGameThingInfo>? m_items;

    public static int GetCapacityRes(ResourceType resType) => resType
        is ResourceType.ResFoodCurrency or ResourceType.ResPvpTicket or ResourceType.ResWarToken or ResourceType.ResTournamentToken
        ? PlayerMgr.GetResourceLimit(resType)
        : 0;

    public void OnOpen(UIGameThingGainsSnapshot gains)
    {
        targetPanel?.Alpha = 1;
        ShowResult(gains.items);
        descValue.Write(gains.needLoc ? "[CCCCCC]" + UIUtility.GetLocal(gains.desc) : gains.desc);
        titleValue.Write(gains.needLoc ? UIUtility.GetLocal(gains.title) : gains.title);
    }

    /// <summary>Uses the list up.</summary>
    public void ShowResult(List<UIGameThingInfo>? items)
    {
        if (items is null) return;
        foreach (var line in resourceRoot.Node.Children.ToList()) Node.DestroyNow(line);
        m_items = items;
    }

    public IEnumerator<Wait> PlayRewardItems()
    {
        yield return Wait.Seconds(FIRST_PAUSE);
        while (m_items is [var first, ..])
        {
            CreateItem(first as UIGameThingGainInfo);
            resourceRoot.RepositionNow = true;
            m_items.RemoveAt(0);
            yield return Wait.Seconds(LINE_PAUSE);
        }
    }

    public void CreateItem(UIGameThingGainInfo? item)
    {
        if (item is null) return;
        var capacity = item.itemType == UIItemType.Resource ? GetCapacityRes(item.resourceType) : 0;
        if (TemplateOf(item.itemType, capacity)?.Make(resourceRoot.Node) is not { } line) return;
        if (line.GetDown<IUIRewardItem>() is not { } tile)
        {
            Node.Destroy(line);
            return;
        }
        tile.SetInfo(item);
        if (capacity > 0) line.Child("capacity")?.Get<Label>().Write(capacity.ToString());
        line.Child("label_plus_value")?.Get<Label>().Write($"+ {item.count}");
        line.Child("label_value")?.Get<UIReportLabelControl>()?.SetPlayInfo(item.oldCount, item.oldCount + item.count, 1, LINE_PAUSE);
    }

    public void PlayCloseAnimation()
    {
        UIUtility.RestartTweens(Node);
        Call(nameof(HandleCloseClicked), CLOSING_SECONDS);
    }

    public void PlayCheckFX()
    {
        if (effectName != "") UIUtility.PlayUIFX(effectName, null, titleValue.Node);
        if (soundStr != "") SoundMgr.PlayUISound(soundStr);
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(HandleCloseClicked);

    protected override void OnEnabled()
    {
        m_closed = false;
        PlayCheckFX();
        Run(PlayRewardItems());
    }

    Template? TemplateOf(UIItemType type, int capacity) => type switch
    {
        UIItemType.Item or UIItemType.HeroSkin => inventoryItem,
        UIItemType.Stone => stoneItem,
        UIItemType.Rune or UIItemType.Tactics => runeItem,
        UIItemType.Resource when capacity > 0 => resourceItemCapacity,
        UIItemType.Resource or UIItemType.Common => resourceItemNormal,
        _ => null,
    };

    void HandleCloseClicked()
    {
        CancelCalls(nameof(HandleCloseClicked));
        targetPanel?.Alpha = 1;
        if (m_closed) return;
        UIUtility.PlayTweener(Node, false);
        GameUI.CloseDialog("GameThingGains");
        m_closed = true;
    }
}
