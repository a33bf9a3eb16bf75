/*
 * Leads the player from a chosen raid boss to the team screen. Init loads the table of bosses into
 * state shared through World; Attack picks a row by setting CampaignName, and EnterEdit checks the
 * food, takes a team snapshot and switches screens. The set-up screen's getters read the row
 * behind CampaignName, so a campaign has to be chosen first. Prices follow the tries in
 * campaignHistory, which ReloadHistory fills from the server's answer, while AllianceMgr decides
 * whose turn it is and asks back here for the price.
 */
using static Quarnel.ContextNodeType;

namespace Quarnel;

/// <summary>Leads a member from the house's raid into a battle against its boss. How the raid stands, <see cref="AllianceMgr"/> knows.</summary>
public sealed class AllianceCampaignMgr : Component, IAllianceRaidSetupInfoProvider
{
    sealed class Shared
    {
        public AllianceCampaignMgr? s_instance;
        public AbTestDataContainer<OrderedDictionary<string, ResAllianceCampaignInfo>> s_campaigns = new();
    }
    static Shared S => World.State<Shared>();

    /// <summary>
    /// Keyed by campaign name. A boss without an entry counts as not yet tried.
    /// </summary>
    readonly Dictionary<string, AllianceRaidsCampaignRecord> campaignHistory = [];

    public event Action? OnAllianceRaidDataUpdate;

    public static AllianceCampaignMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("AllianceCampaignMgr").Add<AllianceCampaignMgr>());

    /// <summary>The one attacked last, also after the battle.</summary>
    public string CampaignName { get; private set; } = "";

    public AllianceCampaignEditTeamSnapshot? editTeamSnapshot { get; private set; }

    public int food => SideBattle.Food;
    public int foodCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);

    public static ResAllianceCampaignInfo? GetAllianceCampaignInfo(string name) => S.s_campaigns.GetDataSet().GetValueOrDefault(name);

    /// <summary>
    /// Keeps the order of the sheet, on which AllianceMgr relies when it takes the first boss that
    /// fits.
    /// </summary>
    public static List<ResAllianceCampaignInfo> GetChapterAllianceCampaignInfos(int chapter) =>
        [.. S.s_campaigns.GetDataSet().Values.Where(row => row.chapter == chapter)];

    public void Init() => S.s_campaigns.Load("AllianceCampaign", static sheetName =>
    {
        var campaigns = new OrderedDictionary<string, ResAllianceCampaignInfo>();
        Spreadsheet.ReadRows(sheetName, (sheet, tab, row) =>
        {
            var campaign = new ResAllianceCampaignInfo();
            campaign.LoadFrom(sheet, tab, row);
            // A repeated name overwrites the earlier row but keeps that row's place in the order.
            campaigns[campaign.name] = campaign;
        });
        return campaigns;
    });

    public ResAllianceCampaignInfo? GetResCampaignInfo() => GetAllianceCampaignInfo(CampaignName);

    /// <summary>Opens the team for the fight, if there is food for it.</summary>
    public void Attack(string name)
    {
        if (name == "") return;
        // Has to come before EnterEdit, which reads CampaignName for both the food check and the
        // snapshot.
        if (GetAllianceCampaignInfo(name) is { } row) CampaignName = row.name;
        EnterEdit();
    }

    /// <summary>Opens the set-up screen first. The game has no door that leads this way.</summary>
    public void OldAttack(string name)
    {
        if (GetAllianceCampaignInfo(name) is not { } row) return;
        CampaignName = row.name;
        ClientContext.Instance.SwitchIn(BattleSetupScreen, new() { Snapshot = this, BI = "alliance_campaign_attack", DoTrans = false });
        // Raised after the switch, so that a listener which the new screen adds on entering is
        // told as well.
        DataReady();
    }

    public bool EnterEdit()
    {
        if (!CheckFoodEnoughToBattle()) return false;
        editTeamSnapshot = new(CampaignName);
        ClientContext.Instance.SwitchIn(CampaignEditTeam, new()
        {
            Snapshot = editTeamSnapshot, BI = "screen_alliance_campaign_setup_btn_enter",
        });
        return true;
    }

    /// <summary>
    /// CampaignName decides here whether there is a row at all; the price itself is that of the
    /// boss whose turn it is, as AllianceMgr reports it. Without a row the answer is false and no
    /// food is demanded.
    /// </summary>
    public bool CheckFoodEnoughToBattle()
    {
        if (GetResCampaignInfo() is not null)
            return SideBattle.DemandFood(AllianceMgr.Instance.GetInprocessCampaignFoodCost(), "screen_alliance_campaign_setup_enter_check");
        Log.Error("not found alliance campaign res to check food before edtiteam");
        return false;
    }

    /// <summary>Of the next try.</summary>
    public int GetFoodCost(string campaign)
    {
        if (GetAllianceCampaignInfo(campaign) is not { } row) return SideBattle.NOT_FOR_SALE;
        var tries = campaignHistory.GetValueOrDefault(campaign)?.tryCount ?? 0;
        // With prices 10;20;30, no tries yet give index 0 and cost 10, two tries cost 30, and five
        // tries are held at index 2 and still cost 30. LoadFrom leaves at least one price, since
        // an empty cell fails to parse, so the index does not fall below 0.
        return row.foodCost[Math.Min(tries, row.foodCost.Length - 1)];
    }

    public void ReloadHistory(List<AllianceRaidsCampaignRecord> records)
    {
        // The answer replaces the whole history: a boss missing from it is back at its first
        // price.
        campaignHistory.Clear();
        foreach (var record in records) campaignHistory[record.campaign] = record;
    }

    public UICampaignBaseInfo? GetCampaignInfo()
    {
        if (GetResCampaignInfo() is not { } row) return null;
        var info = new UIAllianceRaidCampaignInfo
        {
            foodCost = AllianceMgr.Instance.GetInprocessCampaignFoodCost(),
            campaignName = row.displayName,
            campaignDescription = row.description,
            resetTime = QUtility.SecondsToMidnight,
        };
        // EnemyCard.AllOf gives the cards and fills the enemies' power through the out parameter
        // in the same call.
        info.armyHeros = EnemyCard.AllOf(row.encounterId, out info.enemiesPower);
        return info;
    }

    public List<UIGameThingInfo>? GetLoots() =>
        GetResCampaignInfo() is { } row ? SnapshotUtility.GetCombatRewardsFromLoots(row.lootTable, makeCount: true, sort: true) : null;

    public UICombatRewardDetail? GetRewardDetail(string id) => ChallengeOffer.Detail(id, GetResCampaignInfo()?.lootTable, "campaign");

    /// <summary>Whoever has fought this boss today rests.</summary>
    public List<string> GetUsedUnits() => CampaignName == "" ? [] : AllianceMgr.Instance.GetOwnRaidsTry(CampaignName)?.usedUnits ?? [];

    public void OpenBounsReward() =>
        GameUI.OpenDialog("AllianceRaidsBonusReward", new AllianceCampaignBonusReawardSnapshot(), "dialog_alliance_campaign_bouns_click");

    public bool Back()
    {
        ClientContext.Instance.SwitchOutParam(new() { BI = "screen_alliance_campaign_setup_btn_back" });
        return true;
    }

    public void ReqUpdate() { }

    public void DataReady() => OnAllianceRaidDataUpdate?.Invoke();

    /// <summary>
    /// The new container has had no Load call, so Init has to run again before rows are looked up.
    /// </summary>
    protected override void OnDestroyed() => S.s_campaigns = new();
}
