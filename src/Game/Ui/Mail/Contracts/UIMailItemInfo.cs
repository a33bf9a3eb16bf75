namespace Quarnel;

public sealed class UIMailItemInfo
{
    public string mailID = "", mailIcon = "";
    public bool read;
    public string sender = "", senderId = "", title = "", dateStr = "";
    public int remainTime;  // seconds
}

/// <summary>A mail that is open.</summary>
public sealed class UIMailDetailInfo
{
    public string mailID = "", title = "", body = "", link = "";
    public bool replyable, replayable;  // can be answered; has a battle to watch
    public long replayBattleId;
    public List<UIGameThingInfo> rewards = [];
    public bool bZendeskLink;  // the link leads to the customer support
}

public sealed class UIMailSenderInfo
{
    public int mailID;
    public string senderName = "";
}
