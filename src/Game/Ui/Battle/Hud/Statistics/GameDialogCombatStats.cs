/*
 * Shows a battle report in two views, damage and healing, and offers to replay, share or avenge
 * the battle. OnOpen stores the provider and draws the damage view; the healing button flips
 * m_showDamage and draws again through SetContent, which fills captions, totals, both armies and
 * the buttons. The buttons hand their work to the provider. After a replay tap the dialog closes
 * only when the next screen switch begins, through a handler on GameUI that removes itself.
 */
namespace Quarnel;

/// <summary>What each unit of a battle dealt or healed, side by side, and what can be done with the battle.</summary>
public sealed class GameDialogCombatStats : Component, IGameDialog<ICombatReportStatsInfoProvider>
{
    public const string DIALOG_NAME = "CombatReportStats";

    public Button? buttonClose, buttonHealing;
    public Button? normalBtnReply, btnShare, btnReplayGrey, btnShareGrey;

    /// <summary>For an entry of the arena's history.</summary>
    public Button? buttonReplay, buttonShare, buttonRevenge;
    public Node? normalRoot, replayRoot;
    public UICombatReportStatsHeroPanel? playerArmy, opponentArmy;
    public Label? playerValue, opponentValue, playerName, opponentName, battleId;
    public Label? changeButtonLabel, totalLabel, opponentTotalLabel;

    bool m_showDamage = true;
    ICombatReportStatsInfoProvider? m_infoProvider;

    public void OnOpen(ICombatReportStatsInfoProvider provider)
    {
        m_infoProvider = provider;
        // A reopened dialog starts with damage again, whatever view was last chosen.
        m_showDamage = true;
        playerArmy.Show(true);
        opponentArmy.Show(true);
        SetContent();
    }

    protected override void OnCreated()
    {
        UIScreenBlur.Init(Node);
        buttonHealing?.OnClick.Add(OnButtonHealingClick);
        buttonClose?.OnClick.Add(OnBtnOkeyClick);
        normalBtnReply?.OnClick.Add(OnBtnReplayClick);
        buttonReplay?.OnClick.Add(OnBtnReplayClick);
        buttonShare?.OnClick.Add(OnBtnShareClick);
        buttonRevenge?.OnClick.Add(OnBtnRevengeClick);
        btnShare?.OnClick.Add(OnShareClick);
        btnReplayGrey?.OnClick.Add(OnReplayGreyClick);
        btnShareGrey?.OnClick.Add(OnShareGreyClick);
    }

    protected override void OnDisabled()
    {
        // Hiding the interface does not end the dialog, so the provider and a waiting switch
        // handler are kept.
        if (!GameUI.IsVisible) return;
        m_infoProvider = null;
        GameUI.OnScreenSwitchBegin -= HandleOnScreenSwitchBegin;
    }

    static void OnBtnOkeyClick() => GameUI.CloseDialog(DIALOG_NAME);

    static void HandleOnScreenSwitchBegin(string? oldScreen, string newScreen)
    {
        // Removes itself first, so that a later switch does not close a report opened since.
        GameUI.OnScreenSwitchBegin -= HandleOnScreenSwitchBegin;
        GameUI.CloseDialog(DIALOG_NAME);
    }

    void SetContent()
    {
        SetCaptions();
        // Without stats the captions still follow the chosen view, but names, figures and buttons
        // keep what they had.
        if (m_infoProvider is not { } provider || provider.GetReportStats() is not { } stats) return;
        playerName.Write(stats.playerName);
        opponentName.Write(stats.opponentName);
        battleId.Write(UIUtility.GetLocal("ID_COLON") + UIUtility.Format(UIUtility.GetLocal("HISTORY/BATTLE_ID"), stats.battleId));
        SetSides(stats);
        SetButtons(provider, stats);
    }

    void SetCaptions()
    {
        var total = m_showDamage ? "COMBAT/TOTAL_DAMAGE_COLON" : "COMBAT/TOTAL_HEALING_COLON";
        UIUtility.SetLocal(totalLabel, total);
        UIUtility.SetLocal(opponentTotalLabel, total);
        // The button names the other view, the one a tap leads to.
        UIUtility.SetLocal(changeButtonLabel, m_showDamage ? "COMBAT/BTN_HEALING" : "COMBAT/BTN_DAMAGE");
    }

