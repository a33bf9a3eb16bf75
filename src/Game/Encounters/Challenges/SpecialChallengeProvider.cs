/*
 * Supplies the set-up screen with the enemies, loot, cost and button actions of the next floor.
 * The tier is fixed when the object is made, whereas food cost, encounter, enemy differences and
 * certain rewards are read from SpecialChallengeMgr at each call. Each new provider records itself
 * as the last one, and the team page goes back to that one if the challenge has closed meanwhile.
 * EnterEdit checks the food and passes the chosen mode on to the team page.
 */
namespace Quarnel;

/// <summary>The set-up of the stair's next floor. It keeps the floor that it was made for.</summary>
public sealed class SpecialChallengeProvider : IBattleSpecialChallengeSetupProvider
{
    sealed class Shared { public SpecialChallengeProvider? m_lastSpecialChallengeProvider; }

    /// <summary>
    /// Null if the challenge was over at creation; it stays null even if another opens later.
    /// </summary>
    readonly ResSpecialChallengeTier? m_resChallenge = SpecialChallengeMgr.GetMySpecialChallengeTier();

    public SpecialChallengeProvider(SpecialChallengeDifficult mode = SpecialChallengeDifficult.Normal)
    {
        CurrentDifficult = mode;
        // Any construction replaces the previous entry, even that of a provider made only for the
        // refresh dialog.
        World.State<Shared>().m_lastSpecialChallengeProvider = this;
    }

    public static SpecialChallengeProvider? m_lastSpecialChallengeProvider => World.State<Shared>().m_lastSpecialChallengeProvider;

    public SpecialChallengeDifficult CurrentDifficult { get; private set; }
    public int food => SpecialChallengeMgr.FoodCost;
    public int foodCapacity => 0;
    public string? HintLocalKey => m_resChallenge?.hintKey;
    public int RefreshGemCount => 0;
    public bool CanSwitchHardMode => false;

    public UICampaignBaseInfo GetCampaignInfo()
    {
        var info = new UICampaignBaseInfo();
        // Called before the tier check, so that heroes and power are filled in even without a
        // tier, as an empty list and 0.
        info.armyHeros = GetArmyHeros(out info.enemiesPower);
        if (m_resChallenge is not { } tier) return info;
        info.loots = ChallengeOffer.Loots(tier.lootTable);
        info.campaignName = tier.nameKey;
        info.campaignDescription = tier.descKey;
        return info;
    }

    public List<UIBattlePveHeroInfo> GetArmyHeros(out int power)
    {
        power = 0;
        if (SpecialChallengeMgr.challenge is not { } challenge || m_resChallenge is not { } tier) return [];
        // An encounter named by the server goes before the one in the tier's row.
        var encounter = challenge.encounterIdNormalSpecified ? challenge.encounterIdNormal! : tier.campaignId;
        // Star and level differences come from the server's heros; the tier's abilityLevelScale
        // applies to bosses only, and others are reckoned with 1.
        var cards = ChallengeOffer.Cards(encounter, challenge.heros, (enemy, difference) => DailyChallengeProvider.GetHeroPower(
            enemy, difference.star, difference.level, enemy.IsBoss ? tier.abilityLevelScale : 1, isSpecialChallenge: true));
        power = cards.Sum(static card => card.power);
        return cards;
    }

    /// <summary>None, if nothing is certain.</summary>
    public List<UIGameThingInfo>? GetGuarteedRewards() => SpecialChallengeMgr.challenge?.normalReward is { Count: > 0 } rewards
        ? rewards.ConvertAll(static thing => SnapshotUtility.Shown(thing))
        : null;

    public UICombatRewardDetail? GetRewardDetail(string id) => ChallengeOffer.Detail(id, m_resChallenge?.lootTable, "special challenge");

    public bool SwitchModeTo(SpecialChallengeDifficult mode)
    {
        // False tells the caller that the mode was already set and nothing changed.
        if (mode == CurrentDifficult) return false;
        CurrentDifficult = mode;
        return true;
    }

    public bool Rule()
    {
        GameUI.OpenDialog("RankingSc", PowerRankMgr.Instance);
        return true;
    }

    public bool Back()
    {
        ClientContext.Instance.SwitchOutParam(new() { BI = "screen_eventboss_setup_btn_back" });
        return true;
    }

    public bool EnterEdit()
    {
        // Without enough food the team page is not opened, and false reports that.
        if (!SideBattle.DemandFood(food, "screen_pvesetup_enter_check")) return false;
        var snapshot = new SpecialChallengeEditTeamSnapshot(CurrentDifficult);
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new()
        {
            Snapshot = snapshot, BI = "screen_special_challenge_setup",
        });
        return true;
    }
}
