/*
 * Shows one recorded battle from the local player's side, with buttons to replay it, share it,
 * take revenge or open a menu on the opponent. SetContent keeps the record and writes the labels;
 * the click handlers, attached once in OnCreated, hand that same record to the callbacks it
 * carries. What a button finally does is therefore decided by whoever built the record.
 */
namespace Quarnel;

/// <summary>A battle of the arena's history.</summary>
public sealed class UIPvpHistroyItem : Component
{
    const int SHORTEST_PLAYER_ID = 4;

    public Label? labelName, labelLevel, passTimeValue, labelPower, labelBattleId;
    public Node? icon;
    public Picture? iconFrame;
    public Node? victoryRoot, defeatRoot;
    public Label? addRatingValue, deRatingValue;
    public Button? btnReplay, btnShare, btnRevenge, btnSelf;

    UIReplayInfo? m_info;

    public void SetContent(UIReplayInfo? info)
    {
        if (info is null) return;
        m_info = info;
        // The record names the sides by role. A defender gets the attacker's name, level and
        // power, but his own rating change.
        var (opponent, own) = info.isDefender ? (info.attacker, info.defender) : (info.defender, info.attacker);
        labelName.Write(opponent.name);
        labelLevel.Write(UIUtility.Format(UIUtility.GetLocal("HISTORY/LEVEL_PREFIX"), opponent.level));
        UIUtility.SetImage(icon, opponent.icon, "missing_texture");
        UIUtility.SetImage(iconFrame, opponent.iconFrame, "missing_texture");
        labelPower.Write(opponent.power.ToString());
        var isRecorded = info.battleId > 0;
        labelBattleId.Write(isRecorded ? UIUtility.Format(UIUtility.GetLocal("HISTORY/BATTLE_ID"), info.battleId) : "");
        // battleEndTime must be in milliseconds on the clock of NowMilliSec; the quotient is in
        // seconds.
        var passed = (QUtility.NowMilliSec - info.battleEndTime) / QUtility.MISC_PER_SECOND;
        passTimeValue.Write(UIUtility.Format(UIUtility.GetLocal("HISTORY/PASS_TIME_STR"), QUtility.GetFriendlyTimeString(passed, singleNum: true)));

        btnRevenge.Show(info.isDefender);
        // Needs a revengeId that is neither empty nor the player's own, and a battle not yet
        // avenged.
        btnRevenge?.Enabled = info.revengeId != "" && info.revengeId != QNetworkClient.Instance?.UserId && !info.hasBeenRevenged;
        btnReplay?.Enabled = isRecorded;
        btnShare?.Enabled = isRecorded;
        victoryRoot.Show(info.IsVictory);
        defeatRoot.Show(!info.IsVictory);
        // A gain of 12 reads +12; a loss relies on the number's own sign, so -8 reads -8.
        if (info.IsVictory) addRatingValue.Write($"+{own.ratingChange}");
        else deRatingValue.Write(own.ratingChange.ToString());
    }

    protected override void OnCreated()
    {
        btnReplay?.OnClick.Add(HandleBtnReplayClick);
        btnShare?.OnClick.Add(HandleBtnShareClick);
        btnRevenge?.OnClick.Add(HandleBtnRevengeClick);
        btnSelf?.OnClick.Add(HandleBtnSelfClick);
    }

    void HandleBtnReplayClick() => m_info?.replayCallback?.Invoke(m_info);

    void HandleBtnShareClick() => m_info?.shareCallback?.Invoke(m_info);

    void HandleBtnRevengeClick()
    {
        // Asked again at the click, as the record may have been marked since the row was drawn.
        if (m_info is { hasBeenRevenged: false }) m_info.revengeCallback?.Invoke(m_info);
    }

    void HandleBtnSelfClick()
    {
        // An id of three characters or fewer, or none, opens no menu.
        if (m_info is { opponentUserId.Length: >= SHORTEST_PLAYER_ID }) m_info.subMenuCallback?.Invoke(m_info);
    }
}
