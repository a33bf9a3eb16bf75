/*
 * Tracks how far the house has come: its level, experience, donated gold and buffs. Replies about
 * levels and buffs are merged into the stored objects, and the getters compare these with the
 * table row for the current level to tell what is still needed. The comparer at the end sorts
 * contributors for display.
 */
namespace Quarnel;

public sealed partial class AllianceMgr
{
    public List<AllianceBuff> Buffs { get; set; } = [];

    /// <summary>Nobody gives blessings yet.</summary>
    public IAllianceBlessingInfoProvider? allianceBlessingInfoProvider => null;

    /// <summary>0 when the next level costs none.</summary>
    public int GetLevelUpNeedGold() => GetAllianceInfo(Level) is { requireGold: > 0 } row ? row.requireGold - DonateGold : 0;

    /// <summary>Who has helped with what the alliance needs now: experience first, gold afterwards. Null at the last level.</summary>
    public List<AllianceRaidsContribution>? GetContributes()
    {
        // Null also without a loaded alliance or a table row for the level. A row that requires
        // neither experience nor gold marks the last level.
        if (m_alliance is null || GetAllianceInfo(Level) is not { } row || row is { requireExp: <= 0, requireGold: <= 0 }) return null;
        // With 100 experience required, 99 still shows who gave experience, and 100 shows who gave
        // gold.
        return Exp < row.requireExp ? m_alliance.contributes : m_alliance.donates;
    }

    public void LevelUpPrompt(int level) => GameUI.OpenDialog("PlayerLevelUp", new UIPlayerLevelUpInfo
    {
        levelFrom = level - 1, levelTo = level, tip = UIUtility.GetLocal("ALLIANCE/LEVELUP_TIP"),
        title = UIUtility.Format(UIUtility.GetLocal("ALLIANCE/LEVEL_TITLE"), level),
    }, "screen_alliance_level_up");

    public void UpdateAllianceLevelInfo(int level, int exp, int donateGold, int donatedGold)
    {
        // Set before the null check, so the player's own data learn the level even if the house's
        // details were never loaded. A level of 0 or less keeps the old one.
        if (level > 0) PlayerMgr.GetLocalPlayer()!.allianceLevel = level;
        if (m_alliance is null) return;
        // Negative experience or gold means no news, while 0 is a real value and is stored.
        if (exp >= 0) m_alliance.exp = exp;
        if (donateGold >= 0) m_alliance.donateGold = donateGold;
        var userId = PlayerMgr.GetLocalPlayer()!.m_userId;
        // The last argument is an addition, not a total: a share of 30 and a gift of 50 make 80. A
        // first gift makes a new entry.
        if (m_alliance.donates.Find(donate => donate.userId == userId) is { } own) own.contribution += donatedGold;
        else m_alliance.donates.Add(new() { userId = userId, contribution = donatedGold });
        NotifyAllianceUpdate();
    }

    public void UpdateBuff(AllianceBuff changed)
    {
        if (Buffs.Find(buff => buff.id == changed.id) is not { } known)
        {
            Buffs.Add(changed);
            return;
        }
        // Changed in place, so whoever holds this buff sees the new values.
        known.lv = changed.lv;
        known.exp = changed.exp;
    }
}

/// <summary>The largest first.</summary>
public sealed class AllianceContributeComparer : IComparer<AllianceRaidsContribution>
{
    public static readonly AllianceContributeComparer Instance = new();

    /// <summary>
    /// The sides are swapped to get falling order: for 5 and 9 it compares 9 with 5, gives a
    /// positive number, and 9 goes first. Null counts as 0.
    /// </summary>
    public int Compare(AllianceRaidsContribution? one, AllianceRaidsContribution? other) => (other?.contribution ?? 0).CompareTo(one?.contribution ?? 0);
}
