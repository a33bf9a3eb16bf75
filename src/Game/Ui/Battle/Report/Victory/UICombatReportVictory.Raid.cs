/*
 * Fills the part of the victory panel that belongs to an alliance raid and holds the player back
 * while a reward is still to be chosen. SetAllianceRaid stores the report, subscribes to the share
 * and replay clicks of CombatMgr, and lets OfferChoice decide between the confirm and the grey
 * button. A click on a tile then passes through OnItemClicked and UpdateSelect to
 * SetVaildAlliance, which records the result in m_hasSelectItem. ShowButton reads that flag again
 * when the buttons appear late. ResetAllianceRaid drops the report and the subscriptions.
 */
namespace Quarnel;

/// <summary>Fights against a boss pay by damage, and the player may have to choose one of their rewards.</summary>
public sealed partial class UICombatReportVictory
{
    public Node?[] allianceRaidViewRoot = [];
    public Slider? progressbar;
    public Label? progressValue, addProgressValue, damageValue, damageRank, rewardDesc;
    public Node? damageRewardRoot, lootDamageRewardView;

    IAllianceRaidReportInfo? m_reportAlliance;
    /// <summary>
    /// The manager subscribed to, kept so that the handlers come off that same object even if
    /// CombatMgr.Instance has changed since.
    /// </summary>
    CombatMgr? m_listenedTo;
    bool m_hasSelectItem;       // or there is nothing to choose

    public bool IsAlliance => m_reportAlliance is not null;

    static void HandleGrey() => GameUI.Warn("PRE_BATTLE_LOOT_WARN");

    void SetAllianceRaid(IAllianceRaidReportInfo raid)
    {
        m_reportAlliance = raid;
        ShowAll(allianceRaidViewRoot, true);
        ListenToStatistics(CombatMgr.Instance);

        var damageRewards = raid.Rewards(RewardTag.DAMAGE);
        ListRewards(damageRewards, damageRewardRoot);
        lootDamageRewardView.Show(damageRewards.Count > 0);
        OfferChoice(raid);

        SetPlainTitle("ALLIANCE/BATTLE_END");
        progressbar?.Value = raid.Progress;
        progressValue.Write($"{raid.Progress * 100:f1}%");
        addProgressValue.Write($"+{raid.AddProgress * 100:f1}%");
        damageValue.Write(UIUtility.NumFormat(raid.Damage));
        damageRank.Write(raid.GetRankDesc());
        rewardDesc.Write(raid.GetRewardDesc());
    }

    void OfferChoice(IAllianceRaidReportInfo raid)
    {
        var rewards = raid.Rewards();
        // Two rewards and no choice made yet give the grey button; one reward, or HasChoose, gives
        // confirm at once.
        var mustChoose = rewards.Count >= 2 && !raid.HasChoose;
        rewardDesc.Show(mustChoose);
        SetVaildAlliance(!mustChoose);
        // A lone tile needs no click, so its reward is selected here.
        if (rewardItemRoot?.Children is not [var only] || rewards.Count == 0) return;
        raid.SetSelectedItem(rewards[0]);
        UpdateSelect(only);
    }

    void ResetAllianceRaid()
    {
        m_reportAlliance = null;
        m_hasSelectItem = false;
        ListenToStatistics(null);
    }

    void ListenToStatistics(CombatMgr? battle)
    {
        if (m_listenedTo is { } old)
        {
            old.OnShareClickHandle -= SaveChoice;
            old.OnReplayClickHandle -= SaveChoice;
            old.OnShareGreyClickHandle -= HandleGrey;
            old.OnReplayGreyClickHandle -= HandleGrey;
        }
        m_listenedTo = battle;
        if (battle is null) return;
        battle.OnShareClickHandle += SaveChoice;
        battle.OnReplayClickHandle += SaveChoice;
        battle.OnShareGreyClickHandle += HandleGrey;
        battle.OnReplayGreyClickHandle += HandleGrey;
    }

    void SetVaildAlliance(bool valid)
    {
        m_hasSelectItem = valid;
        buttonConfirm.Show(valid);
        buttonGrey.Show(!valid);
        ArrangeButtons();
    }

    UIGameThingInfo? UpdateSelect(Node clicked)
    {
        var tiles = RewardTilesOf<UIInventoryItemAll>();
        foreach (var tile in tiles) tile.Selected = tile.Node == clicked;
        // Null when the clicked node is none of the tiles; OnItemClicked then leaves the selection
        // in the report as it was.
        return tiles.Find(static tile => tile.Selected)?.gameThingInfo;
    }

    public void OnItemClicked(UIRewardItemBase tile, UIGameThingInfo thing)
    {
        if (m_reportAlliance is { HasChoose: false } raid && UpdateSelect(tile.Node) is { } reward)
            SetVaildAlliance(raid.SetSelectedItem(reward));
    }

    void SaveChoice()
    {
        if (m_reportAlliance is null) return;
        m_reportAlliance.SaveSelectedThing();
        // From here OnItemClicked ignores clicks, so the saved choice stands.
        m_reportAlliance.HasChoose = true;
        rewardDesc.Show(false);
    }
}
