/*
 * Shows the outcome of a shared battle with both players' figures, and starts its replay through
 * the callback that came with the data. OnOpen stores the info and fills the labels. The replay
 * button later reads the stored info, so it does nothing before OnOpen has run.
 */
namespace Quarnel;

/// <summary>How a battle between two players ended that somebody has shared, and a button to watch it.</summary>
public sealed class GameDialogReplayInfo : Component, IGameDialog<UIReplayInfo>
{
    const string NAME = "ReplayInfo";

    public sealed class UIPanelPlayer
    {
        public Label? labelName, labelLevel, labelPower, labelRating, labelRatingChange;
        public Picture? icon, iconFrame;
    }

    static readonly Vector4 LOSS = Colours.Parse("F0806A"), GAIN = Colours.Parse("9FD07A");

    public Button buttonReplay = null!, buttonClose = null!;
    public Node? rootVictory, rootDefeat;
    public UIPanelPlayer? attacker, defender;

    UIReplayInfo? m_info;

    public void OnOpen(UIReplayInfo info)
    {
        m_info = info;
        SetContent(info);
    }

    public void OnButtonReplayClick()
    {
        if (m_info is not { replayCallback: { } replay } info) return;
        // Elsewhere the player gets a warning, and the dialog stays open so that he can still read
        // the result.
        if (GameUI.CurrentScreen is not ("Manor" or "Campaign"))
        {
            GameUI.Warn("CHAT/REPLAY_IN_CITY");
            return;
        }
        replay(info);
        OnButtonCloseClick();
    }

    static void OnButtonCloseClick() => GameUI.CloseDialog(NAME);

    protected override void OnCreated()
    {
        buttonReplay.OnClick.Add(OnButtonReplayClick);
        buttonClose.OnClick.Add(OnButtonCloseClick);
    }

    void SetContent(UIReplayInfo info)
    {
        // Every result other than victory shows the defeat root.
        var isVictory = info.result == CombatResult.CombatResult_Victory;
        rootVictory.Show(isVictory);
        rootDefeat.Show(!isVictory);
        Fill(attacker, info.attacker);
        Fill(defender, info.defender);
    }

    static void Fill(UIPanelPlayer? panel, UIReplayPlayerInfo? player)
    {
        // A side without a panel or without data is skipped and its labels keep what they had.
        if (panel is null || player is null) return;
        panel.labelName.Write(player.name);
        panel.labelLevel.Write($"Lv {player.level}");
        panel.labelPower.Write($"{player.power}");
        panel.labelRating.Write($"{player.rating}");
        // Negative numbers bring their own sign, so only the others need one: 12 gives "+12", 0
        // gives "+0" and -8 gives "-8".
        panel.labelRatingChange.Write(player.ratingChange >= 0 ? $"+{player.ratingChange}" : $"{player.ratingChange}");
        // The rating takes the colour of its change, and a change of 0 counts as a gain.
        foreach (var label in (Label?[])[panel.labelRating, panel.labelRatingChange]) label?.Color = player.ratingChange < 0 ? LOSS : GAIN;
        UIUtility.SetTexture(panel.icon, player.icon, UIUtility.ICON_UNKNOWN);
        UIUtility.SetTexture(panel.iconFrame, player.iconFrame, UIUtility.ICON_UNKNOWN);
    }
}
