namespace Quarnel;

/// <summary>All that the client knows of alliances: those in the list, and the player's own.</summary>
public sealed partial class AllianceMgr : Component, IAllianceJoinInfoProvider, IAllianceMemberInfoProvider, IAllianceTransactionRecordsProvider
{
    sealed class Shared { public AllianceMgr? s_instance; }
    static Shared S => World.State<Shared>();

    List<AllianceBrief>? m_allianceList;
    AllianceDetail? m_alliance;
    List<AllianceApplicationInfo>? m_applicationList;

    public static AllianceMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("AllianceMgr").Add<AllianceMgr>());

    /// <summary>The detail comes later, and only when it is asked for.</summary>
    public static bool isInAlliance => PlayerMgr.GetLocalPlayer() is { allianceId: not 0 };

    public static int maxMember => GameCore.Configuration.GetInt("Alliance Max Member", 0);

    public int createCost => GameCore.Configuration.GetInt("Alliance Create Cost", 0);

    public long AllianceId => m_alliance?.allianceId ?? 0;
    public int Level => PlayerMgr.GetLocalPlayer()?.allianceLevel ?? 0;
    public int Exp => m_alliance?.exp ?? 0;
    public int DonateGold => m_alliance?.donateGold ?? 0;

    /// <summary>The alliance's own record has changed, or the player has lost it.</summary>
    public event Action? OnAllianceUpdate;

    protected override void OnCreated()
    {
        LoadCountries();
        LoadLogos();
        LoadLevels();
    }

    public void NotifyAllianceUpdate() => OnAllianceUpdate?.Invoke();

    /// <summary>Takes the place of what was known of the player's own alliance.</summary>
    public void UpdateAllianceDetails(AllianceDetail detail)
    {
        var known = m_alliance;
        m_alliance = detail;
        var player = PlayerMgr.GetLocalPlayer()!;
        foreach (var member in detail.members.Where(member => member.userId != player.m_userId)) RememberName(detail, member);
        BelongTo(detail);
        player.allianceWarStart = IsWarStart();
        ChatMgr.Instance.EnterAllianceRoom();
        NotifyAllianceUpdate();
        if (known is not null) TellMoves(known.members, detail.members);
    }

    /// <summary>Also for one whom the realm's word has let in: that brings no name.</summary>
    public static void BelongTo(AllianceDetail detail)
    {
        var player = PlayerMgr.GetLocalPlayer()!;
        player.allianceId = detail.allianceId;
        player.allianceName = detail.name;
        player.allianceLogo = detail.logo;
        player.allianceLevel = detail.level;
    }

    public static void BelongToNone()
    {
        var player = PlayerMgr.GetLocalPlayer()!;
        player.allianceId = 0;
        player.allianceName = "";
        player.allianceLogo = 0;
        player.allianceLevel = 0;
    }

    public AllianceBrief? GetAlliance(long allianceId) => m_allianceList?.Find(alliance => alliance.allianceId == allianceId);

    public AllianceMember? GetMember(string userId) => m_alliance?.members.Find(member => member.userId == userId);

    /// <summary>Null for whoever is no member of the player's own alliance.</summary>
    public AlliancePosition? PositionOf(string userId) => GetMember(userId)?.position;

    public int GetMemberCount() => m_alliance?.members.Count ?? 0;

    static void RememberName(AllianceDetail alliance, AllianceMember member) => PlayerMgr.Instance.UpdateIdNameCache(member.userId, new()
    {
        userId = member.userId, userName = member.name, level = member.level, allianceName = alliance.name, allianceFlag = alliance.logo,
        portrait = member.portrait, portraitFrame = member.portraitFrame,
    });
}
