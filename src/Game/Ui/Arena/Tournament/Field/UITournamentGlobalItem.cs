/*
 * Fills a knockout bracket by letting each player climb it from his first place.
 * UITournamentGlobalItem gives the players to its Items by index; each UITournamentGlobalInfoItem
 * then draws itself and calls SetContent on its nextItem with the phase raised by one. That call
 * runs on until a place has no nextItem, so the links must not form a ring. What a place has drawn
 * is remembered in m_name and m_rewardsCount, and OnDisabled clears both.
 */
using static net.quarnel.proto.TournamentFieldPhase;

namespace Quarnel;

/// <summary>The bracket. Its first places pass their players on, as far as each has come.</summary>
public sealed class UITournamentGlobalItem : Component
{
    public UITournamentGlobalInfoItem[] Items = [];

    public void SetContent(UITournamentGlobalItemInfo? info)
    {
        // Players and places are matched by index alone, so with unequal counts the bracket stays
        // as it was.
        if (info is null || Items.Length == 0 || info.players.Count != Items.Length) return;
        foreach (var (index, item) in Items.Index()) item.SetContent(info.players[index]);
    }
}

/// <summary>A place in the bracket, with what it is worth.</summary>
public sealed class UITournamentGlobalInfoItem : UIReportLootBaseView
{
    static readonly Vector4 normalPlayerColor = Colours.Parse("F6E3B8"), ownPlayerColor = Colours.Parse("F0C24B");

    public UITournamentGlobalInfoItem? nextItem;
    public UITournamentPlayerInfoItem? baseItem;
    public Node? brightLineRoot, greyLineRoot;
    public Label? playerName;
    public Node? winIcon;
    public Label? winLabel;

    int m_rewardsCount;
    string m_name = "";

    public void SetContent(UITournamentGlobalInfo? info)
    {
        if (info is null) return;
        ShowRewards(info.curPhase);
        var next = new UITournamentGlobalInfo { curPhase = info.curPhase == TFP_END ? TFP_NONE : info.curPhase + 1 };
        // A player moves on if his LastPhase is at least the next place's phase. With LastPhase at
        // TFP_FINAL, the quarter place passes him to the semi place and that one to the final
        // place, which sends on a TFP_END record without a person and leaves its line unlit.
        if (next.curPhase >= TFP_SEMI && info.LastPhase >= next.curPhase)
        {
            next.person = info.person;
            next.LastPhase = info.LastPhase;
            SetBrightLine(true);
        }
        // Empty records are sent too, because the places above still have to show the rewards of
        // their phase.
        nextItem.OrNone()?.SetContent(next);
        // Whoever has lost passes an empty record up, which must not wipe out the winner's.
        if (info.person is not { } person) return;
        if (baseItem.OrNone() is { } card)
        {
            // The card is refilled only when the name changes, while its roots are switched each
            // time.
            if (person.playerName != m_name) card.SetContent(person);
            m_name = person.playerName;
            ShowCard(card, isFilled: true);
        }
        playerName?.Color = person.userId == PlayerMgr.GetLocalPlayer()?.m_userId ? ownPlayerColor : normalPlayerColor;
        winIcon.Show(info.LastPhase == TFP_END);
        winLabel.Show(info.LastPhase == TFP_END);
    }

    public void SetBrightLine(bool isActive)
    {
        brightLineRoot.Show(isActive);
        greyLineRoot.Show(!isActive);
    }

    /// <summary>
    /// A place is worth the title of the round won to reach it, so the first places give TRT_NONE.
    /// </summary>
    public static TournamentTitle GetTitle(TournamentFieldPhase phase) => phase switch
    {
        TFP_SEMI => TournamentTitle.TRT_QUARTER,
        TFP_FINAL => TournamentTitle.TRT_SEMI,
        TFP_END => TournamentTitle.TRT_FINAL,
        _ => TournamentTitle.TRT_NONE,
    };

    protected override void OnDisabled()
    {
        base.OnDisabled();
        SetBrightLine(false);
        if (baseItem.OrNone() is { } card) ShowCard(card, isFilled: false);
        winLabel.Show(false);
        winIcon.Show(false);
        playerName?.Color = normalPlayerColor;
        // Forgetting the count and the name makes the next SetContent build rewards and card anew.
        m_rewardsCount = 0;
        m_name = "";
    }

    static void ShowCard(UITournamentPlayerInfoItem card, bool isFilled)
    {
        card.normalRoot.Show(isFilled);
        card.defaultRoot.Show(!isFilled);
    }

    void ShowRewards(TournamentFieldPhase phase)
    {
        var rewards = TournamentResMgr.GetTournamentReward(GetTitle(phase))?.GetRewards() ?? [];
        // SetContent runs on each refresh, so a list as long as the one last built is not built
        // again.
        if (rewards.Count == 0 || rewards.Count == m_rewardsCount || rewardItemRoot == null) return;
        CreateRewards(rewards, rewardItemRoot, clickable: false, pressable: false, -1, clearChildren: true, quantityActive: true, boxColider: true,
            showIndex: false, merge: true);
        m_rewardsCount = rewards.Count;
    }
}
