/*
 * Holds the state of the logged-in player and raises events when parts of it change. The name,
 * level, portrait and alliance setters also write to m_idNameMapping, the record that stands for
 * him among other players, so the two stay in step. The name and level setters then compare with
 * the old value, and go on to their events only if it differs. AddExp works ahead of the server:
 * it adds to the total and lets PlayerMgr derive the level from it.
 */
namespace Quarnel;

/// <summary>Whether something the player holds has changed itself, or how much of it there is.</summary>
public enum ItemEvent { DataUpdated, CountChanged }

/// <summary>
/// The player who is logged in, as the server last described him. What the game changes ahead of the server gives way to the server's next word.
/// </summary>
public sealed partial class Player
{
    /// <summary>
    /// Lies outside the range of real offsets in hours, so it can mark a time zone that has not
    /// been set.
    /// </summary>
    const int NO_TIME_ZONE = 999;

    public readonly string m_userId;
    /// <summary>
    /// Made once in the constructor and handed out by idNameMapping as the same object, so whoever
    /// holds it sees later changes.
    /// </summary>
    readonly IdNameMapping m_idNameMapping;
    readonly List<string> abTestIds = [];

    string m_gameName, m_portrait = "", m_portraitFrame = "", m_allianceName = "";
    int m_title, m_exp, m_level, m_gemCurrency, m_hearts, m_allianceLogo;

    public string m_vipLevel = "";
    public int m_cashSpent, allianceReputation;
    /// <summary>In whole hours.</summary>
    public int initialTimeZone = NO_TIME_ZONE;
    public int gem_currency_bought, gem_currency_spent, gem_currency_earned, gold_currency_bought, gold_currency_spent, gold_currency_earned;
    public int rank;
    public long rankLastTime;
    public TimeGrade grade;
    public string? abTestId;
    public QDate? lastClaimDailyDate;
    public int monthClaimDailyRewardCount;
    public string dailyRewardTableId = "";

    public Player(string userId, string gameName)
    {
        (m_userId, m_gameName) = (userId, gameName);
        // The constructor writes the name field directly and not through the setter, so the record
        // has to get its id and name here.
        m_idNameMapping = new() { userId = userId, userName = gameName };
    }

    public event Action<Player>? OnPlayerDataChanged;
    public event Action<int, int>? OnPlayerLevelChanged;
    public event Action<string, string>? OnPlayerNameChanged;
    public event Action? OnMysteryChestChanged;

    public HeroMgr HeroMgr { get; } = new();
    public BattleTeams Teams { get; } = new();
    public FortuneTellerMgr fortuneTellerMgr { get; } = new();
    public DailyChallengeMgr? dailyChallengeMgr;

    /// <summary>What other players see of this one.</summary>
    public IdNameMapping idNameMapping => m_idNameMapping;

    public bool hasSetName { get; set; }
    /// <summary>On his best ground.</summary>
    public int rating { get; set; }
    /// <summary>The first name is free.</summary>
    public bool ShouldResetNameCost { get; set; }
    /// <summary>
    /// CheckRequirement takes zero or less as belonging to no alliance.
    /// </summary>
    public long allianceId { get; set; }
    /// <summary>0 until the realm has told of the house.</summary>
    public int allianceLevel { get; set; }
    public bool allianceWarStart { get; set; }
    public int tvChannel { get; set; } = 1;
    public int worldChannel { get; set; }
    public int worldChannelMax { get; set; }
    public string groupId { get; set; } = "";
    public bool firstPurchase { get; set; }
    public List<int> levelPackages { get; } = [];
    public long mysteryPoint { get; set; }
    public MysteryChestData? mysteryChest { get; private set; }
    /// <summary>The second at which the chest's offer came.</summary>
    public long mysteryChestInitTime { get; private set; }
    public List<DoubleDropEventTime> douleDrop { get; set; } = [];
    public List<LegendaryHeroDropMod> legendaryHeroDropMod { get; set; } = [];
    public long passTime { get; set; }
    public CityData? CityData { get; private set; }

    public List<string> AbTestIds
    {
        get => abTestIds;
        set
        {
            // The ids are copied into the player's own list, so later changes to the caller's list
            // do not reach it.
            abTestIds.Clear();
            abTestIds.AddRange(value);
        }
    }

