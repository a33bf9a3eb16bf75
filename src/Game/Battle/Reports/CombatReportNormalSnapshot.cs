/*
 * Fills the report for campaign battles and serves as the base for other modes with heroes and
 * rewards. Values are worked out from rsp whenever they are asked for, so calling a getter twice
 * builds new lists. battleMode separates the campaign from the rest: stars, retry and several
 * texts depend on it. Rewards are picked by tag, freed of experience and sorted by Listed, while
 * hero rows start in Portrayed and get their experience figures in GetPlayerHeroes.
 */
namespace Quarnel;

/// <summary>The report of the road's battles, and what others that list heroes and rewards have in common with it.</summary>
public partial class CombatReportNormalSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo,
    BattleMode mode) : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo), ICombatReportNormalInfo
{
    /// <summary>
    /// Being public and writable, it can change after construction, and IsCampaign follows it at
    /// once.
    /// </summary>
    public BattleMode battleMode = mode;
    public UIPlayerInfo? lastPlayerInfo;

    public override bool ShowHeroList => true;
    /// <summary>
    /// Takes at least three stars. Outside the campaign GetScoreStars gives 0, so the button stays
    /// hidden there.
    /// </summary>
    public override bool ShowRepeat => GetScoreStars() > 2;
    /// <summary>
    /// Checked from left to right: the mode, the stop that unlocks retrying, then whether the
    /// campaign may be fought again.
    /// </summary>
    public override bool CanRetry => IsCampaign && HasWon("PveRetryUnlock") && CampaignMgr.CanChallengeCampaign();

    /// <summary>Only the road counts them.</summary>
    public override bool showStars => IsCampaign;

    /// <summary>Told when the only reward is the food that was paid.</summary>
    public override string? RewardCustomisedText => rsp.rewards is [{ thing: GameThing.GameFoodCurrency }]
        ? UIUtility.GetLocal(IsVictory ? "DAILYCHALLENGE/REFUND_FOOD_COMPLETE_HINT" : "DAILYCHALLENGE/REFUND_HINT")
        : null;

    bool IsCampaign => battleMode == BattleMode.BATTLE_MODE_CAMPAIGN;
    bool IsVictory => rsp.result == CombatResult.CombatResult_Victory;

    public override UIPlayerInfo? GetLastPlayerInfo() => lastPlayerInfo;
    public override int GetScoreStars() => IsCampaign ? PlayerMgr.CalcScoreStar(rsp.score) : 0;
    public override int GetHistoryStars() => rsp.oldStar;
    public override int StarCount() => rsp.starNum;

    public override string GetFirstRewardsTitle() =>
        UIUtility.GetLocal(IsCampaign ? "CAMPAIGN/FIRST_WIN_DESC_TITLE" : "CAMPAIGN/SPECIAL_REWARD_TITLE");

    /// <summary>
    /// No tag means the main rewards. An unknown tag gives an empty list, while FIRST_FULL_STAR
    /// gives null when there is no such reward and otherwise puts its first one third, after two
    /// empty places. EXP keeps a null for each amount below 1, so positions still match
    /// rsp.playerXp.
    /// </summary>
    public override List<UIGameThingInfo?>? GetRewards(string? tag) => tag switch
    {
        null or RewardTag.MAIN => Listed(rsp.rewards),
        RewardTag.FIRST_VICTORY => Listed(rsp.rewardsFirstConquering),
        RewardTag.ALL => Listed([.. rsp.rewards, .. rsp.rewardsFirstConquering, .. rsp.rewardsFullStar]),
        RewardTag.FIRST_FULL_STAR => rsp.rewardsFullStar is [var first, ..] ? [null, null, Describe(first)] : null,
        RewardTag.EXP => rsp.playerXp.ConvertAll(Experience),
        _ => [],
    };

    public override List<UIBattleHeroInfo> GetPlayerHeroes()
    {
        List<UIBattleHeroInfo> rows = [];
        foreach (var entry in rsp.resultHeroes)
        {
            // Entries without a hero, without a definition or of another class than HERO, such as
            // structures, get no row.
            if (entry.hero is not { } hero || HeroMgr.GetDef(hero.id) is not { unitClass: UnitClass.HERO } def) continue;
            // The row has to be a UICombatReportHeroInfo, because the tournament report finds its
            // rows by that type.
            var row = Portrayed(hero, def);
            // The level before the battle is worked out from the old experience only if the hero
            // rose; otherwise it is the present one.
            row.orgLevel = entry.leveledUp ? HeroMgr.GetLevelFromTotalXp(entry.lastExp) : hero.level;
            row.expCurrent = HeroMgr.ShareOfLevel(hero.exp, hero.level);
            // Measured against the old level, not the new one, so the bar starts where it stood
            // before the battle.
            row.expLast = HeroMgr.ShareOfLevel(entry.lastExp, row.orgLevel);
            row.isDead = rsp.deadHeroes.Contains(hero.id);
            // A won battle that left the experience unchanged is read as the hero being at the
            // cap. With 900 before and 900 after, capped is true and addExp 0; with 1000 after,
            // capped is false and addExp 100. After a defeat it stays false.
            row.capped = !entry.leveledUp && IsVictory && entry.lastExp == hero.exp;
            row.addExp = hero.exp - entry.lastExp;
            // In the campaign a capped hero is still marked as capped, but not as one without
            // experience.
            row.noExp = row.capped && !IsCampaign;
            rows.Add(row);
        }
        return rows;
    }

    /// <summary>
    /// Ids without a definition come back as null and are dropped by OfType. The portrait is that
    /// of slot 0, whatever skin the hero wore.
    /// </summary>
    public override List<UICombatCasualty> GetCasualties() =>
    [
        .. rsp.deadHeroes.Select(static id => HeroMgr.GetDef(id)).OfType<HeroDef>()
            .Select(static def => new UICombatCasualty { heroIcon = def.GetPortrait(0) }),
    ];

    public override void NotifyBuildingUnlock()
    {
        var city = BuildingBehavior.Instance;
        city.CheckFortressBuildingUnlock(false);
        city.CheckTreasureBuildingUnlock(false);
        city.CheckAllianceBuildingUnlock(false);
        city.CheckForgingBuildingUnlock(false);
    }

    /// <summary>Asks for a code for each gift box that was won. The code is what reaches the chat.</summary>
    public void SendMessageToChat()
    {
        if (!GameCore.Configuration.GetBool("EnableGiftBoxSendMessage", true)) return;
        var prefix = GameCore.Configuration.Get("ThanksgivingItemPrefix", "GiftBox_");
        foreach (var reward in this.Rewards(RewardTag.ALL))
        {
            // The text may stand anywhere in the id, and case matters. One code is asked for per
            // reward entry, whatever its count.
            if (reward.id is { Length: > 0 } id && id.Contains(prefix, StringComparison.Ordinal))
                PromoCodeMgr.GeneratePromoCode(reward.itemId);
        }
    }

    /// <summary>
    /// Sorts before describing, since EvaluateSortValue needs the raw reward. The sort is stable,
    /// so rewards of equal value keep the order the server sent.
    /// </summary>
    static List<UIGameThingInfo?> Listed(IEnumerable<GameThingInfo> things) =>
    [
        .. things.Where(static reward => reward.thing is not (GameThing.GameHeroExp or GameThing.GameExp))
            .OrderByDescending(EvaluateSortValue).Select(Describe),
    ];

    /// <summary>
    /// Higher comes first: a hero (100), a chest key (60), a stone (50), another item (10), then
    /// the rest, such as currencies (5). An item whose info is not found counts as 10.
    /// </summary>
    static int EvaluateSortValue(GameThingInfo t) => t.thing switch
    {
        GameThing.GameHero => 100,
        GameThing.GameItem => ItemMgr.GetInfo(t.key) switch
        {
            { IsChestKey: true } => 60,
            { IsStone: true } => 50,
            _ => 10,
        },
        _ => 5,
    };

    static UIGameThingInfo? Experience(int amount) =>
        amount < 1 ? null : Describe(new() { thing = GameThing.GameExp, count = amount });

    /// <summary>
    /// Sets only what the hero and its definition tell. Experience, death and cap are left for the
    /// caller to fill in.
    /// </summary>
    public static UICombatReportHeroInfo Portrayed(MemHero hero, HeroDef def) => new()
    {
        id = hero.id,
        Icon = def.GetPortrait(hero.skinSlot),
        model = def.GetModel(hero.star, hero.skinSlot, 0),
        troopModel = def.SoldierPrefab,
        torsoModel = def.GetTorsoModel(hero.skinSlot),
        rarity = def.rarity,
        unitType = def.type,
        unitClass = def.unitClass,
        heroProfession = def.Profession,
        preamble = def.Preamble,
        awakeningType = hero.awakening?.selected ?? "",
        BestAwakenType = AwakeningMgr.GetBestAwakeningType(hero) ?? "",
        starRating = hero.star,
        level = hero.level,
    };
}