    /// <summary>
    /// The total label adds spells to the units, but the panel gets the units alone: with 5000 from
    /// units and 800 from spells the label stands for 5800, and CreateHeros is given 5000.
    /// </summary>
    void SetSides(UICombatReportStats stats)
    {
        var units = m_showDamage ? stats.playerDamageSummary : stats.playerHealingSummary;
        var spells = m_showDamage ? stats.spellDamage : stats.spellHealing;
        var enemyUnits = m_showDamage ? stats.opponentDamageSummary : stats.opponentHealingSummary;
        var enemySpells = m_showDamage ? stats.enemySpellDamage : stats.enemySpellHealing;
        playerValue.Write(UIUtility.NumFormat(units + spells));
        opponentValue.Write(UIUtility.NumFormat(enemyUnits + enemySpells));
        playerArmy?.CreateHeros(stats.playerHeroes, units, m_showDamage, isEnemy: false);
        opponentArmy?.SetTowerInfo(stats.towerInfo);
        opponentArmy?.CreateHeros(stats.opponentHeros, enemyUnits, m_showDamage, isEnemy: true);
    }

    void SetButtons(ICombatReportStatsInfoProvider provider, UICombatReportStats stats)
    {
        buttonRevenge?.Enabled = provider.revengeable;
        buttonShare?.Enabled = provider.showShare;
        normalRoot.Show(!provider.isPvpHistory);
        replayRoot.Show(provider.isPvpHistory);
        // With displayShare set, canShareAndReplay picks between the grey pair and normalBtnReply;
        // without it all three are hidden. btnShare ignores displayShare and asks for shareInfo
        // instead.
        var isAllowed = provider.canShareAndReplay;
        btnShareGrey.Show(provider.displayShare && !isAllowed);
        btnReplayGrey.Show(provider.displayShare && !isAllowed);
        normalBtnReply.Show(provider.displayShare && isAllowed);
        btnShare.Show(stats.shareInfo is not null && isAllowed && !provider.IsPvpTestAll);
        // Buttons have come and gone, so their grid is laid out again, even if it is inactive.
        btnShare?.Node.GetUp<Grid>(inactiveToo: true)?.Reposition();
    }

    void OnButtonHealingClick()
    {
        m_showDamage = !m_showDamage;
        SetContent();
    }

    /// <summary>The dialog stays until the replay's screen comes.</summary>
    void OnBtnReplayClick()
    {
        // Removing before adding keeps a single handler after repeated taps. It is in place before
        // HandleReplay, so a switch begun inside that call is caught too.
        GameUI.OnScreenSwitchBegin -= HandleOnScreenSwitchBegin;
        GameUI.OnScreenSwitchBegin += HandleOnScreenSwitchBegin;
        m_infoProvider?.HandleReplay();
    }

    void OnBtnShareClick() => m_infoProvider?.HandleShare();

    void OnReplayGreyClick() => m_infoProvider?.HandleReplayGrey();

    void OnShareGreyClick() => m_infoProvider?.HandleShareGrey();

    void OnBtnRevengeClick()
    {
        m_infoProvider?.HandleRevenge();
        // Closes at once, unlike a replay, which waits for the screen switch.
        GameUI.CloseDialog(DIALOG_NAME);
    }

    void OnShareClick()
    {
        if (!GameUI.IsIdle) return;     // the second tap on the button that has opened this
        m_infoProvider?.HandleShare();
        // The provider has been told by now; without stats or shareInfo nothing goes to the chat.
        if (m_infoProvider?.GetReportStats() is not { shareInfo: { } share } stats) return;
        // Other modes post to the chat panel with a link key built by the mode's own manager. A
        // PvP battle is shared under the local player's id with a name made of both sides, and
        // with no local player nothing is posted.
        if (share.battleMode != BattleMode.BATTLE_MODE_PVP)
            GameUI.Common?.panelChat?._ShareInstantReplay(stats.battleId, share.battleMode, BattleMgr.Of(share.battleMode).LinkKey(share.descId, stats.playerName));
        else if (PlayerMgr.GetLocalPlayer() is { } player)
        {
            var name = UIUtility.Format(UIUtility.GetLocal("BATTLE_HISTORY_VS"), stats.playerName, stats.opponentName);
            GamePanelChat.ShareReplay(player.m_userId, stats.battleId, name);
        }
    }
}