    public string name
    {
        get => m_gameName;
        set
        {
            // Written before the comparison, so the record gets the name even when the player's
            // own field already has it.
            m_idNameMapping.userName = value;
            if (value == m_gameName) return;
            var previous = m_gameName;
            // The field changes before anybody is told, so a listener that reads the name gets the
            // new one; the old one travels only as an argument.
            m_gameName = value;
            EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_SETPLAYERNAME, new());
            OnPlayerNameChanged?.Invoke(previous, value);
            TellChanged();
        }
    }

    public int level
    {
        get => m_level;
        set
        {
            m_idNameMapping.level = value;
            if (value == m_level) return;
            var previous = m_level;
            m_level = value;
            OnPlayerLevelChanged?.Invoke(previous, value);
            TellChanged();
            EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_PLAYERLEVEL, new(Level: value));
            // A new player object starts at level 0, so the first level it is given is not
            // reported as a rise. Going from 0 to 12 reports nothing, and from 12 to 13 reports
            // 13.
            if (previous > 0) GameCore.Instance?.AppServices.SetPlayerLevel(value);
        }
    }

    /// <summary>Gained since the first level.</summary>
    public int exp { get => m_exp; set => Change(ref m_exp, value); }
    public int title { get => m_title; set => Change(ref m_title, value); }
    public int gemCurrency { get => m_gemCurrency; set => Change(ref m_gemCurrency, value); }
    public int hearts { get => m_hearts; set => Change(ref m_hearts, value); }
    public int beLikedTwice { get; set => Change(ref field, value); }
    /// <summary>
    /// The argument is evaluated first, so the shared record has the new portrait before Change
    /// runs.
    /// </summary>
    public string portrait { get => m_portrait; set => Change(ref m_portrait, m_idNameMapping.portrait = value); }
    public string portraitFrame { get => m_portraitFrame; set => Change(ref m_portraitFrame, m_idNameMapping.portraitFrame = value); }
    /// <summary>
    /// Field and record are set together and no event is raised; the same goes for the logo.
    /// </summary>
    public string allianceName { get => m_allianceName; set => m_allianceName = m_idNameMapping.allianceName = value; }
    public int allianceLogo { get => m_allianceLogo; set => m_allianceLogo = m_idNameMapping.allianceFlag = value; }

    public bool IsPaidUser => m_cashSpent > 0;

    /// <summary>Runes come with a lesson of the tutorial.</summary>
    public bool IsRuneLocked => !TutorialMgr.Instance.HasToken("tutorial_flag_get_rune");

    public bool CanPvP
    {
        get
        {
            // Either of two ways is enough. A level limit of 0 or less closes the first, and an
            // empty node name closes the second. With a limit of 10, level 10 passes at once,
            // while level 9 still passes if the configured campaign node is finished.
            var unlockLevel = GameCore.Configuration.GetInt("PVPUnlockLV", 0);
            if (unlockLevel > 0 && m_level >= unlockLevel) return true;
            var node = GameCore.Configuration["PVPUnlockNode"];
            return node != "" && CampaignMgr.IsCampaignFinished(node, false);
        }
    }

    /// <summary>
    /// A case matches only when its guard finds the requirement unmet, so one that is met, or not
    /// listed, falls through to NONE. For InAlliance, an allianceId of 0 gives ALLIANCE_NOT_MEMBER
    /// and 7 gives NONE.
    /// </summary>
    public ErrorCode CheckRequirement(Requirement requirement) => requirement switch
    {
        Requirement.RuneUnlock when IsRuneLocked => ErrorCode.RUNE_SYSTEM_LOCKED,
        Requirement.InMiniEvent when !MiniBossMgr.Instance.MiniEventActived => ErrorCode.MINI_EVENT_NO_START,
        Requirement.InAlliance when allianceId <= 0 => ErrorCode.ALLIANCE_NOT_MEMBER,
        _ => ErrorCode.NONE,
    };

    /// <summary>Adds what a battle has earned, before the server's figures come.</summary>
    public void AddExp(int exp)
    {
        // A negative amount can lower the total, but not below zero: 30 with -50 gives 0. The
        // field is written directly, so listeners hear of the gain only if the level on the next
        // line changes.
        m_exp = Math.Max(0, m_exp + exp);
        level = PlayerMgr.FindApproachLevel(m_exp);
    }

    public void InitCityTheme(CityData data) => CityData = data;

    public void SetMysteryChest(MysteryChestData chest)
    {
        // Time and chest are both set before the event, so a listener finds them belonging
        // together.
        mysteryChestInitTime = QUtility.NowSecond;
        mysteryChest = chest;
        OnMysteryChestChanged?.Invoke();
    }

    public void ReleaseFromBattleIf(long battleId) => HeroMgr.ReleaseFromBattleIf(battleId);
}
