/*
 * Hands out the snapshot that World.State holds and keeps flags, States and a screen type for its
 * callers. PlayerInfo is null, so readers must allow for that, and CanClaimDailyReward answers
 * false.
 */
namespace Quarnel;

public sealed partial class PlayerSnapshot : IPlayerInfoProvider
{
    public static PlayerSnapshot Instance => World.State<PlayerSnapshot>();

    public event Action? onPlayerInfoChanged;

    public UIPlayerInfo? PlayerInfo => null;
    public HashSet<string> States { get; } = [];
    public int ForceToTab { get; set; }

    public static void Reset() { }

    public static bool CanClaimDailyReward() => false;

    public static void OpenDailyLogin() => Unbuilt.Note("PlayerSnapshot.OpenDailyLogin");

    public bool TurnToList, IsDefeatHint;

    public int curScreenType;

    public void ReSetUnit(bool resetCurUnit, bool resetList) { }

    public void ResetCurrentHero() { }
}
