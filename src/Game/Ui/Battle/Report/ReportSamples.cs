/*
 * Makes battle reports with fixed values, so that the report screen can be drawn without a battle.
 * Each report sample goes through Show, which builds the screen and fills it by the same
 * SetContent that the game uses. Road is the common base, and Raid, Dungeon and War change its
 * combat type and add the interface by which the victory panel recognises them. ManaSlide draws
 * its widget alone.
 */
using Quarnel.Ui.Testing;
using static Quarnel.SampleBoard;

namespace Quarnel;

/// <summary>Reports of every kind, filled for their pictures.</summary>
public static class ReportSamples
{
    [Sample]
    static void CombatReport(Node root) => Show(root, new Road(CombatResult.CombatResult_Victory));

    [Sample]
    static void ReportDefeat(Node root) => Show(root, new Road(CombatResult.CombatResult_Defeat));

    [Sample]
    static void ReportRaid(Node root) => Show(root, new Raid());

    [Sample]
    static void ReportDungeon(Node root) => Show(root, new Dungeon());

    [Sample]
    static void ReportWar(Node root) => Show(root, new War());

    [Sample]
    static void ManaSlide(Node root) => Layouts.Make<UICombatReportManaSlide>(root).Slide(40, play: true);

    static void Show(Node root, ICombatReportNormalInfo report)
    {
        ReadTables();
        var screen = Layouts.Make<GameScreenCombatReport>(root);
        screen.SetContent(report);
        // Replaces the total that SetContent has worked out from the current chapter, so it must
        // come after it.
        screen.starCap.Write("21");
    }

    /// <summary>
    /// With orgLevel equal to level the hero gains no level, and expLast stays 0. For a share of
    /// 0.3 an animated bar runs from 0 to 0.3.
    /// </summary>
    static UICombatReportHeroInfo Hero(string face, int level, float share) => new()
    {
        Icon = face, unitClass = UnitClass.HERO, rarity = Rarity.R, starRating = 2,
        level = level, orgLevel = level, expCurrent = share, addExp = 120,
    };

    public class Road(CombatResult result) : CombatReportSnapshot(new() { result = result }, false, 0, 0), ICombatReportNormalInfo
    {
        public override int foodCost => 6;
        public override bool showStats => true;
        // Follows the combat type. The kinds that override GetCombatType thereby lose the stars,
        // the hero list and the retry button at once.
        public override bool showStars => GetCombatType() == UICombatType.Campaign;
        public override bool ShowHeroList => showStars;
        public override bool CanRetry => showStars;

        public override int GetScoreStars() => 2;
        public override int StarCount() => 7;
        public override UIPlayerInfo GetLastPlayerInfo() => new() { icon = SORREL, level = 12, expCurrent = 40, expTotal = 90 };
        public override List<UIBattleHeroInfo> GetPlayerHeroes() => [Hero(BRANN, 12, 0.3f), Hero(MAREN, 11, 0.8f), Hero(SORREL, 9, 0.5f)];
        // Any other tag gets an empty list. That includes EXP, so ExperienceTotals is empty and
        // the player panel is told of no new star.
        public override List<UIGameThingInfo?> GetRewards(string? tag) => tag is RewardTag.MAIN or RewardTag.DAMAGE ? [.. RewardSamples.Loot] : [];

        // The defeat panel shows a hint for any answer that is not empty, so "true" is merely a
        // yes and not the id of a unit.
        public override string CheckDefeatType(DefeatHintType defeatHintType) =>
            defeatHintType is DefeatHintType.ElementAbility or DefeatHintType.None ? "true" : "";

        // SetContent calls this each time, and the empty body keeps the samples out of the chat.
        public void SendMessageToChat() { }
    }

    public class Raid() : Road(CombatResult.CombatResult_Victory), IAllianceRaidReportInfo
    {
        public float Progress => 0.667f;
        public float AddProgress => 0.125f;
        public int Damage => 48200;
        public bool HasChoose { get; set; }

        public override UICombatType GetCombatType() => UICombatType.Boss;
        public virtual bool SetSelectedItem(UIGameThingInfo gameThingInfo) => true;
        public virtual bool SaveSelectedThing() => true;
        public string GetRankDesc() => "The third best of the week";
        public string GetRewardDesc() => UIUtility.GetLocal("COMBAT/BOSS_REWARD_DESC");
    }

    public sealed class Dungeon() : Road(CombatResult.CombatResult_Victory), ICombatReportRandomDungeonInfo
    {
        public int TierNum => 3;
        public float Progress => 0.667f;
        public int TimeBonusGold => 1200;
        /// <summary>
        /// The result is a victory, which selects the victory panel, but its title goes by this
        /// value and takes the key for a defeat.
        /// </summary>
        public bool AllVictory => false;

        public override UICombatType GetCombatType() => UICombatType.None;
    }

    sealed class War() : Road(CombatResult.CombatResult_Victory), ICombatAllianceWarInfo
    {
        public bool HasCapturedBySelf => true;
        public int VictoryPoint => 300;
        public int VictoryPointGeneration => 4;

        public override UICombatType GetCombatType() => UICombatType.None;
        /// <summary>
        /// Level 2 lights the second entry of NodeList, as levels count from 1.
        /// </summary>
        public UIAllianceWarNodeDetailInfo GetAllianceWarNode() => new() { nodeLevel = 2 };
    }
}
