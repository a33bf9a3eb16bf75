/*
 * Serves the player who looks for a house: listing, searching, applying, withdrawing and founding.
 * JoinViewOpened or Search sends a request, and the answer comes back through ReplaceAllianceList
 * or ShowSearchResult. Both fill the same m_allianceList, which the join checks and the detail
 * view then read. Checks made here spare a request that is bound to fail, and the realm's answer
 * is what changes the data.
 */
namespace Quarnel;

public sealed partial class AllianceMgr
{
    const int LONGEST_NAME = 16, LONGEST_DECLARATION = 64, LONGEST_COUNTRY = 6;

    string m_initialSearchWord = "";

    /// <summary>The list has been replaced, or an application begun or taken back.</summary>
    public event Action? OnAllianceJoinUpdate;

    public event Action<IReadOnlyCollection<UIAllianceItemBaseInfo>>? OnSearchResult;

    /// <summary>Looked for when the join screen opens.</summary>
    public string InitialSearchWord
    {
        get => m_initialSearchWord;
        set => m_initialSearchWord = value;
    }

    public static void OpenAllianceJoinWithSearch(string searchName, bool exact, string context)
    {
        // Must be set before the screen opens, because JoinViewOpened reads it to choose between
        // the search and the full list.
        Instance.m_initialSearchWord = searchName;
        OpenAlliancejoin(context);
    }

    public void JoinViewOpened(Action<ErrorCode>? answered = null)
    {
        // The word stays set after this. HandleAllianceFindRsp uses that to tell a link's failed
        // search, which falls back to the list, from one that may show an empty result.
        if (m_initialSearchWord == "") AllianceMessage.SendAllianceListReq(answered);
        else AllianceMessage.SendAllianceFindReq(m_initialSearchWord, exact: true, answered);
    }

    public void Search(string searchStr)
    {
        if (searchStr == "") AllianceMessage.SendAllianceListReq();
        else AllianceMessage.SendAllianceFindReq(searchStr, exact: false);
    }

    public IReadOnlyCollection<UIAllianceItemBaseInfo> GetJoinList() => [.. (m_allianceList ?? []).Select(static alliance => CreateAllianceItem(alliance)!)];

    public UIAllianceJoinInfo? GetAllianceJoinInfo(string allianceID)
    {
        // The id must be a number, or long.Parse throws. An alliance that can't be found gives
        // null.
        if (GetAlliance(long.Parse(allianceID)) is not { } alliance) return null;
        return new()
        {
            allianceId = allianceID, country = alliance.country, iconIndex = alliance.logo, nameValue = alliance.name, declaration = alliance.declaration,
            joinStatus = StatusOf(alliance),
        };
    }

    /// <summary>False when nothing was asked of the realm.</summary>
    public bool JoinAlliance(string allianceID)
    {
        if (isInAlliance) return false;
        // One application at a time, judged by the applied marks in the list last received.
        // Without a list nothing stands in the way and the request goes out.
        if (m_allianceList?.Exists(static alliance => alliance.applied) == true)
        {
            GameUI.MessageBox("You have already applied to an alliance. Please withdraw to join a new one.");
            return false;
        }
        AllianceMessage.SendAllianceJoinReq(long.Parse(allianceID));
        return true;
    }

    public bool WithdrawAlliance(string allianceID)
    {
        if (!isInAlliance) AllianceMessage.SendAllianceWithdrawReq(long.Parse(allianceID));
        return true;
    }

    /// <summary>The realm takes the gems.</summary>
    public bool CreateAlliance(UIAllianceItemBaseInfo info)
    {
        // The limits themselves are allowed: a name of 16 characters passes, one of 17 returns
        // false without a message.
        if (info.nameValue.Length > LONGEST_NAME || info.declaration.Length > LONGEST_DECLARATION || info.country.Length > LONGEST_COUNTRY) return false;
        // Having exactly the price is enough. With less, the player is offered gems and no request
        // is sent.
        if (PlayerMgr.GetLocalPlayer()!.gemCurrency < createCost)
        {
            Shortage.Offer(GameThing.GameGemCurrency, "create_alliance");
            return false;
        }
        AllianceMessage.SendAllianceCreateReq(info.nameValue, info.iconIndex, info.country, info.declaration, info.allianceType, info.requireLevel);
        return true;
    }

    public void ReplaceAllianceList(List<AllianceBrief>? alliances)
    {
        // Null is allowed and reads as an empty list in GetJoinList.
        m_allianceList = alliances;
        OnAllianceJoinUpdate?.Invoke();
    }

    public void ShowSearchResult(List<AllianceBrief> alliances)
    {
        m_allianceList = alliances;
        // Raises its own event with the rows, not OnAllianceJoinUpdate, so a screen can tell a
        // search result from a renewed list.
        OnSearchResult?.Invoke(GetJoinList());
    }

    public void MarkApplied(long allianceId, bool applied)
    {
        // Changes the stored entry itself, which JoinAlliance looks at next time. The event
        // follows even if the house is not in the list.
        foreach (var alliance in m_allianceList ?? [])
            if (alliance.allianceId == allianceId) alliance.applied = applied;
        OnAllianceJoinUpdate?.Invoke();
    }

    static UIAllianceJoinStatus StatusOf(AllianceBrief alliance)
    {
        // Full comes before the level check: a full house that also asks for too high a level
        // shows as Full. A player exactly at the required level may join.
        if (alliance.memberCount >= maxMember) return UIAllianceJoinStatus.Full;
        return PlayerMgr.LocalPlayerLevel < alliance.levelReq ? UIAllianceJoinStatus.LevelLimit : UIAllianceJoinStatus.Enable;
    }
}
