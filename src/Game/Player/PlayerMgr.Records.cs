namespace Quarnel;

public sealed partial class PlayerMgr
{
    public sealed class TitleStaticInfo
    {
        public string name = "";
    }

    /// <summary>What a level of the player's brings.</summary>
    public sealed class LevelStaticInfo
    {
        /// <summary>From this level to the next.</summary>
        public int exp;
        public int foodMax, foodAmount, foodRate;
        public int goldReward, foodReward, gemReward, talentPointReward;
        public int unitLevelCap, heroSlotCap, troopSlotCap, spellSlotCap, structureSlotCap;

        /// <summary>How many units of a class a team may have.</summary>
        public int GetSlotCap(UnitClass unitClass) => unitClass switch
        {
            UnitClass.HERO => heroSlotCap,
            UnitClass.TROOP => troopSlotCap,
            UnitClass.STRUCTURE => structureSlotCap,
            UnitClass.SPELL => spellSlotCap,
            _ => 0,
        };
    }

    public sealed class ResPlayerDefaultIcon
    {
        public string icon = "";
    }

    public sealed class ResPlayerDefaultFrameIcon
    {
        /// <summary>Everybody has frame 0.</summary>
        public int id;
        public string frameIcon = "", nameLocTag = "", descLocTag = "";
    }

    public sealed class ResTimeZoneInfo
    {
        public string locTagName = "";
        /// <summary>Seconds east of UTC.</summary>
        public int timeZoneOffset;
        /// <summary>The hour at which the arena's ranking is settled there.</summary>
        public int pvpRankingSettleTime;
        public string pvpRankingSettleTimeLocTag = "";
    }

    /// <summary>A server's own event with its picture.</summary>
    public sealed class SyntheticEventInfo
    {
        public SyntheticEventData data = null!;
    }
}
