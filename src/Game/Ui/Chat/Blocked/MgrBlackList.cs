namespace Quarnel;

/// <summary>The players whom one no longer hears, in the chat's own menu.</summary>
public sealed class MgrBlackList : Component
{
    public Template? memberItemPrefab;
    public Grid? memberRoot;

    Dictionary<string, BlackMemberInfo>? m_myBlackInfo;

    public void HandleOnBlackListOpen(bool open)
    {
        if (open) GetAllMembers();
    }

    /// <summary>Null if nobody is blocked.</summary>
    public List<UIBlackListItem>? GetAllMembers()
    {
        m_myBlackInfo = PlayerMgr.Instance.GetBlackInfo();
        if (memberRoot == null) return null;
        foreach (var item in memberRoot.Node.Children.ToArray()) Node.DestroyNow(item);
        if (m_myBlackInfo is null) return null;
        List<UIBlackListItem> items = [.. m_myBlackInfo.Values.Select(CreateBlackItems).OfType<UIBlackListItem>()];
        memberRoot.Reposition();
        return items;
    }

    protected override void OnCreated() => GameDialogChatOptions.OnBlackListOpen += HandleOnBlackListOpen;

    protected override void OnDestroyed() => GameDialogChatOptions.OnBlackListOpen -= HandleOnBlackListOpen;

    UIBlackListItem? CreateBlackItems(BlackMemberInfo info)
    {
        if (memberItemPrefab is null) return null;
        var item = memberItemPrefab.Make<UIBlackListItem>(memberRoot!.Node);
        item.Node.Name = memberItemPrefab.Name + info.userId;
        item.SetContent(new() { userId = info.userId, userName = info.userName ?? "", icon = info.portrait ?? "", frameIcon = info.portraitFrame ?? "" });
        return item;
    }
}
