/*
 * Feeds the setup screen with the defence of an opponent named on the console. GetInstance keeps
 * one provider per world and sets its opponent; the server's answer comes later through GetRsp,
 * which stores it and tells the listeners to read again. EnterEdit leads on to a team screen whose
 * snapshot takes a ticket where an opponent would be asked for.
 */
namespace Quarnel;

/// <summary>Shows a developer how any player defends himself. From there he comes to his own team, and no further.</summary>
public sealed class GmPvpRobotPreBattle : IRolSetupInfoProvider
{
    sealed class Shared { public GmPvpRobotPreBattle? s_instance; }
    static Shared S => World.State<Shared>();

    string m_opponent = "";
    MsgPvpRobotRsp? m_rsp;

    public event Action? OnRolDataUpdate;

    /// <summary>Null before the first opponent.</summary>
    public static GmPvpRobotPreBattle? Instance => S.s_instance;

    public int food => 0;
    public int foodCapacity => 0;

    public static GmPvpRobotPreBattle GetInstance(string id)
    {
        // Reuses the provider, so listeners of OnRolDataUpdate stay attached when another opponent
        // is named.
        var instance = S.s_instance ??= new();
        instance.m_opponent = id;
        return instance;
    }

    public void GetRsp(MsgPvpRobotRsp rsp)
    {
        // Stored before the event is raised, because listeners that call GetCampaignInfo in
        // response must get the new answer.
        m_rsp = rsp;
        OnRolDataUpdate?.Invoke();
    }

    public bool IsTestGroup() => true;

    public void ReqUpdate() { }

    public UIRolTipsInfo? GetRolTips(int index) => null;

    public UICombatRewardDetail? GetRewardDetail(string id) => null;

    /// <summary>
    /// May be called before the answer is there: it then gives no heroes and a power of 0. Describe
    /// returns null for a hero without a definition, and OfType leaves those out.
    /// </summary>
    public UICampaignBaseInfo GetCampaignInfo() => new UICampaignInfo
    {
        armyHeros = [.. (m_rsp?.heroes ?? []).Select(static hero => Describe(hero, HeroMgr.GetDef(hero.id))).OfType<UIBattlePveHeroInfo>()],
        enemiesPower = m_rsp?.power ?? 0,
        campaignName = "DEVTOOLS/ROBOT_NAME",
        campaignDescription = "DEVTOOLS/ROBOT_DESC",
    };

    public bool Back()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }

    public bool EnterEdit()
    {
        // Hands over the opponent's id, with 0 as the chapter.
        GameUI.SwitchScreen("BattlePvpEditTeam", doTransition: false, new GmPvpEditTeamSnapshot(m_opponent, 0));
        return true;
    }

    static UIBattlePveHeroInfo? Describe(HeroInfo hero, HeroDef? def) => def is null ? null : new()
    {
        level = hero.level, starRating = hero.star, name = def.DisplayName, defId = def.id, unitType = def.type, unitClass = def.unitClass, element = def.element,
        heroProfession = def.Profession, Icon = def.GetPortrait(0), model = def.GetModel(hero.star, 0, 0), torsoModel = def.GetTorsoModel(0), troopModel = def.SoldierPrefab,
    };
}

/// <summary>The team against such an opponent. It is saved and pays its ticket, and no battle begins.</summary>
public sealed class GmPvpEditTeamSnapshot(string opponent, int chapter) : PvpEditTeamSnapshot(chapter, "", "")
{
    public string Opponent { get; } = opponent;

    public override bool TurnBack()
    {
        // Leaves for the manor, whereas Back on the setup screen switches out to None.
        ClientContext.Instance.SwitchOut(ContextNodeType.Manor);
        return true;
    }

    /// <summary>
    /// Takes one ticket from the local player and sends no request. Without a player nothing
    /// happens.
    /// </summary>
    protected override void AskForOpponent() => PlayerMgr.GetLocalPlayer()?.AddResource(ResourceType.ResPvpTicket, -1, overLimit: false);
}
