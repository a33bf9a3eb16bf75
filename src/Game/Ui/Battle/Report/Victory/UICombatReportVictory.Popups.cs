/*
 * Plans the dialogs after a victory as delayed calls, so that they follow the animation. A new
 * level goes before the stones: if there is one, the stones wait until HandleDialogClosed hears
 * that its dialog has closed. New heroes have a call of their own. m_playerLevelUp and
 * m_heroRelicPopInfo hold what the dialogs will show, and CancelPopups takes back whatever is
 * planned or open.
 */
namespace Quarnel;

/// <summary>The dialogs that follow a victory: a new level, new heroes, stones of a hero who is still to come.</summary>
public sealed partial class UICombatReportVictory
{
    const string LEVEL_UP_DIALOG = "PlayerLevelUp", STONES_DIALOG = "HeroRelicGains";

    UIPlayerLevelUpInfo? m_playerLevelUp;
    UIHeroCouncilInfoLocked? m_heroRelicPopInfo;

    bool IsPopupPending =>
        IsPending(nameof(PopupNewHero)) || IsPending(nameof(PopupPlayerLevelUp)) || IsPending(nameof(PopupHeroGains));

    /// <summary>Tells of the dungeon that the stop has opened, if there is one.</summary>
    public static void PopupDungeonUnlock()
    {
        if (DungeonMgr.GetUnlockDef(CampaignMgr.CampaignUID) is not { } def || DungeonMgr.Instance.IsDungeonInited(def.defId)) return;
        var tip = UIUtility.Format(UIUtility.GetLocal(def.locUnlockTip), UIUtility.GetLocal(def.locTagName));
        GameUI.CenterMessage(tip, UIUtility.GetLocal("MESSAGE"), def.clearedIcon, NOTICE_SECONDS, useLoc: false);
    }

    /// <summary>
    /// Takes the first stones whose hero is still locked. The query is lazy, so later rewards are
    /// not looked up after a hit; without one the answer is null.
    /// </summary>
    static UIHeroCouncilInfoLocked? FindHeroOfStones(List<UIGameThingInfo> rewards) => rewards
        .Where(static reward => reward.itemType == UIItemType.Stone)
        .Select(static stones => ItemMgr.GetInfo(stones.id)?.HeroId is { } hero ? PlayerCouncilSnapshot.GetLockHeroInfo(hero) : null)
        .FirstOrDefault(static locked => locked is not null);

    void PlanPopups(float delay)
    {
        // Cleared before the early return, so that no level of an earlier report is left behind.
        m_playerLevelUp = null;
        if (m_report is not { PlayAnimation: true }) return;
        if (m_report.HasPlayerLevelUp(out var from, out var to))
        {
            m_playerLevelUp = UIPlayerLevelUpInfo.OfPlayer(from, to);
            // Filling the panel twice would otherwise plan the dialog twice.
            Cancel(nameof(PopupPlayerLevelUp), LEVEL_UP_DIALOG);
            Call(nameof(PopupPlayerLevelUp), delay + STEP);
        }
        else if (m_heroRelicPopInfo is not null)
        {
            Cancel(nameof(PopupHeroGains), STONES_DIALOG);
            Call(nameof(PopupHeroGains), delay);
        }
        if (!m_report.HasNewHero()) return;
        CancelCalls(nameof(PopupNewHero));
        Call(nameof(PopupNewHero), delay + STEP);
    }

    void CancelPopups()
    {
        Cancel(nameof(PopupPlayerLevelUp), LEVEL_UP_DIALOG);
        CancelCalls(nameof(PopupNewHero));
        // Stones come last, since closing the level-up dialog can open theirs through
        // HandleDialogClosed.
        Cancel(nameof(PopupHeroGains), STONES_DIALOG);
    }

    void Cancel(string popup, string dialog)
    {
        if (GameUI.IsDialogOpened(dialog)) GameUI.CloseDialog(dialog);
        CancelCalls(popup);
    }

    void PopupPlayerLevelUp()
    {
        // The heroes make way for the dialog and return in HandleDialogClosed.
        heroItemRoot.Show(false);
        GameUI.OpenDialog(LEVEL_UP_DIALOG, m_playerLevelUp, "screen_combatreport_level_up");
        m_playerLevelUp = null;
        PlayerMgr.Instance.NoteLevelTold();
    }

    void PopupNewHero() => m_report?.NotifyNewHeroList();

    void PopupHeroGains()
    {
        if (m_heroRelicPopInfo is not null) GameUI.OpenDialog(STONES_DIALOG, m_heroRelicPopInfo, "combat_report_reward");
    }

    void HandleDialogClosed(string? dialog, string context)
    {
        if (dialog != LEVEL_UP_DIALOG || !IsLive) return;
        if (heroItemRoot != null && m_report is { ShowHeroList: true })
        {
            heroItemRoot.Active = true;
            foreach (var hero in heroItemRoot.GetAllDown<UIReportHeroItem>())
            {
                // The heroes have already waited behind the dialog, so their bars start at once.
                // An item whose run was finished shows its end instead.
                hero.displayDelay = 0;
                hero.Replay();
            }
        }
        // Does nothing unless a hero of stones was found.
        PopupHeroGains();
    }
}
