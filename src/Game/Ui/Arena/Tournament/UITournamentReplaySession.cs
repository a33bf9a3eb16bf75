/*
 * Shows a round of the player's tournament: its name, both scores, both total times and a list of
 * battles. SetInfo splits the battles into the player's attacks and defences, works out how many
 * of his defences were never attacked, and puts a UITournamentReplayItemInfo for each into the
 * list. Each UITournamentReplayItem keeps its battle id and, on a click, passes it up to the
 * GameDialogTournamentReplay above it.
 */
using static net.quarnel.proto.TournamentFieldPhase;

namespace Quarnel;

public sealed class UITournamentReplaySessionInfo
{
    public List<TournamentBattle> battleInfo = [];
    public TournamentFieldPhase phase;
    public bool isComplete;
}

/// <summary>The player's battles of one round, attacks first.</summary>
public sealed class UITournamentReplaySession : Component
{
    const string YELLOW = "[FFFF00FF]";

    public Label? round, kill, time;
    public Grid? gridRoot;
    public Template? itemTemplate;

    /// <summary>False if he fought none of them.</summary>
    public bool SetInfo(UITournamentReplaySessionInfo? info)
    {
        // Returns early without battles or without a local player, since each sum below depends on
        // his id.
        if (info is not { battleInfo.Count: > 0 } || PlayerMgr.GetLocalPlayer() is not { m_userId: var user }) return false;
        round.Write(GetRound(info.phase));
        round?.Color = UIUtility.GREY;

        var attacks = info.battleInfo.FindAll(battle => battle.attackId == user);
        // Excluding his own attacks keeps a battle from being listed twice; battles between others
        // fall into neither list.
        var defences = info.battleInfo.FindAll(battle => battle.attackId != user && battle.defendId == user);
        var people = TournamentMgr.Instance.GetSquadByFieldPhase(info.phase)?.participants ?? [];
        // A round without a squad, or a squad without the person, counts as a score of 0.
        var score = people.FindLast(person => person.userId == user)?.score ?? 0;
        var theirScore = people.FindLast(person => person.userId != user)?.score ?? 0;
        kill.Write($"{UIUtility.GetLocal("SETTINGS/TOTAL_KILLS")} {score} vs {theirScore}");
        time.Write($"{UIUtility.GetLocal("TOURNAMENT/TOTAL_TIME")} {attacks.Sum(static battle => battle.duration)}s vs {defences.Sum(static battle => battle.duration)}s");
        if (attacks.Count == 0 && defences.Count == 0) return false;

        // Counts the opponent's kills: he defends in the player's attacks and attacks in the
        // player's defences. With a score of 7 and 3 kills, 4 points are left to be explained by
        // untouched defences.
        var felled = attacks.Sum(static battle => battle.defendKill) + defences.Sum(static battle => battle.attackKill);
        // One object is repeated for all these rows. Its battleId stays 0, so they offer no
        // replay.
        var untouched = new UITournamentReplayItemInfo { text = YELLOW + UIUtility.GetLocal("TOURNAMENT/TIP_ATTACKER") };
        RowList.Fill(gridRoot, itemTemplate,
            [.. Rows(attacks, "CITY_MENU_ATTACK"), .. Enumerable.Repeat(untouched, UntouchedDefences(theirScore - felled)), .. Rows(defences, "CITY_MENU_DEFEND")],
            static (UITournamentReplayItem row, UITournamentReplayItemInfo battle) => row.SetInfo(battle));
        return true;
    }

    public static string GetRound(TournamentFieldPhase phase) => phase switch
    {
        TFP_QUARTER => $"[b]{UIUtility.GetLocal("TOURNAMENT/ROUND_1")}[/b]",
        TFP_SEMI => $"[b]{UIUtility.GetLocal("TOURNAMENT/ROUND_3")}[/b]",
        TFP_FINAL => $"[b]{UIUtility.GetLocal("TOURNAMENT/ROUND_4")}[/b]",
        _ => "",
    };

    /// <summary>What the opponent has gained without a blow, in defences that nobody attacked.</summary>
    static int UntouchedDefences(int points)
    {
        // At least 1, so that a configured 0 cannot cause a division by zero.
        var each = Math.Max(1, GameCore.Configuration.GetInt("TournamentTeamDefenseScore", 2));
        // With 2 points for each defence, 4 points give 2 rows; 3 points do not divide evenly and
        // give none.
        return points > 0 && points % each == 0 ? points / each : 0;
    }

    static IEnumerable<UITournamentReplayItemInfo> Rows(List<TournamentBattle> battles, string key) =>
        battles.Select((battle, index) => new UITournamentReplayItemInfo { battleId = battle.battleId, text = $"{UIUtility.GetLocal(key)} {index + 1}" });
}

public sealed class UITournamentReplayItemInfo
{
    public long battleId;       // without one there is nothing to watch
    public string text = "";
}

public sealed class UITournamentReplayItem : Component
{
    static readonly Vector4 YELLOW = new(1, 235 / 255f, 4 / 255f, 1);

    public Button? replayItem;
    public Node? replayIcon;
    public Label? text;

    long m_battleId;

    public void SetInfo(UITournamentReplayItemInfo? info)
    {
        if (info is null) return;
        m_battleId = info.battleId;
        // Only a positive id can be watched; for others the button is disabled and its icon
        // hidden.
        replayItem?.Enabled = info.battleId > 0;
        replayIcon.Show(info.battleId > 0);
        text.Write(info.text);
        text?.Color = YELLOW;
    }

    /// <summary>
    /// Added once and reads m_battleId at the click, so a refilled row sends its current battle.
    /// Without the dialog above it nothing happens.
    /// </summary>
    protected override void OnCreated() => replayItem?.OnClick.Add(() => Node.GetUp<GameDialogTournamentReplay>()?.OnReplayButtonClick(m_battleId));
}
